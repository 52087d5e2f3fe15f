#pragma once
#include "client/ui/PoolObject.h"

// The amount that floats over a seat when its money moves.
class DamageText : public PoolObject {
public:
    void Intialise(std::int64_t val, int position);  // 0: drifts to the left, 1: to the right

    Ref<Label> txtDamage;
};
