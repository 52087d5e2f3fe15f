#include "online/backend/Tables.h"

#include <algorithm>
#include <limits>

#include "online/backend/Catalogue.h"

static constexpr std::chrono::seconds late{60};
static constexpr std::int64_t highestMultiple = 5, coinsOfAGem = 5;
static constexpr std::string_view staked = "temporary_";  // before the money of an all-in table

Tables::Tables(Books& books) : books_(books) {
    for (auto* table : {
             "CREATE TABLE IF NOT EXISTS purses (room TEXT, type TEXT, name TEXT, dealer TEXT,"
             " amount INTEGER CHECK (amount >= 0), round INTEGER, round_before INTEGER, PRIMARY KEY (room, type))",
             "CREATE TABLE IF NOT EXISTS table_claims (room TEXT, type TEXT, player TEXT, bet INTEGER, won INTEGER,"
             " owed INTEGER, ahead INTEGER, paid INTEGER, keys INTEGER, PRIMARY KEY (room, type, player))",
             "CREATE TABLE IF NOT EXISTS house (type TEXT PRIMARY KEY, amount INTEGER)",
         })
        books.base.run(table);
    std::vector<Room> ended;
    for (auto row = books.base("SELECT DISTINCT room, name FROM purses"); row.next();)
        ended.push_back({row.text(0), row.text(1)});
    for (auto& room : ended)
        for (auto& lying : purses(room)) giveBack(lying);
    books.base.run("DELETE FROM purses");
    books.base.run("DELETE FROM table_claims");
}

// ---- who sits where

void Tables::see(const TableCompany& company) {
    Room& room = rooms_[company.room];
    if (room.id.empty()) room.id = books_.newId();
    room.name = company.name;
    room.game = company.game;
    room.open = company.open;
    room.hasBank = company.hasBank;
    room.money = company.money;
    const auto dealt = std::exchange(room.dealer, company.dealer.empty() ? "" : books_.playerOfUser(company.dealer));
    std::vector<std::string> people;
    std::string master;
    for (auto& user : company.people) {
        people.push_back(books_.playerOfUser(user));
        if (user == company.master) master = people.back();
    }
    if (!room.master.empty() && room.master != master) room.led[room.master] = books_.now;
    room.master = master;
    for (auto& player : std::exchange(room.people, people))
        if (!std::ranges::count(people, player)) {
            room.left[player] = books_.now;
            goesHome(room, player);
        }
    for (auto& lying : purses(room)) {
        const auto& dealer = lying.dealer;
        // Who has paid a bank is not the dealer before the room says so.
        const bool bReplaced = room.dealer != dealer && (!room.dealer.empty() || dealt == dealer);
        if (people.empty())
            giveBack(lying);
        else if (!dealer.empty() && (bReplaced || !std::ranges::count(people, dealer)))
            closeBank(room, lying);
    }

    std::erase_if(rooms_, [&](auto& entry) {
        auto& old = entry.second;
        const auto isLate = [&](auto& leaver) { return lately(old.left, leaver.first); };
        if (!old.people.empty() || std::ranges::any_of(old.left, isLate)) return false;
        for (auto& lying : purses(old)) giveBack(lying);  // what the disk did not take when the last one left
        books_.base.run("DELETE FROM purses WHERE room = ?", old.id);
        books_.base.run("DELETE FROM table_claims WHERE room = ?", old.id);
        return true;
    });
}

bool Tables::lately(const std::map<std::string, Books::Time>& when, const std::string& player) const {
    const auto found = when.find(player);
    return found != when.end() && found->second + late > books_.now;
}

Tables::Room* Tables::roomOf(const std::string& player) {
    Room* left = nullptr;
    for (auto& [number, room] : rooms_) {
        if (std::ranges::count(room.people, player)) return &room;
        if (lately(room.left, player)) left = &room;
    }
    return left;
}
Tables::Room* Tables::roomNamed(std::string_view name) {
    Room* newest = nullptr;
    for (auto& [number, room] : rooms_)
        if (room.name == name) newest = &room;
    return newest;
}

bool Tables::leads(const std::string& player, std::string_view name) {
    const Room* room = roomNamed(name);
    return room && (room->master == player || lately(room->led, player));
}
bool Tables::sits(const std::string& player) {
    const Room* room = roomOf(player);
    return room && std::ranges::count(room->people, player);
}
std::string Tables::tableOf(const std::string& player) {
    const Room* room = roomOf(player);
    return room ? room->id : "";
}
bool Tables::plays(const std::string& player, std::string_view name) {
    const Room* room = roomNamed(name);
    return room && (std::ranges::count(room->people, player) || lately(room->left, player));
}

bool Tables::settles(const Room& room, const Purse& purse, const std::string& asker) const {
    return room.master == asker || lately(room.led, asker) || purse.dealer == asker;
}
bool Tables::settlesFor(const std::string& asker, const std::string& player) {
    const Room* room = roomOf(asker);
    if (!room) return false;
    bool bPlays = std::ranges::count(room->people, player) || lately(room->left, player),
         bSettles = settles(*room, {}, asker);
    for (auto& lying : purses(*room)) {
        bPlays |= lying.claims.contains(player);
        bSettles |= settles(*room, lying, asker);
    }
    return bPlays && bSettles;
}

// ---- purses and claims

std::vector<Tables::Lying> Tables::purses(const Room& room) {
    std::vector<std::string> types;
    for (auto row = books_.base("SELECT type FROM purses WHERE room = ?", room.id); row.next();)
        types.push_back(row.text(0));
    std::vector<Lying> all;
    for (auto& type : types) all.push_back(purse(room, type));
    return all;
}
Tables::Lying Tables::purse(const Room& room, const std::string& type) {
    Lying found{{room.id, room.name, type}, {}};
    if (auto row = books_.base("SELECT dealer, amount, round, round_before FROM purses WHERE room = ? AND type = ?",
                               room.id, type);
        row.next()) {
        found.dealer = row.text(0);
        found.amount = row.number(1);
        found.round = row.number(2);
        found.roundBefore = row.number(3);
    }
    for (auto row = books_.base(
             "SELECT player, bet, won, owed, ahead, paid, keys FROM table_claims WHERE room = ? AND type = ?", room.id,
             type);
         row.next();)
        found.claims[row.text(0)] = {row.number(1), row.number(2),      row.number(3),
                                     row.number(4), row.number(5) != 0, row.number(6) != 0};
    return found;
}
void Tables::save(const Lying& lying) {
    books_.base.run(
        "INSERT OR REPLACE INTO purses (room, type, name, dealer, amount, round, round_before)"
        " VALUES (?, ?, ?, ?, ?, ?, ?)",
        lying.room, lying.type, lying.name, lying.dealer, lying.amount, lying.round, lying.roundBefore);
    for (auto& [player, claim] : lying.claims)
        books_.base.run(
            "INSERT OR REPLACE INTO table_claims (room, type, player, bet, won, owed, ahead, paid, keys)"
            " VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?)",
            lying.room, lying.type, player, claim.bet, claim.won, claim.owed, claim.ahead, int(claim.bPaid),
            int(claim.bKeys));
}

std::int64_t Tables::Lying::sum(std::int64_t Claim::*what) const {
    std::int64_t sum = 0;
    for (auto& [player, claim] : claims) sum += claim.*what;
    return sum;
}

// What is nobody's yet becomes his, but nobody wins more of another than he has put in himself. It is taken from all
// bets alike, so what is left of one is what nobody has matched.
void Tables::award(Room& room, Lying& lying, const std::string& player, std::int64_t amount) {
    auto& pot = room.pots[lying.type];
    pot.awarded = true;
    std::int64_t most = 0;
    for (const auto mine = pot.laid[player]; auto& [whose, stake] : pot.laid) most += std::min(stake, mine);
    amount = std::min({amount, most - pot.won[player], lying.unclaimed()});
    if (amount <= 0) return;
    pot.won[player] += amount;
    lying.claims[player].won += amount;
    std::vector<std::int64_t*> bets;
    for (auto& [whose, claim] : lying.claims) bets.push_back(&claim.bet);
    std::ranges::sort(bets, {}, [](auto* bet) { return *bet; });
    for (auto left = std::ssize(bets); auto* bet : bets) {
        const auto part = std::min(*bet, (amount + left - 1) / left);  // an odd coin is of the lower bet
        --left;
        *bet -= part;
        amount -= part;
    }
}

void Tables::award(std::int64_t number, const std::string& user, std::int64_t amount) {
    const auto room = rooms_.find(number);
    if (room == rooms_.end()) return;
    const std::string player = books_.playerOfUser(user);
    if (room->second.hasBank) {
        Lying lying = purse(room->second, room->second.money);
        return settleHand(room->second, lying, player, amount);
    }
    for (auto& lying : purses(room->second)) {
        auto& ahead = lying.claims[player].ahead;
        const auto paid = std::min(std::exchange(ahead, 0), amount);
        award(room->second, lying, player, amount - paid);
        save(lying);
    }
}

// ---- stakes

void Tables::hear(std::int64_t number, const std::string& user, std::int64_t stake) {
    if (const auto room = rooms_.find(number); room != rooms_.end())
        hear(room->second, books_.playerOfUser(user), stake);
}
void Tables::hear(const std::string& player, std::int64_t stake) {
    if (Room* room = roomOf(player)) hear(*room, player, stake);
}

// What he has asked for before the room heard of it is his still, and so is what he takes out of the pot again. He gets
// it when he leaves: he could play on for nothing.
void Tables::hear(Room& room, const std::string& player, std::int64_t stake) {
    Lying lying = purse(room, room.money);
    Claim& claim = lying.claims[player];
    if (stake < 0) {
        const auto back = -std::max(stake, -claim.bet);
        claim.bet -= back;
        claim.owed += back;
        room.pots[lying.type].laid[player] -= back;
        return save(lying);
    }
    auto& errand = room.errands[player];
    const auto there = std::min({errand.asked, claim.owed, stake});
    claim.owed -= there;
    lying.amount -= there;
    lay(room, lying, player, stake, there, room.hasBank ? Bet : Pot, {lying.name, "stake", "", player});
    errand.asked -= there;
    errand.heard += stake - there;
}

void Tables::goesHome(Room& room, const std::string& player) {
    Lying lying = purse(room, room.money);
    const auto found = lying.claims.find(player);
    if (found == lying.claims.end()) return;
    room.errands[player].asked = 0;
    const auto owed = std::exchange(found->second.owed, 0);
    if (owed == 0) return;
    pay(lying, player, owed, {"bad_connection", "refund", "", player});
    save(lying);
}

void Tables::empty(std::int64_t number) {
    if (const auto room = rooms_.find(number); room != rooms_.end())
        room->second.pots[room->second.money].awarded = true;
}
std::int64_t Tables::lying(std::int64_t number) {
    const auto room = rooms_.find(number);
    return room == rooms_.end() ? 0 : purse(room->second, room->second.money).unclaimed();
}

// As the tables reckon it, in single precision; where gems are played for, it is 80 percent of the rate.
float Tables::rate(std::string_view type) {
    const float configured = settings("game")["configs"].value("commision", 0.f);
    return type.ends_with("gems") ? configured * 0.8f : configured;
}
std::int64_t Tables::commission(std::int64_t amount, std::string_view type) {
    return static_cast<std::int64_t>(std::min(static_cast<float>(amount) * rate(type),
                                              static_cast<float>(std::numeric_limits<std::int32_t>::max())));
}

// ---- payments

static Books::Reason through(const std::string& room, Books::Reason why) {
    why.table = room;
    return why;
}

// An all-in stake goes on to who sits at no table any more.
void Tables::pay(Lying& from, const std::string& player, std::int64_t amount, const Books::Reason& why) {
    amount = std::min(amount, from.amount);
    if (amount <= 0) return;
    from.amount -= amount;
    from.claims[player].bPaid = true;
    books_.add(player, from.type, amount, through(from.room, why));
    const Room* room = roomOf(player);
    if (!from.type.starts_with(staked) || (room && std::ranges::count(room->people, player))) return;
    books_.move(player, from.type, player, from.type.substr(staked.size()), amount,
                {from.name, why.secondary, "", player});
}
void Tables::keep(Lying& from, std::int64_t amount) {
    amount = std::min(amount, from.amount);
    if (amount <= 0) return;
    from.amount -= amount;
    books_.base.run(
        "INSERT INTO house VALUES (?, ?) ON CONFLICT (type) DO UPDATE SET amount = amount + excluded.amount", from.type,
        amount);
}

// The bank pays as long as it lasts, and what it owes as soon as it has won something. A hand counts once: whoever
// leads the table after another may settle it again.
void Tables::settleHand(Room& room, Lying& lying, const std::string& player, std::int64_t gets) {
    const auto bet = std::exchange(lying.claims[player].bet, 0);
    if (bet == 0) return;
    if (lying.dealer.empty()) gets = bet;  // there was no bank to win it from
    const auto isHere = [&](auto& whom) { return std::ranges::count(room.people, whom) > 0; };
    const auto pays = [&](const std::string& whom, std::int64_t amount, const char* afterLeaving) {
        const auto bank = lying.unclaimed() - lying.sum(&Claim::bet);
        const auto paid = std::clamp<std::int64_t>(bank, 0, amount);
        const std::string first = isHere(whom) ? room.game : afterLeaving;
        pay(lying, whom, paid, {first, isHere(whom) ? lying.name : room.game, "", whom});
        return amount - paid;
    };
    if (gets > 0) {
        gets = std::min(gets, (highestMultiple + 1) * bet);
        const auto owed = pays(player, gets, gets > bet ? "disconnected_round_won" : "disconnected_round_draw");
        if (owed > 0) room.debts.emplace_back(player, owed);
        return save(lying);
    }
    const auto more = std::min({-gets, (highestMultiple - 1) * bet, books_.balance(player, lying.type)});
    if (more > 0) {
        books_.add(player, lying.type, -more,
                   {"", isHere(player) ? "multiple_lost" : "disconnected_round_lost", room.game, player, "", room.id});
        lying.amount += more;
        lying.round += more;
    }
    for (auto& [whom, owed] : room.debts) owed = pays(whom, owed, "disconnected_round_won");
    save(lying);
}

// The dealer has gone, or another one follows him. What is not settled is void. He loses the bank to the house if he
// leaves others alone who have bet against it.
void Tables::closeBank(Room& room, Lying& lying) {
    const bool isHere = std::ranges::count(room.people, lying.dealer), isAlone = isHere && room.people.size() == 1;
    const bool bPlayed = std::exchange(room.betAgainst, false);
    room.debts.clear();
    for (auto& [player, claim] : lying.claims)
        pay(lying, player, std::exchange(claim.bet, 0),
            {lying.name, isHere ? "round_cancelled" : "dealer_left", "", player});
    if (lying.dealer.empty()) return save(lying);
    const auto bank = lying.unclaimed();
    const auto kept = !bPlayed || !room.open ? 0 : !isHere ? bank : isAlone ? commission(bank, lying.type) : 0;
    const auto dealer = std::exchange(lying.dealer, "");
    if (isHere)
        pay(lying, dealer, bank - kept, {room.game, kept > 0 ? "players_left" : "won_bank", "", dealer});
    else
        pay(lying, dealer, bank - kept, {lying.name, "players_left", "", dealer});
    keep(lying, kept);
    save(lying);
}

void Tables::payIn(const std::string& player, const std::string& type, std::int64_t amount, Way way,
                   const Books::Reason& why) {
    Room* room = roomOf(why.by);
    if (!room || room->people.empty()) throw Refusal(403, "You sit at no table.");
    Lying lying = purse(*room, type);
    if (player != why.by) throw Refusal(403, "Everybody pays for himself.");
    // Of two who open one at once, the first has it.
    const auto& dealer = room->dealer.empty() ? lying.dealer : room->dealer;
    if (way == Bank && (!room->hasBank || (!dealer.empty() && dealer != player)))
        throw Refusal(403, "The bank is another player's.");
    if ((way != Pot && way != Bet) || type != room->money) return lay(*room, lying, player, amount, 0, way, why);

    auto& errand = room->errands[player];
    const auto known = std::min(errand.heard, amount);
    if (amount > known && std::ranges::count(room->people, player)) {  // else the room will not hear of it any more
        books_.add(player, type, known - amount, through(room->id, why));
        lying.amount += amount - known;
        lying.claims[player].owed += amount - known;
        errand.asked += amount - known;
        save(lying);
    }
    errand.heard -= known;
}

// `there`: what of it lies there already.
void Tables::lay(Room& room, Lying& lying, const std::string& player, std::int64_t amount, std::int64_t there, Way way,
                 const Books::Reason& why) {
    if (amount > there) books_.add(player, lying.type, there - amount, through(room.id, why));
    if (way == Bank) {
        closeBank(room, lying);
        lying.dealer = player;
    }
    if (way == Pot) {
        auto& pot = room.pots[lying.type];
        if (pot.awarded) {
            settle(room, lying);
            pot = {};
        }
        pot.laid[player] += amount;
    }
    Claim& claim = lying.claims[player];
    lying.amount += amount;
    lying.round += amount;
    claim.bPaid = false;
    claim.ahead = 0;
    if (way == Pot) {
        claim.bKeys |= claim.bet == 0;  // a new round
        claim.bet += amount;
    }
    if (way == Bet) {
        room.betAgainst = true;
        room.debts.clear();  // of the round before
        claim.bet += amount;
    }
    save(lying);
}

// What he can have, if this one asks.
std::int64_t Tables::due(const Room& room, const Lying& lying, const std::string& player, Way way,
                         const Books::Reason& why) const {
    const auto found = lying.claims.find(player);
    const bool bSettles = settles(room, lying, why.by) && !room.hasBank;
    if (player != why.by && (found == lying.claims.end() || !bSettles)) return 0;
    const Claim claim = found == lying.claims.end() ? Claim() : found->second;
    const auto all = lying.unclaimed() + claim.won + claim.owed;
    std::int64_t due = 0;
    if (way == Refund) {
        // What nobody has matched of a bet, when the pot is shared out; or all, when the room is closed.
        const auto pot = room.pots.find(lying.type);
        const bool bShared = pot != room.pots.end() && pot->second.awarded && bSettles;
        due = !room.open ? claim.owed + claim.bet : bShared ? claim.bet : 0;
    } else {
        due = bSettles ? all : claim.won;
    }
    return std::clamp<std::int64_t>(due, 0, std::max<std::int64_t>(all, 0));
}

void Tables::payOut(const std::string& player, const std::string& type, std::int64_t amount, Way way,
                    const Books::Reason& why) {
    // Where money lies for him, not where he sits by now; another settles for him at his own table only.
    Room *mine = roomOf(why.by), *at = nullptr;
    std::int64_t most = 0;
    bool bWasPaid = false, bTooEarly = false;
    for (auto& [number, room] : rooms_) {
        const bool bWasHere = std::ranges::count(room.people, player) || room.left.contains(player);
        if (&room != mine && (player != why.by || !bWasHere)) continue;
        const Lying lying = purse(room, type);
        const auto claim = lying.claims.find(player);
        bWasPaid |=
            claim != lying.claims.end() && claim->second.bPaid && (player == why.by || settles(room, lying, why.by));
        const auto here = due(room, lying, player, way, why);
        const bool bLies = claim != lying.claims.end() && claim->second.bet + claim->second.owed > 0;
        bTooEarly |= bLies && !room.hasBank && way == Refund &&
                     (std::ranges::count(room.people, why.by) || settles(room, lying, why.by));
        if (here <= most) continue;
        most = here;
        at = &room;
    }
    if (!at) {
        if (bTooEarly) throw Refusal(503, "The pot is still played for.");  // until he has left the table, for example
        if (bWasPaid) return;
        throw Refusal(403, "Nothing on this table is yours.");
    }

    Lying lying = purse(*at, type);
    Claim& claim = lying.claims[player];
    if (way != Refund) {
        payPot(*at, lying, player, amount, way, why);
    } else {
        amount = std::min(amount, most);
        pay(lying, player, amount, why);
        const auto ofBet = std::min(amount, claim.bet);
        claim.bet -= ofBet;
        claim.owed -= std::min(amount - ofBet, claim.owed);
    }
    save(lying);
}

void Tables::payPot(Room& room, Lying& lying, const std::string& player, std::int64_t amount, Way way,
                    const Books::Reason& why) {
    Claim& claim = lying.claims[player];
    const double share = way == WonRound ? 1 - rate(lying.type) : 1;
    auto whole = static_cast<std::int64_t>(static_cast<double>(amount) / share);
    auto& late = room.errands[player].late;
    const auto more = whole - claim.won - std::exchange(late, std::max<std::int64_t>(late - whole, 0));
    if (settles(room, lying, why.by) && more > 0) {  // he need not have said so before
        award(room, lying, player, more);
        claim.ahead += more;
    }
    whole = std::min(whole, claim.won);
    if (claim.won - whole <= 1) whole = claim.won;  // rounded twice
    amount = std::min(amount, way == WonRound ? whole - commission(whole, lying.type) : whole);
    claim.won -= whole;
    pay(lying, player, amount, why);
    keep(lying, whole - amount);
}

bool Tables::findsKeys(const std::string& player) {
    if (const Room* room = roomOf(player))
        for (auto& lying : purses(*room))
            // Who pays at a table of his own, alone, wins from nobody.
            if (const auto claim = lying.claims.find(player);
                claim != lying.claims.end() && claim->second.bKeys && lying.claims.size() > 1) {
                claim->second.bKeys = false;
                save(lying);
                return true;
            }
    return false;
}

// ---- the end of a pot, of a room, or of the house

// Whoever has not asked for it: his session may have ended.
void Tables::payWinners(Lying& lying) {
    for (auto& [player, claim] : lying.claims)
        if (const auto won = std::exchange(claim.won, 0)) {
            const auto tenth = commission(won, lying.type);
            pay(lying, player, won - tenth, {lying.name, "won_round", "", player});
            keep(lying, tenth);
        }
}

// Before the next one: what nobody has won goes back.
void Tables::settle(Room& room, Lying& lying) {
    for (auto& [player, claim] : lying.claims) room.errands[player].late += claim.won;
    payWinners(lying);
    for (auto& [player, claim] : lying.claims)
        pay(lying, player, std::exchange(claim.bet, 0), {lying.name, "unmatched", "", player});
}

// An awarded pot goes to its winner, and a bank to its dealer unless he has left others alone. All else goes back to
// those who have paid it.
void Tables::giveBack(Lying& lying) {
    const auto give = [&](const std::string& player, std::int64_t amount, const char* reason) {
        pay(lying, player, amount, {lying.name, reason, "", player});
    };
    payWinners(lying);
    for (auto& [player, claim] : lying.claims) {
        give(player, std::exchange(claim.owed, 0), "room_gone");
        give(player, std::exchange(claim.bet, 0), "room_gone");
    }
    if (!lying.dealer.empty()) give(lying.dealer, lying.amount, "players_left");
    keep(lying, lying.amount);
    lying.dealer.clear();
    save(lying);
}

// ---- rounds

void Tables::beginRound(std::string_view name) {
    Room* room = roomNamed(name);
    if (!room) return;
    room->scoredBefore = std::exchange(room->scored, {});
    for (auto& lying : purses(*room)) {
        if (lying.round) lying.roundBefore = std::exchange(lying.round, 0);
        save(lying);
    }
}
std::int64_t Tables::scores(const std::string& player, const std::string& contest, std::int64_t points,
                            std::int64_t atMost) {
    Room* room = roomOf(player);
    if (!room) return 0;
    std::int64_t most = 0;
    for (auto& lying : purses(*room))
        most += (lying.round + lying.roundBefore) * (lying.type.ends_with("gems") ? coinsOfAGem : 1);
    most = std::min(most, atMost);
    auto& now = room->scored[player + " " + contest];
    const auto before = now + room->scoredBefore[player + " " + contest];
    const auto counts =
        std::clamp(points, std::min<std::int64_t>(-most - before, 0), std::max<std::int64_t>(most - before, 0));
    now += std::max<std::int64_t>(counts, 0);  // what was lost makes no room for more
    return counts;
}

// ---- sums

std::map<std::pair<std::string, std::string>, std::int64_t> Tables::purses() {
    std::map<std::pair<std::string, std::string>, std::int64_t> all;
    for (auto row = books_.base("SELECT name, type, amount FROM purses"); row.next();)
        all[{row.text(0), row.text(1)}] += row.number(2);
    return all;
}
std::int64_t Tables::house(const std::string& type) {
    auto row = books_.base("SELECT amount FROM house WHERE type = ?", type);
    return row.next() ? row.number(0) : 0;
}
