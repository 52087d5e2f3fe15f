#pragma once
#include "client/catalogue/OV_IngameGift.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

// A small present, given or received. Whoever got it may claim half of its value.
class MyIngameGiftItem : public PoolObject {
public:
    void Initialise(const OV_IngameGiftTransaction& transaction, bool bSent);
    void onClaim();

    Ref<UI_Image> imgIcon, imgSender;
    Ref<FontSelector> txtName, txtAmount;
    Ref<SceneObject> objCoin, objGem;
    Ref<UI_Button> btnClaim;
    OV_IngameGiftTransaction ingameGiftTransaction;

private:
    bool bSentByMe() const;
};
