/*
 * Drives the auction screens of a signed-in phone from the list down to a bid, and checks the
 * amounts that the selling and bidding boxes begin with. The menus' requests get no answer, so a
 * test waits and then hands a made-up reply to the callback itself. Whatever reaches for a client
 * singleton runs inside phone.does. The last test sets the bid box straight from an auction.
 */
#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/auctions/Box_CreateNewAuction.h"
#include "client/auctions/Box_CreateNewBid.h"
#include "client/auctions/Menu_AuctionDetails.h"
#include "client/auctions/Menu_Auctions.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/ui/MainMenuManager.h"
#include "tests/support/Phone.h"

class Auctions : public testing::Test {
protected:
    Auctions() {
        phone.signsIn();
        phone.does([] { MainMenuManager::instance()->CreateMenu(MenuType::AuctionsMenu); });
        phone.waits(11);  // nobody answers; the busy sign goes by itself
    }
    // Looks like a request that came back well: code 200 and the data as JSON text, since the
    // callbacks take a WebRequest.
    static WebRequest reply(const Json& data) {
        WebRequest done;
        done.responseCode = 200;
        done.text = data.dump();
        return done;
    }
    Phone phone;
};

TEST_F(Auctions, AListLeadsToAnAuctionAndItsBids) {
    Json auctions = Json::array(), bids = Json::array();
    const char* titles[] = {"Gold badge", "ကျွန်းအိမ်", "500 gems", "Silver badge"};
    // Counted from the client's own clock, so the auctions are still open when their rows are
    // drawn.
    const std::string ended =
        phone.does([] { return OV_Utility::ConvertToISODate(client().utc() + std::chrono::hours(5)); });
    const char* names[] = {"Thida", "အောင်ကြီး", "Kyaw Thu", "မမ"};
    // The four titles and names come round three times, and only row 0 has no bidders. The bids
    // fall by 25 from 900 to 625.
    for (int i = 0; i < 12; ++i) {
        auctions.push_back({{"_id", "a" + std::to_string(i)},
                            {"title", titles[i % 4]},
                            {"player", {{"name", names[i % 4]}}},
                            {"num_bidders", i},
                            {"minimum_credits", 500},
                            {"ended_at", ended}});
        bids.push_back({{"player", {{"name", names[i % 4]}}}, {"bid_amount", 900 - i * 25}});
    }
    phone.does([&] { sceneSingleton<Menu_Auctions>()->callbackItems(reply(auctions)); });
    phone.waits(1);
    EXPECT_TRUE(phone.sees("Gold badge") && phone.sees("Bidders : 0"));
    phone.picture("auctions");
    phone.taps("btnAuction");
    phone.waits(11);
    EXPECT_TRUE(phone.sees("------"));
    // Agrees with the top bid in the list. The bid box reckons from it: 900 and a tenth make the
    // 990 expected below.
    auctions[0]["highest_bid_credits"] = 900;
    phone.does([&] {
        sceneSingleton<Menu_AuctionDetails>()->callbackAuctionInfo(
            reply({{"auction", auctions[0]}, {"auction_bids", bids}}));
    });
    phone.waits(1);
    EXPECT_TRUE(phone.sees("Amount : 900") && phone.sees("900"));
    phone.picture("auction");
    phone.taps("btnBid");
    phone.waits(1);
    EXPECT_TRUE(phone.sees("990"));
    phone.picture("bid");
    phone.does([&] { Box_CreateNewBid::instance()->callbackCreateNewBid(reply({})); });
    phone.waits(0.5);
    EXPECT_TRUE(phone.sees("Your bid is placed."));
    phone.does([&] {
        auctions[0]["player_id"] = GlobalVariables::Player().my_id;
        sceneSingleton<Menu_AuctionDetails>()->callbackAuctionInfo(reply({{"auction", auctions[0]}}));
    });
    phone.waits(11);
    EXPECT_TRUE(phone.sees("This auction is yours"));
    EXPECT_FALSE(phone.couldTap("btnBid"));
    phone.taps("btnBack");
    phone.waits(1);
    EXPECT_TRUE(phone.seesObject("btnAuction"));
}

TEST_F(Auctions, GoodsArePricedInTheirCurrency) {
    const Json goods = {
        {{"_id", "b"}, {"type", "badge"}, {"secondary_type", "gold"}, {"title", {{"en", "Gold badge"}}}},
        {{"type", "auction"}, {"secondary_type", "coin"}, {"title", {{"en", "Coins"}}}},
        {{"type", "auction"}, {"secondary_type", "gem"}, {"title", {{"en", "Gems"}}}}};
    phone.taps("toggleCreateAuction");
    phone.waits(11);
    phone.does([&] { sceneSingleton<Menu_Auctions>()->callbackSellableItems(reply(goods)); });
    phone.waits(1);
    EXPECT_TRUE(phone.sees("Type : gold") && phone.sees("Type : Coins"));
    phone.picture("my-goods");
    phone.taps("btnAuction");
    phone.waits(1);
    const auto price = [&] { return phone.does([] { return Box_CreateNewAuction::instance()->curAmount; }); };
    EXPECT_EQ(price(), 100);
    // Two steps down take the 100 to 0. Changing to coins and one double step then lead to 6000.
    phone.taps("btnMinus");
    phone.taps("btnMinus");
    EXPECT_EQ(price(), 0);
    phone.taps("toggleCoins");
    phone.waits(0.5);
    phone.taps("btnDoublePlus");
    EXPECT_EQ(price(), 6000);
    phone.picture("new-auction");
    // Coins are sold for gems, from 100, and gems for coins, from 1000. The first tuple gives the
    // type for the bare braces after it.
    for (auto [good, amount, coins] : {std::tuple(1, 100, false), {2, 1000, true}})
        phone.does([&, good = good, amount = amount, coins = coins] {
            auto* box = Box_CreateNewAuction::instance();
            box->Show(OV_SellableItem(goods[good]));
            EXPECT_EQ(box->curAmount, amount);
            EXPECT_EQ(box->bIsCoin, coins);
        });
}

TEST_F(Auctions, ABidStartsATenthAbove) {
    struct Case {
        int minimumCoins, minimumGems, highestCoins, highestGems, bid, step, lowest;
    };
    // Each case is in one currency. The bid begins a tenth above the highest one, or above the
    // minimum if there is none: 1000 gives 1100, 40 gives 44. The step is a tenth of the minimum,
    // so 500 gives 50, while 9 gives 0 in whole numbers and the bid stays at 9.
    for (auto& c : {Case{500, 0, 0, 0, 550, 50, 50},
                    {500, 0, 1000, 0, 1100, 50, 50},
                    {0, 20, 0, 40, 44, 2, 2},
                    {9, 0, 0, 0, 9, 0, 9},
                    {500, 0, 2147483647, 0, 2147483647, 50, 10000000}})
        phone.does([&] {
            OV_Auction auction;
            auction.minimum_credits = c.minimumCoins;
            auction.minimum_gems = c.minimumGems;
            auction.highest_bid_credits = c.highestCoins;
            auction.highest_bid_gems = c.highestGems;
            auto* box = Box_CreateNewBid::instance();
            box->Show(auction);
            EXPECT_EQ(box->curAmount, c.bid);
            EXPECT_EQ(box->lastAmount, c.step);
            box->onPlus();
            // A hundred double steps reach the bottom, which is one step, or the bid itself where
            // the step is 0. The huge bid must not wrap round on a plus, and one double step down
            // leaves it at 10000000.
            for (int i = 0; i < (c.bid > 10000000 ? 1 : 100); ++i) box->onDoubleMinus();
            EXPECT_EQ(box->curAmount, c.lowest);
        });
}
