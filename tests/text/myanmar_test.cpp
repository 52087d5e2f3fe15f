/*
 * Holds the conversions of Burmese text against fixed examples: between Unicode and Zawgyi, from
 * Unicode to the shapes for drawing, and the places where a line may break. The two encodings
 * share a block of codes but differ in meaning and order, so a text has to be recognised before it
 * is converted. Single rules come first, in tables of code points; whole sentences then go to
 * Zawgyi and back.
 */
#include <gtest/gtest.h>

#include "client/text/MMText.h"
#include "client/text/MyBreak.h"
#include "client/text/OV_CodeConverter.h"
#include "client/text/RuleListConverter.h"
#include "engine/storage/unicode.h"

using Encoding = OV_CodeConverter::MyanmarFontType;

// These four share one signature so that the table below can point to any of them. They take
// UTF-16, in which a single code is easy to write down, and give UTF-8 for the comparison.
static std::string toZawgyi(std::u16string s) { return OV_CodeConverter::ConvertUnicodeToZawgyi(utf8(s)); }
static std::string toUnicode(std::u16string s) { return OV_CodeConverter::ConvertZawgyiToUnicode(utf8(s)); }
static std::string toShapes(std::u16string s) { return utf8(MMText::Uni2XP(std::move(s))); }
static std::string withBreaks(std::u16string s) { return utf8(MyBreak::parser(s)); }

TEST(Myanmar, TextsAreWrittenAnew) {
    // Zawgyi keeps the vowel e, 1031, before its letter, as it is seen; Unicode keeps it behind. A
    // code may also change its meaning: medial ya is 103b in Unicode but 103a in Zawgyi, where
    // 103b is medial ra. In the cases for withBreaks, 200b is the zero width space that allows a
    // line to break. An escape with u takes exactly four digits, so the x after 1085 is a letter
    // of its own.
    const struct {
        const char* what;
        std::string (*how)(std::u16string);
        std::u16string from, to;
    } cases[] = {
        {"nothing", toZawgyi, u"", u""},
        {"Latin", toZawgyi, u"Hello 123", u"Hello 123"},
        {"medial ra goes to the front", toZawgyi, u"\u1015\u103c", u"\u103b\u1015"},
        {"and is wide before a wide letter", toZawgyi, u"\u1000\u103c", u"\u107e\u1000"},
        {"the vowel e goes to the front", toZawgyi, u"\u1000\u1031", u"\u1031\u1000"},
        {"u stands beside medial ya", toZawgyi, u"\u1000\u103b\u102f", u"\u1000\u103a\u1033"},

        {"nothing", toUnicode, u"", u""},
        {"wa and ha in one sign", toUnicode, u"\u1000\u108a", u"\u1000\u103d\u103e"},
        {"a seven for the letter ra", toUnicode, u"\u1019\u1047\u1018\u1030\u1038", u"\u1019\u101b\u1018\u1030\u1038"},
        {"a seven in a number", toUnicode, u"\u1019 \u1047\u1040\u1047 \u1019", u"\u1019 \u1047\u1040\u1047 \u1019"},
        {"the vowel e goes back", toUnicode, u"\u1031\u1000", u"\u1000\u1031"},

        {"Latin", toShapes, u"abc", u"abc"},
        {"the vowel e goes to the front", toShapes, u"\u1000\u1031", u"\u1031\u1000"},
        {"wide ra", toShapes, u"\u1000\u103c", u"\u1084\u1000"},
        {"e before ra", toShapes, u"\u1015\u103c\u1031", u"\u1031\u103c\u1015"},
        {"short na over u", toShapes, u"\u1014\u102f", u"\u1059\u102f"},
        {"the dot below makes way for na", toShapes, u"\u1014\u1037", u"\u1014\u1094"},
        {"kinzi stands over the next letter", toShapes, u"\u1004\u103a\u1039\u1002", u"\u1002\u1064"},
        {"a kinzi over nothing", toShapes, u"\u1000\u1004\u103a\u1039", u"\u1000"},
        {"ra and wa", toShapes, u"\u1000\u103c\u103d", u"\u1000\u1085x\u108d"},

        {"Latin", withBreaks, u"abc", u"abc"},
        {"a syllable", withBreaks, u"\u1000\u102c", u"\u1000\u102c\u200b"},
        {"a killed consonant ends the syllable before it", withBreaks, u"\u1000\u1000\u103a",
         u"\u1000\u1000\u103a\u200b"},
        {"asat on the first letter", withBreaks, u"\u1000\u103a", u"\u1000\u200b"},
        {"a bracket before a killed consonant", withBreaks, u"\u1000(\u1004\u103a", u"\u1000\u200b(\u1004\u103a\u200b"},
        {"ship keeps the e before its stack", withBreaks, u"\u101e\u1031\u1018\u1064\u102c",
         u"\u101e\u1031\u1018\u1064\u102c\u200b"},
        {"so does the new year", withBreaks, u"\u101e\u1084\u1000\u1064\u1014\u103a",
         u"\u101e\u1084\u1000\u1064\u200d\u1014\u103a\u200b"},
    };
    for (auto& c : cases) EXPECT_EQ(c.how(c.from), utf8(c.to)) << c.what;
    // Codes of the Myanmar block move up by 0xd000, 1000 to e000 and 109f to e09f; the Latin
    // letter and the zero width space stay.
    EXPECT_EQ(MMText::ShiftCodes(u"\u1000a\u200b\u109f"), u"\ue000a\u200b\ue09f");
}

TEST(Myanmar, TheEncodingShows) {
    // 1094 behind a letter speaks for Zawgyi, but if an e also follows its letter, as in the last
    // case, the text counts as Unicode. Without a telling sign the answer is None, even for
    // Burmese.
    const std::pair<std::u16string, Encoding> cases[] = {
        {u"", Encoding::None},
        {u"Hello", Encoding::None},
        {u"\u1000\u102c", Encoding::None},  // the same in both
        {u"\u1019\u103c\u1014\u103a", Encoding::Unicode},
        {u"\u1031\u1019\u102c\u1004\u1039", Encoding::Zawgyi},
        {u"\u1000\u1094", Encoding::Zawgyi},
        {u"\u1094\u1000\u1031", Encoding::Unicode},  // the signs of Unicode come first
    };
    for (auto& [text, encoding] : cases)
        EXPECT_EQ(OV_CodeConverter::DetectEncoding(utf8(text)), encoding) << utf8(text);
}

TEST(Myanmar, SentencesComeBackFromZawgyi) {
    for (const std::string text : {
             "မင်္ဂလာပါ။ နေကောင်းလား။",
             "ကျွန်တော် ဒီနေ့ ဖဲကစားမယ်။",
             "ဂုဏ်ယူပါတယ်။ သင် ဒင်္ဂါး ၅၀၀၀ နိုင်ပါပြီ။",
             "သူငယ်ချင်းတွေနဲ့ အတူတူ ကစားကြရအောင်။",
             "ခဏစောင့်ပါ။ ကစားသူနောက်တစ်ယောက် လာနေပါပြီ။",
             "သင်္ဘောပေါ်မှာ ပန်းချီဆွဲကြသည်။",
             "ပတ္တမြား၊ စိန်၊ ရွှေ၊ ငွေ",
             "တက္ကသိုလ်ကျောင်းသူ ကျောင်းသားများ",
             "မြန်မာနှစ်သစ်ကူး သင်္ကြန်ပွဲတော်",
             "ဘဏ္ဍာရေးဝန်ကြီးဌာန",
             "အင်္ဂါနေ့မှာ ဈေးသွားမယ်",
             "လှေလေးက နှေးပေမယ့် လှတယ်။ ရှေ့ကို လျှောက်ပါ။",
             "ဦးလေးကြီးက ဥက္ကဋ္ဌဖြစ်တယ်။ ပြဿနာမရှိပါဘူး။",
             "အကြွေစေ့တွေကို လွှဲပြောင်းပေးခဲ့ပြီးပါပြီ။",
             "ဤဂိမ်းကို မည်သူမဆို ကစားနိုင်သည်။ ၎င်းတို့ကို ဖိတ်ခေါ်ပါ။",
             "လျှို့ဝှက်နံပါတ်ကို ရိုက်ထည့်ပါ။ ငွေလက်ကျန် မလုံလောက်ပါ။",
             "ဖုန်းနံပါတ် ၀၉၇၇၁၂၃၄၅၆၇ သို့ ခေါ်ဆိုပါ။",
             "အဖွဲ့ဝင်များနှင့် ကြွယ်ဝချမ်းသာပါစေ။ ညွှန်ကြားချက်၊ ဖျော်ဖြေရေး၊ ယဉ်ကျေးမှု",
         }) {
        const std::string zawgyi = OV_CodeConverter::ConvertUnicodeToZawgyi(text);
        // If the conversion had changed nothing, the way back would prove nothing.
        EXPECT_NE(zawgyi, text);
        EXPECT_EQ(OV_CodeConverter::DetectEncoding(text), Encoding::Unicode) << text;
        EXPECT_EQ(OV_CodeConverter::ConvertZawgyiToUnicode(zawgyi), text);
        EXPECT_EQ(MMText::storedText(text), zawgyi);
        // Both encodings must look the same on the screen. shownText() gets no hint which one it
        // has, so it depends on the text alone.
        EXPECT_EQ(MMText::shownText(zawgyi), MMText::shownText(text)) << text << " / " << zawgyi;
    }
}
