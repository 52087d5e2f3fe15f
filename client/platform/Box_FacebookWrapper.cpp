#include "client/platform/Box_FacebookWrapper.h"

SCRIPT(Box_FacebookWrapper, HUDBox, onShareOnFacebook, onInviteFriends)

void Box_FacebookWrapper::onShareOnFacebook() { NOT_BUILT(); }
void Box_FacebookWrapper::onInviteFriends() { NOT_BUILT(); }
