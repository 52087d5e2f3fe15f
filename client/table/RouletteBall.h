#pragma once
#include "engine/engine.h"
#include "engine/physics/WheelSpace.h"

// The ball in the wheel. It remembers the number of the last pocket that it fell into.
class RouletteBall : public Script {
public:
    static RouletteBall* instance() { return sceneSingleton<RouletteBall>(); }

    void Enter(WheelSpace&);
    void Reset();  // back to where it is thrown from
    void Throw();
    void Nudge();
    void Follow();  // after each step of the wheel

    Vec3 initialPos;
    std::int32_t num = -1;  // -1: none since the throw
    Ref<SceneObject> ball, shadow;

private:
    WheelSpace* space = nullptr;
};
