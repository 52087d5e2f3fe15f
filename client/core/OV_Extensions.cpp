/*
 * Turns the client's data from one form into another: room participants and accounts into player
 * and user records, rank points into titles, times into texts, JSON into text and back. Nothing
 * here keeps state between calls. The JSON writer is the part with layers: toJson starts write,
 * which calls itself for nested objects and arrays and hands texts to writeText and numbers to
 * number.
 */
#include "client/core/OV_Extensions.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/account/PlayerUtility.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/rooms/PhotonEnums.h"
#include "client/text/Localisation.h"
#include "engine/drawing/image.h"
#include "engine/storage/unicode.h"

// The PlayerID property becomes my_id here, while toPRUser puts the same property into player_id
// and fills my_id from UserID.
std::shared_ptr<OV_Player> OV_Extensions::toPRPlayer(const std::shared_ptr<RoomPlayer>& participant) {
    if (!participant) return {};
    auto player = std::make_shared<OV_Player>();
    player->my_id = OV_Utility::ParseString(participant->properties, PlayerKey::PlayerID);
    player->name = OV_Utility::ParseString(participant->properties, PlayerKey::Name);
    player->fb_id = OV_Utility::ParseString(participant->properties, PlayerKey::FacebookID);
    player->credits = OV_Utility::ParseLong(participant->properties, PlayerKey::Money);
    return player;
}

std::shared_ptr<OV_User> OV_Extensions::toPRUser(const std::shared_ptr<RoomPlayer>& participant) {
    if (!participant) return {};
    auto user = std::make_shared<OV_User>();
    user->my_id = OV_Utility::ParseString(participant->properties, PlayerKey::UserID);
    user->player_id = OV_Utility::ParseString(participant->properties, PlayerKey::PlayerID);
    return user;
}

// The account's own id goes to user_id; my_id is not set, so the result can't be looked up as a
// player by it.
std::shared_ptr<OV_Player> OV_Extensions::toPlayer(const OV_User& user) {
    auto player = std::make_shared<OV_Player>();
    player->user_id = user.my_id;
    player->fb_id = user.fb_id;
    player->name = user.name;
    return player;
}

// ---- rank

int OV_Extensions::GetPlayerRankInfo(std::string& strRank, int& rankSpriteIndex) {
    return PlayerUtility::GetRankInfo(GlobalVariables::Player(), strRank, rankSpriteIndex);
}

std::string OV_Extensions::GetRankString(RankType rankType, int playerRankPoints) {
    static constexpr const char* titles[] = {"ID_Beginner", "ID_Intermediate", "ID_Master", "ID_Professional",
                                             "ID_TamrelMaster"};
    // Only the last digit of the points counts, and 0 is read as 9: 23 points give III, 20 points
    // give IX.
    const int number = playerRankPoints % 10;
    const std::string roman = GetRomanNumber(number == 0 ? 9 : number);
    if (rankType >= RankType::Max) return roman;
    // Nine ranks share one title: Intermediate08 is 10, and 10 / 9 = 1 picks the second. Max is 45
    // and would give 5, past the last title, hence the return above.
    const std::string title = titles[static_cast<int>(rankType) / 9];
    // The numeral brings its own leading space. Without a Localisation instance the text key
    // itself serves as the title.
    return (Localisation::instance() ? Localisation::instance()->GetText(title) : title) + roman;
}

std::string OV_Extensions::GetRomanNumber(int iNum) {
    static constexpr const char* numbers[] = {" --", " I", " II", " III", " IV", " V", " VI", " VII", " VIII", " IX"};
    return iNum >= 0 && iNum <= 9 ? numbers[iNum] : "--";
}

// ---- times

std::string OV_Extensions::toPrettyDate(DateTime date, bool bUTC) {
    // A leading number is cut off so that one translation serves every count: "5 minutes ago"
    // looks up "{0} minutes ago" and fills in 5. A text with a hyphen is returned untranslated.
    const std::string age = OV_Utility::GetPrettyDate(date, bUTC);
    const std::string number = age.substr(0, age.find_first_not_of("0123456789"));
    return age.find('-') != age.npos ? age
           : number.empty()          ? translated(age)
                                     : translated("{0}" + age.substr(number.size()), {number});
}

std::string OV_Extensions::toHumanReadableTimeLeft(DateTime time) {
    // Rounds to the nearest second instead of cutting off, so 1.6 seconds ahead count as 2. A time
    // already past gives a negative number.
    return toHumanReadableTimeLeft(
        static_cast<int>(std::chrono::round<std::chrono::seconds>(time - client().utc()).count()));
}
std::string OV_Extensions::toHumanReadableTimeLeft(int seconds) {
    // Each part carries its own sign, so -65 seconds become "00:-01:-05". With 93725 seconds, 26
    // hours are cut to 2 and the text is "02:02:05".
    const auto two = [](int part) { return fmt::format("{}{:02}", part < 0 ? "-" : "", std::abs(part)); };
    return two(seconds / 3600 % 24) + ":" + two(seconds / 60 % 60) + ":" + two(seconds % 60);
}

// ---- JSON

static void writeText(std::string& out, const std::string& text) {
    out += '"';
    for (char16_t c : utf16(text)) {
        // The two strings run in parallel: the place of a character in plain is the place of its
        // escape letter in letters. Change them together.
        static constexpr std::string_view plain = "\b\t\n\f\r\"\\", letters = "btnfr\"\\";
        // The check for c < 128 comes before the cast, which would otherwise fold a wide unit onto
        // an unrelated ASCII character.
        const auto escape = c < 128 ? plain.find(static_cast<char>(c)) : plain.npos;
        if (escape != plain.npos)
            (out += '\\') += letters[escape];
        else if (c >= ' ' && c <= '~')
            out += static_cast<char>(c);
        else
            out += fmt::format("\\u{:04x}", static_cast<unsigned>(c));
    }
    out += '"';
}

// Peers know numbers with at most 15 digits, larger ones with an exponent: 1E+15. An amount of money that has more
// digits keeps them all.
static std::string number(const Json& value) {
    if (value.is_number_float()) {
        const auto real = value.get<double>();
        if (!std::isfinite(real)) return "null";
        // Fractions, and values that the cast to int64 below could not hold, are written with up
        // to 15 significant digits. Other whole values take the integer path, so 5.0 is written as
        // 5.
        if (std::trunc(real) != real || std::abs(real) >= 0x1p63) return fmt::format("{:.15G}", real);
        return number(Json(static_cast<std::int64_t>(real)));
    }
    const std::string all = value.dump();
    const std::string_view digits = std::string_view(all).substr(all[0] == '-');
    // Counts the digits up to the last one that isn't zero. For "0" the search gives npos, and
    // adding 1 wraps it to 0, which does no harm as so short a number returns next.
    const auto significant = digits.find_last_not_of('0') + 1;
    if (digits.size() <= 15 || significant > 15) return all;
    // 1500000000000000 has 16 digits, 2 of them significant, and becomes 1.5E+15; 1234567890123456
    // has 16 significant ones and was returned whole above.
    return fmt::format("{}{}{}{}E+{}", all[0] == '-' ? "-" : "", digits[0], significant > 1 ? "." : "",
                       digits.substr(1, significant - 1), digits.size() - 1);
}

static void write(std::string& out, const Json& value) {
    // Empty before the first member and ", " from then on, since exchange hands out the old value
    // and stores the new one.
    const char* comma = "";
    if (value.is_object()) {
        out += '{';
        for (auto& [key, member] : value.items()) {
            out += std::exchange(comma, ", ");
            writeText(out, key);
            out += ':';
            write(out, member);
        }
        out += '}';
    } else if (value.is_array()) {
        out += '[';
        for (auto& item : value) {
            out += std::exchange(comma, ", ");
            write(out, item);
        }
        out += ']';
    } else if (value.is_string()) {
        writeText(out, value.get_ref<const std::string&>());
    } else {
        out += value.is_number() ? number(value) : value.dump();
    }
}

std::string OV_Extensions::toJson(const Json& table) {
    std::string text;
    write(text, table);
    return text;
}

Json OV_Extensions::toHashtable(const std::string& json) {
    if (json.empty()) return Json::object();
    Json table = parseJson(json);
    return table.is_object() ? table : Json();
}
Json OV_Extensions::toArrayList(const std::string& json) {
    Json list = parseJson(json);
    return list.is_array() ? list : Json();
}
Json OV_Extensions::toJArrayList(const std::string& json) {
    Json list = parseJson(json);
    // Unlike toArrayList, which answers null here, this one makes the caller handle the failure.
    if (!list.is_array()) throw std::invalid_argument("this is no JSON array");
    return list;
}

std::vector<std::string> OV_Extensions::toList(const Json& array) {
    std::vector<std::string> texts;
    // ParseString looks a value up by key, so each bare item is wrapped in an object of its own to
    // get the same conversion to text.
    for (auto& item : array) texts.push_back(OV_Utility::ParseString({{"item", item}}, "item"));
    return texts;
}

// ---- texts

static std::size_t firstVisible(const std::string& text) { return text.find_first_not_of(" \t\r\n\v\f"); }

std::vector<std::string> OV_Extensions::removeEmptyStrings(const std::vector<std::string>& texts) {
    std::vector<std::string> kept;
    for (auto& text : texts)
        if (firstVisible(text) != text.npos) kept.push_back(text);
    return kept;
}
// A text of blanks only is kept, and so are the spaces around the others.
std::vector<std::string> OV_Extensions::TrimWhiteSpaces(const std::vector<std::string>& texts) {
    std::vector<std::string> kept;
    for (auto& text : texts)
        if (!text.empty()) kept.push_back(text);
    return kept;
}
// The separator follows each kept text, the last one too: "a", "" and "b" with "," give "a,b,".
std::string OV_Extensions::SeperateAsString(const std::vector<std::string>& texts, const std::string& seperator) {
    std::string joined;
    for (auto& text : texts)
        if (!text.empty()) joined += text + seperator;
    return joined;
}
std::string OV_Extensions::TrimFirstWhiteSpaces(const std::string& text) {
    // A blank text has no visible character; min turns that npos into the size, as substr would
    // throw beyond it.
    return text.substr(std::min(firstVisible(text), text.size()));
}
std::string OV_Extensions::CutoutString(const std::string& text, std::size_t length) {
    // The length counts UTF-16 units, not bytes, so an accented letter isn't split in the middle
    // of its UTF-8 bytes.
    return utf8(utf16(text).substr(0, length));
}

std::shared_ptr<Image> OV_Extensions::DeCompress(const Image& picture) { return std::make_shared<Image>(picture); }
