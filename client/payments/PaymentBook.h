#pragma once
#include <optional>
#include <string>
#include <vector>

#include "client/catalogue/OV_IAP.h"

// One purchase from the tap to the credit.
struct Payment {
    enum State { Begun, Paid, Done, Unknown };  // of an unknown one there is the receipt, and nobody knows what for

    State state = Begun;
    std::string id;                   // made here; the back-end credits it once, however often it is asked
    std::string player;               // who gets what was bought
    std::string source, source_type;  // "playstore", "phone_bill" with "mpt_bill" ...; "gems" for coins; "order"
    std::string receipt;              // what no other payment has: a transaction, an SMS, a code
    std::string proof;                // what the store signs, for the back-end
    OV_IAP pack;
    std::int32_t amount = 0;       // to be credited; of an order: its price, or what is sent
    std::string good, money;       // of an order: what is bought or who gets it, and the money it takes
    std::string number;            // where a transfer goes
    std::int32_t transferred = 0;  // and how much
    bool promoted = false;         // under a first-purchase offer
    DateTime at;

    bool isMine() const;                                 // or of another one who uses this phone: then it waits for him
    bool isForGems() const { return source == "gems"; }  // coins
    bool isOrder() const { return source == "order"; }
    explicit operator bool() const { return !id.empty(); }
    Json toJson() const;
    static Payment from(const Json&);
};

// The purchases of this device. They lie on the disk, outside of what is cleared with settings and caches: whoever has
// paid gets what he bought, even if the app ends before it is credited.
class PaymentBook {
public:
    void load(std::string file, DateTime now);  // "": only in memory

    Payment begin(std::string source, std::string source_type, const OV_IAP& pack);
    void save(const Payment&);
    void remove(const Payment&);

    // The newest one that was begun on this way, with this price if it is known; an empty one for none.
    Payment begun(const std::string& source, std::optional<double> price = {}) const;
    Payment withReceipt(const std::string& source, const std::string& receipt) const;
    const std::vector<Payment>& all() const { return all_; }
    std::string open() const;  // for customer service: a line for each that was paid and has not been credited

private:
    void write() const;
    std::string file_;
    std::vector<Payment> all_;
};
