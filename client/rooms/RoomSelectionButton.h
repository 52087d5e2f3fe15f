#pragma once
#include "client/ui/PoolObject.h"
#include "online/rooms/RoomClient.h"

class FontSelector;
class UI_Button;

// A room of the lobby's list.
class RoomSelectionButton : public PoolObject {
public:
    void Initialise(int index, const RoomInfo& room);  // the index counts from 0
    virtual void onJoin();
    bool CanJoinRoom();  // with the money that the player has; tells him when not

    Ref<FontSelector> txtNo, txtName, txtNumPlayers, txtMinimumBet;
    Ref<UI_Button> btnJoin;
    Ref<SceneObject> objLock, objCoins, objGems;
    RoomInfo roomInfo;  // as it was when the row was filled
    int minBet = 0;

protected:
    void showRoom();  // its seats, its currency and its lock
    bool asksPassword();
};
