/*
 * Shows one gift with its icon and price, and hands the gift itself to the listener when it is
 * clicked.
 */
#include "client/table/btnGift.h"

#include "client/catalogue/OV_IngameGift.h"
#include "client/core/OV_Utility.h"
#include "client/text/FontSelector.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

SCRIPT(btnGift, Script, btnMain, imgIcon, defaultSprite, objCoin, objGem, txtAmount, onGiftClicked)

void btnGift::Initialise(SceneObject& newListener, std::shared_ptr<OV_IngameGift> gift) {
    listener = &newListener;
    ingameGift = std::move(gift);
    // Credits win when both prices are set: 50 credits and 2 gems show the coin and 50. Without
    // credits the gem is shown.
    const bool coins = ingameGift->credits > 0;
    objCoin->setActive(coins);
    objGem->setActive(!coins);
    txtAmount->Text(std::to_string(coins ? ingameGift->credits : ingameGift->gems));
    imgIcon->Show(OV_Utility::ParseString(ingameGift->images, "icon_url_100"), defaultSprite);
}

void btnGift::onGiftClicked() {
    if (listener) listener->call("onGiftClicked", ingameGift);
}
