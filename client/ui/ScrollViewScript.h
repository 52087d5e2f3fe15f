#pragma once
#include <functional>

#include "engine/engine.h"

// Pages side by side that a finger drags, and that glide to one of them when it lets go. A sign for each page tells
// which one is shown.
class ScrollViewScript : public Script {
public:
    void Rebuild();                          // after a change of its pages; shows the first
    std::function<void(int)> onPageChanged;  // from 0

    void started() override;
    void eachFrame() override;

    Refs<SceneObject> objects;  // the pages, left to right
    Ref<SceneObject> objectsParent, positionIndicatorsParent;
    std::string indicator;  // the layout of one sign
    std::string blankSpriteRef, SelectedSpriteRef;
    float minDistanceToScroll = 0;  // a longer swipe turns the page
    float distanceBetweenIndicators = 1;
    float twoObjectsDistance = 0;
    int currentScreenNum = 1;
    bool moving = false, performLerp = false;

private:
    void choosePage(float swipe);
    void glide();
    void showPage();

    Refs<Picture> indicators;
    float startingPosition = 0, positionDiff = 0, targetPosition = 0;
};
