/*
 * Holds what is known of a player, reads and writes it as Json, and sends the requests that fetch
 * or change it. Each request is built as a chain: a name, then options such as timing, signature
 * and refreshing, and last the route with its values and the caller's Reply. The refreshing step
 * decides whether a reply may update the signed-in player. Where a change can be to somebody else,
 * whoIs() makes that choice from the player's id.
 */
#include "client/account/OV_Player.h"

#include <cmath>

#include "client/account/PlayerUtility.h"
#include "client/core/Fields.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"

// Balances travel as numbers of any form.
static std::int64_t money(const Json& data, std::string_view name) {
    const double amount = OV_Utility::ParseDouble(data, name);
    // Casting a double that does not fit in 64 bits is undefined, so amounts of 9.2e18 and more
    // become 0, as does NaN, for which the comparison fails. Fractions are cut off: 12.9 gives 12.
    return std::abs(amount) < 9.2e18 ? static_cast<std::int64_t>(amount) : 0;
}

void OV_Player::SetData(const Json& data) {
    // Fills the identity and the base's fields first; what follows adds the balances and the rest.
    SetDataMin(data);
    credits = money(data, "credits");
    temporary_credits = money(data, "temporary_credits");
    bank_credits = money(data, "bank_credits");
    gems = money(data, "gems");
    temporary_gems = money(data, "temporary_gems");
    bank_gems = money(data, "bank_gems");
    keys = money(data, "keys");
    tickets = money(data, "tickets");
    money_points = money(data, "money_points");
    // The quoted names are the keys looked up in the data, odd spellings included, so changing one
    // changes what is found.
    readFields(data, "clan_id", clan_id, "avater_ids", avater_ids, "sellable_item_ids", sellable_item_ids,
               "sticker_group_ids", sticker_group_ids, "custom_data", custom_data, "avater", avater, "clan", clan,
               "is_banned", is_banned, "is_guest", is_guest, "bank_password", bank_password, "referral_code",
               referral_code, "referee_code", referee_code, "tournament_id", tournament_id, "clan_war_id", clan_war_id,
               "banned_reason", banned_reason);
}

// For data that only says who somebody is: balances and custom_data stay as they were.
void OV_Player::SetDataMin(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "user_id", user_id, "fb_id", fb_id, "name", name, "nickname", nickname, "role", role, "images",
               images, "status_message", status_message);
}

// Replaces custom_data alone and leaves all other fields as they are.
void OV_Player::SetDataCustomData(const Json& data) { custom_data = OV_Utility::ParseHashtable(data, "custom_data"); }

// Shared by toJson() and toJsonMinify(), so both name the player in the same way.
static Json identity(const OV_Player& player) {
    return {{"_id", player.my_id},
            {"user_id", player.user_id},
            {"fb_id", player.fb_id},
            {"name", player.name},
            {"nickname", player.nickname}};
}

std::string OV_Player::toJson() const {
    Json all = identity(*this);
    // The balances are written under the keys that SetData() reads. Fields such as custom_data,
    // clan_id and role are not written, so a player read back from this text lacks them.
    all.update({{"credits", credits},
                {"temporary_credits", temporary_credits},
                {"bank_credits", bank_credits},
                {"gems", gems},
                {"temporary_gems", temporary_gems},
                {"bank_gems", bank_gems},
                {"keys", keys},
                {"money_points", money_points},
                {"tickets", tickets}});
    return OV_Extensions::toJson(all);
}
std::string OV_Player::toJsonMinify() const { return OV_Extensions::toJson(identity(*this)); }

std::string OV_Player::Name() const { return nickname.empty() ? name : nickname; }
std::string OV_Player::BadgeUrl() const { return OV_Utility::ParseString(custom_data, "badge_url"); }
// A player with an fb_id gets his picture from there; images are consulted only without one.
std::string OV_Player::IconUrl() const {
    return fb_id.empty() ? OV_Utility::ParseString(images, "profile_url_100")
                         : PlayerUtility::SocialPictureURL(fb_id, "large");
}

// Parses the saved profile at each call and returns a fresh object, so changing the result changes
// nothing that is saved. With nothing saved it is a default player.
OV_Player OV_Player::Player() {
    const std::string saved = OV_Profile::Player();
    return saved.empty() ? OV_Player() : OV_Player(LoadJObject(saved));
}
// Costs a full parse of the saved profile; keep the result when it is needed repeatedly.
std::string OV_Player::ID() { return Player().my_id; }

// ---- requests

static Task<WebRequest> checkNobody(WebRequest request, Reply to) {
    // The callback is called here because this function takes the place of checkPlayer in the
    // chain. Without it the caller of a change to another player would hear nothing.
    if (to.callback) to.callback(request);
    co_return request;
}

// The reply to a change of another player is that player, who must not take the place of the signed-in one.
static Request::Refresher whoIs(const std::string& player_id) {
    // Both ways to name the signed-in player count: the word "me" and his own id.
    return player_id == "me" || player_id == GlobalVariables::Player().my_id ? &OV_Resource::checkPlayer : &checkNobody;
}

// `why` carries the caller's reasons, and with() adds the type and the amount to them, so all go
// in one body.
Task<WebRequest> OV_Player::AddValues(std::string player_id, Reasons why, std::string type, std::int64_t amount,
                                      Reply to) {
    return request("AddValues")
        .timedInDetail()
        .withSignature()
        .refreshingTwice(whoIs(player_id))
        .post(path("/players/{}/value", player_id), why.with({{"type", type}, {"amount", amount}}), to);
}

// Differs from AddValues() only in its name and route: the amount goes to the temporary balance.
Task<WebRequest> OV_Player::AddTemprorayValues(std::string player_id, Reasons why, std::string type,
                                               std::int64_t amount, Reply to) {
    return request("AddTemprorayValues")
        .timedInDetail()
        .withSignature()
        .refreshingTwice(whoIs(player_id))
        .post(path("/players/{}/temporary_value", player_id), why.with({{"type", type}, {"amount", amount}}), to);
}

// The back-end expects these two signatures for a path that is not the one they are posted to.
Task<WebRequest> OV_Player::ExchangeTemprorayValues(Reasons why, std::string type, std::int64_t amount, Reply to) {
    // The signed path has "player" and "temporary_value", the posted one "players" and
    // "temporary_values". Making them alike would change what is signed.
    return request("ExchangeTemprorayValues")
        .timedInDetail()
        .withSignature("/player/me/temporary_value/exchange")
        .refreshingTwice(checkPlayer)
        .post("/players/me/temporary_values/exchange", why.with({{"type", type}, {"amount", amount}}), to);
}

Task<WebRequest> OV_Player::RefundTemprorayValues(Reasons why, Reply to) {
    // Here only "player" and "players" differ. No type or amount is sent, just the reasons.
    return request("RefundTemprorayValues")
        .timedInDetail()
        .withSignature("/player/me/temporary_value/refund")
        .refreshingTwice(checkPlayer)
        .post("/players/me/temporary_value/refund", why, to);
}

// The reply is the sender.
Task<WebRequest> OV_Player::TransferValues(std::string player_to_id, Reasons why, std::string type, std::int64_t amount,
                                           Reply to) {
    // The id in the path is the receiver's, so whoIs() would choose checkNobody and the sender's
    // new balance would not be taken over. Hence checkPlayer whatever the id.
    return request("TransferValues")
        .timedInDetail()
        .withSignature()
        .refreshingTwice(checkPlayer)
        .post(path("/players/{}/value/transfer", player_to_id), why.with({{"type", type}, {"amount", amount}}), to);
}

Task<WebRequest> OV_Player::AddBankValues(std::string transaction_type, std::string type, std::int64_t amount,
                                          Reply to) {
    // transaction_type stands where other changes give their reasons. The route is that of "me",
    // so the reply can go straight to checkPlayer.
    return request("AddBankValues")
        .timedInDetail()
        .withSignature()
        .refreshingTwice(checkPlayer)
        .post("/players/me/bank/values", {{"transaction_type", transaction_type}, {"type", type}, {"amount", amount}},
              to);
}

Task<WebRequest> OV_Player::SetBankPIN(std::string password, Reply to) {
    // The route belongs to the signed-in player, so no id is asked for and the reply refreshes
    // him.
    return request("SetBankPIN")
        .timedInDetail()
        .refreshingTwice(checkPlayer)
        .post("/players/me/bank/password", {{"password", password}}, to);
}

Task<WebRequest> OV_Player::AddCustomData(std::string player_to_id, Reasons why, std::string custom_data_key,
                                          std::int64_t amount, Reply to) {
    // Sends an "amount" for one key, while UpdateCustomData() sends a "value" to a route of its
    // own and takes no reasons.
    return request("AddCustomData")
        .timedInDetail()
        .withSignature()
        .refreshingTwice(whoIs(player_to_id))
        .post(path("/players/{}/custom_data/value", player_to_id),
              why.with({{"custom_data_key", custom_data_key}, {"amount", amount}}), to);
}

Task<WebRequest> OV_Player::AddCustomDatasInBatch(std::string player_to_id, Reasons why,
                                                  std::vector<std::string> custom_data_keys, std::vector<Json> values,
                                                  Reply to) {
    // Keys and values belong together by position, so the caller must keep both lists equally long
    // and in the same order. The values travel as "amounts" here, but as "values" in
    // UpdateCustomDatasInBatch().
    return request("AddCustomDatasInBatch")
        .timedInDetail()
        .withSignature()
        .refreshingTwice(whoIs(player_to_id))
        .post(path("/players/{}/custom_data/values", player_to_id),
              why.with({{"custom_data_keys", custom_data_keys}, {"amounts", values}}), to);
}

Task<WebRequest> OV_Player::UpdateCustomData(std::string player_to_id, std::string custom_data_key, Json val,
                                             Reply to) {
    // `val` is any Json, so unlike AddCustomData() this is not bound to whole numbers.
    return request("UpdateCustomData")
        .timedInDetail()
        .withSignature()
        .refreshingTwice(whoIs(player_to_id))
        .post(path("/players/{}/custom_data/value/update", player_to_id),
              {{"custom_data_key", custom_data_key}, {"value", val}}, to);
}

Task<WebRequest> OV_Player::UpdateCustomDatasInBatch(std::string player_to_id,
                                                     std::vector<std::string> custom_data_keys,
                                                     std::vector<Json> values, Reply to) {
    // The same pairing by position as in AddCustomDatasInBatch(): the first value is for the first
    // key.
    return request("UpdateCustomDatasInBatch")
        .timedInDetail()
        .withSignature()
        .refreshingTwice(whoIs(player_to_id))
        .post(path("/players/{}/custom_data/values/update", player_to_id),
              {{"custom_data_keys", custom_data_keys}, {"values", values}}, to);
}

Task<WebRequest> OV_Player::PushRemoveToCustomDataArray(std::string player_to_id, Reasons why, bool allow_duplicate,
                                                        std::string type, std::string custom_data_key, Json val,
                                                        Reply to) {
    // Unlike the other changes of custom data this one refreshes after the callback, so a callback
    // should take the new state from the reply and not from the stored player.
    return request("PushRemoveToCustomDataArray")
        .timedInDetail()
        .withSignature()
        .refreshingAfterCallback(whoIs(player_to_id))
        .post(path("/players/{}/custom_data/array", player_to_id),
              why.with({{"allow_duplicate", allow_duplicate},
                        {"type", type},
                        {"custom_data_key", custom_data_key},
                        {"value", val}}),
              to);
}

Task<WebRequest> OV_Player::GetPlayerInfo(Reply to) {
    // The request goes by a name that differs from the method's. Its reply is the signed-in player
    // and so passes through checkPlayer.
    return request("GetPlayerInfoInternal").timedInDetail().refreshing(checkPlayer).get("/players/me", {}, to);
}

Task<WebRequest> OV_Player::GetOtherPlayerInfo(std::string player_id, Reply to) {
    // Has no refreshing step, because the reply is somebody else and must not replace the
    // signed-in player.
    return request("GetOtherPlayerInfo").timedInDetail().get(path("/players/{}", player_id), {}, to);
}

Task<WebRequest> OV_Player::GetPlayers(Paging page, Reply to) {
    return request("GetPlayers").timedInDetail().get("/players", page, to);
}

Task<WebRequest> OV_Player::GetPlayersFromUserIDs(std::vector<std::string> user_ids, Paging page, Reply to) {
    // The ids become one parameter: "7" and "8" are sent as "7,8". An id must therefore not
    // contain a comma.
    return request("GetPlayersFromUserIDs")
        .timedInDetail()
        .get("/players/user_ids", page.with({{"user_ids", OV_Extensions::SeperateAsString(user_ids, ",")}}), to);
}

Task<WebRequest> OV_Player::FindPlayers(std::string name, Paging page, Reply to) {
    // The name is added to the paging parameters, so a further page needs the same name again.
    return request("FindPlayers").timedInDetail().get("/players/find", page.with({{"name", name}}), to);
}

Task<WebRequest> OV_Player::GetPlayerTransactions(std::string player_id, Paging page, Reply to) {
    return request("GetPlayerTransactions").timedInDetail().get(path("/players/{}/transactions", player_id), page, to);
}

Task<WebRequest> OV_Player::UpdateNickname(std::string nickname, Reasons why, std::string type, std::int64_t amount,
                                           Reply to) {
    // The type and amount go with the nickname in one request, so the caller sends no separate
    // change of value.
    return request("UpdateNickname")
        .timedInDetail()
        .refreshingTwice(checkPlayer)
        .post("/players/nickname", why.with({{"nickname", nickname}, {"type", type}, {"amount", amount}}), to);
}

Task<WebRequest> OV_Player::UpdateStatusMessage(std::string status_message, Reply to) {
    // Refreshes after the callback, as PushRemoveToCustomDataArray() does.
    return request("UpdateStatusMessage")
        .timedInDetail()
        .refreshingAfterCallback(checkPlayer)
        .post("/players/status", {{"status_message", status_message}}, to);
}

Task<WebRequest> OV_Player::ReportOtherPlayer(std::string player_id, std::string type, std::string message, Reply to) {
    // The reported player's id ends the path and only type and message are in the body. Nothing of
    // the signed-in player is refreshed.
    return request("ReportOtherPlayer")
        .timedInDetail()
        .post(path("/players/report/{}", player_id), {{"type", type}, {"message", message}}, to);
}

Task<WebRequest> OV_Player::BanPlayer(bool banned, int num_hours, std::string banned_reason, Reply to) {
    // Always concerns the signed-in player, as the route says "me"; `banned` as false goes the
    // same way. The reply refreshes his is_banned and banned_reason.
    return request("BanPlayer")
        .timedInDetail()
        .refreshingTwice(checkPlayer)
        .post("/players/me/ban", {{"banned", banned}, {"num_hours", num_hours}, {"banned_reason", banned_reason}}, to);
}

// These three numbers have no fields of their own but lie in custom_data, so they are as recent as
// the last SetData() or SetDataCustomData().
std::int32_t PlayerExtensions::RankPoints(const OV_Player& player) {
    return OV_Utility::ParseInt(player.custom_data, PlayerCustomData::RANKPOINTS);
}
std::int32_t PlayerExtensions::SpinsLeft(const OV_Player& player) {
    return OV_Utility::ParseInt(player.custom_data, PlayerCustomData::SPINS);
}
std::int32_t PlayerExtensions::SpinChances(const OV_Player& player) {
    return OV_Utility::ParseInt(player.custom_data, PlayerCustomData::SPIN_CHANCES);
}
