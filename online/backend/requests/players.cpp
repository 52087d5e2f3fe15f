/*
 * Answers requests that read players and the caller's own ledger, and those that set a nickname, a
 * status or a ban or report somebody. Another player's record goes out as otherPlayer gives it,
 * also in lists, where complete swaps each row for it. Changes are made through books.change to
 * the caller's own player, after any check that may refuse them, and are answered with call.me().
 */
#include <algorithm>

#include "engine/drawing/fonts.h"
#include "engine/storage/unicode.h"
#include "online/backend/Call.h"

static Json me(Call& call) { return call.me(); }

static Json one(Call& call) {
    const std::string player = call.playerIn();
    return player == call.player ? call.me() : call.books.otherPlayer(player);
}

// Only the id of the listed row is used; the rest is replaced, so a list shows a player just as a
// request for that one would.
static void complete(const Call& call, Json& player) {
    player = call.books.otherPlayer(player["_id"].get<std::string>());
}

static Json all(Call& call) {
    return call.list("players", {}, [&](Json& player) { complete(call, player); });
}

// The ids come as "a,b,c" or as a JSON array.
static Json ofUsers(Call& call) {
    const std::string asked = call.asked("user_ids");
    std::vector<std::string> users;
    // Whatever is not a JSON array is cut at its commas: "a,b" gives a from 0 to 1, then b from 2
    // to 3. In an array, a number such as 42 becomes the text 42.
    if (const Json list = parseJson(asked); list.is_array())
        for (auto& id : list) users.push_back(id.is_string() ? id.get<std::string>() : id.dump());
    else
        for (std::size_t from = 0, to; from < asked.size(); from = to + 1) {
            to = std::min(asked.find(',', from), asked.size());
            users.push_back(asked.substr(from, to - from));
        }
    // Ids after the first hundred are dropped without an error. The min keeps resize from filling
    // up a shorter list with empty ids.
    users.resize(std::min<std::size_t>(users.size(), 100));
    Page page = call.page();
    // An empty list stays empty, or it would now name user_id alone.
    if (!page.fields.empty()) page.fields.push_back("user_id");  // the caller tells them apart by it
    Json answer = Json::array();
    // A user without a player is left out, so the answer can be shorter than the question and
    // places in the two need not match.
    for (auto& user : users)
        if (const std::string player = call.books.playerOfUser(user); !player.empty())
            answer.push_back(chosen(call.books.otherPlayer(player), page.fields));
    return answer;
}

static Json found(Call& call) {
    const std::string name = call.asked("name");
    if (name.empty()) return Json::array();
    return call.list("players", {{"_id", call.books.playersCalled(name)}},
                     [&](Json& player) { complete(call, player); });
}

static Json transactions(Call& call) {
    if (call.playerIn() != call.player) throw Refusal(403, "This belongs to another player.");
    const Page page = call.page();
    Json answer = Json::array();
    // Newest first. The offset is in rows: page 2 at 20 a page skips 40.
    for (auto row = call.books.base("SELECT line, at, type, amount, reason_primary, reason_secondary, note FROM ledger"
                                    " WHERE player = ? ORDER BY line DESC LIMIT ? OFFSET ?",
                                    call.player, page.count, page.index * page.count);
         row.next();)
        answer.push_back({{"_id", row.text(0)},
                          {"created_at", row.text(1)},
                          {"type", row.text(2)},
                          {"amount", row.number(3)},
                          {"reason_primary", row.text(4)},
                          {"reason_secondary", row.text(5)},
                          {"note", row.text(6)}});
    return answer;
}

// The first one is free. The client names the price, and pays no less than this.
static constexpr std::int64_t nicknamePrice = 150;

// With something unseen in it, it would look like another's.
static std::string cleaned(std::string_view name) {
    constexpr std::u16string_view unseen = u"\u00ad\u200b\u200c\u200d\u2060";  // of what the font has
    std::u16string text;
    // Unseen characters go first, so that spaces on both sides of one still meet and become a
    // single space. Control characters and the no-break space count as spaces, too.
    for (char16_t c : utf16(drawable(name))) {
        if (unseen.find(c) != unseen.npos) continue;
        if (c <= u' ' || c == 0xa0) c = u' ';
        if (c != u' ' || !text.ends_with(u' ')) text += c;
    }
    return std::string(trimmed(utf8(text)));
}

std::string firstName(const Call& call) {
    // Cleaned before the test for empty, so a name made only of spaces or unseen characters also
    // becomes Guest.
    const std::string name = cleaned(call.text("name", 100));
    return (name.empty() ? "Guest" : name) + " " + randomText(2);
}

static Json setNickname(Call& call) {
    const std::string nickname = cleaned(call.text("nickname", 200));
    const std::int64_t amount = call.number("amount");
    if (nickname.empty()) throw Refusal(400, "ID_InvalidNickname");
    if (call.books.isCalled(nickname, call.player)) throw Refusal(400, "ID_NicknameTaken");
    const std::string before = call.me().value("nickname", "");
    // Must come before the charge: asking again for the nickname he already has costs nothing.
    if (before == nickname) return call.me();  // also when the answer was lost
    const bool isFirst = before.empty();
    // A payment is a negative amount: -150 is enough, -149 is refused, and -200 is taken in full.
    // For a first nickname 0 will do.
    if (amount > 0 || (!isFirst && (amount > -nicknamePrice || call.text("type") != "gems")))
        throw Refusal(400, "ID_NotEnoughGemsForNickname");
    if (amount < 0) call.books.add(call.player, call.text("type"), amount, call.reason());
    // One login of a kind other than guest is enough to keep the name apart from the nickname.
    auto named = call.books.base("SELECT 1 FROM logins WHERE user = ? AND kind <> 'guest'", call.user);
    const bool isNamed = named.next();  // else his phone opened the account, and he has no other name
    call.books.change(call.player, [&](Json& me) {
        me["nickname"] = nickname;
        if (!isNamed) me["name"] = nickname;
    });
    call.books.touched.insert(call.player);
    return call.me();
}

static Json setStatus(Call& call) {
    call.books.change(call.player, [&](Json& me) { me["status_message"] = call.text("status_message"); });
    return call.me();
}

static Json report(Call& call) {
    call.countToday("reports", 50);
    // The player in the path is the one reported; the record itself is saved under the caller.
    Json report = {{"player_id", call.playerIn()}, {"type", call.text("type")}, {"message", call.text("message")}};
    call.books.save("reports", report, call.player);
    return Json::object();
}

// A client that finds bad words bans its own player; nobody lifts his own ban.
static Json ban(Call& call) {
    if (!call.flag("banned")) throw Refusal(403, "ID_BannedMessage");
    // Kept between one hour and a year: 0 becomes 1, and 10000 becomes 8760.
    const auto end =
        call.books.now + std::chrono::hours(std::clamp<std::int64_t>(call.number("num_hours"), 1, 24 * 365));
    const Json known = call.me();
    // Without a running ban this is empty, which sorts before every date, so the new end wins
    // below.
    const std::string before = known.value("is_banned", false) ? known.value("banned_until", "") : "";
    call.books.change(call.player, [&](Json& me) {
        me["is_banned"] = true;
        me["banned_from"] = call.books.timeText();
        // The later end stays, compared as text: a ban of one hour does not shorten one that has a
        // week to go.
        me["banned_until"] = std::max(call.books.text(end), before);
        me["banned_reason"] = call.text("banned_reason");
    });
    // The callback may be unset, and it takes the user's id, not the player's.
    if (call.banned) call.banned(call.user);
    return call.me();
}

std::span<const Route> playerRoutes() {
    // Static, because the returned span only points at these rows and must not outlive them.
    static const Route routes[] = {
        {"GET", "/players/me", me},
        {"GET", "/players/{}", one},
        {"GET", "/players", all},
        {"GET", "/players/user_ids", ofUsers},
        {"GET", "/players/find", found},
        {"GET", "/players/{}/transactions", transactions},
        {"POST", "/players/nickname", setNickname},
        {"POST", "/players/status", setStatus},
        {"POST", "/players/report/{}", report},
        {"POST", "/players/me/ban", ban},
    };
    return routes;
}
