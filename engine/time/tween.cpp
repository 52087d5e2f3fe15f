/*
 * Changes properties of scene objects over time. Tweens::add queues a Tween and returns it, so
 * that a caller can still set its delay, curve and end. In each frame run works out how much of a
 * tween's length has passed, bends that with eased and hands it to the step function. An empty
 * owner marks a tween that is over: cancel empties it, and run skips such tweens and erases them
 * last.
 */
#include "engine/time/tween.h"

#include <tweeny/easing.h>
#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/scene/guard.h"

template <class E>
static float curve(float part) {
    return E::run(part, 0.f, 1.f);
}

float eased(Ease e, float part) {
    using namespace tweeny;
    // The order has to match enum Ease, whose value is the index: inQuad is 1 and finds
    // quadraticInEasing. An Ease added there needs its curve at the same place here.
    static constexpr float (*curves[])(float) = {
        curve<easing::linearEasing>,           curve<easing::quadraticInEasing>,   curve<easing::quadraticOutEasing>,
        curve<easing::quadraticInOutEasing>,   curve<easing::cubicInEasing>,       curve<easing::cubicOutEasing>,
        curve<easing::cubicInOutEasing>,       curve<easing::quarticInEasing>,     curve<easing::quarticOutEasing>,
        curve<easing::quarticInOutEasing>,     curve<easing::quinticInEasing>,     curve<easing::quinticOutEasing>,
        curve<easing::quinticInOutEasing>,     curve<easing::sinusoidalInEasing>,  curve<easing::sinusoidalOutEasing>,
        curve<easing::sinusoidalInOutEasing>,  curve<easing::exponentialInEasing>, curve<easing::exponentialOutEasing>,
        curve<easing::exponentialInOutEasing>, curve<easing::circularInEasing>,    curve<easing::circularOutEasing>,
        curve<easing::circularInOutEasing>,    curve<easing::bounceInEasing>,      curve<easing::bounceOutEasing>,
        curve<easing::bounceInOutEasing>,      curve<easing::backInEasing>,        curve<easing::backOutEasing>,
        curve<easing::backInOutEasing>,        curve<easing::elasticInEasing>,     curve<easing::elasticOutEasing>,
        curve<easing::elasticInOutEasing>,
    };
    if (part <= 0 || part >= 1) return part;  // both ends exactly
    return curves[static_cast<std::size_t>(e)](part);
}

Tween& Tween::unscaled() {
    // begin_ moves from the game's clock to the real one, with any delay already set: with now 10,
    // realNow 25 and begin_ 10.2 it becomes 25.2. real_ keeps a second call from moving it again.
    if (!real_) begin_ += client().realNow() - client().now();
    real_ = true;
    return *this;
}

Tween& Tween::then(std::function<void()> end) {
    end_ = std::move(end);
    return *this;
}

Tween& Tweens::add(SceneObject& owner, Property property, double seconds, std::function<void()> start,
                   std::function<void(float)> step) {
    if (property != Value)
        for (auto& t : all_)
            if (t->property_ == property && t->owner_.get() == &owner) t->cancel();
    auto& t = *all_.emplace_back(std::make_unique<Tween>());
    t.owner_ = &owner;
    t.property_ = property;
    t.begin_ = client().now();
    t.length_ = seconds;
    t.start_ = std::move(start);
    t.step_ = std::move(step);
    return t;
}

void Tweens::cancelAll(const SceneObject& owner) {
    for (auto& t : all_)
        if (t->owner_.get() == &owner && t->property_ != Position && t->property_ != Rotation) t->cancel();
}

void Tweens::run(double now, double realNow) {
    for (std::size_t i = 0, count = all_.size(); i < count; ++i) {  // those added meanwhile begin with the next frame
        // A step may add tweens and make all_ grow; this Tween stays where it is, since all_ holds
        // pointers.
        Tween& t = *all_[i];
        const double past = (t.real_ ? realNow : now) - t.begin_ + timeSlack;
        if (!t.owner_ || past < 0) continue;
        const bool good = guarded("A tween", t.owner_->name, [&] {
            if (!t.begun_ && t.start_) t.start_();
            t.begun_ = true;
            // past is not negative here, so a length of 0 gives 1 at once and is never divided by.
            const float part = past >= t.length_ ? 1 : static_cast<float>(past / t.length_);
            t.step_(eased(t.ease_, part));
            // The step itself may have cancelled the tween; then end stays uncalled.
            if (part < 1 || !t.owner_) return;
            t.cancel();
            if (auto end = std::move(t.end_)) end();
        });
        if (!good) t.cancel();
    }
    std::erase_if(all_, [](auto& t) { return !t->owner_; });
}
