#pragma once
#include "client/ui/PoolObject.h"

enum class ChipType { OneK, TwoK, FiveK, TenK, TwentyK, FiftyK, HundredK, TwoHundredsK, FiveHundredsK };
inline constexpr int chipValues[] = {1000, 2000, 5000, 10'000, 20'000, 50'000, 100'000, 200'000, 500'000};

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
