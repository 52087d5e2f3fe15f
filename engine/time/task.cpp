/*
 * Decides when a task's coroutine goes on and who frees its frame. A finished task hands over to
 * its waiter; a dropped one frees itself and is listed in runningAlone until then.
 */
#include "engine/time/task.h"

#include <unordered_set>

#include "engine/scene/client.h"

namespace tasks {

static thread_local std::unordered_set<Promise*> runningAlone;
static thread_local bool freeing = false;

Promise::~Promise() { runningAlone.erase(this); }

void Promise::drop() {
    // While frames are being freed, a task held by one of them is destroyed with it instead of
    // running on alone.
    if (self.done() || freeing) {
        if (error) rethrowOrLog(error);
        self.destroy();
        return;
    }
    dropped = true;
    runningAlone.insert(this);
}

// A task whose component has gone will never go on, nor will those that await it: the outermost frame frees them all.
static void abandon(Promise* p) {
    while (p->waiter) p = p->waiter;
    if (!p->dropped) return;
    const bool before = std::exchange(freeing, true);
    p->self.destroy();
    freeing = before;
}

void resume(Promise* p) {
    if (p->canGoOn())
        p->self.resume();
    else
        abandon(p);
}

std::coroutine_handle<> finished(Promise& p) noexcept {
    if (p.waiter) {
        // The returned handle is resumed in place of this coroutine, so long chains of waiters do
        // not deepen the stack.
        if (p.waiter->canGoOn()) return p.waiter->self;
        abandon(p.waiter);
    } else if (p.dropped) {
        if (p.error) rethrowOrLog(p.error);
        p.self.destroy();
    }
    return std::noop_coroutine();
}

void rethrowOrLog(std::exception_ptr error) {
    try {
        std::rethrow_exception(error);
    } catch (...) {
        client().logFailure("A task ended");
    }
}

void freeDropped() {
    freeing = true;
    while (!runningAlone.empty()) (*runningAlone.begin())->self.destroy();
    freeing = false;
}

}  // namespace tasks
