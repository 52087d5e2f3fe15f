/*
 * Turns the texts of a chat message into typed fields, and those into the OV_ChatMessage that
 * ChatItem_Text shows. The constructor reads what ChatManager::Compose wrote: plain texts go to
 * their members by key, while objects such as the sender are JSON inside a text and are parsed a
 * second time.
 */
#include "client/social/ChatMessage.h"

#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Utility.h"

ChatMessage::ChatMessage(const ChatTexts& texts) {
    const Json data(texts);
    // Each pair ties a key to a reference to its member, so assigning to field writes the member
    // although the pair itself is a copy. A new text field needs one more pair here.
    for (auto [name, field] :
         std::initializer_list<std::pair<const char*, std::string&>>{{"user_id", user_id},
                                                                     {"application", application},
                                                                     {"type", type},
                                                                     {"locale", locale},
                                                                     {"fb_id", fb_id},
                                                                     {"player_id", player_id},
                                                                     {"player_name", player_name},
                                                                     {"sender_player_id", sender_player_id},
                                                                     {"receiver_player_id", receiver_player_id},
                                                                     {"sender_user_id", sender_user_id},
                                                                     {"message", message},
                                                                     {"emoji", emoji},
                                                                     {"room_name", room_name},
                                                                     {"sticker_id", sticker_id},
                                                                     {"sticker_url", sticker_url},
                                                                     {"badge_url", badge_url}})
        field = OV_Utility::ParseString(data, name);
    // Reads the value as a string first, then parses that string as JSON of its own.
    const auto inside = [&](const char* name) { return OV_Resource::LoadJObject(OV_Utility::ParseString(data, name)); };
    accepted = OV_Utility::ParseBool(data, "accepted");
    is_owner = OV_Utility::ParseBool(data, "is_owner");
    avaters_data = inside("avaters_data");
    avater_content_urls = OV_Utility::ParseHashtable(data, "avater_content_urls");
    created_at = OV_Utility::ParseDate(data, "created_at");
    sender = OV_Player(inside("sender"));
    myRoomInfo = MyRoomInfo(inside("room_info"));
}

// Users are compared here, not players: sender_player_id is a different id and would not match.
bool ChatMessage::isMine() const { return sender_user_id == GlobalVariables::User().my_id; }

OV_ChatMessage ChatMessage::toOV_ChatMessage() const {
    OV_ChatMessage line;
    // Name and picture come from the nested sender, not from the message's own player_name.
    line.player_name = sender.Name();
    line.fb_id = fb_id;
    line.picture_url = sender.IconUrl();
    // "/a.png" becomes the host followed by "/a.png"; a full address or an empty one stays as it
    // is.
    if (line.picture_url.starts_with("/"))
        line.picture_url.insert(0, the<OV_Config>().Host());  // the back-end's own picture
    line.player_id = sender_player_id;
    line.user_id = sender_user_id;
    line.message = message;
    line.sticker_id = sticker_id;
    line.sticker_url = sticker_url;
    line.created_at = created_at;
    return line;
}
