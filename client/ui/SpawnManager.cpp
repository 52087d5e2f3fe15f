#include "client/ui/SpawnManager.h"

SCRIPT(OV_SpawnManager, Script)
SCRIPT(SpawnManager, OV_SpawnManager)

void OV_SpawnManager::DespawnObject(SceneObject* objTransform) {
    if (auto* pool = ObjectPool::instance(); pool && objTransform) pool->Despawn(*objTransform);
}

void OV_SpawnManager::DespawnObject(SceneObject* objTransform, float delay) {
    callLater(delay, [this, item = Ref(objTransform)] { DespawnObject(item); });
}

SceneObject* SpawnManager::SpawnAudioClipObj(Vec3 pos) {
    auto* pool = ObjectPool::instance();
    return pool ? &pool->Spawn("AudioClipObj", pos.xy()) : nullptr;
}
