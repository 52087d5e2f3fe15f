#pragma once
#include "client/ui/Menu.h"

class RoomInfoItem;

// The tables of the chosen game, by their stakes.
class GameSelectionMenu : public Menu {
public:
    void SetupMenu() override;
    void onBack() override;
    void onHowToPlay();

    Ref<SceneObject> parentRoomsItem;
    Ref<UI_Button> btnHowToPlay;
    Refs<RoomInfoItem> itemsList;
    Ref<FontSelector> txtTitle;
};
