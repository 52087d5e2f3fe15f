/*
 * Turns the shared exchange box into a withdrawal: way() hands it the two bank balances to work
 * on, and the exchange itself stays in the base class.
 */
#pragma once
#include "client/rewards/BankExchangeBox.h"

class Box_WithdrawFromBank : public BankExchangeBox {
public:
    static Box_WithdrawFromBank* instance() { return sceneSingleton<Box_WithdrawFromBank>(); }

protected:
    Way way() const override {
        return {&OV_Player::bank_credits, &OV_Player::bank_gems, 50, 50, "withdrawl", "ID_SuccessfullyWithdrawled"};
    }
};

// An older box beside the bank; nothing opens it.
class CreditsBox : public HUDBox {
public:
    static CreditsBox* instance() { return sceneSingleton<CreditsBox>(); }
};
