// The signs by which a group of friends finds its table. They come among the
// lines of the public chat.
#include "client/account/OV_User.h"
#include "client/catalogue/OV_Avater.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Utility.h"
#include "client/lobby/MyMainMenu.h"
#include "client/rooms/Box_RequestJoin.h"
#include "client/rooms/RoomInfoManager.h"
#include "client/social/Box_Chat.h"
#include "client/social/ChatManager.h"
#include "client/social/ChatMessage.h"
#include "client/ui/Notices.h"

// Returns true for each type named here, even when the sign is ignored because it comes from a
// stranger or is meant for another player, and false for other types.
bool Box_Chat::isSign(const ChatMessage& message) {
    const std::string& type = message.type;
    const bool bOfFriend = OV_User::IsFriend(message.sender_user_id);  // a stranger keeps nobody busy
    // Requests and replies are addressed to one player; leave_room and join_room go by friendship
    // alone.
    const bool bForMe = bOfFriend && message.receiver_player_id == GlobalVariables::Player().my_id;
    if (type == "request_join" || type == "invite_join") {
        if (bForMe) the<Box_RequestJoin>().Show(message);
    } else if (type == "reply_join") {
        if (bForMe && message.accepted) onJoinReplied(message);
    } else if (type == "reply_request") {
        if (bForMe) OV_Events::FireRequestReplied(message);
    } else if (type == "leave_room") {
        if (bOfFriend) onLeftGroup(message);
    } else if (type == "join_room") {
        // isMine is tested so that the player's own announcement does not move him.
        if (bOfFriend && !message.isMine()) onGroupRoom(message);
    } else {
        // These two are recognised as signs, but nothing is done with them here.
        return type == "friend_join_room" || type == "friend_leave_room";
    }
    return true;
}

bool Box_Chat::SendSocialMessage(const std::string& type, const Json& avaters) {
    auto* chat = ChatManager::Instance();
    auto message = ChatManager::Compose(type, GlobalVariables::Player().Name() + " invited to play the game with him.");
    // The avatars travel as JSON text inside the message, not as a nested object.
    message["avaters_data"] = avaters.dump();
    // False when there is no ChatManager or when publishing reports failure.
    return chat && chat->PublishMessage(message);
}

// Somebody has accepted: the player leads a group now.
void Box_Chat::onJoinReplied(const ChatMessage& message) {
    const auto& me = GlobalVariables::Player();
    auto& group = GlobalVariables::avaters_data;
    GlobalVariables::bLobbyRoomOwner = true;
    // Keyed by player id, so a second acceptance by the same friend replaces his entry. If p2
    // accepts and then p3, the group of p1 first holds p2 and p1, then p3 as well, and the whole
    // of it is sent each time.
    group[message.sender_player_id] = message.avater_content_urls;
    group[me.my_id] = OV_Utility::ParseHashtable(me.avater, "content_urls").dump();
    if (SendSocialMessage("friend_join_room", group)) Notices::Toast("friend_join_room message sent");
}

void Box_Chat::onLeftGroup(const ChatMessage& message) {
    // The owner keeps the list: he removes the leaver and sends the rest round. For a member, the
    // going of another member changes nothing here, while the owner's going ends the group.
    if (GlobalVariables::bLobbyRoomOwner) {
        client().log("Sending Friend Leave Room message to other players");
        GlobalVariables::avaters_data.erase(message.sender_player_id);
        SendSocialMessage("friend_leave_room", GlobalVariables::avaters_data);
    } else if (message.is_owner) {
        GlobalVariables::bPlayingWithFriends = false;
        GlobalVariables::avaters_data = Json::object();
        the<MyMainMenu>().CheckLobbyRoom();
    }
}

void Box_Chat::onGroupRoom(const ChatMessage& message) {
    if (rooms().inRoom()) return;  // whoever sits at a table stays there
    if (message.room_name.empty()) return Notices::Toast("ID_RoomNameEmpty");
    client().log("Joining with friends : " + message.room_name);
    GlobalVariables::bPlayingWithFriends = GlobalVariables::bLobbyRoomOwner = false;
    // The lobby group is given up before the room is asked for, so a failed join does not bring it
    // back.
    GlobalVariables::avaters_data = Json::object();
    the<RoomInfoManager>().JoinRoom(message.room_name);
}
