/*
 * Shows a phrase and, on a tap, either announces it with the player's user id or warns that its
 * pack is not owned.
 */
#include "client/social/ChatPackItem.h"

#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/social/Box_ChatPack.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"

SCRIPT(ChatPackItem, Script, btnItem, txtMessage, onItemClicked)

void ChatPackItem::Initialise(const std::string& pack, const std::string& message) {
    type = pack;
    strMessage = message;
    txtMessage->Text(message);
}

void ChatPackItem::onItemClicked() {
    // Asked at the tap and not in Initialise, so a pack gained meanwhile counts.
    if (Box_ChatPack::Owns(type))
        Messenger<std::string, std::string>::Invoke("onChatItemClicked", GlobalVariables::User().my_id, strMessage);
    else
        Notices::Warn("ID_ChatPackNotOwned");
}
