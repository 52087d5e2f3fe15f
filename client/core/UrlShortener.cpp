/*
 * Converts between numbers and base-62 texts, most significant digit first.
 */
#include "client/core/UrlShortener.h"

#include <algorithm>

// 125 is 2 * 62 + 1: "b" is appended, then "c", and reversing gives "cb". Zero and negative
// numbers give an empty text.
std::string UrlShortener::Encode(std::int32_t num) {
    std::string text;
    for (; num > 0; num /= BASE) text += ALPHABET[num % BASE];
    std::reverse(text.begin(), text.end());
    return text;
}

std::int32_t UrlShortener::Decode(std::string_view str) {
    std::uint32_t number = 0;  // wraps; what is not in the alphabet counts as -1
    for (char c : str) number = number * BASE + static_cast<std::uint32_t>(ALPHABET.find(c));
    return static_cast<std::int32_t>(number);
}
