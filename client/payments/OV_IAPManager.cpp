/*
 * Turns what was paid into balance and carries on whatever was interrupted. Each step is written
 * to the payment book before the next request goes out, so a restart finds how far a payment had
 * come. The set crediting keeps runAddCredits and runExchange from asking twice at the same time
 * for one payment. A failure leads to tryLater, which plans ResumePayments; that goes through the
 * book and starts the fitting routine again, as it also does at each valid session. The book must
 * therefore be loaded, in created(), before anything else here is used.
 */
#include "client/payments/OV_IAPManager.h"

#include <filesystem>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/catalogue/OV_Sale.h"
#include "client/core/GlobalVariables.h"
#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Utility.h"
#include "client/payments/Box_PaymentProviders.h"
#include "client/payments/Box_Shop.h"
#include "client/payments/ShopItem.h"
#include "client/platform/AnalyticsManager.h"
#include "client/rewards/PrizeMoney.h"
#include "client/text/Localisation.h"
#include "client/ui/Notices.h"
#include "engine/device/device.h"

SCRIPT(OV_IAPManager, Script)
SCRIPT(OV_IAPManagerExtended, OV_IAPManager)

static constexpr double firstRetry = 20, longestRetry = 600;  // seconds

void OV_IAPManager::created() {
    const std::filesystem::path files = client().dataFolder;
    // The book lies beside the data folder, not in it: "/app/files" gives "/app/payments".
    payments.load(files.empty() ? "" : files.parent_path() / "payments", client().utc());
}

void OV_IAPManager::enabled() {
    // A sign-in and a registration both end in onSession, so open payments go on after either.
    OV_Events::onSMSReceived += {this, &OV_IAPManager::onSMSReceived};
    OV_Events::onUserAuthorised += {this, &OV_IAPManager::onSession};
    OV_Events::onUserRegistered += {this, &OV_IAPManager::onSession};
}
void OV_IAPManager::destroyed() {
    if (client().device) client().device->store->close();
}

// ---- crediting

// The balance that a pack of this kind fills; empty for a kind that is not credited here.
static std::string moneyOf(const OV_IAP& pack) {
    // An empty result decides more than the name of the balance: for "vip", MakeIAPPaymentSucceed
    // marks the payment as Done at once and sends no request.
    return pack.iap_type == "coin"      ? "credits"
           : pack.iap_type == "gem"     ? "gems"
           : pack.iap_type == "tickets" ? "tickets"
                                        : "";
}

// What nobody confirms for a day is asked for at each sign-in only, and in silence.
static bool isFresh(const Payment& payment) { return client().utc() - payment.at < std::chrono::hours(24); }

// The back-end does what a payment asks for once, and answers a repeated request as the first.
static Task<WebRequest> addValues(Payment payment, std::string type, std::int64_t amount) {
    Reply to;
    to.bShowErrorToast = isFresh(payment);
    const std::string sku = payment.pack.sku;
    Json body = payment.isForGems() ? Reasons{"convert to gems", sku, "no_commision"} : Reasons{"buy", type, "buy"};
    // The payment's id stays the same in each attempt, which is how a repetition can be
    // recognised. The requests of one exchange share that id too and differ in type or amount, so
    // these belong to what tells them apart.
    body.update({{"type", type},
                 {"amount", amount},
                 {"payment",
                  {{"id", payment.id},
                   {"source", payment.source},
                   {"source_type", payment.source_type},
                   {"receipt", payment.receipt},
                   {"proof", payment.proof},
                   {"pack", sku}}}});
    return OV_Resource::request("AddValues")
        .withSignature()
        .refreshingTwice(&OV_Resource::checkPlayer)
        .post("/players/me/value", std::move(body), std::move(to));
}

// These two answers are final for an exchange. Any other failure, such as a cut line, leaves the
// outcome open and is asked again.
static bool isRefused(const WebRequest& reply) { return reply.responseCode == 400 || reply.responseCode == 409; }
static bool isUsed(const WebRequest& reply) { return reply.responseCode == 409; }  // credited before, to somebody else

Payment OV_IAPManager::PaymentFor(const std::string& source, const std::string& source_type, const std::string& receipt,
                                  std::optional<double> price) {
    // A receipt seen before gives back its recorded payment in whatever state it has.
    // MakeIAPPaymentSucceed goes on only with a Begun one, so a confirmation that arrives twice
    // credits once.
    if (Payment known = payments.withReceipt(source, receipt)) return known;
    Payment payment = payments.begun(source, price);
    if (!payment && price) {  // begun before the app's data was cleared
        // The first gem pack with this price wins; the check of payment in the condition keeps
        // later ones from replacing it.
        for (auto& entry : the<MyConfigurationsManager>().GetIAPList(ShopItemType::Gems))
            if (const OV_IAP pack(entry); !payment && pack.Costs(*price))
                payment = payments.begin(source, source_type, ShopItem::Sold(pack));
    } else if (!payment && GlobalVariables::iapItem) {
        // Reached only without a price, when the current pack is the best evidence of what was
        // bought.
        payment = payments.begin(source, source_type, *GlobalVariables::iapItem);
    }
    if (!payment) return keepUnknown(payments.begin(source, source, OV_IAP()), receipt);
    // Set on this copy only. MakeIAPPaymentSucceed writes it to the book together with the new
    // state.
    payment.receipt = receipt.empty() ? payment.id : receipt;
    return payment;
}

Payment OV_IAPManager::keepUnknown(Payment payment, const std::string& receipt) {
    // ResumePayments passes over this state, so nothing is credited for it automatically.
    payment.state = Payment::Unknown;
    payment.receipt = receipt;
    payments.save(payment);
    client().log("A payment that nobody knows: " + payment.source + " " + receipt);
    Notices::Warn(translated("ID_AskCustomerService") + "\n" + receipt);
    return payment;
}

void OV_IAPManager::MakeIAPPaymentSucceed(Payment payment, int actual_amount) {
    // Lets each payment through once: after this call its state is Paid or Done, and a second call
    // with the saved payment ends here.
    if (!payment || payment.state != Payment::Begun) return;
    const OV_IAP& pack = payment.pack;
    // Never more than the pack holds. For a pack of 1000, an amount of 800 credits 800, 1500
    // credits 1000, and -1 credits 1000.
    payment.amount = actual_amount == -1 ? pack.credits : std::min(actual_amount, pack.credits);
    const bool isCredited = !moneyOf(pack).empty();
    payment.state = isCredited ? Payment::Paid : Payment::Done;
    // Must come before the request: if the app ends while that is on its way, ResumePayments finds
    // the payment as Paid and asks again.
    payments.save(payment);
    retryAfter = 0;  // older troubles do not slow down what begins now
    if (isCredited) {
        // A payment of another player gets no veil, as runAddCredits returns at once for it and
        // nothing would follow. It stays Paid in the book.
        if (payment.isMine()) Notices::Veil();
        the<AnalyticsManager>().AddCoinBought(pack.credits, cur_telecom);
        runAddCredits(payment).letGo();
    }
    for (auto* recordedElsewhere : {"telenor_billing", "topup_card", "hiypay", "codapay"})
        if (payment.source_type == recordedElsewhere) return;
    OV_Sale::AddSaleRecord(pack.toJSON(), payment.source, payment.source_type);
}

Task<> OV_IAPManager::runAddCredits(Payment payment) {
    // The insertion fails when a request for this payment is already under way, and the second
    // caller leaves. isMine() comes first so that a payment of somebody else is not entered in the
    // set.
    if (!payment.isMine() || !crediting.insert(payment.id).second) co_return;
    // The balance before the request, to measure afterwards what was really given. With 500 before
    // and 900 after, a pack of 1000 gems is announced as 400.
    const std::int64_t gems = GlobalVariables::Player().gems;
    auto adding = addValues(payment, moneyOf(payment.pack), payment.amount);
    const WebRequest reply = co_await std::move(adding);
    // Released before tryLater, or the next attempt would find the payment still marked and give
    // up.
    crediting.erase(payment.id);
    if (reply.responseCode != 200 && !isUsed(reply)) {  // whoever has paid is not sent away
        tryLater();
        co_return;
    }
    // A 409 closes the payment as well, since asking again would not change it; it ends below
    // without an award.
    payment.state = Payment::Done;
    payments.save(payment);
    if (reply.responseCode != 200) co_return;
    // Comes after the save. If the app ends between the two, the store reports the purchase again,
    // and purchased() finds it Done and answers true.
    if (payment.source == "playstore") client().device->store->finish(payment.receipt);

    OV_IAP given = payment.pack;
    // A partial payment is announced with what was paid: 800 of a 1000 pack shows 800, whether as
    // coins or as gems.
    if (payment.amount < given.credits) given.credits = given.gems = payment.amount;
    // An offer may have ended meanwhile: then the back-end gives what the pack is worth now.
    if (const auto got = GlobalVariables::Player().gems - gems; given.iap_type == "gem" && got > 0 && got < given.gems)
        given.gems = static_cast<std::int32_t>(got);
    ShowAwardMessage(given);
    if (!payment.promoted) co_return;
    auto counting = OV_Player::AddCustomData("me", {"track", "bought_count", "for promotions"}, "bought_count", 1);
    co_await std::move(counting);
}

void OV_IAPManager::ShowAwardMessage() {
    if (GlobalVariables::iapItem) ShowAwardMessage(*GlobalVariables::iapItem);
}

// It holds for one purchase: what the shop and the ways to pay show was made with it.
void OV_IAPManager::endOffer() {
    // Reads and clears both flags in one step, so a second call for the same purchase returns
    // below without rebuilding anything.
    const bool bFirst = std::exchange(GlobalVariables::usingFirstTimePromotion, false),
               bSecond = std::exchange(GlobalVariables::usingSecondTimePromotion, false);
    if (!bFirst && !bSecond) return;
    if (const auto sold = GlobalVariables::iapItem)
        for (auto& entry : the<MyConfigurationsManager>().GetIAPList(ShopItemType::Gems))
            if (const OV_IAP pack(entry); pack.sku == sold->sku)
                GlobalVariables::iapItem = std::make_shared<OV_IAP>(ShopItem::Sold(pack));
    // Only open windows are rebuilt.
    if (auto& shop = the<Box_Shop>(); shop.bActive) shop.LoadItems(shop.shopItemType);
    if (auto& ways = the<Box_PaymentProviders>(); ways.bActive) ways.ShowPack();
}

void OV_IAPManager::ShowAwardMessage(const OV_IAP& pack) {
    endOffer();
    const struct {
        const char *kind, *text;
        std::int32_t amount;
    } awards[] = {
        {"coin", "ID_CoinsAdded", pack.credits},     {"gem", "ID_GemsAddeed", pack.gems},
        {"ticket", "ID_TicketsAdded", pack.credits}, {"vip", "ID_VIPSubscribed", pack.credits},
        {"experience", "ID_ExpAdded", pack.credits}, {"car", "ID_CarBought", 0},
        {"packages", "ID_PackageBought", 0},
    };
    for (auto& award : awards)
        if (pack.iap_type == award.kind)
            Notices::Tell("ID_Congratulations", translated(award.text, {std::to_string(award.amount)}));
}

void OV_IAPManager::Congratulate(std::int64_t gems) {
    endOffer();
    Notices::Tell("ID_Congratulations", translated("ID_GemsAddeed", {std::to_string(gems)}));
}

// ---- coins for gems: first the price, then the coins. Whatever comes between them is made up for later.

Task<> OV_IAPManager::BuyWithGems(OV_IAP pack) {
    Payment payment = payments.begin("gems", pack.sku, pack);
    // No outside receipt exists for an exchange, so its own id serves as one.
    payment.receipt = payment.id;
    // The bonus counts only while the pack is discounted: 1000 credits with a bonus of 200 give
    // 1200, otherwise 1000.
    payment.amount = pack.credits + (pack.discounted ? pack.bonus_credits : 0);
    // Saved as Begun before any gems are taken, so that an interrupted exchange is found again.
    payments.save(payment);
    retryAfter = 0;
    auto exchanging = runExchange(payment);
    co_await std::move(exchanging);
}

Task<> OV_IAPManager::runExchange(Payment payment) {
    if (!payment.isMine() || !crediting.insert(payment.id).second) co_return;
    // Each way out after the first request passes through here. Settled means that nothing is owed
    // either way and the payment leaves the book; otherwise it stays and is tried later.
    const auto finish = [this, payment](bool isSettled) {
        crediting.erase(payment.id);
        if (isSettled) return payments.remove(payment);
        Notices::Toast("ID_PurchaseGoesOn");
        tryLater();
    };

    // Skipped when the price was taken in an earlier run, so a resumed exchange goes straight to
    // the coins.
    if (payment.state == Payment::Begun) {
        auto taking = addValues(payment, "gems", -payment.pack.gems);
        const WebRequest taken = co_await std::move(taking);
        if (isRefused(taken)) lookAnew(taken).letGo();
        // A refusal took nothing, so the exchange is settled and dropped. After any other failure
        // it stays Begun, and the same request is repeated.
        if (taken.responseCode != 200) co_return finish(isRefused(taken));
        payment.state = Payment::Paid;
        // From here on the gems are gone and the coins are owed. Without this save a restart would
        // begin with the price again.
        payments.save(payment);
    }
    auto giving = addValues(payment, "credits", payment.amount);
    const WebRequest given = co_await std::move(giving);
    if (!isRefused(given)) {
        if (given.responseCode == 200) Notices::Toast("ID_TransactionSuccessful");
        co_return finish(given.responseCode == 200);
    }
    // The coins were refused for good, so the price goes back. If this fails too, the payment
    // stays Paid, and the next run offers the coins again before it returns the gems.
    auto returning = addValues(payment, "gems", payment.pack.gems);
    const WebRequest returned = co_await std::move(returning);
    if (returned.responseCode == 200) Notices::Toast("ID_GemsReturned");
    finish(returned.responseCode == 200);
}

// ---- what was left open

void OV_IAPManager::onSession(bool valid) {
    if (!valid) return;
    // Zero also lifts the limit in ResumePayments, so that payments older than a day get their
    // attempt now.
    retryAfter = 0;
    ResumePayments();
}

void OV_IAPManager::tryLater() {
    // At most one retry is planned at a time, however many payments fail together.
    cancelCall(retry);
    // Doubles between the two limits: from 0 the waits are 20, 40, 80, 160, 320 and then 600
    // seconds.
    retryAfter = std::clamp(retryAfter * 2, firstRetry, longestRetry);
    retry = callLater(retryAfter, [this] { ResumePayments(); });
}

void OV_IAPManager::ResumePayments() {
    if (!OV_User::LoggedIn()) return;  // they go on when he is back
    // Goes through a copy, as the routines started below may change the book during the loop.
    for (const Payment& payment : std::vector(payments.all())) {
        if (payment.state == Payment::Done || payment.state == Payment::Unknown) continue;
        // A wait above zero means that this is a retry, not a new session; older payments are left
        // out of it.
        if (retryAfter > 0 && !isFresh(payment)) continue;
        // The order of the tests matters: exchanges and orders have routines of their own that
        // also handle the state Begun. A Begun payment of another kind, unless it is from the
        // store, is left waiting for its confirmation.
        if (payment.isForGems())
            runExchange(payment).letGo();
        else if (payment.isOrder())
            resumeOrder(payment).letGo();
        else if (payment.state == Payment::Paid)
            runAddCredits(payment).letGo();
        else if (payment.source == "playstore")
            InitialiseIAP();  // the store tells again what was paid and not finished
    }
    PayPrizes().letGo();
}

Task<> OV_IAPManager::PayPrizes() {
    auto paying = PrizeMoney::PayTheRest();
    // The retry runs ResumePayments, which ends in this method again.
    if (!co_await std::move(paying)) tryLater();
}
