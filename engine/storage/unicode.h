#pragma once
#include <string>
#include <string_view>

// Between UTF-8 and UTF-16 or UTF-32. What is not well formed becomes U+FFFD, so that the result always is.
std::u16string utf16(std::string_view);
std::string utf8(std::u16string_view);
std::u32string utf32(std::string_view);
std::string utf8(std::u32string_view);

std::string lower(std::string);              // Latin letters; all others stay as they are
std::string_view trimmed(std::string_view);  // without the blanks around it
