#include "client/social/Box_ShowOnlineStatus.h"

SCRIPT(Box_ShowOnlineStatus, HUDBox, imgIcon, btnProfile, txtTitle, onProfileClicked)

void Box_ShowOnlineStatus::Started() {}
void Box_ShowOnlineStatus::Show(std::shared_ptr<OV_User>) { NOT_BUILT(); }
void Box_ShowOnlineStatus::onProfileClicked() { NOT_BUILT(); }
