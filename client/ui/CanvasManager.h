#pragma once
#include "engine/engine.h"

// The canvases of the lobby, of the table and of what both share.
class CanvasManager : public Script {
public:
    Ref<SceneObject> UI_Parent, objCanvasMenu, objCanvasIngameMenu, objCanvasShared;
};

// Survives every change of scene.
class Canvas_Shared : public Script {
public:
    void created() override { client().keep(object()); }
};

enum class CanvasType3D { Scene001_Cabin, Scene002_AlleyWay_Level01, Scene003_StoreRoom, Scene004_MusterStation, None };
NAMES(CanvasType3D, Scene001_Cabin, Scene002_AlleyWay_Level01, Scene003_StoreRoom, Scene004_MusterStation, None)

// Shows one canvas at a time.
class CanvasManager3D : public Script {
public:
    void EnableCanvas(CanvasType3D canvasType);
    void DisableCanvas();

    Refs<SceneObject> objCanvases;  // by type
    CanvasType3D curCanvasType = CanvasType3D::Scene001_Cabin;
    Ref<SceneObject> curCanvas;
};
