#pragma once
#include "client/text/FontSelector.h"

// A goal, and whether it was reached.
class ObjectiveItem : public Script {
public:
    void Initialise(int index, const std::string& strTitleID, const std::string& strDescID);
    bool CheckComplete(int /*index*/) const { return false; }

    Ref<Picture> icon;
    Ref<FontSelector> txtTitle, txtDescription;
    Ref<SceneObject> objTick, objCross;
    std::int32_t achievementIndex = 0;
};
