#include <gtest/gtest.h>

#include "client/table/AvaterManager.h"
#include "client/table/Box_MyAvater.h"
#include "client/text/Localisation.h"
#include "client/ui/AnimatedObject.h"
#include "client/variants/Box_CardBet.h"
#include "client/variants/Box_CardDecision.h"
#include "client/variants/Box_TamrelRaise.h"
#include "client/variants/Round.h"
#include "tests/variants/CardTable.h"

// The table of a player who is asked, to look at.
TEST(CardGameLooks, ARoundOfBetting) {
    CardTable table(3, 10000);
    const int leader = table.nextAsked();
    table.waits(1);
    table[leader].picture("tamrel-asked");
    table[(leader + 1) % 3].picture("tamrel-waits");
    table[leader].taps("btnAccept");
    table.waits(1.5);
    table[leader].picture("tamrel-accepted");
}

// He is named while there is time to read it, also in a round that follows another.
TEST(CardGameLooks, WhoBetsFirstReadsItBefore) {
    for (auto game : {GameType::Tamrel, GameType::TexasPoker}) {
        CardTable table(2, 10000, game);
        for (int round = 0; round < 2; ++round) {
            const auto isTold = [&](int i) { return table[i].sees("You bet first"); };
            table.waitsUntil([&] { return isTold(0) || isTold(1); }, 60);
            const int first = isTold(1);
            const double told = table.now();
            EXPECT_EQ(table.nextAsked(), first) << nameOf(game) << round;
            EXPECT_GT(table.now() - told, 2) << nameOf(game) << round;
            table.plays([&] { return table.rounds > round; }, 120);
        }
    }
}

// All the others fold while he waits for the next round.
TEST(CardGameLooks, WhoCameLateHasNotLost) {
    Table table(3);
    table.sits(0, 1);
    const auto asked = [&](int i) { return table[i].does([] { return the<Box_TamrelRaise>().bActive; }); };
    for (int tries = 0; tries < 600 && !asked(0) && !asked(1); ++tries) table.waits(0.1);
    table.sits(2, 2);
    table[asked(1)].does([] { the<Box_TamrelRaise>().onFold(); });
    for (int i = 0; i < 60; ++i) {
        table.waits(0.05);
        table[2].does([] {
            the<AvaterManager>().myAvater->CheckActive();  // as it does every few seconds
            EXPECT_EQ(the<Box_MyAvater>().objLost->object().scale.x, 0);
        });
    }
}

// The same against a dealer, as he and two players see it, one of them in Myanmar.
TEST(CardGameLooks, ARoundAgainstADealer) {
    for (auto game : {GameType::ShanKoeMee, GameType::Blackjack}) {
        CardTable table(4, 20000, game);
        table[1].does([] { Localisation::instance()->ChangeLanguage(ELanguage::Myanmar); });
        const auto pictures = [&](const std::string& when) {
            for (int i : {0, 1, 2}) table[i].picture(nameOf(game) + "-" + when + std::to_string(i));
        };
        table.waitsUntil([&] { return table[2].does([] { return Box_CardBet::instance()->bActive; }); }, 60);
        pictures("bets");
        for (int i = 0; i < 4; ++i) table[i].does([] { Box_CardBet::instance()->onPlaceBet(); });
        table.waitsUntil([&] { return table[2].does([] { return Box_CardDecision::instance()->bActive; }); }, 60);
        table.waits(1);
        pictures("cards");
        for (int i = 0; i < 4; ++i) table[i].does([] { Box_CardDecision::instance()->onCheck(); });
        table.waitsUntil([&] { return table[2].does([] { return !Round::runs(); }) || table.pot != 1000; }, 60);
        pictures("end");
    }
}
