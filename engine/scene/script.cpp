/*
 * Hands a component's delayed calls and routines to the schedule and routine runner of its client,
 * naming the component as owner, so that all of them can be stopped together.
 */
#include "engine/scene/script.h"

#include "engine/scene/client.h"

// The schedule takes a moment, not a delay: 2 seconds asked for at 10 become 12.
Schedule::Call Script::callLater(double seconds, std::function<void()> what) {
    return client().schedule.add(client().now() + seconds, 0, *this, std::move(what));
}
Schedule::Call Script::callEvery(double first, double period, std::function<void()> what) {
    return client().schedule.add(client().now() + first, period, *this, std::move(what));
}
void Script::cancelCall(Schedule::Call call) { client().schedule.cancel(call); }
void Script::cancelCalls() { client().schedule.cancelAll(*this); }

void Script::run(Routine routine) { client().routines.run(*this, std::move(routine)); }
void Script::stopRoutines() { client().routines.stop(*this); }
