/*
 * Shows a logo by its sprite name and announces that name when chosen; one not owned is dimmed to
 * 0.4 and cannot be pressed.
 */
#include "client/social/ClanLogoButton.h"

#include "client/core/OV_Events.h"

SCRIPT(ClanLogoButton, PoolObject, imgIcon, btnMain, onLogoSelected)

void ClanLogoButton::Initialise(const std::string& name, bool bOwned) {
    spriteName = imgIcon->sprite = name;
    btnMain->SetInteractable(bOwned);
    setAlpha(imgIcon->object(), bOwned ? 1 : 0.4f);
}

void ClanLogoButton::onLogoSelected() { OV_Events::FireClanLogoChanged(spriteName); }
