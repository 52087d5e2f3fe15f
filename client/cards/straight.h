#pragma once
#include <algorithm>

#include "client/core/OV_Utility.h"

// The straight test of a row of cards (pointers or handles to what has `points` and `rank`). The ace-high straight
// leaves highCard as it was.
template <class C>
bool OV_Utility::IsSequential(std::vector<C> cards, C& highCard) {
    std::vector<C> kept;
    for (auto& card : cards)
        if (std::none_of(kept.begin(), kept.end(), [&](auto& k) { return k->points == card->points; }))
            kept.push_back(card);
    std::stable_sort(kept.begin(), kept.end(), [](auto& a, auto& b) { return a->rank < b->rank; });
    const auto has = [&](int points) {
        return std::any_of(kept.begin(), kept.end(), [&](auto& k) { return k->points == points; });
    };
    if (has(1) && has(10) && has(11) && has(12) && has(13)) return true;
    for (std::size_t i = kept.size(), tries = 0; i-- > 4 && tries < 3; ++tries)
        if (kept[i]->points == kept[i - 4]->points + 4) {
            highCard = kept[i];
            return true;
        }
    return false;
}
