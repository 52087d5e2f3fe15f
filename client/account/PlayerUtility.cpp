#include "client/account/PlayerUtility.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/Asking.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Extensions.h"
#include "client/core/OV_Utility.h"

// In the all-in game every stake and winning moves the stake balance instead of the main one.
static bool stakesOnly() { return GlobalVariables::gameType == GameType::Tamrel_AllIns; }

static auto& creditsLeft() {
    auto& player = GlobalVariables::Player();
    if (stakesOnly()) return GlobalVariables::bIsCoins ? player.temporary_credits : player.temporary_gems;
    return GlobalVariables::bIsCoins ? player.credits : player.gems;
}
std::int64_t PlayerUtility::GetPlayerCreditsLeft() { return creditsLeft(); }
void PlayerUtility::Spend(std::int64_t amount) { creditsLeft() -= amount; }

// Again and again, until somebody has answered or it is no longer due. "me" is who began it: while another is signed
// in, or nobody, it waits for him.
static void ask(std::function<void(Reply)> send, Reply to, std::function<bool()> isDue = {}, int tries = 0,
                std::string payer = GlobalVariables::Player().my_id) {
    const auto later = [=] {
        the<OV_Config>().callLater(std::clamp(tries - 8, 1, 30), [=] {
            if (!isDue || isDue()) return ask(send, to, isDue, tries + 1, payer);
            // His screen shows it as spent already.
            ask([](Reply reply) { OV_Player::GetPlayerInfo(std::move(reply)).letGo(); }, {}, {}, 0, payer);
        });
    };
    if (payer != GlobalVariables::Player().my_id || !OV_User::LoggedIn()) return later();
    const auto answered = [=](const WebRequest& reply) {
        if (!isAnswered(reply)) return later();
        if (to.callback) to.callback(reply);
    };
    send(Reply(answered).quietly());
}

// The balance is that of the table where the payment began, also when it is repeated in the hub.
static void pay(const std::string& player_id, std::int64_t betMoney, Reasons why, const Reply& to,
                std::function<bool()> isDue = {}) {
    if (betMoney == 0) return;
    if (why.number.empty()) why.number = OV_Config::GenerateUniqueID(20);
    const auto send = stakesOnly() ? &OV_Player::AddTemprorayValues : &OV_Player::AddValues;
    ask([=, type = GlobalVariables::creditsType()](
            Reply reply) { send(player_id, why, type, betMoney, std::move(reply)).letGo(); },
        to, std::move(isDue));
}

void PlayerUtility::AddCredits(std::int64_t betMoney, Reasons why, Reply to, std::function<bool()> isDue) {
    pay("me", betMoney, why, to, std::move(isDue));
}

void PlayerUtility::AddCreditsForPlayer(std::string player_id, std::int64_t betMoney, Reasons why, Reply to) {
    // The id is what a participant says of itself; "me" would charge whoever settles.
    if (player_id.empty() || player_id == "me") {
        client().log("A participant without a player cannot be paid.");
        WebRequest unsent;
        unsent.error = "no such player";
        if (to.callback && betMoney) to.callback(unsent);
        return;
    }
    pay(player_id, betMoney, why, to);
}

// ---- the all-in game's stake

void PlayerUtility::SetStakeAside(std::int64_t amount) {
    const Reasons why{"deposit", "allin_mode", "no_commision", OV_Config::GenerateUniqueID(20)};
    ask([=, type = GlobalVariables::creditsType()](
            Reply reply) { OV_Player::ExchangeTemprorayValues(why, type, amount, std::move(reply)).letGo(); },
        {});
}

void PlayerUtility::ReturnStakes() {
    static thread_local std::string asking;  // for whom
    const auto& player = GlobalVariables::Player();
    if (GlobalVariables::bInGame || (player.temporary_credits <= 0 && player.temporary_gems <= 0)) return;
    if (std::exchange(asking, player.my_id) == player.my_id) return;
    const Reasons why{"refund_temporary_credits", nameOf(GameType::Tamrel_AllIns), "no_commision"};
    ask([=](Reply reply) { OV_Player::RefundTemprorayValues(why, std::move(reply)).letGo(); },
        Reply([](const WebRequest&) { asking.clear(); }));
}

// Towards zero, and the nearest end of the 32 bits for what lies outside them.
static std::int32_t whole(float value) {
    constexpr float end = 2147483648.f;
    if (value >= end) return std::numeric_limits<std::int32_t>::max();
    if (value < -end) return std::numeric_limits<std::int32_t>::min();
    return static_cast<std::int32_t>(value);
}

void PlayerUtility::CalculateGiftPoints(std::int64_t bankMoney, std::int64_t playerBet, std::int64_t& giftPointsWon,
                                        std::int64_t& giftPointsLost) {
    if (GlobalVariables::bIsCoins) {
        giftPointsWon = bankMoney / 5000;
        giftPointsLost = whole(static_cast<float>(playerBet / -5000) * 0.9f);
    } else {
        giftPointsWon = whole(static_cast<float>(playerBet));
        giftPointsLost = -static_cast<std::int64_t>(whole(static_cast<float>(playerBet) * 0.9f));
    }
}

void PlayerUtility::CalculateGiftPoints(std::int64_t playerBet, std::int64_t& giftPointsWon,
                                        std::int64_t& giftPointsLost) {
    const std::int64_t unit = GlobalVariables::bIsCoins ? 1000 : 1;
    giftPointsWon = playerBet * 5 / unit;
    giftPointsLost = -(playerBet * 4) / unit;
}

Json PlayerUtility::GetPlayerRoundInfo(std::int32_t slot_index, std::string cards) {
    return {{"slot_index", slot_index}, {"cards", std::move(cards)}};
}

std::string PlayerUtility::SocialPictureURL(const std::string& fb_id, std::string_view type) {
    return OV_Config::setting("SocialGraphURL") + OV_Resource::path("/{}/picture", fb_id) +
           "?type=" + std::string(type);
}

std::string PlayerUtility::GetPlayerProfileURL(const Json& player) {
    const std::string fb_id = OV_Utility::ParseString(player, "fb_id");
    if (!fb_id.empty()) return SocialPictureURL(fb_id, "small");
    return OV_Utility::ParseString(OV_Utility::ParseHashtable(player, "images"), "profile_url_100");
}

std::int32_t PlayerUtility::AdsShownCount(const OV_Player& player) {
    return OV_Utility::ParseInt(player.custom_data, PlayerCustomData::AdsShownCount);
}

// Five points make a step, nine steps a title.
int PlayerUtility::GetRankInfo(const OV_Player& player, std::string& strRank, int& rankSpriteIndex) {
    const int points = std::max(0, PlayerExtensions::RankPoints(player));  // who has lost more than won begins again
    const int rank = std::min(points / 5, static_cast<int>(RankType::Max) - 1);
    rankSpriteIndex = rank / 9;
    strRank = OV_Extensions::GetRankString(static_cast<RankType>(rank), 9 - rank % 9);
    return points / 5 > rank ? 5 : points % 5;  // who has passed the last step keeps all its stars
}
