// Plays round after round with people who raise, fold, fall silent, leave and come back, and adds up all the money
// after each. The same game, number and seed play the same rounds.
#include <fmt/format.h>
#include <gtest/gtest.h>
#include <malloc.h>

#include <algorithm>
#include <deque>
#include <fstream>
#include <functional>
#include <iostream>
#include <limits>
#include <map>
#include <optional>

#include "bench/rounds/Guest.h"
#include "bench/rounds/bots.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/table/Box_Pause.h"
#include "tests/support/Coins.h"

static constexpr int people = 5;
static constexpr double longestAnswer = 16;
static constexpr double longestRest = 110;     // of a round, without the time for answers
static constexpr double longestOutside = 120;  // before somebody sits again
static constexpr double longestPause = 200;    // between two rounds
static constexpr double quiet = 0.5;           // without a payment on its way
static constexpr double longestSettling = 3;   // after the last hand against a dealer
static constexpr double mostGrowth = 0.1;      // MB for a round: the ledger and the rounds' records stay

// Hands at five times the stake, on their way to the bank of a dealer who is lost.
static constexpr std::int64_t mostOnItsWay = 2500;

// What is allocated: how much of that lies in memory is up to the system.
static double heldMegabytes() {
    const auto heap = mallinfo2();
    return static_cast<double>(heap.uordblks + heap.hblkhd) / (1 << 20);
}

static bool failed() { return testing::UnitTest::GetInstance()->ad_hoc_test_result().Failed(); }

class Rounds {
public:
    Rounds(GameType game, unsigned seed)
        : inTurn_(game == GameType::Tamrel || game == GameType::Tamrel_AllIns || game == GameType::TexasPoker),
          againstDealer_(game == GameType::ShanKoeMee || game == GameType::Blackjack),
          chance_(seed) {
        stage_.services.instead = [this](int, const WebRequest& request) { return refuses(request); };
        for (int i = 0; i < people; ++i) guests_.emplace_back(stage_, game, i, chance_());
    }

    void plays(int rounds);
    void report();

private:
    // Something that happens to somebody in the middle of a round.
    struct Event {
        double at;
        int who;
        const char* what;
        std::function<void(Guest&)> happens;
    };

    void step();
    void begins();
    void ends();
    void disturbs();
    void happens(double in, int who, const char* what, std::function<void(Guest&)>);
    std::optional<BackEnd::Answer> refuses(const WebRequest&);
    Guest* witness();
    std::int64_t pots();
    void looksAtBanks();
    void checksTimes();
    void checksMoney();
    void fails(const std::string& why);
    int oneOf(int n) { return static_cast<int>(chance_() % static_cast<unsigned>(n)); }

    const bool inTurn_;  // else all may be asked at the same time
    const bool againstDealer_;
    std::mt19937 chance_;
    Stage stage_;
    std::deque<Guest> guests_;
    std::vector<Event> events_;
    std::vector<std::string> story_;                // of this round and the one before
    std::map<std::string, std::int64_t> banks_;     // by room
    std::map<std::string, std::int64_t> forfeits_;  // banks since the last check, by dealer or room
    std::int64_t late_ = 0;  // stakes of a void round, on their way back to people whose line was silent
    double unstakedSince_ = 0;
    Coins coins_{stage_.services.backEnd};

    int rounds_ = 0, showdowns_ = 0, leavers_ = 0, refused_ = 0;
    bool running_ = false;
    double changedAt_ = 0;  // when a round has begun or ended
    double asked_ = 0;      // seconds of it that somebody had for an answer
    int cardRound_ = 0;
    std::int64_t all_ = 0;  // coins, at the last check; none but those from outside
    int payouts_ = 0;
    std::int64_t checkedLines_ = 0;
    double checkedBy_ = 0;  // 0: nothing to check
    double since_ = 0;      // seconds that the sum has been right
};

// ---- what happens to people

void Rounds::happens(double in, int who, const char* what, std::function<void(Guest&)> happens) {
    events_.push_back({stage_.now() + in, who, what, std::move(happens)});
}

void Rounds::disturbs() {
    const int who = oneOf(people);
    auto& guest = guests_[static_cast<std::size_t>(who)];
    if (guest.sight.room.empty() || guest.away) return;
    const double in = oneOf(600) * 0.1;
    const auto isBack = [](Guest& g) { g.away = false; };
    switch (oneOf(12)) {
        case 0:
            return happens(in, who, "leaves",
                           [](Guest& g) { g.phone.does([] { PhotonNetworkManager::LeaveTable(); }); });
        case 1:
            return happens(in, who, "wants to leave after the round",
                           [](Guest& g) { g.phone.does([] { Box_Pause::instance()->onQuitGame(); }); });
        case 2:
            return happens(in, who, "closes the game", [](Guest& g) {
                g.phone.restarts();
                g.plays();
            });
        case 3:
        case 4: {
            const double silence = oneOf(2) ? 1 + oneOf(5) : 12 + oneOf(10);
            happens(in, who, "loses the connection", [this](Guest& g) {
                // What he, as master, has charged for a dealer may never reach the bank.
                if (g.sight.master) forfeits_.emplace("a silent master", 0);
                g.away = true;
                g.phone.losesConnection();
            });
            happens(in + silence, who, "has it again", [](Guest& g) { g.phone.losesConnection(false); });
            return happens(in + silence + 1, who, "goes on", isBack);
        }
        case 5:
        case 6: {
            const double absence = oneOf(2) ? 1 + oneOf(15) : 21 + oneOf(10);
            happens(in, who, "puts the game aside", [](Guest& g) {
                g.away = true;
                g.phone.sleeps();
            });
            return happens(in + absence, who, "takes it up again", [](Guest& g) {
                g.phone.wakes();
                g.away = false;
            });
        }
        default:
            return;
    }
}

std::optional<BackEnd::Answer> Rounds::refuses(const WebRequest& request) {
    if (request.body.find("bet_") == std::string::npos || oneOf(120)) return {};
    ++refused_;
    const bool unanswered = oneOf(2) == 0;
    story_.push_back(unanswered ? "a payment is not answered" : "a payment is refused");
    return BackEnd::Answer{unanswered ? 0 : 402, "{}"};
}

// ---- the rounds

Guest* Rounds::witness() {
    for (auto& guest : guests_)
        if (guest.sight.seated && !guest.away) return &guest;
    return nullptr;
}

std::int64_t Rounds::pots() {
    std::map<std::string, std::int64_t> pots;
    for (auto& guest : guests_)
        if (!guest.sight.room.empty() && !guest.away) pots[guest.sight.room] = guest.sight.pot;
    std::int64_t sum = 0;
    for (auto& [room, pot] : pots) sum += pot;
    return sum;
}

// The money against a dealer is counted between two rounds, when no stake lies on a table. Who deals and leaves others
// there, or is the last to go, leaves his bank to the house.
void Rounds::looksAtBanks() {
    std::map<std::string, std::int64_t> open;
    bool staked = false;
    for (auto& guest : guests_) {
        const auto& sight = guest.sight;
        forfeits_.merge(std::exchange(guest.forfeits, {}));
        if (sight.room.empty()) continue;
        open.emplace(sight.room, banks_[sight.room]);
        if (guest.away) continue;
        staked |= sight.staked;
        open[sight.room] = sight.pot;
    }
    for (auto& [room, bank] : std::exchange(banks_, open))
        if (!open.contains(room)) forfeits_.emplace(room, bank);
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
        if (auto& guest = guests_[static_cast<std::size_t>(i)];
            !guest.sight.dealer.empty() && guest.phone.does([] { return rooms().me()->userId; }) == guest.sight.dealer)
            story_.back() += ", " + std::to_string(i) + " deals";
    running_ = true;
    changedAt_ = stage_.now();
    asked_ = 0;
    if (!againstDealer_) checkedBy_ = stage_.now() + 10;
    disturbs();
}

void Rounds::ends() {
    story_.push_back("it ends");
    running_ = false;
    changedAt_ = stage_.now();
    ++rounds_;
    showdowns_ += cardRound_ >= 4;
}

void Rounds::step() {
    stage_.advance(Stage::slice);
    for (std::size_t i = 0; i < events_.size(); ++i) {
        if (events_[i].at > stage_.now()) continue;
        const auto event = events_[i];
        events_.erase(events_.begin() + static_cast<std::ptrdiff_t>(i--));
        story_.push_back(std::to_string(event.who) + " " + event.what);
        event.happens(guests_[static_cast<std::size_t>(event.who)]);
    }
    if (auto* seen = witness()) {
        cardRound_ = seen->sight.cardRound;
        if (seen->sight.running != running_) running_ ? ends() : begins();
    }
    if (againstDealer_) looksAtBanks();
    checksTimes();
    checksMoney();
}

// ---- what must hold

void Rounds::fails(const std::string& why) {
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

// A payment is on its way for a moment: the sum counts when it stands still.
void Rounds::checksMoney() {
    if (checkedBy_ == 0) return;
    coins_.reads();
    const auto now = coins_.all(pots());
    std::int64_t forfeited = 0;
    for (auto& [whose, bank] : forfeits_) forfeited += bank + mostOnItsWay;
    const auto rounded = coins_.payouts - payouts_;
    const bool right = now <= all_ + rounded + late_ && now >= all_ - rounded - forfeited;
    since_ = right ? since_ + Stage::slice : 0;
    const bool exact = forfeits_.empty();  // else a payment on its way is not told from a lost bank
    if ((since_ < quiet || !exact) && stage_.now() < checkedBy_) return;
    if (!right) fails("Coins were " + std::string(now < all_ ? "lost: " : "made: ") + std::to_string(now - all_));
    for (auto& [whose, balance] : coins_.balances)
        if (balance < 0) fails(whose + " has " + std::to_string(balance));
    if (coins_.held != stage_.services.backEnd.held("credits")) fails("The balances are not what the ledger says.");
    all_ = now;
    payouts_ = coins_.payouts;
    checkedLines_ = coins_.lines;
    checkedBy_ = since_ = 0;
    late_ = exact ? 0 : people * 100;
    forfeits_.clear();
}

void Rounds::plays(int rounds) {
    const auto begun = std::chrono::steady_clock::now();
    double early = 0;
    for (int told = 0; rounds_ < rounds && !failed();) {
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
}

void Rounds::report() {
    Guest::Done sum;
    for (auto& guest : guests_) {
        sum.raises += guest.done.raises;
        sum.allIns += guest.done.allIns;
        sum.folds += guest.done.folds;
        sum.timeOuts += guest.done.timeOuts;
        leavers_ += guest.done.leaves;
    }
    std::cout << rounds_ << " rounds in " << stage_.now() / 3600 << " hours at the table: " << sum.raises << " raises, "
              << sum.allIns << " all-ins, " << sum.folds << " folds, " << sum.timeOuts << " time-outs, " << leavers_
              << " leavers, " << refused_ << " refused requests, " << showdowns_ << " showdowns, " << coins_.commission
              << " coins of commission\n";
}

int main(int count, char** words) {
    const bool bots = count > 2 && std::string_view(words[1]) == "bots";
    GameType game = GameType::Tamrel;
    const int rounds = count > 2 ? std::atoi(words[2]) : 100;
    if (count > 4 || (!bots && rounds < 1) || (count > 1 && !parse(words[bots ? 2 : 1], game))) {
        std::cerr << "rounds [GAME [ROUNDS [SEED]]]\nrounds bots GAME [HOURS]\n";
        return 2;
    }
    int silent = 1;
    testing::InitGoogleTest(&silent, words);
    if (bots) return letBotsPlay(words[2], count > 3 ? std::atof(words[3]) : 1) && !failed() ? 0 : 1;
    Rounds table(game, count > 3 ? static_cast<unsigned>(std::atoi(words[3])) : 1);
    table.plays(rounds);
    table.report();
    return failed() ? 1 : 0;
}
