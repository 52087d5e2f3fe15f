/*
 * Advances coroutines from frame to frame. Routines::step gives each one a step, and Routine::step
 * resumes it only when its component is there and no inner routine, wake time or condition holds
 * it back. Stopped routines are only marked and leave the list at the end of Routines::step, so
 * stopping is possible while the list is walked.
 */
#include "engine/time/routine.h"

#include <exception>

#include "engine/scene/guard.h"

void Routine::promise_type::unhandled_exception() { client().logFailure("A routine ended"); }

bool Routine::step() const {
    if (handle_.done()) return false;
    auto& p = handle_.promise();
    if (p.hasCode && !p.code) return false;
    if (p.inner && p.inner->step()) return true;
    if (client().now() + timeSlack < p.wake || (p.ready && !p.ready())) return true;
    // Cleared before resuming, because the body may set new waits.
    p.inner.reset();
    p.ready = nullptr;
    handle_.resume();
    return !handle_.done();
}

void seconds::await_suspend(Routine::Handle waiting) const { waiting.promise().wake = client().now() + length; }

void Routines::run(Component& owner, Routine routine) {
    if (!owner.object().activeInScene()) return;
    // The reference stays valid when this first step starts further routines and the vector grows.
    auto& r = *all_.emplace_back(std::make_unique<Running>(Running{&owner, std::move(routine)}));
    goesOn(r);
}

// What a routine waits for is game code, too.
void Routines::goesOn(Running& r) {
    // Stays false when the step throws, which ends the routine.
    bool more = false;
    guarded("A routine", r.owner->type().name, [&] { more = r.routine.step(); });
    if (!more) r.ended = true;
}

void Routines::stop(const Component& owner) {
    for (auto& r : all_)
        if (r->owner.get() == &owner) r->ended = true;
}

void Routines::stopIdle() {
    for (auto& r : all_)
        if (!r->owner || !r->owner->object().activeInScene()) r->ended = true;
}

void Routines::step() {
    for (std::size_t i = 0, count = all_.size(); i < count; ++i) {  // those started meanwhile have had their first step
        auto& r = *all_[i];
        if (r.ended) continue;
        if (r.owner)
            goesOn(r);
        else
            r.ended = true;
    }
    std::erase_if(all_, [](auto& r) { return r->ended; });
}
