/*
 * Declares the screen of a single auction, which works on its own copy of the auction and redraws
 * it after each good reply.
 */
#pragma once
#include "client/auctions/AuctionItem.h"
#include "client/ui/Menu.h"

// One auction, who bids, and the way to bid oneself.
class Menu_AuctionDetails : public Menu {
public:
    void SetupMenu() override;
    void OnScriptEnable() override;
    void onBack() override;
    void Initialise();
    void onAuctionBid(bool);
    void callbackAuctionInfo(const WebRequest&);
    void InitialiseAuctionBids(const Json& rows);
    void onBid();
    // Taps on bidders do nothing, but SCRIPT lists this method by name, so it has to exist.
    void BidderItemClicked(OV_Auction) {}

    Ref<SceneObject> parentItems;
    Ref<UI_Image> imgIcon;
    std::string defaultSprite;
    Ref<SceneObject> objCoins, objGems;
    Ref<FontSelector> txtTitle, txtCoins, txtGems, txtEndedIn, txtHighestBid;
    Ref<UI_Button> btnBid;
    Refs<BidderItem> itemsList;
    OV_Auction auction;
    // Currency of the minimum price, set by Initialise.
    bool bIsCoins = false;
};
