#pragma once
#include "client/text/FontSelector.h"
#include "client/ui/UI_Image.h"

// The signed-in player's coins, gems and picture, kept up to date.
class PlayerInfoSetter : public Script {
public:
    static PlayerInfoSetter* instance() { return sceneSingleton<PlayerInfoSetter>(); }

    void UpdateProfile();
    void OnPlayerRefresh(bool) { UpdateProfile(); }

    void enabled() override;
    void started() override { UpdateProfile(); }

    Ref<UI_Image> imgIcon;
    std::string defaultAvater = "face";
    Ref<FontSelector> txtCoins, txtGems;
};
