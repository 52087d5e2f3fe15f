#pragma once
#include "engine/engine.h"

// Keeps what was given back, off, for the next one who asks for the same layout.
class ObjectPool : public Script {
public:
    static ObjectPool* instance() { return sceneSingleton<ObjectPool>(); }

    // An item that is on, at this position with scale 1: an old one, or a new one when none is free.
    SceneObject& Spawn(std::string_view layout, Vec2 position = {});
    // Nothing happens to what the pool has not handed out.
    void Despawn(SceneObject& item);

private:
    struct Item {
        Ref<SceneObject> object;
        std::string layout;
        bool out;
    };
    std::vector<Item> items;
};
