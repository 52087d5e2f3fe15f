#include "client/lobby/Box_ProfileDetails.h"

SCRIPT(Box_ProfileDetails, HUDBox)

void Box_ProfileDetails::Show(const std::shared_ptr<OV_User>&) { NOT_BUILT(); }
