#pragma once
#include <string>
#include <string_view>

// The display form of Myanmar texts, which the string tables hold: stacked consonants, medials and vowels as single
// code points, in the order in which they are seen. Labels take it, and plain Unicode as well.
class MMText {
public:
    enum { TEXT_ZAWGYI, TEXT_UNICODE, TEXT_XPartial };

    // A text by a person, in either encoding, as it goes on a label (with localisation off): in Unicode.
    static std::string shownText(std::string_view text);
    // The same text as it is stored and sent: in Zawgyi, unless that could not be told from Unicode and read back.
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
