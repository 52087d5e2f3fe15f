#include <algorithm>

#include "online/backend/Tables.h"

// Games with a pot: the master awards it, and each winner asks for his part, less commission unless all others have
// left him the pot. Nobody wins more of another than he has put in himself.

void Tables::layIntoPot(Room& room, Purse& purse, const std::string& player, std::int64_t stake) {
    if (room.pot.bAwarded) endPot(room, purse);
    room.pot.laid[player] += stake;
    auto& claim = purse.claims[player];
    claim.bKeys |= claim.bet == 0;  // a new round
}
void Tables::takeOutOfPot(Room& room, Purse& purse, const std::string& player, std::int64_t stake) {
    auto& claim = purse.claims[player];
    stake = std::min(stake, claim.bet);
    claim.bet -= stake;
    claim.owed += stake;
    room.pot.laid[player] -= stake;
}

void Tables::awarded(std::int64_t number, const std::string& user, std::int64_t amount, const std::string& payment) {
    const auto found = rooms_.find(number);
    if (found == rooms_.end()) return;
    Room& room = found->second;
    const std::string player = books_.playerOfUser(user);
    amount = std::clamp(amount, -mostCoins, mostCoins);
    if (room.hasBank) return settleHand(room, player, amount);
    Purse purse = purseOf(room);
    award(room, purse, player, amount);
    // Under a longer number nobody asks. A master may have asked before the room tells of it.
    if (payment.size() <= Books::longestNumber && books_.madeUnder(player, payment).empty())
        room.pot.payments[player] = payment;
    // Everybody who has played for it has gone, and the master is left with it.
    if (room.pot.laid[player] == 0) giveBack(purse, &Purse::Claim::bet, "unmatched");
    purse.save();
}

// `all`: what he has won of this pot by now, whoever says so first and however often.
void Tables::award(Room& room, Purse& purse, const std::string& player, std::int64_t all) {
    if (all <= 0) return;
    auto& pot = room.pot;
    std::int64_t most = 0;
    for (const auto mine = pot.laid[player]; auto& [whose, stake] : pot.laid) most += std::min(stake, mine);
    const auto more = std::min(std::min(all, most) - pot.won[player], purse.unclaimed());
    if (more <= 0) return;
    pot.bAwarded = true;
    pot.won[player] += more;
    purse.award(player, more);
}

void Tables::payWinner(Room& room, Purse& purse, const std::string& player, std::int64_t amount, Out way,
                       const Books::Reason& why) {
    if (room.ahead[player].paid.erase(why.number) > 0) return;
    room.pot.payments.erase(player);
    const double share = way == WonRound ? 1 - rate(purse.money) : 1;
    auto whole = static_cast<std::int64_t>(static_cast<double>(amount) / share);
    if (mayAward(room, why)) award(room, purse, player, whole);

    auto& won = purse.claims[player].won;
    whole = std::min(whole, won);
    if (won - whole <= 1) whole = won;  // rounded twice
    won -= whole;
    amount = std::min(amount, way == WonRound ? whole - commission(whole, purse.money) : whole);
    pay(purse, player, amount, why);
    purse.keep(whole - amount);
}

// Whoever has not asked for it: his session may have ended.
void Tables::payWinners(Purse& purse) {
    for (auto& [player, claim] : purse.claims)
        if (const auto won = std::exchange(claim.won, 0)) {
            const auto tenth = commission(won, purse.money);
            pay(purse, player, won - tenth, {purse.name, "won_round", "", player});
            purse.keep(tenth);
        }
}

void Tables::emptied(std::int64_t number) {
    if (const auto room = rooms_.find(number); room != rooms_.end()) room->second.pot.bAwarded = true;
}
std::int64_t Tables::lying(std::int64_t number) {
    const auto room = rooms_.find(number);
    return room == rooms_.end() ? 0 : purseOf(room->second).unclaimed();
}

// Before the next one.
void Tables::endPot(Room& room, Purse& purse) {
    for (auto& [player, payment] : room.pot.payments) room.ahead[player].paid.insert(payment);
    payWinners(purse);
    giveBack(purse, &Purse::Claim::bet, "unmatched");
    room.pot = {};
}
