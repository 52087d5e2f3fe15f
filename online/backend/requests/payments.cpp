#include <algorithm>
#include <cmath>

#include "online/backend/Call.h"
#include "online/backend/Catalogue.h"
#include "online/backend/PaymentProvider.h"

// What is sold for real money, and coins for gems. Each payment counts once, however often a phone asks for it: its
// answer may have been lost.

static std::int64_t whole(const Json& record, const char* member) { return record.value(member, std::int64_t{0}); }

static const Json& packOf(const std::string& sku) {
    for (auto* list : {"gems", "coins"})
        for (auto& pack : settings("iap").at(list))
            if (pack["sku"] == sku) return pack;
    throw Refusal(400, "There is no such pack.");
}

static std::int64_t withBonus(const Json& pack, const char* money) {
    const bool discounted = pack.value("discounted", false);
    return whole(pack, money) + (discounted ? whole(pack, (std::string("bonus_") + money).c_str()) : 0);
}

// Gems come in larger numbers with a player's first two purchases.
static std::int64_t mostGems(const Call& call, const Json& pack) {
    const Json bought = call.me()["custom_data"].value("bought_count", Json(0));
    const std::int64_t earlier = bought.is_number() ? bought.get<std::int64_t>() : 0, gems = whole(pack, "gems");
    return withBonus(pack, "gems") + (earlier == 0 ? gems : earlier == 1 ? gems / 2 : 0);
}
static void countOffer(Call& call, const Json& pack, std::int64_t gems) {
    if (gems <= withBonus(pack, "gems")) return;
    call.books.change(call.player, [](Json& player) {
        Json& bought = player["custom_data"]["bought_count"];
        bought = (bought.is_number() ? bought.get<std::int64_t>() : 0) + 1;
    });
}

// The price as this country's money has it: kyats, or cents of a dollar.
static void setPrice(PaymentProvider::Payment& payment, const Json& pack, bool isInKyats) {
    payment.product = pack["sku"];
    payment.currency = isInKyats ? "MMK" : "USD";
    payment.price = isInKyats ? whole(pack["price"], "mm") : std::llround(pack["price"].value("en", 0.0) * 100);
    if (payment.price <= 0) throw Refusal(400, "This is not sold for such money.");
}

static std::string keyOf(const std::string& payment) { return "payment " + fingerprint(payment); }
static bool isKnown(const Call& call, const std::string& payment) {
    const std::string payer = call.books.remembered(keyOf(payment));
    if (!payer.empty() && payer != call.player) throw Refusal(409, "ID_PaymentUsed");
    return !payer.empty();
}
static void remember(Call& call, const std::string& payment) { call.books.remember(keyOf(payment), call.player); }
static bool isNew(Call& call, const std::string& payment) {
    if (isKnown(call, payment)) return false;
    remember(call, payment);
    return true;
}

// ---- paid already, says the phone

static std::string member(const Json& payment, const char* name) {
    const Json value = payment.value(name, Json());
    return value.is_string() ? value.get<std::string>() : "";
}

// Operators tell many people the same words: it is the payer's number that tells their transfers apart.
static std::string receiptOf(const Call& call, PaymentProvider::Payment& made) {
    if (made.way != "phone_bill") return made.way + " " + made.id;
    const std::string operatorName = made.from.substr(0, made.from.find('_'));  // of "mpt_bill"
    made.from = call.account().value("ph_" + operatorName, "");
    return made.way + " " + (made.from.empty() ? call.player : made.from) + " " + made.id;
}

// A confirmed payment always gives something: what the pack is worth to this player now, or the part that was paid.
bool isPaidPack(Call& call, Reason, std::int64_t& amount) {
    static constexpr std::string_view ways[] = {"playstore", "appstore", "phone_bill", "coda", "easypoints", "telenor"};
    const Json payment = call.body.value("payment", Json::object());
    const std::string sku = member(payment, "pack");
    const Json& pack = packOf(sku);
    const std::string kind = pack["iap_type"], sold = kind == "gem" ? "gems" : kind == "coin" ? "credits" : kind;
    PaymentProvider::Payment made{member(payment, "source"), member(payment, "receipt"), member(payment, "proof"),
                                  member(payment, "source_type")};
    if (call.text("type") != sold) throw Refusal(400, "ID_AskCustomerService");
    if (made.id.empty() || std::find(std::begin(ways), std::end(ways), made.way) == std::end(ways))
        throw Refusal(400, "Which payment?");
    setPrice(made, pack, true);
    if (!isNew(call, receiptOf(call, made))) return false;
    if (!call.provider || !call.provider->isPaid(made)) throw Refusal(402, "ID_PaymentNotConfirmed");
    const auto whole = withBonus(pack, sold.c_str()), most = kind == "gem" ? mostGems(call, pack) : whole;
    amount = amount > 0 ? std::min(amount, most) : whole;
    if (kind == "gem") countOffer(call, pack, amount);
    return true;
}

// Coins for gems come in two steps, under one id: the price, then the coins. Or the price again, when the coins cannot
// be had. What was bought stays what it was, whatever the house sells by then.
bool isExchangeStep(Call& call, Reason, std::int64_t& amount) {
    const Json payment = call.body.value("payment", Json::object());
    if (member(payment, "id").size() > 100) throw Refusal(400, "ID_TextTooLong");  // it stands in the books
    const std::string id = call.player + " " + member(payment, "id"), taken = "price of " + id,
                      content = "content of " + id, money = call.text("type");
    const bool bPays = money == "gems" && amount < 0, bPaid = isKnown(call, taken);
    if (bPays && bPaid) return false;
    if (!bPays && !bPaid) throw Refusal(400, "This is not paid.");
    Json goods = Json::parse(call.books.remembered(content), nullptr, false);
    if (goods.is_discarded()) {
        const Json& pack = packOf(member(payment, "pack"));
        if (bPays && (-amount != whole(pack, "gems") || pack["iap_type"] != "coin"))
            throw Refusal(400, "ID_PriceChanged");
        goods = {{"gems", whole(pack, "gems")}, {"credits", withBonus(pack, "credits")}};
        call.books.remember(content, goods.dump());
    }
    if (bPays) return isNew(call, taken);
    if (!goods.contains(money) || goods[money] != amount) throw Refusal(400, "This pack holds something else.");
    return isNew(call, "goods for " + id);
}

// ---- charged by us

// What the phone shows as the price, in whole units, is compared and nothing else.
static void sell(Call& call, const Json& pack, PaymentProvider::Payment payment, bool isInKyats, std::int64_t shown,
                 std::int64_t gems) {
    if (payment.id.empty()) throw Refusal(400, "Which payment?");
    const std::string made = payment.way + " " + call.player + " " + payment.id;
    if (isKnown(call, made)) return;
    setPrice(payment, pack, isInKyats);
    if (shown < (isInKyats ? payment.price : payment.price / 100)) throw Refusal(400, "ID_PriceChanged");
    if (gems <= 0 || gems > mostGems(call, pack)) throw Refusal(400, "This pack holds something else.");
    if (!call.provider) throw Refusal(503, "ID_NoProvider");
    if (!call.provider->charge(payment)) throw Refusal(402, "ID_ChargeRefused");
    remember(call, made);  // only now: a page that has failed may be loaded again
    call.books.add(call.player, "gems", gems, {"buy", payment.way, payment.product, call.player});
    countOffer(call, pack, gems);
}

static Json chargeBill(Call& call) {
    const std::string code = call.text("product_code"), number = call.text("ph_no", 30);
    if (number.empty() || call.account().value("ph_telenor", "") != number) throw Refusal(403, "ID_ValidPhoneNeeded");
    const Json& packs = settings("iap").at("gems");
    const auto pack = std::find_if(packs.begin(), packs.end(),
                                   [&](auto& p) { return p["iap_ids"].value("telenor_product_code", "") == code; });
    if (code.empty() || pack == packs.end()) throw Refusal(400, "There is no such pack.");
    sell(call, *pack, {"telenor_billing", call.text("payment_id", 100), "", number}, true, call.number("amount"),
         call.number("gems"));
    return Json::object();
}

// Operators and wallets of this country take its money, wherever the phone says it is.
static bool isPaidInKyats(const Call& call, const std::string& operatorCode) {
    const std::string country = call.asked("country_code");
    if (country.empty() || country == "mm" || country == "MM") return true;
    for (auto& way : settings("global-settings").at("telecom_payments"))
        if (!operatorCode.empty() && way["operator_code"] == operatorCode) return true;
    return false;
}

// The page that a player sees while he pays. Clients look for "success" and "failed" in it.
static Json page(const std::function<void()>& pays) {
    const auto text = [](const std::string& english, const std::string& myanmar) {
        return "<html><body><h1>" + english + "</h1><p>" + myanmar + "</p></body></html>";
    };
    try {
        pays();
    } catch (const Refusal& refusal) {
        if (refusal.status == 503)
            return text("This way to pay is not connected here. Nothing was charged.",
                        "ဤနည်းဖြင့် ပေးချေ၍ မရသေးပါ။ ငွေ မဖြတ်ပါ။");
        return text("The payment failed. Nothing was charged.", "ငွေပေးချေမှု မအောင်မြင်ပါ။ ငွေ မဖြတ်ပါ။");
    }
    return text("Payment successful. Your purchase is confirmed.", "ငွေပေးချေမှု အောင်မြင်ပါသည်။");
}
static std::int64_t numberIn(const Call& call, const char* key) {
    return std::strtoll(call.asked(key).c_str(), nullptr, 10);
}
static Json codaPage(Call& call) {
    return page([&] {
        const std::string code = call.asked("code");
        sell(call, packOf(call.asked("name")), {"coda_page", call.asked("random_seed"), "", code},
             isPaidInKyats(call, code), numberIn(call, "price"), numberIn(call, "gems"));
    });
}
static Json hiypayPage(Call& call) {
    return page([&] {
        sell(call, packOf(call.asked("product_name")),
             {"hiypay_page", call.asked("random_seed"), "", call.asked("operator_code")}, true,
             numberIn(call, "amount"), numberIn(call, "gems"));
    });
}

// ---- a pass stands for the session where an address is remembered by others

static constexpr std::chrono::minutes passLasts{10};

static Json givePass(Call& call) {
    call.countToday("passes", 200);
    const std::string pass = randomText(16);
    call.books.remember("pass " + fingerprint(pass), call.books.text(call.books.now + passLasts) + " " + call.user);
    return {{"pass", pass}};
}
std::string userOfPass(Books& books, const std::string& pass) {
    const std::string held = books.remembered("pass " + fingerprint(pass));
    const auto space = held.find(' ');
    return space == held.npos || held.substr(0, space) < books.timeText() ? "" : held.substr(space + 1);
}

std::span<const Route> paymentRoutes() {
    static const Route routes[] = {
        {"POST", "/payment/telenor/direct_chargings", chargeBill},
        {"POST", "/payment/pass", givePass},
        {"GET", "/payment/coda/init", codaPage, Route::Page},
        {"GET", "/payment/hiypay/web", hiypayPage, Route::Page},
    };
    return routes;
}
