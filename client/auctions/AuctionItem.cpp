/*
 * Fills the list rows for auctions, bids and sellable goods from their data objects. Auctions and
 * goods are also copied into the row, because a tap hands that copy to the screen above; a bid is
 * only shown.
 */
#include "client/auctions/AuctionItem.h"

#include "client/core/OV_Extensions.h"
#include "client/core/OV_Utility.h"
#include "client/text/MyUtility.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

SCRIPT(AuctionItem, PoolObject, btnAuction, imgIcon, defaultSprite, txtTitle, txtOwner, txtBids, txtEndIn,
       onAuctionClicked)
SCRIPT(BidderItem, PoolObject, btnItem, btnMessage, imgIcon, defaultSprite, txtTitle, txtAmount, onItemClicked,
       onMessage)
SCRIPT(SellableItem, PoolObject, btnAuction, imgIcon, defaultSprite, txtTitle, txtDescription, onItemClicked)

std::string pictureOfGoods(const std::string& type, const std::string& otherwise) {
    // The type doubles as the picture's name: "coin" gives "coin", while "badge" gives the
    // caller's default.
    return type == "coin" || type == "gem" ? type : otherwise;
}

void AuctionItem::Initialise(const OV_Auction& shown) {
    auction = shown;
    txtTitle->Text(auction.title);
    imgIcon->Show(auction.image_url, pictureOfGoods(auction.type, defaultSprite));
    txtOwner->Text(OV_Utility::ParseString(auction.owner_player, "name"));
    txtBids->Text(translated("Bidders : ") + std::to_string(auction.num_bidders));
    // Worked out once per call, so the text does not count down by itself.
    txtEndIn->Text(OV_Extensions::toHumanReadableTimeLeft(auction.ended_at));
}

void BidderItem::Initialise(const OV_AuctionBid& bid) {
    txtTitle->Text(bid.player_name);
    // The default goes in first, so that it cannot replace the loaded picture.
    imgIcon->AssignDefault(defaultSprite);
    imgIcon->LoadImage(bid.fb_id, true);
    txtAmount->Text(translated("Amount : ") + MyUtility::GetBankerCurrency(bid.bid_amount));
}

void SellableItem::Initialise(const OV_SellableItem& good) {
    sellableItem = good;
    txtTitle->Text(good.localised_title);
    imgIcon->Show(OV_Utility::ParseString(good.images, "icon_url_300"),
                  pictureOfGoods(good.secondary_type, defaultSprite));
    std::string kind;
    // A badge is tested first and shows its secondary type untranslated. Other goods leave the
    // text empty, which is still set below and so clears an earlier one.
    if (good.type == "badge")
        kind = translated("Type : ") + good.secondary_type;
    else if (good.secondary_type == "coin" || good.secondary_type == "gem")
        kind = translated(good.secondary_type == "coin" ? "Type : Coins" : "Type : Gems");
    txtDescription->Text(kind);
}
