/*
 * Holds one named amount, zero and nameless until it is read from JSON.
 */
#pragma once
#include <string>

#include "engine/storage/json.h"

struct BetAmountItem {
    BetAmountItem() = default;
    explicit BetAmountItem(const Json&);

    std::string name;
    float amount = 0;
};
