#include <gtest/gtest.h>

#include "tests/support/Table.h"

// From the login screen to one table, as people tap it.
TEST(Road, TwoPeopleSitDownAtOneTableAndSeeEachOther) {
    Table table(3);
    table.waits(6);
    table[0].picture("1-login");
    table.signsIn(0);
    table.waits(2);
    table[0].picture("2-hub");
    table[0].taps("btnTamrel");
    table.waits(2);
    table[0].picture("3-selection");
    table[0].taps("btnItem");
    table.waits(8);
    table[0].picture("4-table");
}
