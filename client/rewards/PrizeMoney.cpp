#include "client/rewards/PrizeMoney.h"

#include <algorithm>
#include <optional>

#include "client/account/OV_Player.h"
#include "client/core/BaseProfile.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"

static constexpr Saved<std::string> owedPrizes{"OwedPrizes"};  // of everybody who plays on this device

static constexpr const char* identity[] = {"player", "won_at", "reason_primary", "reason_secondary", "type"};
static bool same(const Json& one, const Json& other) {
    return std::all_of(std::begin(identity), std::end(identity), [&](auto* key) {
        return OV_Utility::ParseString(one, key) == OV_Utility::ParseString(other, key);
    });
}

// The time is the back-end's, so that it can be compared with that of a transaction.
PrizeMoney PrizeMoney::Won(std::string reason_primary, std::string reason_secondary, std::string type,
                           std::int64_t amount) {
    const OV_Player& player = GlobalVariables::Player();
    const PrizeMoney prize({{"player", player.my_id},
                            {"won_at", OV_Utility::ConvertToISODate(player.updated_at)},
                            {"reason_primary", std::move(reason_primary)},
                            {"reason_secondary", std::move(reason_secondary)},
                            {"type", std::move(type)},
                            {"amount", amount},
                            {"asked", false}});
    prize.Save();
    return prize;
}

std::vector<PrizeMoney> PrizeMoney::Owed(std::string_view reason_primary) {
    std::vector<PrizeMoney> owed;
    for (auto& record : OV_Resource::LoadJArray(owedPrizes()))
        if (OV_Utility::ParseString(record, "player") == GlobalVariables::Player().my_id &&
            OV_Utility::ParseString(record, "reason_primary") == reason_primary)
            owed.push_back(PrizeMoney(record));
    return owed;
}

std::string PrizeMoney::Reason() const { return OV_Utility::ParseString(record, "reason_secondary"); }
std::string PrizeMoney::Type() const { return OV_Utility::ParseString(record, "type"); }
std::int64_t PrizeMoney::Amount() const { return OV_Utility::ParseLong(record, "amount"); }

void PrizeMoney::Save() const {
    Json all = OV_Resource::LoadJArray(owedPrizes());
    const auto old = std::find_if(all.begin(), all.end(), [&](auto& other) { return same(record, other); });
    if (old == all.end())
        all.push_back(record);
    else
        *old = record;
    owedPrizes = all.dump();
}

void PrizeMoney::Forget() const {
    Json others = Json::array();
    for (auto& other : OV_Resource::LoadJArray(owedPrizes()))
        if (!same(record, other)) others.push_back(other);
    owedPrizes = others.dump();
}

// Whether the back-end has paid it. None: that can't be asked now.
static Task<std::optional<bool>> hasArrived(Json prize) {
    auto asking = OV_Player::GetPlayerTransactions("me", {"created_at", "desc", 0, 50, ""});
    const WebRequest reply = co_await std::move(asking);
    if (reply.responseCode != 200) co_return std::nullopt;
    const DateTime wonAt = OV_Utility::ParseDate(prize, "won_at");
    for (auto& payment : OV_Resource::LoadJArray(reply.text)) {
        const auto equal = [&](auto* key) {
            return OV_Utility::ParseString(payment, key) == OV_Utility::ParseString(prize, key);
        };
        if (equal("reason_primary") && equal("reason_secondary") && equal("type") &&
            OV_Utility::ParseLong(payment, "amount") == OV_Utility::ParseLong(prize, "amount") &&
            OV_Utility::ParseDate(payment, "created_at") >= wonAt)
            co_return true;
    }
    co_return false;
}

Task<bool> PrizeMoney::Pay(PrizeMoney prize) {
    if (OV_Utility::ParseBool(prize.record, "asked")) {
        auto asking = hasArrived(prize.record);
        const std::optional<bool> bArrived = co_await std::move(asking);
        if (!bArrived) co_return false;
        if (*bArrived) {
            prize.Forget();
            auto refreshing = OV_Player::GetPlayerInfo();
            co_await std::move(refreshing);
            co_return true;
        }
    }
    prize.record["asked"] = true;
    prize.Save();
    auto paying = OV_Player::AddValues(
        "me", {OV_Utility::ParseString(prize.record, "reason_primary"), prize.Reason(), "no_commision"}, prize.Type(),
        prize.Amount());
    const WebRequest reply = co_await std::move(paying);
    if (reply.responseCode == 200) prize.Forget();
    if (reply.responseCode >= 400 && reply.responseCode < 500) {  // refused for certain: nothing came
        prize.record["asked"] = false;
        prize.Save();
    }
    co_return reply.responseCode == 200;
}
