/*
 * Turns chat records into objects, puts them in reading order and sends new messages. A reply goes
 * through Lines, which builds each message with SetData and sorts them by SortByDateHelper. Whose
 * message or conversation it is gets settled by comparing ids with the signed-in player in
 * GlobalVariables, as isMine and OV_PrivateMessageList::Other do, so their answers depend on who
 * is signed in at the time of the call.
 */
#include "client/catalogue/OV_ChatMessage.h"

#include <algorithm>

#include "client/core/Fields.h"
#include "client/core/GlobalVariables.h"
#include "client/core/PlayerProfile.h"

void OV_ChatMessage::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "user_id", user_id, "player_id", player_id, "player_id_to", player_id_to, "player_name",
               player_name, "fb_id", fb_id, "country_code", country_code, "game", game, "type", type, "room_name",
               room_name, "message", message, "sticker_id", sticker_id, "sticker_url", sticker_url, "badge_url",
               badge_url, "picture_url", picture_url);
}

// A match on either id is enough, so a record that carries just one of the two is still
// recognised.
bool OV_ChatMessage::isMine() const {
    const std::string& me = GlobalVariables::Player().my_id;
    return me == player_id || me == user_id;
}

// Copies the listed texts through pointers to members, then the two times. A new text field has to
// be added to this list or copies will lack it. CachedType is left alone, so a target such as
// OV_ChatMessageLeft keeps its own kind of bubble.
void OV_ChatMessage::deepCopy(OV_ChatMessage& target) const {
    for (auto text :
         {&OV_ChatMessage::user_id, &OV_ChatMessage::player_id, &OV_ChatMessage::player_id_to,
          &OV_ChatMessage::player_name, &OV_ChatMessage::fb_id, &OV_ChatMessage::country_code, &OV_ChatMessage::game,
          &OV_ChatMessage::type, &OV_ChatMessage::room_name, &OV_ChatMessage::message, &OV_ChatMessage::sticker_id,
          &OV_ChatMessage::sticker_url, &OV_ChatMessage::badge_url, &OV_ChatMessage::picture_url})
        target.*text = this->*text;
    target.created_at = created_at;
    target.updated_at = updated_at;
}

Task<WebRequest> OV_ChatMessage::GetMessages(std::string country_code, std::string type, std::string room_name,
                                             Paging page, Reply to) {
    return request("GetMessages")
        .get("/chat_messages",
             page.with({{"country_code", country_code}, {"type", type}, {"room_name", room_name}, {"game", ""}}), to);
}

Task<WebRequest> OV_ChatMessage::GetPrivateMessages(std::string other_player_id, Paging page, Reply to) {
    return request("GetPrivateMessages")
        .get(path("/private_messages/players/{}", other_player_id),
             page.with({{"country_code", ""}, {"type", ""}, {"room_name", ""}}), to);
}

Task<WebRequest> OV_ChatMessage::GetLastActivePlayersForPrivateChat(Paging page, Reply to) {
    return request("GetLastActivePlayersForPrivateChat").get("/private_messages/last_active_players/", page, to);
}

Task<WebRequest> OV_ChatMessage::CreateNewMessage(std::string game, std::string room_name, std::string type,
                                                  std::string message, std::string sticker_id, std::string sticker_url,
                                                  Reply to) {
    // The badge is not an argument: it is read from the signed-in player at the moment of sending.
    return request("CreateNewMessage")
        .post("/chat_messages",
              {{"game", game},
               {"room_name", room_name},
               {"type", type},
               {"message", message},
               {"sticker_id", sticker_id},
               {"sticker_url", sticker_url},
               {"badge_url", GlobalVariables::Player().BadgeUrl()}},
              to);
}

Task<WebRequest> OV_ChatMessage::CreateNewPrivateMessage(std::string player_id, std::string message,
                                                         std::string sticker_id, std::string sticker_url, Reply to) {
    // Here player_id is the receiver. It goes into the path, and the body says nothing of either
    // player but the sender's badge.
    return request("CreateNewPrivateMessage")
        .post(path("/private_messages/{}", player_id),
              {{"message", message},
               {"sticker_id", sticker_id},
               {"sticker_url", sticker_url},
               {"badge_url", GlobalVariables::Player().BadgeUrl()}},
              to);
}

std::vector<OV_ChatMessage> OV_ChatMessage::Lines(const WebRequest& reply) {
    std::vector<OV_ChatMessage> lines;
    for (auto& record : OV_Resource::LoadJArray(reply.text)) lines.emplace_back(record);
    // A reply of C and B, both from 10:05, and A from 10:04 becomes A, B, C, and the stable sort
    // then keeps B before C. Without this step the result would be A, C, B.
    std::ranges::reverse(lines);  // several may be of the same moment
    std::ranges::stable_sort(lines, SortByDateHelper());
    return lines;
}

int SortByDateHelper::Compare(const OV_ChatMessage& x, const OV_ChatMessage& y) {
    // The difference of the two tests is 1 when x is later, 0 - 1 = -1 when it is earlier and 0
    // for the same moment, so equal times count as equivalent in the sort.
    return (x.created_at > y.created_at) - (x.created_at < y.created_at);
}

void OV_PrivateMessageList::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "player", data_player, "player_to", data_player_to);
    player.SetDataMin(data_player);
    player_to.SetDataMin(data_player_to);
}

// When neither side is the signed-in player, this gives player. The reference points into this
// object and must not outlive it.
const OV_Player& OV_PrivateMessageList::Other() const {
    return player.my_id == GlobalVariables::Player().my_id ? player_to : player;
}

// Unlike the other records here, a phrase does not pass through OV_Resource::SetData, so the
// inherited fields keep what they had.
void OV_IngameChatMessage::SetData(const Json& data) {
    readFields(data, "message_en", message_en, "message_mm", message_mm);
}

std::string OV_IngameChatMessage::LocalisedMessage() const {
    // Only the exact name Myanmar selects message_mm; every other language setting gets the
    // English text.
    return PlayerProfile::Language() == "Myanmar" ? message_mm : message_en;
}

void OV_ChatPrivateMessage::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "user_id", user_id, "player_id", player_id, "player_name", player_name, "player_id_to",
               player_id_to, "message", message, "sticker_id", sticker_id, "sticker_url", sticker_url);
}
