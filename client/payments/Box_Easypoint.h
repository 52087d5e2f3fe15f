/*
 * Declares the voucher box, which works out the bonus when shown and gets the reply to a submitted
 * code in callBackRedeem.
 */
#pragma once
#include "client/payments/OV_IAPManager.h"
#include "client/ui/HUDBox.h"
#include "client/ui/UI_InputField.h"

struct WebRequest;

// Takes the code of an EasyPoints voucher.
class Box_Easypoint : public HUDBox {
public:
    static Box_Easypoint* instance() { return sceneSingleton<Box_Easypoint>(); }

    using HUDBox::Show;
    void Show() override;
    void onSubmit();
    void onBack() override;
    void callBackRedeem(const WebRequest&);
    void ShowAwardMessage(const OV_IAP& pack) { the<OV_IAPManager>().ShowAwardMessage(pack); }

    Ref<UI_Button> btnSubmit;
    Ref<FontSelector> txtBonus;
    Ref<UI_InputField> inputCodes;
    // Worked out anew at each Show and kept with its fraction.
    float bonus = 0;  // coins on top
};
