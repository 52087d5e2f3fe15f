/*
 * Shows a request and sends the player's answer to it; what is asked and what follows is left to
 * the derived class through Answer and Answered.
 */
#include "client/social/RequestItem.h"

#include "client/core/Asking.h"

SCRIPT(RequestItem, Script, defaultSprite, imgIcon, txtName, btnAccept, btnDelete, onAccept, onDelete)

void RequestItem::ShowRequest(const std::string& id, const std::string& name, const std::string& pictureURL) {
    request_id = id;
    txtName->Text(name);
    imgIcon->Show(pictureURL, defaultSprite);
}

Task<> RequestItem::Respond(bool accept) {
    // Both buttons rest until the reply comes, so one request cannot be answered twice meanwhile.
    for (auto* button : {btnAccept.get(), btnDelete.get()}) button->SetInteractable(false);
    const std::string id = request_id;
    auto asked = Answer(id, accept);
    const WebRequest reply = co_await std::move(asked);
    for (auto* button : {btnAccept.get(), btnDelete.get()}) button->SetInteractable(true);
    tellIfUnanswered(reply);
    if (reply.responseCode == 200) Answered(id, accept);
}
