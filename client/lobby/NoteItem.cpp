/*
 * Fills a row of the news list from its record, which it takes over and keeps.
 */
#include "client/lobby/NoteItem.h"

#include "client/core/OV_Utility.h"
#include "client/text/FontSelector.h"
#include "client/ui/UI_Image.h"

SCRIPT(NoteItem, PoolObject, imgIcon, defaultSprite, txtTitle, txtDescription, Initialise)

void NoteItem::Initialise(OV_Note record) {
    note = std::move(record);
    // Set before the download starts, so a reused row does not show the previous note's picture
    // meanwhile.
    imgIcon->AssignDefault(defaultSprite);
    imgIcon->LoadImage(OV_Utility::ParseString(note.images, "icon_url_300"), false, &object());
    txtTitle->SetText(note.localised_title);
    txtDescription->SetText(note.localised_description);
}
