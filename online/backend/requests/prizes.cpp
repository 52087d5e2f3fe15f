#include <algorithm>
#include <limits>

#include "online/backend/Call.h"
#include "online/backend/Catalogue.h"
#include "online/backend/PrizeWitness.h"

// What is sold for gems, won and given away from the tables. How much comes from the configuration and from what the
// player owns, how often from the ledger: a phone says which prize it drew, and nothing here believes it more than
// that.

using std::chrono::hours;

static std::int64_t whole(const Json& record, const char* member) { return record.value(member, std::int64_t{0}); }

// ---- prizes

// Phones, lines and clocks differ, and a prize may arrive late: so five in the time of four are no more than there
// should be. A new account costs nothing, and no more has become due since it was opened: two at the start.
static int periodsOf(const Call& call, std::chrono::hours every) {
    constexpr int most = 5;
    const std::string opened = call.books.need("players", call.player)["created_at"];
    if (opened > call.books.timeText()) return most;  // by a clock that went ahead
    int periods = 2;
    while (periods < most && opened <= call.books.text(call.books.now - (periods - 1) * every)) ++periods;
    return periods;
}

static void checkHowOften(const Call& call, Reason row) {
    if (!row.times) return;
    const bool ever = row.every == hours(0);
    const auto since = ever ? "" : call.books.text(call.books.now - 4 * row.every);
    const Books::Reason why = call.reason();
    auto paid = call.books.base(
        "SELECT count(*) FROM ledger WHERE player = ? AND reason_primary = ? AND reason_secondary = ? AND type = ?"
        " AND at > ? AND (?6 = '' OR note = ?6)",
        call.player, why.primary, why.secondary, row.type, since, row.note);
    paid.next();
    if (ever && paid.number(0) >= row.times) throw Refusal(409, "ID_AlreadyClaimed");
    if (paid.number(0) >= periodsOf(call, row.every) * row.times) throw Refusal(429, "ID_NotNow");
}

// A phone may have drawn more than there is by now: then there is that.
static bool isPrize(Call& call, Reason row, std::int64_t& amount) {
    amount = std::min(amount, row.most);
    if (amount <= 0) throw Refusal(400, "ID_NoSuchPrize");
    checkHowOften(call, row);
    return true;
}

// Cars add to the hourly chest, houses to the golden one. What they add the phone knows from when its player used them.
static bool isChest(Call& call, Reason row, const char* good, std::int64_t& amount) {
    const std::string bonus = "bonus_" + call.text("type");
    std::int64_t most = 0;
    for (auto& kind : {std::string("sellable_items"), formerly("sellable_items")})
        for (auto& owned : call.books.list(kind, {{"_id", call.me()["sellable_item_ids"]}, {"type", good}}))
            most = std::max(most, whole(owned, bonus.c_str()));
    row.most += most;
    return isPrize(call, row, amount);
}
static bool isHourlyChest(Call& call, Reason row, std::int64_t& amount) { return isChest(call, row, "car", amount); }
static bool isGoldenChest(Call& call, Reason row, std::int64_t& amount) { return isChest(call, row, "house", amount); }

// Each day of the calendar once. An answer that came late, or a clock that was wrong, brings two within some hours, but
// not three. It pays what it is worth here, also to a phone whose calendar has something else there.
static bool isLoginDay(Call& call, Reason row, std::int64_t& amount) {
    const std::string day = call.text("reason_secondary");
    std::string money = call.text("type");
    for (auto& entry : settings("login-calendar"))
        if (std::to_string(whole(entry, "day_index")) == day) {
            money = entry["bonus_type"].get<std::string>().starts_with("gem") ? "gems" : "credits";
            row.most = whole(entry, "bonus_credits");
        }
    auto taken = call.books.base(
        "SELECT total(reason_secondary = ?2), total(at > ?3) FROM ledger WHERE player = ?1 AND reason_primary ="
        " 'daily_login'",
        call.player, day, call.books.text(call.books.now - hours(22)));
    taken.next();
    // Where nothing lies any more, a phone with an older calendar goes on to the next day.
    if (taken.number(0) || !row.most) throw Refusal(400, "ID_AlreadyClaimed");
    if (taken.number(1) > 1) throw Refusal(429, "ID_NotNow");
    if (money == call.text("type")) return isPrize(call, row, amount);
    call.books.add(call.player, money, row.most, call.reason());
    return false;
}

// ---- roulette and the jackpot wheel. A spin is paid under a number, and what it wins names that number: each spin
// wins once, and never more than it can.

static constexpr std::string_view won = " won", givenUp = "given up";
static constexpr std::int64_t mostForAStake = 36, mostADay = 500'000;  // of the roulette, beyond what was staked

static std::string spinKey(const Call& call, const std::string& game, const std::string& number) {
    return game + " " + call.player + " " + number;
}
// What was staked on the spin that this request names; 0: there was none.
static std::int64_t stakeOf(const Call& call, const std::string& game) {
    const std::string number = call.once();
    if (!number.ends_with(won)) return 0;
    const std::string stake = call.books.remembered(spinKey(call, game, number.substr(0, number.size() - won.size())));
    return stake.empty() || stake == givenUp ? 0 : std::stoll(stake);
}

// It stays in the books, and each win of the roulette adds up the stakes of a day.
static void keepSpin(const Call& call, const std::string& key, const std::string& stake) {
    call.countToday("spins", 5'000);
    call.books.remember(key, stake);
}

// A phone that was closed asks for its price back, and the charge may still be on its way: it takes nothing any more.
static bool givesUpSpin(const Call& call, const std::string& game) {
    const std::string number = call.once();
    if (!number.ends_with(won)) return false;
    const std::string key = spinKey(call, game, number.substr(0, number.size() - won.size()));
    if (!call.books.remembered(key).empty()) return false;
    keepSpin(call, key, std::string(givenUp));
    return true;
}
// False: it was given up.
static bool beginsSpin(const Call& call, const std::string& game, std::int64_t stake) {
    const std::string key = spinKey(call, game, call.once());
    if (call.books.remembered(key) == givenUp) return false;
    keepSpin(call, key, std::to_string(stake));
    return true;
}
// A phone asks for its stakes back without knowing whether they were taken: then its player need not hear of it.
static void refuseUnpaid() { throw Refusal(400, ""); }

void takeWheelPrize(Call& call) {
    if (!stakeOf(call, "jackpot")) refuseUnpaid();
    const std::string number = call.once();
    call.books.remember(spinKey(call, "jackpot", number.substr(0, number.size() - won.size())), "0");
}

static bool isStake(Call& call, Reason row, std::int64_t& amount) {
    if (amount >= 0 || -amount > row.most) throw Refusal(400, "This is not the price.");
    return beginsSpin(call, "roulette", -amount);
}
static bool isRouletteWin(Call& call, Reason row, std::int64_t& amount) {
    if (givesUpSpin(call, "roulette")) return false;
    auto today = call.books.base(
        "SELECT coalesce(sum(amount), 0) FROM ledger WHERE player = ? AND reason_primary IN ('roulette_won',"
        " 'roulette_bet') AND at > ?",
        call.player, call.books.text(call.books.now - hours(24)));
    today.next();
    row.most = stakeOf(call, "roulette") * mostForAStake;
    if (!row.most) refuseUnpaid();
    if (today.number(0) + amount > mostADay) throw Refusal(429, "ID_NotNow");
    return isPrize(call, row, amount);
}

static bool isPaidSpin(Call& call, Reason row, std::int64_t& amount) {
    if (-amount != row.most) throw Refusal(400, "This is not the price.");
    checkHowOften(call, row);
    return beginsSpin(call, "jackpot", 1);
}
static bool isWheelPrize(Call& call, Reason row, std::int64_t& amount) {
    if (givesUpSpin(call, "jackpot")) return false;
    takeWheelPrize(call);
    return isPrize(call, row, amount);
}

// ---- phrases and logos: the price brings the pack

static constexpr const char *phrases = "chat_packs", *logos = "clan_logo_packs";  // in the configuration and the player

static bool isPriceOf(Call& call, const char* packs, std::int64_t amount) {
    const std::string name = call.text("reason_secondary");
    for (auto& pack : settings("game").at(packs)) {
        if (pack["type"] != name) continue;
        if (amount >= 0 || -amount != whole(pack, "gems")) throw Refusal(400, "ID_PriceChanged");
        call.books.change(call.player, [&](Json& player) {
            Json& owned = player["custom_data"][packs];
            if (!owned.is_array()) owned = Json::array();
            if (std::find(owned.begin(), owned.end(), name) != owned.end()) throw Refusal(409, "ID_AlreadyBought");
            owned.push_back(name);
        });
        return true;
    }
    throw Refusal(400, "This is not the price.");
}
static bool isPhrasePack(Call& call, Reason, std::int64_t& amount) { return isPriceOf(call, phrases, amount); }
static bool isLogoPack(Call& call, Reason, std::int64_t& amount) { return isPriceOf(call, logos, amount); }

// ---- from player to player. New accounts cost nothing: so their starting money stays with them, and nobody gathers
// that of many. The staff sells coins.

static constexpr int paymentsAtTables = 5;  // before anything can be sent

// By transfers, gifts and shares of a clan's pool.
std::int64_t mayStillGet(const Call& call, const std::string& player, const std::string& type) {
    const auto most =
        whole(settings("game")["configs"], type == "gems" ? "daily_gems_transfer_limit" : "daily_coins_transfer_limit");
    if (!most) return std::numeric_limits<std::int64_t>::max();
    auto got = call.books.base(
        "SELECT coalesce(sum(amount), 0) FROM ledger WHERE player = ? AND reason_primary IN ('transfer',"
        " 'ingame_gift', 'clan') AND type = ? AND amount > 0 AND at > ?",
        player, type, call.books.text(call.books.now - hours(24)));
    got.next();
    return std::max<std::int64_t>(most - got.number(0), 0);
}

void checkTransfer(const Call& call, const std::string& receiver, const std::string& type, std::int64_t amount) {
    const std::string role = call.me().value("role", "");
    if (role == "admin" || role == "moderator" || role == "reseller") return;
    auto played = call.books.base(
        "SELECT count(*) FROM (SELECT 1 FROM ledger WHERE player = ? AND amount < 0 AND round <> '' LIMIT ?)",
        call.player, paymentsAtTables);
    played.next();
    if (played.number(0) < paymentsAtTables) throw Refusal(400, "ID_PlayBeforeSending");
    if (const auto startingMoney = whole(settings("game")["configs"], "bonus_credits");
        type == "credits" && amount > call.books.balance(call.player, type) - startingMoney)
        throw Refusal(400, "ID_StartingMoneyStays");
    if (amount > mayStillGet(call, receiver, type)) throw Refusal(400, "ID_DailyTransferLimit");
}

// ---- telling others

// The keys that a strong hand finds when it wins.
static bool isKeysFound(Call& call, Reason, std::int64_t& amount) {
    if (amount <= 0 || amount > 7 || !settings("game")["game_types"].contains(call.text("reason_primary")) ||
        !call.tables.findsKeys(call.player))
        throw Refusal(400, "ID_NoSuchPrize");
    call.countToday("keys found", 100);  // a thousand rounds bring fewer strong hands
    return true;
}

// What the phone says that its player has done elsewhere.
static bool isSeen(Call& call, Reason row, std::int64_t& amount) {
    const Books::Reason why = call.reason();
    if (!call.witness || !call.witness->hasSeen({call.user, why.primary, why.secondary, why.note, why.number}))
        throw Refusal(410, "ID_NoSuchPrize");
    return isPrize(call, row, amount);
}
static bool isShare(Call& call, Reason row, std::int64_t& amount) {
    row.most = whole(settings("game")["configs"], "bonus_facebook_share");
    return isSeen(call, row, amount);
}

std::span<const Reason> prizeReasons() {
    static constexpr hours day{24};
    static constexpr Reason rows[] = {
        {"bonus", "hourly_bonus", "credits", isHourlyChest, 20'000, hours(1)},
        {"bonus", "hourly_bonus", "gems", isHourlyChest, 1, hours(1)},
        {"bonus", "daily_bonus", "credits", isGoldenChest, 45'000, hours(18)},
        {"bonus", "daily_bonus", "gems", isGoldenChest, 4, hours(18)},
        {"hourly_bonus", "claim", "credits", isPrize, 600, hours(2)},
        {"daily_login", "", "credits", isLoginDay},
        {"daily_login", "", "gems", isLoginDay},
        {"rewarded_video", "free_coins", "credits", isSeen, 9'000, day, 11},
        {"rewarded_video", "free_gems", "gems", isSeen, 9, day, 11},
        {"reward", "video", "credits", isSeen, 50'000, day, 11},
        {"reward", "facebook_share", "credits", isShare, 0, hours(0), 1, "rewarded_facebook_share"},
        {"reward", "facebook_share", "credits", isSeen, 100'000, hours(0), 2, "rewarded_facebook_invite"},
        {"facebook", "share", "credits", isSeen, 200, day},
        {"facebook", "invite", "credits", isSeen, 1'500, day},
        {"facebook_invite", "facebook", "credits", isSeen, 2'500, day},

        {"roulette_bet", "roulette", "credits", isStake, 40'000},
        {"roulette_won", "roulette", "credits", isRouletteWin, 0, day, 0},
        {"jackpot", "spin", "gems", isPaidSpin, 10, hours(18), 10},
        {"jackpot", "gems", "gems", isWheelPrize, 15, day, 0},
        {"jackpot", "credits", "credits", isWheelPrize, 3'000, day, 0},

        {"buy_chat_pack", "", "gems", isPhrasePack},
        {"icon_pack", "", "gems", isLogoPack},
        {"buy", "", "", isPaidPack},
        {"convert to gems", "", "", isExchangeStep},
        {"", "", "keys", isKeysFound},
    };
    return rows;
}

// ---- what custom data holds that is worth something

static std::int64_t countIn(const Json& data, const char* key) {
    const Json count = data.value(key, Json());
    return count.is_number() ? count.get<std::int64_t>() : 0;
}

// False: they stay as they were.
static bool guardSpins(Call& call, std::int64_t before, std::int64_t after) {
    if (after < before) {
        if (after < 0) throw Refusal(400, "ID_NoFreeSpin");
        return after != before - 1 || beginsSpin(call, "jackpot", 1);
    }
    if (after > before + 1) throw Refusal(400, "ID_NoSuchPrize");
    if (call.text("reason_primary") == "jackpot") {
        if (givesUpSpin(call, "jackpot")) return false;
        takeWheelPrize(call);
        return true;
    }
    const std::string given = "free spin " + call.player;
    const std::string last = call.books.remembered(given);
    const bool bFuture = last > call.books.timeText();  // of a clock that went ahead
    if (!bFuture && last > call.books.text(call.books.now - hours(18))) throw Refusal(429, "ID_NotNow");
    call.books.remember(given, call.books.timeText());
    return true;
}

void guardCustomData(Call& call, const std::string& player, const Json& before, Json& after) {
    if (player != call.player) {  // a table changes points and nothing else
        const auto rest = [](Json data) {
            for (auto* points : {"rank_points", "gift_points"}) data.erase(points);
            return data;
        };
        if (rest(before) != rest(after)) throw Refusal(403, "This belongs to another player.");
    }
    if (const auto spins = countIn(before, "spins"), now = countIn(after, "spins"); spins != now)
        if (!guardSpins(call, spins, now)) after["spins"] = spins;
    for (auto* packs : {phrases, logos})
        for (auto& pack : after.value(packs, Json::array()))
            if (const Json owned = before.value(packs, Json::array());
                std::find(owned.begin(), owned.end(), pack) == owned.end())
                throw Refusal(402, "ID_PaymentNotConfirmed");
    if (after.contains("bought_count")) after["bought_count"] = countIn(before, "bought_count");  // counted here alone
}
