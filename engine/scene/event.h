#pragma once
#include <algorithm>
#include <functional>
#include <iterator>
#include <vector>

#include "engine/scene/guard.h"

// A method of a component, kept to be called: {this, &Box_X::onSomething}. Two of the same owner and method are equal,
// so a fresh one removes what was added before. What an enabled owner adds ends when it is switched off; what it adds
// before, in `created`, ends with the owner.
template <class... A>
class Callback {
public:
    template <class O, class C, class... P>
    Callback(O* owner, void (C::*method)(P...))
        : owner_(owner),
          phase_(owner->phase()),
          method_(method),
          call_([owner, method](const A&... a) { (owner->*method)(a...); }) {}

    void operator()(const A&... a) const {
        if (owner_) guarded("A listener", owner_->type().name, [&] { call_(a...); });
    }
    bool ended() const { return !owner_ || (phase_ % 2 && phase_ != owner_->phase()); }
    bool operator==(const Callback& other) const {
        return owner_ && owner_.get() == other.owner_.get() && method_ == other.method_;
    }

private:
    Ref<Component> owner_;
    unsigned phase_;
    MemberPointer method_;
    std::function<void(const A&...)> call_;
};

// Handlers, called in the order in which they were added. One that is added or removed meanwhile counts from the next
// time on.
template <class... A>
class Event {
public:
    void operator+=(Callback<A...> handler) {
        if (all_.size() == all_.capacity()) std::erase_if(all_, [](auto& old) { return old.ended(); });
        all_.push_back(std::move(handler));
    }
    void operator-=(const Callback<A...>& handler) {  // the latest equal one
        for (auto i = all_.end(); i != all_.begin();)
            if (*--i == handler) {
                all_.erase(i);
                return;
            }
    }
    void operator()(const A&... a) const {
        std::vector<Callback<A...>> now;
        std::copy_if(all_.begin(), all_.end(), std::back_inserter(now), [](auto& handler) { return !handler.ended(); });
        for (auto& handler : now) handler(a...);
    }
    bool empty() const {
        return std::all_of(all_.begin(), all_.end(), [](auto& handler) { return handler.ended(); });
    }

private:
    std::vector<Callback<A...>> all_;
};
