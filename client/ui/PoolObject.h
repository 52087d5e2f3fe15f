#pragma once
#include "engine/engine.h"

// What is taken from the pool and given back to it in place of being made and destroyed: rows, chips, floating texts.
// Started runs once for each instance; a row class has an Initialise of its own with the record to show.
class PoolObject : public Script {
public:
    virtual void Started() {}
    void Initialise() {}
    virtual void ObjectUpdate() {}
    virtual void OnSpawn() {}
    virtual void DeSpawn();
    virtual void DeSpawnWithScale(Vec3, float) {}
    virtual void Spawn();
    virtual void Spawn(float despawnTime);
    // Gives the item back that much later, if it is still on. It runs on whoever runs it.
    virtual Routine DeSpawn(float delay);
    virtual Routine DeSpawnWithDelay(float delay);

    void started() override { Started(); }
    void eachFrame() override { ObjectUpdate(); }
};
