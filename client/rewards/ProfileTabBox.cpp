/*
 * Closes the box and reopens the menu it was entered from, as GlobalVariables::lastMenu tells; any
 * value but MyProfileMenu leads to Box_MoreProfile.
 */
#include "client/rewards/ProfileTabBox.h"

#include "client/core/GlobalVariables.h"
#include "client/core/MenuType.h"
#include "client/lobby/Box_MoreProfile.h"
#include "client/lobby/Box_MyProfileExtended.h"

SCRIPT(ProfileTabBox, BottomTabBox)

void ProfileTabBox::onBack() {
    BottomTabBox::onBack();
    if (GlobalVariables::lastMenu == MenuType::MyProfileMenu) {
        the<Box_MyProfileExtended>().Show();
    } else {
        the<Box_MoreProfile>().Show();
    }
}
