#pragma once
#include "client/payments/TelecomType.h"
#include "client/ui/HUDBox.h"

// The last question before a pack is charged to a telephone bill.
class Box_ConfirmPayment : public HUDBox {
public:
    static Box_ConfirmPayment* instance() { return sceneSingleton<Box_ConfirmPayment>(); }

    using HUDBox::Show;
    void Show(TelecomType type);
    void onConfirm();

    Ref<FontSelector> txtConfirm, txtPhoneNum;
    Ref<UI_Button> btnConfirm;
    TelecomType telecomType = TelecomType::Telenor;

private:
    Task<> charge();
    std::string payment, chargedPack;  // the same charge again until it is answered
    bool bCharging = false;
};
