#include "online/backend/Tables.h"

#include <algorithm>

#include "online/backend/Catalogue.h"

static constexpr std::chrono::seconds late{60}, longAgo{3600};
static constexpr std::int64_t coinsOfAGem = 5;
static constexpr std::string_view staked = "temporary_";  // before the money of an all-in table

Tables::Tables(Books& books) : books_(books) {
    Purse::prepare(books);
    for (auto& purse : Purse::all(books)) {
        giveBackAll(purse);
        purse.remove();
    }
}

// ---- who sits where

void Tables::companyChanged(const TableCompany& company) {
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
        if (!room.has(player)) {
            room.left[player] = books_.now;
            goesHome(room, player);
        }
    Purse purse = purseOf(room);
    const auto& dealer = purse.dealer;
    // Who has paid a bank is not the dealer before the room says so.
    const bool bReplaced = room.dealer != dealer && (!room.dealer.empty() || dealt == dealer);
    if (people.empty())
        giveBackAll(purse);
    else if (!dealer.empty() && (bReplaced || !room.has(dealer)))
        closeBank(room, purse);
    forgetLeavers(room, purse);
    forgetEmptyRooms();
}

// A table that never empties would remember all its guests, and read of them at each payment.
void Tables::forgetLeavers(Room& room, Purse& purse) {
    std::erase_if(room.left, [&](auto& leaver) {
        auto& [player, at] = leaver;
        if (room.has(player) || at + longAgo > books_.now || !purse.forgets(player)) return false;
        room.led.erase(player);
        room.ahead.erase(player);
        return true;
    });
}

void Tables::forgetEmptyRooms() {
    std::erase_if(rooms_, [&](auto& entry) {
        auto& room = entry.second;
        const auto isLate = [&](auto& leaver) { return lately(room.left, leaver.first); };
        if (!room.people.empty() || std::ranges::any_of(room.left, isLate)) return false;
        Purse purse = purseOf(room);
        giveBackAll(purse);  // what the disk did not take when the last one left
        purse.remove();
        return true;
    });
}

bool Tables::Room::has(const std::string& player) const { return std::ranges::count(people, player) > 0; }
bool Tables::Room::knows(const std::string& player) const { return has(player) || left.contains(player); }
bool Tables::lately(const std::map<std::string, Books::Time>& when, const std::string& player) const {
    const auto found = when.find(player);
    return found != when.end() && found->second + late > books_.now;
}

Tables::Room* Tables::roomOf(const std::string& player) {
    Room* left = nullptr;
    for (auto& [number, room] : rooms_) {
        if (room.has(player)) return &room;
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

bool Tables::leads(const std::string& player, const Room& room) const {
    return room.master == player || lately(room.led, player);
}
bool Tables::leads(const std::string& player, std::string_view name) {
    const Room* room = roomNamed(name);
    return room && leads(player, *room);
}
bool Tables::plays(const std::string& player, const Room& room) const {
    return room.has(player) || lately(room.left, player);
}
bool Tables::plays(const std::string& player, std::string_view name) {
    const Room* room = roomNamed(name);
    return room && plays(player, *room);
}
bool Tables::sits(const std::string& player) {
    const Room* room = roomOf(player);
    return room && room->has(player);
}
std::string Tables::tableOf(const std::string& player) {
    const Room* room = roomOf(player);
    return room ? room->id : "";
}

bool Tables::settlesFor(const std::string& asker, const std::string& player) {
    const Room* room = roomOf(asker);
    if (!room) return false;
    const Purse purse = purseOf(*room);
    return (leads(asker, *room) || purse.dealer == asker) && (plays(player, *room) || purse.claims.contains(player));
}

// ---- stakes: the room's word and the player's own request come in either order, and the first takes the money

void Tables::payIn(const std::string& player, const std::string& money, std::int64_t amount, In way,
                   const Books::Reason& why) {
    Room* room = roomOf(why.by);
    if (!room || room->people.empty()) throw Untimely(403);
    if (player != why.by) throw Refusal(403, "Everybody pays for himself.");
    if (money != room->money) throw Untimely(403);
    if (way == NewBank) return openBank(*room, player, amount, why);

    // He may have left the table that took it, and sit at this one by now.
    const auto hasTaken = [&](Room& at) { return at.money == money && at.ahead[player].taken >= amount; };
    if (!hasTaken(*room))
        for (auto& [number, left] : rooms_)
            if (left.left.contains(player) && hasTaken(left)) room = &left;
    auto& taken = room->ahead[player].taken;
    const auto known = std::min(taken, amount);
    if (amount > known && room->has(player)) {  // else the room will not hear of it any more
        Purse purse = purseOf(*room);
        purse.take(player, amount - known, why);
        purse.save();
    }
    taken -= known;
}

void Tables::laid(std::int64_t number, const std::string& user, std::int64_t stake) {
    if (const auto room = rooms_.find(number); room != rooms_.end())
        lay(room->second, books_.playerOfUser(user), std::clamp(stake, -mostCoins, mostCoins));
}
void Tables::laid(const std::string& player, std::int64_t stake) {
    if (Room* room = roomOf(player)) lay(*room, player, stake);
}
void Tables::lay(Room& room, const std::string& player, std::int64_t stake) {
    Purse purse = purseOf(room);
    if (stake < 0) {
        takeOutOfPot(room, purse, player, -stake);
    } else {
        const auto missing = stake - std::min(stake, purse.claims[player].owed);
        purse.take(player, missing, {purse.name, "stake", "", player});
        room.ahead[player].taken += missing;
        if (room.hasBank) {
            room.bank = {true};  // without the debts of the round before
        } else {
            layIntoPot(room, purse, player, stake);
        }
        purse.bets(player, stake);
    }
    purse.save();
}

// ---- what goes out

// An all-in stake goes on to who sits at no table any more.
void Tables::pay(Purse& from, const std::string& player, std::int64_t amount, const Books::Reason& why) {
    const auto paid = from.pay(player, amount, why);
    if (paid > 0 && from.money.starts_with(staked) && !sits(player))
        books_.move(player, from.money, player, from.money.substr(staked.size()), paid,
                    {from.name, why.secondary, "", player});
}

// As the tables reckon it, in single precision; where gems are played for, it is 80 percent of the rate.
float Tables::rate(std::string_view money) {
    const float configured = settings("game")["configs"].value("commision", 0.f);
    return money.ends_with("gems") ? configured * 0.8f : configured;
}
std::int64_t Tables::commission(std::int64_t amount, std::string_view money) {
    return static_cast<std::int64_t>(std::min(static_cast<float>(amount) * rate(money),
                                              static_cast<float>(std::numeric_limits<std::int32_t>::max())));
}

// The master of a pot need not have awarded it before he asks. A late request may find him at another table.
bool Tables::mayAward(const Room& room, const Books::Reason& why) const {
    return !room.hasBank && leads(why.by, room) && (why.primary == room.name || why.secondary == room.name);
}

// What somebody can have of this purse, if he asks or, for him, its master.
std::int64_t Tables::due(const Room& room, const Purse& purse, const Purse::Claim& claim, Out way, bool bMaster) {
    if (way != Refund) return claim.won + (bMaster ? purse.unclaimed() : 0);
    if (!room.open) return claim.owed + claim.bet;
    return bMaster && room.pot.bAwarded ? claim.bet : 0;  // what is left of it nobody has matched
}

void Tables::payOut(const std::string& player, const std::string& money, std::int64_t amount, Out way,
                    const Books::Reason& why) {
    amount = std::min(amount, mostCoins);
    // Where most lies for him, not where he sits by now; a master asks for others at his own table only.
    Room *mine = roomOf(why.by), *at = nullptr;
    std::int64_t most = 0;
    bool bWasPaid = false, bTooEarly = false;
    for (auto& [number, room] : rooms_) {
        const bool bWasHere = player == why.by && room.knows(player);
        if (room.money != money || (&room != mine && !bWasHere)) continue;
        const Purse purse = purseOf(room);
        const bool bMaster = mayAward(room, why);
        const auto found = purse.claims.find(player);
        if (player != why.by && (!bMaster || found == purse.claims.end())) continue;
        const auto claim = found == purse.claims.end() ? Purse::Claim() : found->second;
        const bool bStaked = !room.hasBank && claim.owed + claim.bet > 0;
        bWasPaid |= claim.bPaid;
        bTooEarly |= way == Refund && bStaked && (bMaster || room.has(player));
        const auto here = due(room, purse, claim, way, bMaster);
        if (here <= most) continue;
        most = here;
        at = &room;
    }
    if (!at) {
        if (bTooEarly) throw Untimely(503);  // the pot is played for until he has left the table, for example
        if (bWasPaid) return;
        throw Untimely(403);
    }

    Purse purse = purseOf(*at);
    if (way != Refund) {
        payWinner(*at, purse, player, amount, way, why);
    } else {
        auto& claim = purse.claims[player];
        amount = std::min(amount, most);
        const auto ofBet = std::min(amount, claim.bet);
        claim.bet -= ofBet;
        claim.owed -= amount - ofBet;
        pay(purse, player, amount, why);
    }
    purse.save();
}

// He gets what he has not staked, or has taken out of the pot again, only now: he could play on for nothing.
void Tables::goesHome(Room& room, const std::string& player) {
    Purse purse = purseOf(room);
    const auto found = purse.claims.find(player);
    if (found == purse.claims.end() || found->second.owed == 0) return;
    pay(purse, player, std::exchange(found->second.owed, 0), {"bad_connection", "refund", "", player});
    purse.save();
}

void Tables::giveBack(Purse& purse, std::int64_t Purse::Claim::*claimed, const char* reason) {
    for (auto& [player, claim] : purse.claims)
        pay(purse, player, std::exchange(claim.*claimed, 0), {purse.name, reason, "", player});
}

// The room or the house has ended. An awarded pot goes to its winner and a bank to its dealer, all else to those who
// have paid it.
void Tables::giveBackAll(Purse& purse) {
    payWinners(purse);
    giveBack(purse, &Purse::Claim::owed, "room_gone");
    giveBack(purse, &Purse::Claim::bet, "room_gone");
    if (const auto dealer = std::exchange(purse.dealer, ""); !dealer.empty())
        pay(purse, dealer, purse.bank(), {purse.name, "players_left", "", dealer});
    purse.keep(purse.amount());
    purse.save();
}

// ---- what a round brings beside its money

void Tables::beginRound(std::string_view name) {
    Room* room = roomNamed(name);
    if (!room) return;
    room->scoredBefore = std::exchange(room->scored, {});
    Purse purse = purseOf(*room);
    if (purse.round) purse.roundBefore = std::exchange(purse.round, 0);
    purse.save();
}

// Who asks again after his line was gone may sit at another table by now.
bool Tables::findsKeys(const std::string& player) {
    for (auto& [number, room] : rooms_) {
        if (!room.knows(player)) continue;
        Purse purse = purseOf(room);
        const auto claim = purse.claims.find(player);
        // Who pays at a table of his own, alone, wins from nobody.
        if (claim == purse.claims.end() || purse.claims.size() == 1 || !std::exchange(claim->second.bKeys, false))
            continue;
        purse.save();
        return true;
    }
    return false;
}

std::int64_t Tables::scores(const std::string& player, const std::string& contest, std::int64_t points,
                            std::int64_t atMost) {
    Room* room = roomOf(player);
    if (!room) return 0;
    const Purse purse = purseOf(*room);
    const auto paid = (purse.round + purse.roundBefore) * (purse.money.ends_with("gems") ? coinsOfAGem : 1);
    const auto most = std::min(paid, atMost);
    auto& now = room->scored[player + " " + contest];
    const auto before = now + room->scoredBefore[player + " " + contest];
    const auto counts =
        std::clamp(points, std::min<std::int64_t>(-most - before, 0), std::max<std::int64_t>(most - before, 0));
    now += std::max<std::int64_t>(counts, 0);  // what was lost makes no room for more
    return counts;
}
