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

    static std::u16string Uni2XP(std::u16string str);
    static std::u16string ZG2XP(std::u16string s);
    static std::u16string XP2ZG(std::u16string s);
    static std::u16string ShiftCodes(std::u16string s);
};
