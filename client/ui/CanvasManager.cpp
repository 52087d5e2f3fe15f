/*
 * Registers the canvas scripts and switches between the 3D canvases, turning the current one off
 * before the next goes on.
 */
#include "client/ui/CanvasManager.h"

SCRIPT(CanvasManager, Script, UI_Parent, objCanvasMenu, objCanvasIngameMenu, objCanvasShared)
SCRIPT(Canvas_Shared, Script)
SCRIPT(CanvasManager3D, Script, objCanvases, curCanvasType)

void CanvasManager3D::EnableCanvas(CanvasType3D canvasType) {
    DisableCanvas();
    // The type is the index, so objCanvases must keep the order of the enum: Scene003_StoreRoom
    // takes entry 2.
    curCanvas = objCanvases[static_cast<std::size_t>(canvasType)];
    if (curCanvas) curCanvas->setActive(true);
}

void CanvasManager3D::DisableCanvas() {
    if (curCanvas) curCanvas->setActive(false);
}
