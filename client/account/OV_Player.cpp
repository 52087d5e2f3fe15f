#include "client/account/OV_Player.h"

#include <cmath>

#include "client/account/PlayerUtility.h"
#include "client/core/Fields.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/core/Paging.h"
#include "client/core/Reasons.h"

using U = OV_Utility;

// Balances travel as numbers of any form.
static std::int64_t money(const Json& data, std::string_view name) {
    const double amount = U::ParseDouble(data, name);
    return std::abs(amount) < 9.2e18 ? static_cast<std::int64_t>(amount) : 0;
}

void OV_Player::SetData(const Json& data) {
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
    readFields(data, "clan_id", clan_id, "avater_ids", avater_ids, "sellable_item_ids", sellable_item_ids,
               "sticker_group_ids", sticker_group_ids, "custom_data", custom_data, "avater", avater, "clan", clan,
               "is_banned", is_banned, "is_guest", is_guest, "bank_password", bank_password, "referral_code",
               referral_code, "referee_code", referee_code, "tournament_id", tournament_id, "clan_war_id", clan_war_id,
               "banned_reason", banned_reason);
}

void OV_Player::SetDataMin(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "user_id", user_id, "fb_id", fb_id, "name", name, "nickname", nickname, "role", role, "images",
               images, "status_message", status_message);
}

void OV_Player::SetDataCustomData(const Json& data) { custom_data = U::ParseHashtable(data, "custom_data"); }

static Json identity(const OV_Player& player) {
    return {{"_id", player.my_id},
            {"user_id", player.user_id},
            {"fb_id", player.fb_id},
            {"name", player.name},
            {"nickname", player.nickname}};
}

std::string OV_Player::toJson() const {
    Json all = identity(*this);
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
std::string OV_Player::BadgeUrl() const { return U::ParseString(custom_data, "badge_url"); }
std::string OV_Player::IconUrl() const {
    return fb_id.empty() ? U::ParseString(images, "profile_url_100") : PlayerUtility::SocialPictureURL(fb_id, "large");
}

OV_Player OV_Player::Player() {
    const std::string saved = OV_Profile::Player();
    return saved.empty() ? OV_Player() : OV_Player(LoadJObject(saved));
}
std::string OV_Player::ID() { return Player().my_id; }

// ---- requests

static Task<WebRequest> checkNobody(WebRequest request, RequestCallback callback, bool) {
    if (callback) callback(request);
    co_return request;
}

// The reply to a change of another player is that player, who must not take the place of the signed-in one.
static Request::Refresher whoIs(const std::string& player_id) {
    return player_id == "me" || player_id == GlobalVariables::Player().my_id ? &OV_Resource::checkPlayer : &checkNobody;
}

Task<WebRequest> OV_Player::AddValues(std::string player_id, std::string reason_primary, std::string reason_secondary,
                                      std::string note, std::string type, std::int64_t amount, RequestCallback callback,
                                      bool bShowErrorToast) {
    return request("AddValues")
        .timedInDetail()
        .withSignature()
        .refreshingTwice(whoIs(player_id))
        .post(path("/players/{}/value", player_id),
              withReasons(reason_primary, reason_secondary, note, {{"type", type}, {"amount", amount}}), callback,
              bShowErrorToast);
}

Task<WebRequest> OV_Player::AddTemprorayValues(std::string player_id, std::string reason_primary,
                                               std::string reason_secondary, std::string note, std::string type,
                                               std::int64_t amount, RequestCallback callback, bool bShowErrorToast) {
    return request("AddTemprorayValues")
        .timedInDetail()
        .withSignature()
        .refreshingTwice(whoIs(player_id))
        .post(path("/players/{}/temporary_value", player_id),
              withReasons(reason_primary, reason_secondary, note, {{"type", type}, {"amount", amount}}), callback,
              bShowErrorToast);
}

// The back-end expects these two signatures for a path that is not the one they are posted to.
Task<WebRequest> OV_Player::ExchangeTemprorayValues(std::string reason_primary, std::string reason_secondary,
                                                    std::string note, std::string type, std::int64_t amount,
                                                    RequestCallback callback, bool bShowErrorToast) {
    return request("ExchangeTemprorayValues")
        .timedInDetail()
        .withSignature("/player/me/temporary_value/exchange")
        .refreshingTwice(checkPlayer)
        .post("/players/me/temporary_values/exchange",
              withReasons(reason_primary, reason_secondary, note, {{"type", type}, {"amount", amount}}), callback,
              bShowErrorToast);
}

Task<WebRequest> OV_Player::RefundTemprorayValues(std::string reason_primary, std::string reason_secondary,
                                                  std::string note, RequestCallback callback, bool bShowErrorToast) {
    return request("RefundTemprorayValues")
        .timedInDetail()
        .withSignature("/player/me/temporary_value/refund")
        .refreshingTwice(checkPlayer)
        .post("/players/me/temporary_value/refund", withReasons(reason_primary, reason_secondary, note), callback,
              bShowErrorToast);
}

// The reply is the sender.
Task<WebRequest> OV_Player::TransferValues(std::string player_to_id, std::string reason_primary,
                                           std::string reason_secondary, std::string note, std::string type,
                                           std::int64_t amount, RequestCallback callback, bool bShowErrorToast) {
    return request("TransferValues")
        .timedInDetail()
        .withSignature()
        .refreshingTwice(checkPlayer)
        .post(path("/players/{}/value/transfer", player_to_id),
              withReasons(reason_primary, reason_secondary, note, {{"type", type}, {"amount", amount}}), callback,
              bShowErrorToast);
}

Task<WebRequest> OV_Player::AddBankValues(std::string transaction_type, std::string type, std::int64_t amount,
                                          RequestCallback callback, bool bShowErrorToast) {
    return request("AddBankValues")
        .timedInDetail()
        .withSignature()
        .refreshingTwice(checkPlayer)
        .post("/players/me/bank/values", {{"transaction_type", transaction_type}, {"type", type}, {"amount", amount}},
              callback, bShowErrorToast);
}

Task<WebRequest> OV_Player::SetBankPIN(std::string password, RequestCallback callback, bool bShowErrorToast) {
    return request("SetBankPIN")
        .timedInDetail()
        .refreshingTwice(checkPlayer)
        .post("/players/me/bank/password", {{"password", password}}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Player::AddCustomData(std::string player_to_id, std::string reason_primary,
                                          std::string reason_secondary, std::string note, std::string custom_data_key,
                                          std::int64_t amount, RequestCallback callback, bool bShowErrorToast) {
    return request("AddCustomData")
        .timedInDetail()
        .withSignature()
        .refreshingTwice(whoIs(player_to_id))
        .post(path("/players/{}/custom_data/value", player_to_id),
              withReasons(reason_primary, reason_secondary, note,
                          {{"custom_data_key", custom_data_key}, {"amount", amount}}),
              callback, bShowErrorToast);
}

Task<WebRequest> OV_Player::AddCustomDatasInBatch(std::string player_to_id, std::string reason_primary,
                                                  std::string reason_secondary, std::string note,
                                                  std::vector<std::string> custom_data_keys, std::vector<Json> values,
                                                  RequestCallback callback, bool bShowErrorToast) {
    return request("AddCustomDatasInBatch")
        .timedInDetail()
        .withSignature()
        .refreshingTwice(whoIs(player_to_id))
        .post(path("/players/{}/custom_data/values", player_to_id),
              withReasons(reason_primary, reason_secondary, note,
                          {{"custom_data_keys", custom_data_keys}, {"amounts", values}}),
              callback, bShowErrorToast);
}

Task<WebRequest> OV_Player::UpdateCustomData(std::string player_to_id, std::string custom_data_key, Json val,
                                             RequestCallback callback, bool bShowErrorToast) {
    return request("UpdateCustomData")
        .timedInDetail()
        .withSignature()
        .refreshingTwice(whoIs(player_to_id))
        .post(path("/players/{}/custom_data/value/update", player_to_id),
              {{"custom_data_key", custom_data_key}, {"value", val}}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Player::UpdateCustomDatasInBatch(std::string player_to_id,
                                                     std::vector<std::string> custom_data_keys,
                                                     std::vector<Json> values, RequestCallback callback,
                                                     bool bShowErrorToast) {
    return request("UpdateCustomDatasInBatch")
        .timedInDetail()
        .withSignature()
        .refreshingTwice(whoIs(player_to_id))
        .post(path("/players/{}/custom_data/values/update", player_to_id),
              {{"custom_data_keys", custom_data_keys}, {"values", values}}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Player::PushRemoveToCustomDataArray(std::string player_to_id, std::string reason_primary,
                                                        std::string reason_secondary, std::string note,
                                                        bool allow_duplicate, std::string type,
                                                        std::string custom_data_key, Json val, RequestCallback callback,
                                                        bool bShowErrorToast) {
    return request("PushRemoveToCustomDataArray")
        .timedInDetail()
        .withSignature()
        .refreshingAfterCallback(whoIs(player_to_id))
        .post(path("/players/{}/custom_data/array", player_to_id),
              withReasons(reason_primary, reason_secondary, note,
                          {{"allow_duplicate", allow_duplicate},
                           {"type", type},
                           {"custom_data_key", custom_data_key},
                           {"value", val}}),
              callback, bShowErrorToast);
}

Task<WebRequest> OV_Player::GetPlayerInfo(RequestCallback callback, bool bShowErrorToast) {
    return request("GetPlayerInfoInternal")
        .timedInDetail()
        .refreshing(checkPlayer)
        .get("/players/me", {}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Player::GetOtherPlayerInfo(std::string player_id, RequestCallback callback, bool bShowErrorToast) {
    return request("GetOtherPlayerInfo")
        .timedInDetail()
        .get(path("/players/{}", player_id), {}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Player::GetPlayers(std::string order_by, std::string order, int page_index, int count_per_page,
                                       std::string fields, RequestCallback callback, bool bShowErrorToast) {
    return request("GetPlayers")
        .timedInDetail()
        .get("/players", Paging{order_by, order, page_index, count_per_page, fields}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Player::GetPlayersFromUserIDs(std::vector<std::string> user_ids, std::string order_by,
                                                  std::string order, int page_index, int count_per_page,
                                                  std::string fields, RequestCallback callback, bool bShowErrorToast) {
    return request("GetPlayersFromUserIDs")
        .timedInDetail()
        .get("/players/user_ids",
             Paging{order_by, order, page_index, count_per_page, fields}.with(
                 {{"user_ids", OV_Extensions::SeperateAsString(user_ids, ",")}}),
             callback, bShowErrorToast);
}

Task<WebRequest> OV_Player::FindPlayers(std::string name, std::string order_by, std::string order, int page_index,
                                        int count_per_page, std::string fields, RequestCallback callback,
                                        bool bShowErrorToast) {
    return request("FindPlayers")
        .timedInDetail()
        .get("/players/find", Paging{order_by, order, page_index, count_per_page, fields}.with({{"name", name}}),
             callback, bShowErrorToast);
}

Task<WebRequest> OV_Player::GetPlayerTransactions(std::string player_id, std::string order_by, std::string order,
                                                  int page_index, int count_per_page, std::string fields,
                                                  RequestCallback callback, bool bShowErrorToast) {
    return request("GetPlayerTransactions")
        .timedInDetail()
        .get(path("/players/{}/transactions", player_id), Paging{order_by, order, page_index, count_per_page, fields},
             callback, bShowErrorToast);
}

Task<WebRequest> OV_Player::UpdateNickname(std::string nickname, std::string reason_primary,
                                           std::string reason_secondary, std::string note, std::string type,
                                           std::int64_t amount, RequestCallback callback, bool bShowErrorToast) {
    return request("UpdateNickname")
        .timedInDetail()
        .refreshingTwice(checkPlayer)
        .post("/players/nickname",
              withReasons(reason_primary, reason_secondary, note,
                          {{"nickname", nickname}, {"type", type}, {"amount", amount}}),
              callback, bShowErrorToast);
}

Task<WebRequest> OV_Player::UpdateStatusMessage(std::string status_message, RequestCallback callback,
                                                bool bShowErrorToast) {
    return request("UpdateStatusMessage")
        .timedInDetail()
        .refreshingAfterCallback(checkPlayer)
        .post("/players/status", {{"status_message", status_message}}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Player::ReportOtherPlayer(std::string player_id, std::string type, std::string message,
                                              RequestCallback callback, bool bShowErrorToast) {
    return request("ReportOtherPlayer")
        .timedInDetail()
        .post(path("/players/report/{}", player_id), {{"type", type}, {"message", message}}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Player::BanPlayer(bool banned, int num_hours, std::string banned_reason, RequestCallback callback,
                                      bool bShowErrorToast) {
    return request("BanPlayer")
        .timedInDetail()
        .refreshingTwice(checkPlayer)
        .post("/players/me/ban", {{"banned", banned}, {"num_hours", num_hours}, {"banned_reason", banned_reason}},
              callback, bShowErrorToast);
}

std::int32_t PlayerExtensions::RankPoints(const OV_Player& player) {
    return U::ParseInt(player.custom_data, PlayerCustomData::RANKPOINTS);
}
std::int32_t PlayerExtensions::SpinsLeft(const OV_Player& player) {
    return U::ParseInt(player.custom_data, PlayerCustomData::SPINS);
}
std::int32_t PlayerExtensions::SpinChances(const OV_Player& player) {
    return U::ParseInt(player.custom_data, PlayerCustomData::SPIN_CHANCES);
}
