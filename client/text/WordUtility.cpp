/*
 * Masks listed insults in a text, and separately builds a regular expression that finds a word in
 * look-alike spellings. ReplaceBadWords searches the text as it was given; only if that finds
 * nothing does it search a second form, brought into writing order. Both searches go through
 * masked, which tries the whole list and lets isWhole reject matches inside a longer word. The
 * pattern builder takes no part in the masking.
 */
#include "client/text/WordUtility.h"

#include <array>

#include "client/text/MMText.h"
#include "client/text/OV_CodeConverter.h"
#include "engine/drawing/myanmar.h"
#include "engine/storage/unicode.h"

// In this order: what an earlier word has masked is not found again.
static constexpr std::u16string_view badWords[] = {
    u"sa pa",
    u"lee",
    u"ball",
    u"dog",
    u"ass",
    u"fuck",
    u"fck",
    u"stupid",
    u"idiot",
    // the Myanmar ones in Zawgyi
    u"\u1031\u1001\u103c\u1038",
    u"\u1031\u103b\u1019\u1090\u102d\u102f\u1038",
    u"\u1031\u1019\u101b\u102d\u102f\u1038",
    u"\u101c\u102d\u102f\u1038",
    u"\u101c\u102e\u1038",
    u"\u1019\u1004\u1039\u1038\u1031\u1019",
    u"\u1019\u1031\u1021",
    u"\u1016\u102c",
    u"\u1031\u1005\u102c\u1000\u1039",
    u"\u1005\u1015",
    u"\u1005\u1015\u1010\u1039",
    u"\u1005\u1015\u1000\u1039",
    u"\u1016\u102f\u1010\u1039",
    u"\u1031\u1006\u102c\u1000\u1039",
    // and in Unicode
    u"\u1001\u103d\u1031\u1038",
    u"\u1019\u103c\u1031\u101b\u102d\u102f\u1038",
    u"\u1019\u1031\u101b\u102d\u102f\u1038",
    u"\u101c\u102d\u102f\u1038",
    u"\u101c\u102e\u1038",
    u"\u1019\u1004\u103a\u1038\u1019\u1031",
    u"\u1019\u1021\u1031",
    u"\u1016\u102c",
    u"\u1005\u1031\u102c\u1000\u103a",
    u"\u1005\u1015",
    u"\u1005\u1015\u1010\u103a",
    u"\u1005\u1015\u1000\u103a",
    u"\u1016\u102f\u1010\u103a",
    u"\u1006\u1031\u102c\u1000\u103a",
};

// In Zawgyi these stand before their letter: with them the next word begins.
static bool beginsInZawgyi(char16_t sign) {
    return sign == 0x1031 || sign == 0x103b || (sign >= 0x107e && sign <= 0x1084);
}

// A part of another word is none: "pass", "football". A Myanmar one goes on with the signs of its last letter.
static bool isWhole(std::u16string_view text, std::size_t at, std::u16string_view word, bool bZawgyi) {
    // Setting bit 0x20 folds capitals onto small letters, so one range test covers both; past the
    // end the 0 counts as no letter.
    const auto isLetter = [&](std::size_t i) {
        const char16_t c = i < text.size() ? text[i] | 0x20 : 0;
        return c >= u'a' && c <= u'z';
    };
    const std::size_t end = at + word.size();
    // A Latin word needs a non-letter or the edge of the text on both sides, so "dog7" still
    // counts. For a Myanmar word only what follows matters.
    if (word[0] < 128) return !(at > 0 && isLetter(at - 1)) && !isLetter(end);
    const char16_t next = end < text.size() ? text[end] : 0;
    // Must come before the range test below: these signs lie within its ranges and would wrongly
    // count as part of the last letter.
    if (bZawgyi && beginsInZawgyi(next)) return true;
    return !((next >= 0x102b && next <= 0x103e) || (next >= 0x105a && next <= 0x1097));
}

static std::string masked(std::string_view data, int& badWordCount) {
    badWordCount = 0;
    std::u16string text = utf16(data);
    // The encoding is detected once for the whole text and affects only where a word ends; the
    // words of both encodings are searched for either way.
    const bool bZawgyi = OV_CodeConverter::DetectEncoding(data) == OV_CodeConverter::MyanmarFontType::Zawgyi;
    for (auto word : badWords) {
        bool found = false;
        for (std::size_t at = 0; (at = text.find(word, at)) != text.npos; at += word.size())
            if (isWhole(text, at, word, bZawgyi)) {
                // One star for each UTF-16 unit keeps the length, so "dog" becomes "***" and the
                // position stays valid for the next search.
                text.replace(at, word.size(), word.size(), u'*');
                found = true;
            }
        badWordCount += found;
    }
    // Without a match the input goes back as it came, not converted to UTF-16 and back.
    return badWordCount ? utf8(text) : std::string(data);
}

std::string WordUtility::ReplaceBadWords(std::string_view data, int& badWordCount) {
    const std::string text = masked(data, badWordCount);
    // This second call sets the count anew. If it finds something, the caller gets the whole text
    // in the reordered form, not only the masked words changed.
    if (badWordCount) return text;
    // The signs of a letter read the same in whatever order they were typed, and Zawgyi has several forms of some.
    const std::string seen = masked(inWritingOrder(MMText::shownText(data)), badWordCount);
    return badWordCount ? seen : text;
}

// Joins one piece for each UTF-16 unit: "ab" gives "[a A @][b B I3 l3 i3]". What is not a small
// Latin letter, capitals included, becomes a class of its own.
std::string WordUtility::ExpandBadWordToIncludeIntentionalMisspellings(std::string_view word) {
    // Indexed by the distance from "a", so the 26 entries must stay in alphabetical order.
    static constexpr std::array<std::string_view, 26> spellings = {
        "[a A @]",
        "[b B I3 l3 i3]",
        "(?:[c C \\(]|[k K])",
        "[d D]",
        "[e E 3]",
        "(?:[f F]|[ph pH Ph PH])",
        "[g G 6]",
        "[h H]",
        "[i I l ! 1]",
        "[j J]",
        "(?:[c C \\(]|[k K])",
        "[l L 1 ! i]",
        "[m M]",
        "[n N]",
        "[o O 0]",
        "[p P]",
        "[q Q 9]",
        "[r R]",
        "[s S $ 5]",
        "[t T 7]",
        "[u U v V]",
        "[v V u U]",
        "[w W vv VV]",
        "[x X]",
        "[y Y]",
        "[z Z 2]",
    };
    std::string pattern;
    for (const char16_t c : utf16(word)) {
        if (c >= u'a' && c <= u'z')
            pattern += spellings[c - u'a'];
        else
            pattern += "[" + utf8({&c, 1}) + "]";
    }
    return pattern;
}
