/*
 * Declares the Coda payment page and the request that claims its payments.
 */
#pragma once
#include "client/payments/PaymentPage.h"

// These numbers are sent as the request's type, so they must not be renumbered.
enum class CODAPaymentType { CarrierBilling = 1, WaveMoney = 380, EasyPoints = 382 };

class CodaPay : public PaymentPage {
public:
    static CodaPay* instance() { return sceneSingleton<CodaPay>(); }
    void MakePayment(OV_Telecom channel, CODAPaymentType paymentType);

protected:
    const Words& words() const override;
};

// The claim of a finished payment.
class OV_CodaPay : public OV_Resource {
public:
    static Task<WebRequest> Claim(Reasons why, std::string txn_id, std::string order_id, Reply to = {});
};
