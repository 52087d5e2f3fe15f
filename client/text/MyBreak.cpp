/*
 * Marks the syllables of display-form Myanmar text with a zero-width space behind each, and turns
 * text so marked back into Unicode. parser goes over its input once and mends the result as it
 * grows: a base letter gets a mark at once, and a later sign that belongs to it moves that mark or
 * removes the one before. XPartial2Unicode needs those marks: it sorts the signs of a syllable
 * into a Syllable and writes them in Unicode order on meeting the mark. Both choose their steps by
 * the class numbers of classReturner and classReturner2.
 */
#include "client/text/MyBreak.h"

#include <utility>

using std::u16string;
using std::u16string_view;

static constexpr char16_t breaks = 0x200B, joins = 0x200D;  // of no width

enum Class { Other = -1, Base, Behind, Before, Asat, Virama, Kinzi };

int MyBreak::classReturner(char16_t ch) {
    static constexpr u16string_view bases = u"\u1059\u1023\u1024\u1025\u1026\u1027\u1029\u102a\u104c\u104d\u104e\u104f";
    static constexpr u16string_view behind =
        u"\u103b\u103d\u103e\u1057\u1060\u1061\u1062\u1063\u1068\u1069\u106a\u106b\u1074\u1075\u1077\u1078\u1079\u107a"
        u"\u107b\u107c\u107d\u107e\u107f\u108c\u106e\u106f\u1070\u1071\u1072\u1073\u1080\u1081\u1082\u1083\u108d\u108e"
        u"\u1090\u1092\u102b\u102c\u102d\u102e\u102f\u1030\u1032\u1033\u1034\u1036\u1037\u1038\u108f\u104a\u104b\u1091"
        u"\u1035\u1094\u1095)";
    static constexpr u16string_view before = u"\u103c\u1085\u1084\u1086\u1087\u1088\u1089\u108a\u108b\u1031";
    if ((ch >= 0x1000 && ch <= 0x1021) || exists(bases, ch)) return Base;
    if (exists(behind, ch)) return Behind;
    if (exists(before, ch)) return Before;
    if (ch == 0x103A) return Asat;
    if (ch == 0x1039) return Virama;
    return ch >= 0x1064 && ch <= 0x1067 ? Kinzi : Other;
}

// Puts the character behind the last consonant and takes that consonant's syllable into the one before.
static void joinLast(u16string& text, char16_t c) {
    // Signs written ahead of the consonant go along with it. So U+1000, mark, U+1004, mark with an
    // asat becomes U+1000 U+1004 U+103A and a mark: the one in between is erased. The text has to
    // hold at least two units, the last being a mark.
    std::size_t consonant = text.size() - 2;
    while (consonant > 0 && MyBreak::classReturner(text[consonant - 1]) == Before) --consonant;
    text.insert(text.size() - 1, 1, c);
    if (consonant > 0 && text[consonant - 1] == breaks) text.erase(consonant - 1, 1);
}

u16string MyBreak::parser(u16string_view s) {
    u16string text;
    const auto fromEnd = [&](std::size_t k) -> char16_t& { return text[text.size() - k]; };
    // Puts the sign in the place of the final mark and adds a new mark, so the last unit has to be
    // one.
    const auto intoLast = [&](char16_t c) {
        fromEnd(1) = c;
        text += breaks;
    };
    for (const char16_t c : s) {
        const int kind = classReturner(c);
        const std::size_t size = text.size();
        switch (kind) {
            case Base:
                text += c;
                text += breaks;
                break;
            case Behind:
                // A sign with no letter before it is left out.
                if (size == 0) break;
                if (fromEnd(1) == breaks) text.pop_back();
                text += c;
                text += breaks;
                break;
            case Asat:
                // fromEnd(4) is read next, so four units are the least; an asat that comes earlier
                // is not written.
                if (size < 4) break;
                if (classReturner(fromEnd(4)) == Kinzi) {
                    // The mark between the kinzi and the letter that takes the asat becomes a
                    // joiner, so that no line breaks there.
                    fromEnd(3) = joins;
                    intoLast(c);
                } else if (classReturner(fromEnd(2)) != Base) {
                    intoLast(c);
                } else {
                    joinLast(text, c);
                }
                break;
            case Virama:
            case Kinzi:
                if (size < 3) break;
                if (classReturner(fromEnd(3)) != Behind) {
                    joinLast(text, c);
                } else if (size > 4 && classReturner(fromEnd(4)) == Before) {
                    if (fromEnd(5) == breaks) fromEnd(5) = joins;
                    intoLast(c);
                } else if (size > 3 && fromEnd(4) == breaks) {
                    fromEnd(4) = joins;
                    intoLast(c);
                }
                break;
            // Signs written ahead of their letter and all other characters get no mark, so they
            // stay with what follows.
            default:
                text += c;
        }
    }
    return text;
}

// ---- back to Unicode

static constexpr u16string_view stacked =
    u"\u1060\u1061\u1062\u1063\u1068\u1069\u106a\u106b\u1074\u1075\u1077\u1078\u1079\u107a\u107b\u107c\u107d\u107e"
    u"\u107f\u108c\u106e\u106f\u1070\u1071\u1072\u1073";
// Goes with the list above position by position: U+1075 is tenth there and U+1010 tenth here. Both
// have to be lengthened together. Two letters stand twice, as they have two stacked shapes.
static constexpr u16string_view unstacked =
    u"\u1000\u1001\u1002\u1003\u1005\u1006\u1007\u1008\u100f\u1010\u1011\u1012\u1013\u1014\u1015\u1016\u1017\u1018"
    u"\u1019\u101c\u100b\u100b\u100c\u100d\u100d\u100e";

// 0 base, 1 medials, 2 vowels, 3 asat, virama and U+1057, 4 stacked letters, 5 kinzi, 6 tones, 7
// joiners, 8 U+1092, which is a medial and a vowel in one, 9 whatever is left, 10 the syllable
// mark.
int MyBreak::classReturner2(char16_t ch) {
    if (ch == breaks) return 10;
    if (classReturner(ch) == Base) return 0;
    if (exists(u"\u1080\u1081\u1082\u1083\u1084\u1085\u108d\u108e\u1090\u1091", ch)) return 1;
    if (exists(u"\u1031\u102b\u102c\u102d\u102e\u102f\u1030\u1032\u1033\u1034\u1036\u1035\u108f", ch)) return 2;
    if (exists(u"\u103a\u1039\u1057", ch)) return 3;
    if (exists(stacked, ch)) return 4;
    if (ch >= 0x1064 && ch <= 0x1067) return 5;
    if (exists(u"\u1037\u1094\u1095\u1038", ch)) return 6;
    if (ch == joins || ch == 0x200C) return 7;
    return ch == 0x1092 ? 8 : 9;
}

u16string MyBreak::NormalizeCon(char16_t c) { return {c == 0x1059 ? u'\u1014' : c}; }
u16string MyBreak::NormalizeTones(char16_t c) { return {c == 0x1038 ? c : u'\u1037'}; }

u16string MyBreak::NormalizeVowels(char16_t c) {
    switch (c) {
        case 0x1033:
        case 0x1092:
            return u"\u102f";
        case 0x1034:
            return u"\u1030";
        case 0x1035:
            return u"\u102d\u1036";
        case 0x1057:
            return u"\u103a";
        case 0x1094:
        case 0x1095:
            return u"\u1037";
        case 0x108F:
            return u"\u103f";
        default:
            return {c};
    }
}

u16string MyBreak::NormalizeMesials(char16_t c) {
    switch (c) {
        case 0x1080:
            return u"\u103b";
        case 0x1081:
            return u"\u103b\u103d";
        case 0x1082:
            return u"\u103b\u103e";
        case 0x1083:
            return u"\u103b\u103d\u103e";
        case 0x1084:
        case 0x1085:
            return u"\u103c";
        case 0x108D:
            return u"\u103d";
        case 0x108E:
            return u"\u103d\u103e";
        case 0x1090:
        case 0x1091:
            return u"\u103e";
        default:
            return {c};
    }
}

u16string MyBreak::NormalizeStackers(char16_t c) {
    const auto at = stacked.find(c);
    return {at == stacked.npos ? c : unstacked[at]};
}

// The sequence of the result comes from the first argument. What p holds beyond that list is lost,
// so a character that a Normalize method newly yields has to be added to it.
u16string MyBreak::Regulate(u16string_view order, u16string_view p) {
    u16string result;
    for (const char16_t c : order)
        if (exists(p, c)) result += c;
    return result;
}
u16string MyBreak::RegulateVowels(u16string_view p) {
    return Regulate(u"\u1031\u102d\u102e\u1032\u102f\u1030\u1036\u102c\u102b\u103a\u103f", p);
}
u16string MyBreak::RegulateMesials(u16string_view p) { return Regulate(u"\u103b\u103c\u103d\u103e", p); }

namespace {

// What has been read of one syllable.
struct Syllable {
    u16string consonants, killed, stack, tones, medials, vowels, vowelsBehindStack;
    bool kinzi = false, behindStack = false;

    // Consonants U+1021 U+1002 with a kinzi give U+1021 U+1004 U+103A U+1039 U+1002; U+1015 U+1005
    // with U+1005 in the stack give U+1015 U+1005 U+1039 U+1005. Closed consonants and tones come
    // last, and a syllable with a consonant ends in a new mark.
    u16string written() const {
        u16string text;
        if (consonants.size() == 1)
            text += consonants;
        else if (consonants.size() > 1 && kinzi)
            text += consonants[0] + u16string(u"\u1004\u103a\u1039") + consonants[1];
        else if (consonants.size() > 1 && !stack.empty())
            text += consonants[0] + MyBreak::RegulateVowels(vowels) + consonants[1] + u'\u1039' + stack[0];
        text += MyBreak::RegulateMesials(medials);
        if (!vowels.empty()) text += MyBreak::RegulateVowels(behindStack ? vowelsBehindStack : vowels);
        for (const char16_t c : killed) text += {c, u'\u103a'};
        text += tones;
        if (!consonants.empty()) text += breaks;
        return text;
    }
};

}  // namespace

u16string MyBreak::XPartial2Unicode(u16string_view s) {
    u16string text;
    Syllable now;
    for (std::size_t i = 0; i < s.size(); ++i) {
        const char16_t c = s[i], next = i + 1 < s.size() ? s[i + 1] : u'\0';
        const int kind = classReturner2(c);
        switch (kind) {
            // A consonant with a virama or asat behind it closes the syllable. It goes to killed,
            // for which written() adds the asat, so case 3 stores that sign only behind a vowel.
            case 0:
                (next == 0x1039 || next == 0x103A ? now.killed : now.consonants) += NormalizeCon(c);
                break;
            case 1:
                now.medials += NormalizeMesials(c);
                break;
            case 2:
                (now.behindStack ? now.vowelsBehindStack : now.vowels) += NormalizeVowels(c);
                break;
            case 3:
                if (i > 0 && classReturner2(s[i - 1]) == 2) now.vowels += u'\u103a';
                break;
            case 4:
                now.stack += NormalizeStackers(c);
                now.behindStack = true;
                break;
            // The four kinzi shapes differ in the vowel they carry: U+1064 has none.
            case 5:
                if (c == 0x1065) now.vowels += u'\u102d';
                if (c == 0x1066) now.vowels += u'\u102e';
                if (c == 0x1067) now.vowels += u'\u1036';
                now.kinzi = true;
                break;
            case 6:
                now.tones += NormalizeTones(c);
                break;
            case 7:
                break;
            case 8:
                now.medials += u'\u103e';
                now.vowels += u'\u102f';
                break;
            default:
                // exchange empties now for the next syllable. The mark itself is not copied, since
                // written() sets its own; other characters are.
                text += std::exchange(now, {}).written();
                if (kind == 9) text += c;
        }
    }
    // A last syllable without a mark is still held in now; after a mark this adds nothing.
    return text + now.written();
}

u16string MyBreak::decode(u16string_view s) {
    u16string text(s);
    // Units below U+1041 wrap around: U+0020 becomes 0xEFDF.
    for (auto& c : text) c = static_cast<char16_t>(c - 0x1041);
    return text;
}
