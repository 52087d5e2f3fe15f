/*
 * Slides the view between the betting layout and the wheel with tweens. ShowTable and HideTable
 * give moveTo a place for this object, a target for the bets and an alpha, and the three movements
 * run side by side. The 2D version moves its own object alone, and MyRotator adds to its angles in
 * each frame.
 */
#include "client/table/RouletteCameraManager.h"

SCRIPT(RouletteCameraManager, Script, showPosition, hidePosition, transformBets, betShowPoision, betHidePosition)
SCRIPT(RouletteCameraManager2D, Script, showPosition, hidePosition)
SCRIPT(MyRotator, Script, bRotateX, bRotateY, bRotateZ, rotSpeed)

void RouletteCameraManager::ShowTable() { moveTo(showPosition, betShowPoision, 0); }
void RouletteCameraManager::HideTable() { moveTo(hidePosition, betHidePosition, 1); }

// The alpha is this object's own: 0 while the layout is shown, 1 while the wheel is.
void RouletteCameraManager::moveTo(SceneObject* place, Vec2 bets, float alpha) {
    object().cancelTweens();  // a newer way takes the place of the older one
    if (place) object().tweenPosition(place->rect.position, 0.5f).ease(Ease::outQuart);
    object().tweenAlpha(alpha, 0.3f);
    // Starting from where the bets are now lets a move that was cut short turn back without a
    // jump.
    const Vec2 from = transformBets->rect.position;
    object()
        .tweenValue(0, 1, 0.5f, [=, this](float part) { OnCanvasPosUpdate(from + (bets - from) * part); })
        .ease(Ease::outQuart);
}

void RouletteCameraManager::OnCanvasPosUpdate(Vec2 val) { transformBets->rect.position = val; }

void RouletteCameraManager2D::ShowTable() {
    if (showPosition) object().tweenPosition(showPosition->rect.position, 0.5f).ease(Ease::inQuart);
}
void RouletteCameraManager2D::HideTable() {
    if (hidePosition) object().tweenPosition(hidePosition->rect.position, 0.5f).ease(Ease::inQuart).after(1);
}

void MyRotator::eachFrame() {
    const float turn = rotSpeed * client().delta();
    angles = angles + Vec3(bRotateX ? turn : 0, bRotateY ? turn : 0, bRotateZ ? turn : 0);
    if (bRotateZ) object().rotation += turn;
}
