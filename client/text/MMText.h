#pragma once
#include <string>
#include <string_view>

// The display form of Myanmar texts. The labels draw code points one after the other, so stacked consonants, medials
// and vowels have to become the presentation code points of the display font, in the order in which they are drawn.
class MMText {
public:
    enum { TEXT_ZAWGYI, TEXT_UNICODE, TEXT_XPartial };

    // A text by a person, in either encoding, as it goes on a label (with localisation off). Anything but Myanmar stays
    // as it is.
    static std::string shownText(std::string_view text);
    // The same text as it is stored and sent: in Zawgyi.
    static std::string storedText(std::string_view text);

    // `SamsungSafe` moves the result to the private-use range, `SyllabelBreak` marks where a line may break.
    static std::string processText(std::string_view text, int EncodedText, bool SamsungSafe, bool SyllabelBreak);

    // XP is the display form.
    static std::u16string Uni2XP(std::u16string str);
    static std::u16string ZG2XP(std::u16string s);
    static std::u16string XP2ZG(std::u16string s);
    static std::u16string ShiftCodes(std::u16string s);
    static std::string ZG2UNI(std::string_view s);

    static bool isTextZawGyiProbably(std::string_view) { return true; }
    static bool charIsEnter(char16_t c) { return c == u'\n'; }
    static bool charIsBreak(char16_t c) { return c == u' ' || c == u'\u200b' || c == u'\t'; }
    static bool isContain(std::u16string_view all, char16_t c) { return all.find(c) != all.npos; }
};
