/*
 * Shifts an object by a share of its own size, half a second after it is enabled or whenever it is
 * asked to.
 */
#include "client/ui/ContentSizeTopper.h"

#include "engine/interface/placement.h"

SCRIPT(ContentSizeTopper, Script, bBottom, bLeft, AssignPosition)

void ContentSizeTopper::enabled() {
    callLater(0.5, [this] { AssignPosition(); });
}

void ContentSizeTopper::AssignPosition(bool bAnimated) {
    const Vec2 size = placeOf(object()).size();
    Vec2 to = object().rect.position;
    // For a size of 300 by 200, bLeft gives x = 150 whatever bBottom says; otherwise y is about
    // 66.7 with bBottom and -100 without.
    if (bLeft)
        to.x = size.x / 2;
    else
        to.y = bBottom ? size.y / 3 : -size.y / 2;
    object().tweenPosition(to, bAnimated ? 0.5f : 0).ease(Ease::outQuart);
    if (!bAnimated) object().rect.position = to;
}
