/*
 * Fills one scrolling list with the goods of one category at a time and shows the player's coins
 * and gems above it. Each way of opening ends in Choose, which turns on the tab and sees that
 * LoadItems runs once. Gems and coins are listed at once from the configuration, while the other
 * categories are requested and arrive in callbackItems. shopItemType holds the category on show
 * and decides whether a late answer is still wanted.
 */
#include "client/payments/Box_Shop.h"

#include "client/account/OV_Player.h"
#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Utility.h"
#include "client/payments/OV_IAPManager.h"
#include "client/payments/ShopItem.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/text/balanceText.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/fillRows.h"

SCRIPT(Box_Shop, BottomTabBox, btnGems, btnCoins, btnBadges, btnHouses, btnCars, btnStickers, parentItems, txtCoins,
       txtGems, ShowItems, onGems, onCoins, onBadges, onHouses, onCars, onStickers)

// What leads to these goods opens their categories.
void Box_Shop::Started() {
    BottomTabBox::Started();
    for (auto* tab : {btnHouses.get(), btnCars.get()}) tab->object().setActive(false);
}

void Box_Shop::OnScriptEnable() {
    BottomTabBox::OnScriptEnable();
    OV_Events::onPlayerRefresh += {this, &Box_Shop::onPlayerRefresh};
}

void Box_Shop::showMoney() {
    const OV_Player& player = GlobalVariables::Player();
    txtCoins->Text(balanceText(player.credits));
    txtGems->Text(balanceText(player.gems));
}

void Box_Shop::onPlayerRefresh(bool) {
    // A closed shop can skip this, because each Show reads the balances afresh.
    if (IsOpen()) showMoney();
}

// ---- opening and closing

void Box_Shop::Show() {
    BottomTabBox::Show();
    showMoney();
    // The purchase manager is set up from this way of opening alone, and not where the network's
    // country is "mm".
    if (OV_NativeWrapper::NetworkCountryISO() != "mm") the<OV_IAPManager>().InitialiseIAP();
    Choose(ShopItemType::Gems);
}

void Box_Shop::Show(bool bHidesOnly) {
    BottomTabBox::Show();
    showMoney();
    bHideOnly = bHidesOnly;
    Choose(ShopItemType::Gems);
}

void Box_Shop::Show(ShopItemType type) {
    BottomTabBox::Show();
    showMoney();
    Choose(type);
}

// What it was opened from stays behind it, or else has left its name.
void Box_Shop::onBack() {
    Hide();
    // Reading the flag also clears it, so it holds for one closing and the next one follows the
    // usual way back.
    if (std::exchange(bHideOnly, false)) return;
    if (Frontmost()) return the<Box_BottomBar>().btnGame->Look(true);
    auto& lobby = the<MainMenuManager>();
    const MenuType last = GlobalVariables::lastMenu;
    if (!GlobalVariables::bInGame && !lobby.ShowsScreen() && last != MenuType::None)
        lobby.CreateBox(last == MenuType::ShopMenu ? MenuType::MainMenu : last);
    the<Box_BottomBar>().GoBackToMain();
}

// ---- the categories

void Box_Shop::Choose(ShopItemType type) {
    if (type == ShopItemType::None) type = shopItemType;
    // None marks that nothing is loaded yet. If turning on the toggle calls onGems, LoadItems has
    // set Gems by the time of the comparison below and no second load follows; if the toggle calls
    // nothing, None is still there and the load happens here.
    shopItemType = ShopItemType::None;
    UI_ToggleButton* const toggles[] = {btnGems, btnCoins, btnBadges, btnHouses, btnCars, btnStickers};
    // The unsigned index also keeps out a type that has no toggle.
    if (auto index = static_cast<std::size_t>(type); index < std::size(toggles)) toggles[index]->ToggleOnOff(true);
    if (shopItemType != type) LoadItems(type);  // else the toggle has done it
}

template <class... Record>
void Box_Shop::addItem(bool bLarge, Record&&... record) {
    auto& pool = the<SpawnManager>();
    auto* row = bLarge ? pool.SpawnShopItemLarge(*parentItems) : pool.SpawnShopItem(*parentItems);
    // When the pool gives no row, this record is left out and the others still appear.
    if (!row) return;
    row->Initialise(std::forward<Record>(record)...);
    itemsList.add(row);
}

void Box_Shop::LoadItems(ShopItemType type) {
    // The rows go back to the pool before new ones are taken; itemsList is how they are found
    // again.
    giveBack(itemsList);
    client().log("Loading type : " + nameOf(type));
    shopItemType = type;
    // Cars use the large rows, which get a single column.
    parentItems->arrangement.columns = type == ShopItemType::Cars ? 1 : 2;
    if (auto* list = parentItems->get<ScrollArea>()) list->toStart();

    // The category travels with the request, so the answer can be held against the one on show
    // when it arrives.
    const auto answer = answerTo(this, [this, type](const WebRequest& reply) { callbackItems(type, reply); }).awaited();
    const auto ask = [&](const char* good) {
        OV_SellableItem::GetSellableItems(
            good, {"updated_at", "desc", 0, 20, "title,description,type,images,credits,gems,bonus_credits,bonus_gems"},
            answer)
            .letGo();
    };
    switch (type) {
        case ShopItemType::Gems:
        case ShopItemType::Coins:
            for (auto& entry : the<MyConfigurationsManager>().GetIAPList(type)) addItem(false, OV_IAP(entry));
            return;
        case ShopItemType::Stickers:
            return OV_StickerGroup::GetStickerGroups(
                       {"updated_at", "desc", 0, 20, "title,description,images,gems,credits"}, answer)
                .letGo();
        case ShopItemType::Badges:
            return ask("badge");
        case ShopItemType::Houses:
            return ask("house");
        case ShopItemType::Cars:
            return ask("car");
        case ShopItemType::None:
            return;
    }
}

void Box_Shop::callbackItems(ShopItemType type, const WebRequest& reply) {
    // If badges are asked for and stickers are chosen before the answer, Badges no longer equals
    // Stickers and the old rows stay out of the new list.
    if (type != shopItemType) return;
    if (reply.responseCode != 200) return;
    const auto& owned = GlobalVariables::Player().sellable_item_ids;
    for (auto& entry : OV_Resource::LoadJArray(reply.text)) {
        if (type == ShopItemType::Stickers) {
            const OV_StickerGroup group(entry);
            addItem(false, group, group.toIAPItem());
            continue;
        }
        const OV_SellableItem item(entry);
        // A badge the player owns is not offered again; other goods are listed even when owned.
        if (item.type == "badge" && std::find(owned.begin(), owned.end(), item.my_id) != owned.end()) continue;
        addItem(item.type == "car", item, item.toIAPItem());
    }
}
