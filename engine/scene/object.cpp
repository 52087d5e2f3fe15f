/*
 * Keeps the life of components in step with the tree of objects. setActive, moveTo and attach
 * create and enable components once everything above them is active; setActive and moveTo disable
 * them when that ends. The script hooks run through `run`. Destroying frees nothing here: it runs
 * the last hooks, ends the life so that every Ref reads as none, and sets someoneDied_. Hooks may
 * change the tree, so loops that call them go by index or over a list of Refs.
 */
#include "engine/scene/object.h"

#include <algorithm>
#include <stdexcept>

#include "engine/interface/widgets.h"
#include "engine/scene/guard.h"

void askedOfNone() { throw std::logic_error("something was asked of a part that is not there"); }

// ---- components

static void run(Component& of, void (Script::*hook)()) {
    if (auto* script = dynamic_cast<Script*>(&of)) guarded("A hook", of.type().name, [&] { (script->*hook)(); });
}

void Component::create() {
    if (created_ || !object_->activeInScene()) return;
    // Set before the hook, so that a hook which switches its own object off and on does not run a
    // second time.
    created_ = true;
    run(*this, &Script::created);
}

void Component::enable() {
    if (!created_ || isEnabled() || !alive() || !object_->activeInScene()) return;
    // Odd before the hook runs, so a Callback made in `enabled` carries this phase: made at 1, it
    // ends when disable makes it 2. One made in `created` at phase 0 is even and outlasts that.
    ++phase_;
    if (!dynamic_cast<Script*>(this)) return;
    if (!started_) client().starting_.emplace_back(this);
    if (type_->everyFrame) client().framed_.emplace_back(this);
    run(*this, &Script::enabled);
}

void Component::disable() {
    if (!isEnabled()) return;
    ++phase_;
    // The entry is emptied, not erased, so the list keeps its length and places even if a loop
    // over it led here.
    if (type_->everyFrame) std::ranges::replace(client().framed_, this, nullptr, &Ref<Component>::get);
    run(*this, &Script::disabled);
}

void Component::destroy() {
    if (!alive()) return;
    disable();
    if (created_) run(*this, &Script::destroyed);
    endLife();
    client().someoneDied_ = true;
}

bool Component::activeAndOn() const { return on && object_->activeInScene(); }

// ---- objects

std::vector<Ref<SceneObject>> SceneObject::childList() const {
    std::vector<Ref<SceneObject>> list;
    for (auto& c : children_)
        if (c->alive()) list.emplace_back(c.get());
    return list;
}

bool SceneObject::activeInScene() const {
    for (auto* o = this; o; o = o->parent_)
        if (!o->active_ || !o->alive()) return false;
    return true;
}

// Parents come before children, and a switched-off child hides its whole branch. The object's own
// flag is not asked, because settle gathers after setActive has cleared it.
void SceneObject::gather(std::vector<Ref<Component>>& all) const {
    for (auto& c : components_) all.emplace_back(c.get());
    for (auto& k : children_)
        if (k->active_) k->gather(all);
}

// Over a list taken beforehand: a hook may move, add, switch off or destroy objects.
void SceneObject::wake() {
    std::vector<Ref<Component>> all;
    gather(all);
    // Two passes, so that every `created` of the branch has run before the first `enabled`, which
    // may use what the others set up.
    for (auto& c : all)
        if (c) c->create();
    for (auto& c : all)
        if (c) c->enable();
}

void SceneObject::settle() {
    std::vector<Ref<Component>> all;
    gather(all);
    for (auto& c : all)
        if (c) c->disable();
}

void SceneObject::setActive(bool on) {
    if (on == active_) return;
    if (on) {
        active_ = true;
        if (activeInScene()) wake();
        return;
    }
    // Asked before the flag falls, since afterwards the answer is false in any case. In a branch
    // that was already off there is nothing to disable.
    const bool wasInScene = activeInScene();
    active_ = false;
    if (!wasInScene) return;
    settle();
    client().routines.stopIdle();
}

void SceneObject::setChildrenActive(bool on, const SceneObject* except) {
    for (auto& c : childList())
        if (c && c != except) c->setActive(on);
}

SceneObject& SceneObject::addChild(std::string childName) {
    auto& c = *children_.emplace_back(std::make_unique<SceneObject>());
    c.name = std::move(childName);
    c.parent_ = this;
    return c;
}

void SceneObject::moveTo(SceneObject& parent) {
    const bool before = activeInScene();
    auto& from = parent_->children_;
    auto it = std::find_if(from.begin(), from.end(), [&](auto& c) { return c.get() == this; });
    // Held here before the erase, which would otherwise destroy this object. There must be a
    // parent to leave, and the new one must not lie below this object.
    auto me = std::move(*it);
    from.erase(it);
    parent_ = &parent;
    parent.children_.push_back(std::move(me));
    // Between two active parents no hook runs.
    if (before == activeInScene()) return;
    if (before) {
        settle();
        client().routines.stopIdle();
    } else {
        wake();
    }
}

void SceneObject::putInto(SceneObject& parent, Vec2 at) {
    if (parent_ != &parent) moveTo(parent);
    rect.position = at;
    scale = {1, 1};
}

void SceneObject::toFront() {
    auto& all = parent_->children_;
    auto me = std::find_if(all.begin(), all.end(), [&](auto& c) { return c.get() == this; });
    // Of A B C D with B moved, this makes A C D B.
    std::rotate(me, me + 1, all.end());
}

SceneObject* SceneObject::find(std::string_view wanted) const {
    // Goes level by level, so a child beats a grandchild, and on one level the earlier wins.
    // Switched-off objects are found too; the branch below a dead one is not searched.
    std::vector<const SceneObject*> level{this}, next;
    while (!level.empty()) {
        for (auto* o : level)
            for (auto& c : o->children_) {
                if (!c->alive()) continue;
                if (c->name == wanted) return c.get();
                next.push_back(c.get());
            }
        level.swap(next);
        next.clear();
    }
    return nullptr;
}

Component& SceneObject::attach(std::unique_ptr<Component> component, const Type& type) {
    auto& c = *components_.emplace_back(std::move(component));
    if (type.name.empty()) client().log(std::string("A component of ") + name + " has no SCRIPT line");
    // The hooks need both, so they are set before create. A component's constructor has run by
    // then and cannot use object().
    c.type_ = &type;
    c.object_ = this;
    // Listed under each base as well, so that a search for a base class finds it.
    for (auto* t = &type; t; t = t->base) client().byType_[t].emplace_back(&c);
    c.create();
    c.enable();
    return c;
}

bool SceneObject::dispatch(std::string_view method, Type::Arguments arguments) {
    if (method.empty() || !alive()) return false;
    bool any = false;
    for (std::size_t i = 0; i < components_.size(); ++i) {
        auto* c = components_[i].get();
        if (!c->alive()) continue;
        bool named = false;
        if (auto* m = c->type().method(method, arguments, &named)) {
            any = true;
            m->call(*c, m->at, m->parameters.empty() ? Type::Arguments{} : arguments);
        } else if (named) {
            client().log(std::string(c->type().name) + "::" + std::string(method) + " takes other arguments");
        }
    }
    return any;
}

void SceneObject::reportMissing(std::string_view method) const {
    client().log(name + " has no method " + std::string(method));
}

void SceneObject::endAll() {
    endLife();
    for (auto& c : components_) c->endLife();
    for (auto& k : children_) k->endAll();
}

void SceneObject::destroy() {
    if (!alive()) return;
    setActive(false);
    // Unlike gather, this enters switched-off children too, whose components may have been created
    // earlier. endAll comes only afterwards, so the hooks still find each other alive.
    const std::function<void(SceneObject&)> tell = [&](SceneObject& o) {
        for (std::size_t i = 0; i < o.components_.size(); ++i)
            if (auto& c = *o.components_[i]; c.alive() && c.created_) run(c, &Script::destroyed);
        for (std::size_t i = 0; i < o.children_.size(); ++i) tell(*o.children_[i]);
    };
    tell(*this);
    endAll();
    client().someoneDied_ = true;
}

// ---- tweens

template <class V>
static Tween& towards(SceneObject& o, Tweens::Property property, V& value, V to, float seconds) {
    // The start is read by the first function, not here, so both functions share `from`. From 10
    // to 30, a part of 0.25 gives 10 + 20 * 0.25 = 15.
    auto from = std::make_shared<V>();
    return client().tweens.add(
        o, property, seconds, [from, &value] { *from = value; },
        [from, &value, to](float part) { value = *from + (to - *from) * part; });
}

Tween& SceneObject::tweenPosition(Vec2 to, float seconds) {
    return towards(*this, Tweens::Position, rect.position, to, seconds);
}
Tween& SceneObject::tweenScale(Vec2 to, float seconds) { return towards(*this, Tweens::Scale, scale, to, seconds); }
Tween& SceneObject::tweenRotation(float to, float seconds) {
    return towards(*this, Tweens::Rotation, rotation, to, seconds);
}

Tween& SceneObject::tweenAlpha(float to, float seconds) {
    // This alpha is no field of the object, so it is read and written through alphaOf and
    // setAlpha.
    auto from = std::make_shared<float>();
    return client().tweens.add(
        *this, Tweens::Alpha, seconds, [this, from] { *from = alphaOf(*this); },
        [this, from, to](float part) { setAlpha(*this, *from + (to - *from) * part); });
}

Tween& SceneObject::tweenValue(float from, float to, float seconds, std::function<void(float)> step) {
    // The start is given by the caller, so there is no first function to read it.
    return client().tweens.add(*this, Tweens::Value, seconds, nullptr,
                               [from, to, step = std::move(step)](float part) { step(from + (to - from) * part); });
}

void SceneObject::cancelTweens() { client().tweens.cancelAll(*this); }
