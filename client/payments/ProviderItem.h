/*
 * Declares a pooled row that keeps its own copy of a payment channel and leads a tap to the
 * matching way of paying.
 */
#pragma once
#include "client/catalogue/OV_IAP.h"
#include "client/core/OV_Telecom.h"
#include "client/payments/TelecomType.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

// One way to pay. A tap leads on to it.
class ProviderItem : public PoolObject {
public:
    void Initialise(OV_Telecom channel);
    void onItemClicked();

    Ref<UI_Button> btnItem;
    Ref<UI_Image> imgIcon;
    Ref<FontSelector> txtTitle, txtDescription;
    OV_Telecom telecom;
    // Set just before a box asks for a missing number; the initial value is no choice of the user.
    TelecomType buyingTelecomType = TelecomType::MPT;

private:
    void transfer(TelecomType);
    void chargeDirectly();
};
