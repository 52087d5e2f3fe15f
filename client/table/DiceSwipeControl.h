#pragma once
#include "client/table/Dice.h"

// A single die, thrown by a swipe; the eye follows it in slow motion. It acts only in a scene that holds it.
class DiceSwipeControl : public Script {
public:
    void started() override;
    void eachFrame() override;
    Routine FollowDice();

    std::string orignalDice = "ThrownDie";  // its layout
    Eye dicePlayCam{{0, 14, -14}, {0, 1, 0}, 1020};
    Vec3 diceCarrom{0, 0.75f, 2.5f};  // what the eye looks at in the end
    Ref<Dice> diceClone;
    bool isDiceThrowable = true;
    Vec3 initPos;         // of the press: on the screen, then in space
    float initXpose = 0;  // the same across, from 0 to 1
    float timeRate = 1;

private:
    Vec3 PlaceAt(Vec2 touch, float depth) const;
    void Throw(Vec3 aim);
    Stance RandomRotation() const;
    std::unique_ptr<Space> space;
};
