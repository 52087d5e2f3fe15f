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
    // With what comes on top of it: an offer, a discount. Every way of paying credits this.
    static OV_IAP Sold(OV_IAP pack);
    void Initialise(OV_IAP pack);
    void Initialise(OV_SellableItem item, OV_IAP pack);
    void Initialise(OV_StickerGroup group, OV_IAP pack);
    bool bHasDiscount() const;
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
    struct Ware {  // what a tap meant, whatever the row shows when the answers come
        OV_IAP iap;
        std::string kind, id;  // of a good
    };
    void callbackConnection(const Ware& ware, const WebRequest&);
    void callbackBuyItem(const WebRequest&);
    void buyForMoney(const Ware& ware);
    void buyForGems(const Ware& ware);
    Task<> runAddCredits(Ware ware);
    void OnCheckItem(bool) { CheckItem(); }
    void show(SceneObject* mark, bool on) const;
};
