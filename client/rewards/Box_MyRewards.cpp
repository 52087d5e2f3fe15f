#include "client/rewards/Box_MyRewards.h"

#include "client/core/Request.h"

SCRIPT(Box_MyRewards, BottomTabBox)

void Box_MyRewards::Show() { NOT_BUILT(); }
void Box_MyRewards::onBack() { NOT_BUILT(); }
void Box_MyRewards::callbackItems(const WebRequest&) { NOT_BUILT(); }
void Box_MyRewards::InitialiseItems(const Json&) { NOT_BUILT(); }
