#pragma once
#include "client/table/RouletteBall.h"
#include "client/table/RouletteThrow.h"
#include "client/text/FontSelector.h"
#include "engine/drawing/painting.h"
#include "engine/drawing/wheel.h"

// The turning part of the wheel.
class RotorView : public Painting {
public:
    Surface paint(int width, int height) override;

    float angle = 0;    // in degrees, clockwise
    float turning = 0;  // in this frame

private:
    std::shared_ptr<const RotorPicture> rotor_;
    Surface picture_;
    float painted_ = 0, blurred_ = 0;
};

// Turns, slower and slower. The ball runs in its track until the last turns begin, then it falls into a pocket. Which
// one is known before.
class RouletteWheel : public Script {
public:
    static RouletteWheel* instance() { return sceneSingleton<RouletteWheel>(); }

    void Spin(std::function<void(int num)> told = {});  // as soon as it is known where the ball is going to fall
    void onValUpdate(float val);
    void onRotateComplete();
    void WheelComplete();

    void created() override;

    Ref<RouletteBall> rouletteBall;
    Ref<RotorView> rotor;
    Ref<Picture> plate;  // behind the number that has come
    Ref<FontSelector> txtNumber;
    bool bSpinning = false;
    float curVal = 0;        // what is left of the turn, in degrees
    float dropAmount = 800;  // so much of it is left when the ball may fall
    bool bColliderSet = false;

private:
    Task<> Throw(std::function<void(int num)> told);
    void ShowNumber();
    RouletteThrow thrown;
    float end = 0;  // of the turn
};
