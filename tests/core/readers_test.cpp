/*
 * Checks the functions that turn loosely formed data into values and back: JSON fields, dates,
 * ages, mail addresses, shortened texts, base 62 numbers, rows of cards and shuffled decks. Most
 * tests are tables of an input and the result expected for it, run in a loop that names the
 * failing row. The fixture holds a Client whose clock is set to a known noon, and the functions
 * that need the present time take it from there. Bad input is expected to give a default, an empty
 * optional or null rather than an exception.
 */
#include <gtest/gtest.h>

#include "client/cards/straight.h"
#include "client/core/OV_Extensions.h"
#include "client/core/OV_Utility.h"
#include "client/core/UrlShortener.h"

using Seconds = std::chrono::seconds;

// 4 May 2026, 12:00 UTC. The dates in the tables below are worked out from it.
static const std::chrono::system_clock::time_point noon =
    std::chrono::sys_days(std::chrono::year(2026) / 5 / 4) + std::chrono::hours(12);

// The readers take "now" from the client.
class Readers : public testing::Test {
protected:
    Readers() {
        // Together with startedAt this makes "now" exactly noon: five seconds past noon must read
        // as 00:00:05 left.
        client_.handSet = true;
        client_.startedAt = noon;
    }
    Client client_;
};

TEST_F(Readers, NumbersAreReadFromWhateverHoldsThem) {
    // The same field goes through each of the readers. 3000000000 does not fit in 32 bits, so
    // ParseInt gives 0 instead of a wrapped number. 9007199254740993 is 2^53 + 1, which a double
    // cannot hold, so it shows that whole numbers do not pass through one. "4.2" is not cut to 4
    // but read as 0, and the number 1 is not taken for true.
    const Json data =
        Json::parse(R"({"text": " 42 ", "fraction": "4.2", "flag": true, "huge": 3000000000, "real": 1E+15,
        "money": 9007199254740993, "true": "TRUE", "one": 1, "list": ["monday"], "inner": "{}", "none": null})");
    const struct {
        const char* name;
        std::int32_t number;
        std::int64_t money;
        bool flag;
        const char* text;
    } cases[] = {
        {"text", 42, 42, false, " 42 "},
        {"fraction", 0, 0, false, "4.2"},
        {"flag", 0, 0, true, "True"},
        {"huge", 0, 3000000000, false, "3000000000"},
        {"real", 0, 1'000'000'000'000'000, false, "1e+15"},
        {"money", 0, 9007199254740993, false, "9007199254740993"},
        {"true", 0, 0, true, "TRUE"},
        {"one", 1, 1, false, "1"},
        {"list", 0, 0, false, "[\"monday\"]"},
        {"none", 0, 0, false, ""},
        {"missing", 0, 0, false, ""},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        EXPECT_EQ(OV_Utility::ParseInt(data, c.name), c.number);
        EXPECT_EQ(OV_Utility::ParseLong(data, c.name), c.money);
        EXPECT_EQ(OV_Utility::ParseBool(data, c.name), c.flag);
        EXPECT_EQ(OV_Utility::ParseString(data, c.name), c.text);
        // None of these fields holds an object, yet the result is an empty object and not null, so
        // a caller can look things up in it.
        EXPECT_EQ(OV_Utility::ParseHashtable(data, c.name), Json::object());
    }
    EXPECT_EQ(OV_Utility::ParseHashtable(data, "inner"), Json::object());
    // A null in place of the data reads like a missing field.
    EXPECT_EQ(OV_Utility::ParseString(Json(), "text"), "");
}

TEST_F(Readers, DatesComeInManyForms) {
    using namespace std::chrono;
    const auto day = sys_days(year(2026) / 5 / 3);
    // An offset is taken off to reach UTC: 10:20:30 at +06:30 is 03:50:30. A date with slashes has
    // its month first, so 5/3 is the third of May. 30 February is refused rather than moved into
    // March.
    const std::pair<const char*, std::optional<DateTime>> cases[] = {
        {"2026-05-03T10:20:30Z", day + hours(10) + minutes(20) + Seconds(30)},
        {"2026-05-03T10:20:30.250+06:30", day + hours(3) + minutes(50) + Seconds(30) + milliseconds(250)},
        {"2026-05-03 10:20", day + hours(10) + minutes(20)},
        {"2026-05-03", day},
        {"5/3/2026 1:02:03 PM", day + hours(13) + minutes(2) + Seconds(3)},
        {"2026-02-30", {}},
        {"soon", {}},
        {"", {}},
    };
    for (auto& [text, expected] : cases) EXPECT_EQ(OV_Utility::ReadDate(text), expected) << text;
    EXPECT_EQ(OV_Utility::ReadDate(OV_Utility::ConvertToISODate(noon)), noon);
    // 64 bits of nanoseconds reach only from about 1677 to 2262. If these years overflowed, the
    // comparisons would turn round.
    EXPECT_LT(OV_Utility::ReadDate("0001-01-01T00:00:00"), noon);
    EXPECT_GT(OV_Utility::ReadDate("9999-12-31T23:59:59Z"), noon);
    // A missing date reads as now.
    EXPECT_EQ(OV_Utility::ParseDate(Json::object(), "created_at"), client_.utc());
    EXPECT_EQ(OV_Utility::ParseDateFromTick(OV_Utility::ToTicks(noon)), noon);
    // Ticks are tenths of a microsecond since the first day of year 1: 730119 days of 864000000000
    // ticks.
    EXPECT_EQ(OV_Utility::ToTicks(sys_days(year(2000) / 1 / 1)), 630822816000000000);
}

TEST_F(Readers, AgesAreTold) {
    using namespace std::chrono;
    // Minutes, hours and days are rounded down, so 119 seconds are 1 minute. Weeks are rounded up:
    // 7 days give 1 and 8 days give 2. At 31 days the date itself is shown, and so it is for a
    // time in the future.
    const std::pair<Seconds, const char*> cases[] = {
        {Seconds(59), "just now"},      {Seconds(119), "1 minute ago"}, {Seconds(3599), "59 minutes ago"},
        {hours(1), "1 hour ago"},       {hours(23), "23 hours ago"},    {hours(47), "yesterday"},
        {hours(48), "2 days ago"},      {hours(24 * 7), "1 weeks ago"}, {hours(24 * 8), "2 weeks ago"},
        {hours(24 * 31), "2026-04-03"}, {-hours(48), "2026-05-06"},
    };
    for (auto& [age, text] : cases) EXPECT_EQ(OV_Extensions::toPrettyDate(noon - age, true), text);
    EXPECT_EQ(OV_Extensions::toHumanReadableTimeLeft(3725), "01:02:05");
    // 90000 seconds are 25 hours; whole days are dropped and one hour is left.
    EXPECT_EQ(OV_Extensions::toHumanReadableTimeLeft(90000), "01:00:00");
    EXPECT_EQ(OV_Extensions::toHumanReadableTimeLeft(noon + Seconds(5)), "00:00:05");
}

TEST_F(Readers, MailAddresses) {
    // An address inside a sentence is enough. Refused are those with nothing before the @, no dot
    // after it, an empty piece beside a dot, or a dot at the end.
    for (auto* good : {"a@b.c", "write to aung-aung.99@mail.example.mm today", "မောင်@mail.mm"})
        EXPECT_TRUE(OV_Utility::IsValidEmailAddress(good)) << good;
    for (auto* bad : {"", "a@b", "a@b.c.", "@b.c", "a@.c", "a@b..c", "a b.c"})
        EXPECT_FALSE(OV_Utility::IsValidEmailAddress(bad)) << bad;
}

TEST_F(Readers, WhatIsTooLongEndsWithDots) {
    EXPECT_EQ(OV_Utility::CutoutString("Thida Aung", 10), "Thida Aung");
    // The limit counts the text that is kept; the dots come on top of it.
    EXPECT_EQ(OV_Utility::CutoutString("Thida Aung", 4), "Thid...");
    // The limit counts characters, not bytes. This name has 17, and a cut after 15 would split its
    // last syllable, which begins after 13, so the cut moves back to there.
    EXPECT_EQ(OV_Utility::CutoutString("ကိုအောင်မျိုးမင်း", 15), "ကိုအောင်မျိုး...") << "in the middle of a syllable";
}

// The wire form is fixed by those who read it: spaces, escapes, and numbers of at most 15 digits unless that would
// change them.
TEST_F(Readers, JsonForPeersKeepsItsFormAndEveryDigit) {
    // 999999999999999 has 15 digits and stays as it is, while 1000000000000000 has 16 and becomes
    // 1E+15. 9007199254740993 would lose its last digit that way and is written in full. A third,
    // being a fraction, is cut to 15 digits. Letters outside ASCII are escaped, the emoji as a
    // pair of surrogates.
    const std::pair<Json, const char*> cases[] = {
        {{{"a", 1}, {"b", {1, true, nullptr}}}, R"({"a":1, "b":[1, true, null]})"},
        {{{"text", "မ \"/\\\n\x01~\x7f😀"}}, R"({"text":"\u1019 \"/\\\n\u0001~\u007f\ud83d\ude00"})"},
        {{{"n", {999999999999999, 1000000000000000, -1250000000000000000, 9007199254740993}}},
         R"({"n":[999999999999999, 1E+15, -1.25E+18, 9007199254740993]})"},
        {{{"n", {0.5, 1e-7, 0, 5.0, 1.0 / 3}}}, R"({"n":[0.5, 1E-07, 0, 5, 0.333333333333333]})"},
        {Json::object(), "{}"},
    };
    for (auto& [data, text] : cases) EXPECT_EQ(OV_Extensions::toJson(data), text);

    const Json mixed = {{"name", "မောင် @ \"x\""}, {"coins", 9007199254740993}};
    EXPECT_EQ(OV_Extensions::toHashtable(OV_Extensions::toJson(mixed)), mixed);
    // No text at all gives an empty object, but a text that is no object, or is broken off, gives
    // null, so the two can be told apart.
    EXPECT_EQ(OV_Extensions::toHashtable(""), Json::object());
    EXPECT_TRUE(OV_Extensions::toHashtable("[1]").is_null());
    EXPECT_TRUE(OV_Extensions::toHashtable("{\"a\":").is_null());
    // Nesting this deep could exhaust the stack of a recursive reader. It must be refused even in
    // the next case, where each bracket is closed.
    EXPECT_TRUE(OV_Extensions::toHashtable("{\"a\":" + std::string(100'000, '[')).is_null());
    EXPECT_TRUE(
        OV_Extensions::toHashtable("{\"a\":" + std::string(100'000, '[') + std::string(100'000, ']') + "}").is_null());
}

TEST_F(Readers, Base62) {
    // The digits run from a for 0 to 9 for 61, so "ba" is 1 * 62 + 0. The colon follows 9 in ASCII
    // and is no digit, hence -1.
    const std::pair<const char*, int> cases[] = {{"", 0}, {"b", 1}, {"ba", 62}, {"9", 61}, {":", -1}};
    for (auto& [text, number] : cases) EXPECT_EQ(UrlShortener::Decode(text), number);
    EXPECT_EQ(UrlShortener::Encode(62), "ba");
    // Zero has no digits in this form, which agrees with the empty text being decoded as 0.
    EXPECT_EQ(UrlShortener::Encode(0), "");
    EXPECT_EQ(UrlShortener::Decode(UrlShortener::Encode(2147483647)), 2147483647);
}

TEST_F(Readers, StraightsOfFiveToSevenCards) {
    struct Card {
        int points, rank;
    };
    // Gives -1 if there is no straight, the points of the high card if one is named, and 0 for a
    // straight without one.
    const auto straight = [](std::vector<int> points) {
        std::vector<Card> cards;
        // An ace has 1 point but rank 14, so it can stand above the king.
        for (int p : points) cards.push_back({p, p == 1 ? 14 : p});
        std::vector<const Card*> row;
        // Pointers are taken once cards is full, since a growing vector moves its elements.
        for (auto& card : cards) row.push_back(&card);
        const Card* high = nullptr;
        return OV_Utility::IsSequential(row, high) ? (high ? high->points : 0) : -1;
    };
    EXPECT_EQ(straight({5, 3, 4, 7, 6}), 7);
    EXPECT_EQ(straight({2, 3, 4, 5, 6, 8, 9}), 6);
    // Ten to ace is found, but high stays null, so a caller must not follow that pointer
    // unchecked.
    EXPECT_EQ(straight({1, 10, 11, 12, 13}), 0);
    // Gaps, five cards in two separate runs, and a pair that leaves only four different ranks are
    // no straights, and neither is an empty row.
    for (auto& none : std::vector<std::vector<int>>{{2, 4, 6, 8, 10}, {2, 3, 5, 8, 9, 11}, {3, 3, 4, 5, 6}, {}})
        EXPECT_EQ(straight(none), -1);
}

TEST_F(Readers, DecksAreShuffledWhole) {
    std::vector<int> deck(52);
    for (int i = 0; i < 52; ++i) deck[i] = i;
    // Both start from the same order, so a generator that began anew on each call would give the
    // same deck twice.
    auto first = deck, second = deck;
    OV_Extensions::Shuffle(first);
    OV_Extensions::Shuffle(second);
    EXPECT_NE(first, second);
    // Sorted again, the deck must equal the first one; a lost or doubled card would show.
    std::sort(first.begin(), first.end());
    EXPECT_EQ(first, deck);
}
