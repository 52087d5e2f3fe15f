#include "bench/rounds/Referee.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <array>

#include "client/cards/CardBrief.h"
#include "client/rooms/PhotonEnums.h"
#include "engine/storage/json.h"
#include "online/rooms/keys.h"

// So long somebody may get up before all have heard of it, in seconds.
static constexpr double crossing = 2;

Referee::Referee(GameType game, Services& services)
    : game_(game), hasBank_(game == GameType::ShanKoeMee || game == GameType::Blackjack), services_(services) {
    listens();
}

// A room tells when a hand against its dealer is settled, and when a pot is emptied; nothing else of it is believed.
void Referee::listens() {
    services_.rooms.companyChanged = [this, tells = services_.rooms.companyChanged](auto& company) {
        rooms_[company.room] = company.name;
        if (hasBank_) hears();
        tells(company);
    };
    if (!hasBank_) {
        services_.rooms.emptied = [this, empties = services_.rooms.emptied](auto room) {
            auto& name = rooms_[room];
            if (!tables_[name].runs) hears();  // the next stakes may lie there before anybody looks
            if (auto& table = tables_[name]; !table.runs && table.pot > 0) {
                sharesPot(table);
                table.pot = 0;
                for (auto& seat : table.seats) seat.told = 0;
            }
            empties(room);
        };
        return;
    }
    services_.rooms.awarded = [this, pays = services_.rooms.awarded](auto room, auto& user, auto amount,
                                                                     auto& payment) {
        hears();
        auto& table = tables_[rooms_[room]];
        for (auto& seat : table.seats)
            if (seat.user == user && seat.bet > 0) {
                const bool bDealerGoes = std::ranges::any_of(
                    table.seats, [&](auto& other) { return other.id == table.dealing && other.leaving; });
                settlesHand(table, seat, bDealerGoes && amount == seat.bet, amount);
            }
        pays(room, user, amount, payment);
    };
}

template <class T = std::int64_t>
static T read(const Properties& table, std::string_view key) {
    const auto* value = std::get_if<T>(&valueAt(table, key));
    return value ? *value : T();
}
template <class T>
static T read(const Properties& table, const KeyOf<T>& key) {
    return read<T>(table, key.name);
}

// In single precision, as the tables reckon it.
static std::int64_t commission(std::int64_t won) { return static_cast<std::int64_t>(static_cast<float>(won) * 0.1f); }

static constexpr std::int64_t aCoin = 1;  // the commission is rounded in more than one place

static constexpr std::int64_t newBank = 1000;  // ten stakes

// ---- what is right, and what the ledger says

std::string Referee::who(const std::string& player) const {
    const auto found = names.find(player);
    return found == names.end() ? player : found->second;
}

void Referee::owes(const std::string& player, std::int64_t amount, std::vector<std::int64_t> perhaps) {
    auto& account = accounts_[player];
    account.right += amount;
    account.moved = services_.now;
    if (perhaps.empty()) return;
    perhaps.push_back(0);
    account.perhaps.push_back(std::move(perhaps));
    if (account.perhaps.size() > 2) account.perhaps.erase(account.perhaps.begin());  // paid by now
}

void Referee::readsLedger() {
    for (auto& payment : services_.backEnd.ledger(lines_)) {
        ++lines_;
        if (payment.round.empty() || !payment.type.ends_with("credits")) continue;  // through no table
        const auto& why = payment.reason_secondary;
        auto& banks = banks_[payment.player];
        if (why == "banker") ++banks;
        if (why == "won_bank" || why == "players_left") banks = std::max(banks - 1, 0);
        auto& account = accounts_[payment.player];
        account.real += payment.amount;
        account.moved = account.paid = services_.now;
        explains(fmt::format("{} {} {} for {}/{}", who(payment.player), payment.amount < 0 ? "pays" : "gets",
                             std::abs(payment.amount), payment.reason_primary, payment.reason_secondary));
    }
    for (auto& [player, account] : accounts_) {
        for (auto& choices : account.perhaps) {
            const auto more = account.real - account.right;
            if (more == 0 || services_.now - account.moved <= 2) break;  // a payment of another kind may be near
            const auto isThis = [&](auto choice) { return std::abs(choice - more) <= aCoin; };
            if (std::ranges::none_of(choices, isThis)) continue;
            account.right = account.real;
            for (auto& choice : choices) choice -= more;
        }
        if (account.real != account.right) continue;
        account.agreed = services_.now;
        account.round = round_;
    }
}

bool Referee::agrees() const {
    return std::ranges::all_of(accounts_, [](auto& entry) { return entry.second.real == entry.second.right; });
}

double Referee::paidAt(const std::string& player) const {
    const auto found = accounts_.find(player);
    return found == accounts_.end() ? 0 : found->second.paid;
}

std::vector<Referee::Finding> Referee::findings(double patience) {
    constexpr double still = 10, before = 60;
    std::vector<Finding> found;
    for (auto& [player, account] : accounts_) {
        const auto wrong = account.real - account.right;
        if (wrong == 0 || services_.now - account.agreed < patience || services_.now - account.moved < still) continue;
        account.right = account.real;
        if (std::abs(wrong) <= aCoin) continue;
        auto text = fmt::format("{} has {} coins too {} since round {}:", who(player), std::abs(wrong),
                                wrong > 0 ? "many" : "few", account.round);
        for (auto& reason : reasons_)
            if (reason.at >= account.agreed - before && reason.text.find(who(player) + " ") != std::string::npos)
                text += fmt::format("\n  {:.1f} {}", reason.at, reason.text);
        found.push_back({account.agreed, std::move(text)});
        account.perhaps.clear();
    }
    return found;
}

// ---- what the rooms hear

// Who leaves by choice clears what he has told.
static bool isLeaving(const Properties& told) {
    return !told.contains(PlayerKey::Cards.name) || read(told, PlayerKey::SlotIndex) < 0;
}

void Referee::looks(int round) {
    round_ = round;
    while (reasons_.size() > 1000) reasons_.pop_front();
    hears();
    readsLedger();
}

void Referee::hears() {
    std::map<std::string, Table> left;
    left.swap(tables_);
    for (auto& table : services_.rooms.tables()) {
        if (auto known = left.extract(table.name)) tables_.insert(std::move(known));
        looksAt(tables_[table.name], table);
    }
    for (auto& [name, table] : left) givesBack(table);
}

void Referee::looksAt(Table& table, const RoomService::Table& seen) {
    const auto& room = seen.properties;
    const auto people = services_.rooms.people(seen.name);
    const auto pot = read(room, RoomKey::BankMoney);
    const auto paidBy = [&](const std::string& user) { return read(room, key::paidBy(user)); };
    const auto seatOf = [&](const RoomService::Participant& person) -> Seat& {
        for (auto& seat : table.seats)
            if (seat.id == person.id) return seat;
        const auto told = hasBank_ ? read(person.properties, PlayerKey::CurBetMoney) : paidBy(person.userId);
        return table.seats.emplace_back(Seat{.id = person.id,
                                             .player = person.playerId,
                                             .user = person.userId,
                                             .award = read(person.properties, PlayerKey::WonNumber),
                                             .told = told});
    };
    const auto isGone = [&](auto& seat) {
        return seat.here && std::ranges::find(people, seat.id, &RoomService::Participant::id) == people.end();
    };
    table.master = read(room, RoomKey::MasterClientID);
    const bool runs = valueAt(room, RoomKey::RoundCompleted) == Value(false);
    bool isAwarded = !runs || std::ranges::any_of(table.seats, isGone);  // who has won may have gone at once
    for (auto& person : people) {
        auto& seat = seatOf(person);
        const auto award = read(person.properties, PlayerKey::WonNumber);
        isAwarded |= std::exchange(seat.award, award) != award;
        if (hasBank_) hearsStake(table, seat, read(person.properties, PlayerKey::CurBetMoney));
    }
    if (!hasBank_)  // what somebody has paid into pots, also if he has just gone
        for (auto& seat : table.seats)
            if (seat.here) hearsStake(table, seat, paidBy(seat.user));
    if (!table.runs && runs) {
        for (auto& seat : table.seats) seat.dice = 0;
        table.open.clear();
    }
    if (table.runs && !runs) {
        std::vector<PlayerId> left;
        for (auto& seat : table.seats)
            if (plays(seat)) left.push_back(seat.id);
        table.last = left.size() == 1 ? left[0] : PlayerId();
        // The master may still have seen somebody who was getting up: the latest one.
        double latest = services_.now - crossing;
        table.gettingUp = {};
        for (auto& seat : table.seats)
            if (left.empty() && seat.here && seat.leaving && !seat.folded && seat.bet > 0 && seat.leftAt > latest) {
                latest = seat.leftAt;
                table.gettingUp = seat.id;
            }
    }
    // What one alone has paid goes back to him, without an award.
    isAwarded |= std::ranges::count_if(table.seats, [](auto& seat) { return seat.bet > 0; }) == 1;
    // Among those who were there until now, with the hands that they had.
    if (!hasBank_ && table.pot > 0 && pot <= 0 && isAwarded) sharesPot(table);
    table.pot = pot;

    for (auto& seat : table.seats) {
        if (isGone(seat)) {
            seat.here = false;
            seat.leftAt = services_.now;
        }
    }
    const auto dealerUser = read(room, RoomKey::CurDealer);
    const RoomService::Participant* dealer = nullptr;
    for (auto& person : people) {
        if (person.userId == dealerUser) dealer = &person;
        hearsHand(seatOf(person), person.properties);
        if (auto& seat = seatOf(person); person.id == table.dealing)
            table.dealersCards = seat.leaving && services_.now - seat.leftAt >= crossing ? Hand() : seat.cards;
    }

    auto deck = cardNames(read(room, RoomKey::Cards));
    const auto dealt = static_cast<std::size_t>(std::max(read(room, RoomKey::CurCardIndex), 0));
    if (!deck.empty() && dealt > 0) {
        deck.resize(std::min(deck.size(), dealt));
        const auto hands = parseJson(read(room, RoomKey::FirstTimeCards));
        for (auto& [user, hand] : hands.items()) {
            table.dealt[user] = cardNames(hand.get<std::string>());
            for (auto& card : table.dealt[user]) std::erase(deck, card);
        }
        // Between these cards somebody may get the hand that he has slept over.
        const auto open = read(room, RoomKey::BankerCardIndex);
        const auto more = std::clamp<std::ptrdiff_t>(open - std::ssize(table.open), 0, std::ssize(deck));
        table.open.insert(table.open.end(), deck.end() - more, deck.end());
        table.deck = std::move(deck);
    }
    if (hasBank_) {
        if (!table.runs && runs) std::erase_if(table.seats, [](auto& seat) { return !seat.here && seat.bet == 0; });
        if (!table.dealer.empty() && !(dealer && dealer->id == table.dealing)) closesBank(table, seen.open);
        if (pot >= newBank && dealer && table.dealer.empty() && std::exchange(banks_[dealer->playerId], 0) > 0)
            opensBank(table, *dealer);
    }
    table.runs = runs;
}

void Referee::hearsStake(Table& table, Seat& seat, std::int64_t told) {
    const auto more = told - std::exchange(seat.told, told);
    if (hasBank_ ? more <= 0 : more == 0 || told == 0) return;  // or is forgotten
    seat.bet += more;
    table.betAgainst = true;
    table.debts.clear();
    owes(seat.player, -more);
}

void Referee::hearsHand(Seat& seat, const Properties& told) {
    if (!std::exchange(seat.leaving, isLeaving(told)) && seat.leaving) seat.leftAt = services_.now;
    if (seat.leaving) return;
    seat.folded = read(told, PlayerKey::Folded);
    seat.cards = cardNames(read(told, PlayerKey::Cards));
    seat.active = read(told, PlayerKey::Active);
    seat.money = read(told, PlayerKey::Money);
    if (const int thrown = read(told, PlayerKey::Scores)) seat.dice = thrown;  // until the next round begins
}

// ---- a pot

bool Referee::plays(const Seat& seat) const {
    return seat.here && !seat.leaving && !seat.folded &&
           (game_ == GameType::DiceTraditional ? seat.active : !seat.cards.empty());
}

Strength Referee::handOf(const Table& table, const Seat& seat) const {
    if (game_ == GameType::DiceTraditional) return {seat.dice};
    auto hand = seat.cards;
    hand.insert(hand.end(), table.open.begin(), table.open.end());
    if (game_ == GameType::Tamrel || game_ == GameType::Tamrel_AllIns || game_ == GameType::TexasPoker)
        return strengthOf(hand);
    const int score = countedScore(game_, hand);
    return {game_ == GameType::BuuGyi && score == 0 ? 10 : score};
}

// The pot lies in layers, each as high as a bet. Who has paid for one with the best hand wins it; what one has paid
// alone, or nobody shows a hand for, goes back.
std::vector<Referee::Share> Referee::sharesOf(const Table& table, const std::vector<bool>& plays) const {
    const auto& seats = table.seats;
    std::vector<Strength> hands;
    for (auto& seat : seats) hands.push_back(handOf(table, seat));
    std::vector<Share> shares(seats.size());
    std::map<std::vector<std::size_t>, std::int64_t> layers;  // by their winners
    for (std::int64_t paid = 0;;) {
        std::vector<std::size_t> payers, best;
        for (std::size_t i = 0; i < seats.size(); ++i)
            if (seats[i].bet > paid) payers.push_back(i);
        if (payers.empty()) break;
        const auto height = std::ranges::min(payers, {}, [&](auto i) { return seats[i].bet; });
        const auto layer = seats[height].bet - std::exchange(paid, seats[height].bet);
        for (auto i : payers) {
            if (!plays[i]) continue;
            if (!best.empty() && hands[i] > hands[best[0]]) best.clear();
            if (best.empty() || hands[i] == hands[best[0]]) best.push_back(i);
        }
        if (payers.size() > 1 && !best.empty())
            layers[best] += layer * std::ssize(payers);
        else
            for (auto i : payers) shares[i].gets += layer;
    }
    std::vector<std::int64_t> won(seats.size());
    for (auto& [winners, layer] : layers) {
        for (auto i : winners) won[i] += layer / std::ssize(winners);
        won[winners[0]] += layer % std::ssize(winners);
    }
    const bool isAlone = std::ranges::count(plays, true) == 1;  // and keeps the commission, unless hands were shown
    for (std::size_t i = 0; i < seats.size(); ++i) {
        shares[i].gets += won[i] - (isAlone ? 0 : commission(won[i]));
        shares[i].perhaps = isAlone ? -commission(won[i]) : 0;
    }
    return shares;
}

void Referee::sharesPot(Table& table) {
    constexpr double longestShow = 12;  // from the end of a round until its pot is shared out
    auto& seats = table.seats;
    const auto isHere = [](auto& seat) { return seat.here && seat.bet > 0; };
    const auto isLast = [&](auto& seat) { return seat.here && seat.id == table.last; };
    // All others had folded, and his line was lost before he was paid.
    const auto isLost = [&](auto& seat) {
        return seat.id == table.gettingUp ||
               (!seat.here && seat.id == table.last && services_.now - seat.leftAt < longestShow);
    };
    const bool hasLast = std::ranges::any_of(seats, isLast), hasLost = std::ranges::any_of(seats, isLost);
    const bool isOne = std::ranges::count_if(seats, isHere) == 1;
    // Who plays for the pot, as the room has it, and as its master may have seen it when somebody was just leaving.
    std::array<std::vector<bool>, 4> views;
    for (auto& seat : seats) {
        // Who is left alone wins, also when he has folded, or is about to go.
        const bool isIn = hasLast ? isLast(seat) : isOne ? isHere(seat) : plays(seat);
        auto before = seat;
        if (services_.now - seat.leftAt < longestShow) before.here = true, before.leaving = false;
        const bool wasIn = plays(before);
        views[0].push_back(isIn);
        views[1].push_back(isIn || (seat.here && wasIn));            // he still saw who was getting up
        views[2].push_back(hasLost ? isLost(seat) : isIn || wasIn);  // or who has lost his line since the end
    }
    // Everybody who could win it has given it up: it goes to who alone stays, or else to the master.
    const auto stays = [&](auto& seat) { return isHere(seat) && !seat.leaving; };
    const bool isUnclaimed = std::ranges::count(views[0], true) == 0, hasOne = std::ranges::count_if(seats, stays) == 1;
    for (std::size_t i = 0; i < seats.size(); ++i)
        views[3].push_back(!isUnclaimed ? views[0][i]
                           : hasOne     ? stays(seats[i])
                                        : seats[i].here && seats[i].user == table.master);
    table.last = table.gettingUp = {};
    std::array<std::vector<Share>, 4> shares;
    std::ranges::transform(views, shares.begin(), [&](auto& view) { return sharesOf(table, view); });

    auto text = fmt::format("a pot of {}", table.pot);
    if (game_ == GameType::TexasPoker) text += fmt::format(" and {}", fmt::join(table.open, " "));
    for (std::size_t i = 0; i < seats.size(); ++i) {
        auto& seat = seats[i];
        const auto gets = shares[0][i].gets;
        auto hand = fmt::format("has {}", fmt::join(seat.cards, " "));
        if (game_ == GameType::DiceTraditional) hand = fmt::format("has {}", seat.dice);
        if (seat.bet != 0)
            text += fmt::format("; {} bet {}, {}, and should get {}", who(seat.player), seat.bet,
                                views[0][i] ? hand
                                : seat.here ? "folded"
                                            : "left and " + hand,
                                gets);
        std::vector<std::int64_t> perhaps;
        for (auto& share : shares) {
            perhaps.push_back(share[i].gets - gets);
            perhaps.push_back(share[i].gets + share[i].perhaps - gets);
        }
        owes(seat.player, gets, std::move(perhaps));
        seat.bet = 0;
    }
    explains(text);
    std::erase_if(seats, [](auto& seat) { return !seat.here; });
    table.deck.clear();
}

// ---- a bank

void Referee::opensBank(Table& table, const RoomService::Participant& dealer) {
    voidsBets(table);
    table.dealer = dealer.playerId;
    table.dealing = dealer.id;
    table.dealersCards.clear();
    table.bank = table.pot;
    table.betAgainst = false;
    owes(table.dealer, -table.bank);
    explains(fmt::format("{} opens a bank of {}", who(table.dealer), table.bank));
}

// Who leaves the others alone with their bets loses it. The last one at the table pays commission, if he stays.
void Referee::closesBank(Table& table, bool isOpen) {
    const auto isHere = [&](auto& seat) { return seat.here; };
    const auto people = std::ranges::count_if(table.seats, isHere);
    const bool bDealerIsHere =
        std::ranges::any_of(table.seats, [&](auto& seat) { return seat.here && seat.id == table.dealing; });
    voidsBets(table);
    const bool bLost = isOpen && !bDealerIsHere && people > 0 && table.betAgainst;
    const bool isLast = people == (bDealerIsHere ? 1 : 0) && table.betAgainst;
    const auto tenth = isLast ? commission(table.bank) : 0;
    if (!bLost) owes(table.dealer, table.bank - (bDealerIsHere && isOpen ? tenth : 0), {bDealerIsHere ? 0 : -tenth});
    explains(fmt::format("{} {} a bank of {}", who(table.dealer), bLost ? "loses" : "takes home", table.bank));
    table.dealer.clear();
    table.bank = 0;
}

void Referee::voidsBets(Table& table) {
    for (auto& seat : table.seats)
        if (const auto bet = std::exchange(seat.bet, 0)) {
            owes(seat.player, bet);
            explains(fmt::format("{} should get back {} of a round that is void", who(seat.player), bet));
        }
}

std::int64_t Referee::winsOfBank(const Table& table, const Seat& seat) const {
    const auto& dealers = table.dealersCards;
    if (seat.cards.empty() || dealers.empty()) return 0;  // his bet came too late
    if (game_ != GameType::Blackjack) return wonOfDealer(seat.cards, dealers) * seat.bet;
    const int score = countedScore(game_, seat.cards), other = countedScore(game_, dealers);
    return ((score > other) - (score < other)) * seat.bet;
}

// When all have shown their hands, the better ones come first. Who was called early or has left did not wait for them.
std::int64_t Referee::dueBefore(const Table& table, const Seat& seat) const {
    std::int64_t due = 0;
    for (auto& other : table.seats)
        if (seat.here && seat.active && other.here && !other.leaving && other.bet > 0 &&
            countedScore(game_, other.cards) > countedScore(game_, seat.cards))
            due += std::max<std::int64_t>(winsOfBank(table, other), 0);
    return due;
}

// The bank pays as long as it lasts, and what it has left unpaid as soon as it wins something.
void Referee::settlesHand(Table& table, Seat& seat, bool isVoid, std::int64_t told) {
    const auto brings = [](const Seat& hand, std::int64_t won) {
        return won < 0 ? -std::min(-won - hand.bet, hand.money) : hand.bet + won;
    };
    // He may have told them and gone in one moment.
    if (!seat.here && seat.cards.empty() && told != seat.bet) seat.cards = table.dealt[seat.user];
    const auto hadToDraw = [&](const Seat& left) {
        return !left.here && left.bet > 0 && game_ == GameType::ShanKoeMee && left.cards.size() == 2 &&
               lastDigit(left.cards) <= 3;
    };
    if (hadToDraw(seat)) {
        Hand unseen = table.deck;  // is given to those who left, in that order, but for what was drawn too late
        for (auto& card : table.dealersCards) std::erase(unseen, card);
        for (auto& other : table.seats)
            for (auto& card : other.cards) std::erase(unseen, card);
        const auto earlier = std::ranges::count_if(
            table.seats, [&](auto& other) { return hadToDraw(other) && other.leftAt < seat.leftAt; });
        std::ranges::rotate(unseen, unseen.begin() + std::min<std::ptrdiff_t>(earlier, std::ssize(unseen)));
        auto drawn = std::ranges::find_if(unseen, [&](auto& card) {
            auto complete = seat;
            complete.cards.push_back(card);
            return brings(complete, winsOfBank(table, complete)) == told;
        });
        if (drawn == unseen.end()) drawn = unseen.begin();
        if (drawn != unseen.end()) seat.cards.push_back(*drawn);
    }
    const auto won = isVoid ? 0 : winsOfBank(table, seat);
    const auto paid = std::min(won, std::max<std::int64_t>(table.bank - dueBefore(table, seat), 0));
    const auto gets = brings(seat, paid);
    const auto bet = std::exchange(seat.bet, 0);
    explains(fmt::format("{} bet {}{}, has {} against {} of {}, and should get {}", who(seat.player), bet,
                         seat.here ? "" : " and left", fmt::join(seat.cards, " "), fmt::join(table.dealersCards, " "),
                         who(table.dealer), gets));
    owes(seat.player, gets);
    table.bank += bet - gets;
    if (paid < won) table.debts.emplace_back(seat.player, won - paid);
    if (won >= 0) return;
    for (auto& [player, debt] : table.debts) {
        const auto late = std::min(debt, table.bank);
        if (late <= 0) continue;
        owes(player, late);
        explains(fmt::format("{} gets {} that the bank had owed him", who(player), late));
        debt -= late;
        table.bank -= late;
    }
}

// ---- a room that has ended

void Referee::givesBack(Table& table) {
    for (auto& seat : table.seats) seat.here = false;
    if (!table.dealer.empty()) closesBank(table, false);
    for (auto& seat : table.seats) {
        if (seat.bet == 0) continue;
        owes(seat.player, seat.bet);
        explains(fmt::format("{} should get back {} from a table that is empty", who(seat.player), seat.bet));
    }
}
