#include "client/text/OV_CodeConverter.h"

#include "engine/engine.h"

std::string OV_CodeConverter::ConvertUnicodeToZawgyi(std::string_view text) { NOT_BUILT(std::string(text)); }
std::string OV_CodeConverter::ConvertZawgyiToUnicode(std::string_view text) { NOT_BUILT(std::string(text)); }
OV_CodeConverter::MyanmarFontType OV_CodeConverter::DetectEncoding(std::string_view) {
    NOT_BUILT(MyanmarFontType::None);
}
std::string OV_CodeConverter::ConvertZawgyiToWinMyanmar(std::string_view text) { NOT_BUILT(std::string(text)); }
std::string OV_CodeConverter::ConvertWinMyanmarToZawgyi(std::string_view text) { NOT_BUILT(std::string(text)); }
std::string OV_CodeConverter::KeycodeToChar(int) { NOT_BUILT({}); }
