#pragma once
#include "client/catalogue/OV_DailyLogin.h"
#include "client/text/FontSelector.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Image.h"

// One day of the login calendar.
class DailyLoginItem : public PoolObject {
public:
    void Initialise(SceneObject* listener, const OV_DailyLogin& day);
    void MarkAsClaimed();

    Ref<Picture> imgIcon;
    Ref<UI_Image> imgCar;  // of a day that gives a house or a car
    std::string spriteCoin, spriteGem;
    Ref<SceneObject> objActive, objClaimed;
    Ref<FontSelector> txtDay, txtBonusCredits;
    OV_DailyLogin dailyLogin;
    Ref<SceneObject> listener;
};
