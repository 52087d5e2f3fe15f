#include "client/lobby/Box_TermsAndConditions.h"

#include "client/core/OV_Profile.h"

SCRIPT(Box_TermsAndConditions, HUDBox, btnAccept, onAccept)

void Box_TermsAndConditions::onAccept() {
    OV_Profile::IsTermsAndConditionsShowed = true;
    Hide();
}
