/*
 * Reads values out of JSON and property tables, where a missing or unfit value gives zero, an
 * empty text or an empty container, and a date gives the present time. The JSON readers look a
 * field up with member(), and numbers go on through number() and numberIn(). Dates from texts and
 * ticks are held inside the clock's range. The rest changes and checks texts and converts between
 * UTF-8, UTF-16 bytes and escaped text.
 */
#include "client/core/OV_Utility.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <limits>
#include <regex>

#include "client/ui/Notices.h"
#include "engine/drawing/lines.h"
#include "engine/storage/dates.h"
#include "engine/storage/unicode.h"

SCRIPT(OV_Utility, Script)

// ---- numbers and flags

// The whole text has to be the number; 0 when it is none or does not fit.
template <class T>
static T numberIn(std::string_view text) {
    // std::from_chars accepts neither blanks nor a leading "+", so both are removed first.
    text = trimmed(text);
    if (text.starts_with('+')) text.remove_prefix(1);
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // Stopping early counts as no number: "12a" gives 0, and so does "3.5" for an integer type.
    return error == std::errc() && end == text.data() + text.size() ? value : T{};
}

template <class T>
static T number(const Json& value) {
    if (value.is_string()) return numberIn<T>(value.get_ref<const std::string&>());
    if (!value.is_number()) return {};
    if constexpr (std::is_floating_point_v<T>) {
        return value.get<T>();
    } else if (value.is_number_float()) {
        // A JSON number with a fraction part is taken for an integer only when it is whole: 3.0
        // gives 3, 3.5 gives 0.
        const auto real = value.get<double>();
        const bool fits =
            std::trunc(real) == real && std::abs(real) <= static_cast<double>(std::numeric_limits<T>::max());
        // The largest 64-bit integer rounds up to 2^63 as a double, so 2^63 itself passes the test
        // above. Casting it would be undefined, hence the second limit.
        return fits && std::abs(real) < 0x1p63 ? static_cast<T>(real) : T{};
    } else {
        // Each kind is read in its own sign, since 18446744073709551615 read as signed would
        // become -1 and seem to fit.
        const bool fits = value.is_number_unsigned() ? std::in_range<T>(value.get<std::uint64_t>())
                                                     : std::in_range<T>(value.get<std::int64_t>());
        return fits ? value.get<T>() : T{};
    }
}

// The result refers into data or to a lasting null, so data has to live as long as the reference
// is used.
static const Json& member(const Json& data, std::string_view name) {
    static const Json none;
    if (!data.is_object()) return none;
    const auto found = data.find(name);
    return found == data.end() ? none : *found;
}

std::string OV_Utility::ParseString(const Json& data, std::string_view name, bool bCleanLine) {
    const Json& value = member(data, name);
    // Numbers, arrays and objects become their JSON text. Bytes that are not UTF-8 are replaced,
    // where dump() would throw by default.
    std::string text = value.is_null()      ? ""
                       : value.is_string()  ? value.get<std::string>()
                       : value.is_boolean() ? value.get<bool>() ? "True" : "False"
                                            : value.dump(-1, ' ', false, Json::error_handler_t::replace);
    // Turns the text of a simple list into plain values: ["a","b"] becomes a,b.
    if (bCleanLine) std::erase_if(text, [](char c) { return c == '"' || c == '[' || c == ']'; });
    return text;
}
std::int32_t OV_Utility::ParseInt(const Json& data, std::string_view name) {
    return number<std::int32_t>(member(data, name));
}
std::int64_t OV_Utility::ParseLong(const Json& data, std::string_view name) {
    return number<std::int64_t>(member(data, name));
}
float OV_Utility::ParseFloat(const Json& data, std::string_view name) { return number<float>(member(data, name)); }
double OV_Utility::ParseDouble(const Json& data, std::string_view name) { return number<double>(member(data, name)); }

bool OV_Utility::ParseBool(const Json& data, std::string_view name) {
    const Json& value = member(data, name);
    // A number is no flag: 1 gives false, while the text " TRUE " gives true.
    if (!value.is_string()) return value.is_boolean() && value.get<bool>();
    return sameInAnyCase(trimmed(value.get_ref<const std::string&>()), "true");
}

DateTime OV_Utility::ParseDate(const Json& data, std::string_view name) {
    const Json& value = member(data, name);
    // A missing date is the present time, so callers cannot tell it from a record made just now.
    return value.is_string() ? ParseDate(value.get_ref<const std::string&>()) : client().utc();
}

Json OV_Utility::ParseHashtable(const Json& data, std::string_view name) {
    const Json& value = member(data, name);
    return value.is_object() ? value : Json::object();
}
Json OV_Utility::ParseArray(const Json& data, std::string_view name, int) {
    const Json& value = member(data, name);
    return value.is_array() ? value : Json::array();
}

Task<Json> OV_Utility::ParseJObjectASync(Json data, std::string field) {
    auto work = inBackground([data = std::move(data), field = std::move(field)] {
        // Takes the field when it is there, and the whole object when it is not, so wrapped and
        // bare replies both work. A field that is no object gives an empty one.
        return !data.is_object() || data.contains(field) ? ParseHashtable(data, field) : data;
    });
    co_return co_await std::move(work);
}

std::string OV_Utility::ParseString(const Properties& properties, std::string_view key) {
    // Only a stored text counts here; other kinds give "", whereas the number readers below go
    // through textOf().
    const auto* text = std::get_if<std::string>(&valueAt(properties, key));
    return text ? *text : "";
}
std::int32_t OV_Utility::ParseInt(const Properties& properties, std::string_view key) {
    return ParseInt(textOf(valueAt(properties, key)));
}
std::int64_t OV_Utility::ParseLong(const Properties& properties, std::string_view key) {
    return numberIn<std::int64_t>(textOf(valueAt(properties, key)));
}

std::int32_t OV_Utility::ParseInt(std::string_view text) { return numberIn<std::int32_t>(text); }
float OV_Utility::ParseFloat(std::string_view text) { return numberIn<float>(text); }
double OV_Utility::ParseDouble(std::string_view text) { return numberIn<double>(text); }

// ---- times

// The clock reaches from 1678 to 2261; a date beyond ("0001-01-01", "9999-12-31") stands for the end that it is near.
static constexpr int firstYear = 1800, lastYear = 2200;

// "2026-05-03T10:20:30.25+06:30" and what is shorter, or with the month first: "5/3/2026 1:02:03 PM". Without a zone it
// is UTC.
std::optional<DateTime> OV_Utility::ReadDate(std::string_view text) {
    using namespace std::chrono;
    const std::string whole(trimmed(text));
    const char* at = whole.c_str();
    // Moves on only if every value was read and "%n" was reached, which proves that the literal
    // characters after the last value matched too. On failure the position stays, but some
    // variables may have been written.
    const auto next = [&at](const char* form, auto*... into) {
        int length = 0;
        const bool fits = std::sscanf(at, form, into..., &length) >= static_cast<int>(sizeof...(into)) && length > 0;
        if (fits) at += length;
        return fits;
    };
    int y, m, d, h = 0, min = 0, s = 0, zoneHours = 0, zoneMinutes = 0;
    double part = 0;
    char half[2] = "", sign[2] = "";
    // For "5/3/2026" the first form puts 5 into y before it fails; the second then sets all three
    // again.
    if (!next("%4d-%2d-%2d%n", &y, &m, &d) && !next("%2d/%2d/%4d%n", &m, &d, &y)) return {};
    if (next("%*1[T ]%2d:%2d%n", &h, &min)) {
        next(":%2d%n", &s);
        if (*at == '.') part = std::strtod(at, const_cast<char**>(&at));
        // 12 AM becomes 0, 12 PM stays 12 and 1 PM becomes 13.
        if (next(" %1[AP]M%n", half)) h = h % 12 + (*half == 'P' ? 12 : 0);
        // The three forms are tried in turn. "+0630" fails at the colon of the second one, and the
        // third reads the sign, 06 and 30 afresh.
        next("Z%n") || next("%1[+-]%2d:%2d%n", sign, &zoneHours, &zoneMinutes) ||
            next("%1[+-]%2d%2d%n", sign, &zoneHours, &zoneMinutes);
    }
    const auto day = year(y) / month(static_cast<unsigned>(m)) / static_cast<unsigned>(d);
    // Anything left over makes the whole text no date, and so does a day like February 30. Second
    // 60 is let through for leap seconds and runs into the next minute.
    if (*at || !day.ok() || h < 0 || h > 23 || min < 0 || min > 59 || s < 0 || s > 60) return {};
    // The year is limited before the sum below, which counts in nanoseconds and would overflow for
    // distant years.
    if (y < firstYear) return sys_days(year(firstYear) / 1 / 1);
    if (y > lastYear) return sys_days(year(lastYear) / 1 / 1);
    // The sign applies to hours and minutes alike. The offset is then subtracted: 10:20:30 at
    // +06:30 is 03:50:30 UTC.
    const auto zone = (*sign == '-' ? -1 : 1) * (hours(zoneHours) + minutes(zoneMinutes));
    return sys_days(day) + hours(h) + minutes(min) + std::chrono::seconds(s) +
           round<nanoseconds>(duration<double>(part)) - zone;
}
DateTime OV_Utility::ParseDate(std::string_view text) { return ReadDate(text).value_or(client().utc()); }

using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;
static constexpr Ticks ticksAt(int year) {
    return std::chrono::sys_days(std::chrono::year(year) / 1 / 1).time_since_epoch();
}
// Ticks from the start of year 1 to 1970, 621355968000000000, the distance between the two ways of
// counting.
static constexpr Ticks epoch = -ticksAt(1);

DateTime OV_Utility::ParseDateFromTick(std::int64_t ticks) {
    const Ticks sinceEpoch = Ticks(std::max<std::int64_t>(ticks, 0)) - epoch;
    // Limited while still in ticks, because the conversion to the finer clock could overflow.
    return DateTime(std::clamp(sinceEpoch, ticksAt(firstYear), ticksAt(lastYear)));
}
// Rounds down, also before 1970, where a plain cast would round towards 1970.
std::int64_t OV_Utility::ToTicks(DateTime time) { return (floor<Ticks>(time.time_since_epoch()) + epoch).count(); }

std::string OV_Utility::ConvertToISODate(DateTime date) { return utcText(date, "%FT%T"); }

std::string OV_Utility::GetPrettyDate(DateTime date, bool) {
    using namespace std::chrono;
    const auto age = client().utc() - date;
    // Whole days of 24 hours, cut towards zero, so "yesterday" means 24 to 48 hours ago and not
    // the calendar day. A date less than a day ahead has d = 0 and a negative s, and reads "just
    // now".
    const auto d = duration_cast<days>(age).count();
    const auto s = duration_cast<std::chrono::seconds>(age).count();
    if (d < 0 || d > 30) return localText(date, "%F");
    if (d == 1) return "yesterday";
    // Weeks are rounded up: 15 days give (15 + 6) / 7 = 3.
    if (d > 0) return d < 7 ? fmt::format("{} days ago", d) : fmt::format("{} weeks ago", (d + 6) / 7);
    if (s < 60) return "just now";
    if (s < 120) return "1 minute ago";
    if (s < 3600) return fmt::format("{} minutes ago", s / 60);
    if (s < 7200) return "1 hour ago";
    return fmt::format("{} hours ago", s / 3600);
}

std::string OV_Utility::GetTimeFromTick(std::int64_t seconds) {
    const auto s = std::abs(seconds);
    return fmt::format("{} : {} : {} sec(s)", s / 3600, s / 60, s % 60);
}

// ---- changes and texts

void OV_Utility::SetString(Json& data, const std::string& field, const std::string& strNewField,
                           const std::string& newData) {
    // Works only if field exists. With a new name the text goes there and the old field keeps its
    // value.
    if (data.is_object() && data.contains(field)) data[strNewField.empty() ? field : strNewField] = newData;
}

void OV_Utility::IncreaseDataCount(Json& data, const std::string& name, std::int32_t count) {
    // A missing field starts from 0. A text such as "5" or a fraction is refused, not overwritten.
    if (data.contains(name) && !data[name].is_number_integer()) throw std::invalid_argument(name + " is no count");
    data[name] = ParseInt(data, name) + count;
}

// A Myanmar syllable is left whole, or out.
std::string OV_Utility::CutoutString(const std::string& text, std::size_t length) {
    const auto characters = utf16(text);
    if (characters.size() <= length) return text;
    // length counts UTF-16 units, while the cut is made in UTF-8 bytes, so the kept part is
    // converted back to find its size. The "..." comes on top of length.
    std::size_t end = utf8(characters.substr(0, length)).size();
    // The first character left out is Myanmar, so the cut may split a syllable. It moves back to
    // the last start that lineStarts() gives at or before it; if that is 0, the plain cut stays
    // and the text is not lost.
    if (characters[length] >= 0x1000 && characters[length] <= 0x109F) {
        std::size_t whole = 0;
        for (auto& start : lineStarts(text))
            if (start.at <= end) whole = start.at;
        if (whole > 0) end = whole;
    }
    return text.substr(0, end) + "...";
}

static void replaceAll(std::string& text, std::string_view what, std::string_view by) {
    // Goes on behind the inserted text, so a replacement is not searched again.
    for (std::size_t at = 0; (at = text.find(what, at)) != text.npos; at += by.size())
        text.replace(at, what.size(), by);
}
// Turns these two escapes back into the characters themselves; nothing is escaped here.
std::string OV_Utility::EncodeString(std::string text) {
    replaceAll(text, "&#x003c;", "<");
    replaceAll(text, "&#x003e;", ">");
    return text;
}

std::string OV_Utility::GetSeperatedValues(const std::vector<int>& values, const std::string& seperation) {
    std::string text;
    // The separator also follows the last value: 1 and 2 with "," give "1,2,".
    for (int value : values) text += std::to_string(value) + seperation;
    return text;
}

bool OV_Utility::IsSequential(const std::vector<int>& a) {
    // Looks for a neighbour that is not exactly one higher: 4, 5, 6 passes and 4, 6 does not. A
    // single value passes, an empty list fails.
    return !a.empty() && std::adjacent_find(a.begin(), a.end(), [](int x, int y) { return y != x + 1; }) == a.end();
}

// Bytes from 0x80 up belong to UTF-8 characters beyond ASCII and count as letters. The cast is
// needed because std::isalnum is undefined for negative values.
static bool isWord(char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_' || (c & 0x80); }

// A word, "@", and words joined by "-" and at least one ".", anywhere in the text.
bool OV_Utility::IsValidEmailAddress(const std::string& text) {
    if (text.empty() || text.ends_with('.')) return false;
    for (auto at = text.find('@'); at != text.npos; at = text.find('@', at + 1)) {
        if (at == 0 || !isWord(text[at - 1])) continue;
        // Stops one short of the end so that text[i + 1] exists. In "a@b-c.d" the "-" joins b and
        // c, then the "." before d ends the search with true; in "a@.d" the "." directly after "@"
        // breaks it off, and a later "@" is tried.
        for (std::size_t i = at + 1; i + 1 < text.size(); ++i) {
            if (isWord(text[i])) continue;
            const bool joins = (text[i] == '.' || text[i] == '-') && i > at + 1 && isWord(text[i + 1]);
            if (!joins) break;
            if (text[i] == '.') return true;
        }
    }
    return false;
}

void OV_Utility::ShowBusyIndicator() { Notices::Veil(); }
void OV_Utility::HideBusyIndicator() { Notices::Free(); }

// ---- texts of other forms

std::string OV_Utility::GetString(std::string_view bytes) {
    std::u16string text;
    // Two bytes make one UTF-16 unit, the low byte first; a single byte left at the end is
    // dropped. GetBytes writes the same order.
    for (std::size_t i = 0; i + 1 < bytes.size(); i += 2)
        text +=
            static_cast<char16_t>(static_cast<unsigned char>(bytes[i]) | static_cast<unsigned char>(bytes[i + 1]) << 8);
    return utf8(text);
}
std::string OV_Utility::GetBytes(const std::string& text) {
    std::string bytes;
    for (char16_t c : utf16(text)) (bytes += static_cast<char>(c & 0xFF)) += static_cast<char>(c >> 8);
    return bytes;
}
std::string OV_Utility::BytesToString(std::string_view bytes) {
    // Removes the UTF-8 byte order mark, which would otherwise stay as an invisible first
    // character.
    return std::string(bytes.starts_with("\xEF\xBB\xBF") ? bytes.substr(3) : bytes);
}

std::string OV_Utility::ToUnicode(const std::string& text) {
    static const std::regex escape(R"(\\(?:u([0-9a-fA-F]{4})|x([0-9a-fA-F]{2})|([tnrfv])|(.)))");
    // Collected as UTF-16 so that a surrogate pair written as two escapes is joined before it is
    // turned into UTF-8.
    std::u16string plain;
    auto from = text.begin();
    for (std::sregex_iterator found(text.begin(), text.end(), escape), none; found != none; ++found) {
        const auto& m = *found;
        plain += utf16(std::string(from, text.begin() + m.position()));
        from = text.begin() + m.position() + m.length();
        const std::string code = m[1].matched ? m[1] : m[2];
        if (!code.empty())
            plain += static_cast<char16_t>(std::stoi(code, nullptr, 16));
        else if (m[3].matched)
            plain += static_cast<char16_t>("\t\n\r\f\v"[std::string_view("tnrfv").find(m[3].str()[0])]);
        else
            plain += utf16(m[4].str());
    }
    // Adds what follows the last escape, or the whole text when there was none.
    return utf8(plain += utf16(std::string(from, text.end())));
}
