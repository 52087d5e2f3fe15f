/*
 * Hands spawning and despawning on to the scene's ObjectPool, at once or after a delay.
 */
#include "client/ui/SpawnManager.h"

SCRIPT(OV_SpawnManager, Script)
SCRIPT(SpawnManager, OV_SpawnManager)

void OV_SpawnManager::DespawnObject(SceneObject* objTransform) {
    if (objTransform) the<ObjectPool>().Despawn(*objTransform);
}

void OV_SpawnManager::DespawnObject(SceneObject* objTransform, float delay) {
    // Holds a Ref, so an object destroyed during the delay arrives as null and is skipped.
    callLater(delay, [this, item = Ref(objTransform)] { DespawnObject(item); });
}

SceneObject* SpawnManager::SpawnAudioClipObj(Vec3 pos) { return &the<ObjectPool>().Spawn("AudioClipObj", pos.xy()); }
