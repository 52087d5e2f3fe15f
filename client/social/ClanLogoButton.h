#pragma once
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Button.h"

// A logo to choose for a clan.
class ClanLogoButton : public PoolObject {
public:
    void Initialise(const std::string& spriteName, bool bOwned);
    void onLogoSelected();

    Ref<Picture> imgIcon;
    Ref<UI_Button> btnMain;
    std::string spriteName;
};
