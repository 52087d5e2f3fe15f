/*
 * Measures, breaks and draws text in two weights, with pictures in place of smileys and other
 * signs. Text is put into writing order, stripped of what can't be drawn and split into runs of
 * letters and signs; measuring and drawing share these steps, so they agree on what a line holds.
 * All threads share the open fonts behind a lock, while measured widths and broken lines are
 * remembered by each thread for itself.
 */
#include "engine/drawing/fonts.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <mutex>
#include <stdexcept>
#include <unordered_map>
#include <utility>

#include "engine/drawing/lines.h"
#include "engine/drawing/myanmar.h"
#include "engine/drawing/pictures.h"
#include "engine/interface/widgets.h"
#include "engine/storage/folders.h"
#include "engine/storage/unicode.h"

namespace {

constexpr int measuredAt = 64;         // pixels; widths grow with the size
constexpr float smallestRegular = 34;  // smaller letters are drawn bold, or they would not be read
// Entries in each cache of a thread; one that has grown beyond this is emptied as a whole.
constexpr std::size_t mostKept = 4000;
constexpr float capital = .66f;  // how high a letter is, of the font's size

// One for all clients, behind one lock: the font library must not be entered by two threads at once.
class Fonts {
public:
    Fonts() { TTF_Init(); }
    ~Fonts() {
        // The fonts must be closed while the library still runs.
        for (auto& [kind, open] : open_) TTF_CloseFont(open.font);
        TTF_Quit();
    }

    // Runs use on the font while the lock is held. So use must not call with() again, as the mutex
    // can't be locked twice by one thread, and must not keep the font, whose size the next caller
    // may change.
    template <class Use>
    auto with(bool bold, int pixels, Use use) {
        const std::scoped_lock lock(mutex_);
        // Text drawn at exactly 64 pixels shares the font that measures, which therefore needs no
        // change of size.
        auto& [font, size] = open_[{bold, pixels == measuredAt}];
        if (!font) {
            font = TTF_OpenFont(assetPath(bold ? "fonts/TableTalk-Bold.ttf" : "fonts/TableTalk-Regular.ttf").c_str(),
                                pixels);
            if (!font) throw std::runtime_error(TTF_GetError());
            TTF_SetFontHinting(font, TTF_HINTING_LIGHT_SUBPIXEL);
            TTF_SetFontScriptName(font, "Mymr");  // else a vowel may hang on the letter before its own
        } else if (size != pixels) {
            TTF_SetFontSize(font, pixels);
        }
        size = pixels;
        return use(font);
    }

private:
    std::mutex mutex_;
    struct Open {
        TTF_Font* font = nullptr;
        int pixels = 0;
    };
    // A font takes a third of a megabyte, in each size that is open. So there is one for each weight that changes its
    // size as needed, and one that measures.
    std::map<std::pair<bool, bool>, Open> open_;
};

Fonts& fonts() {
    // Made at the first use, which C++ guards against two threads arriving together.
    static Fonts all;
    return all;
}

}  // namespace

// ---- smileys and other signs

static bool isPlain(std::string_view text) {
    // Bytes of longer UTF-8 letters fail whether char is signed or not: they are negative or above
    // 127. A line feed fails too.
    return std::ranges::all_of(text, [](char c) { return c >= ' ' && c < 127; });
}

static bool isDrawn(char32_t code) {
    // The regular weight answers for both, and the font is asked only when there is no picture.
    return !pictureOfSign(code).empty() ||
           fonts().with(false, measuredAt, [&](TTF_Font* font) { return TTF_GlyphIsProvided32(font, code) != 0; });
}

std::string drawable(std::string_view text) {
    if (isPlain(text)) return std::string(text);
    constexpr char32_t joiner = 0x200D;  // means something between Myanmar letters only
    std::u32string result;
    bool dropped = false;  // the one before
    for (char32_t code : utf32(text)) {
        if (code < ' ' && code != '\n') code = ' ';
        // An empty result counts as ending in a space, so a gap after something dropped at the
        // very start goes too.
        const char32_t last = result.empty() ? ' ' : result.back();
        const bool idle = code == joiner && (dropped || last < 0x1000 || last > 0x109F);
        // With X standing for a sign that can't be drawn, "a X b" becomes "a b": the second space
        // follows a dropped sign and a space. Double spaces that were in the text already stay.
        if (idle || (code != '\n' && !isDrawn(code)))
            dropped = true;
        else if (!std::exchange(dropped, false) || code != ' ' || last != ' ')  // no double gap
            result += code;
    }
    return utf8(result);
}

namespace {

struct Piece {
    std::string letters, picture;  // one of them
};

constexpr float signAdvance = 1.2f, signSide = 1.08f;  // of the font's size

}  // namespace

static std::vector<Piece> piecesOf(std::string_view text) {
    const std::string line = drawable(inWritingOrder(text));
    if (isPlain(line)) return {{line, ""}};
    // The last piece is the open one for letters. A sign fills it, adds its picture and opens
    // another, so two signs in a row leave an empty piece between them, which is erased at the
    // end.
    std::vector<Piece> pieces(1);
    std::u32string letters;
    for (const char32_t code : utf32(line)) {
        const auto& picture = pictureOfSign(code);
        if (picture.empty()) {
            // A piece is part of a single line, so a line feed counts as a space here.
            letters += code == '\n' ? U' ' : code;
            continue;
        }
        pieces.back().letters = utf8(std::exchange(letters, {}));
        pieces.push_back({"", picture});
        pieces.emplace_back();
    }
    pieces.back().letters = utf8(letters);
    std::erase_if(pieces, [](auto& piece) { return piece.letters.empty() && piece.picture.empty(); });
    return pieces;
}

// ---- lines

TextStyle styleOf(const Label& label) { return {label.font == "title" || label.size < smallestRegular, label.size}; }

// Widths at a font size of 1, by the text and a last character for the weight. One entry serves
// all sizes: 160 pixels at 64 are kept as 2.5, which makes 90 at size 36.
static thread_local std::unordered_map<std::string, float> widths;
static thread_local std::unordered_map<std::string, std::vector<std::string>> broken;

float textWidth(std::string_view text, const TextStyle& style) {
    if (text.empty()) return 0;
    // Emptied before the entry is looked up, or the iterator below would dangle.
    if (widths.size() > mostKept) widths.clear();
    auto [known, isNew] = widths.try_emplace(std::string(text) + (style.bold ? '\1' : '\0'));
    if (isNew)
        for (auto& piece : piecesOf(text))
            known->second +=
                !piece.picture.empty() ? signAdvance : fonts().with(style.bold, measuredAt, [&](TTF_Font* font) {
                    int width = 0;
                    TTF_SizeUTF8(font, piece.letters.c_str(), &width, nullptr);
                    return static_cast<float>(width) / measuredAt;
                });
    return known->second * style.size;
}

// The result lies in this thread's cache. It stays valid until a later call on the thread empties
// the cache, so it is not to be kept.
const std::vector<std::string>& linesOf(const Label& label, float width) {
    const auto style = styleOf(label);
    if (broken.size() > mostKept) broken.clear();
    // The text comes last, after a letter that ends the numbers, so no text can be mistaken for
    // part of them.
    const auto key = std::to_string(width) + ' ' + std::to_string(style.size) + (style.bold ? 'b' : 'r') + label.text;
    auto [known, isNew] = broken.try_emplace(key);
    // Two percent of the width stay free: a width of 500 is broken at 490. Measuring fills the
    // other cache, so the entry found here stays in place.
    if (isNew)
        known->second = breakLines(drawable(inWritingOrder(label.text)), .98f * width,
                                   [&](std::string_view s) { return textWidth(s, style); });
    return known->second;
}

float textHeight(const Label& label, float width) {
    const std::size_t lines = label.wrap ? linesOf(label, width).size() : 1;
    return lineHeight(styleOf(label)) * static_cast<float>(lines);
}

Surface drawLine(const std::string& text, bool bold, int pixels, Colour c) {
    // Takes the lock anew for each run of letters, so it must be called outside of with().
    const auto write = [&](const std::string& letters) {
        return fonts().with(bold, pixels, [&](TTF_Font* font) {
            return adopt(TTF_RenderUTF8_Blended(font, letters.c_str(), {c.r, c.g, c.b, c.a}));
        });
    };
    const auto pieces = piecesOf(text);
    if (pieces.empty()) return {};
    if (pieces.size() == 1 && pieces[0].picture.empty()) return write(pieces[0].letters);

    const auto size = static_cast<float>(pixels);
    const int advance = static_cast<int>(std::lround(signAdvance * size)),
              side = static_cast<int>(std::lround(signSide * size));
    const int baseline = fonts().with(bold, pixels, [](TTF_Font* font) { return TTF_FontAscent(font); });
    std::vector<std::pair<Surface, SDL_Rect>> drawn;
    // Beginning with the height of a space makes a line of signs alone as high as one of letters.
    int width = 0, height = write(" ")->h;
    for (auto& piece : pieces) {
        const bool isSign = !piece.picture.empty();
        auto part = isSign ? drawPicture(piece.picture, side, side, 1) : write(piece.letters);
        if (!part) continue;
        SDL_Rect place{width, 0, 0, 0};
        // The sign stands in the middle of its advance and of a capital's height. At 100 pixels it
        // is 108 wide in an advance of 120, so it begins 6 to the right, and its top is 33 + 54 =
        // 87 above the baseline.
        if (isSign)
            place = {width + (advance - side) / 2, baseline - static_cast<int>(capital * size / 2) - side / 2, 0, 0};
        width += isSign ? advance : part->w;
        height = std::max(height, part->h);
        drawn.emplace_back(std::move(part), place);
    }
    auto line = makeSurface(width, height);
    for (auto& [part, place] : drawn) {
        // The pixels are copied with their alpha. Blending them onto an empty surface would darken
        // the soft edges of the letters.
        SDL_SetSurfaceBlendMode(part.get(), SDL_BLENDMODE_NONE);
        SDL_BlitSurface(part.get(), nullptr, line.get(), &place);
    }
    return line;
}

static SDL_Rect inkOf(const SDL_Surface& s) {
    // Begins inside out, so that the first pixel with an alpha above 60 sets all four edges;
    // fainter ones don't count. Without such a pixel, width and height don't come out positive.
    SDL_Rect ink{s.w, s.h, 0, 0};
    int right = 0, bottom = 0;
    for (int y = 0; y < s.h; ++y)
        for (int x = 0; x < s.w; ++x)
            if (row(s, y)[x] >> 24 > 60) {
                ink.x = std::min(ink.x, x);
                ink.y = std::min(ink.y, y);
                right = std::max(right, x + 1);
                bottom = std::max(bottom, y + 1);
            }
    ink.w = right - ink.x;
    ink.h = bottom - ink.y;
    return ink;
}

void writeInto(SDL_Surface& on, const std::string& text, Vec2 centre, float height, Colour colour) {
    // The height asked for is that of a capital, so the font must be larger: a third of a picture
    // 200 high takes a font of about 100 pixels.
    auto line =
        drawLine(text, true, std::max(6, static_cast<int>(height * static_cast<float>(on.h) / capital)), colour);
    if (!line) return;
    // The surface has room above and below the letters, which would push them off the centre if it
    // were centred whole.
    auto ink = inkOf(*line);
    SDL_Rect to{static_cast<int>(std::lround(centre.x * static_cast<float>(on.w) - static_cast<float>(ink.w) / 2)),
                static_cast<int>(std::lround(centre.y * static_cast<float>(on.h) - static_cast<float>(ink.h) / 2)), 0,
                0};
    SDL_BlitSurface(line.get(), &ink, &on, &to);
}
