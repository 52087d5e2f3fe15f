/*
 * Opens the daily quests and the emojis on all three phones and waits until one of the players is
 * asked. On his phone both boxes must be closed, and the answer button must refuse a tap at first
 * and take it 0.6 seconds later.
 */
#include <gtest/gtest.h>

#include "client/rewards/Box_DailyQuests.h"
#include "client/table/Box_Emojis.h"
#include "client/ui/Box_BottomBar.h"
#include "client/variants/TableQuestion.h"
#include "tests/support/Table.h"

// Whoever is asked sees the table, whatever he was busy with, and what he taps just then is no answer.
struct Question {
    GameType game;
    const char* answer;
};
class Questions : public testing::TestWithParam<Question> {};

static bool isBusy() { return the<Box_DailyQuests>().IsOpen() || the<Box_Emojis>().IsOpen(); }
static bool isAsked() {
    for (auto* question : client().root.below<TableQuestion>(false))
        if (question->IsAsked()) return true;
    return false;
}

TEST_P(Questions, ComeWithTheTable) {
    Table people(3, GetParam().game);
    people.sits(0, 2);
    people.waits(4);
    for (int i = 0; i < 3; ++i)
        people[i].does([] {
            the<Box_BottomBar>().onDailyQuests();
            the<Box_Emojis>().Show();
        });
    int asked = -1;
    // Goes forward in the smallest steps of the stage, so that the question is caught while its
    // button still refuses taps; a longer wait could skip that moment.
    for (double time = 0; asked < 0 && time < 60; time += Stage::slice) {
        people.waits(Stage::slice);
        for (int i = 0; i < 3; ++i)
            if (people[i].does(isAsked)) asked = i;
    }
    ASSERT_GE(asked, 0);
    EXPECT_FALSE(people[asked].does(isBusy));
    EXPECT_FALSE(people[asked].couldTap(GetParam().answer));
    people.waits(0.6);
    EXPECT_TRUE(people[asked].couldTap(GetParam().answer));
    // Some phone that was not asked must still have a box open, or closing them on all phones
    // would pass too.
    int busy = 0;
    for (int i = 0; i < 3; ++i) busy += people[i].does(isBusy);
    EXPECT_GT(busy, 0);
}
INSTANTIATE_TEST_SUITE_P(Each, Questions,
                         testing::Values(Question{GameType::Tamrel, "btnAccept"},
                                         Question{GameType::ShanKoeMee, "btnPlaceBet"},
                                         Question{GameType::DiceTraditional, "btnRoll"}),
                         [](auto& info) { return nameOf(info.param.game); });
