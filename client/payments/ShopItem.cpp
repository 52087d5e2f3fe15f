#include "client/payments/ShopItem.h"

#include <fmt/format.h>

#include "client/account/OV_Player.h"
#include "client/catalogue/OV_Sale.h"
#include "client/core/ConfigurationsManager.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/payments/Box_PaymentProviders.h"
#include "client/payments/Box_Shop.h"
#include "client/payments/OV_IAPManager.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/text/MyUtility.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/Box_Message.h"
#include "client/ui/Box_Toast.h"
#include "client/ui/MenuType.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"
#include "client/ui/Utility.h"

SCRIPT(ShopItem, PoolObject, btnBuy, btnUse, imgIcon, defaultSprite, txtTitle, txtDescription, txtPrice, txtUsing,
       txtOldCoins, txtBonus, objGems, objCoins, objMoneyPoints, objUsing, objDiscount, onBuy, onUse,
       onMessageBoxOKClicked)

enum Question { GetGems = 2 };

void ShopItem::enabled() { Messenger<bool>::AddListener("OnCheckItem", {this, &ShopItem::OnCheckItem}); }

void ShopItem::show(SceneObject* mark, bool on) const {
    if (mark) mark->setActive(on);
}

// ---- what the row shows

static bool isGemPack(const OV_IAP& pack) { return pack.iap_type == "gem" || pack.iap_type == "gems"; }

void ShopItem::Initialise(OV_IAP pack) {
    iap = std::move(pack);
    sellableItem.reset();
    stickerGroup.reset();
    const bool bGems = isGemPack(iap), bDiscount = bHasDiscount();
    if (bGems && GlobalVariables::usingFirstTimePromotion)
        iap.gems *= 2;
    else if (bGems && GlobalVariables::usingSecondTimePromotion)
        iap.gems = iap.gems * 3 / 2;
    const std::int32_t before = bGems ? iap.gems : iap.credits;
    const std::int32_t amount = before + (!bDiscount ? 0 : bGems ? iap.bonus_gems : iap.bonus_credits);
    if (bGems) iap.gems = iap.credits = amount;  // every way of paying credits what is shown here

    const std::string shortAmount = MyUtility::toShortCurrency(amount);
    txtTitle->SetText(translated(iap.localised_title, {bGems ? std::to_string(amount) : shortAmount}), false);
    txtDescription->SetText(translated(iap.localised_description, {shortAmount}), false);

    const bool bMoney = iap.localised_price > 0;
    const char* currency = OV_NativeWrapper::NetworkCountryISO() == "mm" ? "Ks" : "USD";
    txtPrice->SetText(bMoney         ? fmt::format("{} {}", iap.localised_price, currency)
                      : iap.gems > 0 ? std::to_string(iap.gems)
                                     : "",
                      false);
    show(objMoneyPoints, bMoney);
    show(objGems, !bMoney && iap.gems > 0);
    show(objCoins, false);
    show(objUsing, false);
    show(objDiscount, bDiscount);
    btnBuy->object().need<Picture>().sprite = bDiscount ? "button-gold" : "button-plain";
    txtPrice->SetColor(Utility::Named(bDiscount ? "dark" : "money"));
    if (objMoneyPoints) objMoneyPoints->need<Picture>().colour = bDiscount ? Utility::Named("dark") : Colour();
    if (bDiscount && objDiscount) {
        txtOldCoins->SetText(MyUtility::GetBankerCurrency(before), false);
        txtBonus->SetText("+" + std::to_string(iap.bonus_percentage) + "%", false);
    }
    btnUse->object().setActive(false);
    btnBuy->object().setActive(true);
    btnBuy->SetInteractable(true);
    imgIcon->AssignDefault(iap.icon.empty() ? defaultSprite : iap.icon);
    imgIcon->LoadImage(iap.image_url);
}

void ShopItem::Initialise(OV_SellableItem item, OV_IAP pack) {
    Initialise(std::move(pack));
    sellableItem = std::move(item);
    CheckItem();
}
void ShopItem::Initialise(OV_StickerGroup group, OV_IAP pack) {
    Initialise(std::move(pack));
    stickerGroup = std::move(group);
    CheckItem();
}

static bool holds(const std::vector<std::string>& ids, const std::string& id) {
    return std::find(ids.begin(), ids.end(), id) != ids.end();
}

void ShopItem::CheckItem() {
    if (!sellableItem && !stickerGroup) return;
    const OV_Player& player = GlobalVariables::Player();
    const bool bOwned = sellableItem ? holds(player.sellable_item_ids, sellableItem->my_id)
                                     : holds(player.sticker_group_ids, stickerGroup->my_id);
    btnBuy->SetInteractable(!bOwned);
    btnBuy->object().setActive(!bOwned);
    if (!bOwned) return;
    for (auto* mark : {objGems.get(), objCoins.get(), objMoneyPoints.get()}) show(mark, false);
    txtPrice->SetText("", false);

    const std::string type = sellableItem ? sellableItem->type : "sticker";
    const bool bChosen = type == "house" || type == "car";  // one of them is in use
    const bool bInUse = !bChosen || sellableItem->my_id == (type == "house" ? OV_Profile::HouseSellableItemID()
                                                                            : OV_Profile::CarSellableItemID());
    btnUse->object().setActive(!bInUse);
    show(objUsing, bInUse);
    txtUsing->SetText(bChosen ? "ID_InUse" : "ID_Yours", true);
}

// ---- buying

static void finishBuying() { the<Box_Shop>().bBuying = false; }

void ShopItem::onBuy() {
    auto& shop = the<Box_Shop>();
    if (shop.bBuying) return;
    shop.bBuying = true;
    OV_Resource::CheckInternetConnection(answerTo(this, &ShopItem::callbackConnection).awaited()).letGo();
}

void ShopItem::callbackConnection(const WebRequest& reply) {
    if (reply.responseCode != 200) return finishBuying();
    GlobalVariables::iapItem = std::make_shared<OV_IAP>(iap);
    OV_Sale::AddAttemptedSaleRecord(iap.toJSON(), the<OV_Config>().appSKU, iap.sku);
    if (iap.iap_type == "gem")
        buyForMoney();
    else
        buyForGems();
}

void ShopItem::buyForMoney() {
    finishBuying();
    if (OV_NativeWrapper::NetworkCountryISO() == "mm" || (the<ConfigurationsManager>().IsCODAAvailable())) {
        the<Box_Shop>().Hide();
        GlobalVariables::lastMenu = MenuType::ShopMenu;
        the<Box_PaymentProviders>().Show();
    } else {
        the<OV_IAPManager>().BuyFromStore(iap);
    }
}

void ShopItem::buyForGems() {
    if (GlobalVariables::Player().gems < iap.gems) {
        finishBuying();
        the<Box_Message>().Show(&object(), translated("ID_Warning"),
                                translated("ID_GemsNeeded", {std::to_string(iap.gems)}), MessageBoxType::OK_CANCEL,
                                GetGems, false);
        return;
    }
    const Reply answer = answerTo(this, &ShopItem::callbackBuyItem).awaited();
    if (iap.iap_type == "coin")
        runAddCredits().letGo();
    else if (sellableItem)
        OV_SellableItem::BuySellableItem(sellableItem->my_id, {"", "", ""}, "gems", answer).letGo();
    else if (stickerGroup)
        OV_StickerGroup::BuyStickerGroup(stickerGroup->my_id, {"buy", "stickers", stickerGroup->my_id}, "gems", answer)
            .letGo();
    else
        finishBuying();
}

Task<> ShopItem::runAddCredits() {
    const Waiting sign(false);
    auto buying = the<OV_IAPManager>().BuyWithGems(iap);
    co_await std::move(buying);
    finishBuying();
}

void ShopItem::callbackBuyItem(const WebRequest& reply) {
    finishBuying();
    if (reply.responseCode != 200) return;
    the<Box_Toast>().Show("ID_TransactionSuccessful", true);
    CheckItem();
}

void ShopItem::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode != GetGems) return;
    if (auto& shop = the<Box_Shop>(); shop.bActive)
        shop.Choose(ShopItemType::Gems);
    else
        the<Box_BottomBar>().GoToStore(ShopItemType::Gems);
}

// ---- using a house or a car: the profile, the own seat and the chests show it

void ShopItem::onUse() {
    if (!sellableItem) return;
    const std::string id = sellableItem->my_id, url = OV_Utility::ParseString(sellableItem->images, "icon_url_300");
    const bool bHouse = sellableItem->type == "house";
    if (bHouse || sellableItem->type == "car") {
        (bHouse ? OV_Profile::HouseSellableItemID : OV_Profile::CarSellableItemID) = id;
        (bHouse ? OV_Profile::HouseURL : OV_Profile::CarURL) = url;
        PhotonUtility::SetPlayerProperties(rooms().me(), bHouse ? PlayerKey::HouseURL : PlayerKey::CarURL, url);
        const std::string kind = sellableItem->type, current = "cur_" + kind;
        OV_Player::UpdateCustomDatasInBatch(
            "me", {kind + "_url", current + "_id", current + "_bonus_credits", current + "_bonus_gems"},
            {url, id, sellableItem->bonus_credits, sellableItem->bonus_gems})
            .letGo();
    }
    Messenger<bool>::Invoke("OnCheckItem", true);
}
