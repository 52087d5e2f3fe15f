/*
 * Defines the script of the deposit box, with BankExchangeBox as its base.
 */
#include "client/rewards/Box_DepositToBank.h"

SCRIPT(Box_DepositToBank, BankExchangeBox)
