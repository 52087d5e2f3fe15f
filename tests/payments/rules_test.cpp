#include <gtest/gtest.h>

#include "tests/backend/Caller.h"
#include "tests/payments/Till.h"

static Json payment(const char* receipt, const char* pack) {
    return {{"id", "1"}, {"source", "playstore"}, {"receipt", receipt}, {"pack", pack}};
}

TEST(BackEndPayments, CreditWhatWasPaidToWhoPaidIt) {
    BackEnd backEnd;
    Caller player(backEnd, "phone"), other(backEnd, "other");
    const auto provider = std::make_shared<TestProvider>();
    provider->paid = {"real", "second"};
    const auto buys = [](Caller& who, const Json& what, std::int64_t gems) {
        const Json reply = who.signedPost(
            "/players/me/value", {{"reason_primary", "buy"}, {"type", "gems"}, {"amount", gems}, {"payment", what}});
        return reply.contains("refused") ? -reply["refused"].get<int>() : reply["gems"].get<int>();
    };
    EXPECT_EQ(buys(player, payment("real", "gems_50"), 50), -402);
    backEnd.provider = provider;
    EXPECT_EQ(buys(player, payment("forged", "gems_50"), 50), -402);
    EXPECT_EQ(buys(player, payment("real", "gems_50"), 650), -400);
    EXPECT_EQ(buys(player, Json::object(), 50), -400);
    EXPECT_EQ(buys(player, payment("real", "gems_50"), 50), 50);
    EXPECT_EQ(buys(player, payment("real", "gems_50"), 50), 50);
    EXPECT_EQ(buys(other, payment("real", "gems_50"), 50), -409);
    EXPECT_EQ(buys(player, payment("second", "gems_50"), 100), 150);  // twice as many with the first purchase
}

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
    backEnd.provider = std::make_shared<TestProvider>();
    Caller player(backEnd, "phone");
    const std::string pass = player.post("/payment/pass")["pass"];
    WebRequest page;
    page.url =
        "https://any.host/v1/payment/hiypay/web?product_name=gems_50&gems=50&amount=1000&random_seed=7"
        "&x-auth-token=" +
        pass;
    for (int i = 0; i < 2; ++i) EXPECT_NE(backEnd.answer(page).body.find("successful"), std::string::npos);
    EXPECT_EQ(player.get("/players/me")["gems"], 50);
    player.token = pass;
    EXPECT_EQ(player.get("/players/me")["refused"], 401);
    backEnd.now += std::chrono::hours(1);
    EXPECT_EQ(backEnd.answer(page).status, 401);
}
