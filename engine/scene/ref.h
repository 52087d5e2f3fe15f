#pragma once
#include <cstddef>
#include <utility>
#include <vector>

// What a Ref can point to. Every handle reads as none the moment the life ends, before the memory goes.
// A client is one thread, so the count is a plain number.
class Mortal {
public:
    struct Life {
        int handles = 1;
        bool lasts = true;
        void release() {
            if (--handles == 0) delete this;
        }
    };

    Mortal() : life_(new Life) {}
    Mortal(const Mortal&) = delete;
    Mortal& operator=(const Mortal&) = delete;
    virtual ~Mortal() {
        endLife();
        life_->release();
    }
    void endLife() { life_->lasts = false; }
    bool alive() const { return life_->lasts; }
    Life* life() const { return life_; }

private:
    Life* life_;
};

// What is asked of none is an error: it ends the hook, touch or message that it happens in, and nothing else.
[[noreturn]] void askedOfNone();

// A weak handle to an object or a component.
template <class T>
class Ref {
public:
    using Target = T;

    Ref() = default;
    Ref(T* target) : life_(target ? target->life() : nullptr), target_(target) {
        if (life_) ++life_->handles;
    }
    Ref(const Ref& other) : life_(other.life_), target_(other.target_) {
        if (life_) ++life_->handles;
    }
    Ref(Ref&& other) noexcept : life_(std::exchange(other.life_, nullptr)), target_(other.target_) {}
    Ref& operator=(Ref other) noexcept {
        std::swap(life_, other.life_);
        std::swap(target_, other.target_);
        return *this;
    }
    ~Ref() {
        if (life_) life_->release();
    }

    T* get() const { return life_ && life_->lasts ? target_ : nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* target = get()) return *target;
        askedOfNone();
    }
    operator T*() const { return get(); }

private:
    Mortal::Life* life_ = nullptr;
    T* target_ = nullptr;
};

// A list of handles; walking it meets the living ones only, and may add to it or clear it.
template <class T>
class Refs {
public:
    using Target = T;

    void add(T* target) { all_.emplace_back(target); }
    void remove(const T* target) {
        std::erase_if(all_, [&](const Ref<T>& r) { return r.get() == target; });
    }
    void clear() { all_.clear(); }
    bool empty() const { return all_.empty(); }
    std::size_t size() const { return all_.size(); }
    // None outside the list, so that an index from a layout or a peer never reads past it.
    T* operator[](std::size_t i) const { return i < all_.size() ? all_[i].get() : nullptr; }

    class Walker {
    public:
        Walker(const std::vector<Ref<T>>& list, std::size_t at) : list_(list), at_(at) { skip(); }
        T* operator*() const { return list_[at_]; }
        Walker& operator++() {
            ++at_;
            skip();
            return *this;
        }
        bool operator!=(const Walker&) const { return at_ < list_.size(); }

    private:
        void skip() {
            while (at_ < list_.size() && !list_[at_].get()) ++at_;
        }
        const std::vector<Ref<T>>& list_;
        std::size_t at_;
    };
    Walker begin() const { return {all_, 0}; }
    Walker end() const { return {all_, all_.size()}; }

private:
    std::vector<Ref<T>> all_;
};
