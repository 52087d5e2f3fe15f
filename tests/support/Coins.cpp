#include "tests/support/Coins.h"

void Coins::reads() {
    for (auto& payment : backEnd_.ledger(lines)) {
        ++lines;
        if (!payment.type.ends_with("credits")) continue;
        held += payment.amount;
        balances[payment.player + " " + payment.type] += payment.amount;
        for (auto* reason : {"house", "bonus", "ai_low_credits", "test"})
            if (payment.reason_primary == reason) given += payment.amount;
        if (payment.reason_secondary != "won_round") continue;
        commission += payment.amount / 9;
        ++payouts;
    }
}
