#include <sstream>

#include "online/backend/Call.h"
#include "online/backend/Catalogue.h"

static void pay(Call& call, const Json& prize, const std::string& reason, const std::string& note) {
    for (auto [member, money] :
         {std::pair("credits", "credits"), {"gems", "gems"}, {"tickets", "tickets"}, {"points", "money_points"}})
        if (const std::int64_t amount = prize.value(member, 0); amount > 0)
            call.books.add(call.player, money, amount, {reason, "claim", note, call.player});
}

// ---- prizes of the chests and the jackpot wheel. They are drawn on the phone; here it is checked that the keys cover
// what was drawn.

static constexpr std::chrono::hours betweenPhoneBills{24 * 30};

static Json rewards(Call& call) { return call.list("rewards"); }
static Json claimed(Call& call) { return call.list("claimed_rewards", {{"owner", call.player}}); }

// What lies ahead was dated by a clock that went wrong, and bars nobody.
static bool isLately(const Call& call, const std::string& date) {
    return date > call.books.text(call.books.now - betweenPhoneBills) && date <= call.books.timeText();
}

static bool mayHavePhoneBill(Call& call) {
    for (auto& record : call.books.list("claimed_rewards", {{"owner", call.player}}))
        if (record["reward"].value("ph_bill_amount", 0) > 0 && isLately(call, record["created_at"])) return false;
    return true;
}
static Json claimedInfo(Call& call) { return {{"can_claim", mayHavePhoneBill(call)}}; }

static Json answerTo(const Call& call, const Json& record) {
    return {{"reward", record["reward"]}, {"claimed_reward", record}, {"player", call.me()}};
}

static Json claimReward(Call& call) {
    const std::string way = call.text("claimed_type"), number = call.once();
    if (!call.books.isNew(call.player, number, {"reward", way, call.id()}))  // the answer was lost
        return answerTo(call, call.books.list("claimed_rewards", {{"owner", call.player}, {"once", number}}).at(0));
    const Json reward =
        way == "jackpot" ? findEver(call.books, "rewards", call.id()) : call.books.find("rewards", call.id());
    if (reward.is_null()) throw Refusal(400, "ID_NoSuchPrize");
    const bool phoneBill = reward.value("ph_bill_amount", 0) > 0;
    if (phoneBill && !mayHavePhoneBill(call)) throw Refusal(400, "ID_OnePhoneBillAMonth");
    if (way == "jackpot") {
        if (!reward.value("jackpot", false)) throw Refusal(400, "ID_NoSuchPrize");
        takeWheelPrize(call);
    } else {
        const std::int64_t keys = -call.number("amount");
        if (call.text("type") != "keys" || keys < reward.value("keys", 1)) throw Refusal(400, "ID_NotEnoughKeys");
        call.books.add(call.player, "keys", -keys, call.reason());
    }
    pay(call, reward, "reward", reward["_id"]);
    Json record = {{"reward", reward}, {"claimed", !phoneBill}, {"once", number}};
    call.books.save("claimed_rewards", record, call.player);
    return answerTo(call, record);
}

// The studio tops the number up by hand.
static Json claimPhoneBill(Call& call) {
    Json record = call.books.need("claimed_rewards", call.id());
    if (call.books.ownerOf("claimed_rewards", call.id()) != call.player) throw Refusal(403, "This prize is not yours.");
    if (record["claimed"] == true) throw Refusal(409, "ID_AlreadyClaimed");
    // New accounts cost nothing, so the number has a month, too.
    std::string digits;
    for (char c : call.text("ph_no", 30))
        if (c >= '0' && c <= '9') digits += c;
    if (digits.starts_with("959")) digits.replace(0, 2, "0");  // with the country's
    const std::string paid = "phone bill of " + digits;
    if (digits.empty()) throw Refusal(400, "ID_InvalidPhoneNum");
    if (isLately(call, call.books.remembered(paid))) throw Refusal(400, "ID_OnePhoneBillAMonth");
    call.books.remember(paid, call.books.timeText());
    record["claimed"] = true;
    record["ph_no"] = call.text("ph_no", 30);
    call.books.save("claimed_rewards", record);
    return record;
}

// ---- daily quests. Progress is counted on the phone, and its day, counted from 1970, is the phone's own. A day
// begins first in the east, fourteen hours before it does here.

static constexpr std::chrono::hours earliestDay{14}, latestDay{36};  // a phone's clock may be wrong

static Json quests(Call& call) { return call.list("daily_quests"); }

static Json claimQuest(Call& call) {
    const Json quest = needEver(call.books, "daily_quests", call.id());
    if (!call.books.isNew(call.player, call.once(), {"quest", quest["_id"]})) throw Refusal(400, "ID_AlreadyClaimed");
    const auto dayAt = [](Books::Time time) {
        return std::chrono::floor<std::chrono::days>(time).time_since_epoch().count();
    };
    const std::string key = "quest " + call.id() + " " + call.player;
    // Who comes back after some days is paid what he had finished; all days before yesterday are one.
    const std::int64_t named = call.body.contains("day") ? call.number("day") : dayAt(call.books.now),
                       oldest = dayAt(call.books.now - latestDay), newest = dayAt(call.books.now + earliestDay),
                       day = std::max(named, oldest);
    if (day > newest) throw Refusal(429, "ID_NotNow");
    // Yesterday's may be asked for after today's.
    std::istringstream known(call.books.remembered(key));
    std::string paid = std::to_string(day);
    for (std::int64_t other; known >> other;) {
        if (other == day) throw Refusal(400, "ID_AlreadyClaimed");
        if (other >= oldest && other <= newest) paid += " " + std::to_string(other);  // else this clock was ahead
    }
    call.books.remember(key, paid);
    pay(call, quest, "daily_quest", quest["_id"]);
    return call.me();
}

static Json increaseQuest(Call& call) {
    call.books.need("daily_quests", call.id());
    const std::int64_t amount = call.number("amount");
    call.books.change(call.player, [&](Json& me) {
        Json& count = me["daily_quests"][call.id()];
        std::int64_t after = 0;
        if (__builtin_add_overflow(count.is_number() ? count.get<std::int64_t>() : 0, amount, &after))
            throw Refusal(400, "This is too much.");
        count = after;
    });
    return Json::object();
}
static Json resetQuests(Call& call) {
    call.books.change(call.player, [](Json& me) { me.erase("daily_quests"); });
    return Json::object();
}

std::span<const Route> rewardRoutes() {
    static const Route routes[] = {
        {"GET", "/rewards", rewards},
        {"GET", "/rewards/me", claimed},
        {"GET", "/claimed_rewards/me", claimed},
        {"GET", "/rewards/claimed_info", claimedInfo},
        {"POST", "/rewards/{}/claim", claimReward},
        {"POST", "/rewards/claimed_rewards/{}/claim", claimPhoneBill},
        {"GET", "/daily_quests", quests},
        {"POST", "/daily_quests/{}/claim", claimQuest},
        {"POST", "/daily_quests/{}/increase", increaseQuest},
        {"POST", "/daily_quests/reset", resetQuests},
    };
    return routes;
}
