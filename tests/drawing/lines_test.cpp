#include "engine/drawing/lines.h"

#include <gmock/gmock.h>

#include "engine/drawing/fonts.h"

using testing::ElementsAre;

// Each letter is one wide, those that only mark a break are nothing.
static float letters(std::string_view text) {
    float count = 0;
    for (std::size_t i = 0; i < text.size(); ++i) count += (text[i] & 0xC0) != 0x80;
    for (auto at = text.find("\u200B"); at != text.npos; at = text.find("\u200B", at + 1)) --count;
    return count;
}
static std::vector<std::string> broken(const char* text, float width) { return breakLines(text, width, letters); }

TEST(Lines, BreakAtTheLastGapThatFits) {
    EXPECT_THAT(broken("one two three", 8), ElementsAre("one two", "three"));
    EXPECT_THAT(broken("one two three", 100), ElementsAre("one two three"));
    EXPECT_THAT(broken("one\n\ntwo", 100), ElementsAre("one", "", "two"));
    EXPECT_THAT(broken("", 5), ElementsAre(""));
}

// Smileys are drawings, some signs are in the font, and what is neither leaves no trace: no box, no double gap.
TEST(Lines, HoldWhatCanBeDrawn) {
    const std::pair<std::string, std::string> cases[] = {
        {"gg 😀👍🏽!", "gg 😀👍!"}, {"❤️ ကိုကို ❤", "❤ ကိုကို ❤"},
        {"to 🚀 Bagan", "to Bagan"},     {"👨‍👩‍👧 🇲🇲", ""},
        {"a\nb\tc", "a\nb c"},          {"\u202Ebackwards", "backwards"},
    };
    for (auto& [written, drawn] : cases) EXPECT_EQ(drawable(written), drawn) << written;
    constexpr TextStyle style{true, 40};
    EXPECT_GT(textWidth("😀", style), 40);
    EXPECT_FLOAT_EQ(textWidth("gg😀👍🏽", style),
                    textWidth("gg", style) + textWidth("😀", style) + textWidth("👍", style));
    EXPECT_GT(drawLine("gg 😀", true, 40, {})->w, drawLine("gg ", true, 40, {})->w + 40);
    EXPECT_EQ(drawLine("🚀", true, 40, {}), nullptr);
}

TEST(Lines, AWordTooLongIsCut) {
    EXPECT_THAT(broken("abcdefghij kl", 4), ElementsAre("abcd", "efgh", "ij", "kl"));
    EXPECT_THAT(broken("é", 0), ElementsAre("é"));
}

// What is killed or stacked stays with the syllable before it, and every sign with its letter.
TEST(Lines, MyanmarBreaksBetweenSyllables) {
    EXPECT_THAT(broken("ကခဂဃ", 2), ElementsAre("ကခ", "ဂဃ"));
    EXPECT_THAT(broken("ကခန်ဂ", 3), ElementsAre("က", "ခန်", "ဂ"));
    EXPECT_THAT(broken("ကခေဂ", 2), ElementsAre("က", "ခေ", "ဂ"));
    EXPECT_THAT(broken("တက္ကသိုလ်", 6), ElementsAre("တက္က", "သိုလ်"));
}
