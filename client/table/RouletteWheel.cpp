#include "client/table/RouletteWheel.h"

#include <cmath>

#include "client/core/OV_Events.h"
#include "client/table/RouletteCameraManager.h"
#include "client/table/RouletteHUDMenu.h"

SCRIPT(RotorView, Painting)
SCRIPT(RouletteWheel, Script, rouletteBall, rotor, plate, txtNumber)

Surface RotorView::paint(int width, int height) {
    if (!rotor_ || rotor_->width() != width || rotor_->height() != height) {
        rotor_ = rotorPicture(width, height);
        picture_ = nullptr;
    }
    if (!picture_ || painted_ != angle || blurred_ != turning) picture_ = rotor_->draw(angle, turning);
    painted_ = angle;
    blurred_ = turning;
    return picture_;
}

void RouletteWheel::created() {
    space = std::make_unique<WheelSpace>();
    rouletteBall->Enter(*space);
    rouletteBall->object().setActive(false);
}

void RouletteWheel::Spin() {
    if (bSpinning || !rouletteBall || !rotor) return;
    space->border(true);
    space->centre(true);
    the<RouletteCameraManager>().HideTable();
    bSpinning = true;
    ShowNumber();
    rouletteBall->object().setActive(true);
    rouletteBall->Reset();
    rouletteBall->Throw();

    const float turn = client().randomFloat(2500, 4000), time = client().randomFloat(10, 12);
    dropAmount = client().randomFloat(600, 900);
    end = rotor->angle + turn;
    bColliderSet = false;
    object().tweenValue(turn, 0, time, [this](float val) { onValUpdate(val); }).ease(Ease::outQuint).then([this] {
        onRotateComplete();
    });
}

void RouletteWheel::onValUpdate(float val) {
    curVal = val;
    if (val >= dropAmount || std::exchange(bColliderSet, true)) return;
    space->border(false);
}

void RouletteWheel::onRotateComplete() {
    space->border(false);
    space->centre(false);
    callLater(0.5, [this] { WheelComplete(); });
}

void RouletteWheel::WheelComplete() {
    if (space->pocket() < 0) {  // it lies between two of them
        rouletteBall->Nudge();
        callLater(0.5, [this] { WheelComplete(); });
        return;
    }
    bSpinning = false;
    ShowNumber();
    OV_Events::FireRotateWheelCompletedEvent(rouletteBall->num);
    the<RouletteHUDMenu>().CalculateWinLost();
}

void RouletteWheel::eachFrame() {
    if (!bSpinning || client().delta() <= 0) return;
    const float angle = end - curVal;
    space->run(client().delta(), rotor->angle, angle);
    rotor->turning = angle - rotor->angle;
    rotor->angle = angle;
    rouletteBall->Follow();
}

void RouletteWheel::ShowNumber() {
    if (!plate || !txtNumber) return;
    plate->object().setActive(!bSpinning);
    const int num = rouletteBall->num;
    plate->sprite = num == 0 ? "roulette-green" : isRed(num) ? "roulette-red" : "roulette-black";
    txtNumber->Text(std::to_string(num));
}
