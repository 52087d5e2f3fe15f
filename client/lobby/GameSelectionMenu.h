#pragma once
#include "client/ui/Menu.h"

class RoomInfoItem;

// The tables of the chosen game, by their stakes.
class GameSelectionMenu : public Menu {
public:
    void SetupMenu() override;
    void onBack() override;

    Ref<SceneObject> parentRoomsItem;
    Refs<RoomInfoItem> itemsList;
};
