/*
 * Converts Myanmar text between Unicode, Zawgyi and the codes of the shapes that are drawn. Uni2XP
 * also puts the signs into the order in which they are written, while ZG2XP and XP2ZG only
 * exchange codes by a table. processText chains a conversion to shapes with breaking and shifting,
 * each on request. shownText and storedText stay with plain text instead, and let its detected
 * encoding decide whether to convert.
 */
#include "client/text/MMText.h"

#include "client/text/MyBreak.h"
#include "client/text/OV_CodeConverter.h"
#include "client/text/RuleListConverter.h"
#include "engine/storage/unicode.h"

struct Pair {
    std::u16string_view from, to;
};

// In this order: each works on the result of the one before.
static constexpr Pair unicodeToShapes[] = {
    {u"\u1004\u103a\u1039", u"\u1064"},
    {u"\u1039\u1000", u"\u1060"},
    {u"\u1039\u1001", u"\u1061"},
    {u"\u1039\u1002", u"\u1062"},
    {u"\u1039\u1003", u"\u1063"},
    {u"\u1039\u1005", u"\u1068"},
    {u"\u1039\u1006", u"\u1069"},
    {u"\u1039\u1007", u"\u106a"},
    {u"\u1039\u1008", u"\u106b"},
    {u"\u1039\u100f", u"\u1074"},
    {u"\u1039\u1010", u"\u1075"},
    {u"\u1039\u1011", u"\u1077"},
    {u"\u1039\u1012", u"\u1078"},
    {u"\u1039\u1013", u"\u1079"},
    {u"\u1039\u1014", u"\u107a"},
    {u"\u1039\u1015", u"\u107b"},
    {u"\u1039\u1016", u"\u107c"},
    {u"\u1039\u1017", u"\u107d"},
    {u"\u1039\u1018", u"\u107e"},
    {u"\u1039\u1019", u"\u107f"},
    {u"\u103b\u103d", u"\u1081"},
    {u"\u103c\u103d", u"\u1085x\u108d"},
    {u"\u103b\u103e", u"\u1082"},
    {u"\u103c\u103e", u"\u1085x\u1091"},
    {u"\u103b\u103d\u103e", u"\u1083"},
    {u"\u103c\u103d\u103e", u"\u1085x\u108e"},
    {u"\u103d\u103e", u"\u108e"},
    {u"\u100c\u1039\u100c", u"\u1058"},
    {u"\u100f\u1039\u100d", u"\u100f\u200b\u1071"},
    {u"\u100f\u1039\u100b", u"\u100f\u200b\u106e"},
    {u"\u100f\u1039\u100c", u"\u100f\u200b\u1070"},
    {u"\u100f\u1039\u100f", u"\u100f\u1074\u200b"},
    {u"\u100f\u1039\u100e", u"\u100f\u200b\u1073"},
    {u"\u100d\u1039\u100e", u"\u100e\u200b\u1072"},
    {u"\u100d\u1039\u100d", u"\u100d\u200b\u106e"},
    {u"\u100b\u1039\u100b", u"\u100b\u200b\u106e"},
    {u"\u1007\u1039\u1009", u"\u1025\u200b\u107c"},
    {u"\u1039\u1009", u""},
    {u"\u1039\u100b", u"\u106e"},
    {u"\u1039\u100c", u"\u1070"},
    {u"\u1039\u100d", u"\u1071"},
    {u"\u1039\u103e", u"\u1073"},
    {u"\u1039\u100f", u"\u1074"},
    {u"\u102b\u103a", u"\u102b\u1057"},
    {u"\u1009\u103a", u"\u1025\u200b\u103a"},
    {u"\u1064\u102d", u"\u1065"},
    {u"\u1064\u102e", u"\u1066"},
    {u"\u1064\u1036", u"\u1067"},
    {u"\u102d\u1036", u"\u1035"},
};

// Read in both directions: from the last row to the first by ZG2XP, from the first to the last by
// XP2ZG. Each row works on the result of the rows before, so a row that is moved or added has to
// be checked for both.
static constexpr Pair zawgyiAndShapes[] = {
    {u"\u1014\u1039\u1094", u"\u1014\u103a\u1037"},
    {u"\u1014\u1039\u1094", u"\u1014\u1037\u103a"},
    {u"\u1039", u"\u103a"},
    {u"\u103a", u"\u1080"},
    {u"\u103b", u"\u1085"},
    {u"\u103c", u"\u108d"},
    {u"\u103d", u"\u1090"},
    {u"\u105a", u"\u102b\u1057"},
    {u"\u1065", u"\u1068"},
    {u"\u1066", u"\u1069"},
    {u"\u1067", u"\u1069"},
    {u"\u1068", u"\u106a"},
    {u"\u1069", u"\u106b"},
    {u"\u106a", u"\u106c"},
    {u"\u106b", u"\u106d"},
    {u"\u106c", u"\u106e"},
    {u"\u106d", u"\u1070"},
    {u"\u106e", u"\u100d\u1072"},
    {u"\u106f", u"\u1073\u1072\u1073"},
    {u"\u1070", u"\u1074"},
    {u"\u1071", u"\u1075"},
    {u"\u1072", u"\u1075"},
    {u"\u1073", u"\u1077"},
    {u"\u1074", u"\u1077"},
    {u"\u1075", u"\u1078"},
    {u"\u1076", u"\u1079"},
    {u"\u1077", u"\u107a"},
    {u"\u1078", u"\u107b"},
    {u"\u1079", u"\u107c"},
    {u"\u107a", u"\u107d"},
    {u"\u107b", u"\u107e"},
    {u"\u107c", u"\u107f"},
    {u"\u107d", u"\u1080"},
    {u"\u107e", u"\u1084"},
    {u"\u107f", u"\u1085"},
    {u"\u1080", u"\u1084"},
    {u"\u1081", u"\u1085"},
    {u"\u1082", u"\u1084"},
    {u"\u1083", u"\u1085"},
    {u"\u1084", u"\u1084"},
    {u"\u1085", u"\u108c"},
    {u"\u1086", u"\u108f"},
    {u"\u1087", u"\u1091"},
    {u"\u1088", u"\u1092"},
    {u"\u1089", u"\u1090\u1090\u1034"},
    {u"\u108a", u"\u108e"},
    {u"\u108b", u"\u1065"},
    {u"\u108c", u"\u1066"},
    {u"\u108d", u"\u1067"},
    {u"\u108e", u"\u1035"},
    {u"\u108f", u"\u1059"},
    {u"\u1091", u"\u100f\u1071"},
    {u"\u1092", u"\u1058"},
    {u"\u1094", u"\u1094"},
    {u"\u1095", u"\u1095"},
    {u"\u1096", u"\u1076"},
    {u"\u1097", u"\u100b\u106e"},
    {u"\u103c\u107d", u"\u1081"},
    {u"\u103d\u107d", u"\u1082"},
    {u"\u1090", u"\u101b"},
    {u"\u106b", u"\u100a"},
    {u"\u1091", u"\u100f\u1071"},
};

// One pass from left to right that doesn't look into what it has inserted: aa to b makes ba of
// aaa. The text to find must not be empty, or the search would never move on.
static void replaceAll(std::u16string& text, std::u16string_view from, std::u16string_view to) {
    auto at = text.find(from);
    if (at == text.npos) return;
    std::u16string result;
    std::size_t done = 0;
    for (; at != text.npos; at = text.find(from, done)) {
        result.append(text, done, at - done).append(to);
        done = at + from.size();
    }
    text = result.append(text, done, text.npos);
}

static bool consonant(char16_t c) { return c >= 0x1000 && c <= 0x1021; }
static bool in(std::u16string_view set, char16_t c) { return set.find(c) != set.npos; }

static constexpr char16_t vowelE = 0x1031, virama = 0x1039, medialRa = 0x103C, wideRa = 0x1084, kinzi = 0x1064;

// Signs that look different behind one of `before`; any other consonant ends that.
template <class Change>
static void behind(std::u16string& text, std::u16string_view before, Change change) {
    // Signs outside the set leave it as it is, so the effect reaches over them up to the next
    // consonant. For the dot below, with 102f in the set, 1000 102f 1037 ends in 1094, while 1000
    // 1037 stays.
    bool on = false;
    for (auto& c : text) {
        if (in(before, c))
            on = true;
        else if (consonant(c))
            on = false;
        if (on) c = change(c);
    }
}

// These are written before the consonant that they follow in the text, or before its stack.
static void moveToFront(std::u16string& text, std::u16string_view signs) {
    std::u16string result;
    std::size_t base = 0;
    bool stacked = false;
    for (const char16_t c : text) {
        if (in(signs, c)) {
            result.insert(base, 1, c);
            continue;
        }
        if (c == virama) {
            stacked = true;
        } else if (consonant(c)) {
            // A consonant behind a virama belongs to the stack and keeps the old base: 1000 1039
            // 1001 1031 becomes 1031 1000 1039 1001.
            if (!stacked) base = result.size();
            stacked = false;
        }
        result += c;
    }
    text = std::move(result);
}

static void moveKinziBehindConsonant(std::u16string& text) {
    std::u16string result;
    bool held = false;
    for (const char16_t c : text) {
        if (c == kinzi) {
            // Held back until the next consonant has been written: 1064 1002 becomes 1002 1064.
            // Without a consonant after it, it is dropped.
            held = true;
            continue;
        }
        result += c;
        if (held && consonant(c)) {
            result += kinzi;
            held = false;
        }
    }
    text = std::move(result);
}

static void shortenNa(std::u16string& text) {
    static constexpr std::u16string_view below = u"\u102f\u1030\u103b\u1081\u1083\u1082\u103d\u108e\u103e";
    char16_t* na = nullptr;
    for (auto& c : text) {
        if (c == 0x1014) {
            na = &c;
        } else if (consonant(c)) {
            // Another consonant came first, so this na keeps its full form: 1014 102f becomes 1059
            // 102f, but 1014 1000 102f stays.
            na = nullptr;
        } else if (na && in(below, c)) {
            *na = 0x1059;
            na = nullptr;
        }
    }
}

std::u16string MMText::Uni2XP(std::u16string text) {
    for (auto& [from, to] : unicodeToShapes) replaceAll(text, from, to);
    behind(text, u"\u1025\u100a\u103b\u103c\u103d\u103e\u1039", [](char16_t c) -> char16_t {
        return c == 0x102F ? 0x1033 : c == 0x1030 ? 0x1034 : c;  // u and uu beside what hangs below
    });
    behind(text, u"\u1014\u1080\u108d\u1090\u102f\u1030\u1085", [](char16_t c) -> char16_t {
        return c == 0x1037 ? 0x1094 : c;  // the dot below makes way
    });
    // The vowel has to move before the ra: 1000 103c 1031 becomes 1031 1000 103c here and 1031
    // 1084 1000 in the end. The other way round the ra would stand first.
    moveToFront(text, {&vowelE, 1});
    // Has to run while the ra still stands behind its consonant, which picks the form: 1000 gets
    // 1084, 1001 keeps 103c.
    behind(text, u"\u1000\u1003\u1006\u100f\u1010\u1011\u1018\u101c\u101e\u101f",
           [](char16_t c) { return c == medialRa ? wideRa : c; });
    static constexpr char16_t bothRa[] = {medialRa, wideRa};
    moveToFront(text, {bothRa, 2});
    moveKinziBehindConsonant(text);
    // Again, because only now does the kinzi stand beside these signs: 1064 1002 102d has become
    // 1002 1064 102d and ends as 1002 1065.
    replaceAll(text, u"\u1064\u102d", u"\u1065");
    replaceAll(text, u"\u1064\u102e", u"\u1066");
    replaceAll(text, u"\u1064\u1036", u"\u1067");
    replaceAll(text, u"\u102d\u1036", u"\u1035");
    shortenNa(text);
    return text;
}

std::u16string MMText::ZG2XP(std::u16string text) {
    // Backwards, so that 107b becomes 107e only after the row that turns 107e into 1084 has
    // passed; forwards it would end as 1084.
    for (auto i = std::size(zawgyiAndShapes); i-- > 0;)
        replaceAll(text, zawgyiAndShapes[i].from, zawgyiAndShapes[i].to);
    return text;
}

std::u16string MMText::XP2ZG(std::u16string text) {
    for (auto& [zawgyi, shape] : zawgyiAndShapes) replaceAll(text, shape, zawgyi);
    return text;
}

std::u16string MMText::ShiftCodes(std::u16string text) {
    // Wraps round in 16 bits: 1000 becomes e000 and 109f becomes e09f, both in the private use
    // area.
    for (auto& c : text)
        if (c >= 0x1000 && c <= 0x109F) c = static_cast<char16_t>(c - 0x3000);
    return text;
}

std::string MMText::ZG2UNI(std::string_view s) { return RuleListConverter::uni2zg(s); }

std::string MMText::processText(std::string_view input, int EncodedText, bool SamsungSafe, bool SyllabelBreak) {
    std::u16string text = utf16(input);
    if (EncodedText == TEXT_UNICODE) text = Uni2XP(std::move(text));
    if (EncodedText == TEXT_ZAWGYI) text = ZG2XP(std::move(text));
    if (SyllabelBreak) text = MyBreak::parser(text);
    // Last, since the conversions above look for codes from 1000 on and would no longer find them.
    if (SamsungSafe) text = ShiftCodes(std::move(text));
    return utf8(text);
}

using Encoding = OV_CodeConverter::MyanmarFontType;

std::string MMText::shownText(std::string_view text) {
    constexpr char ofMyanmar = '\xE1';  // the first byte of its letters
    // The byte test saves the detection for texts without such letters. What ShiftCodes has moved
    // passes unchanged as well, as codes from e000 on begin with the byte EE.
    const bool zawgyi = text.find(ofMyanmar) != text.npos && OV_CodeConverter::DetectEncoding(text) == Encoding::Zawgyi;
    return zawgyi ? OV_CodeConverter::ConvertZawgyiToUnicode(text) : std::string(text);
}

std::string MMText::storedText(std::string_view text) {
    // Turned into Zawgyi only if the way back gives exactly this text; otherwise it is stored as
    // it came.
    if (OV_CodeConverter::DetectEncoding(text) == Encoding::Unicode)
        if (auto zawgyi = OV_CodeConverter::ConvertUnicodeToZawgyi(text); shownText(zawgyi) == text) return zawgyi;
    return std::string(text);
}
