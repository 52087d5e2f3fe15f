#include "client/rewards/MyTextItem.h"

#include "client/core/OV_Events.h"
#include "client/core/OV_Utility.h"
#include "client/rewards/Box_AddText.h"
#include "client/text/MMText.h"

SCRIPT(MyTextItem, Script, txtTitle, btnEdit, btnDelete, Initialise, onEdit, onDelete)

void MyTextItem::started() {
    btnEdit->AddEventListener(object(), "onEdit");
    btnDelete->AddEventListener(object(), "onDelete");
}

void MyTextItem::Initialise(OV_PlayerText text) {
    playerText = std::move(text);
    txtTitle->SetText(MMText::processText(playerText.localised_title, MMText::TEXT_UNICODE, true, false), false);
}

void MyTextItem::onEdit() {
    if (auto* box = Box_AddText::instance()) box->Show(playerText);
}

void MyTextItem::onDelete() {
    OV_PlayerText::DeletePlayerText(playerText.my_id, answerTo(this, &MyTextItem::callbackTextUpdate)).letGo();
}

void MyTextItem::callbackTextUpdate(const WebRequest& request) {
    OV_Utility::HideBusyIndicator();
    if (request.responseCode == 200) OV_Events::FireTextUpdatedEvent(true);
}
