/*
 * Rebuilds Myanmar text so that the signs of each letter follow it in one fixed order. The text is
 * walked once in UTF-16: codes of the display form are replaced by what they stand for, signs
 * gather in the current Letter, and the next letter or other character writes that one out and
 * starts a new one. Signs that are seen in front of their letter wait until it arrives.
 */
#include "engine/drawing/myanmar.h"

#include <algorithm>
#include <utility>

#include "engine/storage/unicode.h"

using std::u16string;
using std::u16string_view;

namespace {

constexpr char16_t stacker = 0x1039, killer = 0x103A;
constexpr u16string_view kinzi = u"\u1004\u103a\u1039";
// In the order in which they are written; the killer has no place of its own.
constexpr u16string_view signs =
    u"\u103b\u103c\u103d\u103e\u1031\u102d\u102e\u102f\u1030\u102b\u102c\u1032\u1036\u1037\u1038";

bool isIn(u16string_view set, char16_t c) { return set.find(c) != set.npos; }

// What a code of the display form stands for.
u16string meaning(char16_t code) {
    // Each key stands right behind a gap, so a search for a gap and the code cannot hit a code
    // inside some meaning: 0x1066 gives 1004 103a 1039 102e. A code without an entry means itself.
    static constexpr u16string_view others =  // the code, its meaning, a gap
        u" \u1033\u102f \u1034\u1030 \u1035\u102d\u1036 \u1057\u103a \u1058\u100c\u1039\u100c \u1059\u1014 "
        u"\u1060\u1039\u1000 \u1061\u1039\u1001 \u1062\u1039\u1002 \u1063\u1039\u1003 \u1064\u1004\u103a\u1039 "
        u"\u1065\u1004\u103a\u1039\u102d \u1066\u1004\u103a\u1039\u102e \u1067\u1004\u103a\u1039\u1036 "
        u"\u1068\u1039\u1005 \u1069\u1039\u1006 \u106a\u1039\u1007 \u106b\u1039\u1008 \u106c\u1009 \u106d\u100a "
        u"\u106e\u1039\u100b \u1070\u1039\u100c \u1071\u1039\u100d \u1072\u1039\u100e \u1073\u1039\u100e "
        u"\u1074\u1039\u100f \u1075\u1039\u1010 \u1076\u1039\u1010\u103d \u1077\u1039\u1011 \u1078\u1039\u1012 "
        u"\u1079\u1039\u1013 \u107a\u1039\u1014 \u107b\u1039\u1015 \u107c\u1039\u1016 \u107d\u1039\u1017 "
        u"\u107e\u1039\u1018 \u107f\u1039\u1019 \u1080\u103b \u1081\u103b\u103d \u1082\u103b\u103e "
        u"\u1083\u103b\u103d\u103e \u1084\u103c \u1085\u103c \u108c\u1039\u101c \u108d\u103d \u108e\u103d\u103e "
        u"\u108f\u103f \u1090\u103e \u1091\u103e \u1092\u103e\u102f \u1094\u1037 \u1095\u1037 ";
    const auto found = others.find(u16string{u' ', code});
    if (found == others.npos) return u16string{code};
    const auto from = found + 2;
    return u16string(others.substr(from, others.find(u' ', from) - from));
}

// A letter with all that hangs on it.
struct Letter {
    u16string above, stack, around;

    // Takes kinzi off first, then one stacked pair, and leaves the rest as signs: 1039 1010 103d
    // adds 1039 1010 to the stack and 103d to what is around it.
    void hang(u16string_view more) {
        if (more.starts_with(kinzi)) {
            above = kinzi;
            more.remove_prefix(kinzi.size());
        }
        if (more.starts_with(stacker)) {
            stack += more.substr(0, 2);
            // A stacker at the end of the text has nothing behind it, and removing more than there
            // is would be undefined.
            more.remove_prefix(std::min<std::size_t>(2, more.size()));
        }
        around += more;
    }
    u16string written() const;
};

u16string Letter::written() const {
    // What the display form draws alike; the left ones are in no word.
    static constexpr std::pair<u16string_view, u16string_view> alike[] = {
        {u"\u100d\u1039\u100b", u"\u100d\u1039\u100d"},
        {u"\u100e\u1039\u100e", u"\u100d\u1039\u100e"},
        {u"\u1025\u1039\u1016", u"\u1007\u1039\u1009"},
    };
    const bool killed = isIn(around, killer);
    u16string text = killed && stack == u"\u1025" ? u"\u1009" : stack;
    for (auto& [seen, meant] : alike)
        if (stack == seen) text = meant;
    text.insert(0, above);

    // The killer stays behind a long vowel; else it follows wa and ha, but not ya.
    char16_t last = 0;
    // `last` becomes the sign that the killer follows. Ha outdoes wa, and a long vowel with the
    // killer right behind it outdoes both: 103a 103d 103e is written as 103d 103e 103a.
    for (const char16_t sign : {u'\u103d', u'\u103e'})
        if (isIn(around, sign)) last = sign;
    for (const char16_t sign : {u'\u102b', u'\u102c'})
        if (around.find(u16string{sign, killer}) != around.npos) last = sign;
    if (killed && !last) text += killer;
    for (const char16_t sign : signs) {
        // A sign that was typed twice stays double, while several killers end as one.
        text.append(static_cast<std::size_t>(std::ranges::count(around, sign)), sign);
        if (killed && sign == last) text += killer;
    }
    return text;
}

}  // namespace

std::string inWritingOrder(std::string_view text) {
    // In UTF-8, U+1000 to U+1FFF begin with E1 and U+E000 to U+EFFF with EE; a text without these
    // bytes needs no work.
    if (text.find_first_of("\xE1\xEE") == text.npos) return std::string(text);
    const u16string all = utf16(text);
    const auto isShaped = [&](std::size_t i) { return i < all.size() && all[i] >= 0xE000 && all[i] <= 0xE09F; };
    const auto codeAt = [&](std::size_t i) {
        return i >= all.size() ? u'\0' : isShaped(i) ? static_cast<char16_t>(all[i] - 0xD000) : all[i];
    };
    const bool anyShaped = std::ranges::any_of(all, [](char16_t c) { return c >= 0xE000 && c <= 0xE09F; });
    u16string written, inFront;  // signs that the display form has in front of their letter
    Letter letter;
    for (std::size_t i = 0; i < all.size(); ++i) {
        const bool shaped = isShaped(i);
        const char16_t code = codeAt(i), next = codeAt(i + 1);
        if (anyShaped && (code == 0x200B || code == 0x200D)) continue;  // a line may break behind any syllable
        u16string read = shaped ? meaning(code) : u16string{code};
        const bool raBesideX = shaped && code == 0x1085 && next == u'x';  // stands behind its letter
        if (shaped && !raBesideX && (read == u"\u1031" || read == u"\u103c")) {
            inFront += read;
            continue;
        }
        // The stacked letter has to go along with its stacker, or it would begin a letter of its
        // own.
        if (code == stacker && next) {
            read += next;
            ++i;
        }
        i += raBesideX;
        // Kinzi of the display form comes behind its letter and hangs on it like a sign; plain
        // kinzi comes before its letter and is taken further down.
        if (read[0] == stacker || read[0] == killer || isIn(signs, read[0]) || (shaped && read.starts_with(kinzi))) {
            letter.hang(read);
            continue;
        }
        written += letter.written();
        letter = {};
        if (all.compare(i, kinzi.size(), kinzi) == 0 && i + kinzi.size() < all.size()) {
            letter.above = kinzi;
            i += kinzi.size();
            read = all[i];
        }
        letter.stack = read;
        // The signs that waited go to this letter and the store is emptied: 0xE031 0xE000 becomes
        // 1000 1031.
        letter.hang(std::exchange(inFront, {}));
    }
    return utf8(written + letter.written() + inFront);
}
