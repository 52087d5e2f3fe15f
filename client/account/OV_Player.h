#pragma once
#include "client/core/OV_Resource.h"

// The keys of a player's custom data.
struct PlayerCustomData {
    static constexpr const char* LastHourlyBonusTime = "last_hourly_bonus_time";
    static constexpr const char* LastDailyChestDate = "last_daily_chest_date";
    static constexpr const char* LastDailyQuestDate = "last_daily_quest_date";
    static constexpr const char* LastSpinChanceDate = "last_spin_chance_date";
    static constexpr const char* LastBonusLoginDate = "last_bonus_login_date";
    static constexpr const char* BonusDayIndex = "bonus_day_index";
    static constexpr const char* AdsShownCount = "ads_shown_count";
    static constexpr const char* SPINS = "spins";
    static constexpr const char* SPIN_CHANCES = "spin_chances";
    static constexpr const char* RANKPOINTS = "rank_points";
    static constexpr const char* GIFTPOINTS = "gift_points";
};

// A player as the back-end knows him, and the requests that read and change players. "me" stands for the signed-in
// player wherever a request takes a player's id.
class OV_Player : public OV_Resource {
public:
    OV_Player() = default;
    explicit OV_Player(const Json& data) { SetData(data); }

    void SetData(const Json& data) override;
    void SetDataMin(const Json& data);  // what the rows of lists hold; the rest stays as it is
    void SetDataCustomData(const Json& data);
    std::string toJson() const;        // who he is and his nine balances
    std::string toJsonMinify() const;  // who he is

    std::string Name() const;  // the nickname, or else the name
    std::string BadgeUrl() const;
    std::string IconUrl() const;
    bool isVIP() const { return false; }
    bool HasEnoughCredits(std::int32_t credits_to_add) const { return credits >= credits_to_add; }

    static OV_Player Player();  // read anew from the saved copy; GlobalVariables holds the one in use
    static std::string ID();    // of the saved copy

    std::string user_id, fb_id, player_id_from, player_name_from, nickname, name, email, country_code;
    std::string role;  // "admin", "moderator", "reseller" or any other text
    std::string clan_id, referral_code, referee_code, tournament_id, clan_war_id;
    std::string status_message, banned_reason;
    std::string bank_password;  // enciphered; empty while none is set
    std::int64_t credits = 0, temporary_credits = 0, bank_credits = 0;
    std::int64_t keys = 0;
    std::int64_t gems = 0, temporary_gems = 0, bank_gems = 0;
    std::int64_t money_points = 0, tickets = 0, win = 0, lost = 0;
    bool is_guest = false;
    std::vector<std::string> avater_ids, sellable_item_ids, sticker_group_ids;
    Json images = Json::object(), avater = Json::object(), cover = Json::object();
    Json custom_data = Json::object(), clan = Json::object();
    bool is_banned = false;

    // ---- money. The reply's player takes the place of the signed-in one before the callback runs; a failure always
    // shows its toast. `type` is "credits", "gems" or "keys"; a negative amount takes.
    static Task<WebRequest> AddValues(std::string player_id, Reasons why, std::string type, std::int64_t amount,
                                      Reply to = {});
    static Task<WebRequest> AddTemprorayValues(std::string player_id, Reasons why, std::string type,
                                               std::int64_t amount, Reply to = {});
    static Task<WebRequest> ExchangeTemprorayValues(Reasons why, std::string type, std::int64_t amount, Reply to = {});
    static Task<WebRequest> RefundTemprorayValues(Reasons why, Reply to = {});
    static Task<WebRequest> TransferValues(std::string player_to_id, Reasons why, std::string type, std::int64_t amount,
                                           Reply to = {});
    // transaction_type: "deposit" or "withdrawl"
    static Task<WebRequest> AddBankValues(std::string transaction_type, std::string type, std::int64_t amount,
                                          Reply to = {});
    static Task<WebRequest> SetBankPIN(std::string password, Reply to = {});

    // ---- custom data: refreshed like money, but for PushRemoveToCustomDataArray, whose callback still sees the old
    // player.
    static Task<WebRequest> AddCustomData(std::string player_to_id, Reasons why, std::string custom_data_key,
                                          std::int64_t amount, Reply to = {});
    static Task<WebRequest> AddCustomDatasInBatch(std::string player_to_id, Reasons why,
                                                  std::vector<std::string> custom_data_keys, std::vector<Json> values,
                                                  Reply to = {});
    static Task<WebRequest> UpdateCustomData(std::string player_to_id, std::string custom_data_key, Json val,
                                             Reply to = {});
    static Task<WebRequest> UpdateCustomDatasInBatch(std::string player_to_id,
                                                     std::vector<std::string> custom_data_keys,
                                                     std::vector<Json> values, Reply to = {});
    static Task<WebRequest> PushRemoveToCustomDataArray(std::string player_to_id, Reasons why, bool allow_duplicate,
                                                        std::string type, std::string custom_data_key, Json val,
                                                        Reply to = {});

    // ---- reading players
    static Task<WebRequest> GetPlayerInfo(Reply to = {});
    static Task<WebRequest> GetOtherPlayerInfo(std::string player_id, Reply to = {});
    static Task<WebRequest> GetPlayers(Paging page, Reply to = {});
    static Task<WebRequest> GetPlayersFromUserIDs(std::vector<std::string> user_ids, Paging page, Reply to = {});
    static Task<WebRequest> FindPlayers(std::string name, Paging page, Reply to = {});
    static Task<WebRequest> GetPlayerTransactions(std::string player_id, Paging page, Reply to = {});

    // ---- the profile
    static Task<WebRequest> UpdateNickname(std::string nickname, Reasons why, std::string type, std::int64_t amount,
                                           Reply to = {});
    static Task<WebRequest> UpdateStatusMessage(std::string status_message, Reply to = {});
    static Task<WebRequest> ReportOtherPlayer(std::string player_id, std::string type, std::string message,
                                              Reply to = {});
    static Task<WebRequest> BanPlayer(bool banned, int num_hours, std::string banned_reason, Reply to = {});  // oneself
};

struct PlayerExtensions {
    static std::int32_t RankPoints(const OV_Player&);
    static std::int32_t SpinsLeft(const OV_Player&);
    static std::int32_t SpinChances(const OV_Player&);
};
