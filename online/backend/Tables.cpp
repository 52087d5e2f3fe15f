#include "online/backend/Tables.h"

#include <algorithm>
#include <limits>

#include "online/backend/Catalogue.h"

static constexpr std::chrono::seconds late{60};
static constexpr std::int64_t highestMultiple = 5, coinsOfAGem = 5;
static constexpr std::string_view staked = "temporary_";  // before the money of an all-in table

Tables::Tables(Books& books) : books_(books) {
    for (auto* table : {
             "CREATE TABLE IF NOT EXISTS purses (room TEXT, type TEXT, name TEXT, dealer TEXT, dealer_before TEXT,"
             " forfeited INTEGER, amount INTEGER CHECK (amount >= 0), round INTEGER, round_before INTEGER,"
             " PRIMARY KEY (room, type))",
             "CREATE TABLE IF NOT EXISTS table_claims (room TEXT, type TEXT, player TEXT, bet INTEGER, won INTEGER,"
             " owed INTEGER, multiple INTEGER, ahead INTEGER, paid INTEGER, keys INTEGER, PRIMARY KEY (room, type, "
             "player))",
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
    room.open = company.open;
    room.hasBank = company.hasBank;
    room.money = company.money;
    room.dealer = company.dealer.empty() ? "" : books_.playerOfUser(company.dealer);
    std::vector<std::string> people;
    std::string master;
    for (auto& user : company.people) {
        people.push_back(books_.playerOfUser(user));
        if (user == company.master) master = people.back();
    }
    if (!room.master.empty() && room.master != master) room.led[room.master] = books_.now;
    room.master = master;
    for (auto& [type, before] : room.before) before.leaders.erase(master);
    for (auto& player : std::exchange(room.people, people))
        if (!std::ranges::count(people, player)) {
            room.left[player] = books_.now;
            goesHome(room, player);
        }
    for (auto& lying : purses(room))
        if (people.empty()) {
            giveBack(lying);
        } else if (!room.dealer.empty() && !lying.dealer.empty() && lying.dealer != room.dealer &&
                   lying.dealerBefore == room.dealer && !room.betAgainst.contains(lying.type)) {
            // Of two who opened a bank at once, the room has taken the other one.
            payBank(room, lying, lying.unclaimed(), Refund, {lying.name, "banker", "", lying.dealer});
            save(lying);
        } else if (!lying.dealer.empty() && !lying.forfeited && room.open &&
                   !std::ranges::count(people, lying.dealer)) {
            if (room.betAgainst.contains(lying.type))
                lying.forfeited = true;
            else  // his bank owes nobody anything
                payBank(room, lying, lying.unclaimed(), Refund, {lying.name, "players_left", "", lying.dealer});
            save(lying);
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
    if (auto row = books_.base("SELECT dealer, dealer_before, forfeited, amount, round, round_before FROM purses"
                               " WHERE room = ? AND type = ?",
                               room.id, type);
        row.next()) {
        found.dealer = row.text(0);
        found.dealerBefore = row.text(1);
        found.forfeited = row.number(2) != 0;
        found.amount = row.number(3);
        found.round = row.number(4);
        found.roundBefore = row.number(5);
    }
    for (auto row = books_.base(
             "SELECT player, bet, won, owed, multiple, ahead, paid, keys FROM table_claims WHERE room = ? AND type = ?",
             room.id, type);
         row.next();)
        found.claims[row.text(0)] = {row.number(1), row.number(2),      row.number(3),     row.number(4),
                                     row.number(5), row.number(6) != 0, row.number(7) != 0};
    return found;
}
void Tables::save(const Lying& lying) {
    books_.base.run("INSERT OR REPLACE INTO purses VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?)", lying.room, lying.type,
                    lying.name, lying.dealer, lying.dealerBefore, int(lying.forfeited), lying.amount, lying.round,
                    lying.roundBefore);
    for (auto& [player, claim] : lying.claims)
        books_.base.run("INSERT OR REPLACE INTO table_claims VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?)", lying.room,
                        lying.type, player, claim.bet, claim.won, claim.owed, claim.multiple, claim.ahead,
                        int(claim.bPaid), int(claim.bKeys));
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
        const auto part = std::min(*bet, amount / left--);
        *bet -= part;
        amount -= part;
    }
}

void Tables::award(std::int64_t number, const std::string& user, std::int64_t amount) {
    const auto room = rooms_.find(number);
    if (room == rooms_.end()) return;
    for (auto& lying : purses(room->second)) {
        if (!lying.dealer.empty()) continue;  // hands are paid one by one
        const std::string player = books_.playerOfUser(user);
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
    const auto there = std::min({room.asked[player], claim.owed, stake});
    claim.owed -= there;
    lying.amount -= there;
    lay(room, lying, player, stake, there, room.hasBank ? Bet : Pot, {lying.name, "stake", "", player});
    room.asked[player] -= there;
    room.heard[player] += stake - there;
}

void Tables::goesHome(Room& room, const std::string& player) {
    Lying lying = purse(room, room.money);
    const auto found = lying.claims.find(player);
    if (found == lying.claims.end()) return;
    auto& owed = found->second.owed;
    const auto asked = std::min(std::exchange(room.asked[player], 0), owed);
    const auto back = lying.dealer.empty() ? owed : asked;  // else hands may still be paid from his earlier bank
    if (back == 0) return;
    owed -= back;
    pay(lying, player, back, {"bad_connection", "refund", "", player});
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

// A bank stays its dealer's until he has taken it, with the bets that were made against him: its hands may still be
// paid. Unless he has left the others alone: then it is the house's, and who has bet against him gets that back.
void Tables::changeDealer(Room& room, Lying& lying, const std::string& dealer) {
    auto& before = room.before[lying.type] = {room.round, {}, {}, room.betAgainst.erase(lying.type) > 0};
    for (auto& [leader, until] : room.led)
        if (leader != room.master) before.leaders.insert(leader);

    const bool bIsHis = !lying.dealer.empty() && !lying.forfeited;
    for (auto& [player, claim] : lying.claims) {
        const auto bet = std::min(std::exchange(claim.bet, 0), lying.unclaimed());
        if (bIsHis)
            before.bets[player] = bet;
        else
            claim.owed += bet;
    }
    if (bIsHis) lying.claims[lying.dealer].owed += lying.unclaimed();
    if (lying.forfeited) keep(lying, lying.unclaimed());
    lying.dealerBefore = bIsHis ? lying.dealer : "";
    lying.dealer = dealer;
    lying.forfeited = false;
}

// Of two who opened a bank at once, the second one takes his back.
void Tables::returnToDealerBefore(Room& room, Lying& lying) {
    lying.dealer = std::exchange(lying.dealerBefore, "");
    lying.claims[lying.dealer].owed = 0;
    const auto& before = room.before[lying.type];
    for (auto& [player, bet] : before.bets) lying.claims[player].bet += bet;
    if (before.betAgainst) room.betAgainst.insert(lying.type);
    room.before.erase(lying.type);
}

void Tables::payIn(const std::string& player, const std::string& type, std::int64_t amount, Way way,
                   const Books::Reason& why) {
    Room* room = roomOf(why.by);
    if (!room || room->people.empty()) throw Refusal(403, "You sit at no table.");
    Lying lying = purse(*room, type);
    if (way == Multiple) {
        if (!settles(*room, lying, why.by)) throw Refusal(403, "You do not settle for this player.");
        if (amount > lying.claims[player].multiple) throw Refusal(403, "This hand cannot cost so much.");
    } else if (player != why.by) {
        throw Refusal(403, "Everybody pays for himself.");
    }
    if (way == Bank && (!room->hasBank || (!room->dealer.empty() && room->dealer != player)))
        throw Refusal(403, "The bank is another player's.");
    if ((way != Pot && way != Bet) || type != room->money) return lay(*room, lying, player, amount, 0, way, why);

    auto& heard = room->heard[player];
    const auto known = std::min(heard, amount);
    if (amount > known && std::ranges::count(room->people, player)) {  // else the room will not hear of it any more
        books_.add(player, type, known - amount, through(room->id, why));
        lying.amount += amount - known;
        lying.claims[player].owed += amount - known;
        room->asked[player] += amount - known;
        save(lying);
    }
    heard -= known;
}

// `there`: what of it lies there already.
void Tables::lay(Room& room, Lying& lying, const std::string& player, std::int64_t amount, std::int64_t there, Way way,
                 const Books::Reason& why) {
    if (amount > there) books_.add(player, lying.type, there - amount, through(room.id, why));
    if (way == Bank) changeDealer(room, lying, player);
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
    if (way == Bet) {  // the one before is settled
        room.betAgainst.insert(lying.type);
        claim.bet = amount;
        claim.multiple = (highestMultiple - 1) * amount;
    }
    if (way == Multiple) {  // with his bet
        claim.bet = 0;
        claim.multiple -= amount;
    }
    save(lying);
}

static bool isBack(Tables::Way way) { return way == Tables::Refund || way == Tables::LastBank; }

bool Tables::ledBefore(const Room& room, const Lying& lying, const std::string& asker) {
    const auto before = room.before.find(lying.type);
    return !lying.dealer.empty() && lying.dealer != asker && before != room.before.end() &&
           before->second.leaders.contains(asker);
}

// What comes late is paid by the bank that it was won from. The payment names its round; who led the table only until
// the next bank was opened can mean no other.
bool Tables::isOfBankBefore(const Room& room, const Lying& lying, Way way, const Books::Reason& why) const {
    const auto before = room.before.find(lying.type);
    if (lying.dealer.empty() || before == room.before.end()) return false;
    const auto& round = before->second.round;
    if (!round.empty() && why.number.starts_with(round + " "))
        return settles(room, lying, why.by) || lying.dealerBefore == why.by;
    return !isBack(way) && settles(room, lying, why.by) && ledBefore(room, lying, why.by);
}

// What he can have, if this one asks.
std::int64_t Tables::due(const Room& room, const Lying& lying, const std::string& player, Way way,
                         const Books::Reason& why) const {
    const auto found = lying.claims.find(player);
    if (found == lying.claims.end() && player != why.by) return 0;
    const Claim claim = found == lying.claims.end() ? Claim() : found->second;
    if (isOfBankBefore(room, lying, way, why)) {
        const auto bank = lying.claims.find(lying.dealerBefore);
        return claim.owed + (bank == found || bank == lying.claims.end() ? 0 : bank->second.owed);
    }
    if (player != why.by && !settles(room, lying, why.by)) return 0;
    const auto all = lying.unclaimed() + claim.won + claim.owed;
    std::int64_t due = 0;
    if (lying.dealer.empty() && isBack(way)) {
        // What nobody has matched of a bet, when the pot is shared out; or all, when the room is closed.
        const auto pot = room.pots.find(lying.type);
        const bool bShared = pot != room.pots.end() && pot->second.awarded && settles(room, lying, why.by);
        due = !room.open ? claim.owed + claim.bet : bShared ? claim.bet : 0;
    } else if (lying.dealer == player || (settles(room, lying, why.by) && !ledBefore(room, lying, why.by))) {
        due = all;
    } else if (isBack(way)) {
        due = claim.owed + (!room.open || lying.forfeited ? claim.bet : 0);  // the dealer has gone, or all have to
    } else {
        due = claim.won;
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
        bTooEarly |= bLies && lying.dealer.empty() && way == Refund &&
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
    if (!isBack(way) && lying.dealer.empty()) {
        payPot(*at, lying, player, amount, way, why);
    } else if (isOfBankBefore(*at, lying, way, why)) {
        amount = std::min(amount, most);
        pay(lying, player, amount, why);
        const auto own = std::min(amount, claim.owed);
        claim.owed -= own;
        if (amount > own) lying.claims[lying.dealerBefore].owed -= amount - own;
    } else if (isBack(way) && lying.dealer == player) {
        payBank(*at, lying, std::min(amount, most), way, why);
    } else {
        amount = std::min(amount, most);
        pay(lying, player, amount, why);
        const auto ofBet = std::min(amount, claim.bet);
        claim.bet = isBack(way) ? claim.bet - ofBet : 0;  // a hand is settled
        claim.owed -= std::min(amount - ofBet, claim.owed);
        claim.multiple = 0;
    }
    save(lying);
}

void Tables::payPot(Room& room, Lying& lying, const std::string& player, std::int64_t amount, Way way,
                    const Books::Reason& why) {
    Claim& claim = lying.claims[player];
    const double share = way == WonRound ? 1 - rate(lying.type) : 1;
    auto whole = static_cast<std::int64_t>(static_cast<double>(amount) / share);
    auto& late = room.late[player];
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

void Tables::payBank(Room& room, Lying& lying, std::int64_t amount, Way way, const Books::Reason& why) {
    pay(lying, lying.dealer, amount, why);
    if (way == LastBank) {  // whoever had bet has left
        for (auto& [player, claim] : lying.claims) claim.bet = 0;
        const auto rest = lying.unclaimed();
        if (rest <= commission(amount + rest, lying.type) + 1) keep(lying, rest);
    }
    if (lying.unclaimed() > lying.sum(&Claim::bet)) return;
    const auto before = lying.claims.find(lying.dealerBefore);
    if (before != lying.claims.end() && before->second.owed > 0)
        returnToDealerBefore(room, lying);
    else if (lying.unclaimed() == 0)
        lying.dealer = "";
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
    for (auto& [player, claim] : lying.claims) room.late[player] += claim.won;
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
        claim.multiple = 0;
    }
    if (!lying.dealer.empty() && !lying.forfeited) give(lying.dealer, lying.amount, "players_left");
    keep(lying, lying.amount);
    lying.dealer.clear();
    save(lying);
}

// ---- rounds

void Tables::beginRound(std::string_view name, const std::string& round) {
    Room* room = roomNamed(name);
    if (!room) return;
    room->round = round;
    room->scoredBefore = std::exchange(room->scored, {});
    for (auto& lying : purses(*room)) {
        if (lying.round) lying.roundBefore = std::exchange(lying.round, 0);
        save(lying);
    }
}
void Tables::endRound(std::string_view name, const std::string& round) {
    if (const Room* room = roomNamed(name); room && room->round == round)
        for (auto& lying : purses(*room)) {
            if (lying.dealer.empty()) continue;
            for (auto& [player, claim] : lying.claims) claim.bet = 0;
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
