#pragma once
#include "engine/engine.h"

// Shows the betting layout or the wheel. What stands below it moves past the eye: with the first the wheel lies out of
// sight, with the second the layout does.
class RouletteCameraManager : public Script {
public:
    static RouletteCameraManager* instance() { return sceneSingleton<RouletteCameraManager>(); }

    void ShowTable();
    void HideTable();
    void OnCanvasPosUpdate(Vec2 val);

    Ref<SceneObject> showPosition, hidePosition;  // of this object
    Ref<SceneObject> transformBets;
    Vec2 betShowPoision, betHidePosition;

private:
    void moveTo(SceneObject* place, Vec2 bets, float alpha);
};

// A plainer one.
class RouletteCameraManager2D : public Script {
public:
    static RouletteCameraManager2D* instance() { return sceneSingleton<RouletteCameraManager2D>(); }

    void ShowTable();
    void HideTable();

    Ref<SceneObject> showPosition, hidePosition;
};

// Keeps its object turning.
class MyRotator : public Script {
public:
    void eachFrame() override;

    bool bRotateX = false, bRotateY = false, bRotateZ = false;
    float rotSpeed = 10;  // degrees a second
    Vec3 angles;          // only the last one is seen
};
