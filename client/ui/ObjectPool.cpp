/*
 * Hands out built layouts and takes them back: Spawn looks for an item of the same layout that is
 * not out before it builds one, and Despawn turns an item off and moves it to the pool's own
 * object.
 */
#include "client/ui/ObjectPool.h"

#include <algorithm>

SCRIPT(ObjectPool, Script)

SceneObject& ObjectPool::Spawn(std::string_view layout, Vec2 position) {
    // Entries whose object is gone are dropped first, so that the search cannot pick one and
    // `*item->object` below has an object.
    std::erase_if(items, [](auto& i) { return !i.object; });
    auto item = std::find_if(items.begin(), items.end(), [&](auto& i) { return !i.out && i.layout == layout; });
    if (item == items.end()) {
        auto& made = build(object(), layout);
        made.rect.position = position;
        items.push_back({&made, std::string(layout), true});
        return made;
    }
    item->out = true;
    auto& old = *item->object;  // as good as new: nothing of its last life moves it
    old.cancelTweens();
    old.tweenPosition({}, 0).cancel();
    old.tweenRotation(0, 0).cancel();
    old.rect.position = position;
    old.rotation = 0;
    old.scale = {1, 1};
    old.setActive(true);
    return old;
}

void ObjectPool::Despawn(SceneObject& object) {
    auto item = std::find_if(items.begin(), items.end(), [&](auto& i) { return i.out && i.object == &object; });
    // A second Despawn of the same object ends here too, since its out is already false.
    if (item == items.end()) return;
    item->out = false;
    object.setActive(false);
    object.moveTo(this->object());
}
