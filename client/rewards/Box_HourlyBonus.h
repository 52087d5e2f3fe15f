#pragma once
#include "client/ui/HUDBox.h"

struct WebRequest;

// The bonus that came every two hours before there were chests. Nothing opens it.
class Box_HourlyBonus : public HUDBox {
public:
    static Box_HourlyBonus* instance() { return sceneSingleton<Box_HourlyBonus>(); }

    using HUDBox::Show;
    void Show() override;
    void onClaim();
    void callbackHourlyBonus(const WebRequest& request);       // whether it is due
    void callbackHourlyBonusClaim(const WebRequest& request);  // that it may be paid
    void callbackSync(const WebRequest& request);

    Ref<FontSelector> txtTime;
    Ref<UI_Button> btnClaim;
    bool bCanClaim = false;
};
