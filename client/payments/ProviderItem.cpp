/*
 * Shows one payment channel as a row and, on a tap, starts the way of paying that its type names.
 * The tap first puts the channel and the amount with the fee into GlobalVariables, where the boxes
 * that follow can find them. Transfers and direct charges need the user's own number with that
 * operator; if it is missing, a box asks for it instead of paying.
 */
#include "client/payments/ProviderItem.h"

#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/payments/Box_ConfirmPayment.h"
#include "client/payments/Box_Easypoint.h"
#include "client/payments/Box_PaymentProviders.h"
#include "client/payments/Box_PhoneNumber.h"
#include "client/payments/Box_TelenorPayment.h"
#include "client/payments/Box_TopupCardPayment.h"
#include "client/payments/CodaPay.h"
#include "client/payments/HiyPay.h"
#include "client/payments/OV_IAPManager.h"
#include "client/platform/OV_NativeWrapper.h"
#include "engine/storage/unicode.h"

SCRIPT(ProviderItem, PoolObject, btnItem, imgIcon, txtTitle, txtDescription, onItemClicked)

void ProviderItem::Initialise(OV_Telecom channel) {
    // From here on the member must be read, since the parameter has been moved from.
    telecom = std::move(channel);
    object().rect.size.y = telecom.type == "telenor" ? 200 : 168;
    txtTitle->Text(telecom.localised_title);
    txtDescription->Text(OV_Utility::EncodeString(telecom.localised_description));
    imgIcon->Show(telecom.icon_url, "icon-phone-card");
}

// What a transfer takes: the operator keeps a part of it.
static int withFee(float price) { return static_cast<int>(price + price * 0.1f); }

void ProviderItem::transfer(TelecomType type) {
    static constexpr struct {
        std::string OV_User::*number;
        void (*pay)(std::string receiver, int amount);
    } operators[] = {{&OV_User::ph_ooredoo, &OV_IAPManager::UseOoredooPhoneBill},
                     {&OV_User::ph_telenor, &OV_IAPManager::UseTelenorPhoneBill},
                     {&OV_User::ph_mpt, &OV_IAPManager::UseMPTPhoneBill},
                     {&OV_User::ph_mytel, &OV_IAPManager::UseMyTelPhoneBill}};
    // The type's number is the index, so the rows must stand in the order of TelecomType, and a
    // new operator needs a row here.
    auto& [number, pay] = operators[static_cast<int>(type)];
    // Without a phone there is no point in asking for a number. The payment is called all the
    // same, because startTransfer then shows the notice.
    if (!(GlobalVariables::User().*number).empty() || !OV_NativeWrapper::HasPhone())  // which it then tells
        return pay(telecom.number, GlobalVariables::paymentAmount);
    // Remembered because the box only asks for the number; the row keeps which operator it was
    // for.
    buyingTelecomType = type;
    the<Box_PhoneNumber>().Show(type, "");
}

void ProviderItem::chargeDirectly() {
    // A known number only needs to be confirmed; otherwise the box for entering it opens.
    if (!GlobalVariables::User().ph_telenor.empty()) {
        the<Box_ConfirmPayment>().Show(TelecomType::Telenor);
        return;
    }
    buyingTelecomType = TelecomType::Telenor;
    the<Box_TelenorPayment>().Show();
}

void ProviderItem::onItemClicked() {
    const auto& pack = GlobalVariables::iapItem;
    GlobalVariables::telecom = std::make_shared<OV_Telecom>(telecom);
    // For a price of 1000 this is 1100; fractions are cut, so 999 gives 1098. Without a pack it is
    // 0, and the tap ends below.
    GlobalVariables::paymentAmount = withFee(pack ? pack->localised_price : 0);
    if (!pack) return;

    // The order of the tests matters: coda_wavemoney and coda_hiypay_ also begin with coda_, so
    // they must come before that general case. A type that fits none does nothing.
    const std::string type = lower(telecom.type);
    if (type == "appstore" || type == "playstore") {
        client().log("Trying to purchse from : " + type);
        the<OV_IAPManager>().BuyFromStore(*pack);
    } else if (type == "others") {
        the<Box_PaymentProviders>().LoadOtherPayments();
    } else if (type == "ooredoo") {
        transfer(TelecomType::Ooredoo);
    } else if (type == "telenor") {
        transfer(TelecomType::Telenor);
    } else if (type == "mpt") {
        transfer(TelecomType::MPT);
    } else if (type == "mytel") {
        transfer(TelecomType::MyTel);
    } else if (type == "telenor_direct_billing") {
        chargeDirectly();
    } else if (type == "coda") {
        the<OV_IAPManager>().UseCODAPayment(*pack);
    } else if (type == "coda_wavemoney") {
        the<CodaPay>().MakePayment(telecom, CODAPaymentType::WaveMoney);
    } else if (type.starts_with("coda_hiypay_")) {
        the<HiyPay>().MakePayment(telecom, false);
    } else if (type.starts_with("coda_")) {
        the<CodaPay>().MakePayment(telecom, CODAPaymentType::CarrierBilling);
    } else if (type == "easypoints") {
        // Naming HUDBox calls its own Hide directly and passes by an override in the box.
        the<Box_PaymentProviders>().HUDBox::Hide();
        the<Box_Easypoint>().Show();
    } else if (type.ends_with("topup_card") || type == "topup_cards") {
        the<Box_TopupCardPayment>().Show();
    }
}
