/*
 * A button for one gift, which it keeps alive by sharing it; Initialise must come first, as
 * listener and gift are empty until then.
 */
#pragma once
#include <memory>

#include "engine/engine.h"

class FontSelector;
class OV_IngameGift;
class UI_Button;
class UI_Image;

class btnGift : public Script {
public:
    void Initialise(SceneObject& listener, std::shared_ptr<OV_IngameGift> ingameGift);
    void onGiftClicked();

    Ref<UI_Button> btnMain;
    Ref<UI_Image> imgIcon;
    std::string defaultSprite;
    Ref<SceneObject> listener, objCoin, objGem;
    Ref<FontSelector> txtAmount;
    std::shared_ptr<OV_IngameGift> ingameGift;
};
