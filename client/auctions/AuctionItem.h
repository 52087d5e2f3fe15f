#pragma once
#include "client/catalogue/OV_Auction.h"
#include "client/catalogue/OV_SellableItem.h"
#include "client/ui/PoolObject.h"

class FontSelector;
class UI_Button;
class UI_Image;

// A row of the auctions: its screen opens the tapped one.
class AuctionItem : public PoolObject {
public:
    void Initialise(const OV_Auction&);
    void onAuctionClicked() { object().callUpwards("AuctionItemClicked", auction); }

    Ref<UI_Button> btnAuction;
    Ref<UI_Image> imgIcon;
    std::string defaultSprite;
    Ref<FontSelector> txtTitle, txtOwner, txtBids, txtEndIn;
    OV_Auction auction;
};

// Of what is sold: a pack of coins or gems has no picture of its own.
std::string pictureOfGoods(const std::string& type, const std::string& otherwise);

// A bid. Its buttons do nothing.
class BidderItem : public PoolObject {
public:
    void Initialise(const OV_AuctionBid&);
    void onItemClicked() {}
    void onMessage() {}

    Ref<UI_Button> btnItem, btnMessage;
    Ref<UI_Image> imgIcon;
    std::string defaultSprite;
    Ref<FontSelector> txtTitle, txtAmount;
};

// A good that the player can put up for auction.
class SellableItem : public PoolObject {
public:
    void Initialise(const OV_SellableItem&);
    void onItemClicked() { object().callUpwards("onSellableItemClicked", sellableItem); }

    Ref<UI_Button> btnAuction;
    Ref<UI_Image> imgIcon;
    std::string defaultSprite;
    Ref<FontSelector> txtTitle, txtDescription;
    OV_SellableItem sellableItem;
};
