#pragma once
#include "client/core/OV_Resource.h"

// Payments of an older kind. The requests put their parameters together and send nothing; callbacks never run.
class OV_Payment : public OV_Resource {
public:
    OV_Payment() = default;
    explicit OV_Payment(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string recipientMsisdn, clientTransId, status;
    DateTime timestamp;

    // Each gives what it would send.
    static Json MakeTelenorDirectBillingPayment(const std::string& product_code, const std::string& ph_no,
                                                const std::string& amount, Reply to = {});
    static Json MakePaymentFromTopupCard(const std::string& telecom_type, const std::string& topup_code, Reply to = {});
    static Json ExchangeWithBills(const std::string& ph_no, int gift_points_amount, Reply to = {});
};

class OV_PhoneBillPayment : public OV_Resource {
public:
    void SetData(const Json&) override {}
    static Json StartPayment(int amount_to_pay, const std::string& telecom, const std::string& sender_ph_no,
                             int gems_to_add, int credits_to_add, int money_points_to_add, int tickets_to_add,
                             Reply to = {});
};
