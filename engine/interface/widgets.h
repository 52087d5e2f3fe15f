#pragma once
// What an interface is made of. These components hold what is seen and touched; how it looks is the drawing's matter,
// how it is reached the input's.
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/script.h"

class Image;

// Alpha and touch for everything below.
class CanvasGroup : public Component {
public:
    float alpha = 1;
    bool interactable = true;  // off: the widgets below take no touch
    bool blocksInput = true;   // off: touches go through to what lies behind
    void takeTouches(bool on) { interactable = blocksInput = on; }
};

class Picture : public Component {
public:
    std::string sprite;                  // a drawing of the game, by name
    std::shared_ptr<const Image> image;  // takes the place of the sprite, as for a downloaded picture
    Colour colour;
    float fill = 1;         // how much of it is shown, from the left; for `round` clockwise from the top
    bool round = false;     // cut to a circle
    bool keepShape = true;  // an image fills the rectangle and loses what sticks out
    bool touchable = true;  // stops touches
};

class Label : public Component {
public:
    std::string text;  // as it is drawn: shaped already
    std::string font = "body";
    float size = 36;
    Colour colour;
    std::string align = "centre";  // left, centre, right
    std::string lift = "centre";   // top, centre, bottom
    bool wrap = false;             // else one line, made smaller where it does not fit
};

float alphaOf(const SceneObject&);
void setAlpha(SceneObject&, float);

// What takes touches. The position is in parts of its rectangle, from 0 to 1.
class Touchable : public Script {
public:
    bool interactable = true;
    virtual void pressed(Vec2) {}
    virtual void dragged(Vec2) {}
    virtual void released() {}  // also when the finger has left it or a list is being moved
    virtual void tapped(Vec2) {}
    virtual bool takesDrags() const { return false; }  // else a drag moves the list around it
};

class Button : public Touchable {
public:
    std::function<void()> onClick, onDown, onExit;
    Ref<Picture> target;  // what changes its colour; its own picture unless set
    void pressed(Vec2) override;
    void released() override;
    void tapped(Vec2) override;
};

class Toggle;
class ToggleGroup : public Component {
public:
    Refs<Toggle> members;
};

class Toggle : public Touchable {
public:
    std::function<void(bool)> onChange;  // also for a change from code
    std::function<void()> onTapAgain;    // of a group, and on already
    Ref<SceneObject> selected;           // shown while it is on
    bool isOn() const { return on_; }
    void set(bool);
    void join(ToggleGroup*);  // one of a group is on; the group above is joined at the start
    void created() override;
    void tapped(Vec2) override;

private:
    bool on_ = false;
    Ref<ToggleGroup> group_;
};

class Slider : public Touchable {
public:
    float minimum = 0, maximum = 1;
    bool whole = false;
    std::function<void(float)> onChange;  // also for a change from code
    Ref<SceneObject> bar, handle;         // moved to show the value
    float value() const { return value_; }
    void set(float);
    void setRange(float least, float most);
    void created() override;
    void pressed(Vec2) override;
    void dragged(Vec2) override;
    bool takesDrags() const override { return true; }

private:
    void show();
    float value_ = 0;
};

class TextField : public Touchable {
public:
    std::string text;  // as typed
    int limit = 0;     // of characters; 0: none
    bool secret = false;
    std::function<void(const std::string&)> onChange, onEndEdit, onSubmit, onSelect;
    std::function<void()> onDown;
    std::function<std::string(const std::string&)> shown;  // how the typed text is drawn
    Ref<Label> content;
    Ref<SceneObject> placeholder;  // seen while it is empty
    bool focused() const { return focused_; }
    void set(std::string);
    void pressed(Vec2) override;
    void tapped(Vec2) override;
    void eachFrame() override;

    // From the input.
    void focus(bool);
    void type(std::string_view);
    void erase();
    void submit();

private:
    bool focused_ = false;
};

// A value of a list that opens below it, or above where there is no room.
class Dropdown : public Touchable {
public:
    std::vector<std::string> options;
    std::function<void(int)> onChange;  // also for a change from code
    Ref<Label> chosen;
    int value() const { return value_; }
    void set(int index);
    void setOptions(std::vector<std::string>);
    void created() override { show(); }
    void disabled() override { close(); }
    void tapped(Vec2) override;

private:
    void show();
    void close();
    int value_ = 0;
    Ref<SceneObject> open_;  // covers the screen, so that a tap beside the list closes it
};

// Moves its children, placed by its arrangement, when there are more than fit.
class ScrollArea : public Touchable {
public:
    bool sideways = false;
    std::function<void(Vec2)> onMoved;
    float pulled = 0;  // beyond its start (negative) or its end, since the finger went down
    virtual void moveBy(float distance);
    virtual void toStart();
    virtual void toEnd();
    void eachFrame() override;  // runs out after a flick

    // From the input.
    void grabbed() { speed_ = pulled = 0; }
    void flicked(float speed) { speed_ = speed; }
    bool rolls() const;  // fast enough that a finger on it means to stop it

protected:
    void stops() { speed_ = 0; }  // at an end

private:
    float room() const;  // how far it can move
    float speed_ = 0;
};
