/*
 * Gives an item back to the pool, at once or after a delay, and calls OnSpawn shortly after Spawn.
 */
#include "client/ui/PoolObject.h"

#include "client/ui/ObjectPool.h"

SCRIPT(PoolObject, Script, DeSpawn, OnSpawn)

void PoolObject::DeSpawn() { the<ObjectPool>().Despawn(object()); }

void PoolObject::Spawn() {
    callLater(0.05, [this] { OnSpawn(); });
}
void PoolObject::Spawn(float despawnTime) { run(DeSpawn(despawnTime)); }

Routine PoolObject::DeSpawn(float delay) {
    co_await seconds(delay);
    // An item turned off while the delay ran is not given back again.
    if (object().active()) DeSpawn();
}
Routine PoolObject::DeSpawnWithDelay(float delay) { return DeSpawn(delay); }
