#include "client/rewards/Box_BankOpened.h"

#include "client/rewards/Box_DepositToBank.h"
#include "client/rewards/Box_WithdrawFromBank.h"

SCRIPT(Box_BankOpened, HUDBox, btnWithdrawCoins, btnWithdrawGems, btnDepositCoins, btnDepositGems, onWithdrawCoins,
       onWithdrawGems, onDepositCoins, onDepositGems)

template <class Box>
static void open(bool isCoin) {
    the<Box>().Show(isCoin);
}
void Box_BankOpened::onWithdrawCoins() { open<Box_WithdrawFromBank>(true); }
void Box_BankOpened::onWithdrawGems() { open<Box_WithdrawFromBank>(false); }
void Box_BankOpened::onDepositCoins() { open<Box_DepositToBank>(true); }
void Box_BankOpened::onDepositGems() { open<Box_DepositToBank>(false); }
