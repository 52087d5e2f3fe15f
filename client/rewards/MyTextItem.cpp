/*
 * Shows one of the player's phrases and lets him edit or delete it. Editing is left to
 * Box_AddText, while deleting asks the server directly.
 */
#include "client/rewards/MyTextItem.h"

#include "client/core/OV_Events.h"
#include "client/core/OV_Utility.h"
#include "client/rewards/Box_AddText.h"
#include "client/text/MMText.h"

SCRIPT(MyTextItem, Script, txtTitle, btnEdit, btnDelete, Initialise, onEdit, onDelete)

void MyTextItem::Initialise(OV_PlayerText text) {
    playerText = std::move(text);
    txtTitle->Text(MMText::processText(playerText.localised_title, MMText::TEXT_UNICODE, true, false));
}

void MyTextItem::onEdit() { the<Box_AddText>().Show(playerText); }

void MyTextItem::onDelete() {
    OV_PlayerText::DeletePlayerText(playerText.my_id, answerTo(this, &MyTextItem::callbackTextUpdate).awaited())
        .letGo();
}

void MyTextItem::callbackTextUpdate(const WebRequest& request) {
    // The row does not remove itself: listeners of the event have to act, and a failed delete
    // changes nothing.
    if (request.responseCode == 200) OV_Events::FireTextUpdatedEvent(true);
}
