#pragma once
#include <string>
#include <string_view>

// Myanmar texts come in two encodings: Unicode, and Zawgyi, an older one on the same code points. What people write is
// stored and sent in Zawgyi; the string tables hold Unicode. See MMText for what is drawn.
class OV_CodeConverter {
public:
    enum class MyanmarFontType { Unicode, Zawgyi, None };

    static std::string ConvertUnicodeToZawgyi(std::string_view strUnicode);
    static std::string ConvertZawgyiToUnicode(std::string_view strZawgyi);
    // None: no Myanmar text, or one that is the same in both.
    static MyanmarFontType DetectEncoding(std::string_view input);

    // WinMyanmar is an 8-bit font encoding.
    static std::string ConvertZawgyiToWinMyanmar(std::string_view strZawgyi);
    static std::string ConvertWinMyanmarToZawgyi(std::string_view strWinMyanmar);
    static std::string KeycodeToChar(int keyCode);
    static std::string ConvertCountryToCode(std::string_view /*strCountryCode*/) { return {}; }
};
