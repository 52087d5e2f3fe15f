// The game played by itself, through the screens that a person taps: one line for each round, and at the end whether
// all the money adds up. What a person could not see or tap fails it.
#include <gtest/gtest.h>

#include <iostream>
#include <numeric>
#include <random>

#include "client/account/PlayerUtility.h"
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/text/Localisation.h"
#include "tests/support/Coins.h"
#include "tests/support/Phone.h"

static constexpr int bots = 3;
static constexpr double longestRound = 600;

struct Wish {
    int rounds = 3;
    std::string game = "Tamrel";
    unsigned chance = std::random_device()() % 10000;  // the same number plays the same rounds again
};

static bool understood(int count, char** words, Wish& wish) {
    for (int i = 1; i + 1 < count; i += 2) {
        const std::string_view word = words[i];
        if (word == "--watch")
            wish.rounds = std::atoi(words[i + 1]);
        else if (word == "--game")
            wish.game = words[i + 1];
        else if (word == "--chance")
            wish.chance = static_cast<unsigned>(std::atoi(words[i + 1]));
        else
            return false;
    }
    return count % 2 == 1 && wish.rounds > 0 && gameNamed(wish.game).type == wish.game;
}

static bool failed() { return testing::UnitTest::GetInstance()->ad_hoc_test_result().Failed(); }

// The hub's tile of a game: two have a name of their own, the others are told apart by what is written on them.
static void choosesGame(Phone& me, const std::string& game) {
    if (game == "Tamrel") return me.taps("btnTamrel");
    if (game == "Tamrel_AllIns") return me.taps("btnTamrelAllIns");
    const auto title = me.does([&] { return translated("ID_Game_" + (game.starts_with("Dice") ? "Dice" : game)); });
    for (int i = 0; i < 5 && !me.couldTap(title); ++i) {
        me.drags({540, 900}, {540, 1200});
        me.waits(1);  // the list rolls on
    }
    me.taps(title);
}

struct Answer {
    const char* button;
    int weight;
    const char* with = nullptr;  // never seen without this one
};

// Answers whatever the table asks; mostly it goes along. A question has all of its buttons, but for those that the
// rules may switch off: who misses one for a second reaches for it, which fails and names it.
class Answers {
public:
    void gives(Phone& me) {
        std::vector<const Answer*> open;
        for (auto& answer : all)
            if (me.couldTap(answer.button)) open.push_back(&answer);
        const char* missing = nullptr;
        for (auto* seen : open)
            if (seen->with && !me.couldTap(seen->with)) missing = seen->with;
        missed_ = missing ? missed_ + 1 : 0;
        if (missed_ > 2) return me.taps(missing);
        if (open.empty() || missing) return;
        const int sum = std::accumulate(open.begin(), open.end(), 0, [](int s, auto* a) { return s + a->weight; });
        int chosen = me.does([sum] { return client().randomInt(0, sum); });
        for (auto* answer : open)
            if ((chosen -= answer->weight) < 0) return me.taps(answer->button);
    }

private:
    static constexpr Answer all[] = {{"btnAccept", 8, "btnFold"},
                                     {"btnRaiseDouble", 1, "btnAccept"},
                                     {"btnFold", 1},
                                     {"btnPlaceBet", 9, "btnFold"},
                                     {"btnCheck", 5},
                                     {"btnDraw", 3},
                                     {"btnCallAll", 5},
                                     {"btnRoll", 9}};
    int missed_ = 0;
};

// Every coin there is: with the players, on the tables, or kept by the house.
static std::int64_t allCoins(Phone& me) {
    const auto& house = me.stage().services.backEnd;
    return house.all("credits") - Coins(house).given;
}

static bool playing(Phone& me) {
    return me.does([] { return rooms().inRoom() && !RoomKey::RoundCompleted(); });
}

static bool sits(Phone& me) {
    return me.does([] { return rooms().inRoom(); });
}

static std::int64_t coins(Phone& me) { return me.does(PlayerUtility::GetPlayerCreditsLeft); }

int main(int count, char** words) {
    Wish wish;
    if (!understood(count, words, wish)) {
        std::cerr << "play --watch ROUNDS [--game NAME] [--chance NUMBER]\n";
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
    const auto deals = [&](Phone& phone, unsigned number) {
        phone.does([&] { client().random.seed(wish.chance + number); });
    };
    deals(me, 0);
    for (unsigned i = 0; i < bots; ++i) deals(others[i], i + 1);
    me.waitsForObject("btnLoginGuest", 60);
    me.taps("btnLoginGuest");
    me.settlesIn();
    choosesGame(me, wish.game);
    me.taps("btnItem");
    me.waitsUntil([] { return rooms().inRoom() && rooms().players().size() > 1; }, 120);
    if (!failed())
        std::cout << "Sat down with " << me.does([] { return rooms().players().size() - 1; }) << " others.\n";

    Answers answers;
    const auto all = allCoins(me);
    for (int round = 1; round <= wish.rounds && !failed(); ++round) {
        const auto before = coins(me);
        for (double until = stage.now() + longestRound; sits(me) && !playing(me) && stage.now() < until;) me.waits(0.5);
        if (!sits(me)) {
            EXPECT_LT(before, me.does([] { return game().stakesToStay * GlobalVariables::MinBetAmount; }));
            std::cout << before << " coins are too few for another round.\n";
            break;
        }
        for (double until = stage.now() + longestRound; playing(me) && !failed();) {
            answers.gives(me);
            me.waits(0.5);
            if (stage.now() > until) ADD_FAILURE() << "The round does not end.";
        }
        me.waits(12);  // the pot is shared out
        std::cout << "Round " << round << ": " << before << " -> " << coins(me) << " coins\n";
        EXPECT_EQ(allCoins(me), all) << "Coins were lost or made.";
    }
    me.picture("watch");
    std::cout << (failed() ? "Something went wrong. The same again: --chance " + std::to_string(wish.chance) + "\n"
                           : "All the money adds up.\n");
    return failed() ? 1 : 0;
}
