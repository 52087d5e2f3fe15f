/*
 * Lists today's quests with a countdown to the next ones. Started already asks for the list if the
 * user is logged in; SetupMenu shows the cached rows, or asks itself if there are none. Both
 * requests end in callbackQuests, which stores the list in GlobalVariables, where
 * DailyQuestManager reads it too, and then fills the rows.
 */
#include "client/rewards/Menu_DailyQuests.h"

#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Extensions.h"
#include "client/rewards/BonusTime.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/fillRows.h"

SCRIPT(Menu_DailyQuests, Menu, parentItems, txtNextQuest)

void Menu_DailyQuests::Started() {
    Menu::Started();
    if (OV_User::LoggedIn()) AskForQuests(false);
}

// With everything that the rows and the counters of quests read.
void Menu_DailyQuests::AskForQuests(bool bAwaited) {
    Reply to = answerTo(this, &Menu_DailyQuests::callbackQuests);
    // The manager finds a quest by its type and judges it finished by num_times, so neither may
    // drop out of the fields.
    OV_DailyQuest::GetDailyQuests({"index", "asc", 0, 20, "title,description,images,credits,gems,num_times,type"},
                                  bAwaited ? std::move(to).awaited() : std::move(to).quietly())
        .letGo();
}

void Menu_DailyQuests::SetupMenu() {
    Menu::SetupMenu();
    // Kept as a fixed moment, so ReduceTime works out the time left anew and a late tick adds no
    // drift.
    remainingTime = client().utc() + untilTomorrow();
    if (GlobalVariables::dataArrayDailyQuests.empty()) {
        AskForQuests(true);
    } else {
        LoadFromCache(GlobalVariables::dataArrayDailyQuests);
    }
    callEvery(0, 1, [this] { ReduceTime(); });
}

void Menu_DailyQuests::ReduceTime() {
    txtNextQuest->Text(
        translated("New Quests available in\n{0}", {OV_Extensions::toHumanReadableTimeLeft(remainingTime)}));
}

void Menu_DailyQuests::callbackQuests(const WebRequest& request) {
    // A failed reply leaves the cached list and the rows as they are.
    if (request.responseCode != 200) return;
    GlobalVariables::dataArrayDailyQuests = OV_Resource::LoadJArray(request.text);
    LoadFromCache(GlobalVariables::dataArrayDailyQuests);
}

void Menu_DailyQuests::LoadFromCache(const Json& rows) {
    fillRows<OV_DailyQuest>(itemsList, &SpawnManager::SpawnDailyQuestItem, parentItems, rows);
}

void Menu_DailyQuests::onBack() {
    DestroyMenu();
    the<MainMenuManager>().CreateMenu(MenuType::MainMenu);
}
