#include <gtest/gtest.h>

#include "tests/variants/CardTable.h"

// The table of a player who is asked, to look at.
TEST(CardGameLooks, ARoundOfBetting) {
    CardTable table(3, 10000);
    const int leader = table.nextAsked();
    table.waits(1);
    table[leader].picture("tamrel-asked");
    table[(leader + 1) % 3].picture("tamrel-waits");
    table[leader].taps("btnAccept");
    table.waits(1.5);
    table[leader].picture("tamrel-accepted");
}
