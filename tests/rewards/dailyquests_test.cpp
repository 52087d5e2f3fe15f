#include <gtest/gtest.h>

#include "client/core/GlobalVariables.h"
#include "client/rewards/Menu_DailyQuests.h"
#include "client/ui/MainMenuManager.h"
#include "tests/support/Phone.h"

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
    EXPECT_EQ(rows, phone.does([] { return GlobalVariables::dataArrayDailyQuests.size(); }));
    const std::string before = phone.reads("txtNextQuest");
    phone.waits(5);
    EXPECT_NE(phone.reads("txtNextQuest"), before);
    phone.picture("daily-quests-screen");
    phone.taps("btnBack");
    phone.waitsForObject("btnTamrel");
}
