#pragma once
#include "client/account/OV_Player.h"
#include "client/catalogue/OV_ChatMessage.h"
#include "client/rooms/MyRoomInfo.h"
#include "online/chat/messages.h"

// What comes over the chat service: a line for people, or, with a type, a sign
// between the games of friends.
class ChatMessage {
public:
    ChatMessage() = default;
    explicit ChatMessage(const ChatTexts&);  // what is missing or unreadable
                                             // stays empty; a time is then now

    OV_ChatMessage toOV_ChatMessage() const;
    bool isMine() const;

    std::string user_id, application, type, locale, fb_id, player_id, player_name;
    std::string sender_player_id, receiver_player_id;
    std::string sender_user_id;  // the one thing of the sender that always holds
    std::string message, emoji, room_name, sticker_id, sticker_url, badge_url;
    Json avater_content_urls = Json::object(), avaters_data = Json::object();
    bool accepted = false, is_owner = false;
    DateTime created_at;
    OV_Player sender;
    MyRoomInfo myRoomInfo;
};
