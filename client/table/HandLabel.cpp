#include "client/table/HandLabel.h"

#include <algorithm>

#include "client/cards/PokerHand.h"

std::string handText(const std::string& label) {
    HandValue value;
    return parseAnyCase(label, value) ? "ID_Hand_" + std::string(nameOf(value)) : label;
}

std::string inLowerCase(std::string label) {
    std::ranges::transform(label, label.begin(),
                           [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; });
    return label;
}
