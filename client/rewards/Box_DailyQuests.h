#pragma once
#include "client/core/Newest.h"
#include "client/core/OV_Resource.h"
#include "client/ui/BottomTabBox.h"

class DailyQuestItem;

// Today's quests, how far the player has come with each, and the time until there are new ones. Nothing counts before
// the list was fetched: so that happens at every login too.
class Box_DailyQuests : public BottomTabBox {
public:
    static Box_DailyQuests* instance() { return sceneSingleton<Box_DailyQuests>(); }

    using HUDBox::Show;
    void Show() override;
    void OnScriptEnable() override;
    void onBack() override;
    void LoadQuests();
    void LoadFromCache(const Json& quests);
    void CheckRemainingTime();
    void ReduceTime();
    void onUserAuthorised(bool) { LoadQuests(); }

    Ref<SceneObject> parentItems;
    Ref<FontSelector> txtNextQuest;
    Refs<DailyQuestItem> itemsList;
    std::int32_t remainingSecs = 0;

private:
    void callbackItems(const WebRequest& request);
    std::chrono::sys_days shownDay{};
    Newest newest;
};
