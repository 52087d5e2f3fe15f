/*
 * Plays card rounds with a group of simulated guests on a simulated clock and checks that the game
 * keeps its times and its money. plays() calls step() again and again; that moves the clock by one
 * slice, lets due events happen, and takes from one guest's view whether a round has begun or
 * ended. Time limits are checked in each step unless the guests are on their way out, and the
 * ledger when a round ends. While emptyingSince_ is above 0, lookAtDoor() waits until everybody
 * has gone and then compares what is left. A broken rule goes through fails(), which ends the run,
 * but a finding of the referee is merely counted.
 */
#include "bench/rounds/Rounds.h"

#include <fmt/format.h>
#include <gtest/gtest.h>
#include <malloc.h>

#include <algorithm>
#include <fstream>
#include <iostream>
#include <map>

#include "client/core/OV_Config.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "online/backend/Accounts.h"

// The times are seconds of the stage's clock, not of the real one.
static constexpr double longestAnswer = 16;
static constexpr double longestRest = 110;     // of a round, without the time for answers
static constexpr double longestOutside = 120;  // before somebody sits again
static constexpr double longestPause = 200;    // between two rounds
static constexpr double longestWayOut = 200;   // of everybody, when all want to go
static constexpr double longestTries = 100;    // of a payment that was disturbed again and again
static constexpr double longestRefresh = 50;   // until the hub shows what was won at a table that he has left
static constexpr double mostGrowth = 0.1;      // MB for a round: the ledger and the rounds' records stay

// What is allocated: how much of that lies in memory is up to the system.
static double heldMegabytes() {
    // uordblks leaves out the big blocks that malloc maps on their own, so hblkhd is added.
    const auto heap = mallinfo2();
    return static_cast<double>(heap.uordblks + heap.hblkhd) / (1 << 20);
}

Rounds::Rounds(GameType game, unsigned seed, Troubles troubles)
    : game_(game),
      inTurn_(game == GameType::Tamrel || game == GameType::Tamrel_AllIns || game == GameType::TexasPoker),
      troubles_(troubles),
      chance_(seed),
      payments_(stage_.services.backEnd, chance_()),
      referee_(game, stage_.services) {
    // While a round runs, it counts as the next one: with 7 ended and one running this gives 8,
    // and it stays 8 after ends(), until another begins. The lambda keeps this, so the object has
    // to stay where it is.
    stage_.watcher = [this] { referee_.looks(rounds_ + running_); };  // also while a phone starts
    if (troubles.house) {
        stage_.restartsHouse();
        referee_.listens();
    }
    if (troubles.payments)
        stage_.services.instead = [this](int client, const WebRequest& request) {
            // Clients count from 1 and guests from 0. A number above people is taken for the last
            // guest.
            const auto& sender = guest(std::min(client, people) - 1);
            if (sender.away || sender.deaf) return std::optional<BackEnd::Answer>();  // troubles enough
            return payments_.meets(client, request);
        };
    // players_ and guests_ are filled together, so one index means the same person in both. Each
    // guest draws his seed from chance_, so another order of draws gives other rounds for the same
    // seed.
    for (int i = 0; i < people; ++i) {
        const auto device = OV_Config::KnownAs(Guest::deviceOf(i));
        players_.push_back(
            Accounts(stage_.services.backEnd).ofDevice(device, {.role = i == 0 ? "moderator" : "player"}));
        referee_.names[players_.back()] = "#" + std::to_string(i);
        guests_.emplace_back(stage_, game, i, chance_());
    }
}

// ---- the rounds

// At the table with the most people: one who waits alone at another sees no round.
Guest* Rounds::witness() {
    Guest* best = nullptr;
    std::ptrdiff_t most = 0;
    for (auto& guest : guests_) {
        // The count includes the guest himself, so one who sits alone can still be chosen. Of
        // equal tables the first found stays.
        const auto people =
            std::ranges::count_if(guests_, [&](auto& other) { return other.sight.room == guest.sight.room; });
        if (!guest.sight.seated || guest.away || guest.deaf || people <= most) continue;
        best = &guest;
        most = people;
    }
    return best;
}

void Rounds::says(const std::string& what) {
    story_.emplace_back(stage_.now(), what);
    if (story_.size() > 200) story_.pop_front();
}
std::string Rounds::story(double from, double to) const {
    std::string all;
    for (auto& [at, what] : story_)
        if (at >= from && at <= to) all += fmt::format("\n    {:.1f} {}", at, what);
    return all;
}

void Rounds::begins() {
    auto what = fmt::format("round {} begins", rounds_ + 1);
    for (int i = 0; i < people; ++i)
        if (guest(i).sight.deals) what += fmt::format(", #{} deals", i);
    says(what);
    running_ = true;
    changedAt_ = stage_.now();
    // Time for answers is taken off the length of this round alone, so it starts again from 0.
    asked_ = 0;
    disturbs();
}

void Rounds::ends() {
    says("it ends");
    running_ = false;
    changedAt_ = stage_.now();
    ++rounds_;
    // step() has set cardRound_ from the witness just before, so this is the stage at which the
    // round was seen to end.
    showdowns_ += cardRound_ >= 4;
    checksMoney();
    disturbsPause();
}

void Rounds::step() {
    stage_.advance(Stage::slice);
    for (std::size_t i = 0; i < events_.size(); ++i) {
        if (events_[i].at > stage_.now()) continue;
        // A copy, because the erase below removes the element before it is used. At i = 0 the i--
        // wraps round to the largest value, and the loop's ++i brings it back to 0, so that no
        // event is skipped.
        const auto event = events_[i];
        events_.erase(events_.begin() + static_cast<std::ptrdiff_t>(i--));
        says(fmt::format("#{} {}", event.who, event.what));
        event.happens(guest(event.who));
    }
    if (const auto told = payments_.told(); !told.empty()) says(told);
    // With no witness the round keeps its last known state, and it neither begins nor ends.
    if (auto* seen = witness()) {
        cardRound_ = seen->sight.cardRound;
        if (seen->sight.running != running_) running_ ? ends() : begins();
    }
    asksReferee(longestTries);
    if (emptyingSince_ > 0)
        lookAtDoor();
    else
        checksTimes();
}

// ---- what must hold

void Rounds::fails(const std::string& why) {
    // ADD_FAILURE() does not stop the test; this flag is what ends the loops in plays().
    failed_ = true;
    std::string what = why + story(stage_.now() - 300, stage_.now()) + "\n";
    for (auto& guest : guests_) {
        const auto& s = guest.sight;
        what += "  room '" + s.room + "' seated " + std::to_string(s.seated) + " running " + std::to_string(s.running) +
                " asked " + std::to_string(s.asked) + " master " + std::to_string(s.master) + " cards " +
                std::to_string(s.cardRound) + " away " + std::to_string(guest.away) + "\n";
    }
    what += "paid since the last check:\n";
    for (auto& p : stage_.services.backEnd.ledger(checkedLines_))
        what += "  " + p.player + " " + std::to_string(p.amount) + " " + p.type + " " + p.reason_primary + " " +
                p.reason_secondary + " " + p.note + "\n";
    ADD_FAILURE() << what;
    writesLog();
}

// What everybody's game has said.
void Rounds::writesLog() {
    std::vector<Guest::Line> lines;
    for (auto& guest : guests_) lines.insert(lines.end(), guest.log.begin(), guest.log.end());
    // Stable, so that lines of one guest with the same time stay in the order in which he wrote
    // them.
    std::ranges::stable_sort(lines, {}, &Guest::Line::at);
    std::ofstream log("build/rounds.log");
    for (auto& line : lines) log << fmt::format("{:.2f} {} {}\n", line.at, line.who, line.text);
}

void Rounds::checksTimes() {
    std::map<std::string, int> open;
    for (auto& guest : guests_) {
        const bool asked = guest.sight.asked && !guest.away && !guest.deaf;
        guest.askedFor = asked ? guest.askedFor + Stage::slice : 0;
        if (guest.askedFor > longestAnswer) fails("Somebody is asked for ever.");
        // inTurn_ stands last so that open is filled in the other games too; asked_ below depends
        // on it.
        if (asked && ++open[guest.sight.room] > 1 && inTurn_) fails("Two are asked at once.");
        if (guest.outside > longestOutside && !guest.away) {
            guest.outside = 0;
            fails("Somebody finds no table.");
        }
    }
    // One slice, however many are asked at once. A round that has lasted 150 s, with somebody
    // asked for 60 of them, counts as 90 and is within longestRest.
    if (!open.empty()) asked_ += Stage::slice;
    const double lasted = stage_.now() - changedAt_;
    if (running_ ? lasted - asked_ > longestRest : lasted > longestPause) {
        changedAt_ = stage_.now();
        fails(running_ ? "The round does not end." : "No round begins.");
    }
}

void Rounds::checksMoney() {
    coins_.reads();
    const auto& house = stage_.services.backEnd;
    // More in all accounts than was given means coins were made, less means they were lost.
    if (const auto made = house.all("credits") - coins_.given)
        fails(fmt::format("Coins were {}: {}", made < 0 ? "lost" : "made", made));
    for (auto& [whose, balance] : coins_.balances)
        if (balance < 0) fails(whose + " has " + std::to_string(balance));
    if (coins_.held != house.held("credits")) fails("The balances are not what the ledger says.");
    // Last, so that a failure above still lists the ledger lines since the previous check.
    checkedLines_ = coins_.lines;
}

void Rounds::asksReferee(double patience) {
    // This does not set failed_: the rounds go on, and wrong_ counts the findings for report().
    for (auto& found : referee_.findings(patience)) {
        ++wrong_;
        ADD_FAILURE() << nameOf(game_) << ": " << found.text
                      << "\n  Meanwhile:" << story(found.since - 60, found.since + 30);
        writesLog();
    }
}

// What has been left on a table, or aside for one.
std::string Rounds::left() {
    // An empty result means that nothing is left.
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
    if (tablet_) emptySince_ = now;
    for (auto& guest : guests_) {
        if (guest.sight.room.empty() && !guest.away) continue;
        // Moves on as long as anybody is still inside, so now - emptySince_ is how long all have
        // been out.
        emptySince_ = now;
        if (now - emptyingSince_ > longestWayOut) return fails("Somebody does not come away from the table.");
    }
    if (now - emptySince_ < longestRefresh) return;
    const auto things = left();
    // Coins left over or a referee who disagrees may still be put right by a late payment, so this
    // waits on. After 60 s it returns, after 100 s it judges what it finds.
    if (!(things.empty() && referee_.agrees()) && now - emptySince_ < longestTries) return;
    if (!things.empty()) fails(things);
    asksReferee(0);
    checksMoney();
    for (int i = 0; i < people; ++i) {
        const auto shown = guest(i).sight.coins, has = balanceOf(i);
        // The hub needs time to show a late payment. For one who left at 1000, a last payment at
        // 1030 is compared, but one at 1045 is not, as it came after 1040.
        const bool isSeen = referee_.paidAt(players_[i]) < guest(i).leftAt + longestRefresh - 10;
        if (isSeen && shown >= 0 && shown != has)
            fails(fmt::format("#{} reads {} coins in the hub and has {}", i, shown, has));
    }
    says("everybody has gone");
    ++emptied_;
    for (auto& guest : guests_) guest.goesHome = false;
    emptyingSince_ = 0;
    changedAt_ = now;
    // Nobody may have been left to see the last round end. If this stayed true, step() would miss
    // the beginning of the next one.
    running_ = false;
}

// Sums both purses as they stood at the last coins_.reads(), which the caller has to see to.
std::int64_t Rounds::balanceOf(int who) {
    const auto& player = players_[who];
    return coins_.balances[player + " credits"] + coins_.balances[player + " temporary_credits"];
}

// The number is a total for this object, not that many more: after 100 rounds, plays(100) adds
// none. Once it is reached, everybody is sent home and the steps go on until that is done.
void Rounds::plays(int rounds) {
    const auto begun = std::chrono::steady_clock::now();
    double early = 0;
    for (int told = 0; (rounds_ < rounds || emptyingSince_ > 0) && !failed_;) {
        step();
        // Many steps pass between two rounds; told keeps the same hundred from being printed in
        // each of them.
        if (rounds_ == told || rounds_ % 100) continue;
        told = rounds_;
        const std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - begun;
        const double megabytes = heldMegabytes();
        std::cout << rounds_ << " rounds, " << rounds_ / seconds.count() << " a second, " << megabytes << " MB"
                  << std::endl;
        if (early == 0) early = megabytes;
        // Measured from the first hundred on, when everything has been set up once. At 300 rounds
        // up to 30 MB more than at 100 are allowed.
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
    // The hours are those of the stage's clock, so 7200 s are 2.0 however fast the run was.
    std::cout << fmt::format(
        "{} rounds in {:.1f} hours at the table: {} raises, {} all-ins, {} folds, {} time-outs, {} leavers, {} "
        "showdowns, {} tables closed, {} times everybody went, {} times the house ended, {} coins kept by the house, "
        "{} times somebody had not what was his\n{}",
        rounds_, stage_.now() / 3600, sum.raises, sum.allIns, sum.folds, sum.timeOuts, sum.leaves, showdowns_, closed_,
        emptied_, restarts_, stage_.services.backEnd.house("credits"), wrong_, payments_.counts());
}
