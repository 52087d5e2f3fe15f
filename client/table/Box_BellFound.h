/*
 * Declares the box for keys won; Show starts the routine that animates it.
 */
#pragma once
#include "engine/engine.h"

class FontSelector;

// The keys that a won hand brings.
class Box_BellFound : public Script {
public:
    static Box_BellFound* instance() { return sceneSingleton<Box_BellFound>(); }

    void started() override;
    void Show(int numKeys);
    Routine ShowBellBehaviour();

    Ref<FontSelector> txtNumKeys;
    // origPos is taken from the box in started.
    Vec2 finalPos, origPos;
    Ref<SceneObject> transformBox;
};
