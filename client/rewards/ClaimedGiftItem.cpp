#include "client/rewards/ClaimedGiftItem.h"

SCRIPT(ClaimedGiftItem, PoolObject, imgIcon, txtName, txtPrice, txtCode)

void ClaimedGiftItem::Initialise(const OV_Gift& shown) {
    gift = shown;
    txtName->SetText(gift.name, false);
    txtPrice->SetText(std::to_string(gift.amount) + "Ks", false);
    txtCode->SetText(gift.gift_code, false);
}
