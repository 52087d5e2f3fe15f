/*
 * Shows a spin that has been worked out beforehand. Throw has the path computed in the background,
 * passes on the number and starts two tweens, one for the rotor and one for the ball. When the
 * rotor stands still, the rest of the ball's time is waited out; WheelComplete then publishes the
 * number and lets the menu settle the bets. bSpinning keeps a second spin out until then.
 */
#include "client/table/RouletteWheel.h"

#include <cmath>

#include "client/core/OV_Events.h"
#include "client/table/RouletteCameraManager.h"
#include "client/table/RouletteHUDMenu.h"
#include "engine/time/background.h"

SCRIPT(RotorView, Painting)
SCRIPT(RouletteWheel, Script, rouletteBall, rotor, plate, txtNumber)

Surface RotorView::paint(int width, int height) {
    // A new size needs a new rotor, and the picture drawn from the old one is dropped with it.
    if (!rotor_ || rotor_->width() != width || rotor_->height() != height) {
        rotor_ = rotorPicture(width, height);
        picture_ = nullptr;
    }
    // An unchanged angle and blur reuse the last picture.
    if (!picture_ || painted_ != angle || blurred_ != turning) picture_ = rotor_->draw(angle, turning);
    painted_ = angle;
    blurred_ = turning;
    return picture_;
}

void RouletteWheel::created() { rouletteBall->object().setActive(false); }

void RouletteWheel::Spin(std::function<void(int num)> told) {
    if (bSpinning || !rouletteBall || !rotor) return;
    the<RouletteCameraManager>().HideTable();
    bSpinning = true;
    ShowNumber();
    rouletteBall->object().setActive(true);
    rouletteBall->Reset();
    Throw(std::move(told)).letGo();
}

Task<> RouletteWheel::Throw(std::function<void(int num)> told) {
    // The captures read the scene here, so the background work touches none of it.
    auto throwing = inBackground([from = rouletteBall->initialPos, angle = rotor->angle, chance = client().random()] {
        return RouletteThrow(from, angle, chance);
    });
    // Kept in a member because the tweens and the final wait still read it after this coroutine
    // has ended.
    thrown = co_await std::move(throwing);
    // Told before anything moves, so that the winnings are recorded even if the player does not
    // stay to watch.
    if (told) told(thrown.num);

    dropAmount = thrown.dropAmount;
    bColliderSet = false;
    end = rotor->angle + thrown.turn;
    object()
        .tweenValue(thrown.turn, 0, thrown.time, [this](float val) { onValUpdate(val); })
        .ease(Ease::outQuint)
        .then([this] { onRotateComplete(); });
    const float length = thrown.length();
    object().tweenValue(0, length, length, [this](float at) { rouletteBall->Show(thrown.ballAt(at)); });
}

// Counts the remaining degrees down: from angle 40 with a turn of 3000, end is 3040, so 3000 left
// gives 40 and 0 left gives 3040. turning is the step since the last update and must be taken
// before the angle is overwritten.
void RouletteWheel::onValUpdate(float val) {
    curVal = val;
    if (val < dropAmount) bColliderSet = true;
    const float angle = end - val;
    rotor->turning = angle - rotor->angle;
    rotor->angle = angle;
}

void RouletteWheel::onRotateComplete() {
    rotor->turning = 0;
    // The recording runs at least half a second beyond the wheel's stop, so the wait is positive.
    callLater(thrown.length() - thrown.time, [this] { WheelComplete(); });
}

void RouletteWheel::WheelComplete() {
    bSpinning = false;
    // The number must be set before the calls below, as the plate and CalculateWinLost both read
    // it from the ball.
    rouletteBall->num = thrown.num;
    ShowNumber();
    OV_Events::FireRotateWheelCompletedEvent(rouletteBall->num);
    the<RouletteHUDMenu>().CalculateWinLost();
}

void RouletteWheel::ShowNumber() {
    if (!plate || !txtNumber) return;
    plate->object().setActive(!bSpinning);
    const int num = rouletteBall->num;
    // Zero is tested first because it is neither red nor black.
    plate->sprite = num == 0 ? "roulette-green" : isRed(num) ? "roulette-red" : "roulette-black";
    txtNumber->Text(std::to_string(num));
}
