// Plays round after round with people who raise, fold, fall silent, leave and come back. A referee names each coin that
// is with the wrong one. The same game, number and seed play the same rounds.
#include <gtest/gtest.h>

#include <iostream>

#include "bench/rounds/Rounds.h"
#include "bench/rounds/bots.h"

// Reads the game, the number of rounds, the seed and the troubles from the command line, and plays
// each chosen game at a new Rounds with the same seed. Failures are gathered by GoogleTest without
// any test being defined, and turn into the exit code: 0 when all held, 1 when something failed, 2
// when the words were not understood.
static constexpr const char* usage =
    "rounds [GAME|all [ROUNDS [SEED [TROUBLE...]]]]   without one: every trouble; \"calm\": none\n"
    "rounds bots GAME [HOURS]\n";

static bool failed() { return testing::UnitTest::GetInstance()->ad_hoc_test_result().Failed(); }

// count includes the program's name, so "rounds all 50 3" makes 4 and switches every trouble on.
// From 5 on, only those named are on; "calm" is accepted but switches nothing on.
static bool understood(int count, char** words, Rounds::Troubles& troubles) {
    for (auto& [name, trouble] : Rounds::Troubles::names) troubles.*trouble = count < 5;
    for (int i = 4; i < count; ++i) {
        bool known = words[i] == std::string_view("calm");
        for (auto& [name, trouble] : Rounds::Troubles::names)
            if (name == words[i]) known = troubles.*trouble = true;
        if (!known) return false;
    }
    return true;
}

int main(int count, char** words) {
    const auto word = [&](int i, const char* otherwise) { return count > i ? words[i] : otherwise; };
    // GoogleTest is shown only the program's name, so it takes none of the words meant for this
    // program.
    int silent = 1;
    testing::InitGoogleTest(&silent, words);
    if (word(1, "") == std::string_view("bots") && count > 2)
        return letBotsPlay(words[2], std::atof(word(3, "1"))) && !failed() ? 0 : 1;

    std::vector<GameType> games{GameType::Tamrel,    GameType::Tamrel_AllIns,  GameType::TexasPoker,
                                GameType::BuuGyi,    GameType::KoeMee,         GameType::ShanKoeMee,
                                GameType::Blackjack, GameType::DiceTraditional};
    const std::string game = word(1, "Tamrel");
    const int rounds = std::atoi(word(2, "100"));
    Rounds::Troubles troubles;
    // A single game shrinks the list to one place, which parse fills; an unknown name empties it
    // and leads to the usage. A number of rounds that is no number becomes 0 and ends there, too.
    if (game != "all" && (games.resize(1), !parse(game, games[0]))) games.clear();
    if (games.empty() || rounds < 1 || !understood(count, words, troubles)) {
        std::cerr << usage;
        return 2;
    }
    for (auto each : games) {
        if (games.size() > 1) std::cout << nameOf(each) << ": ";
        Rounds table(each, static_cast<unsigned>(std::atoi(word(3, "1"))), troubles);
        table.plays(rounds);
        table.report();
    }
    return failed() ? 1 : 0;
}
