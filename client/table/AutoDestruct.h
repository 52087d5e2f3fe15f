#pragma once
#include "engine/engine.h"

// Destroys its object some time after the start.
class AutoDestruct : public Script {
public:
    void started() override;

    float DestructTime = 2;
};

// Moves its object under another one when it starts, and destroys the parent that it had.
class ParentChanger : public Script {
public:
    void started() override;

    Ref<SceneObject> mainParent;
};
