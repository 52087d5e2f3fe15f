#include "online/backend/Call.h"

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

static bool mayHavePhoneBill(Call& call) {
    const std::string lately = call.books.text(call.books.now - betweenPhoneBills);
    for (auto& record : call.books.list("claimed_rewards", {{"owner", call.player}}))
        if (record["reward"].value("ph_bill_amount", 0) > 0 && record["created_at"] > lately) return false;
    return true;
}
static Json claimedInfo(Call& call) { return {{"can_claim", mayHavePhoneBill(call)}}; }

static Json claimReward(Call& call) {
    const Json reward = call.books.need("rewards", call.id());
    const bool phoneBill = reward.value("ph_bill_amount", 0) > 0;
    if (phoneBill && !mayHavePhoneBill(call)) throw Refusal(400, "ID_OnePhoneBillAMonth");
    if (call.text("claimed_type") != "jackpot" || !phoneBill) {
        const std::int64_t keys = -call.number("amount");
        if (call.text("type") != "keys" || keys < reward.value("keys", 1)) throw Refusal(400, "ID_NotEnoughKeys");
        call.books.add(call.player, "keys", -keys, call.reason());
    }
    pay(call, reward, "reward", reward["_id"]);
    Json record = {{"reward", reward}, {"claimed", !phoneBill}};
    call.books.save("claimed_rewards", record, call.player);
    return {{"reward", reward}, {"claimed_reward", record}, {"player", call.me()}};
}

// The studio tops the number up by hand.
static Json claimPhoneBill(Call& call) {
    Json record = call.books.need("claimed_rewards", call.id());
    if (call.books.ownerOf("claimed_rewards", call.id()) != call.player) throw Refusal(403, "This prize is not yours.");
    if (record["claimed"] == true) throw Refusal(409, "ID_AlreadyClaimed");
    record["claimed"] = true;
    record["ph_no"] = call.text("ph_no", 30);
    call.books.save("claimed_rewards", record);
    return record;
}

// ---- daily quests. Progress is counted on the phone, whose quest day begins at any hour; so a quest pays again once
// most of a day has gone.

static constexpr std::chrono::hours betweenClaims{20};

static Json quests(Call& call) { return call.list("daily_quests"); }

static Json claimQuest(Call& call) {
    const Json quest = call.books.need("daily_quests", call.id());
    const std::string key = "quest " + call.id() + " " + call.player;
    if (call.books.remembered(key) > call.books.text(call.books.now - betweenClaims))
        throw Refusal(400, "ID_AlreadyClaimed");
    call.books.remember(key, call.books.timeText());
    pay(call, quest, "daily_quest", quest["_id"]);
    return call.me();
}

static Json increaseQuest(Call& call) {
    call.books.need("daily_quests", call.id());
    const std::int64_t amount = call.number("amount");
    call.books.change(call.player, [&](Json& me) {
        Json& count = me["daily_quests"][call.id()];
        count = (count.is_number() ? count.get<std::int64_t>() : 0) + amount;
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
