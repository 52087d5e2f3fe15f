/*
 * Turns touches and typed text into widget state, and that state into what is drawn. Toggle,
 * Slider, TextField and Dropdown pass user changes through their set, which returns early when
 * nothing changes and calls onChange last, once the new value is stored. The first two and
 * Dropdown update their visible parts at once, while TextField rewrites its content each frame for
 * the cursor. ScrollArea moves through moveBy, for its own momentum as well as for jumps to either
 * end.
 */
#include "engine/interface/widgets.h"

#include <algorithm>
#include <cmath>

#include "engine/drawing/fonts.h"
#include "engine/interface/input.h"
#include "engine/interface/layouts.h"
#include "engine/interface/placement.h"
#include "engine/scene/client.h"
#include "engine/scene/describe.h"

SCRIPT(CanvasGroup, Component, alpha, interactable, blocksInput)
SCRIPT(Picture, Component, sprite, colour, fill, round, keepShape, touchable)
SCRIPT(Label, Component, text, font, size, colour, align, lift, wrap)
SCRIPT(Touchable, Script, interactable)
SCRIPT(Button, Touchable, target)
SCRIPT(ToggleGroup, Component)
SCRIPT(Toggle, Touchable, selected)
SCRIPT(Slider, Touchable, minimum, maximum, whole, bar, handle)
SCRIPT(TextField, Touchable, text, limit, secret, content, placeholder)
SCRIPT(Dropdown, Touchable, options, chosen)
SCRIPT(ScrollArea, Touchable, sideways)

float alphaOf(const SceneObject& o) {
    // A group takes precedence over the object's own picture and label. setAlpha follows the same
    // order but, without a group, fades both picture and label.
    if (auto* group = o.get<CanvasGroup>()) return group->alpha;
    if (auto* picture = o.get<Picture>()) return static_cast<float>(picture->colour.a) / 255;
    if (auto* label = o.get<Label>()) return static_cast<float>(label->colour.a) / 255;
    return 1;
}

void setAlpha(SceneObject& o, float alpha) {
    if (auto* group = o.get<CanvasGroup>()) {
        group->alpha = alpha;
        return;
    }
    if (auto* picture = o.get<Picture>()) picture->colour = picture->colour.faded(alpha);
    if (auto* label = o.get<Label>()) label->colour = label->colour.faded(alpha);
}

// ---- Button

void Button::pressed(Vec2) {
    if (onDown) onDown();
}
void Button::released() {
    if (onExit) onExit();
}
void Button::tapped(Vec2) {
    if (onClick) onClick();
}

// ---- Toggle

void Toggle::created() {
    if (selected) selected->setActive(on_);
    // The nearest ancestor with a group wins, and a group joined earlier is kept. The object
    // itself is not searched.
    for (auto* o = object().parent(); o && !group_; o = o->parent())
        if (auto* group = o->get<ToggleGroup>()) join(group);
}

void Toggle::join(ToggleGroup* group) {
    // Leaving the old group first keeps a toggle in one group at most; joining null just leaves.
    if (group_) group_->members.remove(this);
    group_ = group;
    if (group) group->members.add(this);
}

void Toggle::set(bool on) {
    if (on == on_) return;
    on_ = on;
    if (selected) selected->setActive(on);
    // Switching others off does not enter this loop again, so the recursion ends there. Their
    // onChange(false) runs before this toggle's onChange(true).
    if (on && group_)
        for (auto* other : group_->members)
            if (other != this) other->set(false);
    if (onChange) onChange(on);
}

void Toggle::tapped(Vec2) {
    if (group_ && on_) {  // one of a group stays on
        if (onTapAgain) onTapAgain();
        return;
    }
    set(!on_);
}

// ---- Slider

void Slider::created() {
    // std::clamp needs its upper bound not below the lower one, so a maximum below the minimum
    // counts as the minimum.
    value_ = std::clamp(value_, minimum, std::max(minimum, maximum));
    show();
}

void Slider::setRange(float least, float most) {
    minimum = least;
    maximum = most;
    set(value_);
    // set returns early if the value still fits, yet its share of the bar changes: 5 is half of 0
    // to 10 but a quarter of 0 to 20.
    show();
}

void Slider::set(float wanted) {
    float v = std::clamp(wanted, minimum, std::max(minimum, maximum));
    if (whole) v = std::round(v);
    if (v == value_) return;
    value_ = v;
    show();
    if (onChange) onChange(v);
}

void Slider::show() {
    const float part = maximum > minimum ? (value_ - minimum) / (maximum - minimum) : 0;
    // The bar grows by its right anchor; the handle has both anchors on the same point and moves
    // as a whole.
    if (bar) bar->rect.anchorMax.x = part;
    if (handle) handle->rect.anchorMin.x = handle->rect.anchorMax.x = part;
}

// at.x counts as a fraction of the width: 0.25 on a range of 10 to 30 gives 15. Touches beyond the
// edges give the ends.
void Slider::pressed(Vec2 at) { set(minimum + (maximum - minimum) * std::clamp(at.x, 0.f, 1.f)); }
void Slider::dragged(Vec2 at) { pressed(at); }

// ---- TextField

static std::size_t lastCharacter(const std::string& text) {
    std::size_t i = text.size();
    // Bytes of the form 10xxxxxx continue a UTF-8 character, so this walks back to its first byte.
    // In "aé", 3 bytes long, it stops at 1, and erase removes both bytes of the é.
    while (i > 0 && (static_cast<unsigned char>(text[--i]) & 0xC0) == 0x80) {}
    return i;
}
static int characters(std::string_view text) {
    return static_cast<int>(std::count_if(text.begin(), text.end(), [](char c) { return (c & 0xC0) != 0x80; }));
}

void TextField::set(std::string newText) {
    if (newText == text) return;
    text = std::move(newText);
    if (onChange) onChange(text);
}

void TextField::type(std::string_view typed) {
    if (!interactable) return;
    const std::string more = secret ? std::string(typed) : drawable(typed);  // what nobody could see is not taken
    std::string result = text;
    for (std::size_t i = 0; i < more.size();) {  // whole characters only
        std::size_t end = i + 1;
        while (end < more.size() && (more[end] & 0xC0) == 0x80) ++end;
        // The limit counts characters, not bytes, and 0 means none. With a limit of 5, typing
        // "defg" after "abc" leaves "abcde", and the one set at the end reports it once.
        if (limit > 0 && characters(result) >= limit) break;
        result += more.substr(i, end - i);
        i = end;
    }
    set(std::move(result));
}

void TextField::erase() {
    if (interactable && !text.empty()) set(text.substr(0, lastCharacter(text)));
}

void TextField::submit() {
    // onSubmit may destroy this field or move the focus, so both are checked before the focus is
    // given up.
    const Ref<TextField> alive = this;
    if (onSubmit) onSubmit(text);
    if (alive && focused_) client().input->focusOn(nullptr);
}

void TextField::focus(bool on) {
    // Repeated calls with the same state must not fire onSelect or onEndEdit again.
    if (on == focused_) return;
    focused_ = on;
    if (on && onSelect) onSelect(text);
    if (!on && onEndEdit) onEndEdit(text);
}

void TextField::pressed(Vec2) {
    if (onDown) onDown();
}
void TextField::tapped(Vec2) { client().input->focusOn(this); }

void TextField::eachFrame() {
    if (placeholder) placeholder->setActive(text.empty());
    if (!content) return;
    std::string drawn = secret ? std::string() : shown ? shown(text) : text;
    // A secret text gets one bullet per character and bypasses the shown formatter. Only the
    // label's text is altered, not the field's own.
    for (int i = secret ? characters(text) : 0; i > 0; --i) drawn += "•";
    if (focused_) drawn += std::fmod(client().realNow(), 1.0) < 0.5 ? "|" : "\u00A0\u00A0";  // as wide
    content->text = std::move(drawn);
}

// ---- Dropdown

void Dropdown::show() {
    const auto index = static_cast<std::size_t>(value_);
    // Without options, value_ is 0 and not below the size, so the label is emptied.
    if (chosen) chosen->text = index < options.size() ? options[index] : "";
}

void Dropdown::set(int index) {
    index = std::clamp(index, 0, std::max(0, static_cast<int>(options.size()) - 1));
    if (index == value_) return;
    value_ = index;
    show();
    if (onChange) onChange(value_);
}

void Dropdown::setOptions(std::vector<std::string> all) {
    // The buttons of an open list carry indices into the old options, so it has to go first.
    close();
    options = std::move(all);
    // The value may change here without onChange; show runs regardless, since the same index can
    // now have another text.
    value_ = std::clamp(value_, 0, std::max(0, static_cast<int>(options.size()) - 1));
    show();
}

void Dropdown::close() {
    if (open_) open_->destroy();
}

void Dropdown::tapped(Vec2) {
    if (options.empty()) return;
    open_ = &build(client().scene() ? *client().scene() : client().root, "DropdownList");
    if (auto* around = open_->get<Button>()) around->onClick = [this] { close(); };
    auto* list = open_->find("options");
    if (!list) return;
    for (std::size_t i = 0; i < options.size(); ++i) {
        auto& option = build(*list, "DropdownOption");
        if (auto labels = option.below<Label>(); !labels.empty()) labels[0]->text = options[i];
        if (auto* button = option.get<Button>())
            button->onClick = [this, i] {
                // Closing comes first, so that onChange already finds the list dismissed.
                close();
                set(static_cast<int>(i));
            };
    }
    const auto place = placeOf(object());
    const Vec2 below = place.matrix.at({0, 0}), above = place.matrix.at({0, place.box.h});
    auto& rect = list->rect;
    // Measured only now that the options are built, with a height of 0 so that they alone decide.
    rect.size = {place.box.w, contentSize(*list, {place.box.w, 0}).y};
    rect.anchorMin = rect.anchorMax = {0, 0};
    // below.y is the room under the dropdown. With its lower edge at 300, a list 420 high does not
    // fit and stands on the upper edge instead, with pivot 0 rather than 1.
    const bool fits = below.y > rect.size.y;
    rect.pivot = {0, fits ? 1.f : 0.f};
    rect.position = fits ? below : above;
}

// ---- ScrollArea

float ScrollArea::room() const {
    const Vec2 size = placeOf(object()).size(), content = contentSize(object(), size);
    return std::max(0.f, sideways ? content.x - size.x : content.y - size.y);
}

void ScrollArea::moveBy(float distance) {
    auto& scrolled = object().arrangement.scrolled;
    float& along = sideways ? scrolled.x : scrolled.y;
    const float before = along;
    along = std::clamp(along + distance, 0.f, room());
    // Collects what the limits refuse: at the start, moves of -30 and -20 make pulled -30 and then
    // -50. A move that fits entirely resets it.
    pulled = along == before + distance ? 0 : pulled + before + distance - along;
    if (pulled != 0) stops();
    if (along != before && onMoved) onMoved(scrolled);
}

void ScrollArea::toStart() {
    moveBy(-1e9f);
    grabbed();
}
void ScrollArea::toEnd() {
    moveBy(1e9f);
    grabbed();
}

bool ScrollArea::rolls() const { return std::abs(speed_) > 150; }

void ScrollArea::eachFrame() {
    // The decay below never reaches zero by itself, so slow movement is ended here.
    if (std::abs(speed_) < 20) return stops();
    moveBy(speed_ * client().realDelta());
    // Using the elapsed time makes the slowdown independent of the frame rate: after half a second
    // a speed of 1000 is about 135.
    speed_ *= std::exp(-4 * client().realDelta());
}
