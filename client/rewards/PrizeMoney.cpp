/*
 * Keeps won prizes in a file on this device until the server has settled them, so that a lost
 * connection or a restart does not lose them. Won saves a record, Pay asks the server and drops
 * the record once it is paid or refused for good, and PayTheRest works through what the current
 * player is still owed. The players of the device share the file, so Owed and Others compare the
 * player as well.
 */
#include "client/rewards/PrizeMoney.h"

#include <algorithm>
#include <filesystem>
#include <set>

#include "client/account/OV_Player.h"
#include "client/catalogue/OV_DailyQuest.h"
#include "client/catalogue/OV_Reward.h"
#include "client/core/Asking.h"
#include "client/core/Fields.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Utility.h"
#include "client/table/ChooseControll.h"
#include "engine/storage/files.h"
#include "engine/storage/list.h"

// Of everybody who plays on this device.
static std::string file() { return std::filesystem::path(client().dataFolder).parent_path() / "prizes"; }
static thread_local std::optional<Json> unsaved;  // the disk was full
// After a failed save the list in memory is newer than the file, so it is read first.
static Json all() { return unsaved ? *unsaved : readList(file()); }
static void keep(const Json& prizes) {
    // A save that works drops the copy in memory, and the file counts again.
    if (writeFile(file(), prizes.dump())) return unsaved.reset();
    client().log("The prizes of this device could not be saved.");
    unsaved = prizes;
}

// The keys must match those in toJson, or a saved prize comes back without some of its values.
PrizeMoney::PrizeMoney(const Json& data) {
    readFields(data, "player", player, "reason_primary", why.reason_primary, "reason_secondary", why.reason_secondary,
               "note", why.note, "number", why.number, "type", type, "amount", amount, "what", what);
}
Json PrizeMoney::toJson() const {
    return {{"player", player},
            {"reason_primary", why.reason_primary},
            {"reason_secondary", why.reason_secondary},
            {"note", why.note},
            {"number", why.number},
            {"type", type},
            {"amount", amount},
            {"what", what}};
}

PrizeMoney PrizeMoney::Won(Reasons why, std::string type, std::int64_t amount, What what) {
    PrizeMoney prize;
    prize.player = GlobalVariables::Player().my_id;
    prize.why = std::move(why);
    // The number tells records apart, so a prize that brings none gets its own.
    if (prize.why.number.empty()) prize.why.number = OV_Config::GenerateUniqueID(20);
    prize.type = std::move(type);
    prize.amount = amount;
    prize.what = what;
    // Others leaves out a record of the same number and player, so saving a prize again replaces
    // it.
    Json prizes = prize.Others();
    prizes.push_back(prize.toJson());
    keep(prizes);
    return prize;
}

// Owed passes over these while their guard lives. They are not saved, so after a restart the
// prizes are owed again.
static thread_local std::set<std::string> held;  // by number

// Returns copies, so Pay can rewrite the list while a caller walks through the result.
std::vector<PrizeMoney> PrizeMoney::Owed(std::string_view reason_primary) {
    std::vector<PrizeMoney> owed;
    for (auto& record : all())
        if (const PrizeMoney prize(record); prize.player == GlobalVariables::Player().my_id &&
                                            prize.why.reason_primary == reason_primary &&
                                            !held.contains(prize.Number()))
            owed.push_back(prize);
    return owed;
}

// The pointer is null and exists for its deleter, which shared_ptr runs when the last copy goes.
// The number is copied, since the prize may be gone by then.
std::shared_ptr<void> PrizeMoney::Held() const {
    held.insert(why.number);
    return {nullptr, [number = why.number](void*) { held.erase(number); }};
}

Json PrizeMoney::Others() const {
    Json others = Json::array();
    for (auto& other : all())
        if (other.value("number", "") != why.number || other.value("player", "") != player) others.push_back(other);
    return others;
}
void PrizeMoney::Forget() const { keep(Others()); }

// What type and amount mean depends on the kind: a Quest keeps its id in type and its day in
// amount, a Spin leaves type unread, and a PhoneBill leaves amount unread.
Task<WebRequest> PrizeMoney::Ask() const {
    switch (what) {
        case Spin:
            return OV_Player::AddCustomData("me", why, PlayerCustomData::SPINS, amount);
        case PhoneBill:
            return OV_Reward::ClaimReward(
                type, why, "jackpot", "", 0,
                answerTo(&the<ChooseControll>(), &ChooseControll::callbackCreatePhoneBillReward).veiled());
        case Quest:
            return OV_DailyQuest::ClaimDailyQuest(type, why, amount, Reply().quietly());
        default:
            return OV_Player::AddValues("me", why, type, amount);
    }
}

// Takes the prize by value, because the coroutine may outlive the caller's own.
Task<WebRequest> PrizeMoney::Pay(PrizeMoney prize) {
    if (prize.player != GlobalVariables::Player().my_id)
        co_return WebRequest();  // somebody else has signed in meanwhile
    auto asking = prize.Ask();
    const WebRequest reply = co_await std::move(asking);
    // Asking again would not help after these replies, so the record goes. Other failures keep it
    // for a later round.
    const bool bRefused =  // for good
        reply.responseCode == 410 ||
        (reply.responseCode == 400 && (reply.text.empty() || reply.text.find("ID_NoSuchPrize") != std::string::npos));
    if (IsPaid(reply) || bRefused) prize.Forget();
    if (prize.what == Quest && reply.responseCode == 200) OV_Player::GetPlayerInfo().letGo();  // the header's balance
    co_return reply;
}

// 409 and ID_AlreadyClaimed count as paid too: an earlier try went through, even if its answer
// never arrived.
bool PrizeMoney::IsPaid(const WebRequest& reply) {
    return reply.responseCode == 200 || reply.responseCode == 409 ||
           (reply.responseCode == 400 && reply.text.find("ID_AlreadyClaimed") != std::string::npos);
}

Task<bool> PrizeMoney::PayTheRest() {
    static thread_local bool bPaying = false, bMore = false;
    bMore = true;
    // A caller who finds a round under way leaves the work to it and gets true at once, which does
    // not mean that the prizes are paid.
    if (std::exchange(bPaying, true)) co_return true;
    const std::shared_ptr<void> paying(nullptr, [](void*) { bPaying = false; });  // also when nobody waits any more
    bool bDone = true;
    // The flag is cleared before the round, so a call that comes during it brings one more round.
    while (std::exchange(bMore, false))
        for (auto* game :
             {"roulette_won", "jackpot", "reward", "rewarded_video", "facebook", "facebook_invite", "daily_quest"})
            for (auto& prize : Owed(game)) {
                auto asking = Pay(prize);
                const WebRequest reply = co_await std::move(asking);
                // One unanswered prize makes the result false, but the others are still tried.
                bDone = bDone && isAnswered(reply);
            }
    co_return bDone;
}
