#include <algorithm>

#include "online/backend/Tables.h"

// Games against a dealer: he opens a bank, the others bet against it, and the room tells what each hand has come to.

static constexpr std::int64_t highestMultiple = 5;

void Tables::openBank(Room& room, const std::string& player, std::int64_t amount, const Books::Reason& why) {
    // A late request may find him at another table: it names its own.
    if (!why.note.empty() && why.note != room.name && why.note != "once " + why.number) throw Untimely(403);
    Purse purse = purseOf(room);
    // Of two who open one at once, the first has it.
    const auto& dealer = room.dealer.empty() ? purse.dealer : room.dealer;
    if (!room.hasBank || (!dealer.empty() && dealer != player)) throw Untimely(403);
    purse.take(player, amount, why);
    closeBank(room, purse);
    purse.dealer = player;
    purse.putsIntoBank(player, amount);
    purse.save();
}

// The bank pays as long as it lasts, and what it owes as soon as it has won something. A hand counts once: whoever
// leads the table after another may settle it again.
void Tables::settleHand(Room& room, const std::string& player, std::int64_t gets) {
    Purse purse = purseOf(room);
    const auto bet = std::exchange(purse.claims[player].bet, 0);  // the bank's now
    if (bet == 0) return;
    if (purse.dealer.empty()) gets = bet;  // there was no bank to win it from
    const auto pays = [&](const std::string& whom, std::int64_t amount, const char* afterLeaving) {
        const auto paid = std::clamp<std::int64_t>(purse.bank(), 0, amount);
        if (room.has(whom))
            pay(purse, whom, paid, {room.game, purse.name, "", whom});
        else
            pay(purse, whom, paid, {afterLeaving, room.game, "", whom});
        return amount - paid;
    };
    if (gets > 0) {
        gets = std::min(gets, (highestMultiple + 1) * bet);
        const auto owed = pays(player, gets, gets > bet ? "disconnected_round_won" : "disconnected_round_draw");
        if (owed > 0) room.bank.debts.emplace_back(player, owed);
        return purse.save();
    }
    const auto more = std::min({-gets, (highestMultiple - 1) * bet, books_.balance(player, purse.money)});
    purse.take(player, more, {"", room.has(player) ? "multiple_lost" : "disconnected_round_lost", room.game, player});
    purse.putsIntoBank(player, more);
    for (auto& [whom, owed] : room.bank.debts) owed = pays(whom, owed, "disconnected_round_won");
    purse.save();
}

// The dealer has gone, or another one follows him. What is not settled is void. He loses the bank to the house if he
// leaves others alone who have bet against it.
void Tables::closeBank(Room& room, Purse& purse) {
    const bool isHere = room.has(purse.dealer), isAlone = isHere && room.people.size() == 1;
    const bool bPlayed = std::exchange(room.bank, {}).bPlayed;
    giveBack(purse, &Purse::Claim::bet, isHere ? "round_cancelled" : "dealer_left");
    const auto dealer = std::exchange(purse.dealer, "");
    if (dealer.empty()) return purse.save();
    const auto bank = purse.bank();
    const auto kept = !bPlayed || !room.open ? 0 : !isHere ? bank : isAlone ? commission(bank, purse.money) : 0;
    if (isHere)
        pay(purse, dealer, bank - kept, {room.game, kept > 0 ? "players_left" : "won_bank", "", dealer});
    else
        pay(purse, dealer, bank - kept, {purse.name, "players_left", "", dealer});
    purse.keep(kept);
    purse.save();
}
