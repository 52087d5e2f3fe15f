/*
 * Shows something for sale as a row of the shop and carries out its purchase. Initialise works out
 * the amounts and resets the row; for items and stickers CheckItem then adapts the buttons to what
 * the player owns. A tap on buy locks the shop through bBuying, checks the connection and goes on
 * with a copy of the ware, either to a payment with money or to one with gems. Each of these ways
 * has to release the lock. After an order, OnCheckItem is raised so that the listening rows look
 * again.
 */
#include "client/payments/ShopItem.h"

#include <fmt/format.h>

#include "client/account/OV_Player.h"
#include "client/catalogue/OV_Sale.h"
#include "client/core/ConfigurationsManager.h"
#include "client/core/GlobalVariables.h"
#include "client/core/MenuType.h"
#include "client/core/OV_Config.h"
#include "client/payments/Box_PaymentProviders.h"
#include "client/payments/Box_Shop.h"
#include "client/payments/OV_IAPManager.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/text/MyUtility.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"
#include "client/ui/Utility.h"

SCRIPT(ShopItem, PoolObject, btnBuy, btnUse, imgIcon, defaultSprite, txtTitle, txtDescription, txtPrice, txtUsing,
       txtOldCoins, txtBonus, objGems, objCoins, objMoneyPoints, objUsing, objDiscount, onBuy, onUse,
       onMessageBoxOKClicked)

enum { GetGems = 2 };

void ShopItem::enabled() { Messenger<bool>::AddListener("OnCheckItem", {this, &ShopItem::OnCheckItem}); }

// A row need not have every mark, so a missing one is passed over.
void ShopItem::show(SceneObject* mark, bool on) const {
    if (mark) mark->setActive(on);
}

// ---- what the row shows

static bool isGemPack(const OV_IAP& pack) { return pack.iap_type == "gem" || pack.iap_type == "gems"; }

static std::int32_t withOffer(std::int32_t gems) {
    // The first offer wins if both are on. 500 gems become 1000 or 750; multiplying before
    // dividing keeps the half, and 75 gives 112, rounded down.
    return GlobalVariables::usingFirstTimePromotion    ? gems * 2
           : GlobalVariables::usingSecondTimePromotion ? gems * 3 / 2
                                                       : gems;
}

// The flag alone is not enough: without bonus credits the row looks like an ordinary one.
static bool hasDiscount(const OV_IAP& pack) { return pack.discounted && pack.bonus_credits > 0; }
bool ShopItem::bHasDiscount() const { return hasDiscount(iap); }

OV_IAP ShopItem::Sold(OV_IAP pack) {
    // The offer applies to the base, and the bonus is added after it: 500 gems doubled with 50
    // extra make 1050. A pack must pass through here only once, or the offer would be applied
    // again.
    if (isGemPack(pack)) pack.gems = pack.credits = withOffer(pack.gems) + (hasDiscount(pack) ? pack.bonus_gems : 0);
    return pack;
}

void ShopItem::Initialise(OV_IAP pack) {
    const bool bGems = isGemPack(pack), bDiscount = hasDiscount(pack);
    // Worked out before the pack is moved away below. It is the amount without the bonus, shown
    // later as the old one.
    const std::int32_t before = bGems ? withOffer(pack.gems) : pack.credits;
    iap = Sold(std::move(pack));
    // Rows are reused, and an item left from the last use would be bought in place of the pack.
    sellableItem.reset();
    stickerGroup.reset();
    // For gems, Sold has already added the bonus; for coins it is added here, so 1000 with 200
    // extra shows 1200.
    const std::int32_t amount = bGems ? iap.gems : before + (bDiscount ? iap.bonus_credits : 0);

    const std::string shortAmount = MyUtility::toShortCurrency(amount);
    txtTitle->Text(translated(iap.localised_title, {bGems ? std::to_string(amount) : shortAmount}));
    txtDescription->Text(translated(iap.localised_description, {shortAmount}));

    // A price in money comes first. Without one the gems of the pack are its price, and with
    // neither the price stays empty.
    const bool bMoney = iap.localised_price > 0;
    const char* currency = OV_NativeWrapper::NetworkCountryISO() == "mm" ? "Ks" : "USD";
    txtPrice->Text(bMoney         ? fmt::format("{} {}", iap.localised_price, currency)
                   : iap.gems > 0 ? std::to_string(iap.gems)
                                  : "");
    show(objMoneyPoints, bMoney);
    show(objGems, !bMoney && iap.gems > 0);
    show(objCoins, false);
    show(objUsing, false);
    show(objDiscount, bDiscount);
    btnBuy->object().need<Picture>().sprite = bDiscount ? "button-gold" : "button-plain";
    txtPrice->SetColor(Utility::Named(bDiscount ? "dark" : "money"));
    objMoneyPoints->need<Picture>().colour = bDiscount ? Utility::Named("dark") : Colour();
    if (bDiscount && objDiscount) {
        txtOldCoins->Text(MyUtility::GetBankerCurrency(before));
        txtBonus->Text("+" + std::to_string(iap.bonus_percentage) + "%");
    }
    // Undoes what CheckItem may have done to this row for an item that was already owned.
    btnUse->object().setActive(false);
    btnBuy->object().setActive(true);
    btnBuy->SetInteractable(true);
    imgIcon->Show(iap.image_url, iap.icon.empty() ? defaultSprite : iap.icon);
}

void ShopItem::Initialise(OV_SellableItem item, OV_IAP pack) {
    // Comes first because it clears both the item and the sticker group; the other way round the
    // new one would be lost.
    Initialise(std::move(pack));
    sellableItem = std::move(item);
    CheckItem();
}
void ShopItem::Initialise(OV_StickerGroup group, OV_IAP pack) {
    Initialise(std::move(pack));
    stickerGroup = std::move(group);
    CheckItem();
}

static bool owns(const std::vector<std::string>& ids, const std::string& id) {
    return std::find(ids.begin(), ids.end(), id) != ids.end();
}

void ShopItem::CheckItem() {
    // Plain packs can be bought again and again, so they keep their buy button.
    if (!sellableItem && !stickerGroup) return;
    const OV_Player& player = GlobalVariables::Player();
    const bool bOwned = sellableItem ? owns(player.sellable_item_ids, sellableItem->my_id)
                                     : owns(player.sticker_group_ids, stickerGroup->my_id);
    btnBuy->SetInteractable(!bOwned);
    btnBuy->object().setActive(!bOwned);
    if (!bOwned) return;
    for (auto* mark : {objGems.get(), objCoins.get(), objMoneyPoints.get()}) show(mark, false);
    txtPrice->Text("");

    // True for owned things that can be switched on. Badges and stickers cannot, so they count as
    // in use at once: no use button, and the mark says that they are the player's. A usable item
    // not in use gets the button instead of the mark.
    const bool bChosen = sellableItem && sellableItem->type != "badge" && sellableItem->CanBeUsed();
    const bool bInUse = !bChosen || sellableItem->IsUsed();
    btnUse->object().setActive(!bInUse);
    show(objUsing, bInUse);
    txtUsing->SetText(bChosen ? "ID_InUse" : "ID_Yours");
}

// ---- buying

static void finishBuying() { the<Box_Shop>().bBuying = false; }

void ShopItem::onBuy() {
    auto& shop = the<Box_Shop>();
    // The lock belongs to the shop, not to the row, so a second tap on another row is ignored too.
    if (shop.bBuying) return;
    shop.bBuying = true;
    // Copied before waiting, because the row may show something else by the time the answer comes.
    const Ware ware{iap,
                    sellableItem   ? "sellable_item"
                    : stickerGroup ? "sticker_group"
                                   : "",
                    sellableItem   ? sellableItem->my_id
                    : stickerGroup ? stickerGroup->my_id
                                   : ""};
    OV_Resource::CheckInternetConnection(
        answerTo(this, [this, ware](const WebRequest& reply) { callbackConnection(ware, reply); }).awaited())
        .letGo();
}

void ShopItem::callbackConnection(const Ware& ware, const WebRequest& reply) {
    // Without a connection the lock must be released here, as nothing follows that would do it.
    if (reply.responseCode != 200) return finishBuying();
    // The boxes for paying read the chosen pack from here, so it is set before either way goes on.
    GlobalVariables::iapItem = std::make_shared<OV_IAP>(ware.iap);
    OV_Sale::AddAttemptedSaleRecord(ware.iap.toJSON(), the<OV_Config>().appSKU, ware.iap.sku);
    if (ware.iap.iap_type == "gem")
        buyForMoney(ware);
    else
        buyForGems(ware);
}

void ShopItem::buyForMoney(const Ware& ware) {
    // Released first, so that it holds for a closed shop as well as for both ways of paying.
    finishBuying();
    if (!the<Box_Shop>().IsOpen()) return;  // closed meanwhile: nothing is to be paid
    // In Myanmar, or where CODA is available, the player chooses among the providers; elsewhere
    // the store opens directly.
    if (OV_NativeWrapper::NetworkCountryISO() == "mm" || (the<ConfigurationsManager>().IsCODAAvailable())) {
        the<Box_Shop>().Hide();
        GlobalVariables::lastMenu = MenuType::ShopMenu;
        the<Box_PaymentProviders>().Show();
    } else {
        the<OV_IAPManager>().BuyFromStore(ware.iap);
    }
}

void ShopItem::buyForGems(const Ware& ware) {
    // Having exactly the price is enough. The lock stays on here and is released at the end of
    // runAddCredits.
    if (GlobalVariables::Player().gems >= ware.iap.gems) return runAddCredits(ware).letGo();
    finishBuying();
    Notices::Ask(object(), translated("ID_GemsNeeded", {std::to_string(ware.iap.gems)}), GetGems);
}

// The ware is taken by value: a reference could be gone when the coroutine resumes. The waiting
// sign lasts as long as the coroutine.
Task<> ShopItem::runAddCredits(Ware ware) {
    const Waiting sign(Waiting::Sign);
    if (ware.iap.iap_type == "coin") {
        auto buying = the<OV_IAPManager>().BuyWithGems(ware.iap);
        co_await std::move(buying);
    } else if (!ware.kind.empty()) {
        auto ordering = the<OV_IAPManager>().Order(ware.kind, ware.id, "gems", ware.iap.gems);
        const WebRequest reply = co_await std::move(ordering);
        callbackBuyItem(reply);
    }
    // Planned on the shop, whose lock it is, and reached whether the purchase worked or not.
    the<Box_Shop>().callLater(1, finishBuying);  // a nervous thumb buys once
}

void ShopItem::callbackBuyItem(const WebRequest& reply) {
    const bool bChanged = reply.text == "ID_PriceChanged" || reply.responseCode == 404;  // it is sold no more
    // The list is loaded again so that it shows the current prices and wares, but only while the
    // shop is active.
    if (auto& shop = the<Box_Shop>(); bChanged && shop.bActive) shop.LoadItems(shop.shopItemType);
    if (reply.responseCode == 200) Notices::Toast("ID_TransactionSuccessful");
    // Raised after a failure too, so the rows are set by what the player owns now.
    Messenger<bool>::Invoke("OnCheckItem", true);
}

void ShopItem::onMessageBoxOKClicked(int returnedCode) {
    // Answers to other messages come here as well; only the offer to get gems leads on.
    if (returnedCode != GetGems) return;
    // An active shop just changes its tab; otherwise the bottom bar opens the store on the gems.
    if (auto& shop = the<Box_Shop>(); shop.bActive)
        shop.Choose(ShopItemType::Gems);
    else
        the<Box_BottomBar>().GoToStore(ShopItemType::Gems);
}

void ShopItem::onUse() {
    // Stickers have nothing to switch on, and CheckItem shows them no use button.
    if (sellableItem) sellableItem->Use();
}
