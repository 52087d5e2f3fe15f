/*
 * Gives the shop, the phone verification, the phone bill reward and the call permission bodies
 * that do no work of their own. Showing a box or loading its items ends in NOT_BUILT, while the
 * hooks for starting, enabling and disabling are empty.
 */
#include "client/payments/Box_ClaimRewardPhoneBill.h"
#include "client/payments/Box_PhoneNumVerification.h"
#include "client/payments/Box_Shop.h"
#include "client/platform/PermissionsManager.h"

class ShopItem : public Script {};

SCRIPT(Box_Shop, BottomTabBox)
void Box_Shop::Show() { NOT_BUILT(); }
void Box_Shop::Show(bool) { NOT_BUILT(); }
void Box_Shop::Show(ShopItemType) { NOT_BUILT(); }
void Box_Shop::LoadItems(ShopItemType) { NOT_BUILT(); }
void Box_Shop::onBack() { NOT_BUILT(); }
// Empty rather than NOT_BUILT: a box that is merely started or enabled does not reach that macro.
void Box_Shop::Started() {}
void Box_Shop::OnScriptEnable() {}
void Box_Shop::OnScriptDisable() {}
void Box_PhoneNumVerification::Show(TelecomType, bool) { NOT_BUILT(); }
void Box_PhoneNumVerification::Started() {}
void Box_PhoneNumVerification::OnScriptEnable() {}
void Box_PhoneNumVerification::OnScriptDisable() {}
SCRIPT(Box_PhoneNumVerification, HUDBox)
void Box_ClaimRewardPhoneBill::Show(OV_Reward, OV_ClaimedReward) { NOT_BUILT(); }
void Box_ClaimRewardPhoneBill::Started() {}
SCRIPT(Box_ClaimRewardPhoneBill, HUDBox)
SCRIPT(PermissionsManager, Script)
bool PermissionsManager::CanCallPhone() { NOT_BUILT(true); }
