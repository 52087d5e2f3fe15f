#include "engine/drawing/lines.h"

#include <algorithm>
#include <utility>

namespace {

struct Letter {
    char32_t code = 0;
    std::size_t at = 0;
};

// The texts are shaped already: letters stand in the order in which they are drawn, some in a private copy of the
// Myanmar block.
class Letters {
public:
    explicit Letters(std::string_view text) {
        for (std::size_t i = 0; i < text.size();) {
            const auto first = static_cast<unsigned char>(text[i]);
            const std::size_t length = first < 0x80 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
            char32_t code = length == 1 ? first : first & (0x7Fu >> length);
            for (std::size_t k = 1; k < length && i + k < text.size(); ++k)
                code = code << 6 | (static_cast<unsigned char>(text[i + k]) & 0x3Fu);
            all_.push_back({code >= 0xE000 && code <= 0xE09F ? code - 0xD000 : code, i});
            i += length;
        }
    }
    std::size_t size() const { return all_.size(); }
    std::size_t at(std::size_t i) const { return all_[i].at; }
    char32_t operator[](std::size_t i) const { return i < all_.size() ? all_[i].code : 0; }

private:
    std::vector<Letter> all_;
};

constexpr char32_t hiddenBreak = 0x200B, stacker = 0x1039, killer = 0x103A;

bool among(char32_t c, std::u32string_view set) { return set.find(c) != set.npos; }
bool isGap(char32_t c) { return c == ' ' || c == hiddenBreak; }
bool isConsonant(char32_t c) {
    return (c >= 0x1000 && c <= 0x102A) || c == 0x103F || c == 0x1059 || (c >= 0x104C && c <= 0x104F);
}
bool standsBefore(char32_t c) { return among(c, U"\u1031\u103C\u1084"); }  // drawn before its consonant
bool isDotBelow(char32_t c) { return c == 0x1037 || c == 0x1094; }
bool closesSyllable(char32_t c) {
    return c == killer || c == stacker || c == 0x1058 || c == 0x108C || (c >= 0x1060 && c <= 0x107F);
}

}  // namespace

static bool mayStartLine(const Letters& text, std::size_t i) {
    if (isGap(text[i])) return false;
    std::size_t before = i;
    while (before > 0 && text[before - 1] == hiddenBreak) --before;
    const char32_t last = before > 0 ? text[before - 1] : U' ';
    if (last == ' ') return true;
    if (standsBefore(last) || last == stacker) return false;
    if (standsBefore(text[i])) return true;
    if (!isConsonant(text[i])) return before < i && text[i] < 0x1000;
    std::size_t next = i + 1;  // a killed or stacked consonant still belongs to the syllable before it
    while (text[next] == hiddenBreak || isDotBelow(text[next])) ++next;
    return !closesSyllable(text[next]);
}

std::vector<LineStart> lineStarts(std::string_view text) {
    const Letters letters(text);
    std::vector<LineStart> starts;
    for (std::size_t i = 1; i < letters.size(); ++i)
        if (mayStartLine(letters, i)) starts.push_back({letters.at(i), isGap(letters[i - 1])});
    return starts;
}

static std::string_view withoutGapAtEnd(std::string_view s) { return s.substr(0, s.find_last_not_of(' ') + 1); }

// As many letters of a word that is too long as fit, at least one.
static std::size_t lettersThatFit(std::string_view word, float limit,
                                  const std::function<float(std::string_view)>& widthOf) {
    const Letters letters(word);
    std::size_t fits = 1, tooMany = letters.size();
    while (fits + 1 < tooMany) {
        const std::size_t middle = (fits + tooMany) / 2;
        (widthOf(word.substr(0, letters.at(middle))) <= limit ? fits : tooMany) = middle;
    }
    return fits < letters.size() ? letters.at(fits) : word.size();
}

static void breakParagraph(std::string_view text, float limit, const std::function<float(std::string_view)>& widthOf,
                           std::vector<std::string>& lines) {
    if (widthOf(text) <= limit) {
        lines.emplace_back(text);
        return;
    }
    auto starts = lineStarts(text);
    starts.push_back({text.size(), true});
    std::size_t begin = 0, gap = 0;  // of the line; of its last gap
    float width = 0;
    for (std::size_t from = 0, i = 0; i < starts.size();) {
        const auto piece = text.substr(from, starts[i].at - from);
        if (width + widthOf(withoutGapAtEnd(piece)) <= limit) {
            width += widthOf(piece);
            from = starts[i].at;
            if (starts[i].afterGap) gap = from;
            ++i;
            continue;
        }
        std::size_t end = gap > begin ? gap : from;
        if (end == begin) end = begin + lettersThatFit(piece, limit, widthOf);
        lines.emplace_back(withoutGapAtEnd(text.substr(begin, end - begin)));
        begin = from = gap = end;
        width = 0;
        while (i > 0 && starts[i - 1].at > begin) --i;
    }
    if (begin < text.size()) lines.emplace_back(text.substr(begin));
}

std::vector<std::string> breakLines(std::string_view text, float limit,
                                    const std::function<float(std::string_view)>& widthOf) {
    std::vector<std::string> lines;
    for (std::size_t from = 0; from <= text.size();) {
        const auto end = std::min(text.find('\n', from), text.size());
        breakParagraph(text.substr(from, end - from), limit, widthOf, lines);
        from = end + 1;
    }
    return lines;
}
