#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "engine/scene/ref.h"

class SceneObject;

enum class Ease {
    linear,
    inQuad,
    outQuad,
    inOutQuad,
    inCubic,
    outCubic,
    inOutCubic,
    inQuart,
    outQuart,
    inOutQuart,
    inQuint,
    outQuint,
    inOutQuint,
    inSine,
    outSine,
    inOutSine,
    inExpo,
    outExpo,
    inOutExpo,
    inCirc,
    outCirc,
    inOutCirc,
    inBounce,
    outBounce,
    inOutBounce,
    inBack,
    outBack,
    inOutBack,
    inElastic,
    outElastic,
    inOutElastic,
};
float eased(Ease, float part);

// A change over time, described as a sentence: object.tweenScale(1, 0.5f).after(0.2f).ease(Ease::outQuart).then(...)
class Tween {
public:
    Tween& after(double seconds) {
        begin_ += seconds;
        return *this;
    }
    Tween& ease(Ease e) {
        ease_ = e;
        return *this;
    }
    Tween& unscaled();                       // goes on while the game stands still
    Tween& then(std::function<void()> end);  // never called for a cancelled tween
    void cancel() { owner_ = {}; }

private:
    friend class Tweens;
    Ref<SceneObject> owner_;
    int property_ = 0;
    double begin_ = 0, length_ = 0;
    Ease ease_ = Ease::linear;
    bool real_ = false, begun_ = false;
    std::function<void()> start_;
    std::function<void(float)> step_;
    std::function<void()> end_;
};

class Tweens {
public:
    enum Property { Value, Position, Scale, Rotation, Alpha };

    // `start` runs when the delay is over and reads where the change begins. Any number of Value tweens run together.
    Tween& add(SceneObject& owner, Property, double seconds, std::function<void()> start,
               std::function<void(float)> step);
    void cancelAll(const SceneObject& owner);
    void run(double now, double realNow);
    bool idle() const { return all_.empty(); }

private:
    std::vector<std::unique_ptr<Tween>> all_;
};
