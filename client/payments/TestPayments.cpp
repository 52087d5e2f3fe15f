/*
 * Puts a test pack into the shared iapItem and has HiyPay pay it over one fixed channel.
 */
#include "client/payments/TestPayments.h"

#include "client/core/GlobalVariables.h"
#include "client/payments/HiyPay.h"

SCRIPT(TestPayments, Script, btnHiypay, btnTestHitpay, onHiypay, onTestHitpay)
SCRIPT(EasyPoint_Test, Script)

void TestPayments::pay(bool bTest) {
    GlobalVariables::iapItem = std::make_shared<OV_IAP>();
    GlobalVariables::iapItem->localised_price = 1000;
    GlobalVariables::iapItem->sku = "test";
    OV_Telecom channel;
    channel.operator_code = "MM-WEB-OOREDOO";
    channel.lang = "en";
    // The pack is not among the arguments, so iapItem has to be filled first.
    the<HiyPay>().MakePayment(channel, bTest);
}
