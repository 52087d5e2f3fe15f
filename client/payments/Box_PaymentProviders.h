#pragma once
#include "client/ui/HUDBox.h"

class ProviderItem;

// The ways to pay for the current pack: a first page, and one with all the others.
class Box_PaymentProviders : public HUDBox {
public:
    static Box_PaymentProviders* instance() { return sceneSingleton<Box_PaymentProviders>(); }

    using HUDBox::Hide;
    using HUDBox::Show;
    void Show() override;
    void Hide() override;
    void onBack() override;
    void ShowPack();  // what is bought, and for how much
    void InitiliseTelecomPayments();
    void LoadOtherPayments();
    void ClearProvideritems();

    Ref<FontSelector> txtTitle, txtAmount;
    Ref<SceneObject> parentItems;
    Refs<ProviderItem> providerList;
    bool bIsOtherPayments = false;

private:
    void AddItem(const class OV_Telecom&);
};
