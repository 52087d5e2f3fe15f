/*
 * Stores and lists phrases, chat lines and private messages. A line said at a table is owned by
 * that table, and a private message by the pair of its two players, so that reading is a selection
 * by owner. A private message also renews the pair's conversation record and one notice for the
 * receiver, which privateChat() deletes when he reads; a receiver who blocks the writer gets
 * neither.
 */
#include "online/backend/Call.h"

// ---- phrases for the table

static constexpr std::size_t mostPhrases = 50;

static Json phrases(Call& call) { return call.list("texts"); }
static Json myPhrases(Call& call) { return call.list("player_texts", {{"owner", call.player}}); }

// Throws unless the record exists and is the caller's; removePhrase() calls it for this check
// alone.
static Json mine(Call& call, const char* kind) {
    Json record = call.books.need(kind, call.id());
    if (call.books.ownerOf(kind, call.id()) != call.player) throw Refusal(403, "This belongs to another player.");
    return record;
}
static Json write(Call& call, Json phrase) {
    phrase["title"] = call.text("title", 500);
    phrase["title_zawgyi"] = call.text("title_zawgyi", 500);
    call.books.save("player_texts", phrase, call.player);
    return phrase;
}
static Json addPhrase(Call& call) {
    // With 50 phrases the next is refused. Changing an existing phrase skips this test, but
    // changing a removed one comes through here.
    if (call.books.list("player_texts", {{"owner", call.player}}).size() >= mostPhrases)
        throw Refusal(400, "ID_TooManyPhrases");
    return write(call, Json::object());
}
// Its player may have removed it on another phone. What he changes he has again.
static bool isGone(Call& call) { return call.books.find("player_texts", call.id()).is_null(); }
static Json changePhrase(Call& call) {
    return isGone(call) ? addPhrase(call) : write(call, mine(call, "player_texts"));
}
static Json removePhrase(Call& call) {
    if (isGone(call)) return Json::object();
    mine(call, "player_texts");
    call.books.remove("player_texts", call.id());
    return Json::object();
}

// ---- messages: the history of the chats, which the chat service itself does not keep

static constexpr std::int64_t messagesADay = 2000;

void mayTalk(const Call& call) {
    if (call.me().value("is_banned", false)) throw Refusal(403, "ID_BannedMessage");
}

// What is said at a table belongs to it, whatever name it has, and is for those who sit there. Refused lines are
// evidence, and nobody's to read.
static constexpr const char *everybody = "public", *refused = "banned";

// Clients ask for a channel with its two names changed over: what they post as room_name they ask for as type.
static Json chat(Call& call) {
    // The name asked for does not choose the table, only the caller's seat does. Without a seat
    // the answer is an empty list.
    if (call.asked("type") != everybody) {
        const std::string table = call.tables.tableOf(call.player);
        return table.empty() ? Json::array() : call.list("chat_messages", {{"owner", table}});
    }
    if (call.asked("room_name") == refused) return Json::array();
    std::vector<Books::Condition> conditions;
    // Turns the names back: type=public with room_name=x selects lines posted with room_name
    // public and type x. As type is public by now, the first condition is there each time, and
    // keeps table lines and refused ones out.
    for (auto [key, posted] : {std::pair("type", "room_name"), std::pair("room_name", "type")})
        if (auto asked = call.asked(key); !asked.empty()) conditions.push_back({posted, asked});
    if (auto country = call.asked("country_code"); !country.empty()) conditions.push_back({"country_code", country});
    return call.list("chat_messages", conditions);
}
static Json addChat(Call& call) {
    // A refused text is sent in as evidence just before its writer is banned.
    const std::string room = call.text("room_name");
    if (room != refused) mayTalk(call);
    const std::string table = room == everybody || room == refused ? "" : call.tables.tableOf(call.player);
    if (table.empty() && room != everybody && room != refused) throw Refusal(403, "You sit at no table.");
    call.countToday("messages", messagesADay);
    Json line = call.message();
    for (auto* member : {"game", "room_name", "type"}) line[member] = call.text(member, 200);
    // chat() filters by country_code, so without this copy the line would be missing from a
    // country's list.
    line["country_code"] = line["game"];  // clients send their region under this name
    call.books.save("chat_messages", line, table);
    return line;
}

// The smaller id comes first, so both players reach the same records: a and b give "a b" either
// way round.
static std::string between(const std::string& one, const std::string& other) {
    return std::min(one, other) + " " + std::max(one, other);
}
// That somebody wrote is told once, until he is read.
static void forgetNotice(Call& call, const std::string& reader, const std::string& writer) {
    // The notice belongs to the reader, and its player_to is the one who wrote.
    call.books.base.run(
        "DELETE FROM records WHERE kind = 'notifications' AND owner = ?"
        " AND json_extract(data, '$.type') = 'private_message' AND json_extract(data, '$.\"player_to\"') = ?",
        reader, writer);
}
static Json privateChat(Call& call) {
    const std::string other = call.playerIn();
    forgetNotice(call, call.player, other);
    return call.list("private_messages", {{"owner", between(call.player, other)}});
}
static Json addPrivate(Call& call) {
    mayTalk(call);
    call.countToday("messages", messagesADay);
    const std::string other = call.playerIn(), pair = between(call.player, other);
    // The list holds accounts, not players, hence the step from the player to his owner and the
    // comparison with call.user below.
    const Json blocks = call.books.need("users", call.books.ownerOf("players", other))["blocks_list"];
    Json line = call.message();
    line["player_id_to"] = other;
    // Saved before the blocks are looked at, so a blocked writer gets the usual answer and finds
    // his line in the history.
    call.books.save("private_messages", line, pair);
    if (std::find(blocks.begin(), blocks.end(), call.user) != blocks.end()) return line;  // he hears nothing of it
    Json conversation = call.books.find("conversations", pair);
    if (conversation.is_null()) conversation = {{"_id", pair}, {"player", call.player}, {"player_to", other}};
    // Saved even if it existed, because conversations() puts the latest updated_at first.
    call.books.save("conversations", conversation);
    // The old notice goes before the new one comes, so ten unread lines from one writer leave one
    // notice.
    forgetNotice(call, other, call.player);
    call.notify(other, "private_message", "ID_PrivateMessageFrom", call.player);
    return line;
}
static Json conversations(Call& call) {
    const Page page = call.page();
    Json answer = Json::array();
    // The side is pasted into the SQL, so pass only fixed names; the player is bound as ?1. SQLite
    // takes ORDER BY and LIMIT only at the end of a UNION, hence the SELECT around each half.
    const auto newest = [](const std::string& side) {
        return "SELECT * FROM (SELECT id FROM records WHERE kind = 'conversations' AND json_extract(data, '$.\"" +
               side + "\"') = ?1 ORDER BY json_extract(data, '$.\"updated_at\"') DESC LIMIT ?2 + ?3)";
    };
    // The player may be on either side, and a whole page may come from one of them, so each half
    // gives everything up to the page's end. For index 2 and count 10 that is 30 from each; then
    // 20 are skipped and 10 given.
    for (auto row = call.books.base("SELECT data FROM records WHERE kind = 'conversations' AND id IN (" +
                                        newest("player") + " UNION ALL " + newest("player_to") +
                                        ") ORDER BY json_extract(data, '$.updated_at') DESC LIMIT ?2 OFFSET ?3",
                                    call.player, page.count, page.index * page.count);
         row.next();) {
        Json one = Json::parse(row.text(0));
        for (auto* side : {"player", "player_to"}) one[side] = asRow(call.books, one[side]);
        answer.push_back(chosen(one, page.fields));
    }
    return answer;
}

std::span<const Route> textRoutes() {
    static const Route routes[] = {
        {"GET", "/texts", phrases},
        {"GET", "/player_texts", myPhrases},
        {"POST", "/player_texts", addPhrase},
        {"POST", "/player_texts/{}/update", changePhrase},
        {"POST", "/player_texts/{}/delete", removePhrase},
        {"GET", "/chat_messages", chat},
        {"POST", "/chat_messages", addChat},
        {"GET", "/private_messages/players/{}", privateChat},
        {"GET", "/private_messages/last_active_players/", conversations},
        {"POST", "/private_messages/{}", addPrivate},
    };
    return routes;
}
