/*
 * Draws playing cards and their backs from vector shapes, chosen by name. A front is called suit,
 * underscore, rank, as "Heart_Ten"; a back is "CardBack" with an optional place after it. isCard
 * tells whether the tables here know a name, and drawCard relies on that. Shapes are collected as
 * SVG text and drawn in one go; the letter of the rank is written into the finished surface.
 */
#include "engine/drawing/cards.h"

#include <fmt/format.h>

#include <map>
#include <string_view>

#include "engine/drawing/fonts.h"
#include "engine/drawing/pictures.h"
#include "engine/drawing/vectors.h"

static const std::map<std::string_view, const char*> letters{
    {"Ace", "A"},   {"Two", "2"},  {"Three", "3"}, {"Four", "4"}, {"Five", "5"},  {"Six", "6"}, {"Seven", "7"},
    {"Eight", "8"}, {"Nine", "9"}, {"Ten", "10"},  {"Jack", "J"}, {"Queen", "Q"}, {"King", "K"}};

static const std::map<std::string_view, Colour> inks{{"Heart", {200, 30, 45, 255}},
                                                     {"Diamond", {200, 30, 45, 255}},
                                                     {"Spade", {26, 32, 34, 255}},
                                                     {"Club", {26, 32, 34, 255}}};

// The key is what follows "CardBack" in the name, with its underscore; the plain back has the
// empty key.
static const std::map<std::string_view, std::pair<const char*, const char*>> backs{
    // ground, and its darker rim
    {"", {"#9b2335", "#6f1424"}},          {"_Tournament", {"#2b3f7a", "#1b2a58"}},
    {"_Yangon", {"#9b2335", "#6f1424"}},   {"_NayPyiTaw", {"#1f6b63", "#124640"}},
    {"_Mandalay", {"#8a4a1c", "#5f300e"}}, {"_Pegu", {"#5b3a86", "#3c2460"}},
    {"_Taunggyi", {"#3d6b2a", "#274918"}}, {"_InnLay", {"#1f5f8a", "#123f60"}}};

static constexpr std::string_view backName = "CardBack";

// Both parts point into the given name, which must outlive them. Without an underscore the rank is
// empty, and letters has no such entry, so isCard refuses the name.
static std::pair<std::string_view, std::string_view> suitAndRank(std::string_view name) {
    const auto cut = name.find('_');
    return cut == name.npos ? std::pair(name, std::string_view())
                            : std::pair(name.substr(0, cut), name.substr(cut + 1));
}

bool isCard(const std::string& name) {
    if (name.starts_with(backName)) return backs.contains(std::string_view(name).substr(backName.size()));
    const auto [suit, rank] = suitAndRank(name);
    return inks.contains(suit) && letters.contains(rank);
}

// All cards are drawn on a field of 500 x 700.
static constexpr View field{500, 700, false};

static std::string plate(const char* top, const char* bottom, const char* edge) {
    // The border is 8 wide and lies half outside its rectangle, so it reaches from 1 to 499 across
    // and from 1 to 699 down, just inside the field.
    return fmt::format(
        "<defs><linearGradient id='p' x1='0%' y1='0%' x2='0%' y2='100%'><stop offset='0' stop-color='{}'/><stop "
        "offset='1' "
        "stop-color='{}'/></linearGradient></defs><rect x='5' y='5' width='490' height='690' rx='46' fill='url(#p)' "
        "stroke='{}' stroke-width='8'/>",
        top, bottom, edge);
}

static std::string placed(const std::string& shapes, float x, float y, float size) {  // of a 100 x 100 drawing
    // A size of 136 scales by 1.36, so the sign placed at 38 reaches to 174.
    return fmt::format("<g transform='translate({} {}) scale({})'>{}</g>", x, y, size / 100, shapes);
}

static Surface drawBack(std::string_view place, int width, int height) {
    const auto& [ground, rim] = backs.at(place);
    std::string shapes = plate("#fffdf6", "#efe9da", "#8d8673");
    shapes += fmt::format(
        "<rect x='30' y='30' width='440' height='640' rx='30' fill='{}' stroke='{}' stroke-width='8'/>", ground, rim);
    for (int line = 0; line < 11; ++line)  // a lattice of small diamonds
        for (int column = 0; column < 7; ++column) {
            // Centres run from 70 to 430 and from 65 to 635. Each path starts at its upper tip, 16
            // above the centre, and the outermost diamonds stay within the coloured ground.
            const int x = 70 + column * 60, y = 65 + line * 57;
            shapes +=
                fmt::format("<path d='M{} {}l13 16l-13 16l-13 -16z' fill='#f8cd62' fill-opacity='0.42'/>", x, y - 16);
        }
    shapes += fmt::format(
        "<circle cx='250' cy='350' r='112' fill='{}' stroke='#f8cd62' stroke-width='9'/>"
        "<circle cx='250' cy='350' r='92' fill='none' stroke='#f8cd62' stroke-opacity='0.5' stroke-width='4'/>",
        rim);
    shapes += placed(withValues(pictureOfPart("lotus"), {{"a", "#f8cd62"}, {"b", "#fff0bd"}}), 180, 275, 140);
    return drawVectors(shapes, field, width, height);
}

// The name must have passed isCard: the lookups use at, which throws for an unknown suit, rank or
// back.
Surface drawCard(const std::string& name, int width, int height) {
    if (name.starts_with(backName)) return drawBack(std::string_view(name).substr(backName.size()), width, height);
    const auto [suit, rank] = suitAndRank(name);
    const Colour ink = inks.at(suit);
    const std::string colour = fmt::format("#{:02x}{:02x}{:02x}", ink.r, ink.g, ink.b);
    const std::string sign = withValues(pictureOfPart("suit-" + std::string(suit)), {{"a", colour}});

    std::string shapes = plate("#ffffff", "#f3eee2", "#8d8673");
    shapes += placed(sign, 38, 268, 136);
    // Court cards carry a figure in the colour of the suit; the others repeat their sign in large.
    if (rank == "Jack" || rank == "Queen" || rank == "King")
        shapes += placed(withValues(pictureOfPart("court-" + std::string(rank)), {{"a", colour}}), 170, 358, 316);
    else
        shapes += placed(sign, 186, 372, 278);
    auto card = drawVectors(shapes, field, width, height);
    const bool wide = rank == "Ten", hangs = rank == "Jack";
    // "10" is the only rank with two characters and so gets values of its own, as does the J.
    writeInto(*card, letters.at(rank), {wide ? .275f : .215f, .2f}, wide ? .235f : hangs ? .215f : .255f, ink);
    return card;
}
