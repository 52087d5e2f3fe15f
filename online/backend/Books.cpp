/*
 * Keeps records, names and money in one SQLite database. Records are JSON texts under a kind and
 * an id; `save` dates them and, for players, renews the names that the searches use. Money is kept
 * apart from the records: `add` checks a change, writes the new balance and a line in the ledger,
 * and `player` puts record, balances, PIN and clan together for an answer. After the constructor
 * nothing here opens a transaction, so whoever needs several steps to hold or fail together has to
 * put them into one change.
 */
#include "online/backend/Books.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/drawing/myanmar.h"
#include "engine/storage/dates.h"
#include "engine/storage/unicode.h"

// `add` refuses any type that is not in this list, and `player` tells each of them, with 0 where
// there is no balance.
static constexpr std::string_view moneyTypes[] = {"credits", "temporary_credits", "bank_credits",
                                                  "gems",    "temporary_gems",    "bank_gems",
                                                  "keys",    "tickets",           "money_points"};

// No fields means the whole record. Otherwise the id always comes along, and fields that the
// record lacks are left out.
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
    // "custom_data.spins" becomes $."custom_data"."spins". Quotes and backslashes are dropped, as
    // they could end a quoted name early.
    std::string path = "$.\"";
    for (char c : dotted)
        if (c == '.')
            path += "\".\"";
        else if (c != '"' && c != '\\')
            path += c;
    return path + '"';
}

// By what the records of these kinds are looked for and sorted where there may be very many of them. SQLite finds its
// way only when the member stands in the statement itself, word for word. What somebody owns is sorted by its date.
static constexpr std::string_view date = "updated_at";
// The columns of the index after the kind: Plain has member and id; OfOwner has owner, member and
// id; AndDate has member, date and id.
enum Way { Plain, OfOwner, AndDate };  // with a date where many may have the same
// An entry here both makes the index and tells `list` that it may rely on it. The name of an index
// tells nothing of OfOwner, so an entry changed between that and Plain keeps its old index unless
// that is dropped first. `clansCalled` demands "clans by name" and fails without it.
static constexpr struct {
    std::string_view kind, member;
    Way way = Plain;
} sorted[] = {{"players", "clan_id", AndDate},
              {"players", "custom_data.rank_points"},
              {"players", "custom_data.gift_points"},
              {"players", date},
              {"users", date},
              {"clans", "name"},
              {"clans", date},
              {"chat_messages", date},
              {"conversations", "player", AndDate},
              {"conversations", "player_to", AndDate},
              {"notifications", "player_to", OfOwner},
              {"friend_requests", "sender", OfOwner},
              {"clan_requests", "player_id", OfOwner},
              {"scores", "scorer", OfOwner},
              {"scores", "score", OfOwner}};

// For "clan_id" this gives json_extract(data, '$."clan_id"'). Indexes and statements both take it
// from here, so that they agree to the letter.
static std::string named(std::string_view member) { return "json_extract(data, '" + jsonPath(member) + "')"; }
static bool isSorted(std::string_view kind, std::string_view member) {
    return std::ranges::any_of(sorted, [&](auto& one) { return one.kind == kind && one.member == member; });
}

Books::Books(const std::string& file) : base(file) {
    base.run("PRAGMA busy_timeout = 0");
    base.run("PRAGMA locking_mode = EXCLUSIVE");  // nobody else has business here, and nobody holds the tables up
    base.run("PRAGMA journal_mode = WAL");
    base.run("PRAGMA synchronous = NORMAL");
    // The text index of names holds no names itself but refers to `known_names` by line, and the
    // triggers keep the two in step. They know insertions and deletions, not updates, so a name
    // must be changed by deleting its row and inserting another.
    for (auto* table : {
             "CREATE TABLE IF NOT EXISTS records (kind TEXT, id TEXT, owner TEXT, data TEXT, PRIMARY KEY (kind, id))",
             "DROP INDEX IF EXISTS owned",
             "CREATE INDEX IF NOT EXISTS of_owner ON records (kind, owner, json_extract(data, '$.\"updated_at\"'), id)",
             "CREATE TABLE IF NOT EXISTS balances (player TEXT, type TEXT, amount INTEGER CHECK (amount >= 0),"
             " PRIMARY KEY (player, type))",
             "CREATE TABLE IF NOT EXISTS ledger (line INTEGER PRIMARY KEY, at TEXT, player TEXT, type TEXT,"
             " amount INTEGER, reason_primary TEXT, reason_secondary TEXT, note TEXT, asked_by TEXT, round TEXT)",
             "CREATE INDEX IF NOT EXISTS lines ON ledger (player)",
             "CREATE INDEX IF NOT EXISTS reasons ON ledger (player, reason_primary, at)",
             "CREATE INDEX IF NOT EXISTS stakes ON ledger (player) WHERE amount < 0 AND round <> ''",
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
             "CREATE TABLE IF NOT EXISTS known_names (line INTEGER PRIMARY KEY, player TEXT UNIQUE, called TEXT, known "
             "TEXT)",
             "CREATE INDEX IF NOT EXISTS called ON known_names (called)",
             "CREATE VIRTUAL TABLE IF NOT EXISTS parts_of_names USING"
             " fts5(known, content = 'known_names', content_rowid = 'line', tokenize = 'trigram')",
             "CREATE TRIGGER IF NOT EXISTS name_comes AFTER INSERT ON known_names BEGIN"
             " INSERT INTO parts_of_names (rowid, known) VALUES (new.line, new.known); END",
             "CREATE TRIGGER IF NOT EXISTS name_goes AFTER DELETE ON known_names BEGIN"
             " INSERT INTO parts_of_names (parts_of_names, rowid, known) VALUES ('delete', old.line, old.known); END",
         })
        base.run(table);
    for (auto* before : {"players by nickname", "players by nickname in any case", "players by name in any case",
                         "users by name in any case", "clans by name in any case", "players by clan_id",
                         "conversations by player", "conversations by player_to"})  // of earlier versions
        base.run(fmt::format("DROP INDEX IF EXISTS \"{}\"", before));
    for (auto& one : sorted)
        base.run(fmt::format(
            "CREATE INDEX IF NOT EXISTS \"{} by {}{}\" ON records (kind, {}{}{}, id) WHERE kind = '{}'", one.kind,
            one.member, one.way == AndDate ? " and date" : "", one.way == OfOwner ? "owner, " : "", named(one.member),
            one.way == AndDate ? ", " + named(date) : "", one.kind));
    // All in one change: if it were kept halfway, the next start would find some names here and
    // leave out the rest.
    if (!base("SELECT 1 FROM known_names").next()) {  // of books that were written before
        Database::Change change(base);
        for (auto row = base("SELECT data FROM records WHERE kind = 'players'"); row.next();)
            keepName(Json::parse(row.text(0)));
        change.keep();
    }
    // Counts the starts, and is written down before anything is served. Ids and `as_of` contain
    // it, so that their counters may begin anew with each start.
    const std::string run = remembered("run");
    run_ = run.empty() ? 1 : std::stoll(run) + 1;
    remember("run", std::to_string(run_));
}

std::string Books::text(Time time) const {
    // Rounded down, so that the rest is not negative even before 1970. It gets three digits, 7 ms
    // being .007, because dates are compared and sorted as texts.
    const auto rest = time - std::chrono::floor<std::chrono::seconds>(time);
    return fmt::format("{}.{:03}Z", utcText(time, "%FT%T"),
                       std::chrono::duration_cast<std::chrono::milliseconds>(rest).count());
}

std::string Books::remembered(std::string_view key) {
    // An unknown key and an empty value look the same to the caller.
    auto row = base("SELECT value FROM remembered WHERE key = ?", key);
    return row.next() ? row.text(0) : "";
}
void Books::remember(std::string_view key, std::string_view value) {
    base.run("INSERT OR REPLACE INTO remembered VALUES (?, ?)", key, value);
}

// ---- records

// Ids rise with time, so that records of the same moment keep their order.
std::string Books::newId() {
    // Eight hex digits of seconds, six of the run and ten of a counter: the fifth id of run 3 ends
    // in 0000030000000005. If the clock is set back the order suffers, but run and counter still
    // keep ids apart.
    const auto seconds = std::chrono::duration_cast<std::chrono::seconds>(now.time_since_epoch()).count();
    return fmt::format("{:08x}{:06x}{:010x}", seconds & 0xffffffff, run_, ++last_);
}

Json Books::find(std::string_view kind, std::string_view id) {
    auto row = base("SELECT data FROM records WHERE kind = ? AND id = ?", kind, id);
    return row.next() ? Json::parse(row.text(0)) : Json();
}
// For callers that cannot go on without the record: where `find` gives null, this throws a refusal
// with 404.
Json Books::need(std::string_view kind, std::string_view id) {
    Json found = find(kind, id);
    if (found.is_null()) throw Refusal(404, "There is nothing of this name.");
    return found;
}
std::string Books::ownerOf(std::string_view kind, std::string_view id) {
    auto row = base("SELECT owner FROM records WHERE kind = ? AND id = ?", kind, id);
    return row.next() ? row.text(0) : "";
}

// The caller's record gets its id and dates too. An existing record keeps its owner, whatever
// `owner` says now: only its data are replaced. So `change` can save without knowing the owner.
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
    if (kind == "players") keepName(record);
}

bool Books::remove(std::string_view kind, std::string_view id) {
    base.run("DELETE FROM records WHERE kind = ? AND id = ?", kind, id);
    // False if there was no such record.
    return base.changed() > 0;
}

std::vector<Json> Books::list(std::string_view kind, const std::vector<Condition>& conditions, const Page& page) {
    // Everybody waits meanwhile. So what no index tells is looked for, and sorted by, among the newest only.
    const int mostRead = page.count < 0 ? -1 : 2000;
    const auto isOf = [](std::string_view member) { return [=](auto& one) { return one.member == member; }; };
    const auto hasIndex = [&](const Condition& c) {
        return c.member == "owner" || c.member == "_id" || isSorted(kind, c.member);
    };
    // Whether an index yields the wanted order by itself. Scores of one owner by "score" come
    // straight from theirs; with a condition on "scorer" as well they have to be sorted
    // afterwards.
    const bool bSorted = page.order_by.empty() || page.order_by == date ||
                         (isSorted(kind, page.order_by) && std::ranges::all_of(conditions, isOf("owner")));

    // Filled while the statement is written, so each piece of text has to be made in the order in
    // which it will stand there. Otherwise values land at the wrong question marks.
    std::vector<Json> values;  // of the question marks
    const auto memberOf = [&](std::string_view member) {
        if (member == "owner") return std::string(member);
        if (member == "_id") return std::string("id");
        if (member == date || isSorted(kind, member)) return named(member);
        // A member without an index may have any name, so its path is bound as a value and does
        // not become part of the statement.
        values.push_back(jsonPath(member));
        return std::string("json_extract(data, ?)");
    };
    // Called twice: conditions with an index go into the inner statement, the others are checked
    // on what that has read.
    const auto where = [&](bool bIndex) {
        std::string text;
        for (auto& c : conditions) {
            if (hasIndex(c) != bIndex) continue;
            // A list is bound as one JSON text, which json_each takes apart, so it needs one
            // question mark whatever its length.
            const bool bAmong = c.value.is_array();
            text += " AND " + memberOf(c.member) + (bAmong ? " IN (SELECT value FROM json_each(?))" : " = ?");
            values.push_back(bAmong ? Json(c.value.dump()) : c.value);
        }
        return text;
    };
    // The plus keeps SQLite from reading all records in their order for the few whose ids are known.
    const std::string sign = std::ranges::any_of(conditions, isOf("_id")) ? "+" : "";
    // The id decides between equals, in the same direction, so that pages neither repeat nor skip
    // records while nothing changes. The indexes end with it too.
    const auto orderBy = [&](std::string_view member, bool descending) {
        const std::string direction = descending ? " DESC" : " ASC";
        return " ORDER BY " + (member.empty() ? "" : sign + memberOf(member) + direction + ", ") + "id" + direction;
    };

    // The kind stands here as a literal because an index made for one kind serves only a statement
    // that visibly asks for that kind.
    std::string statement = fmt::format("SELECT id, data FROM records WHERE kind = '{}'", kind) + where(true);
    statement += bSorted ? orderBy(page.order_by, page.descending) : orderBy(date, true);
    // Players with level 5 by "custom_data.rank_points", for example: "level" has no index, so the
    // 2000 players changed last are read, those of level 5 picked out, and these sorted by points.
    // A match older than those 2000 is not found.
    if (!bSorted || !std::ranges::all_of(conditions, hasIndex)) {
        statement = fmt::format("SELECT id, data FROM ({} LIMIT {}) WHERE true", statement, mostRead) + where(false);
        if (!bSorted) statement += orderBy(page.order_by, page.descending);
    }
    statement += " LIMIT ? OFFSET ?";
    values.push_back(page.count);
    // Page 3 of 20 skips 60. With a negative count nothing is skipped.
    values.push_back(std::int64_t{page.index} * std::max(page.count, 0));

    auto rows = base(statement);
    int at = 0;
    // Texts are bound as texts and the rest as whole numbers: to SQLite the 5 from a JSON member
    // and the text "5" are not equal.
    for (auto& value : values)
        if (value.is_string())
            rows.bind(++at, value.get_ref<const std::string&>());
        else
            rows.bind(++at, value.get<std::int64_t>());
    std::vector<Json> found;
    while (rows.next()) found.push_back(Json::parse(rows.text(1)));
    return found;
}

// ---- what people are called

// Names that look the same are the same, however they were typed.
static std::string seen(std::string_view name) {
    // The order matters: the second pair can make the U+1029 that the last one looks for. No
    // replacement may contain what it replaces, or the loop below would not end.
    static constexpr std::pair<std::u16string_view, std::u16string_view> alike[] = {
        {u"\u1040", u"\u101d"},  // a zero
        {u"\u1005\u103b", u"\u1008"},
        {u"\u101e\u103c", u"\u1029"},
        {u"\u1025\u102e", u"\u1026"},
        {u"\u1029\u1031\u102c\u103a", u"\u102a"}};
    std::u16string text = utf16(inWritingOrder(name));
    for (auto& [one, other] : alike)
        for (std::size_t at; (at = text.find(one)) != text.npos;) text.replace(at, one.size(), other);
    return lower(utf8(text));
}

void Books::keepName(const Json& player) {
    // The line break keeps a searched part from matching the end of the nickname together with the
    // start of the name.
    const std::string id = player["_id"], nickname = seen(player.value("nickname", "")),
                      name = seen(player.value("name", "")), known = nickname + '\n' + name;
    // An unchanged name passes both statements without effect, as the player's row is still there.
    // A changed one is deleted and inserted, which fires both triggers; a REPLACE would by default
    // not fire the one for deletion and would leave the old name in the text index.
    base.run("DELETE FROM known_names WHERE player = ? AND known <> ?", id, known);
    base.run("INSERT OR IGNORE INTO known_names VALUES (NULL, ?, ?, ?)", id, nickname.empty() ? name : nickname, known);
}

bool Books::isCalled(std::string_view name, std::string_view player) {
    // Compares what a player goes by: the nickname, or the name if he has none. A name behind a
    // nickname does not count.
    return base("SELECT 1 FROM known_names WHERE called = ? AND player <> ?", seen(name), player).next();
}

Json Books::playersCalled(std::string_view part) {
    constexpr std::size_t longestName = 200;  // everybody would wait for what is longer
    // Counted in bytes: a Myanmar letter takes three, so some 66 of them fit.
    if (part.size() > longestName || part.find('\0') != part.npos) return Json::array();
    const std::string text = seen(part);
    // In quotes the text is a phrase to be found and not a query with operators. A quote inside is
    // doubled: a"b becomes "a""b", the last quote being added below.
    std::string phrase = "\"";
    for (char c : text) phrase += std::string(c == '"' ? 2 : 1, c);
    // The index consists of groups of three characters, so a shorter text finds nothing there.
    // Characters are counted, not bytes. Short texts are looked for one by one in the 20000 names
    // that were entered last.
    const bool bShort = utf32(text).size() < 3;  // has no index: where very many have names, it stands in many
    auto rows =
        base(bShort ? "SELECT player FROM (SELECT player, known FROM known_names ORDER BY line DESC LIMIT 20000)"
                      " WHERE instr(known, ?) > 0 LIMIT 200"
                    : "SELECT player FROM known_names WHERE line IN"
                      " (SELECT rowid FROM parts_of_names WHERE parts_of_names MATCH ?"
                      " ORDER BY rowid DESC LIMIT 200)",
             bShort ? text : phrase + '"');
    Json players = Json::array();
    while (rows.next()) players.push_back(rows.text(0));
    return players;
}

Json Books::clansCalled(std::string_view part) {
    Json clans = Json::array();
    // SQLite's `lower` changes ASCII letters only, on both sides alike. Other letters have to
    // match as they are.
    for (auto row = base("SELECT id FROM records INDEXED BY \"clans by name\" WHERE kind = 'clans' AND instr(lower(" +
                             named("name") + "), lower(?)) > 0 LIMIT 500",  // the index is far smaller than the records
                         part);
         row.next();)
        clans.push_back(row.text(0));
    return clans;
}

// ---- players

std::string Books::playerOfUser(std::string_view user) {
    // The owner of a player's record is his user account. Empty if the account has no player.
    auto row = base("SELECT id FROM records WHERE kind = 'players' AND owner = ?", user);
    return row.next() ? row.text(0) : "";
}

std::string Books::playerId(std::string_view id) {
    // Two look-ups: with an OR all players would be read.
    auto row = base(
        "SELECT id FROM records WHERE kind = 'players' AND id = ?1 UNION ALL"
        " SELECT id FROM records WHERE kind = 'players' AND owner = ?1",
        id);
    // Takes the id of a player or of his user and gives the player's. Balances and the ledger go
    // by that one alone.
    if (!row.next()) throw Refusal(404, "ID_NoSuchPlayer");
    return row.text(0);
}

// Money, PIN, clan and `as_of` are added for the answer and do not belong in the stored record. So
// what this returns must not be given to `save`; `change` reads the bare record instead.
Json Books::player(std::string_view id) {
    Json record = need("players", playerId(id));
    // In run 3 the numbers begin after 300000000000, so they go on rising after a restart although
    // the reads are counted anew.
    record["as_of"] = run_ * 100'000'000'000 + ++read_;  // of two answers that cross, the later one has more
    record["bank_password"] = remembered("bank PIN " + record["_id"].get<std::string>());
    // Zeros first, as a type that the player has never had has no row.
    for (auto type : moneyTypes) record[type] = 0;
    for (auto row = base("SELECT type, amount FROM balances WHERE player = ?", record["_id"].get<std::string>());
         row.next();)
        record[row.text(0)] = row.number(1);
    if (const std::string clan = record.value("clan_id", ""); !clan.empty())
        record["clan"] = chosen(find("clans", clan), {"name", "logo_type"});
    const std::string now = timeText();
    // The dates are compared as texts. A ban without an end counts as over. Only the answer
    // changes, not the stored record.
    if (record.value("is_banned", false) &&
        (record.value("banned_until", "") <= now || record.value("banned_from", "") > now))
        record["is_banned"] = false;  // it is over, or was made while the clock was ahead
    return record;
}

Json Books::otherPlayer(std::string_view id) {
    Json record = player(id);
    // Whatever else `player` adds that is for himself alone has to be named here too, or others
    // will see it.
    for (auto* own : {"bank_password", "bank_credits", "bank_gems", "referee_code", "as_of"}) record.erase(own);
    // Who is online was last there just now; for the others it stays the time when their record
    // was last saved.
    if (isHere && isHere(record.value("user_id", ""))) record["updated_at"] = timeText();
    return record;
}

void Books::change(std::string_view player, const std::function<void(Json&)>& what) {
    // Needs the player's own id, not that of his user. If `what` throws, nothing is saved.
    Json record = need("players", player);
    what(record);
    save("players", record);
}

// ---- money

std::int64_t Books::balance(std::string_view player, std::string_view type) {
    auto row = base("SELECT amount FROM balances WHERE player = ? AND type = ?", player, type);
    return row.next() ? row.number(0) : 0;
}

// A negative amount takes money away. Everything is checked before the first write, so a refusal
// leaves balance and ledger as they were. With 50 credits, -80 would leave -30 and is refused.
void Books::add(std::string_view player, const std::string& type, std::int64_t amount, const Reason& why) {
    if (std::find(std::begin(moneyTypes), std::end(moneyTypes), type) == std::end(moneyTypes))
        throw Refusal(400, "There is no such money.");
    std::int64_t left = 0;
    // Checked by the builtin because an overflow of signed numbers is undefined and could not be
    // noticed afterwards.
    if (__builtin_add_overflow(balance(player, type), amount, &left)) throw Refusal(400, "This is too much money.");
    if (left < 0) throw Refusal(400, type.ends_with("gems") ? "ID_NotEnoughGems" : "ID_NotEnoughCredits");
    base.run("INSERT OR REPLACE INTO balances VALUES (?, ?, ?)", player, type, left);
    // Every change of a balance gets its line here, so that a player's lines of one type add up to
    // what he has.
    base.run("INSERT INTO ledger VALUES (NULL, ?, ?, ?, ?, ?, ?, ?, ?, ?)", timeText(), player, type, amount,
             why.primary, why.secondary, why.note, why.by, why.table);
    touched.emplace(player);
}

std::string Books::madeUnder(std::string_view player, std::string_view number) {
    auto row = base("SELECT payment FROM numbered WHERE player = ? AND number = ?", player, number);
    return row.next() ? row.text(0) : "";
}

// As it is told: a present for a whole table needs 187. Each stays in the books, and an account may tell very many.
static constexpr std::size_t longestPayment = 300;

// Lets a request that is sent again be paid once. The first payment under "a1" is written down and
// gives true; the same again gives false, and the caller must not pay; another amount under "a1"
// is refused. Without a number each payment is new. The number is noted before the money moves, so
// both belong in one change.
bool Books::isNew(std::string_view player, std::string_view number, const Json& payment) {
    if (number.empty()) return true;
    const std::string told = payment.dump();
    if (told.size() > longestPayment) throw Refusal(400, "ID_TextTooLong");
    const std::string known = madeUnder(player, number);
    // A dumped payment has at least one character, so an empty text can only mean that the number
    // is unknown.
    if (known.empty()) {
        base.run("INSERT INTO numbered VALUES (?, ?, ?)", player, number, told);
        return true;
    }
    if (known != told) throw Refusal(409, "ID_PaymentUsed");
    return false;
}

void Books::move(std::string_view from, const std::string& fromType, std::string_view to, const std::string& toType,
                 std::int64_t amount, const Reason& why) {
    // A negative amount would take the money from the receiver, and zero would fill the ledger
    // with empty lines.
    if (amount <= 0) throw Refusal(400, "There is nothing to move.");
    // The giver comes first: if he has too little, this throws before the receiver gets anything.
    // Both lines carry the same reason and add up to zero. Giver and receiver may be the same
    // player, with two types of money.
    add(from, fromType, -amount, why);
    add(to, toType, amount, why);
}
