/*
 * Shows one auction with its bids and keeps it up to date. SetupMenu draws the copy left in
 * GlobalVariables at once, then asks the server; the reply replaces that copy, redraws the screen
 * and fills the list of bidders. A bid event takes the same way through onAuctionBid.
 */
#include "client/auctions/Menu_AuctionDetails.h"

#include "client/account/OV_Player.h"
#include "client/auctions/Box_CreateNewBid.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Extensions.h"
#include "client/core/OV_Utility.h"
#include "client/text/MyUtility.h"
#include "client/ui/UI_Image.h"
#include "client/ui/fillRows.h"

SCRIPT(Menu_AuctionDetails, Menu, parentItems, imgIcon, defaultSprite, objCoins, objGems, txtTitle, txtCoins, txtGems,
       txtEndedIn, txtHighestBid, btnBid, onBid, BidderItemClicked)

void Menu_AuctionDetails::OnScriptEnable() { OV_Events::auctionBid += {this, &Menu_AuctionDetails::onAuctionBid}; }

void Menu_AuctionDetails::SetupMenu() {
    Menu::SetupMenu();
    // GlobalVariables::auction must be set before this menu opens, as
    // Menu_Auctions::AuctionItemClicked does; it is dereferenced without a check.
    auction = *GlobalVariables::auction;
    Initialise();
    onAuctionBid(false);
}

void Menu_AuctionDetails::Initialise() {
    // When neither minimum reaches 1, bIsCoins keeps its earlier value.
    if (auction.minimum_credits >= 1)
        bIsCoins = true;
    else if (auction.minimum_gems >= 1)
        bIsCoins = false;
    objCoins->setActive(bIsCoins);
    objGems->setActive(!bIsCoins);

    // A bid is in coins or in gems, so the first amount of at least 1 is shown, and dashes stand
    // for no bid.
    const int highest = auction.highest_bid_credits >= 1 ? auction.highest_bid_credits : auction.highest_bid_gems;
    txtHighestBid->Text(highest >= 1 ? MyUtility::GetBankerCurrency(highest) : "------");
    txtCoins->Text(MyUtility::GetBankerCurrency(GlobalVariables::Player().credits));
    txtGems->Text(MyUtility::GetBankerCurrency(GlobalVariables::Player().gems));
    txtTitle->Text(auction.title);
    imgIcon->Show(auction.image_url, pictureOfGoods(auction.type, defaultSprite));
    txtEndedIn->Text(translated("Ended in : ") + OV_Extensions::toHumanReadableTimeLeft(auction.ended_at));

    // Players cannot bid on their own auction: the button is disabled and its text says why.
    const bool bOwn = auction.player_id == GlobalVariables::Player().my_id;
    btnBid->SetInteractable(!bOwn);
    btnBid->SetText(bOwn ? "ID_YouOwnedTheAuction" : "ID_Bid");
}

void Menu_AuctionDetails::onAuctionBid(bool) {
    OV_Auction::GetAuctionInfo(auction.my_id, answerTo(this, &Menu_AuctionDetails::callbackAuctionInfo).awaited());
}

void Menu_AuctionDetails::callbackAuctionInfo(const WebRequest& request) {
    if (request.responseCode != 200) return;
    const Json reply = OV_Resource::LoadJObject(request.text);
    auction = OV_Auction(OV_Utility::ParseHashtable(reply, "auction"));
    // The shared copy is renewed too, so that opening the menu again starts from the latest state.
    GlobalVariables::auction = std::make_shared<OV_Auction>(auction);
    Initialise();
    InitialiseAuctionBids(OV_Utility::ParseArray(reply, "auction_bids"));
}

void Menu_AuctionDetails::InitialiseAuctionBids(const Json& rows) {
    fillRows<OV_AuctionBid>(itemsList, &SpawnManager::SpawnBidderItem, parentItems, rows);
}

void Menu_AuctionDetails::onBid() { the<Box_CreateNewBid>().Show(auction); }
void Menu_AuctionDetails::onBack() { CreateNextMenu(MenuType::AuctionsMenu); }
