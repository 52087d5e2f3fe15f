/*
 * Shows the signed-in player's referral code, read anew at each opening of the box.
 */
#include "client/lobby/Box_RefereeInfo.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"

SCRIPT(Box_RefereeInfo, HUDBox, txtYourCode)

void Box_RefereeInfo::Show() {
    HUDBox::Show();
    txtYourCode->text = GlobalVariables::Player().referral_code;
}
