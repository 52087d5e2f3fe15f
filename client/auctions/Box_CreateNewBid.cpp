#include "client/auctions/Box_CreateNewBid.h"

#include "client/core/OV_Events.h"
#include "client/text/MMText.h"
#include "client/ui/Box_BusyIndicator.h"
#include "client/ui/Box_Toast.h"

SCRIPT(Box_CreateNewBid, PriceBox, btnCreateNewBid, onCreateNewBid)

void Box_CreateNewBid::Started() {
    PriceBox::Started();
    btnCreateNewBid->AddEventListener(object(), "onCreateNewBid");
}

void Box_CreateNewBid::Show(const OV_Auction& shown) {
    HUDBox::Show();
    auction = shown;
    const bool bBidden = auction.highest_bid_credits > 0 || auction.highest_bid_gems > 0;
    const bool bCoins = bBidden ? auction.highest_bid_gems <= 0 : auction.minimum_credits >= 1;
    showCurrency(bCoins);
    const std::int32_t minimum = bCoins ? auction.minimum_credits : auction.minimum_gems;
    const std::int32_t from = !bBidden ? minimum : bCoins ? auction.highest_bid_credits : auction.highest_bid_gems;
    lastAmount = minimum / 10;
    curAmount = sum(from, from / 10);
    txtTitle->SetText(MMText::shownText(auction.title), false);
    showAmount();
}

void Box_CreateNewBid::onCreateNewBid() {
    if (auto* busy = Box_BusyIndicator::instance()) busy->ShowWithoutBackground();
    OV_Auction::CreateNewBid(auction.my_id, bIsCoin ? 0 : curAmount, bIsCoin ? curAmount : 0,
                             answerTo(this, &Box_CreateNewBid::callbackCreateNewBid), true);
}

void Box_CreateNewBid::callbackCreateNewBid(const WebRequest& request) {
    if (auto* busy = Box_BusyIndicator::instance()) busy->Hide();
    if (request.responseCode != 200) return;
    if (auto* toast = Box_Toast::instance()) toast->Show("ID_NewBidCreated", true);
    OV_Events::FireAuctionBidEvent(true);
    Hide();
}
