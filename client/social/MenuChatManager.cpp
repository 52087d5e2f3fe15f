/*
 * Keeps the lobby connected to the chat under the signed-in account, and tells friends when the
 * player comes online or takes or leaves a table. Session, sign-out and network events lead to
 * ConnectToChatServer or Disconnect. Once connected, onPhotonChatConnected notes the account,
 * joins the channels and then greets the friends. What friends say of their own tables is kept in
 * friendRooms by user id.
 */
#include "client/social/MenuChatManager.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/catalogue/OV_PlayerRoomInfo.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Profile.h"
#include "client/platform/OV_PushNotificationsManager.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/Photon_Events.h"
#include "client/text/Localisation.h"
#include "engine/drawing/myanmar.h"

SCRIPT(MenuChatManager, ChatManager)

void MenuChatManager::enabled() {
    OV_Events::chatChannelDisconnected += {this, &MenuChatManager::onChatChannelDisconnected};
    OV_Events::onUserRegistered += {this, &MenuChatManager::onSessionChanged};
    OV_Events::onUserAuthorised += {this, &MenuChatManager::onSessionChanged};
    OV_Events::onSignedOut += {this, &MenuChatManager::onSignedOut};
    Photon_Events::onPhotonNetworkConnected += {this, &MenuChatManager::onLineIsBack};
}

// By it the player hears of what comes for him.
void MenuChatManager::onLineIsBack(bool) { ConnectToChatServer(); }

// The service knows who speaks by the session, so another one needs a
// connection of its own.
void MenuChatManager::onSessionChanged(bool) {
    // A repeated event for the account already connected changes nothing. The account is noted on
    // connecting, so until then an event starts the connection over.
    if (State() != ChatState::Uninitialized && account == GlobalVariables::User().my_id) return;
    Disconnect();
    ConnectToChatServer();
}

void MenuChatManager::onSignedOut() {
    // Emptied so that the next sign-in, even of the same player, finds no match in
    // onSessionChanged and connects anew.
    account.clear();
    Disconnect();
}

void MenuChatManager::onPhotonChatConnected(bool) {
    client().log("Chat is connected");
    account = GlobalVariables::User().my_id;
    // The channels come first because the greeting is published to socialChatChannel. If CanChat
    // refuses, that may still be empty, and the greeting is left for a later connection.
    JoinChannels();
    if (socialChatChannel && !bInformed) InformOnlineStatus();
}

void MenuChatManager::onChatChannelDisconnected(bool) { JoinChannels(); }

void MenuChatManager::JoinChannels() {
    if (!CanChat()) return;
    const std::string sku = the<OV_Config>().appSKU;
    // Tested one by one, so a channel that is still held is not joined twice. With the sku "game"
    // and the locale "en" the name is game_public_en.
    if (!chatChannel)
        chatChannel = CreateOrJoinChannel(sku + "_public_" + OV_Profile::Locale(), ChatChannelType::Public);
    if (!socialChatChannel) socialChatChannel = CreateOrJoinChannel(sku + "_social", ChatChannelType::Social);
}

void MenuChatManager::InformOnlineStatus() {
    const auto& player = GlobalVariables::Player();
    if (player.my_id.empty()) return;
    auto message = Compose("checkin_online_status", "Hey! I am online now.");
    message.erase("locale");
    message.erase("avaters_data");
    message["player_id"] = player.my_id;
    message["player_name"] = player.Name();
    // A failed publish leaves this false, and the next connection greets again.
    bInformed = PublishMessage(socialChatChannel, message);
    OV_PushNotification::SendPushToFriends(
        inWritingOrder(translated("ID_PlayerOnline", {GlobalVariables::User().name})), "", "");
}

// ---- where the player sits

static void inform(const char* type, const Json& room) {
    const auto game = nameOf(GlobalVariables::gameType);
    OV_PlayerRoomInfo::InformRoomJoinStatus(game, game, type, room);
}

void MenuChatManager::InformJoinRoom() {
    inform("join", {{"name", rooms().name()},
                    {"password", RoomKey::Password()},
                    {"player_count", rooms().players().size()},
                    {"max_players", rooms().limit()},
                    {"min_bet_amount", static_cast<std::int32_t>(GlobalVariables::MinBetAmount)}});
}
void MenuChatManager::InformLeaveRoom() { inform("leave", Json::object()); }

void MenuChatManager::PlayerJoinRoom(const std::string& userId, const MyRoomInfo& room) { friendRooms[userId] = room; }
void MenuChatManager::PlayerLeaveRoom(const std::string& userId) { friendRooms.erase(userId); }
