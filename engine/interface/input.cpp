/*
 * Collects what a person does and acts on it once a frame. The public calls only queue events;
 * `deliver` empties the queue in order, finds the object under each touch by walking the tree from
 * front to back, and sends keys and text to the field with the focus. Finger 0 alone works the
 * widgets: `begin`, `move` and `end` share the object held and the list around it, and decide
 * between a tap, a drag and a scroll. What the game reads of a frame stays until `forgetFrame`,
 * which therefore has to come after the game has looked.
 */
#include "engine/interface/input.h"

#include <algorithm>
#include <cmath>

#include "engine/interface/placement.h"
#include "engine/scene/guard.h"

// A finger that moves less than this taps; more, and it moves the list.
static constexpr float dragDistance = 24;
// Seconds between two taps in a row, from one finger down to the next.
static constexpr double tapsInARow = 0.3;
// Nobody can have seen sooner what has come in the place of what he has tapped.
static constexpr double reaction = 0.4;

void Input::touch(Touch::Phase phase, Vec2 position, int finger) {
    events_.push_back({Event::Touched, {finger, position, {}, phase}, {}, {}, 0});
}
void Input::press(Key key) { events_.push_back({Event::Pressed, {}, key, {}, 0}); }
void Input::type(std::string_view text) { events_.push_back({Event::Typed, {}, {}, std::string(text), 0}); }
void Input::wheel(Vec2 position, float distance) {
    events_.push_back({Event::Wheel, {0, position, {}, Touch::Moved}, {}, {}, distance});
}
void Input::rightClick(Vec2 position) { events_.push_back({Event::RightClicked, {0, position}, {}, {}, 0}); }

bool Input::wentDown(Key key) const { return std::find(keys_.begin(), keys_.end(), key) != keys_.end(); }

// Removes each entry of this key, so a second taker, or `wentDown`, finds nothing more in this
// frame.
bool Input::take(Key key) { return std::erase(keys_, key) > 0; }

void Input::forgetFrame() {
    keys_.clear();
    typed_.clear();
    rightClicks_.clear();
    // A lifted finger stays in the list for the frame in which it went up and leaves only here.
    // Fingers still down become stationary, so a frame without events shows them resting instead
    // of repeating the last movement.
    std::erase_if(touches_, [](auto& t) { return t.phase == Touch::Ended || t.phase == Touch::Cancelled; });
    for (auto& t : touches_) {
        t.phase = Touch::Stationary;
        t.movement = {};
    }
}

// ---- finding what is touched

// A picture belongs to the button or list that it lies in.
static SceneObject* taker(SceneObject* o) {
    while (o && !o->get<Touchable>()) o = o->parent();
    // Null when no object up to the root has a Touchable, as with a picture that only stops
    // touches.
    return o;
}

// True: something took or stopped the touch. `open` is false where a group above is switched off for touches.
static bool search(const SceneObject& o, const Box& box, const Matrix& m, Vec2 p, bool open,
                   std::vector<std::pair<SceneObject*, bool>>& found, bool all) {
    // A group that does not block input lets the touch through with all that is below it. One that
    // is merely not interactable still counts as hit, so nothing behind it gets the touch.
    if (auto* group = o.get<CanvasGroup>()) {
        if (!group->blocksInput) return false;
        open = open && group->interactable;
    }
    const Vec2 local = m.from(p);
    const bool inside = local.x >= 0 && local.y >= 0 && local.x <= box.w && local.y <= box.h;
    // Without clipping the search goes on even outside the box, since children may reach beyond
    // it. That is why the object's own box decides only after the children.
    if (o.clips && !inside) return false;
    const auto children = placeChildren(o, {box.w, box.h});
    // Later children lie on top, so they are asked first. With `all` a hit does not end the loop,
    // and those behind are collected too.
    for (auto i = children.rbegin(); i != children.rend(); ++i)
        if (search(*i->object, i->box, m.into(i->box, *i->object), p, open, found, all) && !all) return true;
    if (!inside) return false;
    auto* picture = o.get<Picture>();
    if (!o.get<Touchable>() && !(picture && picture->touchable)) return false;
    found.emplace_back(const_cast<SceneObject*>(&o), open);
    return true;
}

SceneObject* touchedAt(const SceneObject& root, Vec2 position) {
    std::vector<std::pair<SceneObject*, bool>> found;
    const auto place = placeOf(root);
    search(root, place.box, place.matrix, position, true, found, false);
    // The topmost hit alone decides: if it lies in a switched-off group the answer is null, not
    // the next object behind it.
    return found.empty() || !found[0].second ? nullptr : taker(found[0].first);
}

std::vector<SceneObject*> allTouchedAt(const SceneObject& root, Vec2 position) {
    std::vector<std::pair<SceneObject*, bool>> found;
    const auto place = placeOf(root);
    search(root, place.box, place.matrix, position, true, found, true);
    std::vector<SceneObject*> list;
    for (auto& f : found) list.push_back(f.first);
    return list;
}

template <class F>
static void eachTouchable(SceneObject* o, F what) {
    // What is called may destroy the object or change its components. Hence the reference checked
    // at each step, and an index with the size read anew instead of iterators.
    const Ref<SceneObject> alive = o;
    for (std::size_t i = 0; alive && i < o->components().size(); ++i) {
        auto* c = o->components()[i].get();
        if (c->alive() && c->on && c->type().is(typeOf<Touchable>()))
            if (auto* t = static_cast<Touchable*>(c); t->interactable) what(*t);
    }
}

// The point as a share of the object's box, 0 to 1 when inside. A box without width or height
// gives 0, which avoids the division.
static Vec2 partOf(const SceneObject& o, Vec2 screen) {
    const auto place = placeOf(o);
    const Vec2 p = place.matrix.from(screen);
    return {place.box.w > 0 ? p.x / place.box.w : 0, place.box.h > 0 ? p.y / place.box.h : 0};
}

// ---- one finger on the widgets

// Who taps twice means what he saw at the first tap, not what has come in its place since.
bool Input::isFor(SceneObject* o, const Touch& touch) {
    // A tap belongs to the row if it comes within 0.3 s of the last or 0.4 s of the first, and
    // near the first one's place. If A is tapped at 0 s and B has replaced it by 0.25 s, the tap
    // then is refused, and so is one at 0.5 s, as refused taps prolong the row. One at 0.85 s
    // starts a new row and reaches B. A tap on nothing starts no row: -1 puts it out of both
    // limits.
    const double now = client().realNow();
    const Vec2 way = touch.position - taps_.place;
    const bool soon = now - taps_.last < tapsInARow || now - taps_.first < reaction;
    const bool again = soon && std::hypot(way.x, way.y) < dragDistance;
    if (!again) taps_ = {o, touch.position, o ? now : -1};
    taps_.last = again || o ? now : -1;
    return taps_.on == o;
}

void Input::begin(SceneObject& root, const Touch& touch) {
    auto* o = touchedAt(root, touch.position);
    area_ = nullptr;
    for (auto* p = o; p && !area_; p = p->parent()) area_ = p->get<ScrollArea>();
    // A touch on a rolling list only stops it; nothing is held, so nothing can be tapped by it.
    const bool stopsList = area_ && area_->rolls();
    const bool isMeant = isFor(o, touch);
    held_ = isMeant && !stopsList ? o : nullptr;
    // A refused tap leaves the focus alone; a meant one takes it away unless it meets the same
    // field.
    if (isMeant && focus_ && (!o || o->get<TextField>() != focus_)) focusOn(nullptr);
    start_ = last_ = before_ = touch.position;
    lastAt_ = client().realNow();
    frame_ = 0;
    moving_ = false;
    speed_ = 0;
    if (area_) area_->grabbed();
    if (held_) eachTouchable(held_, [&](Touchable& t) { t.pressed(partOf(*o, touch.position)); });
}

void Input::move(const Touch& touch) {
    // `before_` moves on only when the clock has. Three movements of 10 at the same instant, 0.02
    // s after the last, thus count as 30 in 0.02 s, a speed of 1500, and not as the last 10 alone.
    if (const double time = client().realNow() - lastAt_; time > 0) {  // a frame may bring many movements
        before_ = last_;
        frame_ = time;
    }
    bool takes = false;
    // A widget that takes drags keeps the finger, and the list stays still. Once the list moves it
    // is the other way round.
    if (held_ && !moving_) eachTouchable(held_, [&](Touchable& t) { takes |= t.takesDrags(); });
    if (takes) {
        eachTouchable(held_, [&](Touchable& t) { t.dragged(partOf(*held_, touch.position)); });
    } else if (area_) {
        const auto along = [&](Vec2 v) { return area_->sideways ? -v.x : v.y; };
        // From here on the list has the finger: the widget is released without a tap, and with
        // `held_` empty `end` cannot tap it later. The list moves by the latest step only, so it
        // does not jump by the distance already gone.
        if (!moving_ && std::abs(along(touch.position - start_)) > dragDistance) {
            moving_ = true;
            if (held_) eachTouchable(held_, [](Touchable& t) { t.released(); });
            held_ = nullptr;
        }
        if (moving_) {
            if (frame_ > 0) speed_ = along(touch.position - before_) / static_cast<float>(frame_);
            area_->moveBy(along(touch.position - last_));
        }
    }
    last_ = touch.position;
    lastAt_ = client().realNow();
}

void Input::end(const Touch& touch) {
    // Let go of before any handler runs, so that these find nothing held.
    const Ref<SceneObject> o = std::exchange(held_, nullptr);
    // A finger that has rested for 0.1 s or more before it lifts leaves the list where it is.
    if (moving_ && area_ && client().realNow() - lastAt_ < 0.1) area_->flicked(speed_);
    moving_ = false;
    if (!o) return;
    const Vec2 part = partOf(*o, touch.position);
    const bool inside = part.x >= 0 && part.y >= 0 && part.x <= 1 && part.y <= 1;
    eachTouchable(o, [](Touchable& t) { t.released(); });
    // Checked again because the release may have destroyed or hidden the object. A cancelled
    // touch, or one lifted outside, ends with the release.
    if (o && inside && touch.phase == Touch::Ended && o->activeInScene())
        eachTouchable(o, [&](Touchable& t) { t.tapped(part); });
}

void Input::focusOn(TextField* field) {
    if (field == focus_) return;
    // The new focus is set before either field is told. If the old one's handler moves the focus
    // again, the last line tells whichever field has it by then.
    const Ref<TextField> before = std::exchange(focus_, field);
    if (before) before->focus(false);
    if (focus_) focus_->focus(true);
}

// False as soon as its box begins to close.
static bool canTakeKeys(const TextField& field) {
    if (!field.activeAndOn()) return false;
    for (auto* o = &field.object(); o; o = o->parent())
        if (auto* group = o->get<CanvasGroup>(); group && !group->interactable) return false;
    return true;
}

bool isInReach(const TextField& field) {
    // Tries the centre of the field only; anything lying over that point puts it out of reach.
    return field.interactable && touchedAt(client().root, placeOf(field.object()).centre()) == &field.object();
}

// The next one in reach, in the order of the layout; behind the last, and without one, comes the first.
static TextField* fieldAfter(const TextField* field) {
    // The present field is listed even if it is covered, as its place tells which comes next. Of
    // A, B and C, B leads to C; C is 1 from the end and leads to A, and so does a field not found,
    // which is 0 from it.
    std::vector<TextField*> open;
    for (auto* other : client().root.below<TextField>())
        if (other == field || isInReach(*other)) open.push_back(other);
    if (open.empty()) return nullptr;
    const auto here = std::find(open.begin(), open.end(), field);
    return open.end() - here > 1 ? here[1] : open.front();
}

void Input::key(Key key) {
    // Enter in a field never gets into `keys_`, so the game cannot also act on it. Next and Erase
    // are recorded as well as carried out.
    if (key == Key::Enter && focus_) return focus_->submit();
    keys_.push_back(key);
    if (key == Key::Next) focusOn(fieldAfter(focus_));
    if (key == Key::Erase && focus_) focus_->erase();
}

void Input::deliver(SceneObject& root) {
    const auto deliver = [&](Event& e) {
        switch (e.kind) {
            case Event::Pressed:
                key(e.key);
                break;
            case Event::Typed:
                focus_ ? focus_->type(e.text) : void(typed_ += e.text);
                break;
            case Event::Wheel: {
                auto* o = touchedAt(root, e.touch.position);
                ScrollArea* area = nullptr;
                for (; o && !area; o = o->parent()) area = o->get<ScrollArea>();
                if (area) area->moveBy(e.distance);
                break;
            }
            case Event::RightClicked:
                rightClicks_.push_back(e.touch.position);
                break;
            case Event::Touched: {
                auto known =
                    std::find_if(touches_.begin(), touches_.end(), [&](auto& t) { return t.finger == e.touch.finger; });
                if (e.touch.phase == Touch::Began) {
                    if (known != touches_.end()) touches_.erase(known);
                    touches_.push_back(e.touch);
                } else if (known == touches_.end()) {
                    break;  // a finger that never went down
                } else {
                    // Adds up over the frame, since several movements may arrive before the game
                    // looks.
                    e.touch.movement = known->movement + (e.touch.position - known->position);
                    // The record keeps Began, or the game would miss the start; the event itself
                    // stays Moved, so the widgets still get the movement below.
                    if (known->phase == Touch::Began && e.touch.phase == Touch::Moved) {
                        known->position = e.touch.position;  // still the frame in which it went down
                        known->movement = e.touch.movement;
                    } else {
                        *known = e.touch;
                    }
                }
                // Other fingers appear in `touches()` but work no widget.
                if (e.touch.finger != 0) break;
                if (e.touch.phase == Touch::Began)
                    begin(root, e.touch);
                else if (e.touch.phase == Touch::Moved)
                    move(e.touch);
                else
                    end(e.touch);
                break;
            }
        }
    };
    const auto guard = [](const auto& code) { guarded("What follows a touch or a key", "", code); };
    guard([&] {
        // Before the events, so that no key of this frame goes to a field in a closing box.
        if (focus_ && !canTakeKeys(*focus_)) focusOn(nullptr);
    });
    // The queue is emptied first: what a handler adds waits for the next call instead of changing
    // the list under the loop.
    for (auto& e : std::exchange(events_, {})) guard([&] { deliver(e); });
}
