/*
 * Changes a player's money, points and custom data on request and answers with the player's
 * record. The handlers that book money or add to counters first pass isNew or arePointsNew, so a
 * repeated request skips the change and gets the record as it stands. Stakes lie in balances of
 * their own, named "temporary_" plus the type, and banked money in those named "bank_" plus the
 * type. Custom data takes another path: each change runs inside changeCustomData, which guards the
 * result and limits its size. Points live there too, but they can only be counted up or down,
 * never set.
 */
#include <algorithm>

#include "online/backend/Call.h"
#include "online/backend/Catalogue.h"

// The match is exact, so an empty type or one in capitals is refused with 400.
static void onlyAmong(const std::string& type, std::initializer_list<std::string_view> allowed) {
    if (std::find(allowed.begin(), allowed.end(), type) == allowed.end()) throw Refusal(400, "There is no such money.");
}

// Another player's points are counted by the master or the dealer of his table.
static std::string playerToChange(const Call& call) {
    const std::string player = call.playerIn();
    // One's own record passes without asking the tables; for anybody else settlesFor must agree
    // that the caller counts for this player.
    if (player != call.player && !call.tables.settlesFor(call.player, player)) throw Untimely(403);
    return player;
}

// The player as the caller may see him: the whole record is his alone.
static Json shown(const Call& call, const std::string& player) {
    // The comparison is with the caller, so a dealer who has just changed another player still
    // gets only what otherPlayer gives.
    return player == call.player ? call.me() : call.books.otherPlayer(player);
}

// A bot that plays day and night makes half as many. Each stays in the books.
static constexpr std::int64_t paymentsADay = 50'000;

// False for a payment that was made under the same number: its answer was lost, and its asker tries again.
static bool isNew(const Call& call, const std::string& player, const std::string& what) {
    // Members that the request lacks go in as null, so the list has six entries in a fixed order
    // and a repeat compares equal to the first.
    Json payment = {what};
    for (auto* member : {"reason_primary", "reason_secondary", "type", "amount", "transaction_type"})
        payment.push_back(call.body.value(member, Json()));
    if (!call.books.isNew(player, call.once(), payment)) return false;
    // Counted only after the check above, so that asking again for a lost answer uses up nothing
    // of the day's number.
    call.countToday("payments", paymentsADay);
    return true;
}

// A master tells those of a whole table, so they have a count of their own.
bool arePointsNew(const Call& call, const std::string& player, const Json& points) {
    static constexpr std::int64_t pointsADay = 100'000;
    if (!call.books.isNew(player, call.once(), points)) return false;
    // Points that come without a number of their own are not counted towards the day here.
    if (!call.once().empty()) call.countToday("points", pointsADay);
    return true;
}

// What the table of reasons says of this change. False: there is nothing left to do.
static bool isDue(Call& call, const std::string& player, const std::string& type, std::int64_t& amount) {
    // The amount is a reference because a row's own check may change it, as isPaidPack does when
    // it cuts a payment to what the pack holds. addValue then books the changed amount.
    const Books::Reason why = call.reason();
    // An empty field in a row accepts anything: a row with only a primary reason fits every type,
    // note and secondary reason.
    const auto fits = [](std::string_view wanted, const std::string& given) {
        return wanted.empty() || wanted == given;
    };
    // The first row that fits decides alone and later ones are not asked, so a narrow row must
    // stand before a wider one.
    for (auto& row : prizeReasons()) {
        if (!fits(row.primary, why.primary) || !fits(row.secondary, why.secondary) || !fits(row.type, type) ||
            !fits(row.note, why.note))
            continue;
        // Even a master or dealer cannot claim a prize for somebody else; what he settles for
        // others has to fit no row and be taken by isPaidAtTable below.
        if (player != call.player) throw Refusal(403, "This belongs to another player.");
        return row.isDue(call, row, amount);
    }
    // True means that the table has dealt with the amount, so addValue must not add it a second
    // time.
    if (isPaidAtTable(call, player, type, amount)) return false;
    if (player != call.player) throw Refusal(403, "This belongs to another player.");
    // Without a row or a table a player can only lose money: -500 passes, 500 is refused unless
    // the caller is a bot.
    if (amount > 0 && !call.me().value("is_bot", false)) throw Refusal(403, "Nothing pays this.");
    call.countMove();
    return true;
}

// The order matters: the type is checked before isNew, so a misspelt one is refused before
// anything is noted, and isDue runs only for a new payment.
static Json addValue(Call& call) {
    const std::string player = call.playerIn(), type = call.text("type");
    std::int64_t amount = call.number("amount");
    onlyAmong(type, {"credits", "gems", "keys", "tickets", "money_points"});
    if (isNew(call, player, "value") && isDue(call, player, type, amount))
        call.books.add(player, type, amount, call.reason());
    return shown(call, player);
}

static Json addStake(Call& call) {
    const std::string player = call.playerIn(), type = call.text("type");
    onlyAmong(type, {"credits", "gems"});
    // A stake has no other way in than the table: "credits" is asked for as "temporary_credits",
    // and when isPaidAtTable declines, the request is refused.
    if (isNew(call, player, "stake") && !isPaidAtTable(call, player, "temporary_" + type, call.number("amount")))
        throw Refusal(403, "Stakes are for tables.");
    return shown(call, player);
}

static std::string phoneOfStake(const Call& call) { return "phone of the stake of " + call.player; }

static Json exchange(Call& call) {
    const std::string type = call.text("type");
    onlyAmong(type, {"credits", "gems"});
    if (isNew(call, call.player, "exchange")) {
        call.countMove();
        // Notes which phone took the stake; refund compares with it while the player sits at a
        // table.
        call.books.remember(phoneOfStake(call), call.device);
        call.books.move(call.player, type, call.player, "temporary_" + type, call.number("amount"), call.reason());
    }
    return call.me();
}

static Json refund(Call& call) {
    // The phone that he plays on gives it back itself.
    if (call.tables.sits(call.player) && call.device != call.books.remembered(phoneOfStake(call))) throw Untimely(503);
    if (!isNew(call, call.player, "refund")) return call.me();
    // The whole of both stakes goes back, whatever amount the request names. An empty stake is
    // passed over, so no move of zero is booked.
    for (const std::string type : {"credits", "gems"})
        if (const auto stake = call.books.balance(call.player, "temporary_" + type))
            call.books.move(call.player, "temporary_" + type, call.player, type, stake, call.reason());
    return call.me();
}

// Sums what left the player by transfer in the last 24 hours, a sliding window and not a calendar
// day. Outgoing amounts are negative in the ledger, so -300 and -400 come back as 700.
static std::int64_t sentToday(Call& call, const std::string& type) {
    auto row = call.books.base(
        "SELECT -sum(amount) FROM ledger WHERE player = ? AND type = ? AND amount < 0 AND reason_primary = 'transfer'"
        " AND at > ?",
        call.player, type, call.books.text(call.books.now - std::chrono::hours(24)));
    return row.next() ? row.number(0) : 0;
}

static Json transfer(Call& call) {
    const std::string receiver = call.playerIn(), type = call.text("type");
    const std::int64_t amount = call.number("amount");
    onlyAmong(type, {"credits", "gems"});
    // Checked before isNew, so a transfer to oneself leaves no trace in the books.
    if (receiver == call.player) throw Refusal(400, "ID_OwnAccount");
    if (!isNew(call, call.player, "to " + receiver)) return call.me();
    call.countMove();
    if (call.me().value("is_banned", false)) throw Refusal(403, "ID_BannedMessage");
    checkTransfer(call, receiver, type, amount);
    const Json& limits = settings("game")["configs"];
    // Zero, also when the setting is missing, means that there is no limit.
    const std::int64_t limit =
        limits.value(type == "gems" ? "daily_gems_transfer_limit" : "daily_coins_transfer_limit", 0);
    Books::Reason why = call.reason();
    // Overrides whatever reason the phone gave, because sentToday finds transfers by this word;
    // under another one they would escape the daily limit.
    why.primary = "transfer";
    // With a limit of 1000 and 700 sent, 300 still passes and 301 does not. Subtracting on this
    // side keeps a huge amount from overflowing, as adding it to the sum could.
    if (limit && amount > limit - sentToday(call, type)) throw Refusal(400, "ID_DailyTransferLimit");
    call.books.move(call.player, type, receiver, type, amount, why);
    // Completes both text keys: gems give ID_ReceivedGems for the receiver and ID_SentGems for the
    // sender.
    const std::string kind = type == "gems" ? "Gems" : "Credits";
    call.notify(receiver, "gift_credits_received", "ID_Received" + kind, call.player, type, amount);
    call.notify(call.player, "gift_credits_sent", "ID_Sent" + kind, receiver, type, amount);
    return call.me();
}

static Json bank(Call& call) {
    const std::string type = call.text("type"), direction = call.text("transaction_type");
    onlyAmong(type, {"credits", "gems"});
    // The reason is built here and not taken from the request, so the ledger names the bank and
    // the direction whatever the phone says.
    const Books::Reason why{"bank", direction, "", call.player};
    if (!isNew(call, call.player, "bank")) return call.me();
    call.countMove();
    if (direction == "deposit")
        call.books.move(call.player, type, call.player, "bank_" + type, call.number("amount"), why);
    else if (direction == "withdrawl")
        call.books.move(call.player, "bank_" + type, call.player, type, call.number("amount"), why);
    else
        throw Refusal(400, "Money goes into the bank or out of it.");
    return call.me();
}

// Apart from the player's record: lists can be sorted by what stands there.
static Json setPin(Call& call) {
    call.books.remember("bank PIN " + call.player, call.text("password", 200));
    call.books.touched.insert(call.player);
    return call.me();
}

// ---- custom data: counters, dates and lists that the client keeps here

static constexpr std::size_t mostCustomData = 8 * 1024;

static void changeCustomData(Call& call, const std::string& player, const std::function<void(Json&)>& what) {
    call.books.change(player, [&](Json& record) {
        // A copy, since the change works on the record in place and both the guard and the size
        // check need the earlier state.
        const Json before = record["custom_data"];
        what(record["custom_data"]);
        guardCustomData(call, player, before, record["custom_data"]);
        const auto size = record["custom_data"].dump().size();
        // Data that is already too large may still shrink: from 9000 bytes to 8500 passes, while
        // 8000 to 8200 is refused.
        if (size > mostCustomData && size > before.dump().size()) throw Refusal(413, "There is no room for this.");
    });
    if (player == call.player) call.books.touched.insert(player);  // a free spin, for example
}

static std::string keyIn(const Json& key) {
    // The type has to be tested first, because get_ref throws an error of its own on anything but
    // a string.
    if (!key.is_string() || key.get_ref<const std::string&>().empty()) throw Refusal(400, "The key has no name.");
    return key;
}

static bool isPoints(const std::string& key) { return key == "rank_points" || key == "gift_points"; }

// What the master or dealer tells of another player, and everybody of himself: no more than the round was worth.
static Json pointsOf(Call& call, const std::string& player, const std::string& key, const Json& amount) {
    static constexpr std::int64_t ranksOfARound = 6;  // of two in a row, told by both and for a contest
    // Something that is no number goes through unchanged, so that count refuses it; ordinary
    // counters are not limited by the tables.
    if (!amount.is_number() || !isPoints(key)) return amount;
    if (key == "rank_points" && amount < 0) return 0;  // at a full table most lose each round, and nobody would rise
    return key == "rank_points" ? call.tables.scores(player, key, amount, ranksOfARound)
                                : call.tables.scores(player, key, amount);
}

static void count(Json& data, const std::string& key, const Json& amount) {
    if (!amount.is_number()) throw Refusal(400, "Only numbers can be added.");
    Json& counter = data[key];
    // A missing counter, or one that holds something else, starts from zero. Fractions are cut
    // off: 2.9 counts as 2.
    const std::int64_t before = counter.is_number() ? counter.get<std::int64_t>() : 0;
    std::int64_t after = 0;
    if (__builtin_add_overflow(before, amount.get<std::int64_t>(), &after)) throw Refusal(400, "This is too much.");
    // With 5 points, a loss of 8 leaves 0; any other counter goes to -3.
    counter = isPoints(key) ? std::max<std::int64_t>(after, 0) : after;  // nobody sinks below a beginner
}

// Keys and values stand in two lists, side by side.
static void eachPair(const Call& call, const char* values,
                     const std::function<void(const std::string&, const Json&)>& what) {
    const Json keys = call.body.value("custom_data_keys", Json::array()), all = call.body.value(values, Json::array());
    // Two missing lists count as empty and change nothing. A key that stands twice is handled
    // twice: adding takes both amounts, setting keeps the last value.
    if (!keys.is_array() || !all.is_array() || keys.size() != all.size())
        throw Refusal(400, "Every key needs its value.");
    for (std::size_t i = 0; i < keys.size(); ++i) what(keyIn(keys[i]), all[i]);
}

static Json addCustomData(Call& call) {
    const std::string player = playerToChange(call);
    const Json key = call.body.value("custom_data_key", Json());
    // The key itself tells the books what is counted, and keyIn refuses a bad one before anything
    // is noted.
    if (isNew(call, player, keyIn(key)))
        changeCustomData(call, player, [&](Json& data) {
            count(data, keyIn(key), pointsOf(call, player, key, call.body.value("amount", Json())));
        });
    return shown(call, player);
}

static Json addCustomDatas(Call& call) {
    const std::string player = playerToChange(call);
    // Both lists go to the books whole, so one number covers all the counters of the request.
    const Json points = Json::array({call.body.value("custom_data_keys", Json()), call.body.value("amounts", Json())});
    if (!arePointsNew(call, player, points)) return shown(call, player);
    changeCustomData(call, player, [&](Json& data) {
        eachPair(call, "amounts", [&](const std::string& key, const Json& amount) {
            count(data, key, pointsOf(call, player, key, amount));
        });
    });
    return shown(call, player);
}

static std::string onlyMyself(const Call& call) {
    if (call.playerIn() != call.player) throw Refusal(403, "This belongs to another player.");
    return call.player;
}

static void set(Json& data, const std::string& key, const Json& value) {
    // Points can change only through count, after pointsOf has limited them; setting them would go
    // round the tables.
    if (isPoints(key)) throw Refusal(403, "Points are won.");
    data[key] = value;
}

static Json setCustomData(Call& call) {
    // No isNew here: setting the same value again leaves the same result.
    changeCustomData(call, onlyMyself(call), [&](Json& data) {
        set(data, keyIn(call.body.value("custom_data_key", Json())), call.body.value("value", Json()));
    });
    return call.me();
}

static Json setCustomDatas(Call& call) {
    changeCustomData(call, onlyMyself(call), [&](Json& data) {
        eachPair(call, "values", [&](const std::string& key, const Json& value) { set(data, key, value); });
    });
    return call.me();
}

static Json changeCustomList(Call& call) {
    const std::string type = call.text("type");
    const Json value = call.body.value("value", Json());
    if (type != "push" && type != "remove") throw Refusal(400, "A list can take a value or lose it.");
    changeCustomData(call, onlyMyself(call), [&](Json& data) {
        Json& list = data[keyIn(call.body.value("custom_data_key", Json()))];
        // Whatever else stood under the key is replaced by an empty list, also when removing.
        if (!list.is_array()) list = Json::array();
        const auto there = std::find(list.begin(), list.end(), value);
        if (type == "remove") {
            // Takes out the first equal value only: [3, 5, 3] without 3 becomes [5, 3].
            if (there != list.end()) list.erase(there);
        } else if (there == list.end() || call.flag("allow_duplicate")) {
            list.push_back(value);
        }
    });
    return call.me();
}

std::span<const Route> moneyRoutes() {
    // Static, because the returned span only points at the array and must not outlive it.
    static const Route routes[] = {
        {"POST", "/players/{}/value", addValue, Route::Signature},
        {"POST", "/players/{}/temporary_value", addStake, Route::Signature},
        {"POST", "/players/me/temporary_values/exchange", exchange, Route::Signature,
         "/player/me/temporary_value/exchange"},
        {"POST", "/players/me/temporary_value/refund", refund, Route::Signature, "/player/me/temporary_value/refund"},
        {"POST", "/players/{}/value/transfer", transfer, Route::Signature},
        {"POST", "/players/me/bank/values", bank, Route::Signature},
        {"POST", "/players/me/bank/password", setPin},
        {"POST", "/players/{}/custom_data/value", addCustomData, Route::Signature},
        {"POST", "/players/{}/custom_data/values", addCustomDatas, Route::Signature},
        {"POST", "/players/{}/custom_data/value/update", setCustomData, Route::Signature},
        {"POST", "/players/{}/custom_data/values/update", setCustomDatas, Route::Signature},
        {"POST", "/players/{}/custom_data/array", changeCustomList, Route::Signature},
    };
    return routes;
}
