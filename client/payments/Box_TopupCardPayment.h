/*
 * Declares the box for top-up card codes, whose operator handlers just record the choice.
 */
#pragma once
#include "client/payments/TelecomType.h"
#include "client/ui/HUDBox.h"
#include "client/ui/UI_InputField.h"
#include "client/ui/UI_ToggleButton.h"

struct WebRequest;

// Takes the code of an operator's top-up card. Whoever tries wrong ones is sent away.
class Box_TopupCardPayment : public HUDBox {
public:
    static Box_TopupCardPayment* instance() { return sceneSingleton<Box_TopupCardPayment>(); }

    using HUDBox::Show;
    void Show() override;
    void onOoredoo() { telecomType = TelecomType::Ooredoo; }
    void onTelenor() { telecomType = TelecomType::Telenor; }
    void onMPT() { telecomType = TelecomType::MPT; }
    void onSend();
    bool IsCodeValid() const;
    // Adds to the stored count, so callers pass how much a failure weighs, not a new total.
    void CheckInvalidTopup(int invalidCount);
    int callbackPayment(const WebRequest&);
    void onMessageBoxOKClicked(int returnedCode);

    Ref<UI_ToggleButton> toggleTelenor, toggleOoredoo, toggleMPT;
    Ref<UI_Button> btnSend;
    Ref<UI_InputField> inputTopupCode;
    // Survives closing: Show turns on the toggle of the last choice, Telenor at first.
    TelecomType telecomType = TelecomType::Telenor;
};
