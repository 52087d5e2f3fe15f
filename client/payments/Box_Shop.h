#pragma once
#include "client/core/GlobalVariables.h"
#include "client/ui/BottomTabBox.h"
#include "client/ui/UI_ToggleButton.h"

class ShopItem;
struct WebRequest;

// Packs of gems and coins, badges, houses, cars and stickers, a category at a time.
class Box_Shop : public BottomTabBox {
public:
    static Box_Shop* instance() { return sceneSingleton<Box_Shop>(); }

    using BottomTabBox::Show;
    void Show() override;
    void Show(bool bHideOnly) override;
    void Show(ShopItemType type);
    void ShowItems(ShopItemType type) { Show(type); }  // for callers by name
    void Choose(ShopItemType type);                    // None: as it was
    void LoadItems(ShopItemType type);
    void onBack() override;

    void onGems() { LoadItems(ShopItemType::Gems); }
    void onCoins() { LoadItems(ShopItemType::Coins); }
    void onBadges() { LoadItems(ShopItemType::Badges); }
    void onHouses() { LoadItems(ShopItemType::Houses); }
    void onCars() { LoadItems(ShopItemType::Cars); }
    void onStickers() { LoadItems(ShopItemType::Stickers); }
    void onPlayerRefresh(bool);

    void Started() override;
    void OnScriptEnable() override;

    Ref<UI_ToggleButton> btnGems, btnCoins, btnBadges, btnHouses, btnCars, btnStickers;
    Ref<SceneObject> parentItems;
    Ref<FontSelector> txtCoins, txtGems;
    bool bHideOnly = false;  // closing it opens no other screen
    bool bBuying = false;    // one purchase at a time
    Refs<ShopItem> itemsList;
    ShopItemType shopItemType = ShopItemType::Gems;

private:
    void callbackItems(ShopItemType type, const WebRequest&);
    void showMoney();
    template <class... Record>
    void addItem(bool bLarge, Record&&...);
};
