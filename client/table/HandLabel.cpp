/*
 * Turns a round's result label into a text key, a picture name or lower case, telling hands of
 * poker by parseAnyCase.
 */
#include "client/table/HandLabel.h"

#include <algorithm>

#include "client/cards/PokerHand.h"
#include "engine/interface/widgets.h"

std::string handText(const std::string& label) {
    HandValue value;
    return parseAnyCase(label, value) ? "ID_Hand_" + nameOf(value) : label;
}

void showRanking(Picture& picture, const std::string& label) {
    HandValue value;
    const bool bHand = parseAnyCase(label, value);
    picture.object().setActive(bHand);
    if (bHand) picture.sprite = "ranking-" + std::string(nameOf(value));
}

std::string inLowerCase(std::string label) {
    // Only A to Z move, by 32: 'A' (65) becomes 'a' (97), and bytes of other letters stay.
    std::ranges::transform(label, label.begin(),
                           [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; });
    return label;
}
