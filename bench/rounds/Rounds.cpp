#include "bench/rounds/Rounds.h"

#include <fmt/format.h>
#include <gtest/gtest.h>
#include <malloc.h>

#include <algorithm>
#include <fstream>
#include <iostream>
#include <limits>
#include <map>

#include "client/core/OV_Config.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "online/backend/Accounts.h"

static constexpr double longestAnswer = 16;
static constexpr double longestRest = 110;     // of a round, without the time for answers
static constexpr double longestOutside = 120;  // before somebody sits again
static constexpr double longestPause = 200;    // between two rounds
static constexpr double longestWayOut = 200;   // of everybody, when all want to go
static constexpr double longestPayment = 15;   // until it has been asked for often enough
static constexpr double longestTries = 90;     // of a payment that was disturbed again and again
static constexpr double quiet = 0.5;           // without a payment on its way
static constexpr double longestSettling = 3;   // after the last hand against a dealer
static constexpr double mostGrowth = 0.1;      // MB for a round: the ledger and the rounds' records stay

// What is allocated: how much of that lies in memory is up to the system.
static double heldMegabytes() {
    const auto heap = mallinfo2();
    return static_cast<double>(heap.uordblks + heap.hblkhd) / (1 << 20);
}

Rounds::Rounds(GameType game, unsigned seed, Troubles troubles)
    : inTurn_(game == GameType::Tamrel || game == GameType::Tamrel_AllIns || game == GameType::TexasPoker),
      againstDealer_(game == GameType::ShanKoeMee || game == GameType::Blackjack),
      troubles_(troubles),
      chance_(seed),
      payments_(stage_.services.backEnd, chance_()) {
    if (troubles.house) stage_.restartsHouse();
    if (troubles.payments)
        stage_.services.instead = [this](int client, const WebRequest& request) {
            return payments_.meets(client, request);
        };
    Accounts(stage_.services.backEnd).ofDevice(OV_Config::KnownAs(Guest::deviceOf(0)), {.role = "moderator"});
    for (int i = 0; i < people; ++i) guests_.emplace_back(stage_, game, i, chance_());
}

// ---- the rounds

Guest* Rounds::witness() {
    for (auto& guest : guests_)
        if (guest.sight.seated && !guest.away) return &guest;
    return nullptr;
}

std::int64_t Rounds::pots() {
    std::map<std::string, std::int64_t> pots;
    for (bool away : {true, false})  // who is there knows better
        for (auto& guest : guests_)
            if (!guest.sight.room.empty() && guest.away == away) pots[guest.sight.room] = guest.sight.pot;
    std::int64_t sum = 0;
    for (auto& [room, pot] : pots) sum += pot;
    return sum;
}

// The money against a dealer is counted between two rounds, when no stake lies on a table.
void Rounds::looksAtBanks() {
    bool staked = false;
    for (auto& guest : guests_) staked |= !guest.sight.room.empty() && !guest.away && guest.sight.staked;
    if (staked == (unstakedSince_ == 0)) return;
    const bool settled = unstakedSince_ > 0 && stage_.now() - unstakedSince_ > longestSettling;
    unstakedSince_ = staked ? 0 : stage_.now();
    if (!staked)
        checkedBy_ = std::numeric_limits<double>::infinity();
    else if (checkedBy_ != 0)
        checkedBy_ = settled ? stage_.now() : 0;
}

void Rounds::begins() {
    if (story_.size() > 40) story_.erase(story_.begin(), story_.end() - 20);
    story_.push_back("round " + std::to_string(rounds_ + 1) + " begins");
    story_.back() += ", " + std::to_string(pots()) + " on the table";
    for (int i = 0; i < people; ++i)
        if (guest(i).sight.deals) story_.back() += ", " + std::to_string(i) + " deals";
    running_ = true;
    changedAt_ = stage_.now();
    asked_ = 0;
    if (!againstDealer_) checkedBy_ = stage_.now() + longestPayment;
    disturbs();
}

void Rounds::ends() {
    story_.push_back("it ends");
    running_ = false;
    changedAt_ = stage_.now();
    ++rounds_;
    showdowns_ += cardRound_ >= 4;
    if (oneOf(8) == 0) freezes(oneOf(people), oneOf(100) * 0.1, 3 + oneOf(14));  // over the payout
}

void Rounds::step() {
    stage_.advance(Stage::slice);
    for (std::size_t i = 0; i < events_.size(); ++i) {
        if (events_[i].at > stage_.now()) continue;
        const auto event = events_[i];
        events_.erase(events_.begin() + static_cast<std::ptrdiff_t>(i--));
        story_.push_back(std::to_string(event.who) + " " + event.what);
        event.happens(guest(event.who));
    }
    if (const auto told = payments_.told(); !told.empty()) story_.push_back(told);
    if (auto* seen = witness()) {
        cardRound_ = seen->sight.cardRound;
        if (seen->sight.running != running_) running_ ? ends() : begins();
    }
    if (againstDealer_) looksAtBanks();
    if (emptyingSince_ > 0)
        lookAtDoor();
    else
        checksTimes();
    checksMoney();
}

// ---- what must hold

void Rounds::fails(const std::string& why) {
    failed_ = true;
    std::string what = why + "\n";
    for (auto& line : story_) what += "  " + line + "\n";
    for (auto& guest : guests_) {
        const auto& s = guest.sight;
        what += "  room '" + s.room + "' seated " + std::to_string(s.seated) + " running " + std::to_string(s.running) +
                " asked " + std::to_string(s.asked) + " master " + std::to_string(s.master) + " cards " +
                std::to_string(s.cardRound) + " pot " + std::to_string(s.pot) + " away " + std::to_string(guest.away) +
                "\n";
    }
    what += "paid since the last check:\n";
    for (auto& p : stage_.services.backEnd.ledger(checkedLines_))
        what += "  " + p.player + " " + std::to_string(p.amount) + " " + p.type + " " + p.reason_primary + " " +
                p.reason_secondary + " " + p.note + "\n";
    ADD_FAILURE() << what;
    std::vector<Guest::Line> lines;
    for (auto& guest : guests_) lines.insert(lines.end(), guest.log.begin(), guest.log.end());
    std::ranges::stable_sort(lines, {}, &Guest::Line::at);
    std::ofstream log("build/rounds.log");  // what everybody's game has said
    for (auto& line : lines) log << fmt::format("{:.2f} {} {}\n", line.at, line.who, line.text);
}

void Rounds::checksTimes() {
    std::map<std::string, int> open;
    for (auto& guest : guests_) {
        const bool asked = guest.sight.asked && !guest.away;
        guest.askedFor = asked ? guest.askedFor + Stage::slice : 0;
        if (guest.askedFor > longestAnswer) fails("Somebody is asked for ever.");
        if (asked && ++open[guest.sight.room] > 1 && inTurn_) fails("Two are asked at once.");
        if (guest.outside > longestOutside && !guest.away) {
            guest.outside = 0;
            fails("Somebody finds no table.");
        }
    }
    if (!open.empty()) asked_ += Stage::slice;
    const double lasted = stage_.now() - changedAt_;
    if (running_ ? lasted - asked_ > longestRest : lasted > longestPause) {
        changedAt_ = stage_.now();
        fails(running_ ? "The round does not end." : "No round begins.");
    }
}

// What the rooms show has to lie in the house's purses. A payment is on its way for a moment: it counts what stands
// still.
void Rounds::checksMoney() {
    if (checkedBy_ == 0) return;
    coins_.reads();
    const auto& house = stage_.services.backEnd;
    const auto shown = pots();
    std::int64_t lying = 0;
    for (auto& purse : house.purses()) lying += purse.amount;
    since_ = shown == lying ? since_ + Stage::slice : 0;
    if (since_ < quiet && stage_.now() < checkedBy_ + (shown > lying ? longestPayment : 0)) return;
    if (shown > lying) fails(fmt::format("The rooms show {} coins, and {} lie there", shown, lying));
    unseen_ = std::max(unseen_, lying - shown);
    if (const auto made = house.all("credits") - coins_.given)
        fails(fmt::format("Coins were {}: {}", made < 0 ? "lost" : "made", made));
    for (auto& [whose, balance] : coins_.balances)
        if (balance < 0) fails(whose + " has " + std::to_string(balance));
    if (coins_.held != house.held("credits")) fails("The balances are not what the ledger says.");
    checkedLines_ = coins_.lines;
    checkedBy_ = since_ = 0;
}

// What has been left on a table, or aside for one.
std::string Rounds::left() {
    coins_.reads();
    std::string all;
    for (auto& [whose, balance] : coins_.balances)
        if (whose.ends_with("temporary_credits") && balance != 0)
            all += whose + " has " + std::to_string(balance) + "\n";
    for (auto& purse : stage_.services.backEnd.purses())
        if (purse.amount != 0) all += std::to_string(purse.amount) + " lie on " + purse.room + ", where nobody sits\n";
    return all;
}

void Rounds::lookAtDoor() {
    const double now = stage_.now();
    for (auto& guest : guests_) {
        if (guest.sight.room.empty() && !guest.away) continue;
        emptySince_ = now;
        if (now - emptyingSince_ > longestWayOut) return fails("Somebody does not come away from the table.");
    }
    if (now - emptySince_ < longestPayment) return;
    const auto things = left();
    if (!things.empty() && now - emptySince_ < longestTries) return;
    if (!things.empty()) fails(things);
    checkedBy_ = now;
    checksMoney();
    story_.push_back("everybody has gone");
    ++emptied_;
    for (auto& guest : guests_) guest.goesHome = false;
    emptyingSince_ = 0;
    changedAt_ = now;
    running_ = false;
}

void Rounds::plays(int rounds) {
    const auto begun = std::chrono::steady_clock::now();
    double early = 0;
    for (int told = 0; (rounds_ < rounds || emptyingSince_ > 0) && !failed_;) {
        step();
        if (rounds_ == told || rounds_ % 100) continue;
        told = rounds_;
        const std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - begun;
        const double megabytes = heldMegabytes();
        std::cout << rounds_ << " rounds, " << rounds_ / seconds.count() << " a second, " << megabytes << " MB"
                  << std::endl;
        if (early == 0) early = megabytes;
        EXPECT_LT(megabytes - early, mostGrowth * rounds_) << "Something is left of each round.";
    }
    for (empties(); emptyingSince_ > 0 && !failed_;) step();
}

void Rounds::report() {
    Guest::Done sum;
    for (auto& guest : guests_) {
        sum.raises += guest.done.raises;
        sum.allIns += guest.done.allIns;
        sum.folds += guest.done.folds;
        sum.timeOuts += guest.done.timeOuts;
        sum.leaves += guest.done.leaves;
    }
    std::cout << fmt::format(
        "{} rounds in {:.1f} hours at the table: {} raises, {} all-ins, {} folds, {} time-outs, {} leavers, {} "
        "showdowns, {} tables closed, {} times everybody went, {} times the house ended, {} coins kept by the house, "
        "up "
        "to {} lay where no room showed them\n{}",
        rounds_, stage_.now() / 3600, sum.raises, sum.allIns, sum.folds, sum.timeOuts, sum.leaves, showdowns_, closed_,
        emptied_, restarts_, stage_.services.backEnd.house("credits"), unseen_, payments_.counts());
}
