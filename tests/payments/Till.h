#pragma once
#include <memory>
#include <set>
#include <string>

#include "engine/device/store.h"
#include "online/backend/PaymentProvider.h"
#include "tests/support/Phone.h"

// Says what was paid, and what can be charged.
struct TestProvider : PaymentProvider {
    std::set<std::string> paid;  // by id
    bool charges = true;
    int charged = 0;
    Payment last;

    bool isPaid(const Payment& payment) override { return paid.contains(payment.id); }
    bool charge(const Payment& payment) override {
        last = payment;
        charged += charges;
        return charges;
    }
};

// A player with a phone that can do everything: a store, calls, SMS. What they answer is the test's choice.
class Till {
public:
    explicit Till(std::int64_t gems = 0);

    std::int64_t gems() { return stage.services.backEnd.held("gems"); }
    std::int64_t coins() { return stage.services.backEnd.held("credits"); }
    void choose(const std::string& sku);  // the current pack
    void restarts();

    // ---- what the phone is told
    void storeSells(const std::string& product, const std::string& transaction);
    void storeRefuses(const std::string& product, const std::string& reason);
    void message(const std::string& method, const std::string& text);  // to OrvantaManager
    void sms(const std::string& sender, const std::string& body);

    // The next changes of money are made, or not, and their answers are lost.
    void losesAnswers(bool isMade);
    void findsAnswers() { stage.services.instead = nullptr; }

    Stage stage;
    std::shared_ptr<TestProvider> provider = std::make_shared<TestProvider>();
    struct Shelf {  // what the store remembers of an app that may be closed meanwhile
        std::set<std::string> bought, finished;
        std::vector<StorePurchase> open;
        StoreListener* listener = nullptr;
    };
    std::shared_ptr<Shelf> shelf = std::make_shared<Shelf>();
    std::string dialled, pendingSms;
    Phone phone;

private:
    void equip();
};
