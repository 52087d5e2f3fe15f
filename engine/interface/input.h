#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/interface/widgets.h"

enum class Key { Back, Enter, Erase, Next };

struct Touch {
    enum Phase { Began, Moved, Stationary, Ended, Cancelled };
    int finger = 0;  // the mouse is finger 0
    Vec2 position;   // on the reference screen
    Vec2 movement;
    Phase phase = Began;
};

// What a person does to one client. Told at any time, it takes effect with the next frame.
class Input {
public:
    // From the window, or from a test.
    void touch(Touch::Phase, Vec2 position, int finger = 0);
    void press(Key);
    void type(std::string_view text);
    void wheel(Vec2 position, float distance);
    void rightClick(Vec2 position);  // the mouse's other button has gone up

    // For the game, within a frame.
    const std::vector<Touch>& touches() const { return touches_; }
    const std::vector<Vec2>& rightClicks() const { return rightClicks_; }
    bool wentDown(Key) const;
    bool take(Key);                                      // the same, for one taker only
    const std::string& typed() const { return typed_; }  // where no field takes it
    TextField* focus() const { return focus_; }
    void focusOn(TextField*);

    // From the client.
    void deliver(SceneObject& root);
    void forgetFrame();

private:
    struct Event {
        enum Kind { Touched, Pressed, Typed, Wheel, RightClicked } kind;
        Touch touch;
        Key key = Key::Back;
        std::string text;
        float distance = 0;
    };
    void begin(SceneObject& root, const Touch&);
    bool isFor(SceneObject*, const Touch&);
    void move(const Touch&);
    void end(const Touch&);
    void key(Key);

    std::vector<Event> events_;
    std::vector<Touch> touches_;
    std::vector<Vec2> rightClicks_;
    std::vector<Key> keys_;
    std::string typed_;
    Ref<TextField> focus_;
    Ref<SceneObject> held_;  // what finger 0 went down on
    Ref<ScrollArea> area_;   // the list around it
    Vec2 start_, last_;      // where it went down, and where it is
    double lastAt_ = 0;
    Vec2 before_;       // where it was before the movements of this frame
    double frame_ = 0;  // how long that took
    float speed_ = 0;
    bool moving_ = false;  // the list
    struct Taps {          // in a row, from the first one that met something
        Ref<SceneObject> on;
        Vec2 place;
        double first = -1, last = -1;
    } taps_;
};

// Whether a finger would reach it now.
bool isInReach(const TextField&);
// The topmost object that takes a touch there. None: nothing, or something that only stops touches.
SceneObject* touchedAt(const SceneObject& root, Vec2 position);
// Every object there that takes or stops touches, topmost first.
std::vector<SceneObject*> allTouchedAt(const SceneObject& root, Vec2 position);
