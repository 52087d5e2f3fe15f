#pragma once
#include "engine/engine.h"
#include "engine/physics/Space.h"

// One die: thrown into the tray, it falls, comes to rest, reads its upper face and announces "DiceEnded".
class Dice : public Script {
public:
    void Enter(Space&, Vec3 start);
    void RollTheDice(Vec3 lastPos, const Stance& randomRotation);
    Routine GetDiceNum();
    static int FaceOf(const Stance&);  // 0 when it stands on an edge
    void FadeOut();
    void Reset();
    void Draw();

    Stance Rotation() const;
    void Rotation(const Stance&);

    Vec3 initPos;  // where every throw begins
    int diceFace = 0;
    Refs<SceneObject> sides;  // 1 to 6, each with its picture

private:
    Space* space = nullptr;
    int body = -1;
};
