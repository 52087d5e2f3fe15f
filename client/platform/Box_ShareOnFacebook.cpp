#include "client/platform/Box_ShareOnFacebook.h"

#include "client/platform/FacebookManager.h"

SCRIPT(Box_ShareOnFacebook, HUDBox, btnActivate, onActivate)

void Box_ShareOnFacebook::Started() { btnActivate->AddEventListener(object(), "onActivate"); }
void Box_ShareOnFacebook::onActivate() {
    if (auto* social = FacebookManager::instance()) social->ShareOnFacebook("ID_Tamrel", "ID_SharingMessage");
}
