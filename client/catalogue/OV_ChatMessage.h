#pragma once
#include "client/account/OV_Player.h"

// One chat message, as the back-end keeps it and every chat shows it.
class OV_ChatMessage : public OV_Resource {
public:
    // Which bubble may show it.
    enum class Kind { Message, Left, LeftSticker, Right, RightSticker };

    OV_ChatMessage() = default;
    explicit OV_ChatMessage(const Json& data) { SetData(data); }
    OV_ChatMessage(std::string messageType, std::string room)
        : type(std::move(messageType)), room_name(std::move(room)) {}
    void SetData(const Json& data) override;

    // Those of a reply, which has the newest first, in the order in which they were said.
    static std::vector<OV_ChatMessage> Lines(const WebRequest& reply);

    bool isMine() const;
    void deepCopy(OV_ChatMessage& target) const;

    std::string user_id, player_id, player_id_to, player_name, fb_id, country_code;
    std::string game, type, room_name;  // the channel
    std::string message;                // Myanmar text travels in Zawgyi
    std::string sticker_id, sticker_url, badge_url;
    std::string picture_url;  // of who speaks, when he has no social profile
    Kind CachedType = Kind::Message;

    static Task<WebRequest> GetMessages(std::string country_code, std::string type, std::string room_name, Paging page,
                                        Reply to = {});
    static Task<WebRequest> GetPrivateMessages(std::string other_player_id, Paging page, Reply to = {});
    static Task<WebRequest> GetLastActivePlayersForPrivateChat(Paging page, Reply to = {});
    static Task<WebRequest> CreateNewMessage(std::string game, std::string room_name, std::string type,
                                             std::string message, std::string sticker_id, std::string sticker_url,
                                             Reply to = {});
    static Task<WebRequest> CreateNewPrivateMessage(std::string player_id, std::string message, std::string sticker_id,
                                                    std::string sticker_url, Reply to = {});
};

struct OV_ChatMessageLeft : OV_ChatMessage {
    OV_ChatMessageLeft() { CachedType = Kind::Left; }
};
struct OV_ChatMessageLeftSticker : OV_ChatMessage {
    OV_ChatMessageLeftSticker() { CachedType = Kind::LeftSticker; }
};
struct OV_ChatMessageRight : OV_ChatMessage {
    OV_ChatMessageRight() { CachedType = Kind::Right; }
};
struct OV_ChatMessageRightSticker : OV_ChatMessage {
    OV_ChatMessageRightSticker() { CachedType = Kind::RightSticker; }
};

// Oldest first.
struct SortByDateHelper {
    static int Compare(const OV_ChatMessage& x, const OV_ChatMessage& y);
    bool operator()(const OV_ChatMessage& x, const OV_ChatMessage& y) const { return Compare(x, y) < 0; }
};

// A private conversation. Either of the two may be the signed-in player.
class OV_PrivateMessageList : public OV_Resource {
public:
    OV_PrivateMessageList() = default;
    explicit OV_PrivateMessageList(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    Json data_player = Json::object(), data_player_to = Json::object();
    const OV_Player& Other() const;

    OV_Player player, player_to;
};

// A phrase of a chat pack.
class OV_IngameChatMessage : public OV_Resource {
public:
    OV_IngameChatMessage() = default;
    explicit OV_IngameChatMessage(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string LocalisedMessage() const;

    std::string message_en, message_mm;
};

class OV_ChatPrivateMessage : public OV_Resource {
public:
    OV_ChatPrivateMessage() = default;
    explicit OV_ChatPrivateMessage(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string user_id, player_id, player_name, player_id_to, message, sticker_id, sticker_url;
};
