/*
 * Runs the base's back step first, then shows Box_MoreProfile if there is one.
 */
#include "client/lobby/ProfileTabBox.h"

#include "client/lobby/Box_MoreProfile.h"

SCRIPT(ProfileTabBox, BottomTabBox)

void ProfileTabBox::onBack() {
    BottomTabBox::onBack();
    if (auto* menu = Box_MoreProfile::instance()) menu->Show();
}
