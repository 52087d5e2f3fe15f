#pragma once
#include "client/core/Request.h"
#include "client/ui/HUDBox.h"
#include "client/ui/UI_ToggleButton.h"

class ClanLogoButton;

// The logos for a new clan. Those of the pack have to be bought first.
class Box_ChooseClanLogo : public HUDBox {
public:
    static Box_ChooseClanLogo* instance() { return sceneSingleton<Box_ChooseClanLogo>(); }

    using HUDBox::Show;
    void Show() override;
    void OnScriptEnable() override;
    void onBack() override;
    void onClanLogoChanged(const std::string&) { onBack(); }
    void onDefault();
    void onPack01();
    void onBuyPack();

    Ref<UI_ToggleButton> toggleDefault, togglePack01;
    Ref<UI_Button> btnBuyPack;
    Ref<SceneObject> objBuyPack, parentItems;
    Ref<FontSelector> txtFee;
    int packPrice = 200;                // gems
    std::string logo_type = "default";  // or "pack01": the tab
    Refs<ClanLogoButton> buttons;

private:
    void ShowLogos(int from, int below, bool bOwned);
    Task<> runBuyPack();
};
