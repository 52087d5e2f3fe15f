#pragma once
#include "client/payments/PaymentPage.h"

class HiyPay : public PaymentPage {
public:
    static HiyPay* instance() { return sceneSingleton<HiyPay>(); }
    void MakePayment(OV_Telecom channel, bool bTest);  // bTest: a sample page of the provider
    static Json queryFor(const OV_Telecom& channel);   // of the current pack

protected:
    const Words& words() const override;
};
