/*
 * Converts Myanmar text between Unicode and Zawgyi, tells which of the two a text is in, and maps
 * Zawgyi to and from the codes of an 8-bit font. The first two jobs are lists of regular
 * expressions that a RuleListConverter runs over the text as UTF-16: a conversion applies the
 * rules in turn, while the detection asks only whether some rule matches. The font codes come from
 * one table that is used in both directions. Text goes in and out as UTF-8, and pure ASCII skips
 * the rules.
 */
#include "client/text/OV_CodeConverter.h"

#include <algorithm>
#include <array>

#include "client/text/RuleListConverter.h"
#include "engine/storage/unicode.h"

using Rule = RuleListConverter::Rule;

// The order matters: each rule works on the result of the one before.
static const std::vector<Rule> unicodeToZawgyi = {
    {u"\u104e\u1004\u103a\u1038", u"\u104e"},
    {u"\u102b\u103a", u"\u105a"},
    {u"\u102d\u1036", u"\u108e"},
    {u"\u103f", u"\u1086"},
    {u"(?<=\u102f)\u1037", u"\u1094"},
    {u"(?<=\u102f\u1036)\u1037", u"\u1094"},
    {u"(?<=\u1030)\u1037", u"\u1094"},
    {u"(?<=\u1030\u1036)\u1037", u"\u1094"},
    {u"(?<=\u1014)\u1037", u"\u1094"},
    {u"(?<=\u1014[\u103a\u1032])\u1037", u"\u1094"},
    {u"(?<=\u103b)\u1037", u"\u1095"},
    {u"(?<=\u103b[\u1032\u1036])\u1037", u"\u1095"},
    {u"(?<=\u103d)\u1037", u"\u1095"},
    {u"(?<=\u103d[\u1032])\u1037", u"\u1095"},
    {u"(?<=[\u103b\u103c\u103d])\u102f", u"\u1033"},
    {u"(?<=[\u103b\u103c\u103d][\u102d\u1036])\u102f", u"\u1033"},
    {u"(?<=(\u1039[\u1000-\u1021]))\u102f", u"\u1033"},
    {u"(?<=(\u1039[\u1000-\u1021])[\u102d\u1036])\u102f", u"\u1033"},
    {u"(?<=[\u100a\u100c\u1020\u1025\u1029])\u102f", u"\u1033"},
    {u"(?<=[\u100a\u100c\u1020\u1025\u1029][\u102d\u1036])\u102f", u"\u1033"},
    {u"(?<=[\u103b\u103c])\u1030", u"\u1034"},
    {u"(?<=[\u103b\u103c][\u103d])\u1030", u"\u1034"},
    {u"(?<=[\u103b\u103c][\u103e])\u1030", u"\u1034"},
    {u"(?<=[\u103b\u103c][\u102d\u1036])\u1030", u"\u1034"},
    {u"(?<=[\u103b\u103c][\u103d][\u103e])\u1030", u"\u1034"},
    {u"(?<=[\u103b\u103c][\u103d][\u102d\u1036])\u1030", u"\u1034"},
    {u"(?<=[\u103b\u103c][\u103e][\u102d\u1036])\u1030", u"\u1034"},
    {u"(?<=[\u103b\u103c][\u103d][\u103e][\u102d\u1036])\u1030", u"\u1034"},
    {u"(?<=(\u1039[\u1000-\u1021]))\u1030", u"\u1034"},
    {u"(?<=(\u1039[\u1000-\u1021])[\u102d\u1036])\u1030", u"\u1034"},
    {u"(?<=[\u100a\u100c\u1020\u1025\u1029])\u1030", u"\u1034"},
    {u"(?<=[\u100a\u100c\u1020\u1025\u1029][\u102d\u1036])\u1030", u"\u1034"},
    {u"(?<=\u103c)\u103e", u"\u1087"},
    {u"\u1009(?=[\u103a])", u"\u1025"},
    {u"\u1009(?=\u1039[\u1000-\u1021])", u"\u1025"},
    {u"([\u1000-\u1021\u1029])((?:\u1039[\u1000-\u1021])?)((?:[\u103b-\u103e\u1087]*)?)\u1031", u"\u1031$1$2$3"},
    {u"([\u1000-\u1021\u1029])((?:\u1039[\u1000-\u1021\u1000-\u1021])?)(\u103c)", u"$3$1$2"},
    {u"\u1004\u103a\u1039", u"\u1064"},
    {u"(\u1064)((?:\u1031)?)((?:\u103c)?)([\u1000-\u1021])\u102d", u"$2$3$4\u108b"},
    {u"(\u1064)((?:\u1031)?)((?:\u103c)?)([\u1000-\u1021])\u102e", u"$2$3$4\u108c"},
    {u"(\u1064)((?:\u1031)?)((?:\u103c)?)([\u1000-\u1021])\u1036", u"$2$3$4\u108d"},
    {u"(\u1064)((?:\u1031)?)((?:\u103c)?)([\u1000-\u1021])", u"$2$3$4\u1064"},
    {u"\u100a(?=[\u1039\u102f\u1030])", u"\u106b"},
    {u"\u101b(?=[\u102f\u1030])", u"\u1090"},
    {u"\u1014(?=[\u1039\u103d\u103e\u102f\u1030])", u"\u108f"},
    {u"\u1039\u1000", u"\u1060"},
    {u"\u1039\u1001", u"\u1061"},
    {u"\u1039\u1002", u"\u1062"},
    {u"\u1039\u1003", u"\u1063"},
    {u"\u1039\u1005", u"\u1065"},
    {u"\u1039\u1006", u"\u1066"},
    {u"(?<=[\u1001\u1002\u1004\u1005\u1007\u1012\u1013\u108f\u1015\u1016\u1017\u1019\u101d])\u1066", u"\u1067"},
    {u"\u1039\u1007", u"\u1068"},
    {u"\u1039\u1008", u"\u1069"},
    {u"\u1039\u100f", u"\u1070"},
    {u"\u1039\u1010", u"\u1071"},
    {u"(?<=[\u1001\u1002\u1004\u1005\u1007\u1012\u1013\u108f\u1015\u1016\u1017\u1019\u101d])\u1071", u"\u1072"},
    {u"\u1039\u1011", u"\u1073"},
    {u"(?<=[\u1001\u1002\u1004\u1005\u1007\u1012\u1013\u108f\u1015\u1016\u1017\u1019\u101d])\u1073", u"\u1074"},
    {u"\u1039\u1012", u"\u1075"},
    {u"\u1039\u1013", u"\u1076"},
    {u"\u1039\u1014", u"\u1077"},
    {u"\u1039\u1015", u"\u1078"},
    {u"\u1039\u1016", u"\u1079"},
    {u"\u1039\u1017", u"\u107a"},
    {u"\u1039\u1018", u"\u107b"},
    {u"\u1039\u1019", u"\u107c"},
    {u"\u1039\u101c", u"\u1085"},
    {u"\u100f\u1039\u100d", u"\u1091"},
    {u"\u100b\u1039\u100c", u"\u1092"},
    {u"\u1039\u100c", u"\u106d"},
    {u"\u100b\u1039\u100b", u"\u1097"},
    {u"\u1039\u100b", u"\u106c"},
    {u"\u100e\u1039\u100d", u"\u106f"},
    {u"\u100d\u1039\u100d", u"\u106e"},
    {u"\u1009(?=\u103a)", u"\u1025"},
    {u"\u1025(?=[\u1039\u102f\u1030])", u"\u106a"},
    {u"\u1025", u"\u1025"},
    {u"\u103a", u"\u1039"},
    {u"\u103b\u103d\u103e", u"\u107d\u108a"},
    {u"\u103d\u103e", u"\u108a"},
    {u"\u103b", u"\u103a"},
    {u"\u103c", u"\u103b"},
    {u"\u103d", u"\u103c"},
    {u"\u103e", u"\u103d"},
    {u"\u103a(?=[\u103c\u103d\u108a])", u"\u107d"},
    {u"(?<=\u100a(?:[\u102d\u102e\u1036\u108b\u108c\u108d\u108e]))\u103d", u"\u1087"},
    {u"(?<=\u100a)\u103d", u"\u1087"},
    {u"\u103b(?=[\u1000\u1003\u1006\u100f\u1010\u1011\u1018\u101a\u101c\u101e\u101f\u1021])", u"\u107e"},
    {u"\u107e([\u1000-\u1021\u108f])(?=[\u102d\u102e\u1036\u108b\u108c\u108d\u108e])", u"\u1080$1"},
    {u"\u107e([\u1000-\u1021\u108f])(?=[\u103c\u108a])", u"\u1082$1"},
    {u"\u103b([\u1000-\u1021\u108f])(?=[\u102d\u102e\u1036\u108b\u108c\u108d\u108e])", u"\u107f$1"},
    {u"\u103b([\u1000-\u1021\u108f])(?=[\u103c\u108a])", u"\u1081$1"},
    {u"(?<=\u1014)\u1037", u"\u1094"},
    {u"(?<=\u1014[\u103a\u1032])\u1037", u"\u1094"},
    {u"(?<=\u1033)\u1094", u"\u1095"},
    {u"(?<=\u1033[\u1036])\u1094", u"\u1095"},
    {u"(?<=\u1034)\u1094", u"\u1095"},
    {u"(?<=\u1034[\u1036])\u1094", u"\u1095"},
    {u"(?<=[\u103c\u103d\u108a])\u1037", u"\u1095"},
    {u"(?<=[\u103c\u103d\u108a][\u1032])\u1037", u"\u1095"},
};

// U+103D moves to U+103E first, then U+103C to U+103D, U+103B to U+103C and U+103A to U+103B, so
// that no sign moves twice. U+1039 is the visible asat in Zawgyi; it has to become U+103A before
// the stacked shapes bring in U+1039 as the stacking sign of Unicode. Later rules change the order
// from the one seen to the one stored: U+1031 U+107E U+1000 becomes U+1031 U+103C U+1000, then
// U+1031 U+1000 U+103C and at last U+1000 U+103C U+1031.
static const std::vector<Rule> zawgyiToUnicode = {
    {u"\u106a", u"\u1009"},
    {u"\u1025(?=[\u1039\u102c])", u"\u1009"},
    {u"\u1025\u102e", u"\u1026"},
    {u"\u106b", u"\u100a"},
    {u"\u1090", u"\u101b"},
    {u"\u108f", u"\u1014"},
    {u"[\u103d\u1087]", u"\u103e"},
    {u"\u103c", u"\u103d"},
    {u"[\u103b\u107e\u107f\u1080\u1081\u1082\u1083\u1084]", u"\u103c"},
    {u"[\u103a\u107d]", u"\u103b"},
    {u"\u103d\u103b", u"\u103b\u103d"},
    {u"\u108a", u"\u103d\u103e"},
    {u"((?:\u1031)?)((?:\u103c)?)([\u1000-\u1021])\u1064", u"\u1064$1$2$3"},
    {u"((?:\u1031)?)((?:\u103c)?)([\u1000-\u1021])\u108b", u"\u1064$1$2$3\u102d"},
    {u"((?:\u1031)?)((?:\u103c)?)([\u1000-\u1021])\u108c", u"\u1064$1$2$3\u102e"},
    {u"((?:\u1031)?)((?:\u103c)?)([\u1000-\u1021])\u108d", u"\u1064$1$2$3\u1036"},
    {u"\u105a", u"\u102b\u103a"},
    {u"\u108e", u"\u102d\u1036"},
    {u"\u1033", u"\u102f"},
    {u"\u1034", u"\u1030"},
    {u"\u1088", u"\u103d\u102f"},
    {u"\u1089", u"\u103d\u1030"},
    {u"\u1039", u"\u103a"},
    {u"[\u1094\u1095]", u"\u1037"},
    {u"([\u1000-\u1021])([\u102c\u102d\u102e\u1032\u1036]){1,2}(["
     u"\u1060\u1061\u1062\u1063\u1065\u1066\u1067\u1068\u1069\u1070\u1071\u1072\u1073\u1074\u1075\u1076\u1077\u1078"
     u"\u1079\u107a\u107b\u107c\u1085])",
     u"$1$3$2"},
    {u"\u1064", u"\u1004\u103a\u1039"},
    {u"\u104e", u"\u104e\u1004\u103a\u1038"},
    {u"\u1086", u"\u103f"},
    {u"\u1060", u"\u1039\u1000"},
    {u"\u1061", u"\u1039\u1001"},
    {u"\u1062", u"\u1039\u1002"},
    {u"\u1063", u"\u1039\u1003"},
    {u"\u1065", u"\u1039\u1005"},
    {u"[\u1066\u1067]", u"\u1039\u1006"},
    {u"\u1068", u"\u1039\u1007"},
    {u"\u1069", u"\u1039\u1008"},
    {u"\u106c", u"\u1039\u100b"},
    {u"\u1070", u"\u1039\u100f"},
    {u"[\u1071\u1072]", u"\u1039\u1010"},
    {u"[\u1073\u1074]", u"\u1039\u1011"},
    {u"\u1075", u"\u1039\u1012"},
    {u"\u1076", u"\u1039\u1013"},
    {u"\u1077", u"\u1039\u1014"},
    {u"\u1078", u"\u1039\u1015"},
    {u"\u1079", u"\u1039\u1016"},
    {u"\u107a", u"\u1039\u1017"},
    {u"\u107b", u"\u1039\u1018"},
    {u"\u107c", u"\u1039\u1019"},
    {u"\u1085", u"\u1039\u101c"},
    {u"\u106d", u"\u1039\u100c"},
    {u"\u1091", u"\u100f\u1039\u100d"},
    {u"\u1092", u"\u100b\u1039\u100c"},
    {u"\u1097", u"\u100b\u1039\u100b"},
    {u"\u106f", u"\u100e\u1039\u100d"},
    {u"\u106e", u"\u100d\u1039\u100d"},
    {u"(\u103c)([\u1000-\u1021])((?:\u1039[\u1000-\u1021])?)", u"$2$3$1"},
    {u"(\u103d)(\u103d)([\u103b\u103c])", u"$3$2$1"},
    {u"(\u103d)([\u103b\u103c])", u"$2$1"},
    {u"(\u103d)([\u103b\u103c])", u"$2$1"},
    // A zero or a seven for the letter that looks like it, but not within a number.
    {u"(?<=([\u1000-\u101c\u101e-\u102a\u102c\u102e-\u103d\u104c-\u109f]))(\u1040)(?![\u1041-\u1049])", u"\u101d"},
    {u"(?<=(\u101d))(\u1040)(?=\\s)?", u"\u101d"},
    {u"(?<=([\u1000-\u101c\u101e-\u102a\u102c\u102e-\u103d\u104c-\u109f\\s]))(\u1047)(?![\u1040-\u1049])", u"\u101b"},
    {u"(?<![\u1040-\u1049])(\u1047)(?=[\u1000-\u101c\u101e-\u102a\u102c\u102e-\u103d\u104c-\u109f\\s])", u"\u101b"},
    {u"((?:\u1031)?)([\u1000-\u1021])((?:\u1039[\u1000-\u1021])?)((?:[\u102d\u102e\u1032])?)([\u1036\u1037\u1038]{0,2})"
     u"([\u103b-\u103e]{0,4})((?:[\u102f\u1030])?)([\u1036\u1037\u1038]{0,2})((?:[\u102d\u102e\u1032])?)",
     u"$2$3$6$1$4$9$7$5$8"},
    {u"\u1036\u102f", u"\u102f\u1036"},
    {u"(\u103a)(\u1037)", u"$2$1"},
};

// What occurs in one of the encodings only. Unicode is tried first.
static const std::vector<Rule> IS_UNICODE_MY = {
    {u"[\u1003\u1004\u1005\u1006\u1007\u1008\u1009\u100a\u1010\u100b\u100c\u100d\u100e\u100f\u1012\u1013\u1014\u1018"
     u"\u101b\u101d\u101f\u1020\u1021]\u103a",
     u""},
    {u"\u103b[\u1000-\u1021]\u102b", u""},
    {u"\u103b[\u102b-\u1038]", u""},
    {u"\u103e", u""},
    {u"\u103f", u""},
    {u"\u1031[^\u1000-\u1021\u103b\u106a\u106b\u107e-\u1084\u108f\u1090]", u""},
    {u"\u1031$", u""},
    {u"\u100b\u1039", u""},
    {u"\u1031[\u1000-\u1021]\u1032", u""},
    {u"\u1025\u102f", u""},
    {u"\u103c\u103d", u""},
};

// Unicode puts U+1031 behind its consonant, so one at the start or after a space tells of Zawgyi,
// which writes it in front. U+1039 stacks the next letter in Unicode and so needs one; in Zawgyi
// it is the visible asat and may end a text. ^ and $ stand for the ends of the whole text, not of
// each line. The replacements are empty because these two lists are used for firstMatch alone.
static const std::vector<Rule> IS_ZAWGYI = {
    {u"[\u1050-\u109f]", u""},
    {u" [\u103b\u107e-\u1084]", u""},
    {u" \u1031", u""},
    {u"^\u1031", u""},
    {u"^\u103b", u""},
    {u"\u1038\u103b", u""},
    {u"\u1038\u1031", u""},
    {u"\u1033", u""},
    {u"\u1034", u""},
    {u"[\u102d\u102e\u1032]\u103b", u""},
    {u"\u1039[^\u1000-\u1021]", u""},
    {u"\u1039$", u""},
    {u"\u108c", u""},
};

// In UTF-8 each byte of a character beyond ASCII is 0x80 or more, so a text without such bytes
// holds no Myanmar letter. An empty text is plain too. The cast matters where char is signed:
// there the byte 0xE1 would be negative and pass as ASCII.
static bool plain(std::string_view text) {
    return std::all_of(text.begin(), text.end(), [](char c) { return static_cast<unsigned char>(c) < 0x80; });
}

// Signs seen ahead of their letter are moved there before their codes change. U+103A becomes
// U+1039 only after the rules that read U+1039 as the stacking sign; then what is left of U+103B,
// U+103C, U+103D and U+103E moves down by one, in this order, so that none moves twice. U+1000
// U+103C, for one, turns into U+103C U+1000, then U+103B U+1000 and lastly U+107E U+1000.
std::string OV_CodeConverter::ConvertUnicodeToZawgyi(std::string_view strUnicode) {
    // Compiled once, on the first call; a rule that is no valid expression throws from here.
    static const RuleListConverter rules(unicodeToZawgyi);
    return plain(strUnicode) ? std::string(strUnicode) : utf8(rules.convert(utf16(strUnicode)));
}

// Zero-width spaces stay in the text and can keep a rule from matching; RuleListConverter::zg2uni
// takes them out first.
std::string OV_CodeConverter::ConvertZawgyiToUnicode(std::string_view strZawgyi) {
    static const RuleListConverter rules(zawgyiToUnicode);
    return plain(strZawgyi) ? std::string(strZawgyi) : utf8(rules.convert(utf16(strZawgyi)));
}

// U+1000 U+1031 matches a Unicode rule, as the vowel ends the text. U+1031 U+1000 matches none of
// those, but does match the Zawgyi rule for a vowel at the start. U+1000 alone matches neither
// list and gives None.
OV_CodeConverter::MyanmarFontType OV_CodeConverter::DetectEncoding(std::string_view input) {
    static const RuleListConverter unicode(IS_UNICODE_MY), zawgyi(IS_ZAWGYI);
    if (plain(input)) return MyanmarFontType::None;
    const std::u16string text = utf16(input);
    // A text can match both lists, such as one with U+103E and U+1060; Unicode wins because it is
    // asked first.
    if (unicode.firstMatch(text) >= 0) return MyanmarFontType::Unicode;
    return zawgyi.firstMatch(text) >= 0 ? MyanmarFontType::Zawgyi : MyanmarFontType::None;
}

// The code in the 8-bit font for each code point of Zawgyi from U+1000 on; 0: none.
static constexpr char16_t firstLetter = 0x1000;
// Looked up by the distance from U+1000, so U+1010 is entry 16, and a letter without a code needs
// its 0 to keep the others in place. The entries end at U+1097. A code may stand twice: 0x7B is at
// U+1027 and at U+1093.
static constexpr unsigned char winMyanmar[] = {
    0x75, 0x63, 0x2A, 0x43, 0x69, 0x70, 0x71, 0x5A,  // U+1000
    0xF5, 0xDA, 0x6E, 0x23, 0x58, 0x21, 0xA1, 0x50,  // U+1008
    0x77, 0x78, 0x27, 0x22, 0x65, 0x79, 0x7A, 0x41,  // U+1010
    0x62, 0x72, 0x2C, 0x26, 0x76, 0x30, 0x6F, 0x5B,  // U+1018
    0x56, 0x74, 0x00, 0xA3, 0xFE, 0x4F, 0xE8, 0x7B,  // U+1020
    0x00, 0xEB, 0xEC, 0x67, 0x6D, 0x64, 0x44, 0x6B,  // U+1028
    0x6C, 0x61, 0x4A, 0x4B, 0x4C, 0x00, 0x48, 0x68,  // U+1030
    0x3B, 0x66, 0x73, 0x6A, 0x47, 0x53, 0x00, 0x00,  // U+1038
    0x00, 0x31, 0x32, 0x33, 0x34, 0x35, 0x36, 0x37,  // U+1040
    0x38, 0x39, 0x3F, 0x2F, 0xFC, 0xED, 0xA4, 0x5C,  // U+1048
    0x00, 0x00, 0x00, 0x00, 0x00, 0x00, 0x00, 0x00,  // U+1050
    0x00, 0x00, 0x3A, 0x00, 0x00, 0x00, 0x00, 0x00,  // U+1058
    0xFA, 0xA9, 0xBE, 0xA2, 0x46, 0xF6, 0xE4, 0xF9,  // U+1060
    0xC6, 0xD1, 0xFB, 0xF1, 0xB3, 0xB2, 0xD7, 0xB9,  // U+1068
    0xD6, 0xE5, 0xC5, 0xAC, 0xA6, 0xB4, 0xA8, 0xE9,  // U+1070
    0xDC, 0xE6, 0xC1, 0xC7, 0xAE, 0xDF, 0x4D, 0x4E,  // U+1078
    0x42, 0x60, 0x7E, 0xEE, 0xEF, 0xF4, 0xF3, 0xA7,  // U+1080
    0x49, 0xAA, 0x54, 0xD8, 0xD0, 0xF8, 0xF0, 0x45,  // U+1088
    0xBD, 0x40, 0x7C, 0x7B, 0x59, 0x55, 0xC9, 0xA5,  // U+1090
};

// The font codes are kept as characters below U+0100 and leave as UTF-8, not as single bytes: a
// code of 0x80 or more takes two bytes in the result.
std::string OV_CodeConverter::ConvertZawgyiToWinMyanmar(std::string_view strZawgyi) {
    std::u16string text = utf16(strZawgyi);
    for (auto& c : text) {
        // The subtraction is unsigned: a character below U+1000, such as a space, wraps to a huge
        // number and fails the same size test as one beyond the table. Both stay as they are.
        const std::size_t i = static_cast<std::size_t>(c) - firstLetter;
        if (i < std::size(winMyanmar) && winMyanmar[i]) c = winMyanmar[i];
    }
    return utf8(text);
}

// Expects text in the font encoding only: Latin letters are font codes as well, so a "u", 0x75,
// comes out as U+1000.
std::string OV_CodeConverter::ConvertWinMyanmarToZawgyi(std::string_view strWinMyanmar) {
    // The table turned round, with the code as the index, built on the first call. It holds
    // strings and not single characters, because some codes stand for two.
    static const auto letters = [] {
        std::array<std::u16string, 256> all;
        // Goes upwards and keeps the first letter found for a code, so 0x7B reads as U+1027.
        // Entries of 0 are no codes and are passed over.
        for (std::size_t i = 0; i < std::size(winMyanmar); ++i)
            if (auto& letter = all[winMyanmar[i]]; winMyanmar[i] && letter.empty())
                letter = static_cast<char16_t>(firstLetter + i);
        // Has to come after the loop, whose entry it replaces: the table has 0x30 for U+101D, but
        // 0x30 reads as U+1040, and U+101D is read from 0xEA below.
        all[0x30] = u"\u1040";
        all[0x51] = u"\u103d\u103a";
        all[0x52] = u"\u103c\u107d";
        all[0x57] = u"\u108a\u107d";
        all[0xEA] = u"\u101d";
        return all;
    }();
    std::u16string result;
    for (const char16_t c : utf16(strWinMyanmar))
        if (c < letters.size() && !letters[c].empty())
            result += letters[c];
        else
            result += c;
    return utf8(result);
}

// Only the lower 16 bits count: 0x11000 gives the same character as 0x1000.
std::string OV_CodeConverter::KeycodeToChar(int keyCode) {
    return utf8(std::u16string(1, static_cast<char16_t>(keyCode)));
}
