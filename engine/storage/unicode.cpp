/*
 * Converts between UTF-8 and UTF-16 or UTF-32, one code point at a time, and has small helpers for
 * ASCII letters and blanks. Decoding shortens a view from the front, and append() encodes onto the
 * end of a string. Each round of the decoding loops uses up at least one byte, so they end on
 * malformed input, too.
 */
#include "engine/storage/unicode.h"

static constexpr char32_t replacement = 0xFFFD;

// Takes one character off the front.
static char32_t next(std::string_view& text) {
    const auto lead = static_cast<unsigned char>(text[0]);
    // 0x80 to 0xC1 are continuation bytes or begin overlong forms, and from 0xF5 on the code would
    // pass 0x10FFFF. Length 0 marks both as bad.
    const std::size_t length = lead < 0x80   ? 1
                               : lead < 0xC2 ? 0
                               : lead < 0xE0 ? 2
                               : lead < 0xF0 ? 3
                               : lead < 0xF5 ? 4
                                             : 0;
    // The mask keeps the payload of the lead byte. E2 82 AC: E2 & 0x0F is 2, then 0x82, then
    // 0x20AC, the euro sign.
    char32_t code = length == 1 ? lead : lead & (0x7F >> length);
    std::size_t i = 1;
    while (i < length && i < text.size() && (text[i] & 0xC0) == 0x80) code = code << 6 | (text[i++] & 0x3F);
    // A broken sequence loses only the bytes that fitted; decoding goes on at the one that did
    // not.
    text.remove_prefix(i);
    // The least code that needs each length. E0 80 80 decodes to 0, which is below 0x800, and is
    // refused as overlong.
    static constexpr char32_t least[] = {0, 0, 0x80, 0x800, 0x10000};
    const bool good =
        length && i == length && code >= least[length] && code <= 0x10FFFF && (code < 0xD800 || code > 0xDFFF);
    return good ? code : replacement;
}

std::u16string utf16(std::string_view text) {
    std::u16string result;
    result.reserve(text.size());
    while (!text.empty()) {
        char32_t code = next(text);
        // U+1F600 leaves 0xF600: the upper ten bits give D83D, the lower ten DE00.
        if (code >= 0x10000) {
            code -= 0x10000;
            result += static_cast<char16_t>(0xD800 + (code >> 10));
            code = 0xDC00 + (code & 0x3FF);
        }
        result += static_cast<char16_t>(code);
    }
    return result;
}

std::u32string utf32(std::string_view text) {
    std::u32string result;
    while (!text.empty()) result += next(text);
    return result;
}

static void append(std::string& result, char32_t code) {
    const auto more = [&](char32_t bits) { result += static_cast<char>(0x80 | (bits & 0x3F)); };
    if (code < 0x80) {
        result += static_cast<char>(code);
    } else if (code < 0x800) {
        result += static_cast<char>(0xC0 | code >> 6);
        more(code);
    } else if (code < 0x10000) {
        result += static_cast<char>(0xE0 | code >> 12);
        more(code >> 6);
        more(code);
    } else {
        result += static_cast<char>(0xF0 | code >> 18);
        more(code >> 12);
        more(code >> 6);
        more(code);
    }
}

std::string utf8(std::u32string_view text) {
    std::string result;
    result.reserve(text.size() * 3);
    for (const char32_t code : text) append(result, code);
    return result;
}

std::string utf8(std::u16string_view text) {
    std::string result;
    // Three bytes for each unit are enough: a pair of surrogates takes four for its two units.
    result.reserve(text.size() * 3);
    for (std::size_t i = 0; i < text.size(); ++i) {
        char32_t code = text[i];
        if (code >= 0xD800 && code <= 0xDFFF) {
            const char32_t second = i + 1 < text.size() ? text[i + 1] : 0;
            // A high half counts only with a low half right after it. A lone one is replaced, and
            // the unit after it is read on its own.
            const bool pair = code < 0xDC00 && second >= 0xDC00 && second <= 0xDFFF;
            code = pair ? 0x10000 + ((code - 0xD800) << 10) + (second - 0xDC00) : replacement;
            i += pair;
        }
        append(result, code);
    }
    return result;
}

std::string lower(std::string text) {
    for (char& c : text)
        if (c >= 'A' && c <= 'Z') c = static_cast<char>(c - 'A' + 'a');
    return text;
}

std::string_view trimmed(std::string_view text) {
    static constexpr std::string_view blank = " \t\r\n\v\f";
    const auto from = text.find_first_not_of(blank);
    // Text of nothing but blanks must end here, as substr throws when it starts at npos.
    return from == text.npos ? "" : text.substr(from, text.find_last_not_of(blank) + 1 - from);
}
