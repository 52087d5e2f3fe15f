#pragma once
#include "client/ui/PoolObject.h"
#include "online/rooms/RoomClient.h"

class FontSelector;

// A player of the dice table among the places of the summary.
class DiceScoreItem : public PoolObject {
public:
    void Initialise(int rank, const Player& player);

    Refs<SceneObject> objTrophies;  // of the first three places
    Ref<FontSelector> txtName, txtScores;
};
