#pragma once
#include "client/rewards/BonusChest.h"

// Opens once an hour for coins and a gem. The player's car adds to them.
class Box_HourlyChest : public BonusChest {
public:
    static Box_HourlyChest* instance() { return sceneSingleton<Box_HourlyChest>(); }
    Box_HourlyChest();

    Ref<UI_Image> imgIcon;

protected:
    UI_Image* Image() const override { return imgIcon; }
    void Opened() override;
};
