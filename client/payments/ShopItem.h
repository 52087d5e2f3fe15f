#pragma once
#include <optional>

#include "client/catalogue/OV_SellableItem.h"
#include "client/catalogue/OV_StickerGroup.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

// One thing that the shop sells. What it costs stands on its button.
class ShopItem : public PoolObject {
public:
    void Initialise(OV_IAP pack);
    void Initialise(OV_SellableItem item, OV_IAP pack);
    void Initialise(OV_StickerGroup group, OV_IAP pack);
    bool bHasDiscount() const { return iap.discounted && iap.bonus_credits > 0; }
    void CheckItem();  // whether the player owns it, and uses it

    void onBuy();
    void onUse();
    void onMessageBoxOKClicked(int returnedCode);

    void enabled() override;

    Ref<UI_Button> btnBuy, btnUse;
    Ref<UI_Image> imgIcon;
    std::string defaultSprite;
    Ref<FontSelector> txtTitle, txtDescription, txtPrice, txtUsing;
    Ref<FontSelector> txtOldCoins, txtBonus;             // of a discount
    Ref<SceneObject> objGems, objCoins, objMoneyPoints;  // what the price is in
    Ref<SceneObject> objUsing, objDiscount;

    OV_IAP iap;
    std::optional<OV_SellableItem> sellableItem;
    std::optional<OV_StickerGroup> stickerGroup;

private:
    void callbackConnection(const WebRequest&);
    void callbackBuyItem(const WebRequest&);
    void buyForMoney();
    void buyForGems();
    Task<> runAddCredits();
    void OnCheckItem(bool) { CheckItem(); }
    void show(SceneObject* mark, bool on) const;
};
