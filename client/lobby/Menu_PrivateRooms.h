#pragma once
#include "client/ui/Menu.h"

class RoomSelectionButton;

// The rooms that players with the same build of the game have opened.
class Menu_PrivateRooms : public Menu {
public:
    void SetupMenu() override;
    void onBack() override;
    void onCreate();
    void onRefresh() { UpdateRooms(); }
    void UpdateRooms();

    Ref<SceneObject> parent;
    Ref<SceneObject> objEmpty;  // shown while there is no room to list
    Ref<UI_Button> btnCreate, btnRefresh;
    Refs<RoomSelectionButton> roomList;
};
