/*
 * Shows the keys of a won hand: the box grows where it began, stays about two seconds, then
 * shrinks while it moves to finalPos.
 */
#include "client/table/Box_BellFound.h"

#include "client/text/FontSelector.h"

SCRIPT(Box_BellFound, Script, txtNumKeys, finalPos, transformBox)

void Box_BellFound::started() { origPos = transformBox->rect.position; }

void Box_BellFound::Show(int numKeys) {
    txtNumKeys->Text("x" + std::to_string(numKeys));
    transformBox->cancelTweens();
    // An earlier showing may have left the box at finalPos.
    transformBox->tweenPosition(origPos, 0);
    stopRoutines();
    run(ShowBellBehaviour());
}

Routine Box_BellFound::ShowBellBehaviour() {
    transformBox->tweenScale(1, 0.5f).ease(Ease::outQuart);
    co_await seconds(2);
    transformBox->tweenScale(0, 0.5f).after(0.3).ease(Ease::outQuart);
    transformBox->tweenPosition(finalPos, 0.5f);
}
