#include <gtest/gtest.h>

#include "client/table/AvaterManager.h"
#include "client/text/FontSelector.h"
#include "tests/table/People.h"

static int seatsFilled() {
    int filled = 0;
    for (auto& seat : AvaterManager::instance()->avaters)
        if (seat && seat->myPlayer() && seat->anchor) ++filled;
    return filled;
}

TEST(Table, EverybodySeesAllSeatsAndHisOwnBelow) {
    People people(3);
    people.waits(3);
    for (std::size_t i = 0; i < people.size(); ++i) {
        EXPECT_EQ(people[i].does(seatsFilled), 3) << i;
        const auto below = people[i].does([] {
            auto* seats = AvaterManager::instance();
            return seats->myAvater->anchor->rect.position == Vec2(-414, -640);
        });
        EXPECT_TRUE(below) << i;
    }
}
