#pragma once
#include "engine/engine.h"

// The ball in the wheel. It remembers the number of the last pocket that it fell into.
class RouletteBall : public Script {
public:
    static RouletteBall* instance() { return sceneSingleton<RouletteBall>(); }

    void Reset();  // back to where it is thrown from
    void Show(Vec3 at);

    Vec3 initialPos{3.59f, 0.73f, 0};
    std::int32_t num = -1;  // -1: none since the throw
    Ref<SceneObject> ball, shadow;
};
