#include "client/table/HandLabel.h"

#include <algorithm>
#include <charconv>

#include "client/cards/PokerHand.h"
#include "engine/scene/client.h"

int handValueOf(const std::string& label) {
    if (HandValue value; parseAnyCase(label, value)) return static_cast<int>(value);
    int value = 0;
    const auto* end = label.data() + label.size();
    const auto read = std::from_chars(label.data(), end, value);
    if (read.ec == std::errc() && read.ptr == end) return value;
    client().log(label + " can't be casted");
    return static_cast<int>(HandValue::HighCard);
}

std::string handText(const std::string& label) {
    HandValue value;
    return parseAnyCase(label, value) ? "ID_Hand_" + std::string(nameOf(value)) : label;
}

std::string inLowerCase(std::string label) {
    std::ranges::transform(label, label.begin(),
                           [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; });
    return label;
}

std::string rankingPicture(int handvalue) {
    const auto name = nameOf(static_cast<HandValue>(handvalue));
    return name.empty() ? "ranking" : "ranking-" + std::string(name);
}
