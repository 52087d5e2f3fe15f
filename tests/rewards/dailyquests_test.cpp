/*
 * Counts rounds towards daily quests and moves the clock over midnight to see which day they
 * belong to. Progress starts anew with each local date, while a quest finished earlier is still
 * paid, once. Some tests move the back-end's clock and the phone's apart on purpose, so the order
 * of these steps matters.
 */
#include "client/core/GlobalVariables.h"
#include "client/rewards/Box_DailyQuests.h"
#include "client/rewards/DailyQuestItem.h"
#include "client/rewards/DailyQuestManager.h"
#include "client/rewards/Menu_DailyQuests.h"
#include "client/ui/MainMenuManager.h"
#include "tests/rewards/Hub.h"
#include "tests/support/Zone.h"

class Days : public Hub {};

// In New York clocks go ahead on the 8th of March, so that day has 23 hours.
TEST_F(Days, EachMidnightBringsNewQuests) {
    using namespace std::chrono;
    // Five hours behind UTC, with summer time from the second Sunday in March to the first in
    // November.
    const Zone newYork("EST5EDT,M3.2.0,M11.1.0");
    // Adds one round and returns the count with it, so the first play of a day gives 1.
    const auto plays = [] {
        DailyQuestManager::AddCompletionToDailyQuest("quest");
        return std::pair(DailyQuestManager::GetNumTimesCompleted("quest"), DailyQuestManager::Day());
    };
    const auto today = [](int day) { return sys_days(2026y / 3 / day).time_since_epoch().count(); };
    for (int day : {7, 8, 9, 10})
        for (int hour : {1, 23}) {
            // Local time to UTC: 5 hours are added before the change and 4 after it. 01:00 on the
            // 8th is 06:00 UTC, but 23:00 is 03:00 UTC of the 9th, only 21 hours later.
            const auto then = sys_days(2026y / 3 / day) + hours(hour + (day > 8 || (day == 8 && hour > 2) ? 4 : 5));
            // Rounded up, since a minute rounded down would stop short of the hour that is meant.
            passes(ceil<minutes>(then - phone.stage().utc()));
            EXPECT_EQ(phone.does(plays), std::pair(hour == 1 ? 1 : 2, today(day)));
        }
    // The shifts add up: the first puts the phone 400 days ahead, the second brings it back to the
    // right date. The count is 1 both times, so progress from before the wrong date isn't taken up
    // again.
    for (auto wrong : {days(400), -days(400)}) {  // the phone's date, for a while
        phone.does([&] { client().startedAt += wrong; });
        EXPECT_EQ(phone.does(plays).first, 1);
    }
}

TEST_F(Days, MidnightBringsNewQuestsToAnOpenBox) {
    phone.settlesIn();
    phone.does([] {
        // Five rounds finish this quest.
        for (int round = 0; round < 5; ++round)
            DailyQuestManager::AddCompletionToDailyQuest(DailyQuestType::tamrel_play);
    });
    phone.taps("btnDailyQuests");
    phone.waits(1);
    EXPECT_TRUE(phone.couldTap("btnClaim"));
    passes(std::chrono::hours(24));
    phone.waits(6);
    EXPECT_FALSE(phone.couldTap("btnClaim")) << "yesterday's has been paid";
}

TEST_F(Days, AClaimThatIsAnsweredAfterMidnightIsYesterdays) {
    const auto finishes = [] {
        for (int round = 0; round < 5; ++round)
            DailyQuestManager::AddCompletionToDailyQuest(DailyQuestType::tamrel_play);
    };
    phone.does(finishes);
    phone.taps("btnDailyQuests");
    phone.waits(1);
    // The back-end is already in the next day when the claim is sent, the phone isn't yet.
    phone.stage().skipped += std::chrono::hours(24);
    phone.does([&] {
        for (auto* row : the<Box_DailyQuests>().itemsList)
            if (row->dailyQuest.type == "tamrel_play") row->onClaim();
        // The phone's date changes before the answer can arrive, within the same call. That answer
        // must not mark today's quest, finished right after, as claimed.
        client().startedAt += std::chrono::hours(24);
        finishes();
    });
    phone.waits(3);
    phone.taps("btnClaim");
    phone.waits(1);
    // One payment for yesterday's quest and one for today's.
    EXPECT_EQ(payments("daily_quest", "credits"), 2);
}

// Phones wake before their line does, and the house may offer other quests by then.
TEST_F(Days, WhatWasFinishedIsPaidWhenTheLineIsBack) {
    phone.does([] {
        for (int round = 0; round < 5; ++round)
            DailyQuestManager::AddCompletionToDailyQuest(DailyQuestType::tamrel_play);
    });
    phone.losesConnection();
    // From now on the back-end lists only another quest, so the finished one can't be found there
    // when the line returns.
    phone.stage().services.instead = [](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        if (request.url.find("/daily_quests?") == std::string::npos) return {};
        return BackEnd::Answer{200, R"([{"_id": "new", "type": "tamrel_win", "num_times": 1}])"};
    };
    // Long enough to pass at least two midnights without a connection.
    passes(std::chrono::hours(60));
    phone.waits(30);
    phone.losesConnection(false);
    phone.waits(60);
    EXPECT_EQ(payments("daily_quest", "credits"), 1);
}

// The full screen of today's quests; no button leads to it.
TEST(DailyQuestsScreen, ListsThemAndCountsDown) {
    Phone phone;
    phone.signsIn();
    phone.does([] {
        MainMenuManager::instance()->DestroyBox();
        auto* menu = sceneSingleton<Menu_DailyQuests>();
        menu->ActivateMenu();
        menu->SetupMenu();
    });
    phone.waits(2);
    const auto rows = phone.does([] { return sceneSingleton<Menu_DailyQuests>()->itemsList.size(); });
    EXPECT_GT(rows, 0u);
    // One row for each quest that was loaded, and at least one, so an empty screen doesn't pass.
    EXPECT_EQ(rows, phone.does([] { return GlobalVariables::dataArrayDailyQuests.size(); }));
    const std::string before = phone.reads("txtNextQuest");
    phone.waits(5);
    // The text counts down to the next quests, so after a few seconds it must read differently.
    EXPECT_NE(phone.reads("txtNextQuest"), before);
    phone.picture("daily-quests-screen");
    phone.taps("btnBack");
    phone.waitsForObject("btnTamrel");
}
