// The phone's store. A purchase stays open there until it is credited, and comes again until then.
#include <fmt/format.h>

#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Utility.h"
#include "client/payments/OV_IAPManager.h"
#include "client/payments/ShopItem.h"
#include "client/platform/OV_Promotion.h"
#include "client/text/Localisation.h"
#include "client/ui/Notices.h"
#include "engine/device/device.h"
#include "engine/storage/files.h"
#include "engine/storage/folders.h"

static constexpr double storePatience = 10;  // seconds for the store to open

static std::vector<StoreProduct> catalogue() {
    std::vector<StoreProduct> products;
    // Our own id, the type and the id in the store are kept apart; the last comes from the nested
    // "store_ids".
    for (auto& entry : OV_Resource::LoadJArray(readFile(assetPath("products.json"))))
        products.push_back({OV_Utility::ParseString(entry, "id"), OV_Utility::ParseString(entry, "type"),
                            OV_Utility::ParseString(OV_Utility::ParseHashtable(entry, "store_ids"), "playstore")});
    return products;
}

void OV_IAPManager::InitialiseIAP() {
    // Allows repeated calls, as ResumePayments makes them. After a failure both flags are false,
    // so the next call tries again.
    if (bStoreOpen || bStoreOpening) return;
    client().log("Initialising the store");
    InitializePurchasing();
}

void OV_IAPManager::InitializePurchasing() {
    if (IsInitialized()) return client().log("The store is initialised already");
    // Set before the store is called: an answer that came within open() would otherwise be
    // overwritten, and the store would seem to be opening for good.
    bStoreOpening = true;
    client().device->store->open(catalogue(), *this);
}

void OV_IAPManager::storeOpened(std::vector<StoreProduct> all) {
    bStoreOpen = true;
    bStoreOpening = bStoreFailed = false;
    // Replaces the earlier list. PurchaseIAP looks up products and their availability here.
    products = std::move(all);
    client().log("IAP Catalog initialised and available items are -");
    for (auto& p : products)
        if (p.available)
            client().log(
                fmt::format("{} - {} - {} - {} - {}", p.title, p.description, p.currency, p.price, p.priceText));
}

void OV_IAPManager::storeFailed(StoreTrouble reason) {
    bStoreOpening = false;
    bStoreFailed = true;
    initializationFailureReason = reason;
    // The numeric value of the reason picks the text, so the order must match StoreTrouble and
    // each value needs its own line.
    static constexpr const char* lines[] = {"Billing disabled or not supported!", "No products available for purchase!",
                                            "Is your App correctly uploaded on the relevant publisher console?"};
    client().log(lines[static_cast<int>(reason)]);
    client().log("OnInitializeFailed InitializationFailureReason:" + nameOf(reason));
    if (!bBuyerWaits) Notices::Toast(nameOf(reason));  // a buyer gets an answer of his own
}

void OV_IAPManager::BuyFromStore(OV_IAP iap) {
    if (IsInitialized()) return PurchaseIAP(iap, 2);
    // Set before InitialiseIAP, since storeFailed reads it and may be called while the store is
    // still being opened.
    bBuyerWaits = true;
    InitialiseIAP();
    Notices::Veil();
    run(buyWhenOpen(iap));
}

Routine OV_IAPManager::buyWhenOpen(OV_IAP iap) {
    const double latest = client().now() + storePatience;
    // Goes on as soon as the opening has ended either way, or when the time is up: begun at 100,
    // it waits until 110 at the latest, give or take a frame.
    co_await until([this, latest] { return !bStoreOpening || client().now() > latest; });
    bBuyerWaits = false;
    Notices::Free();
    if (IsInitialized())
        PurchaseIAP(iap, 2);
    else if (bStoreFailed)
        Notices::Warn(translated(nameOf(initializationFailureReason)));
    else
        Notices::Tell("Warning!", "Product not initialised");
}

void OV_IAPManager::PurchaseIAP(OV_IAP iap, int) {
    // The overload below takes the pack for its payment from here, so this has to come first.
    GlobalVariables::iapItem = std::make_shared<OV_IAP>(iap);
    PurchaseIAP(iap.playstore_id);
}

void OV_IAPManager::PurchaseIAP(const OV_Promotion& item, int) {
    PurchaseIAP(OV_Utility::ParseString(item.store_ids, "playstore_id"));
}

void OV_IAPManager::PurchaseIAP(const std::string& productId) {
    if (!IsInitialized()) return Notices::Tell("Warning!", "Product not initialised");
    const auto product = std::find_if(products.begin(), products.end(), [&](auto& p) { return p.id == productId; });
    if (product == products.end())
        return Notices::Tell("Warning!", "Exception during purchase : no product " + productId);
    client().log(fmt::format("Getting product ID to purchase : {} : {}", productId, product->available));
    // A product can be in the list and still not be for sale. Leaving here keeps an attempt that
    // cannot succeed out of the book.
    if (!product->available) {
        client().log(
            "BuyProductID: FAIL. Not purchasing product, either is not found or is not available for purchase");
        return Notices::Tell("Warning!", "Product not found or is not available for purchase");
    }
    client().log("Purchasing product asychronously: '" + productId + "'");
    // Begun before the store takes over, so that paymentOf finds the pack as it was chosen, with
    // its price and offer.
    if (GlobalVariables::iapItem) payments.begin("playstore", "playstore", *GlobalVariables::iapItem);
    // Lifted again by purchased() or purchaseFailed(), whichever the store calls.
    Notices::Veil();
    client().device->store->buy(productId);
}

// The pack that was chosen for this product, or the one that the configuration sells under it.
static Payment paymentOf(PaymentBook& payments, const std::string& product) {
    // Searches from the end of the book, so of two open attempts for one product the later entry
    // is taken.
    for (auto p = payments.all().rbegin(); p != payments.all().rend(); ++p)
        if (p->state == Payment::Begun && p->source == "playstore" && p->pack.playstore_id == product) return *p;
    // No attempt is open, as after a loss of the book: gem packs are searched before coin packs,
    // and the first match counts.
    for (auto type : {ShopItemType::Gems, ShopItemType::Coins})
        for (auto& entry : the<MyConfigurationsManager>().GetIAPList(type))
            if (const OV_IAP pack(entry); pack.playstore_id == product)
                return payments.begin("playstore", "playstore", ShopItem::Sold(pack));
    // An empty payment tells purchased() that nothing fits.
    return {};
}

bool OV_IAPManager::purchased(const StorePurchase& purchase) {
    Notices::Free();
    OV_Events::CreditsPurchaseEvent(purchase.product);
    // The store reports an unfinished purchase repeatedly, and the transaction recognises it. A
    // Paid one gets another attempt at crediting; only a Done one answers true, which lets the
    // store finish it.
    if (const Payment known = payments.withReceipt("playstore", purchase.transaction)) {
        if (known.state == Payment::Paid) ResumePayments();
        return known.state == Payment::Done;
    }
    Payment payment = paymentOf(payments, purchase.product);
    if (!payment) {
        client().log("The store sold something that nobody knows: " + purchase.product);
        // Kept under its transaction, so the next report of it can be recognised above.
        keepUnknown(payments.begin("playstore", "playstore", OV_IAP()), purchase.transaction);
        return false;
    }
    // The names cross over: the store's transaction becomes our receipt, which later finishes the
    // purchase, and the store's receipt becomes the proof for the back-end.
    payment.receipt = purchase.transaction;
    payment.proof = purchase.receipt;
    // Saves receipt and proof along with the state, then starts the crediting without waiting for
    // it.
    MakeIAPPaymentSucceed(payment);
    return false;  // it is finished when the back-end has credited it
}

void OV_IAPManager::purchaseFailed(const std::string& product, const std::string& reason) {
    Notices::Free();
    // Goes through a copy, because remove() changes the book. Only Begun attempts are dropped; one
    // already Paid for the same product stays to be credited.
    for (const Payment& payment : std::vector(payments.all()))
        if (payment.state == Payment::Begun && payment.source == "playstore" && payment.pack.playstore_id == product)
            payments.remove(payment);
    Notices::Tell("Purchase Error!", reason);
    client().log("OnPurchaseFailed: FAIL. Product: '" + product + "', PurchaseFailureReason: " + reason);
    // An empty product marks the failure; purchased() sends the name instead.
    OV_Events::CreditsPurchaseEvent({});
}

void OV_IAPManager::RestorePurchases() {
    if (!IsInitialized()) return client().log("RestorePurchases FAIL. Not initialized.");
    client().log("RestorePurchases FAIL. Not supported on this platform. Current = " + OV_Config::Platform());
}
