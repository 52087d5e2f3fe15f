#include <gtest/gtest.h>

#include "client/table/RouletteWheel.h"
#include "online/backend/Accounts.h"
#include "tests/variants/CardTable.h"

// A visitor of a lively house. What he sees stands at the head of the README: docs/pictures.md tells how it gets there.
TEST(FirstPage, ShowsTheGame) {
    CardTable table(5, 10000);
    Accounts(table.backEnd()).moveIn();
    const int asked = table.nextAsked();
    table.waits(1);
    table[asked].picture("first-page-2");

    Phone visitor(table.table.stage);
    visitor.signsIn();
    visitor.waits(5);
    EXPECT_EQ(visitor.reads("txtNumPlayers"), "5");
    visitor.picture("first-page-1");

    visitor.drags({540, 500}, {540, 1300});
    visitor.taps("Roulette");
    visitor.waits(1);
    visitor.taps("btnChip200");
    visitor.taps("Odd");
    visitor.taps("btnSpin");
    visitor.waitsUntil([] { return RouletteWheel::instance()->bSpinning; });
    visitor.waitsUntil([] { return !RouletteWheel::instance()->bSpinning; });
    visitor.waits(1.5);
    visitor.picture("first-page-3");
}
