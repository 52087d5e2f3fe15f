#include "client/rewards/Box_GiftDetails.h"

SCRIPT(Box_GiftDetails, HUDBox, txtName, txtPrice, txtCode)

void Box_GiftDetails::Show(const OV_Gift& shown) {
    HUDBox::Show();
    gift = shown;
    txtName->SetText(gift.name, false);
    txtPrice->SetText(std::to_string(gift.amount) + "Ks", false);
    txtCode->SetText(gift.gift_code, false);
}
