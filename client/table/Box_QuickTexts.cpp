/*
 * Two lists of phrases share one box, and each is requested from the server only while its loaded
 * flag is false. A reply with code 200 rebuilds the rows from the pool and sets the flag, so later
 * visits to that list reuse them. The language and text events only clear a flag; the next visit
 * to the list then fetches it again.
 */
#include "client/table/Box_QuickTexts.h"

#include "client/catalogue/OV_PlayerText.h"
#include "client/catalogue/OV_Text.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Extensions.h"
#include "client/core/Request.h"
#include "client/social/Box_ChatPack.h"
#include "client/table/QuickTextItem.h"
#include "client/ui/Messenger.h"
#include "client/ui/OV_SpawnManager.h"
#include "client/ui/UI_ToggleButton.h"

SCRIPT(Box_QuickTexts, HUDBox, parentItemTexts, parentItemMyTexts, objIndicator, objTexts, objMyTexts, objEmpty,
       toggleQuickTexts, toggleMyTexts, btnPacks, onQuickTexts, onMyTexts, onPacks)

void Box_QuickTexts::onPacks() {
    Hide();
    the<Box_ChatPack>().Show();
}

void Box_QuickTexts::Awaked() {
    Messenger<bool>::AddListener("OnLanguageChanged", {this, &Box_QuickTexts::OnLanguageChanged});
    OV_Events::textUpdatedEvent += {this, &Box_QuickTexts::textUpdatedEvent};
}
void Box_QuickTexts::OnLanguageChanged(bool) { textsLoaded = false; }  // each reply is in one language
void Box_QuickTexts::textUpdatedEvent(bool) { myTextsLoaded = false; }

void Box_QuickTexts::Show() {
    HUDBox::Show();
    // Each opening starts on the server's phrases, whichever list was in view before.
    toggleQuickTexts->ToggleOnOff(true);
    onQuickTexts();
}

void Box_QuickTexts::onQuickTexts() {
    objMyTexts->setActive(false);
    objTexts->setActive(true);
    if (textsLoaded) return;
    objIndicator->setActive(true);
    OV_Text::GetAllTexts({"updated_at", "desc", 0, 30, "title"}, answerTo(this, &Box_QuickTexts::callbackItems))
        .letGo();
}

void Box_QuickTexts::onMyTexts() {
    objTexts->setActive(false);
    objMyTexts->setActive(true);
    if (myTextsLoaded) return;
    objIndicator->setActive(true);
    OV_PlayerText::GetPlayerTexts({"updated_at", "desc", 0, 30, "title, title_zawgyi"},
                                  answerTo(this, &Box_QuickTexts::callbackPlayerTextItems))
        .letGo();
}

static void clear(SceneObject& parent) {
    auto& pool = the<OV_SpawnManager>();
    for (auto& row : parent.childList())
        if (row) pool.DespawnObject(row);
}

// One row for each record of a reply, in place of those before.
template <class Record>
static void fill(const WebRequest& request, SceneObject* parent, bool& loaded) {
    auto& pool = the<OV_SpawnManager>();
    // A failed reply leaves the old rows and the flag as they were, so the next visit asks again.
    if (request.responseCode != 200 || !parent) return;
    clear(*parent);
    for (auto& record : OV_Extensions::toArrayList(request.text))
        if (auto* row = pool.SpawnQuickTextItem(*parent)) row->Intialise(Record(record));
    loaded = true;
}

void Box_QuickTexts::callbackItems(const WebRequest& request) {
    objIndicator->setActive(false);
    fill<OV_Text>(request, parentItemTexts, textsLoaded);
}

void Box_QuickTexts::callbackPlayerTextItems(const WebRequest& request) {
    objIndicator->setActive(false);
    fill<OV_PlayerText>(request, parentItemMyTexts, myTextsLoaded);
    // The flag is part of the test so that a first request that fails is not shown as an empty
    // collection.
    objEmpty->setActive(myTextsLoaded && parentItemMyTexts->children().empty());
}

// Drops the player's own rows and has them fetched anew; the server's phrases stay loaded.
void Box_QuickTexts::Forget() {
    myTextsLoaded = false;
    clear(*parentItemMyTexts);
    objEmpty->setActive(false);
}
