#pragma once
#include <map>
#include <set>
#include <string>

#include "client/payments/PaymentBook.h"
#include "engine/device/store.h"
#include "engine/engine.h"

class OV_Promotion;

// Everything that is bought comes together here: the phone's store, transfers of phone balance, the carrier's payment,
// vouchers. What was paid is credited once, also when the app ends or the line is cut in between.
class OV_IAPManager : public Script, public StoreListener {
public:
    static OV_IAPManager* instance() { return sceneSingleton<OV_IAPManager>(); }

    // ---- crediting
    // An amount of -1 stands for the whole pack. A receipt that was seen before credits nothing.
    virtual void MakeIAPPaymentSucceed(Payment payment, int actual_amount = -1);
    // The payment that was begun on this way, for this price if it is known, or else one for a pack that costs as much.
    // Nothing fits: it is kept with its receipt, for customer service.
    Payment PaymentFor(const std::string& source, const std::string& source_type, const std::string& receipt,
                       std::optional<double> price = {});
    void ShowAwardMessage();  // for the current pack
    void ShowAwardMessage(const OV_IAP& pack);
    static void Congratulate(std::int64_t gems);  // on what the back-end has credited by itself
    Task<> BuyWithGems(OV_IAP pack);              // coins
    // Something for gems or keys, or money for another player. Status 0: it goes on by itself.
    Task<WebRequest> Order(std::string kind, std::string good, std::string money, std::int32_t amount);
    void ResumePayments();  // credits what was paid and is not credited yet
    Task<> PayPrizes();     // what was won, now or as soon as the line is back

    // ---- the phone's store
    void InitialiseIAP();
    virtual void InitializePurchasing();
    bool IsInitialized() const { return bStoreOpen; }
    void PurchaseIAP(OV_IAP iap, int requestCode);
    void PurchaseIAP(const OV_Promotion& item, int requestCode);
    void PurchaseIAP(const std::string& productId);
    void BuyFromStore(OV_IAP iap);  // opens the store first, and says why when it has none
    void RestorePurchases();
    void storeOpened(std::vector<StoreProduct> products) override;
    void storeFailed(StoreTrouble reason) override;
    bool purchased(const StorePurchase& purchase) override;
    void purchaseFailed(const std::string& product, const std::string& reason) override;

    // ---- transfers of phone balance, confirmed by SMS
    static void UseOoredooPhoneBill(std::string strReceiverNo, int amount);
    static void UseTelenorPhoneBill(std::string strReceiverNo, int amount);
    static void UseMPTPhoneBill(std::string strReceiverNo, int amount);
    static void UseMyTelPhoneBill(std::string strReceiverNo, int amount);
    static void UseTelenorDirectCharging(std::string phoneNum);
    void onSMSReceived(const std::string& message);  // sender, text and project id, joined by ","

    // ---- the carrier's payment inside the plug-in
    static void AssignCODATable();
    static void InitialiseCODAPayment(std::string networkCode);
    void UseCODAPayment(const OV_IAP& iapItem);

    void created() override;
    void enabled() override;
    void destroyed() override;

    PaymentBook payments;

    inline static thread_local std::string cur_telecom;  // "mpt_bill" ... of the last transfer
    inline static thread_local StoreTrouble initializationFailureReason = StoreTrouble::AppUnknown;

    inline static thread_local std::map<std::string, std::string> tableCODACountry, tableCODACurrency;
    inline static thread_local std::map<std::string, std::int16_t> tableCODACountryCode, tableCODACurrencyCode;
    inline static thread_local std::string codaEnvironment = "Production", codaCountry = "Myanmar",
                                           codaCurrency = "mmk";
    inline static thread_local std::int16_t codaCountryCode = 104, codaCurrencyCode = 104;

private:
    struct Transfer;
    static void startTransfer(const Transfer&, const std::string& receiver, int amount);
    void onSession(bool valid);
    void tryLater();
    Task<> runAddCredits(Payment payment);
    Task<> runExchange(Payment payment);
    Payment keepUnknown(Payment payment, const std::string& receipt);
    Task<> resumeOrder(Payment order);
    static Task<> lookAnew(WebRequest refusal);
    static void endOffer();
    Routine buyWhenOpen(OV_IAP iap);

    std::set<std::string> crediting;  // the payments whose request is on its way
    double retryAfter = 0;
    Schedule::Call retry = 0;

    bool bStoreOpen = false, bStoreOpening = false, bStoreFailed = false, bBuyerWaits = false;
    std::vector<StoreProduct> products;
};

class OV_IAPManagerExtended : public OV_IAPManager {
public:
    void MakeIAPPaymentSucceed(Payment payment, int actual_amount = -1) override {
        OV_IAPManager::MakeIAPPaymentSucceed(std::move(payment), actual_amount);
    }
};
