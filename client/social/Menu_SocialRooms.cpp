/*
 * Shows the online friends as rows, each made of two halves: the room client's friend entry and
 * the player's profile from the server. AskForFriends keeps the entries in dataFriend and requests
 * the profiles; callbackPlayers joins the two by user id. Refresh renews the friend list before it
 * does the same.
 */
#include "client/social/Menu_SocialRooms.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/FriendRoomSelectionButton.h"
#include "client/ui/fillRows.h"

SCRIPT(Menu_SocialRooms, Menu, parent, objEmpty, btnRefresh, onRefresh)

void Menu_SocialRooms::SetupMenu() {
    Menu::SetupMenu();
    AskForFriends();
}

// The hub asks where friends are; away from it nobody does.
Routine Menu_SocialRooms::Refresh() {
    rooms().askFriends(GlobalVariables::User().friends_list);
    // The result of askFriends is read later from friendList(), so it is given a second to arrive.
    co_await seconds(1);
    AskForFriends();
}

void Menu_SocialRooms::AskForFriends() {
    dataFriend.clear();
    if (rooms().friendList().empty()) {
        giveBack(roomList);
        objEmpty->setActive(true);
        return;
    }
    std::vector<std::string> ids;
    for (auto& entry : rooms().friendList()) {
        if (!entry.online) continue;
        ids.push_back(entry.userId);
        dataFriend[entry.userId] = entry;
    }
    OV_Player::GetPlayersFromUserIDs(ids, {"updated_at", "desc", 0, 10, "name,nickname,fb_id,images"},
                                     answerTo(this, &Menu_SocialRooms::callbackPlayers).awaited())
        .letGo();
}

void Menu_SocialRooms::callbackPlayers(const WebRequest& request) {
    if (request.responseCode != 200) return;
    // The old rows go only after a good answer; a failed one leaves them standing.
    giveBack(roomList);
    auto& spawner = the<SpawnManager>();
    for (auto& entry : OV_Resource::LoadJArray(request.text)) {
        const OV_Player player(entry);
        const auto found = dataFriend.find(player.user_id);
        // dataFriend may have been refilled since the request, so a profile without an entry gets
        // no row.
        auto* row = found == dataFriend.end() ? nullptr : spawner.SpawnFriendRoomSelectionButton(*parent);
        if (!row) continue;
        row->Initialise(found->second, player);
        roomList.add(row);
    }
    objEmpty->setActive(roomList.empty());
}

void Menu_SocialRooms::onBack() { CreateMainMenu(); }
