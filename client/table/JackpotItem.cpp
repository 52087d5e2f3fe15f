/*
 * Dresses a prize once, when it starts, with the picture of its kind and its amount written as
 * currency.
 */
#include "client/table/JackpotItem.h"

#include "client/text/FontSelector.h"
#include "client/text/MyUtility.h"

SCRIPT(JackpotItem, Script, jackpotItemType, spriteCoins, spriteGems, spriteSpin, spriteBill1000, amount, imgIcon,
       txtAmount)

void JackpotItem::started() {
    const auto picture = [this] {
        switch (jackpotItemType) {
            case JackpotItemType::Gems:
                return spriteGems;
            case JackpotItemType::Spin:
                return spriteSpin;
            case JackpotItemType::Bill1000:
                return spriteBill1000;
            // Coins and Bill3000 both come here, as would a new kind without a case of its own.
            default:
                return spriteCoins;
        }
    };
    imgIcon->sprite = picture();
    txtAmount->Text(MyUtility::GetBankerCurrency(amount));
}
