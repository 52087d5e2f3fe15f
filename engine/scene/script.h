#pragma once
#include <functional>

#include "engine/scene/object.h"
#include "engine/time/routine.h"
#include "engine/time/schedule.h"

// A component with behaviour. All `created` hooks of a scene run before its first `started`; both run once, at the
// object's first activation. Within a frame: started, eachFrame, delayed calls, routines, tweens.
class Script : public Component {
public:
    virtual void created() {}
    virtual void enabled() {}
    virtual void started() {}
    virtual void eachFrame() {}
    virtual void disabled() {}
    virtual void destroyed() {}
    virtual void paused(bool) {}  // the app goes to the background, or comes back
    virtual void quits() {}

    // Game time; they go on while the object is switched off and end with the component.
    Schedule::Call callLater(double seconds, std::function<void()>);
    Schedule::Call callEvery(double first, double period, std::function<void()>);
    void cancelCall(Schedule::Call);
    void cancelCalls();

    // Runs at once up to its first wait. Ends when this object is switched off or destroyed, or when the component
    // whose code it is has gone.
    void run(Routine);
    void stopRoutines();  // all that this component runs
};
