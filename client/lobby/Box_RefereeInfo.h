#pragma once
#include "client/ui/HUDBox.h"

// The player's own referral code, to be told to others.
class Box_RefereeInfo : public HUDBox {
public:
    static Box_RefereeInfo* instance() { return sceneSingleton<Box_RefereeInfo>(); }

    using HUDBox::Show;
    void Show() override;

    Ref<Label> txtYourCode;
};
