#pragma once
#include "client/ui/PoolObject.h"
#include "online/rooms/RoomClient.h"

class FontSelector;
class UI_Image;

// A participant of the room, and whether he is ready.
class PlayerInfo : public PoolObject {
public:
    void Initialise(const Player& player);

    Ref<UI_Image> imgProfile;
    Ref<FontSelector> txtName, txtCurrentCar, txtNoWon, txtNoLost, txtStatus;
};
