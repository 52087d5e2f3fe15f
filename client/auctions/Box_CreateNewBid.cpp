/*
 * Offers a bid on one auction in the currency that the auction already uses. Show derives
 * currency, step and first amount from the auction, the buttons of PriceBox change the amount, and
 * onCreateNewBid sends it.
 */
#include "client/auctions/Box_CreateNewBid.h"

#include "client/core/OV_Events.h"
#include "client/ui/Notices.h"

SCRIPT(Box_CreateNewBid, PriceBox, btnCreateNewBid, onCreateNewBid)

void Box_CreateNewBid::Show(const OV_Auction& shown) {
    HUDBox::Show();
    auction = shown;
    const bool bBidden = auction.highest_bid_credits > 0 || auction.highest_bid_gems > 0;
    // An earlier bid fixes the currency; without one the minimum price decides.
    const bool bCoins = bBidden ? auction.highest_bid_gems <= 0 : auction.minimum_credits >= 1;
    showCurrency(bCoins);
    const std::int32_t minimum = bCoins ? auction.minimum_credits : auction.minimum_gems;
    const std::int32_t from = !bBidden ? minimum : bCoins ? auction.highest_bid_credits : auction.highest_bid_gems;
    lastAmount = minimum / 10;
    // With a minimum of 1000 and a highest bid of 2000 the step is 100 and the box opens at 2200;
    // without a bid it opens at 1100.
    curAmount = sum(from, from / 10);
    txtTitle->Text(auction.title);
    showAmount();
}

void Box_CreateNewBid::onCreateNewBid() {
    OV_Auction::CreateNewBid(auction.my_id, bIsCoin ? 0 : curAmount, bIsCoin ? curAmount : 0,
                             answerTo(this, &Box_CreateNewBid::callbackCreateNewBid).awaited());
}

void Box_CreateNewBid::callbackCreateNewBid(const WebRequest& request) {
    if (request.responseCode != 200) return;
    Notices::Toast("ID_NewBidCreated");
    // Menu_AuctionDetails listens for bids and fetches the auction again.
    OV_Events::FireAuctionBidEvent(true);
    Hide();
}
