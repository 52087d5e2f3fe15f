#include "online/backend/Books.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/storage/dates.h"

static constexpr std::string_view moneyTypes[] = {"credits", "temporary_credits", "bank_credits",
                                                  "gems",    "temporary_gems",    "bank_gems",
                                                  "keys",    "tickets",           "money_points"};

Json chosen(const Json& record, const std::vector<std::string>& fields) {
    if (fields.empty()) return record;
    Json some = {{"_id", record.value("_id", Json())}};
    for (auto& name : fields)  // "images.icon_url_100": the whole of its "images"
        if (auto member = record.find(name.substr(0, name.find('.'))); member != record.end())
            some[member.key()] = *member;
    return some;
}

// "custom_data.spins" as SQLite takes it. Names come from outside, so each is quoted.
static std::string jsonPath(std::string_view dotted) {
    std::string path = "$.\"";
    for (char c : dotted)
        if (c == '.')
            path += "\".\"";
        else if (c != '"' && c != '\\')
            path += c;
    return path + '"';
}

// By what the records of these kinds are looked for and sorted where there may be very many of them. SQLite finds its
// way only when the member stands in the statement itself, word for word.
static constexpr struct {
    std::string_view kind, member;
    bool ofOwner = false, inAnyCase = false;
} sorted[] = {{"players", "nickname", false, true},
              {"players", "name", false, true},
              {"users", "name", false, true},
              {"players", "clan_id"},
              {"players", "custom_data.rank_points"},
              {"players", "custom_data.gift_points"},
              {"players", "updated_at"},
              {"users", "updated_at"},
              {"chat_messages", "updated_at"},
              {"conversations", "player"},
              {"conversations", "player_to"},
              {"scores", "scorer", true},
              {"scores", "score", true}};

static std::string named(std::string_view member) { return "json_extract(data, '" + jsonPath(member) + "')"; }
static bool isSorted(std::string_view kind, std::string_view member, bool inAnyCase = false) {
    return std::any_of(std::begin(sorted), std::end(sorted),
                       [&](auto& s) { return s.kind == kind && s.member == member && s.inAnyCase == inAnyCase; });
}
static std::string indexOf(std::string_view kind, std::string_view member, bool inAnyCase) {
    return fmt::format("\"{} by {}{}\"", kind, member, inAnyCase ? " in any case" : "");
}

Books::Books(const std::string& file) : base(file) {
    base.run("PRAGMA busy_timeout = 0");
    base.run("PRAGMA locking_mode = EXCLUSIVE");  // nobody else has business here, and nobody holds the tables up
    base.run("PRAGMA journal_mode = WAL");
    base.run("PRAGMA synchronous = NORMAL");
    for (auto* table : {
             "CREATE TABLE IF NOT EXISTS records (kind TEXT, id TEXT, owner TEXT, data TEXT, PRIMARY KEY (kind, id))",
             "CREATE INDEX IF NOT EXISTS owned ON records (kind, owner)",
             "CREATE TABLE IF NOT EXISTS balances (player TEXT, type TEXT, amount INTEGER CHECK (amount >= 0),"
             " PRIMARY KEY (player, type))",
             "CREATE TABLE IF NOT EXISTS ledger (line INTEGER PRIMARY KEY, at TEXT, player TEXT, type TEXT,"
             " amount INTEGER, reason_primary TEXT, reason_secondary TEXT, note TEXT, asked_by TEXT, round TEXT)",
             "CREATE INDEX IF NOT EXISTS lines ON ledger (player)",
             "CREATE INDEX IF NOT EXISTS reasons ON ledger (player, reason_primary, at)",
             "CREATE TABLE IF NOT EXISTS numbered (player TEXT, number TEXT, payment TEXT, PRIMARY KEY (player, "
             "number))"
             " WITHOUT ROWID",
             "CREATE TABLE IF NOT EXISTS logins (kind TEXT, name TEXT, secret TEXT, user TEXT, PRIMARY KEY (kind, "
             "name))",
             "DROP TABLE IF EXISTS sessions",  // as they were before they had a date
             "CREATE INDEX IF NOT EXISTS names ON logins (user)",
             "CREATE TABLE IF NOT EXISTS open_sessions (token TEXT PRIMARY KEY, user TEXT, used TEXT)",
             "CREATE INDEX IF NOT EXISTS sessions_of ON open_sessions (user)",
             "CREATE INDEX IF NOT EXISTS last_used ON open_sessions (used)",
             "CREATE TABLE IF NOT EXISTS attempts (what TEXT, at TEXT)",
             "DROP INDEX IF EXISTS tried",
             "CREATE INDEX IF NOT EXISTS tries ON attempts (what, at)",
             "CREATE INDEX IF NOT EXISTS old_tries ON attempts (at)",
             "CREATE TABLE IF NOT EXISTS remembered (key TEXT PRIMARY KEY, value TEXT)",
         })
        base.run(table);
    base.run("DROP INDEX IF EXISTS \"players by nickname\"");  // as it was before capitals made no difference
    for (auto& [kind, member, ofOwner, inAnyCase] : sorted)
        base.run(fmt::format("CREATE INDEX IF NOT EXISTS {} ON records (kind, {}{}, id) WHERE kind = '{}'",
                             indexOf(kind, member, inAnyCase), ofOwner ? "owner, " : "",
                             inAnyCase ? "lower(" + named(member) + ")" : named(member), kind));
    const std::string run = remembered("run");
    run_ = run.empty() ? 1 : std::stoll(run) + 1;
    remember("run", std::to_string(run_));
}

std::string Books::text(Time time) const {
    const auto rest = time - std::chrono::floor<std::chrono::seconds>(time);
    return fmt::format("{}.{:03}Z", utcText(time, "%FT%T"),
                       std::chrono::duration_cast<std::chrono::milliseconds>(rest).count());
}

std::string Books::remembered(std::string_view key) {
    auto row = base("SELECT value FROM remembered WHERE key = ?", key);
    return row.next() ? row.text(0) : "";
}
void Books::remember(std::string_view key, std::string_view value) {
    base.run("INSERT OR REPLACE INTO remembered VALUES (?, ?)", key, value);
}

// ---- records

// Ids rise with time, so that records of the same moment keep their order.
std::string Books::newId() {
    const auto seconds = std::chrono::duration_cast<std::chrono::seconds>(now.time_since_epoch()).count();
    return fmt::format("{:08x}{:06x}{:010x}", seconds & 0xffffffff, run_, ++last_);
}

Json Books::find(std::string_view kind, std::string_view id) {
    auto row = base("SELECT data FROM records WHERE kind = ? AND id = ?", kind, id);
    return row.next() ? Json::parse(row.text(0)) : Json();
}
Json Books::need(std::string_view kind, std::string_view id) {
    Json found = find(kind, id);
    if (found.is_null()) throw Refusal(404, "There is nothing of this name.");
    return found;
}
std::string Books::ownerOf(std::string_view kind, std::string_view id) {
    auto row = base("SELECT owner FROM records WHERE kind = ? AND id = ?", kind, id);
    return row.next() ? row.text(0) : "";
}

void Books::save(std::string_view kind, Json& record, std::string_view owner) {
    const std::string time = timeText();
    if (!record.contains("_id")) {
        Json named = {{"_id", newId()}};
        named.update(record);
        record = std::move(named);
    }
    if (!record.contains("created_at")) record["created_at"] = time;
    record["updated_at"] = time;
    const std::string id = record["_id"];
    base.run("INSERT INTO records VALUES (?, ?, ?, ?) ON CONFLICT (kind, id) DO UPDATE SET data = excluded.data", kind,
             id, owner, record.dump());
}

bool Books::remove(std::string_view kind, std::string_view id) {
    base.run("DELETE FROM records WHERE kind = ? AND id = ?", kind, id);
    return base.changed() > 0;
}

// A text somewhere in a member that has an index: this is far smaller than the records. Who looks for a single letter
// does not make all records be read and sorted.
static std::string found(std::string_view kind, std::string_view member) {
    return fmt::format(
        " AND id IN (SELECT id FROM records INDEXED BY {} WHERE kind = '{}' AND instr(lower({}), lower(?)) > 0 LIMIT "
        "500)",
        indexOf(kind, member, true), kind, named(member));
}

std::vector<Json> Books::list(std::string_view kind, const std::vector<Condition>& conditions, const Page& page) {
    const auto extract = [&](std::string_view member, bool inAnyCase = false) {
        return isSorted(kind, member, inAnyCase) ? named(member) : "json_extract(data, ?)";
    };
    std::string statement = fmt::format("SELECT data FROM records WHERE kind = '{}'", kind);
    for (auto& c : conditions) {
        statement += c.member == "owner"      ? " AND owner = ?"
                     : c.value.is_array()     ? " AND " + extract(c.member) + " IN (SELECT value FROM json_each(?))"
                     : c.how == Condition::Is ? " AND " + extract(c.member) + " = ?"
                     : c.how == Condition::IsInAnyCase ? " AND lower(" + extract(c.member, true) + ") = lower(?)"
                     : isSorted(kind, c.member, true)
                         ? found(kind, c.member)
                         : " AND instr(lower(" + extract(c.member, true) + "), lower(?)) > 0";
    }
    const std::string direction = page.descending ? " DESC" : " ASC";
    // Everybody waits while it is sorted: so where there may be very many, only by what has an index.
    const bool bMany = std::ranges::count(sorted, kind, [](auto& one) { return one.kind; }) > 0;
    const bool bOrdered = !page.order_by.empty() && (!bMany || isSorted(kind, page.order_by));
    // Few are left when a condition has an index: that one is to be used, which a plus tells, not that of the order.
    const bool bFew =
        std::ranges::any_of(conditions, [&](auto& c) { return isSorted(kind, c.member, c.how != Condition::Is); });
    statement += " ORDER BY ";
    if (bOrdered) statement += (bFew ? "+" : "") + extract(page.order_by) + direction + ", ";
    statement += "id" + direction + " LIMIT ? OFFSET ?";

    auto rows = base(statement);
    int at = 0;
    for (auto& c : conditions) {
        if (c.member != "owner" && !isSorted(kind, c.member, c.how != Condition::Is))
            rows.bind(++at, jsonPath(c.member));
        if (c.value.is_string())
            rows.bind(++at, c.value.get_ref<const std::string&>());
        else if (c.value.is_array())
            rows.bind(++at, c.value.dump());
        else
            rows.bind(++at, c.value.get<std::int64_t>());
    }
    if (bOrdered && !isSorted(kind, page.order_by)) rows.bind(++at, jsonPath(page.order_by));
    rows.bind(++at, page.count);
    rows.bind(++at, static_cast<std::int64_t>(page.index) * std::max(page.count, 0));
    std::vector<Json> found;
    while (rows.next()) found.push_back(Json::parse(rows.text(0)));
    return found;
}

// ---- players

std::string Books::playerOfUser(std::string_view user) {
    auto row = base("SELECT id FROM records WHERE kind = 'players' AND owner = ?", user);
    return row.next() ? row.text(0) : "";
}

std::string Books::playerId(std::string_view id) {
    // Two look-ups: with an OR all players would be read.
    auto row = base(
        "SELECT id FROM records WHERE kind = 'players' AND id = ?1 UNION ALL"
        " SELECT id FROM records WHERE kind = 'players' AND owner = ?1",
        id);
    if (!row.next()) throw Refusal(404, "ID_NoSuchPlayer");
    return row.text(0);
}

Json Books::player(std::string_view id) {
    Json record = need("players", playerId(id));
    record["bank_password"] = remembered("bank PIN " + record["_id"].get<std::string>());
    for (auto type : moneyTypes) record[type] = 0;
    for (auto row = base("SELECT type, amount FROM balances WHERE player = ?", record["_id"].get<std::string>());
         row.next();)
        record[row.text(0)] = row.number(1);
    if (const std::string clan = record.value("clan_id", ""); !clan.empty())
        record["clan"] = chosen(find("clans", clan), {"name", "logo_type"});
    const std::string now = timeText();
    if (record.value("is_banned", false) &&
        (record.value("banned_until", "") <= now || record.value("banned_from", "") > now))
        record["is_banned"] = false;  // it is over, or was made while the clock was ahead
    return record;
}

Json Books::otherPlayer(std::string_view id) {
    Json record = player(id);
    for (auto* own : {"bank_password", "bank_credits", "bank_gems", "referee_code"}) record.erase(own);
    return record;
}

void Books::change(std::string_view player, const std::function<void(Json&)>& what) {
    Json record = need("players", player);
    what(record);
    save("players", record);
}

// ---- money

std::int64_t Books::balance(std::string_view player, std::string_view type) {
    auto row = base("SELECT amount FROM balances WHERE player = ? AND type = ?", player, type);
    return row.next() ? row.number(0) : 0;
}

void Books::add(std::string_view player, const std::string& type, std::int64_t amount, const Reason& why) {
    if (std::find(std::begin(moneyTypes), std::end(moneyTypes), type) == std::end(moneyTypes))
        throw Refusal(400, "There is no such money.");
    std::int64_t left = 0;
    if (__builtin_add_overflow(balance(player, type), amount, &left)) throw Refusal(400, "This is too much money.");
    if (left < 0) throw Refusal(400, type.ends_with("gems") ? "ID_NotEnoughGems" : "ID_NotEnoughCredits");
    base.run("INSERT OR REPLACE INTO balances VALUES (?, ?, ?)", player, type, left);
    base.run("INSERT INTO ledger VALUES (NULL, ?, ?, ?, ?, ?, ?, ?, ?, ?)", timeText(), player, type, amount,
             why.primary, why.secondary, why.note, why.by, why.table);
    touched.emplace(player);
}

static constexpr std::size_t longestPayment = 1000;  // as it is told

bool Books::isNew(std::string_view player, std::string_view number, const Json& payment) {
    if (number.empty()) return true;
    const std::string told = payment.dump();
    if (told.size() > longestPayment) throw Refusal(400, "ID_TextTooLong");
    auto known = base("SELECT payment FROM numbered WHERE player = ? AND number = ?", player, number);
    if (!known.next()) {
        base.run("INSERT INTO numbered VALUES (?, ?, ?)", player, number, told);
        return true;
    }
    if (known.text(0) != told) throw Refusal(409, "ID_PaymentUsed");
    return false;
}

void Books::move(std::string_view from, const std::string& fromType, std::string_view to, const std::string& toType,
                 std::int64_t amount, const Reason& why) {
    if (amount <= 0) throw Refusal(400, "There is nothing to move.");
    add(from, fromType, -amount, why);
    add(to, toType, amount, why);
}
