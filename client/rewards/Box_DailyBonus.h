#pragma once
#include "client/platform/Box_FacebookWrapper.h"

struct WebRequest;

// The daily bonus before there were chests, with the best car of the player. Nothing opens it.
class Box_DailyBonus : public Box_FacebookWrapper {
public:
    static Box_DailyBonus* instance() { return sceneSingleton<Box_DailyBonus>(); }

    using HUDBox::Show;
    void Show() override;
    void CheckForBonus() {}
    void onBuyCars();
    void callbackDailyBonus(const WebRequest& request);

    Ref<FontSelector> txtCoins;
    Ref<Picture> imgCar;
    std::vector<std::string> cars;  // pictures, the best last
    Ref<UI_Button> btnInvite, btnBuyCars;
};
