/*
 * Takes payments from the first tap to the credited balance, with a Till that plays the phone, the
 * store, the telephone operator and the payment provider. A table holds the ways to pay as
 * functions that begin, succeed and fail, and the parameterised tests put them through repeats,
 * failures, lost answers and restarts. The other tests pick a way by its index or press the boxes
 * themselves. An item has to be chosen before a payment begins, and the phone needs some waiting
 * before a balance is read, because requests are answered and tried again in that time.
 */
#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Auth.h"
#include "client/core/OV_Telecom.h"
#include "client/payments/Box_PhoneNumVerification.h"
#include "client/payments/EasyPoint.h"
#include "client/payments/OV_IAPManager.h"
#include "online/backend/Accounts.h"
#include "tests/payments/Till.h"

static OV_IAPManager& manager() { return *OV_IAPManager::instance(); }

// Sends the code and then hands its answer straight to the handler, in the same step on the phone.
// The status is 200 for good and bad codes alike, so ResCode in the body alone decides: "00"
// credits, "12" does not.
static void redeems(Till& till, const std::string& code, const char* answer) {
    till.phone.does([&] {
        EasyPoint::RedeemEasypoints(code, 1000);
        WebRequest reply;
        reply.responseCode = 200;
        reply.text = answer;
        EasyPoint::runRedeemEasyPoints(reply).letGo();
    });
}

// One way to pay for 50 gems.
struct Way {
    // Becomes the end of the test's name, where GoogleTest takes letters, digits and underscores
    // and wants no duplicates.
    const char* name;
    // These are plain function pointers, so the lambdas below cannot capture; whatever they share
    // has to live in the Till. A way with nothing to prepare, like the voucher, still needs an
    // empty function here.
    void (*begins)(Till&);
    // The receipt tells payments apart: the same one again is a repeat, a new one is another
    // purchase.
    void (*succeeds)(Till&, const std::string& receipt);
    void (*fails)(Till&);
};
// The order counts: tests below take ways[0] for the store and ways[1] for the transfer.
static const Way ways[] = {
    {"store",
     [](Till& till) {
         till.phone.does([] { manager().BuyFromStore(*GlobalVariables::iapItem); });
         till.phone.waits(0.5);
         EXPECT_TRUE(till.shelf->bought.contains("gems_50"));
     },
     [](Till& till, const std::string& receipt) { till.storeSells("gems_50", receipt); },
     [](Till& till) { till.storeRefuses("gems_50", "UserCancelled"); }},
    {"transfer",
     [](Till& till) {
         till.phone.does([] { OV_IAPManager::UseMPTPhoneBill("09000000101", 1100); });
         // %23 is the escaped #. Left bare, it would start the fragment of a URL and be lost to
         // the dialler.
         EXPECT_EQ(till.dialled, "*223*1100*09000000101%23");
     },
     [](Till& till, const std::string& receipt) {
         // The amount has a comma here and none in other tests, so 1,100 and 1100 must both be
         // read as the price. The receipt at the end makes the texts of two payments differ.
         const std::string text = "You sent 1,100 Ks to 09000000101, thank you. Ref " + receipt;
         // For a transfer the whole text is the receipt. The provider has to know it before the
         // message arrives, or the back end would refuse it.
         till.provider->paid.insert(text);
         till.sms("MPT", text);
     },
     [](Till& till) { till.sms("MPT", "Your balance is too low to send 1100 Ks."); }},
    {"carrier", [](Till& till) { till.phone.does([] { manager().UseCODAPayment(*GlobalVariables::iapItem); }); },
     [](Till& till, const std::string& receipt) {
         till.provider->paid.insert(receipt);
         // The greeting has a comma of its own: with the receipt "one" there are four parts, not
         // three. Amount and receipt therefore have to be found from the end.
         till.message("CODATransactionSucceed", "Thank you, come again,1000," + receipt);
     },
     [](Till& till) { till.message("CODATransactionFailed", "No balance"); }},
    {"voucher", [](Till&) {},
     [](Till& till, const std::string& receipt) {
         till.provider->paid.insert(receipt);
         redeems(till, receipt, R"({"ConfirmRes": {"ResCode": "00"}})");
     },
     [](Till& till) { redeems(till, "used", R"({"ConfirmRes": {"ResCode": "12", "ResDesc": "Used"}})"); }},
};

class EveryWay : public testing::TestWithParam<Way> {};
INSTANTIATE_TEST_SUITE_P(Payments, EveryWay, testing::ValuesIn(ways), [](auto& way) { return way.param.name; });

TEST_P(EveryWay, CreditsAPaymentOnceAndAFailureNever) {
    Till till;
    till.choose("gems_50");
    GetParam().begins(till);
    // The failure comes first, so that anything it leaves behind would disturb the purchase that
    // follows.
    GetParam().fails(till);
    till.phone.waits(2);
    EXPECT_EQ(till.gems(), 0);
    till.phone.does([] { client().find("Box_Message")->object().call("onEnter"); });
    till.phone.waits(1);

    GetParam().begins(till);
    GetParam().succeeds(till, "one");
    till.phone.waits(2);
    EXPECT_EQ(till.gems(), 50);
    EXPECT_TRUE(till.phone.sees("50 gems were added"));
    // The same receipt comes again without a new beginning, and the balance has to stay at 50.
    GetParam().succeeds(till, "one");
    till.phone.waits(2);
    EXPECT_EQ(till.gems(), 50);

    // Same pack and price with a new receipt: 50 + 50 = 100. Repeats must be known by their
    // receipt, not by what was bought.
    GetParam().begins(till);
    GetParam().succeeds(till, "two");
    till.phone.waits(2);
    EXPECT_EQ(till.gems(), 100);
}

TEST_P(EveryWay, CreditsOnceWhenTheAnswerIsLostOrTheAppDies) {
    // isMade says whether the back end did the work before its answer was lost; dies says whether
    // the app restarts before it can ask again. All four pairs start with a Till of their own.
    for (const bool isMade : {true, false})
        for (const bool dies : {true, false}) {
            Till till;
            till.choose("gems_50");
            GetParam().begins(till);
            // Set after the beginning, so that the loss strikes the crediting and not the start of
            // the payment.
            till.losesAnswers(isMade);
            GetParam().succeeds(till, "one");
            till.phone.waits(2);
            // This is the back end's count: 50 if it did the work, although the phone has not
            // heard of it.
            EXPECT_EQ(till.gems(), isMade ? 50 : 0);
            till.findsAnswers();
            if (dies) till.restarts();
            // Nobody taps anything here; the phone has to ask again by itself.
            till.phone.waits(30);
            EXPECT_EQ(till.gems(), 50) << "made: " << isMade << ", died: " << dies;
            // The phone's own copy of the player must catch up as well.
            EXPECT_EQ(till.phone.player().gems, 50);
        }
}

// The app never heard of it before.
TEST(Payments, WhatTheStoreSoldToAClosedAppIsCredited) {
    Till till;
    till.choose("gems_110");
    till.phone.does([] { manager().BuyFromStore(*GlobalVariables::iapItem); });
    till.phone.waits(0.5);
    till.provider->paid.insert("late");
    // The sale is laid on the shelf without a word to the running app, so it has to be found there
    // after the restart.
    till.shelf->open.push_back({"gems_110", "late", "signed"});
    till.restarts();
    till.phone.waits(2);
    EXPECT_EQ(till.gems(), 110);
    EXPECT_TRUE(till.shelf->finished.contains("late"));
}

TEST(Payments, NothingIsCreditedBeforeTheProviderConfirmsIt) {
    Till till;
    till.choose("gems_50");
    ways[0].begins(till);
    till.storeSells("gems_50", "slow");
    // Takes the confirmation back before any time passes, so the first attempts meet a receipt
    // that is not known as paid.
    till.provider->paid.clear();
    till.phone.waits(2);
    EXPECT_EQ(till.gems(), 0);
    // A store stops offering a purchase once it is finished. Finishing it before the credit would
    // leave nothing to try again with.
    EXPECT_TRUE(till.shelf->finished.empty());
    till.provider->paid.insert("slow");
    till.phone.waits(60);
    EXPECT_EQ(till.gems(), 50);
}

TEST(Payments, WaitForWhoPaidThemOnASharedPhone) {
    Till till;
    Accounts(till.stage.services.backEnd).ofName("friend", "secret", {});
    till.choose("gems_50");
    ways[1].begins(till);
    // The friend signs in between the dialling and the receipt. The payment belongs to the account
    // that began it, so it has to wait until the guest is back.
    till.phone.does([] { OV_Auth::Authenticate("friend", "secret").letGo(); });
    till.phone.waits(1);
    ways[1].succeeds(till, "late");
    till.phone.waits(30);
    EXPECT_EQ(till.gems(), 0);
    till.phone.does([] { OV_Auth::LoginAsGuest().letGo(); });
    till.phone.waits(2);
    EXPECT_EQ(till.phone.player().gems, 50);
}

TEST(Payments, ATransferThatSoundsLikeAnEarlierOneIsForCustomerService) {
    Till till;
    const std::string text = "You sent 1100 Ks to 09000000101.";
    till.provider->paid.insert(text);
    till.choose("gems_50");
    // The first round credits 50 gems. In the second the text is the same word for word, so it
    // cannot be told from a repeat and the player is sent to customer service.
    for (int i = 0; i < 2; ++i) {
        ways[1].begins(till);
        till.sms("MPT", text);
        // The text also arrives twice within a round, which must neither credit twice nor raise
        // the question in the first round.
        till.sms("MPT", text);
        till.phone.waits(2);
        EXPECT_EQ(till.phone.sees("ask customer service"), i == 1);
        till.phone.does([] {
            client().find("Box_Message")->object().call("onEnter");
            client().startedAt += std::chrono::hours(1);
        });
        till.phone.waits(1);
    }
    EXPECT_EQ(till.gems(), 50);
    // The second payment is still open: it is kept, not dropped, though nothing was credited for
    // it.
    EXPECT_NE(till.phone.does([] { return manager().payments.open(); }), "");
}

// Of the texts that reach a phone, only the operator's receipt for this very transfer counts.
TEST(Payments, OnlyTheReceiptOfATransferCounts) {
    Till till;
    till.choose("gems_50");
    // Comes before the transfer has begun, so it cannot be its receipt.
    till.sms("MPT", "You sent 1100 Ks to 09000000101.");
    ways[1].begins(till);
    till.sms("MPT", "Buy 1000 minutes for 1100 Ks!");
    till.sms("Friend", "You sent 1100 Ks to 09000000101.");
    // Sender and text are right; the last field is what has to rule this one out.
    till.message("SMSReceived", "MPT,You sent 1100 Ks to 09000000101.,another app");
    // The right number, but 500 Ks where 1100 are due. This is the one the player is told about.
    till.sms("MPT", "You sent 500 Ks to 09000000101.");
    till.phone.waits(2);
    EXPECT_EQ(till.gems(), 0);
    EXPECT_TRUE(till.phone.sees("does not cover the price"));
}

TEST(Payments, WhoClosesTheBoxBeforeItsAnswerPaysNothing) {
    Till till;
    till.stage.services.backEnd.sendSms = [&](const std::string&, const std::string& text) { till.pendingSms = text; };
    till.choose("gems_50");
    // The closing round has to come first: dialled is still empty then, and the second round fills
    // it. That second round also proves that the same steps do dial when the box stays open.
    for (const bool bCloses : {true, false}) {
        till.phone.does([] {
            OV_Telecom channel;
            channel.number = "09000000101";
            GlobalVariables::telecom = std::make_shared<OV_Telecom>(channel);
            auto& box = the<Box_PhoneNumVerification>();
            box.Show(TelecomType::MPT, true);
            box.inputPhoneNum->Text("0951234567");
            box.onSend();
        });
        till.phone.waits(1);
        till.phone.does([&] {
            auto& box = the<Box_PhoneNumVerification>();
            box.inputVerificationCode->Text(till.pendingSms.substr(till.pendingSms.size() - 5));
            box.onVerify();
            // Closed in the same step as the request, before its answer can arrive.
            if (bCloses) box.Hide();
        });
        till.phone.waits(60);
        EXPECT_EQ(till.dialled.empty(), bCloses);
    }
}

TEST(Payments, ABillIsChargedOnceThoughTheAnswerIsLost) {
    Till till;
    std::string code;
    till.stage.services.backEnd.sendSms = [&](const std::string&, const std::string& text) { code = text; };
    till.choose("gems_50");
    till.phone.does([] { client().find("Box_TelenorPayment")->object().call("Show"); });
    till.phone.taps("inputPhoneNum");
    till.phone.types("0971234567");
    till.phone.taps("btnSubmitPhoneNumber");
    till.phone.waitsForObject("inputOTP");
    till.phone.taps("inputOTP");
    till.phone.types(code.substr(code.size() - 5));
    till.phone.taps("btnSubmitOTP");
    till.phone.waitsToSee("0971234567");
    auto& services = till.stage.services;
    services.instead = [&](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        // Other requests go on to the back end as usual; an empty result means no interference.
        if (!request.url.ends_with("/telenor/direct_chargings")) return {};
        // The back end does receive the request and makes the charge. The phone then sees a 403
        // that is a web page, as a network's login page would send, and must not take it for a
        // refusal.
        services.backEnd.answer(request);
        return BackEnd::Answer{403, "<html>A hotel's network</html>"};
    };
    till.phone.taps("btnConfirm");
    till.phone.waits(1);
    EXPECT_TRUE(till.phone.sees("you are charged only once"));
    till.phone.picture("pay-unanswered");
    till.findsAnswers();
    till.phone.taps("btnConfirm");
    till.phone.waits(2);
    EXPECT_EQ(till.gems(), 50);
    // The second press repeats a charge that was already made, so the provider must have been
    // asked for money once.
    EXPECT_EQ(till.provider->charged, 1);
    EXPECT_TRUE(till.phone.sees("50 gems were added"));
}

// The price and the coins are two requests.
TEST(Payments, CoinsForGemsAddUpWhateverHappensBetween) {
    for (const bool isMade : {true, false})
        for (const bool dies : {true, false}) {
            Till till(30);
            till.choose("coins_10000");
            till.losesAnswers(isMade);
            till.phone.does([] { manager().BuyWithGems(*GlobalVariables::iapItem).letGo(); });
            till.phone.waits(2);
            till.findsAnswers();
            if (dies) till.restarts();
            till.phone.waits(30);
            // 30 - 10 = 20 gems, and 10000 coins on top of the 1000 a player starts with. Paying
            // twice would leave 10 gems, and losing the second request would leave 1000 coins.
            EXPECT_EQ(till.gems(), 20);
            EXPECT_EQ(till.coins(), 11000) << "made: " << isMade << ", died: " << dies;
        }
}
