/*
 * Shows one avatar with its status and picture, and reports a tap to the objects above it.
 */
#include "client/avaters/AvaterItem.h"

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

SCRIPT(AvaterItem, PoolObject, imgIcon, defaultSprite, btnItem, status, onItemClicked)

void AvaterItem::Initialise(const OV_Avater& shown) {
    avater = shown;
    status->Show(avater, true);
    imgIcon->Show(OV_Utility::ParseString(avater.images, "icon_url_300"), defaultSprite);
}

void AvaterItem::onItemClicked() {
    // Stored before the call, because the details menu reads the avatar from there.
    GlobalVariables::avater = std::make_shared<OV_Avater>(avater);
    object().callUpwards("OnAvaterItemClicked", this);
}
