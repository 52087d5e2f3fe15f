#pragma once
#include <functional>
#include <vector>

#include "engine/scene/object.h"

// A method of a component, kept to be called: {this, &Box_X::onSomething}. Two of the same owner and method are equal,
// so a fresh one removes what was added before. Nothing happens once the owner has gone.
template <class... A>
class Callback {
public:
    template <class O, class C, class... P>
    Callback(O* owner, void (C::*method)(P...))
        : owner_(owner), method_(method), call_([owner, method](const A&... a) { (owner->*method)(a...); }) {}

    void operator()(const A&... a) const {
        if (owner_) call_(a...);
    }
    bool operator==(const Callback& other) const {
        return owner_ && owner_.get() == other.owner_.get() && method_ == other.method_;
    }

private:
    Ref<Component> owner_;
    MemberPointer method_;
    std::function<void(const A&...)> call_;
};

// Handlers, called in the order in which they were added. One that is added or removed meanwhile counts from the next
// time on.
template <class... A>
class Event {
public:
    void operator+=(Callback<A...> handler) { all_.push_back(std::move(handler)); }
    void operator-=(const Callback<A...>& handler) {  // the latest equal one
        for (auto i = all_.end(); i != all_.begin();)
            if (*--i == handler) {
                all_.erase(i);
                return;
            }
    }
    void operator()(const A&... a) const {
        const auto now = all_;
        for (auto& handler : now) handler(a...);
    }
    bool empty() const { return all_.empty(); }

private:
    std::vector<Callback<A...>> all_;
};
