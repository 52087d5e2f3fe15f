#pragma once
#include <concepts>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/ref.h"
#include "engine/scene/type.h"
#include "engine/scene/values.h"
#include "engine/time/tween.h"

// One thing that a SceneObject is or can do.
class Component : public Mortal {
public:
    SceneObject& object() const { return *object_; }
    const Type& type() const { return *type_; }
    // Off: no frame step. The other hooks go on.
    bool on = true;
    void destroy();
    bool activeAndOn() const;
    // Its object has become `field` of `owner`, by a layout.
    virtual void boundTo([[maybe_unused]] Component& owner, [[maybe_unused]] std::string_view field) {}
    // Which time of being enabled, or of being not, this is; odd while it is enabled.
    unsigned phase() const { return phase_; }

private:
    friend class SceneObject;
    void create();
    void enable();
    void disable();
    bool isEnabled() const { return phase_ % 2; }
    const Type* type_ = nullptr;
    SceneObject* object_ = nullptr;
    bool created_ = false, started_ = false;
    unsigned phase_ = 0;
    friend class Client;
};

// How a container places its children: free, one below or beside the other, or in rows of `columns`.
struct Arrangement {
    enum Direction { None, Down, Right, Grid };
    Direction direction = None;
    int columns = 1;
    float gap = 0;
    float left = 0, top = 0, right = 0, bottom = 0;
    Vec2 scrolled;  // how far the content has moved to the left and up
};

// A named node of the scene: a rectangle, children, and components.
class SceneObject final : public Mortal {
public:
    std::string name, tag;
    Rect rect;
    Vec2 scale{1, 1};
    float rotation = 0;
    Arrangement arrangement;
    bool clips = false;  // draws and touches end at its rectangle
    bool fits = false;   // as high as its content: a wrapped text, or arranged children

    SceneObject* parent() const { return parent_; }
    std::size_t childCount() const { return children_.size(); }
    SceneObject* child(std::size_t i) const { return i < children_.size() ? children_[i].get() : nullptr; }
    const std::vector<std::unique_ptr<SceneObject>>& children() const { return children_; }
    const std::vector<std::unique_ptr<Component>>& components() const { return components_; }
    // The children as they are now, for a loop that moves, adds or destroys some.
    std::vector<Ref<SceneObject>> childList() const;

    bool active() const { return active_; }  // its own flag
    bool activeInScene() const;              // and that of everything above
    void setActive(bool on);
    void setChildrenActive(bool on, const SceneObject* except = nullptr);

    SceneObject& addChild(std::string name);
    void moveTo(SceneObject& parent);                 // as the last child; its place in the new parent stays its own
    void putInto(SceneObject& parent, Vec2 at = {});  // moveTo, then scale 1 and this position
    void toFront();                                   // drawn over its siblings
    // The nearest object below of this name.
    SceneObject* find(std::string_view name) const;

    template <class T>
    T* get() const {
        for (auto& c : components_)
            if (c->alive() && c->type().is(typeOf<T>())) return static_cast<T*>(c.get());
        return nullptr;
    }
    // In an active object the new component is created and enabled before this returns.
    template <class T>
    T& add() {
        return static_cast<T&>(attach(std::make_unique<T>(), typeOf<T>()));
    }
    template <class T>
    T& need() {
        auto* t = get<T>();
        return t ? *t : add<T>();
    }
    Component& attach(std::unique_ptr<Component>, const Type&);

    // Every T on this object and below it, in drawing order.
    template <class T>
    Refs<T> below(bool activeOnly = true) const {
        Refs<T> found;
        collect(found, activeOnly);
        return found;
    }

    // Calls the method of this name on every component that has it; false when none has. A method without parameters
    // is called whatever the argument.
    bool call(std::string_view method) { return dispatch(method, {}); }
    template <class A>
    bool call(std::string_view method, A argument) {
        const std::any one = held(std::move(argument));
        return dispatch(method, {&one, 1});
    }
    // The same where somebody should have the method: its absence is logged.
    template <class A>
    void callRequired(std::string_view method, A argument) {
        if (!call(method, std::move(argument))) reportMissing(method);
    }
    bool dispatch(std::string_view method, Type::Arguments);
    template <class A>
    void callUpwards(std::string_view method, A argument) {
        const std::any one = held(std::move(argument));
        for (Ref<SceneObject> o = this; o; o = o->parent_) o->dispatch(method, {&one, 1});
    }

    // Takes effect at the end of the frame; every Ref reads as none at once.
    void destroy();

    // A newer tween of the same property takes the place of an older one.
    Tween& tweenPosition(Vec2 to, float seconds);
    Tween& tweenScale(Vec2 to, float seconds);
    Tween& tweenScale(float to, float seconds) { return tweenScale({to, to}, seconds); }
    Tween& tweenRotation(float to, float seconds);
    Tween& tweenAlpha(float to, float seconds);  // of its canvas group, or of its picture and label
    // Any number of these run side by side.
    Tween& tweenValue(float from, float to, float seconds, std::function<void(float)> step);
    void cancelTweens();  // all but those of position and rotation, which only a newer one ends

private:
    friend class Client;
    friend class Component;

    static std::any held(const char* text) { return std::string(text); }
    template <class A>
    static std::any held(A argument) {
        return std::any(std::move(argument));
    }
    template <class T>
    void collect(Refs<T>& found, bool activeOnly) const {
        for (auto& c : components_)
            if (c->alive() && c->type().is(typeOf<T>())) found.add(static_cast<T*>(c.get()));
        for (auto& k : children_)
            if (k->alive() && (!activeOnly || k->active_)) k->collect(found, activeOnly);
    }
    void reportMissing(std::string_view method) const;
    void gather(std::vector<Ref<Component>>&) const;
    void wake();
    void settle();
    void endAll();

    SceneObject* parent_ = nullptr;
    bool active_ = true;
    std::vector<std::unique_ptr<SceneObject>> children_;
    std::vector<std::unique_ptr<Component>> components_;
};

// The component of type T on the same object, found at first use, so that it works before any hook has run.
template <class T>
class Own {
public:
    explicit Own(Component* self) : self_(self) {}
    T* get() const {
        if (T* known = found_) return known;
        found_ = Ref<T>(self_->object().template get<T>());
        return found_;
    }
    T* operator->() const { return get(); }
    operator T*() const { return get(); }
    void operator=(T* other) { found_ = Ref<T>(other); }

private:
    Component* self_;
    mutable Ref<T> found_;
};
