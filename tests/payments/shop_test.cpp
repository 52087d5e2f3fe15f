/*
 * Walks through the shop as a player sees it: browsing, buying with gems, choosing a way to pay
 * and finding the way back. Taps go to named buttons, with a number where several share a name,
 * counted from 0, and pictures are taken on the way. Balances are compared with the back end's, so
 * a purchase that shows on the screen alone would not pass. Waits stand between the steps because
 * boxes and answers need time to arrive.
 */
#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/lobby/MyMainMenu.h"
#include "client/payments/Box_Shop.h"
#include "client/payments/ShopItem.h"
#include "client/text/Localisation.h"
#include "online/backend/Accounts.h"
#include "tests/payments/Till.h"

TEST(TwoPhones, KnowWhatWasBoughtOnTheOtherWhenTheyAskForItToo) {
    Stage stage;
    Accounts(stage.services.backEnd).ofDevice(OV_Config::KnownAs("his"), {.gems = 40});
    Phone phone(stage, {.device = "his"}), tablet(stage, {.device = "his"});
    // Both shops are open before either buys, so the tablet still offers what the phone is about
    // to get.
    for (auto* one : {&phone, &tablet}) {
        one->signsIn();
        one->does([] { the<Box_Shop>().Show(ShopItemType::Badges); });
        one->waits(1);
    }
    for (auto* one : {&phone, &tablet}) {
        one->taps("btnBuy");
        one->waits(3);
        EXPECT_TRUE(one->sees("Yours"));
        // 40 - 10 = 30 on both. The second tap finds the badge owned and must not take another 10.
        EXPECT_EQ(one->player().gems, 30);
    }
}

// From the hub, as a player goes.
TEST(Shop, SellsForGemsAndRefusesThePoor) {
    Till till(300);
    auto& phone = till.phone;
    phone.taps("btnStore");
    phone.waitsToSee("330 Gems");
    phone.waits(1);
    phone.picture("shop-gems");
    EXPECT_FALSE(phone.sees("Houses"));  // other places lead to houses and cars
    // Houses and cars have no tab in this shop, so they are opened by code; the others are tapped.
    const auto opens = [&](const std::string& category) {
        if (category == "Houses" || category == "Cars")
            phone.does([&] { the<Box_Shop>().Show(category == "Cars" ? ShopItemType::Cars : ShopItemType::Houses); });
        else
            phone.taps(category);
    };
    for (const std::string category : {"Coins", "Badges", "Houses", "Cars", "Stickers"}) {
        opens(category);
        phone.waits(1.5);
        phone.picture("shop-" + category);
    }

    const auto buys = [&](const char* category, const std::string& good) {
        opens(category);
        phone.waitsToSee(good);
        // Finds which of the buttons belongs to the good. Rows whose button is hidden are not
        // counted: if the good is in the third row and the first has no active button, the answer
        // is 1. A good that is not listed would give a number past the last button, hence the wait
        // for its name before.
        phone.taps("btnBuy", phone.does([&] {
            int nth = 0;
            for (auto& row : Box_Shop::instance()->parentItems->children()) {
                if (row->find("txtTitle")->get<FontSelector>()->Text() == good) break;
                nth += row->find("btnBuy")->active();
            }
            return nth;
        }));
        phone.waits(2.5);
    };
    buys("Cars", "Taxi");
    // 300 - 150. The doll then takes 20 and the house 50, which leaves 80.
    EXPECT_EQ(till.gems(), 150);
    buys("Stickers", "The tumbling doll");
    EXPECT_EQ(till.gems(), 130);
    EXPECT_TRUE(phone.sees("Yours"));
    buys("Houses", "Bamboo house");
    EXPECT_EQ(till.gems(), 80);
    phone.taps("btnUse");
    phone.waits(1);
    EXPECT_TRUE(phone.sees("In use"));
    phone.picture("shop-house-used");
    // Using a house writes its id, its bonus and its picture's address into the player's data, and
    // the three have to go together.
    const Json data = phone.player().custom_data;
    EXPECT_EQ(data.value("cur_house_id", ""), "house-bamboo");
    EXPECT_EQ(data.value("cur_house_bonus_credits", 0), 500);
    EXPECT_NE(data.value("house_url", ""), "");

    buys("Houses", "Palace");
    EXPECT_EQ(till.gems(), 80);
    EXPECT_TRUE(phone.sees("800 gems, more than you have"));
    phone.picture("shop-too-poor");
    // Closing the refusal leads on to the packs of gems.
    phone.taps("btnEnter");
    phone.waitsToSee("330 Gems");

    phone.taps("btnBack");
    phone.waits(2);
    EXPECT_FALSE(phone.sees("330 Gems"));
    // Being able to tap the button also proves that nothing of the shop still lies over the hub.
    EXPECT_TRUE(phone.couldTap("btnTamrel"));
    phone.picture("hub-with-house");
}

TEST(Shop, TakesNoPriceThatWasNotShown) {
    Till till(100);
    auto& phone = till.phone;
    phone.does([] { the<Box_Shop>().Show(ShopItemType::Badges); });
    phone.waits(1);
    // Runs a function on the first item, on the phone, and brings its result back. It needs a
    // result to return, which is why the calls of onBuy end in 0.
    const auto row = [&](auto what) { return phone.does([=] { return what(*the<Box_Shop>().itemsList[0]); }); };
    // Makes the phone show a price of 1 and keeps the real one for the comparison below.
    const auto price = row([](ShopItem& item) { return std::exchange(item.iap.gems, 1); });  // what it was before
    row([](ShopItem& item) { return item.onBuy(), 0; });
    phone.waitsToSee("The price has changed");
    phone.waits(2);
    EXPECT_EQ(till.gems(), 100);
    EXPECT_EQ(row([](ShopItem& item) { return item.iap.gems; }), price) << "it is shown now";

    int looks = 0;  // at the prices of coins, which come with the configuration
    phone.stage().services.instead = [&](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        // Counts the fetches of the configuration and lets the requests through.
        looks += request.url.find("/combinations/home") != std::string::npos;
        return {};
    };
    phone.does([] { the<Box_Shop>().Show(ShopItemType::Coins); });
    phone.waits(1);
    row([](ShopItem& item) { return item.iap.gems = 1, item.onBuy(), 0; });
    phone.waits(3);
    EXPECT_EQ(till.gems(), 100);
    // One fetch: the refusal makes the shop load the prices of coins again, and just once.
    EXPECT_EQ(looks, 1);
}

TEST(Shop, ANervousThumbBuysOnce) {
    Till till(100);
    till.phone.does([] { the<Box_Shop>().Show(ShopItemType::Coins); });
    for (int i = 0; i < 2; ++i) {
        // The second press comes half a second after the first. One pack costs 10 gems, so 90 must
        // be left and not 80.
        till.phone.does([] { the<Box_Shop>().itemsList[0]->onBuy(); });
        till.phone.waits(0.5);
    }
    EXPECT_EQ(till.gems(), 90);
}

static void choosesAPack(Phone& phone) {
    phone.taps("btnStore");
    phone.waits(1);
    // The fourth button, which is the pack of 330 gems that the tests below expect.
    phone.taps("btnBuy", 3);
    phone.waits(2);
}

TEST(Shop, LeadsToTheWaysOfPaying) {
    Till till;
    auto& phone = till.phone;
    choosesAPack(phone);
    phone.picture("pay-ways");
    phone.taps("btnItem", 1);
    phone.waitsToSee("330 gems were added");
    EXPECT_EQ(till.gems(), 330);
    phone.picture("pay-done");
    phone.taps("btnEnter");

    // The provider now declines, so the same way to pay must leave the balance at 330.
    till.provider->charges = false;
    phone.taps("btnItem", 1);
    phone.waitsToSee("The payment failed");
    phone.waits(3);
    EXPECT_EQ(till.gems(), 330);
    // Without a provider the page has to say so, which is a different message from a failed
    // payment.
    till.stage.services.backEnd.provider = nullptr;
    phone.taps("btnItem", 1);
    phone.waitsToSee("not connected here");
    phone.waits(1);
    phone.picture("pay-page");
    phone.taps("btnBack", 1);
    phone.waits(2);

    phone.taps("btnItem", 6);
    phone.waits(2);
    phone.picture("pay-others");
    EXPECT_TRUE(phone.sees("EasyPoints"));
}

TEST(Shop, AnOfferHoldsForOnePurchase) {
    Till till;
    auto& phone = till.phone;
    phone.does([] { GlobalVariables::usingFirstTimePromotion = true; });
    choosesAPack(phone);
    phone.taps("btnItem", 1);
    // 630 instead of 330 for the same pack. The offer must be switched off by the success, or the
    // next purchase would promise it again.
    phone.waitsToSee("630 gems were added");
    EXPECT_EQ(till.gems(), 630);
    phone.does([] {
        EXPECT_FALSE(GlobalVariables::usingFirstTimePromotion);
        EXPECT_EQ(GlobalVariables::Player().custom_data.value("bought_count", 0), 1);
    });
}

// A number that is not known yet is proved by SMS, and the transfer goes on by itself.
TEST(Shop, ProvesANumberAndDialsTheTransfer) {
    Till till;
    auto& phone = till.phone;
    till.stage.services.backEnd.sendSms = [&](const std::string&, const std::string& text) { till.pendingSms = text; };
    choosesAPack(phone);
    phone.taps("btnItem", 2);
    phone.waits(1);
    phone.picture("pay-number");
    phone.taps("btnChangePhone");
    phone.taps("inputPhoneNum");
    phone.types("09512345678");
    phone.taps("btnSend");
    phone.waitsToSee("Type in the code");
    phone.taps("btnEnter");
    phone.waits(1);
    phone.picture("pay-verification");
    // The SMS arrives as a message with sender, text and a last field. Nobody types the code: the
    // box has to take it from the text and then dial.
    till.message("CheckVerification", "Cards," + till.pendingSms + ",cards");
    phone.waits(1);
    // 5500 is the price of the pack of 330 gems chosen above.
    EXPECT_EQ(till.dialled, "*223*5500*09000000101%23");
    phone.picture("pay-waiting");
}

TEST(Shop, LooksAsWellInMyanmar) {
    Till till(100);
    auto& phone = till.phone;
    phone.does([] { Localisation::instance()->ChangeLanguage(ELanguage::Myanmar); });
    choosesAPack(phone);
    phone.picture("pay-ways-my");
    phone.taps("btnBack");
    phone.waits(1.5);
    phone.picture("shop-gems-my");
}

TEST(Shop, LeadsBackToWhereItWasOpened) {
    Phone phone;
    phone.signsIn();
    // Enters by one button, leaves with the Back key and expects the other to be within reach
    // again.
    const auto shops = [&](const char* door, const char* there) {
        phone.taps(door);
        phone.waits(1);
        phone.presses(Key::Back);
        phone.waits(1);
        EXPECT_TRUE(phone.couldTap(there));
    };
    phone.does([] { the<MyMainMenu>().onRewards(); });
    shops("btnBuyGems", "btnBuyGems");
    phone.presses(Key::Back);
    phone.waits(1);
    phone.does([] { the<MyMainMenu>().onBank(); });
    shops("btnStore", "btnEnterBank");  // although he has been at the chests
}

// A desktop has neither store nor telephone, and says so.
TEST(Shop, IsHonestOnADesktop) {
    Phone phone;
    phone.signsIn();
    choosesAPack(phone);
    // Button 0 is the app store and button 2 the transfer by telephone; a desktop has to explain
    // itself for both.
    phone.taps("btnItem", 0);
    phone.waitsToSee("no app store");
    phone.waits(1);
    phone.picture("pay-no-store");
    phone.taps("btnEnter");
    phone.taps("btnItem", 2);
    phone.waitsToSee("cannot make calls");
    phone.taps("btnBack");
    phone.waits(2);
    // Cut off only now, because the packs must be on the screen before one can be tapped.
    phone.losesConnection();
    phone.taps("btnBuy");
    phone.waitsToSee("no connection");
}
