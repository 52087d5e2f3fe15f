/*
 * Fills the box from one gift: name, price in Ks and code, keeping a copy.
 */
#include "client/rewards/Box_GiftDetails.h"

SCRIPT(Box_GiftDetails, HUDBox, txtName, txtPrice, txtCode)

void Box_GiftDetails::Show(const OV_Gift& shown) {
    HUDBox::Show();
    gift = shown;
    txtName->Text(gift.name);
    txtPrice->Text(std::to_string(gift.amount) + "Ks");
    txtCode->Text(gift.gift_code);
}
