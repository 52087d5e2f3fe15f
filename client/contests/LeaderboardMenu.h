#pragma once
#include "client/core/GlobalVariables.h"
#include "client/core/Request.h"
#include "client/ui/Menu.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_ToggleButton.h"

// The scores of single levels, from the time before the tables. Their requests send nothing, so none are listed.
class LeaderboardMenu : public Menu {
public:
    static LeaderboardMenu* instance() { return sceneSingleton<LeaderboardMenu>(); }

    void SetupMenu() override;
    void Started() override;
    void onBack() override;  // to the boss fight when the player came from there
    void onGlobal();
    void onFacebook();
    void onRefresh();
    void LoadLeaderboardData(LeaderboardType type);
    void callbackGlobal(const WebRequest&);
    void callbackLocal(const WebRequest&);
    void callbackFriends(const WebRequest&);
    void ShowLeaderboardDatas(const std::string& text);
    void CreateItems(const Json& results);
    void ClearItems();

    Ref<SceneObject> parentItems;
    Ref<UI_Button> btnRefresh;
    Ref<UI_ToggleButton> btnGlobal, btnFacebook;
    Ref<SceneObject> txtDataNotAvailable;
    Refs<PoolObject> itemsList;
    LeaderboardType leaderboardType = LeaderboardType::Global;

private:
    void ask(LeaderboardType, const std::string& friends);
};
