/*
 * Fetches the day's quests, shows them as rows and counts down to the next day. Opening the box
 * draws the stored list first and then asks for a new one. A good answer replaces that list,
 * starts the countdown and redraws the rows. When the local day changes, the countdown asks again.
 */
#include "client/rewards/Box_DailyQuests.h"

#include <utility>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/catalogue/OV_DailyQuest.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Extensions.h"
#include "client/rewards/BonusTime.h"
#include "client/rewards/DailyQuestItem.h"
#include "client/rewards/DailyQuestManager.h"
#include "client/ui/Notices.h"
#include "client/ui/fillRows.h"
#include "engine/storage/dates.h"

SCRIPT(Box_DailyQuests, BottomTabBox, parentItems, txtNextQuest)

static constexpr BonusTime questDay{PlayerCustomData::LastDailyQuestDate};  // when it began

void Box_DailyQuests::OnScriptEnable() {
    BottomTabBox::OnScriptEnable();
    OV_Events::onUserAuthorised += {this, &Box_DailyQuests::onUserAuthorised};
    OV_Events::onUserRegistered += {this, &Box_DailyQuests::onUserAuthorised};
}

void Box_DailyQuests::Show() {
    BottomTabBox::Show();
    // The rows of the last answer fill the box while the new request is under way.
    LoadFromCache(GlobalVariables::dataArrayDailyQuests);
    LoadQuests();
}

void Box_DailyQuests::onBack() {
    BottomTabBox::onBack();
    // Stops the countdown; the next good answer starts it again.
    cancelCalls();
}

void Box_DailyQuests::LoadQuests() {
    // Without a login nothing is asked; the events of OnScriptEnable bring the request later.
    if (!OV_User::LoggedIn()) return;
    OV_DailyQuest::GetDailyQuests({"index", "asc", 0, 20, "title,description,images,credits,gems,num_times,type"},
                                  newest(this, &Box_DailyQuests::callbackItems).awaited())
        .letGo();
}

void Box_DailyQuests::callbackItems(const WebRequest& request) {
    if (request.responseCode != 200) return;  // the tables count with the list there is
    GlobalVariables::dataArrayDailyQuests = OV_Resource::LoadJArray(request.text);

    DailyQuestManager::BeginDay();
    // The start of the day is saved once: a second fetch on the same local day keeps the first
    // time.
    if (const auto began = questDay.Last(); !began || isOver(localDay(*began))) questDay.Save(client().utc());
    CheckRemainingTime();
    LoadFromCache(GlobalVariables::dataArrayDailyQuests);
}

void Box_DailyQuests::LoadFromCache(const Json& quests) {
    fillRows<OV_DailyQuest>(itemsList, &SpawnManager::SpawnDailyQuestItem, parentItems, quests);
}

// ---- until the next ones

void Box_DailyQuests::CheckRemainingTime() {
    // Must be set before ReduceTime runs. Otherwise the first tick would take the old value for a
    // change of day and fetch again.
    shownDay = localDay(client().utc());
    cancelCalls();  // with them the one that would make the box listen to the back key
    if (IsOpen()) MakeActive();
    // The cancelled calls include an earlier countdown, so that only one runs however often the
    // list is fetched.
    callEvery(1, 1, [this] { ReduceTime(); });
    ReduceTime();
}

// The new ones come to a box that is left open, too.
void Box_DailyQuests::ReduceTime() {
    remainingSecs = static_cast<std::int32_t>(untilTomorrow().count());
    txtNextQuest->Text(remainingSecs < 1 ? translated("ID_Ready")
                                         : translated("ID_NewQuestsAvailableIn") + "  " +
                                               OV_Extensions::toHumanReadableTimeLeft(remainingSecs));
    const auto today = localDay(client().utc());
    // The exchange stores the new day at once, so the ticks after midnight send one request and
    // not one each second.
    if (std::exchange(shownDay, today) != today) LoadQuests();
}
