#pragma once
#include "client/ui/PoolObject.h"

// The amount that floats over a seat when its money moves.
class DamageText : public PoolObject {
public:
    void Intialise(std::int64_t val);

    Ref<Label> txtDamage;
};
