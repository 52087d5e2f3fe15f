#pragma once
#include "client/table/Dice.h"

// The three dice of the table. Every client throws them alike; only the master's reading counts.
class DiceManager : public Script {
public:
    static DiceManager* instance() { return sceneSingleton<DiceManager>(); }

    void RollDices(const std::vector<Vec3>& rotations);  // one for each die, in degrees
    std::vector<Vec3> GetRotations() const;
    void SetRotations(const std::vector<Vec3>& rotations);
    void FadeOutDices();
    void ResetDices();
    void OnDiceEnded(bool);

    void created() override;
    void enabled() override;
    void eachFrame() override;

    Refs<Dice> dices;
    Ref<SceneObject> tray;            // seen during a throw
    Vec3 diceCarrom{0, 0.75f, 2.5f};  // what the dice are thrown at
    Eye dicePlayCam{{0, 17, -8.5f}, {0, 0, -0.35f}, 920};
    int diceEndedCount = 0;  // since the last throw
    int totalScore = 0;

private:
    std::unique_ptr<Space> space;
};

// Things of the layers 14 and 15 pass through each other.
class CollisionManager : public Script {
public:
    void started() override { Space::keepApart(14, 15); }
};
