/*
 * Two small scripts that act once at the start: one removes its object after a delay, the other
 * replaces its parent.
 */
#include "client/table/AutoDestruct.h"

SCRIPT(AutoDestruct, Script, DestructTime)
SCRIPT(ParentChanger, Script, mainParent)

void AutoDestruct::started() {
    callLater(DestructTime, [this] { object().destroy(); });
}

void ParentChanger::started() {
    // Remembered before the move, after which parent() names the new one.
    const Ref<SceneObject> before = object().parent();
    object().moveTo(mainParent ? *mainParent : *client().scene());
    if (before && before != object().parent()) before->destroy();
}
