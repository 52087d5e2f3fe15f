/*
 * Adds the ledger's payments to the running sums, going on from the line reached last time, so
 * that reading again counts nothing twice.
 */
#include "tests/support/Coins.h"

#include "client/core/GameType.h"

void Coins::reads() {
    for (auto& payment : backEnd_.ledger(lines)) {
        ++lines;
        if (!payment.type.ends_with("credits")) continue;
        held += payment.amount;
        balances[payment.player + " " + payment.type] += payment.amount;
        for (auto* reason : {"house", "bonus", "ai_low_credits", "daily_quest", "test"})
            if (payment.reason_primary == reason) given += payment.amount;
        GameType game;  // whose name stands there when the last one at the table keeps his bank
        const bool bank = payment.reason_secondary == "players_left" && parse(payment.reason_primary, game);
        if (payment.reason_secondary != "won_round" && !bank) continue;
        // The payment is what is left after the tenth: 900 paid out of 1,000 means 900 / 9 = 100
        // kept.
        commission += payment.amount / 9;
        ++payouts;
    }
}
