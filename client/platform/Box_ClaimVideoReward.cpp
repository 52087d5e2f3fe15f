/*
 * Opens the box with one currency's mark and amount; coins win if both are given.
 */
#include "client/platform/Box_ClaimVideoReward.h"

#include "client/text/MyUtility.h"

SCRIPT(Box_ClaimVideoReward, HUDBox, objCoins, objGems, txtAmount)

void Box_ClaimVideoReward::Show(int coins, int gems) {
    Show();
    // (0, 5) shows 5 gems; (0, 0) shows 0 gems.
    const bool bCoins = coins >= 1;
    objCoins->setActive(bCoins);
    objGems->setActive(!bCoins);
    txtAmount->Text(MyUtility::GetBankerCurrency(bCoins ? coins : gems));
}
