#pragma once
#include "client/auctions/PriceBox.h"
#include "client/catalogue/OV_Auction.h"

// Bids a tenth more than the last bid, or than what the owner asks for. The request sends nothing yet, so the box
// stays open.
class Box_CreateNewBid : public PriceBox {
public:
    static Box_CreateNewBid* instance() { return sceneSingleton<Box_CreateNewBid>(); }

    using PriceBox::Show;
    void Show(const OV_Auction&);
    void onCreateNewBid();
    void callbackCreateNewBid(const WebRequest&);

    Ref<UI_Button> btnCreateNewBid;
    OV_Auction auction;
    std::int32_t lastAmount = 0;  // the step, and the lowest bid

protected:
    std::int32_t step() const override { return lastAmount; }
    std::int32_t lowest() const override { return lastAmount; }
};
