/*
 * Puts requests to the back end itself, without a phone, to see that it trusts its own prices and
 * the provider rather than what a caller says. Callers stand for different players, and the
 * TestProvider decides which receipts are paid and keeps the last charge it was asked for. The
 * tests cover credits for receipts, the pages that charge, purchases with gems and the pass that
 * opens a page. Without a provider no receipt can be confirmed, so it has to be set before a
 * payment can succeed.
 */
#include <gtest/gtest.h>

#include "tests/backend/Caller.h"
#include "tests/payments/Till.h"

// The id is "1" throughout, so the tests tell payments apart by receipt and source.
static Json payment(const char* receipt, const char* pack) {
    return {{"id", "1"}, {"source", "playstore"}, {"receipt", receipt}, {"pack", pack}};
}

TEST(BackEndPayments, CreditWhatWasPaidToWhoPaidIt) {
    BackEnd backEnd;
    Caller player(backEnd, "phone"), other(backEnd, "other"), third(backEnd, "third");
    const auto provider = std::make_shared<TestProvider>();
    provider->paid = {"real", "second"};
    // Folds both outcomes into one number: the new balance, or the refusal's code with a minus, so
    // 50 is a credit and -402 a refusal.
    const auto buys = [](Caller& who, const Json& what, std::int64_t gems) {
        const Json reply = who.signedPost(
            "/players/me/value", {{"reason_primary", "buy"}, {"type", "gems"}, {"amount", gems}, {"payment", what}});
        return reply.contains("refused") ? -reply["refused"].get<int>() : reply["gems"].get<int>();
    };
    // No provider is set yet. The refusal must not use the receipt up, for it is credited below.
    EXPECT_EQ(buys(player, payment("real", "gems_50"), 50), -402);
    backEnd.provider = provider;
    EXPECT_EQ(buys(player, payment("forged", "gems_50"), 50), -402);
    EXPECT_EQ(buys(player, Json::object(), 50), -400);
    EXPECT_EQ(buys(player, payment("real", "gems_50"), 50), 50);
    // A repeat by the same player gets the balance of 50 again and not an error, so a phone that
    // missed the answer can simply ask once more.
    EXPECT_EQ(buys(player, payment("real", "gems_50"), 50), 50);
    EXPECT_EQ(buys(other, payment("real", "gems_50"), 50), -409);
    EXPECT_EQ(buys(player, payment("second", "gems_50"), 100), 150);  // twice as many with the first purchase

    Json transfer = payment("You sent 1100 Ks.", "gems_50");
    // With this source the receipt is a text that several players may hold, so it counts once for
    // a player and not once for all, unlike the store's receipt above.
    transfer.update({{"source", "phone_bill"}, {"source_type", "mpt_bill"}});
    provider->paid.insert("You sent 1100 Ks.");
    for (int i = 0; i < 2; ++i) EXPECT_EQ(buys(other, transfer, 50), 50);
    EXPECT_EQ(buys(third, transfer, 50), 50);  // an operator tells everybody the same

    // Whoever has paid gets what it is worth now, and once, whatever the phone calls it.
    provider->paid.insert({"third", "fourth"});
    // Both requests ask for 100 gems. The first adds 75 (150 to 225) and the next 50 (225 to 275),
    // so the amount asked for does not decide.
    EXPECT_EQ(buys(player, payment("third", "gems_50"), 100), 225);
    EXPECT_EQ(buys(player, payment("fourth", "gems_50"), 100), 275);
    // "Playstore" differs from the known source by one capital. If such spellings passed, a
    // receipt already used could count again under a new name.
    for (auto* way : {"Playstore", "anything", ""}) {
        Json renamed = payment("fourth", "gems_50");
        renamed["source"] = way;
        EXPECT_EQ(buys(player, renamed, 50), -400) << way;
    }
}

// The price and its money are the back-end's own.
TEST(BackEndPayments, ChargeTheirOwnPrice) {
    BackEnd backEnd;
    const auto provider = std::make_shared<TestProvider>();
    backEnd.provider = provider;
    Caller player(backEnd, "phone");
    // The last two rows show the rule: price=0 for gems_50 is charged as 99, the back end's
    // figure, while price=8 for gems_650 is refused.
    const struct {
        const char *page, *price;  // what the phone says
        std::int64_t charged;      // 0: refused
        // Left out for refusals, where no charge reaches the provider.
        const char* currency = "";
    } cases[] = {
        {"hiypay/web?product_name=gems_650&gems=650&country_code=XX&operator_code=MM-WEB-MYTEL", "amount=9", 0},
        {"hiypay/web?product_name=gems_650&gems=650&country_code=XX", "amount=10000", 10000, "MMK"},
        {"coda/init?name=gems_650&gems=650&country_code=sg&code=MPT", "price=9", 0},
        {"coda/init?name=gems_50&gems=50&country_code=sg", "price=0", 99, "USD"},
        {"coda/init?name=gems_650&gems=650&country_code=sg", "price=8", 0},
    };
    int seed = 0;
    for (auto& c : cases) {
        // Cleared so that the charge of the case before cannot pass for this one's.
        provider->last = {};
        WebRequest page;
        // A new seed for each case, since a page with a known seed counts as loaded again and is
        // not charged twice.
        page.url = "/v1/payment/" + std::string(c.page) + "&" + c.price + "&random_seed=" + std::to_string(++seed) +
                   "&x-auth-token=" + player.token;
        EXPECT_EQ(backEnd.answer(page).body.find("successful") != std::string::npos, c.charged > 0) << page.url;
        EXPECT_EQ(provider->last.price, c.charged) << page.url;
        EXPECT_EQ(provider->last.currency, c.currency) << page.url;
    }
}

// The request names a pack of coins but comes with an empty receipt, so nothing shows that gems
// were paid for it.
TEST(BackEndPayments, CoinsNeedTheirPrice) {
    BackEnd backEnd;
    Caller player(backEnd, "phone");
    EXPECT_EQ(player.signedPost("/players/me/value", {{"reason_primary", "convert to gems"},
                                                      {"type", "credits"},
                                                      {"amount", 10000},
                                                      {"payment", payment("", "coins_10000")}})["refused"],
              400);
}

// What a browser remembers opens the payment's page for a while, and nothing else.
TEST(BackEndPayments, APassOpensThePageAlone) {
    BackEnd backEnd;
    const auto provider = std::make_shared<TestProvider>();
    backEnd.provider = provider;
    Caller player(backEnd, "phone");
    const std::string pass = player.post("/payment/pass")["pass"];
    WebRequest page;
    page.url =  // with the offer of the first purchase
        "https://any.host/v1/payment/hiypay/web?product_name=gems_50&gems=100&amount=1000&random_seed=7"
        "&x-auth-token=" +
        pass;
    provider->charges = false;
    // A failed charge is not final: the same page, with the same seed, may succeed later.
    for (int i = 0; i < 2; ++i) EXPECT_NE(backEnd.answer(page).body.find("failed"), std::string::npos);
    provider->charges = true;  // loaded again
    // Both loads report success, yet the balance below is 100 and not 200.
    for (int i = 0; i < 2; ++i) EXPECT_NE(backEnd.answer(page).body.find("successful"), std::string::npos);
    EXPECT_EQ(player.get("/players/me")["gems"], 100);
    // The pass takes the place of the player's token, and must not open the account.
    player.token = pass;
    EXPECT_EQ(player.get("/players/me")["refused"], 401);
    backEnd.now += std::chrono::hours(1);
    // The very page that worked before is refused once the pass is an hour old.
    EXPECT_EQ(backEnd.answer(page).status, 401);
}
