#pragma once
#include "client/core/OV_Resource.h"
#include "client/ui/Menu.h"

class FriendRoomSelectionButton;

// The rooms in which friends play. The back-end is not asked for them, and no screen leads here.
class Menu_PlayWithFriends : public Menu {
public:
    void SetupMenu() override;
    void OnScriptEnable() override;
    void onBack() override;
    void onRefresh();

    Ref<SceneObject> parent, objNoData;
    Ref<UI_Button> btnRefresh;

private:
    void onFailedJoinRoom(bool);
    void onOperationResponse(const std::string& text);
};
