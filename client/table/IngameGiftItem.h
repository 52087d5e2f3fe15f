#pragma once
#include "client/ui/PoolObject.h"

class UI_Image;

// A gift on its way to a seat.
class IngameGiftItem : public PoolObject {
public:
    void Intialise(const std::string& giftInfo, Vec3 endPos);

    Ref<UI_Image> imgIcon;
    std::string defaultSprite;
};
