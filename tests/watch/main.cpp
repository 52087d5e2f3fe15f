// The game played by itself, through the screens that a person taps: one line for each round, and at the end whether
// all the money adds up. What a person could not see or tap fails it.
#include <gtest/gtest.h>

#include <iostream>
#include <numeric>

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "tests/support/Phone.h"

static constexpr int bots = 3;
static constexpr double longestRound = 600;

struct Wish {
    int rounds = 3;
    std::string game = "Tamrel";
};

static bool understood(int count, char** words, Wish& wish) {
    for (int i = 1; i + 1 < count; i += 2) {
        const std::string_view word = words[i];
        if (word == "--watch")
            wish.rounds = std::atoi(words[i + 1]);
        else if (word == "--game")
            wish.game = words[i + 1];
        else
            return false;
    }
    GameType game;
    return count % 2 == 1 && wish.rounds > 0 && parse(wish.game, game);
}

static bool failed() { return testing::UnitTest::GetInstance()->ad_hoc_test_result().Failed(); }

// The hub's tile of a game: two have a name of their own, the others are told apart by their order.
static void choosesGame(Phone& me, const std::string& game) {
    if (game == "Tamrel") return me.taps("btnTamrel");
    if (game == "Tamrel_AllIns") return me.taps("btnTamrelAllIns");
    const char* const others[] = {"TexasPoker", "ShanKoeMee", "Blackjack", "BuuGyi", "KoeMee", "DiceTraditional"};
    me.taps("btnGames", static_cast<int>(std::find(std::begin(others), std::end(others), game) - std::begin(others)));
}

// Answers whatever the table asks; mostly it goes along.
static void answers(Phone& me) {
    struct Answer {
        const char* button;
        int weight;
    };
    static constexpr Answer all[] = {{"btnAccept", 8}, {"btnRaiseDouble", 1}, {"btnFold", 1},   {"btnPlaceBet", 9},
                                     {"btnCheck", 5},  {"btnDraw", 3},        {"btnCallAll", 5}};
    std::vector<Answer> open;
    for (auto& answer : all)
        if (me.couldTap(answer.button)) open.push_back(answer);
    if (open.empty()) return;
    const int sum = std::accumulate(open.begin(), open.end(), 0, [](int s, auto& a) { return s + a.weight; });
    int chosen = me.does([sum] { return client().randomInt(0, sum); });
    for (auto& answer : open)
        if ((chosen -= answer.weight) < 0) return me.taps(answer.button);
}

// Every coin there is: with the players, in the pot, or kept by the house as its tenth of what was won. Bots who run
// low are given some.
static std::int64_t allCoins(Phone& me) {
    const auto& backEnd = me.stage().services.backEnd;
    std::int64_t sum = backEnd.held("credits") + me.does([] {
        return PhotonUtility::GetRoomProperties<std::int64_t>(PhotonEnums::Room::BankMoney);
    });
    for (auto& payment : backEnd.ledger()) {
        if (!payment.type.ends_with("credits")) continue;  // a stake held for the all-in form included
        if (payment.reason_secondary == "won_round") sum += payment.amount / 9;
        if (payment.reason_primary.starts_with("ai_low")) sum -= payment.amount;
    }
    return sum;
}

static bool playing(Phone& me) {
    return me.does(
        [] { return rooms().inRoom() && !PhotonUtility::GetRoomProperties<bool>(PhotonEnums::Room::RoundCompleted); });
}

static std::int64_t coins(Phone& me) {
    return me.does([] { return GlobalVariables::Player().credits; });
}

int main(int count, char** words) {
    Wish wish;
    if (!understood(count, words, wish)) {
        std::cerr << "play --watch ROUNDS [--game NAME]\n";
        return 2;
    }
    int silent = 1;
    testing::InitGoogleTest(&silent, words);

    Stage stage;
    std::deque<Phone> others;
    for (int i = 0; i < bots; ++i) {
        Phone::Options bot;
        bot.bot = wish.game;
        others.emplace_back(stage, bot);
    }
    Phone me(stage, {.scene = "PreSplashMenu"});
    me.waitsForObject("btnLoginGuest", 60);
    me.taps("btnLoginGuest");
    me.settlesIn();
    choosesGame(me, wish.game);
    me.taps("btnItem");
    me.waitsUntil([] { return rooms().inRoom() && rooms().players().size() > 1; }, 120);
    if (!failed())
        std::cout << "Sat down with " << me.does([] { return rooms().players().size() - 1; }) << " others.\n";

    const auto all = allCoins(me);
    for (int round = 1; round <= wish.rounds && !failed(); ++round) {
        const auto before = coins(me);
        for (double until = stage.now() + longestRound; !playing(me) && stage.now() < until;) me.waits(0.5);
        for (double until = stage.now() + longestRound; playing(me) && !failed();) {
            answers(me);
            me.waits(0.5);
            if (stage.now() > until) ADD_FAILURE() << "The round does not end.";
        }
        // The pot is shared out. A tenth of it cannot be told to the last coin from what was paid.
        for (double until = stage.now() + 15; std::abs(allCoins(me) - all) > round && stage.now() < until;) me.waits(0.5);
        std::cout << "Round " << round << ": " << before << " -> " << coins(me) << " coins\n";
        EXPECT_NEAR(double(allCoins(me)), double(all), round) << "Coins were lost or made.";
    }
    me.picture("watch");
    std::cout << (failed() ? "Something went wrong.\n" : "All the money adds up.\n");
    return failed() ? 1 : 0;
}
