/*
 * Prices one good and turns the chosen amount into a request for an auction. Show keeps a copy of
 * the good and lets price() set currency and amount; onCreateAuction later reads that copy with
 * curAmount and bIsCoin from PriceBox. A good reply closes the box.
 */
#include "client/auctions/Box_CreateNewAuction.h"

#include "client/auctions/AuctionItem.h"
#include "client/catalogue/OV_Auction.h"
#include "client/core/OV_Utility.h"
#include "client/ui/Notices.h"
#include "client/ui/UI_Image.h"

SCRIPT(Box_CreateNewAuction, PriceBox, imgIcon, defaultSprite, toggleCoins, toggleGems, btnCreateAuction, onGems,
       onCoins, onCreateAuction)

void Box_CreateNewAuction::price(bool bCoins) {
    showCurrency(bCoins);
    // The first price is also the step: gems start at 100 and move by 100, so onDoublePlus makes
    // 600 of it.
    curAmount = minAmount = bCoins ? 1000 : 100;
    showAmount();
}
void Box_CreateNewAuction::onGems() { price(false); }
void Box_CreateNewAuction::onCoins() { price(true); }

void Box_CreateNewAuction::Show(const OV_SellableItem& good) {
    HUDBox::Show();
    sellableItem = good;
    const bool bBadge = good.type == "badge";
    toggleCoins->object().setActive(bBadge);
    toggleGems->object().setActive(bBadge);
    // Both signs go off first; price() then turns on the one that applies.
    objCoins->setActive(false);
    objGems->setActive(false);
    if (bBadge) {
        toggleGems->ToggleOnOff(true);
        onGems();
    } else if (good.type == "auction" && (good.secondary_type == "coin" || good.secondary_type == "gem")) {
        price(good.secondary_type == "gem");  // coins are sold for gems, and gems for coins
    }
    minAmount = curAmount;
    txtTitle->Text(good.localised_title);
    imgIcon->Show(OV_Utility::ParseString(good.images, "icon_url_300"),
                  pictureOfGoods(good.secondary_type, defaultSprite));
    showAmount();
}

void Box_CreateNewAuction::onCreateAuction() {
    // A pack goes by its secondary type and without an id; other goods send their own type and
    // my_id.
    const bool bPack = sellableItem.type == "auction";
    // The last two numbers are the price in gems and in coins, one of them 0: 100 gems go as 100,
    // 0.
    OV_Auction::CreateNewAuction(
        OV_Utility::ParseString(sellableItem.title, "en"), OV_Utility::ParseString(sellableItem.images, "icon_url_300"),
        bPack ? sellableItem.secondary_type : sellableItem.type, 6, sellableItem.gems, sellableItem.credits,
        bPack ? "" : sellableItem.my_id, bIsCoin ? 0 : curAmount, bIsCoin ? curAmount : 0,
        answerTo(this, &Box_CreateNewAuction::callbackCreateAuction).awaited());
}

void Box_CreateNewAuction::callbackCreateAuction(const WebRequest& request) {
    if (request.responseCode != 200) return;
    Notices::Tell("ID_Successful", "ID_NewAuctionCreated");
    Hide();
}
