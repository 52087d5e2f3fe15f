/*
 * Gives BankExchangeBox the terms of a deposit through way(): the two balances, the figures, the
 * reason and the message.
 */
#pragma once
#include "client/rewards/BankExchangeBox.h"

class Box_DepositToBank : public BankExchangeBox {
public:
    static Box_DepositToBank* instance() { return sceneSingleton<Box_DepositToBank>(); }

protected:
    Way way() const override {
        return {&OV_Player::credits, &OV_Player::gems, 500, 50, "deposit", "ID_SuccessfullyDeposited"};
    }
};
