#pragma once
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>

#include "engine/time/routine.h"

// An operation that answers later: it starts at once, goes on on the client's thread whenever what it awaits has
// come, and runs to its end whether or not somebody awaits it. An error inside ends the awaiting task with the same
// error; where nobody waits it is logged. A task of a component that has gone meanwhile does not go on.
namespace tasks {

struct Promise {
    Ref<Component> code;
    bool hasCode = false;
    bool dropped = false;          // nobody holds the Task any more: it frees itself
    Promise* waiter = nullptr;     // the task that awaits this one
    std::coroutine_handle<> self;  // also the handle to go on with
    std::exception_ptr error;

    bool canGoOn() const { return !hasCode || code; }
    void drop();  // left to run by itself; the client frees it at its end
    ~Promise();
};

// Goes on with a task whose answer has come.
void resume(Promise*);
std::coroutine_handle<> finished(Promise&) noexcept;
void rethrowOrLog(std::exception_ptr);
// The client ends: what still waits is freed without going on.
void freeDropped();

struct Finish {
    bool await_ready() const noexcept { return false; }
    template <class P>
    std::coroutine_handle<> await_suspend(std::coroutine_handle<P> h) const noexcept {
        return finished(h.promise());
    }
    void await_resume() const noexcept {}
};

template <class T>
struct Result : Promise {
    std::optional<T> value;
    void return_value(T v) { value = std::move(v); }
    T take() { return std::move(*value); }
};
template <>
struct Result<void> : Promise {
    void return_void() {}
    void take() {}
};

}  // namespace tasks

template <class T = void>
class [[nodiscard]] Task {
public:
    struct promise_type : tasks::Result<T> {
        promise_type() = default;
        template <class S, class... A>
        requires std::derived_from<CodeOf<S>, Component>
        explicit promise_type(S&& component, A&&...) {
            this->code = Ref<Component>(const_cast<CodeOf<S>*>(&component));
            this->hasCode = true;
        }
        Task get_return_object() {
            auto handle = std::coroutine_handle<promise_type>::from_promise(*this);
            this->self = handle;
            return Task(handle);
        }
        std::suspend_never initial_suspend() noexcept { return {}; }
        tasks::Finish final_suspend() noexcept { return {}; }
        void unhandled_exception() { this->error = std::current_exception(); }
    };
    using Handle = std::coroutine_handle<promise_type>;

    explicit Task(Handle handle) : handle_(handle) {}
    Task(Task&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
    Task& operator=(Task&& other) noexcept {
        std::swap(handle_, other.handle_);
        return *this;
    }
    ~Task() { letGo(); }

    bool done() const { return handle_.done(); }
    // Leaves it to run by itself.
    void letGo() {
        if (auto handle = std::exchange(handle_, {})) handle.promise().drop();
    }

    struct Awaiter {
        Task task;
        bool await_ready() const { return task.handle_.done(); }
        template <class P>
        void await_suspend(std::coroutine_handle<P> waiting) {
            if constexpr (std::is_same_v<P, Routine::promise_type>)
                waiting.promise().ready = [h = task.handle_] { return h.done(); };
            else
                task.handle_.promise().waiter = &waiting.promise();
        }
        T await_resume() {
            auto& promise = task.handle_.promise();
            if (promise.error) std::rethrow_exception(std::exchange(promise.error, nullptr));
            return promise.take();
        }
    };
    Awaiter operator co_await() && { return {std::move(*this)}; }

private:
    Handle handle_;
};

// What comes through a callback, as something to await:
//     auto reply = co_await answer<WebRequest>([&](auto done) { web.send(request, done); });
template <class T>
class answer {
public:
    using Done = std::function<void(T)>;

    template <class Ask>
    explicit answer(Ask&& ask) : state_(std::make_shared<State>()) {
        ask(Done([state = state_](T value) {
            if (state->value || state->gone) return;
            state->value = std::move(value);
            if (state->waiter) tasks::resume(std::exchange(state->waiter, nullptr));
        }));
    }
    answer(const answer&) = delete;
    ~answer() {
        state_->gone = true;
        state_->waiter = nullptr;
    }

    bool await_ready() const { return state_->value.has_value(); }
    template <class P>
    void await_suspend(std::coroutine_handle<P> waiting) {
        if constexpr (std::is_same_v<P, Routine::promise_type>)
            waiting.promise().ready = [state = state_] { return state->value.has_value(); };
        else
            state_->waiter = &waiting.promise();
    }
    T await_resume() { return std::move(*state_->value); }

private:
    struct State {
        std::optional<T> value;
        tasks::Promise* waiter = nullptr;
        bool gone = false;
    };
    std::shared_ptr<State> state_;
};
