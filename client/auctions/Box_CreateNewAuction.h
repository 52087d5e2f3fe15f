#pragma once
#include "client/auctions/PriceBox.h"
#include "client/catalogue/OV_SellableItem.h"
#include "client/ui/UI_ToggleButton.h"

class UI_Image;

// Sets the starting price of a good and asks for its auction. The request sends nothing yet, so the box stays open.
class Box_CreateNewAuction : public PriceBox {
public:
    static Box_CreateNewAuction* instance() { return sceneSingleton<Box_CreateNewAuction>(); }

    using PriceBox::Show;
    void Show(const OV_SellableItem&);
    void onGems();
    void onCoins();
    void onCreateAuction();
    void callbackCreateAuction(const WebRequest&);

    Ref<UI_Image> imgIcon;
    std::string defaultSprite;
    Ref<UI_ToggleButton> toggleCoins, toggleGems;  // for badges: other goods have a currency of their own
    Ref<UI_Button> btnCreateAuction;
    OV_SellableItem sellableItem;
    std::int32_t minAmount = 0;  // the first price, and the step

protected:
    std::int32_t step() const override { return minAmount; }

private:
    void price(bool bCoins);
};
