#pragma once
#include "client/table/DieView.h"
#include "engine/engine.h"
#include "engine/physics/Space.h"

// One die: thrown into the tray, it falls, comes to rest, reads its upper face and announces "DiceEnded".
class Dice : public Script {
public:
    void Enter(Space&, Vec3 start);
    void RollTheDice(Vec3 lastPos, const Eye& cam, const Stance& randomRotation);
    // A force of 30 for each unit of the way, for one step of 0.02 s.
    void Throw(const Stance&, Vec3 way, Vec3 spin);
    Routine GetDiceNum();
    static int FaceOf(const Stance&);  // 0 when it stands on an edge
    void FadeOut();
    void Reset();
    void Draw();

    Vec3 Position() const;
    float Speed() const;
    Stance Rotation() const;
    void Rotation(const Stance&);

    static constexpr float halfWidth = 0.85f, mass = 1;
    Eye dicePlayCam;  // of the last throw
    Vec3 initPos;     // where every throw begins
    int diceFace = 0;
    Ref<DieView> view;
    Ref<SceneObject> shadow;

private:
    Space* space = nullptr;
    int body = -1;
};
