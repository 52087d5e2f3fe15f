/*
 * Lists the player's private conversations and leads on to the private, clan and public chats.
 * Each Show asks the back-end again; callbackPlayers stores a good answer in lastChatPlayers, and
 * ShowRows rebuilds the rows from there. A failed request therefore leaves the earlier
 * conversations on the screen.
 */
#include "client/social/Box_ChatList.h"

#include <set>

#include "client/core/Asking.h"
#include "client/core/GlobalVariables.h"
#include "client/core/MenuType.h"
#include "client/core/OV_Config.h"
#include "client/social/Box_Chat.h"
#include "client/social/Box_ClanChat.h"
#include "client/social/Box_PrivateChat.h"
#include "client/social/btnPrivateChat.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/Notices.h"
#include "client/ui/fillRows.h"

SCRIPT(Box_ChatList, BottomTabBox, parent, objEmpty, btnPublicChat, btnClanChat, btnRefresh, fields, onPublicChat,
       onClanChat, onRefresh, onPrivateChatClicked)

void Box_ChatList::Show() {
    BottomTabBox::Show();
    onRefresh();
}

void Box_ChatList::onRefresh() {
    OV_ChatMessage::GetLastActivePlayersForPrivateChat({"updated_at", "desc", 0, 20, fields},
                                                       answerTo(this, &Box_ChatList::callbackPlayers))
        .letGo();
}

void Box_ChatList::callbackPlayers(const WebRequest& request) {
    const bool bKnown = request.responseCode == 200;
    if (bKnown)
        lastChatPlayers = OV_Resource::LoadJArray(request.text);
    else
        OV_Config::Log(request.error);
    tellIfUnanswered(request);
    ShowRows();
    // Must follow ShowRows, which has just set the notice by the number of rows.
    if (!bKnown) objEmpty->setActive(false);  // he may have some
}

void Box_ChatList::ShowRows() {
    // The old rows go back before new ones are taken, or each refresh would add to the list.
    giveBack(rows);
    auto& pool = the<SpawnManager>();
    std::set<std::string> shown;  // a conversation may be there once for each direction
    for (auto& entry : lastChatPlayers) {
        const OV_PrivateMessageList conversation(entry);
        // The first entry for a person wins: entries for A, B and A again give two rows.
        if (!shown.insert(conversation.Other().my_id).second) continue;
        auto* row = pool.SpawnBtnPrivateChat(*parent);
        if (!row) continue;
        row->Initialise(object(), conversation);
        rows.add(row);
    }
    objEmpty->setActive(rows.empty());
}

// The stored answer must go along with the rows, since ShowRows would bring the old conversations
// back after a failed request.
void Box_ChatList::Forget() {
    lastChatPlayers.clear();
    giveBack(rows);
    objEmpty->setActive(false);
}

void Box_ChatList::onPrivateChatClicked(OV_PrivateMessageList conversation) {
    GlobalVariables::lastMenu = MenuType::ChatListMenu;
    Hide();
    the<Box_PrivateChat>().Show(conversation);
}

void Box_ChatList::onPublicChat() {
    Hide();
    the<Box_Chat>().Show();
}

void Box_ChatList::onClanChat() {
    // Checked before Hide, so a player without a clan stays on this list.
    if (GlobalVariables::Player().clan_id.empty()) {
        Notices::Toast("ID_YouDontHaveClan");
        return;
    }
    GlobalVariables::lastMenu = MenuType::ChatListMenu;
    Hide();
    the<Box_ClanChat>().Show();
}

// The public chat leads here, so that going back there would never end.
void Box_ChatList::onBack() {
    BottomTabBox::onBack();
    the<Box_BottomBar>().GoBackToMain();  // who came from the hub's own lines has left it
}
