/*
 * Turns the loosely typed body and query of a request into checked values, and gives handlers the
 * steps they share. The readers throw a Refusal with 400 for input they cannot accept, while the
 * daily counters throw one with 429. Payments take their texts and their number from the body
 * through `reason` and `once`. Lists go through `page`, which reads the query, then through Books,
 * and at last each record is cut down to the fields asked for.
 */
#include "online/backend/Call.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

// Missing and null members both give an empty text; a number or an object comes back as its JSON.
// Length counts bytes, and what is too long is refused, not cut.
std::string Call::text(std::string_view member, std::size_t longest) const {
    auto found = body.find(member);
    if (found == body.end() || found->is_null()) return {};
    std::string text = found->is_string() ? found->get<std::string>() : found->dump();
    if (text.size() > longest) throw Refusal(400, "ID_TextTooLong");
    return text;
}

std::int64_t Call::number(std::string_view member) const {
    auto found = body.find(member);
    if (found != body.end()) {
        // An unsigned value with its top bit set, from 9223372036854775808 on, would turn negative
        // in the signed type, so it ends in the refusal below. Of floats, 1e6 passes as 1000000
        // and 1.5 does not; the bound of 9e18 keeps the cast within 64 bits.
        if (found->is_number_integer() && !(found->is_number_unsigned() && found->get<std::uint64_t>() >> 63))
            if (const auto whole = found->get<std::int64_t>(); whole != std::numeric_limits<std::int64_t>::min())
                return whole;  // the one left out has no opposite
        // Some writers put large whole numbers in exponent form.
        if (found->is_number_float())
            if (const double real = *found; std::trunc(real) == real && std::abs(real) < 9e18)
                return static_cast<std::int64_t>(real);
    }
    throw Refusal(400, "\"" + std::string(member) + "\" must be a whole number.");
}

// Only a JSON true counts: 1 or "true" gives false without a refusal.
bool Call::flag(std::string_view member) const {
    auto found = body.find(member);
    return found != body.end() && found->is_boolean() && found->get<bool>();
}

std::string Call::asked(std::string_view key) const {
    auto found = query.find(key);
    return found == query.end() ? "" : found->get<std::string>();
}

std::string Call::id(std::size_t at) const {
    if (ids.at(at).empty()) throw Refusal(400, "The request names nobody and nothing.");
    return ids[at];
}
std::string Call::playerIn(std::size_t at) const { return ids.at(at) == "me" ? player : books.playerId(id(at)); }

Books::Reason Call::reason() const {
    constexpr std::size_t longest = 60;  // each payment stays in the ledger
    return {text("reason_primary", longest), text("reason_secondary", longest), text("note", longest), player, once()};
}

// In the note where nothing else stands there, or beside it.
std::string Call::once() const {
    // A note "once abc" gives "abc", and the member "once" is then not looked at.
    static constexpr std::string_view mark = "once ";
    const std::string note = text("note");
    if (!note.starts_with(mark)) return text("once", Books::longestNumber);
    if (note.size() > mark.size() + Books::longestNumber) throw Refusal(400, "ID_TextTooLong");
    return note.substr(mark.size());
}

// A price that is missing, zero or negative is not compared. Shown 80 for a cost of 100 is
// refused; shown 120 passes, as the player pays less than he saw.
void Call::checkPrice(std::int64_t price) const {
    const std::int64_t shown = body.contains("price") ? number("price") : 0;
    if (shown > 0 && shown < price) throw Refusal(400, "ID_PriceChanged");
}

static void countOne(Books& books, const std::string& key, std::int64_t most) {
    // Stored as day, space and count, such as "2026-12-25 7". Another day's entry does not match
    // the prefix, so counting starts again at 0 and overwrites it under the same key.
    const std::string day = books.timeText().substr(0, 10) + " ", counted = books.remembered(key);
    const std::int64_t before = counted.starts_with(day) ? std::stoll(counted.substr(day.size())) : 0;
    if (before >= most) throw Refusal(429, "ID_EnoughForToday");
    books.remember(key, day + std::to_string(before + 1));
}
void Call::countToday(const std::string& what, std::int64_t most) const {
    constexpr int people = 20;
    countOne(books, what + " of " + player, most);
    if (!caller.empty() && !caller.starts_with("127.")) countOne(books, what + " from " + caller, people * most);
}

// What everybody may see of every kind of record: the order of what is hidden would tell it.
static bool canBeSortedBy(std::string_view member) {
    static constexpr std::string_view all[] = {"updated_at", "created_at", "index", "score", "name", "title"};
    // The range check comes first, so that the locale cannot let other letters through; quotes and
    // spaces fail too.
    const auto isPlain = [](unsigned char c) { return c < 128 && (std::isalnum(c) || c == '_' || c == '.'); };
    return std::find(std::begin(all), std::end(all), member) != std::end(all) ||
           (member.starts_with("custom_data.") && std::all_of(member.begin(), member.end(), isPlain));
}

Page Call::page() const {
    static constexpr std::size_t mostFields = 50;
    const auto number = [&](std::string_view key, int otherwise) {
        const std::string text = asked(key);
        int n = otherwise;
        // Without leading digits, or on overflow, n keeps its default; "12abc" gives 12.
        std::from_chars(text.data(), text.data() + text.size(), n);
        return n;
    };
    Page page;
    if (auto by = asked("order_by"); canBeSortedBy(by)) page.order_by = by;
    page.descending = asked("order") != "asc";
    constexpr int deepest = 20'000;  // nobody reads so far, and everybody would wait
    page.count = std::clamp(number("count_per_page", 20), 1, 100);
    // Depends on the clamped count, which is at least 1: 100 per page allows an index up to 200,
    // 20 per page up to 1000.
    page.index = std::clamp(number("page_index", 0), 0, deepest / page.count);
    std::string name;
    // The added comma closes the last name.
    for (char c : asked("fields") + ",")
        if (c == ',') {
            if (!name.empty() && page.fields.size() < mostFields) page.fields.push_back(name);
            name.clear();
        } else if (c != ' ') {
            name += c;
        }
    return page;
}

void Call::addFields(const char* names) {
    // No fields means all of them, so adding names there would narrow the answer. Call this before
    // `list`, which reads the query.
    if (const std::string fields = asked("fields"); !fields.empty()) query["fields"] = fields + "," + names;
}

Json Call::list(std::string_view kind, const std::vector<Books::Condition>& conditions,
                const std::function<void(Json&)>& complete) const {
    const Page asked = page();
    Json answer = Json::array();
    for (auto& record : books.list(kind, conditions, asked)) {
        // Runs before the cut, so it can use members that were not asked for, and what it adds is
        // cut as well.
        if (complete) complete(record);
        answer.push_back(chosen(record, asked.fields));
    }
    return answer;
}

Json Call::message() const {
    const Json me = this->me();
    Json message = {{"user_id", user},
                    {"player_id", player},
                    {"player_name", me["nickname"] == "" ? me["name"] : me["nickname"]},
                    {"fb_id", me["fb_id"]},
                    {"picture_url", me["images"].value("profile_url_100", "")}};
    message["message"] = text("message");
    for (auto* member : {"sticker_id", "sticker_url", "badge_url"}) message[member] = text(member, 300);
    return message;
}

void Call::notify(const std::string& receiver, const std::string& type, const std::string& message,
                  const std::string& other, const std::string& value_type, std::int64_t amount) const {
    Json notice = {{"type", type},       {"message", message},       {"player", player},
                   {"player_to", other}, {"value_type", value_type}, {"amount", amount}};
    books.save("notifications", notice, receiver);
    // A set, so several notices in a row leave one entry for the receiver.
    books.touched.insert(receiver);
}

Json asRow(Books& books, const std::string& player) {
    return chosen(books.otherPlayer(player),
                  {"user_id", "fb_id", "name", "nickname", "role", "images", "status_message"});
}
