#pragma once
#include <concepts>
#include <coroutine>
#include <functional>
#include <memory>
#include <utility>

#include "engine/scene/object.h"

// The component whose method a coroutine is, from what its promise is made with; none for any other first argument.
// To be called with the address: g++ 12 hands *this over as a type that no test of a template parameter knows.
template <class T>
Component* componentOf(T* first) {
    if constexpr (std::derived_from<T, Component>)
        return const_cast<std::remove_const_t<T>*>(first);
    else
        return nullptr;
}

// Steps that wait between frames:  Routine Box_X::blinks() { ...; co_await seconds(2); ...; co_await nextFrame(); }
// Script::run starts one. Pass arguments by value; name what you co_await when it takes arguments.
class Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    explicit Routine(Handle handle) : handle_(handle) {}
    Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle_, other.handle_);
        return *this;
    }
    ~Routine() {
        if (handle_) handle_.destroy();
    }

    bool step() const;  // goes on when its wait is over; false when it has ended

    // Awaited by another routine: runs to its end first.
    struct Inner;
    Inner operator co_await() &&;

private:
    Handle handle_;
};

struct Routine::promise_type {
    promise_type() = default;
    template <class S, class... A>
    explicit promise_type(S&& first, A&&...) : code(componentOf(&first)), hasCode(code) {}

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception();

    Ref<Component> code;  // without it the routine cannot go on
    bool hasCode = false;
    double wake = 0;
    std::function<bool()> ready;
    std::unique_ptr<Routine> inner;
};

struct Routine::Inner {
    std::unique_ptr<Routine> routine;
    bool await_ready() const { return false; }
    bool await_suspend(Handle waiting) {
        if (!routine->step()) return false;
        waiting.promise().inner = std::move(routine);
        return true;
    }
    void await_resume() const {}
};
inline Routine::Inner Routine::operator co_await() && { return {std::make_unique<Routine>(std::move(*this))}; }

struct seconds {  // of game time
    double length;
    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle) const;
    void await_resume() const {}
};
struct nextFrame {
    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle) const {}
    void await_resume() const {}
};
struct until {
    std::function<bool()> test;
    bool await_ready() const { return test(); }
    void await_suspend(Routine::Handle waiting) const { waiting.promise().ready = test; }
    void await_resume() const {}
};

// The routines that run, each with the component that started it.
class Routines {
public:
    void run(Component& owner, Routine);
    void stop(const Component& owner);
    void stopIdle();  // of objects that are switched off: at once, they may be on again before the next frame
    void step();
    void clear() { all_.clear(); }

private:
    struct Running {
        Ref<Component> owner;
        Routine routine;
        bool ended = false;
    };
    static void goesOn(Running&);
    std::vector<std::unique_ptr<Running>> all_;
};
