#pragma once
#include "client/ui/PoolObject.h"

enum class ChipType { OneK, TwoK, FiveK, TenK, TwentyK, FiftyK, HundredK, TwoHundredsK, FiveHundredsK };

// One chip in the pot or on its way.
class Chip : public PoolObject {
public:
    void enabled() override;
    void Initialise(ChipType);
    void MoveChip(Vec3 newPos);
    void DestroyChip();

    Ref<Picture> image;
    ChipType chipType{};
    int chipValue = 0;  // in coin units
};
