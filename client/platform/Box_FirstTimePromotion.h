#pragma once
#include "client/ui/HUDBox.h"

// More gems with the first purchases.
class Box_FirstTimePromotion : public HUDBox {
public:
    static Box_FirstTimePromotion* instance() { return sceneSingleton<Box_FirstTimePromotion>(); }
    static constexpr const char* BoughtCount = "bought_count";  // of the player's custom data

    using HUDBox::Show;
    void Show() override;
    void onBuy();

    Ref<SceneObject> obj200PercentMore, obj50PercentOff;
    Ref<UI_Button> btnBuy;
    int boughtCount = 0;
};
