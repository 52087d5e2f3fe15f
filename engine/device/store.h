#pragma once
#include <string>
#include <vector>

#include "engine/scene/describe.h"

enum class StoreTrouble { BillingUnavailable, NoProducts, AppUnknown };
NAMES(StoreTrouble, BillingUnavailable, NoProducts, AppUnknown)

struct StoreProduct {
    std::string id, type;  // "consumable" ...
    std::string storeId;   // where the store has another name for it
    // What the store says of it:
    std::string title, description, currency, priceText;
    double price = 0;
    bool available = false;
};

struct StorePurchase {
    std::string product;
    std::string transaction;  // no two purchases have the same
    std::string receipt;      // what the store signs
};

// Whoever sells. The store answers between frames, each purchase as often as it takes until it is finished.
class StoreListener {
public:
    virtual void storeOpened(std::vector<StoreProduct>) = 0;
    virtual void storeFailed(StoreTrouble) = 0;
    virtual bool purchased(const StorePurchase&) = 0;  // true: it is finished
    virtual void purchaseFailed(const std::string& product, const std::string& reason) = 0;

protected:
    ~StoreListener() = default;
};

// The store of the phone's platform, where things are bought inside an app.
class Store {
public:
    virtual ~Store() = default;
    virtual void open(std::vector<StoreProduct> catalogue, StoreListener&) = 0;
    virtual void buy(const std::string& product) = 0;
    virtual void finish(const std::string& transaction) = 0;
    virtual void close() = 0;  // nothing is told to the listener any more
};

// A desktop has none, and says so.
class NoStore : public Store {
public:
    void open(std::vector<StoreProduct>, StoreListener& listener) override {
        listener.storeFailed(StoreTrouble::BillingUnavailable);
    }
    void buy(const std::string&) override {}
    void finish(const std::string&) override {}
    void close() override {}
};
