/*
 * Registers the withdrawal box and the credits box as scripts.
 */
#include "client/rewards/Box_WithdrawFromBank.h"

SCRIPT(Box_WithdrawFromBank, BankExchangeBox)
SCRIPT(CreditsBox, HUDBox)
