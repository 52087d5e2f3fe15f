#include "client/platform/Box_Ratings.h"

#include "client/core/Config_Links.h"
#include "client/core/OV_Profile.h"
#include "engine/device/device.h"

SCRIPT(Box_Ratings, HUDBox, btnRate, btnNever, btnLater, onRate, onNever, onLater)

void Box_Ratings::onRate() {
    onEnter();
    onNever();
    client().device->open(Config_Links::AppStoreLink_Playstore);
}
void Box_Ratings::onNever() {
    OV_Profile::AlreadyRated = true;
    Hide();
}
void Box_Ratings::onLater() { Hide(); }
