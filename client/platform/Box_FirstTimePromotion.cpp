/*
 * Picks an offer by the number of purchases in the player's custom data; a tap sets that offer's
 * global flag and goes to the gem store. Show must come before onBuy, which decides by the count
 * it stored.
 */
#include "client/platform/Box_FirstTimePromotion.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/ui/Box_BottomBar.h"

SCRIPT(Box_FirstTimePromotion, HUDBox, obj200PercentMore, obj50PercentOff, btnBuy, onBuy)

void Box_FirstTimePromotion::Show() {
    HUDBox::Show();
    boughtCount = OV_Utility::ParseInt(GlobalVariables::Player().custom_data, BoughtCount);
    // From two purchases on, neither offer shows and onBuy sets no flag.
    obj200PercentMore->setActive(boughtCount == 0);
    obj50PercentOff->setActive(boughtCount == 1);
}

void Box_FirstTimePromotion::onBuy() {
    if (boughtCount == 0) GlobalVariables::usingFirstTimePromotion = true;
    if (boughtCount == 1) GlobalVariables::usingSecondTimePromotion = true;
    Hide();
    the<Box_BottomBar>().GoToStore(ShopItemType::Gems);
}
