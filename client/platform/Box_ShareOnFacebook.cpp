#include "client/platform/Box_ShareOnFacebook.h"

#include "client/platform/FacebookManager.h"

SCRIPT(Box_ShareOnFacebook, HUDBox, btnActivate, onActivate)

void Box_ShareOnFacebook::onActivate() { the<FacebookManager>().ShareOnFacebook("ID_Tamrel", "ID_SharingMessage"); }
