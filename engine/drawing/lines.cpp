/*
 * Breaks text into lines no wider than a limit, in whatever unit the caller's function measures.
 * Each paragraph is cut into pieces at the places where a line may start: after a gap, or before a
 * Myanmar syllable, as that script doesn't put spaces between all words. Lines are filled piece by
 * piece, and a piece too wide for a line of its own is cut between letters. Positions are bytes,
 * but they come from decoded letters, so no letter is torn apart.
 */
#include "engine/drawing/lines.h"

#include <algorithm>
#include <utility>

namespace {

struct Letter {
    char32_t code = 0;
    std::size_t at = 0;
};

class Letters {
public:
    explicit Letters(std::string_view text) {
        for (std::size_t i = 0; i < text.size();) {
            const auto first = static_cast<unsigned char>(text[i]);
            const std::size_t length = first < 0x80 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
            // The first byte gives up its length bits and each further one adds six: E1 80 80
            // becomes 1, 40, 1000 (hexadecimal).
            char32_t code = length == 1 ? first : first & (0x7Fu >> length);
            for (std::size_t k = 1; k < length && i + k < text.size(); ++k)
                code = code << 6 | (static_cast<unsigned char>(text[i + k]) & 0x3Fu);
            all_.push_back({code, i});
            i += length;
        }
    }
    std::size_t size() const { return all_.size(); }
    std::size_t at(std::size_t i) const { return all_[i].at; }
    // Gives 0 beyond the end, so the rules below may look ahead; at() has no such guard.
    char32_t operator[](std::size_t i) const { return i < all_.size() ? all_[i].code : 0; }

private:
    std::vector<Letter> all_;
};

constexpr char32_t hiddenBreak = 0x200B, dotBelow = 0x1037, stacker = 0x1039, killer = 0x103A;

bool isGap(char32_t c) { return c == ' ' || c == hiddenBreak; }
// Vowel signs and tone marks are left out, so they stay with the letter that carries them.
bool beginsSyllable(char32_t c) { return (c >= 0x1000 && c <= 0x102A) || c == 0x103F || (c >= 0x104C && c <= 0x104F); }

}  // namespace

// Needs i to be at least 1. A gap belongs to the line before it, and a letter after the stacker
// hangs below the one before.
static bool mayStartLine(const Letters& text, std::size_t i) {
    const char32_t last = text[i - 1];
    if (isGap(text[i])) return false;
    if (isGap(last)) return true;
    if (!beginsSyllable(text[i]) || last == stacker) return false;
    // A dot below may stand between a letter and its killer. In 1019 103C 1014 103A the letter
    // 1014 is followed by the killer, so no line starts there.
    const char32_t next = text[text[i + 1] == dotBelow ? i + 2 : i + 1];
    return next != killer && next != stacker;  // else it closes the syllable before it
}

std::vector<LineStart> lineStarts(std::string_view text) {
    const Letters letters(text);
    std::vector<LineStart> starts;
    for (std::size_t i = 1; i < letters.size(); ++i)
        if (mayStartLine(letters, i)) starts.push_back({letters.at(i), isGap(letters[i - 1])});
    return starts;
}

// For nothing but spaces the search gives npos, and npos + 1 is 0: an empty view.
static std::string_view withoutGapAtEnd(std::string_view s) { return s.substr(0, s.find_last_not_of(' ') + 1); }

// As many letters of a word that is too long as fit, at least one.
static std::size_t lettersThatFit(std::string_view word, float limit,
                                  const std::function<float(std::string_view)>& widthOf) {
    const Letters letters(word);
    // Halves the range between a count that fits and one that doesn't; the whole word is known to
    // be too wide. With ten letters of which four fit, it tries 5, 3 and 4.
    std::size_t fits = 1, tooMany = letters.size();
    while (fits + 1 < tooMany) {
        const std::size_t middle = (fits + tooMany) / 2;
        (widthOf(word.substr(0, letters.at(middle))) <= limit ? fits : tooMany) = middle;
    }
    return fits < letters.size() ? letters.at(fits) : word.size();
}

static void breakParagraph(std::string_view text, float limit, const std::function<float(std::string_view)>& widthOf,
                           std::vector<std::string>& lines) {
    // An empty paragraph ends here too, as one empty line.
    if (widthOf(text) <= limit) {
        lines.emplace_back(text);
        return;
    }
    auto starts = lineStarts(text);
    // The end of the text closes the last piece.
    starts.push_back({text.size(), true});
    std::size_t begin = 0, gap = 0;  // of the line; of its last gap
    float width = 0;
    for (std::size_t from = 0, i = 0; i < starts.size();) {
        const auto piece = text.substr(from, starts[i].at - from);
        // The gap at the end of a piece may stick out. With a limit of 5 and letters of width 1,
        // "aa bb cc" gives "aa bb" and "cc".
        if (width + widthOf(withoutGapAtEnd(piece)) <= limit) {
            width += widthOf(piece);
            from = starts[i].at;
            if (starts[i].afterGap) gap = from;
            ++i;
            continue;
        }
        // The last gap is preferred, so that a word moves down whole; then the last syllable; then
        // a cut within the piece. At least one letter is taken, so the loop ends. After a return
        // to the gap, i steps back to measure the pieces behind it again.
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
    // With <= a line feed at the end adds an empty line, and an empty text gives one line.
    for (std::size_t from = 0; from <= text.size();) {
        const auto end = std::min(text.find('\n', from), text.size());
        breakParagraph(text.substr(from, end - from), limit, widthOf, lines);
        from = end + 1;
    }
    return lines;
}
