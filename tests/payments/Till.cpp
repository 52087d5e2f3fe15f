/*
 * Gives a test phone a store, calls and a payment provider whose answers the test decides. What
 * the store remembers lies on a shelf that the Till shares with each store it makes, so an open
 * purchase outlives a restart of the app and is offered again. Equipping has to follow every
 * restart, because the store hangs on the running client's device.
 */
#include "tests/payments/Till.h"

#include <gtest/gtest.h>

#include "client/catalogue/OV_IAP.h"
#include "client/core/GlobalVariables.h"
#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_Config.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/platform/OrvantaManager.h"
#include "engine/device/device.h"
#include "online/backend/Accounts.h"

class TestStore : public Store {
public:
    explicit TestStore(std::shared_ptr<Till::Shelf> shelf) : shelf_(std::move(shelf)) {}
    void open(std::vector<StoreProduct> catalogue, StoreListener& listener) override {
        shelf_->listener = &listener;
        for (auto& product : catalogue) product.available = true;
        listener.storeOpened(std::move(catalogue));
        // Goes through a copy, because finish erases from the same list. A purchase that the
        // listener does not accept stays open and comes back when the store is next opened.
        for (auto& purchase : std::vector(shelf_->open))
            if (listener.purchased(purchase)) finish(purchase.transaction);
    }
    // Only notes the wish. The answer comes when the test calls storeSells or storeRefuses.
    void buy(const std::string& product) override { shelf_->bought.insert(product); }
    void finish(const std::string& transaction) override {
        shelf_->finished.insert(transaction);
        std::erase_if(shelf_->open, [&](auto& p) { return p.transaction == transaction; });
    }
    void close() override { shelf_->listener = nullptr; }

private:
    std::shared_ptr<Till::Shelf> shelf_;
};

// Runs while the phone is being constructed, so that the account exists before the phone first
// asks for it. Till must therefore declare stage before phone.
static std::string openAccount(Stage& stage, std::int64_t gems) {
    Accounts(stage.services.backEnd).ofDevice(OV_Config::KnownAs("phone"), {.credits = 1000, .gems = gems});
    return "phone";
}

Till::Till(std::int64_t gems) : phone(stage, {.device = openAccount(stage, gems)}) {
    stage.services.backEnd.provider = provider;
    equip();
    phone.signsIn();
}

void Till::equip() {
    phone.does([this] {
        auto& device = *client().device;
        device.store = std::make_unique<TestStore>(shelf);
        device.plugIn = [this](std::string_view method, const PlugIn::Arguments& arguments) -> PlugIn::Answer {
            if (method == "CallPhone") dialled = std::get<std::string>(arguments.at(0));
            return {};
        };
        OV_NativeWrapper::Initialise("cards", "Cards");
    });
}

void Till::restarts() {
    phone.restarts();
    equip();
    phone.waitsForObject("btnTamrel");
}

// A sku that is in neither list leaves the current pack as it was.
void Till::choose(const std::string& sku) {
    phone.does([&] {
        for (auto type : {ShopItemType::Gems, ShopItemType::Coins})
            for (auto& entry : MyConfigurationsManager::instance()->GetIAPList(type))
                if (entry["sku"] == sku) GlobalVariables::iapItem = std::make_shared<OV_IAP>(entry);
    });
}

// The provider knows the payment and the shelf holds it before the app hears of it. With the store
// closed there is no listener, and the purchase waits on the shelf for the next opening.
void Till::storeSells(const std::string& product, const std::string& transaction) {
    provider->paid.insert(transaction);
    const StorePurchase purchase{product, transaction, "signed"};
    shelf->open.push_back(purchase);
    phone.does([&] {
        if (shelf->listener && shelf->listener->purchased(purchase)) client().device->store->finish(transaction);
    });
}
void Till::storeRefuses(const std::string& product, const std::string& reason) {
    phone.does([&] { shelf->listener->purchaseFailed(product, reason); });
}

void Till::message(const std::string& method, const std::string& text) {
    phone.does([&] { OrvantaManager::instance()->object().call(method, text); });
}
void Till::sms(const std::string& sender, const std::string& body) {
    message("SMSReceived", sender + "," + body + ",cards");
}

// Both cases look the same to the phone, status 0 and no text; only the back end knows whether the
// money moved. Other requests are answered as usual.
void Till::losesAnswers(bool isMade) {
    stage.services.instead = [this, isMade](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        const bool isMoney =
            request.url.ends_with("/players/me/value") || request.url.ends_with("/telenor/direct_chargings");
        if (!isMoney) return {};
        if (isMade) stage.services.backEnd.answer(request);
        return BackEnd::Answer{0, ""};
    };
}
