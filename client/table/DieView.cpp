/*
 * Draws a die as the eye sees it: Show works out its stance along the line of sight and its place
 * on the screen, then paint makes the picture.
 */
#include "client/table/DieView.h"

#include "engine/drawing/die.h"
#include "engine/scene/describe.h"

SCRIPT(DieView, Painting)

void DieView::Show(const Eye& eye, Vec3 position, const Stance& die, float halfWidth) {
    const Stance view = Stance::facing(position - eye.place);
    const Stance turned{view.from(die.right), view.from(die.up), view.from(die.forward)};
    // Dropped only when the turn differs, so a die that merely moves keeps its picture.
    if (!(turned == shown_)) picture_ = nullptr;
    shown_ = turned;
    const float width = diePictureWidth * halfWidth * eye.scale(position);
    object().rect.position = eye.seen(position);
    object().rect.size = {width, width};
}

Surface DieView::paint(int width, int) {
    if (!picture_ || picture_->w != width) picture_ = drawDie(shown_, width);
    return picture_;
}
