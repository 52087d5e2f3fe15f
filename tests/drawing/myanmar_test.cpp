/*
 * Checks Myanmar text in three ways: the order of its signs, the place of a drawn vowel, and the
 * way back from the display form. The first and last compare strings through inWritingOrder, while
 * the second measures the pixels of a drawn line. The words also go on a sheet, since string
 * comparison says nothing about the font.
 */
#include "engine/drawing/myanmar.h"

#include <gtest/gtest.h>

#include "client/text/MMText.h"
#include "engine/drawing/fonts.h"
#include "tests/support/Sheet.h"

TEST(Myanmar, SignsAreDrawnInTheirOrderHoweverTyped) {
    // Each pair is what is typed and what must come out. Text already in order, Latin text and a
    // sign without any letter must come back unchanged.
    const std::pair<const char*, const char*> cases[] = {
        {"Hello \u2660 123", "Hello \u2660 123"},
        {"ခ\u103b\u103a", "ခ\u103a\u103b"},            // Bangladesh
        {"ယောက\u103a\u103bား", "ယောက\u103a\u103bား"},  // man
        {"ရ\u103a\u103e", "ရ\u103e\u103a"},
        {"လ\u1036\u102fး", "လ\u102f\u1036း"},  // ball
        {"က\u102f\u102d", "က\u102d\u102f"},
        {"င\u1038\u103a", "င\u103a\u1038"},
        {"န\u1037\u103a", "န\u103a\u1037"},
        {"ကော\u103a", "ကော\u103a"},
        {"\u1031", "\u1031"},
        {"\u1039", "\u1039"},
    };
    for (auto& [typed, written] : cases) EXPECT_EQ(inWritingOrder(typed), written);
}

// "Prizes received": the u below hangs on the last letter, not on the one before.
TEST(Myanmar, AVowelHangsOnItsOwnLetter) {
    const auto line = drawLine("ပြီးဆု", false, 64, {});
    // Half the width serves as the border between the two syllables.
    const int lastLetter = line->w / 2;
    // Gives the lowest row, counted from the top, with a pixel more than half opaque in these
    // columns, or 0 if there is none. Faint edges do not count.
    const auto reaches = [&](int from, int to) {
        int lowest = 0;
        for (int y = 0; y < line->h; ++y)
            for (int x = from; x < to; ++x)
                if (row(*line, y)[x] >> 24 > 128) lowest = y;
        return lowest;
    };
    // Signs hang below both halves, to about the same depth. If the last vowel slid under the
    // first syllable, the right half would end much higher than the 8 rows allowed.
    EXPECT_NEAR(reaches(lastLetter, line->w), reaches(0, lastLetter), 8);
}

// Written as they are and in the display form; the sheet shows whether the font draws them.
TEST(Myanmar, WordsAreReadBackFromTheirDisplayForm) {
    Sheet sheet("myanmar", 250, 60);
    for (const std::string word :
         {"လျှို့ဝှက်",        "မြှုပ်နှံ",    "ချဲ့",        "ပျံ့",    "ဘင်္ဂလားဒေ့ချ်", "ရှုံး",          "ခဏစောင့်ပါ", "ဓာတ်ပုံ",
          "ဆက်တင်များ",    "အနိုင်ရသူ",   "ကစားသူများ", "မရှိပါ",  "တစ်စုံ",        "ကျွန်တော်",      "ဒင်္ဂါး",    "ကြိုက်တယ်",
          "ကျော်ကြီး မြေ", "သင်္ဘော",   "သင်္ကြန်",     "တက္ကသိုလ်", "ဥက္ကဋ္ဌ",      "ပြဿနာ",       "ဘဏ္ဍာရေး",  "ကဏ္ဍ",
          "ဝဍ္ဎန",        "ဒုဋ္ဌ",     "ဝိဇ္ဇာ",      "ပဉ္စမ",  "ပစ္စည်း",      "အိစ္ဆာ",        "မဂ္ဂဇင်း",   "ဒုက္ခ",
          "ဗုဒ္ဓ",         "ဝတ္ထု",     "သတ္တိ",       "ဆန္ဒ",   "မန္တလေး",     "ကမ္ဘာ",        "ကမ္မ",      "အမ္မ",
          "ဗ္ဗ",          "ကုလ္လာ",    "နှင့်",        "နွေး",   "နို့",          "န့်",           "ဉာဏ်",      "ညွှန်ကြား",
          "ဖျော်ဖြေ",     "ယဉ်ကျေးမှု", "ကြွယ်ဝ",      "မြွေ",   "ကျွဲ",         "လွှဲပြောင်း",     "အင်္ကျီ",     "၎င်းတို့",
          "ဤဂိမ်း",        "ဦးလေး",   "ဩဂုတ်",       "ဩော်",   "ဧည့်သည်",       "၁၂၃၄၅၆၇၈၉၀။", "ယောက်ျား",  "Aung အောင်"}) {
        // Both sides are put in writing order, so a word that comes back with only its signs in
        // another order still passes.
        EXPECT_EQ(inWritingOrder(MMText::processText(word, MMText::TEXT_UNICODE, true, false)), inWritingOrder(word));
        auto cell = makeSurface(250, 60);
        // The line has see-through pixels and needs a ground. What goes beyond 250 by 60 is cut
        // off by the blit.
        SDL_FillRect(cell.get(), nullptr, 0xFF0A3A2E);
        const auto line = drawLine(word, false, 34, {});
        SDL_BlitSurface(line.get(), nullptr, cell.get(), nullptr);
        sheet.add("", *cell);
    }
}
