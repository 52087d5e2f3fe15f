#pragma once
#include <cstdint>
#include <string>

// Whoever takes real money: the phones' stores, operators, wallets. Without one nothing is sold for it.
class PaymentProvider {
public:
    struct Payment {
        std::string way;         // "playstore", "phone_bill", "coda" ...
        std::string id;          // of a transaction, or the text that tells of it
        std::string proof;       // what a store signed
        std::string from;        // the payer's telephone number, or an operator's code
        std::string product;     // the pack
        std::string currency;    // "MMK" or "USD"
        std::int64_t price = 0;  // in its smallest coin: kyats, cents
    };
    virtual ~PaymentProvider() = default;
    virtual bool isPaid(const Payment&) = 0;  // was this payment made?
    virtual bool charge(const Payment&) = 0;  // takes the price from a telephone bill or a wallet
};
