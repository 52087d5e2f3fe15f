#pragma once
#include "client/rewards/DailyQuestItem.h"
#include "client/ui/Menu.h"

// Today's quests as a full screen. The lobby shows them in Box_DailyQuests.
class Menu_DailyQuests : public Menu {
public:
    void Started() override;
    void SetupMenu() override;
    void onBack() override;
    void ReduceTime();
    void callbackQuests(const WebRequest&);
    void LoadFromCache(const Json& rows);

    Ref<SceneObject> parentItems;
    Ref<FontSelector> txtNextQuest;
    Refs<DailyQuestItem> itemsList;
    std::chrono::system_clock::time_point remainingTime;  // when new quests come

private:
    void AskForQuests(bool bAwaited);
};
