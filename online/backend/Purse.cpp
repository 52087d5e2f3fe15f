/*
 * Keeps the coins of one room and one kind of money, with each player's claims on them. The
 * constructor loads a purse from the books, the methods change it in memory, and save writes it
 * back. Balances, the house and deleted rows are written at once, so a change that is not followed
 * by save leaves the books at odds with the purse; callers do both within one piece of work.
 */
#include "online/backend/Purse.h"

#include <algorithm>

// ---- in the books

void Purse::prepare(Books& books) {
    for (auto* table : {
             "CREATE TABLE IF NOT EXISTS purses (room TEXT, type TEXT, name TEXT, dealer TEXT,"
             " amount INTEGER CHECK (amount >= 0), round INTEGER, round_before INTEGER, PRIMARY KEY (room, type))",
             // "ahead" is of earlier versions.
             "CREATE TABLE IF NOT EXISTS table_claims (room TEXT, type TEXT, player TEXT, bet INTEGER, won INTEGER,"
             " owed INTEGER, ahead INTEGER, paid INTEGER, keys INTEGER, PRIMARY KEY (room, type, player))",
             "CREATE TABLE IF NOT EXISTS house (type TEXT PRIMARY KEY, amount INTEGER)",
         })
        books.base.run(table);
}

std::vector<Purse> Purse::all(Books& books) {
    std::vector<Purse> all;
    for (auto row = books.base("SELECT room, name, type FROM purses"); row.next();)
        all.emplace_back(books, row.text(0), row.text(1), row.text(2));
    return all;
}

std::int64_t Purse::house(Books& books, const std::string& money) {
    auto row = books.base("SELECT amount FROM house WHERE type = ?", money);
    return row.next() ? row.number(0) : 0;
}

Purse::Purse(Books& books, const std::string& room, const std::string& name, const std::string& money)
    : room(room), name(name), money(money), books_(books) {
    if (auto row = books.base("SELECT dealer, amount, round, round_before FROM purses WHERE room = ? AND type = ?",
                              room, money);
        row.next()) {
        dealer = row.text(0);
        amount_ = row.number(1);
        round = row.number(2);
        roundBefore = row.number(3);
    }
    // The columns are in the order of Claim's fields, which are filled by position; a new field
    // has to be added in both places.
    for (auto row = books.base(
             "SELECT player, owed, bet, won, paid, keys FROM table_claims WHERE room = ? AND type = ?", room, money);
         row.next();)
        claims[row.text(0)] = {row.number(1), row.number(2), row.number(3), row.number(4) != 0, row.number(5) != 0};
}

void Purse::save() const {
    books_.base.run(
        "INSERT OR REPLACE INTO purses (room, type, name, dealer, amount, round, round_before)"
        " VALUES (?, ?, ?, ?, ?, ?, ?)",
        room, money, name, dealer, amount_, round, roundBefore);
    // This only writes claims that are in the map. One erased from it would stay in the table,
    // which is why forgets deletes its row itself.
    for (auto& [player, claim] : claims)
        books_.base.run(
            "INSERT OR REPLACE INTO table_claims (room, type, player, owed, bet, won, paid, keys)"
            " VALUES (?, ?, ?, ?, ?, ?, ?, ?)",
            room, money, player, claim.owed, claim.bet, claim.won, int(claim.bPaid), int(claim.bKeys));
}

void Purse::remove() {
    books_.base.run("DELETE FROM purses WHERE room = ? AND type = ?", room, money);
    books_.base.run("DELETE FROM table_claims WHERE room = ? AND type = ?", room, money);
}

// ---- in and out

void Purse::take(const std::string& player, std::int64_t amount, Books::Reason why) {
    if (amount <= 0) return;
    why.table = room;
    // This comes first, so that a refusal leaves the purse and the claim as they were.
    books_.add(player, money, -amount, why);  // refuses who does not have it
    amount_ += amount;
    claims[player].owed += amount;
}

// Lowers no claim: the caller has to take the sum off owed, bet or won himself, or it would still
// count as claimed after it is gone. The result may be less than was asked for.
std::int64_t Purse::pay(const std::string& player, std::int64_t amount, Books::Reason why) {
    amount = std::min(amount, amount_);
    if (amount <= 0) return 0;
    why.table = room;
    amount_ -= amount;
    books_.add(player, money, amount, why);
    claims[player].bPaid = true;
    return amount;
}

void Purse::keep(std::int64_t amount) {
    amount = std::min(amount, amount_);
    if (amount <= 0) return;
    amount_ -= amount;
    books_.base.run(
        "INSERT INTO house VALUES (?, ?) ON CONFLICT (type) DO UPDATE SET amount = amount + excluded.amount", money,
        amount);
}

// ---- from one claim to another

void Purse::putsIntoBank(const std::string& player, std::int64_t amount) {
    // The total stays the same; with less owed, the bank grows by this amount. Nothing here checks
    // that so much is owed, so the caller takes what is missing first.
    claims[player].owed -= amount;
    claims[player].bPaid = false;
    round += amount;
}

void Purse::bets(const std::string& player, std::int64_t amount) {
    putsIntoBank(player, amount);
    claims[player].bet += amount;
}

// All bets pay alike, so what is left of one is what nobody has matched.
void Purse::award(const std::string& player, std::int64_t amount) {
    claims[player].won += amount;
    std::vector<std::int64_t*> bets;
    for (auto& [whose, claim] : claims) bets.push_back(&claim.bet);
    std::ranges::sort(bets, {}, [](auto* bet) { return *bet; });
    // Going from the lowest bet up, each gives an equal share of what remains, or all it has. With
    // bets of 10, 50 and 50 and an award of 100, the shares are 10, 45 and 45, and 5 is left of
    // each higher bet.
    for (auto left = std::ssize(bets); auto* bet : bets) {
        const auto part = std::min(*bet, (amount + left - 1) / left);  // an odd coin is of the lower bet
        --left;
        *bet -= part;
        amount -= part;
    }
}

// True also for a player who has no claim here; false, with nothing changed, while any sum of his
// is not zero.
bool Purse::forgets(const std::string& player) {
    const auto claim = claims.find(player);
    if (claim == claims.end()) return true;
    if (claim->second.owed != 0 || claim->second.bet != 0 || claim->second.won != 0) return false;
    books_.base.run("DELETE FROM table_claims WHERE room = ? AND type = ? AND player = ?", room, money, player);
    claims.erase(claim);
    return true;
}

std::int64_t Purse::sum(std::int64_t Claim::*what) const {
    std::int64_t sum = 0;
    for (auto& [player, claim] : claims) sum += claim.*what;
    return sum;
}
// With 100 in the purse, 20 owed, 30 won and 40 bet, 50 is unclaimed and 10 of that is the bank.
std::int64_t Purse::unclaimed() const { return amount_ - sum(&Claim::won) - sum(&Claim::owed); }
std::int64_t Purse::bank() const { return unclaimed() - sum(&Claim::bet); }
