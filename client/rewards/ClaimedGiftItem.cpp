/*
 * Fills a pooled row with a claimed gift: name, amount in Ks and code.
 */
#include "client/rewards/ClaimedGiftItem.h"

SCRIPT(ClaimedGiftItem, PoolObject, imgIcon, txtName, txtPrice, txtCode)

void ClaimedGiftItem::Initialise(const OV_Gift& shown) {
    gift = shown;
    txtName->Text(gift.name);
    txtPrice->Text(std::to_string(gift.amount) + "Ks");
    txtCode->Text(gift.gift_code);
}
