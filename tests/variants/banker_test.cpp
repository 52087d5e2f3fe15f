/*
 * Plays the games in which one of the players holds the bank, and checks who deals, who pays for
 * the bank and that no coin is lost or paid twice. Banker adds to CardTable the questions of who
 * deals and how often a reason stands in the ledger. A test usually plays up to a certain moment,
 * makes somebody leave, pay late or write a property of the room, lets time pass and then compares
 * the phones with the back-end. Seats are reckoned from the dealer, modulo the number of people,
 * because the dealer is found out only at the table.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/table/Box_Pause.h"
#include "client/text/FontSelector.h"
#include "client/ui/Box_Message.h"
#include "client/variants/Box_CardBet.h"
#include "client/variants/Box_CardDecision.h"
#include "client/variants/Box_CardDecisionDealer.h"
#include "client/variants/PhotonCardgameManager.h"
#include "client/variants/Round.h"
#include "tests/variants/CardTable.h"

namespace {

// Three people against one of them.
struct Banker : CardTable {
    // Each starts with 20000 coins, so three people have 60000 together, the sum that several
    // tests expect again at the end.
    explicit Banker(GameType game, int people = 3) : CardTable(people, 20000, game) {}

    std::string dealer(int seenBy) {
        return (*this)[seenBy].does([] { return RoomKey::CurDealer(); });
    }
    // Compares the account named in the room, as seenBy sees it, with those of the people present.
    // It gives -1 when the named dealer has left or nobody is named, so seenBy should be somebody
    // still at the table.
    int dealing(int seenBy) {
        for (int i = 0; i < people; ++i)
            if (here[i] && (*this)[i].does([] { return rooms().me()->userId; }) == dealer(seenBy)) return i;
        return -1;
    }
    // Hides CardTable::payments(int), which a test reaches through a cast to the base. It searches
    // the whole ledger, and a payment that has the reason in both fields counts once.
    int payments(int i, std::string_view reason) {
        const auto id = (*this)[i].player().my_id;
        int count = 0;
        for (auto& payment : backEnd().ledger())
            count += payment.player == id && (payment.reason_primary == reason || payment.reason_secondary == reason);
        return count;
    }
};

}  // namespace

class BankerGames : public testing::TestWithParam<GameType> {};

// A bank of thirty stakes is played for three more rounds; then it is its dealer's, and the next seat deals.
TEST_P(BankerGames, ALargeBankGoesToItsDealerAfterThreeWarnings) {
    Banker table(GetParam());
    table.plays([&] { return table.rounds == 1; }, 120);
    const int dealer = table.dealing(0);
    ASSERT_GE(dealer, 0);
    EXPECT_EQ(table.payments(dealer, "banker"), 1);
    table.table.lays(dealer, 4000);
    table[dealer].does([] { rooms().write({RoomKey::BankMoney = 5000}); });

    const int before = table.rounds;
    // This also stops when nobody present is named as dealer (-1), which is why the seat of the
    // next one is checked separately below.
    table.plays([&] { return table.dealing(dealer) != dealer; }, 600);
    table.waits(5);
    // With before at 1, the bank changes hands when rounds is at 5. Round before + 5, the sixth,
    // is then the first of the new dealer, and by its end his own bank must have been paid.
    EXPECT_EQ(table.rounds - before, 4);
    const int next = table.dealing(dealer);
    EXPECT_EQ(next, (dealer + 1) % 3);
    EXPECT_EQ(table.payments(dealer, "won_bank"), 1);
    // The left side is what his phone shows, the right side what the ledger adds up to; the bank
    // he was paid must have reached both.
    EXPECT_EQ(table[dealer].player().credits, table.coins(dealer)) << "he does not see it";
    table.plays([&] { return table.rounds == before + 5; }, 120);
    EXPECT_EQ(table.payments(next, "banker"), 1);
}

// A player leaves, and the dealer right after him.
TEST_P(BankerGames, TheNextDealerPaysOnce) {
    Banker table(GetParam(), 4);
    table.plays([&] { return table.rounds == 1; }, 120);
    table.waits(3);
    // With the dealer on seat 0, seat 3 leaves first, then seat 0, and seat 1 has to take over.
    // The question is put to seat 1 itself, as the old dealer's phone is no longer at the table.
    const int dealer = table.dealing(0), next = (dealer + 1) % 4;
    const auto leaves = [](Phone& phone) { phone.does([] { PhotonNetworkManager::LeaveTable(); }); };
    table.leaves((dealer + 3) % 4, leaves);
    table.waits(1);
    table.leaves(dealer, leaves);
    table.waits(15);
    EXPECT_EQ(table.dealing(next), next);
    EXPECT_EQ(table.payments(next, "banker"), 1);
}

// The next seat after the dealer has too little for a bank, so the one after him must be named,
// and the poor one not even for a moment.
TEST_P(BankerGames, ThePoorAreNotNamedAsNextDealer) {
    Banker table(GetParam());
    table.plays([&] { return table.rounds == 1; }, 120);
    table.waits(3);
    const int dealer = table.dealing(0), poor = (dealer + 1) % 3, rich = (dealer + 2) % 3;
    // Only the figure that the room shows is lowered, to 900 and so below a bank of 1000; nothing
    // is booked at the back-end.
    table[poor].does([] { rooms().write(rooms().me(), {PlayerKey::Money = std::int64_t(900)}); });
    table.leaves(dealer, [](Phone& phone) { phone.does([] { PhotonNetworkManager::LeaveTable(); }); });
    // Forty looks a quarter of a second apart cover ten seconds, so that a short wrong naming is
    // noticed and not just the final state.
    for (int i = 0; i < 40; ++i) {
        table.waits(0.25);
        EXPECT_NE(table.dealing(rich), poor);
    }
    EXPECT_EQ(table.dealing(poor), rich);
}

// Nothing of his payment is heard, or no answer to it comes back, until the next one deals.
TEST_P(BankerGames, WhoPaysTooLateDealsNoMore) {
    // In the first pass the back-end never gets the payment; in the second it books it, but the
    // phone is told of a failure all the same.
    for (const bool bArrives : {false, true}) {
        Banker table(GetParam());
        table.plays([&] { return table.rounds == 1; }, 120);
        table.waits(3);
        const int dealer = table.dealing(0), late = (dealer + 1) % 3, next = (dealer + 2) % 3;
        // Only requests of the late player that contain "banker" are caught, and only for 30
        // seconds; the others get nullopt and so no replaced answer. The end is reckoned once,
        // when the lambda is made, not at each request.
        table.table.stage.services.instead = [&, until = table.now() + 30](int client, const WebRequest& request) {
            const bool bLost = client == table[late].number() && table.now() < until &&
                               request.body.find("banker") != std::string::npos;
            if (bLost && bArrives) table.backEnd().answer(request);
            return bLost ? std::optional(BackEnd::Answer{0, ""}) : std::nullopt;
        };
        table.leaves(dealer, [](Phone& phone) { phone.does([] { PhotonNetworkManager::LeaveTable(); }); });
        // Two more rounds must come to their end after the first, so the table has not stopped at
        // the one whose payment failed.
        table.plays([&] { return table.rounds == 3; }, 120);
        EXPECT_EQ(table.dealing(late), next);
        EXPECT_EQ(table.payments(next, "banker"), 1);
    }
}

// He says that there is one.
TEST_P(BankerGames, WhoHasPaidNoBankDealsNoRound) {
    Banker table(GetParam());
    table.plays([&] { return table.rounds == 1; }, 120);
    table.waits(1);
    const int dealer = table.dealing(0), other = (dealer + 1) % 3;
    const auto account = table[other].does([] { return rooms().me()->userId; });
    table[dealer].does([&] { rooms().write({RoomKey::CurDealer = account}); });
    // Gives the other phone time to learn that it has been named before it claims a bank of 1000
    // for which nothing was paid.
    table.waits(0.2);
    table[other].does([] { rooms().write({RoomKey::BankMoney = std::int64_t(1000)}); });
    table.plays([&] { return table.rounds == 2; }, 60);
    table.waits(1);
    // Had a round been played from the claimed 1000, coins that nobody has paid in could show up
    // in this sum.
    EXPECT_EQ(table.coinsOfAll(), 60000);
}

// Whoever cannot hold the bank leaves it to the next one, however soon he comes. Two of that kind don't play.
TEST_P(BankerGames, ThePoorWaitForADealer) {
    // A plain Table, without the evened-out credits of CardTable: seats 0 and 2 lose 49500 each,
    // and seat 1 keeps what he has.
    Table table(3, GetParam());
    for (int i : {0, 2}) table[i].gets("credits", -49500);
    for (int i : {0, 1}) {
        table.joins(i);
        table.waits(0.2);
    }
    table.waits(10);
    EXPECT_EQ(table.room(0), table.room(1));
    EXPECT_EQ(table.people(0), 2);
    // The poor one has come first, yet the dealer named on his phone must be the one who came 0.2
    // seconds after him.
    EXPECT_EQ(table[0].does([] { return RoomKey::CurDealer(); }), table[1].does([] { return rooms().me()->userId; }));

    for (int i : {0, 1}) table[i].does([] { PhotonNetworkManager::LeaveTable(); });
    table.waits(5);
    table.sits(0, 0);
    // Now just the two poor ones are left: seat 0 sits already, and seat 2 must end up in no room,
    // with the menu free to be used again.
    table.joins(2);
    table.waits(10);
    EXPECT_EQ(table.room(2), "");
    EXPECT_FALSE(table[2].does([] { return the<Box_Message>().bActive; })) << "the notice stays in the way";
    table[2].settlesIn();
    EXPECT_TRUE(table[2].couldTap("btnTamrel"));
}

// Between two rounds every stake has found its way, into the bank or back with what it has won.
TEST_P(BankerGames, TenRoundsInARowLoseNoCoin) {
    Banker table(GetParam());
    for (int round = 1; round <= 10; ++round) {
        table.plays([&] { return table.rounds == round; }, 120);
        // plays() stops as soon as the round is seen to end; these three seconds let the payments
        // arrive and refresh the pot before the sum is taken.
        table.waits(3);
        EXPECT_EQ(table.coinsOfAll(), 60000) << "after round " << round;
        table[0].does([] {
            // No property of a hand may outlast its round in the room, or it would still lie there
            // when the next one begins.
            for (auto& [key, value] : rooms().properties()) EXPECT_FALSE(key.starts_with(key::Hand)) << key;
        });
    }
}

// Whoever leaves, and whenever: nobody is paid twice, and the others play on. Only a dealer loses something, his bank.
TEST_P(BankerGames, EverybodyMayLeaveAtAnyTime) {
    Banker table(GetParam());
    const auto playsARound = [&] {
        // Read anew at each call, so that one more round has to end, however many have ended
        // before.
        const int before = table.rounds;
        table.plays([&] { return table.rounds > before; }, 200);
        table.waits(3);
    };
    const auto hasBets = [] {
        return std::ranges::any_of(rooms().players(), [](auto& player) { return PlayerKey::CurBetMoney(player) > 0; });
    };
    const auto hasCards = [] { return Round::runs(); };
    const auto isOver = [] { return PhotonCardgameManager::instance()->bRoundEndBehaviourStarting; };
    // The conditions are plain function pointers, so their lambdas can capture nothing; they read
    // everything from the phone on which does() runs them.
    const struct {
        const char* when;
        bool (*comes)();
        bool bDealer;
    } cases[] = {{"bets", hasBets, false},
                 {"bets", hasBets, true},
                 {"cards", hasCards, false},
                 {"cards", hasCards, true},
                 {"the end", isOver, false}};
    for (auto& leaving : cases) {
        SCOPED_TRACE(std::string(leaving.bDealer ? "the dealer" : "a player") + " leaves at " + leaving.when);
        playsARound();
        const int dealer = table.dealing(0), leaver = leaving.bDealer ? dealer : (dealer + 1) % 3;
        // The sum is taken between two rounds, when the pot is the bank alone. A leaving dealer
        // takes it out of the reckoning: with 60000 in all and a bank of 1000, 59000 are expected.
        // It is taken anew in each case, so an earlier loss does not count again.
        const auto coins = table.coinsOfAll() - (leaving.bDealer ? table.pot : 0);
        // Watched on the phone of the seat after the leaver, which stays at the table: when seat 1
        // is to leave, seat 2 is asked.
        table.plays([&] { return table[(leaver + 1) % 3].does(leaving.comes); }, 120);
        table.leaves(leaver, [](Phone& phone) { phone.dies(); });
        playsARound();
        EXPECT_EQ(table.coinsOfAll(), coins);
        table.returns(leaver);
    }
    playsARound();
    const int dealer = table.dealing(0);
    // Both others go at once. The dealer then has nobody to play against and is paid out under a
    // reason of its own, once.
    for (int i : {(dealer + 1) % 3, (dealer + 2) % 3}) table.leaves(i, [](Phone& phone) { phone.dies(); });
    table.waits(5);
    EXPECT_EQ(table.payments(dealer, "players_left"), 1);
}

// Their hands are settled one by one, against the one that he has then.
TEST_P(BankerGames, ADealerLeftAloneDrawsNoMore) {
    Banker table(GetParam());
    const int dealer = table.dealing(0);
    const auto isAsked = [] { return the<Box_CardDecisionDealer>().IsOpen(); };
    table.plays([&] { return table[dealer].does(isAsked); }, 60);
    for (int i : {(dealer + 1) % 3, (dealer + 2) % 3}) table.leaves(i, [](Phone& phone) { phone.dies(); });
    // The open question must be gone after a fifth of a second, well before anybody could have
    // answered it or let it run out.
    table.waits(0.2);
    EXPECT_FALSE(table[dealer].does(isAsked));
}

// One has bet and the other goes without a bet; the round must then start without the missing bet.
TEST_P(BankerGames, NobodyWaitsForTheBetOfWhoHasGone) {
    Banker table(GetParam());
    const int dealer = table.dealing(0), better = (dealer + 1) % 3, leaver = (dealer + 2) % 3;
    // waitsUntil() is used here because plays() would place the bet of the leaver too.
    table.waitsUntil([&] { return table[better].does([] { return the<Box_CardBet>().bActive; }); }, 40);
    table[better].does([] { the<Box_CardBet>().onPlaceBet(); });
    table.waits(4);
    table.leaves(leaver, [](Phone& phone) { phone.dies(); });
    // Only four seconds are allowed, so that waiting for the absent one's time to run out shows up
    // as a failure.
    table.waitsUntil([&] { return table[better].does([] { return Round::runs(); }); }, 4);
}

// His bank goes home with him, and the room promises nothing of it when he is back at once.
TEST_P(BankerGames, ADealerMayLeaveBeforeTheFirstBet) {
    Banker table(GetParam());
    // Adds up the coins that the back-end holds in purses, in contrast to what the room's
    // properties say.
    const auto lies = [&] {
        std::int64_t lying = 0;
        for (auto& purse : table.backEnd().purses()) lying += purse.amount;
        return lying;
    };
    const int dealer = table.dealing(0), other = (dealer + 1) % 3;
    EXPECT_EQ(lies(), 1000);
    table.leaves(dealer, [](Phone& phone) { phone.dies(); });
    table.waits(0.2);
    // He had paid 1000 of his 20000 for the bank, and the ledger must have given them back to him.
    EXPECT_EQ(table.coins(dealer), 20000);
    table.returns(dealer);
    for (int i = 0; i < 10; ++i) {
        table.waits(1);
        // The room may name less than the back-end holds, but not more, since a bank without coins
        // behind it could not pay anybody. It is checked each second, while he is being seated
        // again and a new bank is paid.
        EXPECT_LE(table[other].does([] { return RoomKey::BankMoney(); }), lies());
    }
    table.plays([&] { return table.rounds == 1; }, 200);
    table.waits(3);
    EXPECT_EQ(table.coinsOfAll(), 60000);
}

// He takes so long to get up that his stake comes back, and is gone after that.
TEST_P(BankerGames, AHandIsSettledOnceAlsoWhenItsPlayerLeaves) {
    Banker table(GetParam());
    const int dealer = table.dealing(0), leaver = (dealer + 1) % 3;
    // Here it is the player's own bet as his phone reads it from the room, not the purses.
    const auto lies = [&](int i) { return table[i].does([] { return PlayerKey::CurBetMoney(rooms().me()); }); };
    table.plays(
        [&] { return table[leaver].does([] { return the<PhotonCardgameManager>().bRoundEndBehaviourStarting; }); },
        120);
    // Resets his properties by hand before he goes, which brings about the order under test: the
    // bet is back at 0 first, and only then is he lost.
    table[leaver].does([] { the<PhotonCardgameManager>().ResetPlayerProperties(rooms().me()); });
    table.waitsUntil([&] { return lies(leaver) == 0; }, 20);
    table.leaves(leaver, [](Phone& phone) { phone.dies(); });
    table.waitsUntil([&] { return table.rounds == 1; }, 30);
    table.waits(1);
    std::int64_t bank = 0;
    for (auto& purse : table.backEnd().purses()) bank += purse.amount;
    // The room's bank and the purses must agree; a hand settled again on one side only would drive
    // them apart.
    EXPECT_EQ(table[dealer].does([] { return RoomKey::BankMoney(); }), bank);
}

// Whoever has lost his hand may go at once. The dealer leads the table, and settles the others' without a break.
TEST_P(BankerGames, TheDealerPaysOnWhenSomebodyLeaves) {
    Banker table(GetParam(), 5);
    const int dealer = table.dealing(0);
    // The test means something only if the same phone both deals and leads the room, so it ends
    // here otherwise.
    ASSERT_EQ(dealer, table.master());
    const auto bets = [&] {
        int count = 0;
        for (int i = 0; i < 5; ++i)
            count += table.here[i] && table[i].does([] { return PlayerKey::CurBetMoney(rooms().me()) > 0; });
        return count;
    };
    // Four bets lie when all but the dealer have bet, and three when the first hand is settled.
    // plays() tests this about every half second, so each count has to last that long to be
    // noticed.
    table.plays([&] { return bets() == 4; }, 120);
    table.plays([&] { return bets() == 3; }, 120);
    for (int i = 0; i < 5; ++i)
        if (i != dealer && table[i].does([] { return PlayerKey::CurBetMoney(rooms().me()) == 0; })) {
            // The dealer has no bet either, hence the test of i above. The break lets just one go,
            // the first whose hand is settled.
            table.leaves(i, [](Phone& phone) { phone.dies(); });
            break;
        }
    table.waitsUntil([&] { return bets() == 0; }, 5);
    EXPECT_EQ(dealer, table.master());
}

// His hand is played to its end without him.
TEST_P(BankerGames, WhoLeavesABetBehindSeesAtTheHubWhatBecameOfIt) {
    Banker table(GetParam());
    for (const int before : {0, 1, 2}) {
        table.plays([&] { return table.rounds == before && table[0].does([] { return Round::runs(); }); }, 200);
        const int leaver = (table.dealing(0) + 1) % 3;
        // The seat is worked out before anybody goes, as phone 0 may itself be the one who leaves.
        table.leaves(leaver, [](Phone& phone) { phone.does([] { PhotonNetworkManager::LeaveTable(); }); });
        table.plays([&] { return table.rounds > before; }, 200);
        table.waits(3);
        // His phone is no longer at the table, so it must have learned of the outcome in another
        // way than by playing the round to its end.
        EXPECT_EQ(table[leaver].player().credits, table.coins(leaver));
        table.returns(leaver);
    }
}

// The sum at stake is named before he goes, and his yes holds only for the sum that he has read.
TEST_P(BankerGames, ADealerIsToldWhatLeavingCostsHim) {
    Banker table(GetParam());
    table.plays([&] { return table[0].does([] { return RoomKey::NumBets() > 0; }); }, 120);
    auto& dealer = table[table.dealing(0)];
    const auto leaves = [&] { return dealer.does([] { return GlobalVariables::bQuitOnNextRound; }); };
    dealer.does([] { the<Box_Pause>().onQuitGame(); });
    dealer.waitsForObject("txtDescription");
    EXPECT_NE(dealer.reads("txtDescription").find("1,000"), std::string::npos);
    dealer.waits(1);
    dealer.presses(Key::Enter);
    dealer.waits(0.1);
    EXPECT_FALSE(leaves()) << "no key gives up a bank";
    // The bank grows while the question is open. The first tap still answers 1,000, so it only
    // brings up 1,500, and not until the second is he marked as leaving.
    dealer.does([] { rooms().write({RoomKey::BankMoney = std::int64_t(1500)}); });
    dealer.taps("btnEnter");
    dealer.waitsToSee("1,500");
    EXPECT_FALSE(leaves());
    dealer.taps("btnEnter");
    EXPECT_TRUE(leaves());
    dealer.losesConnection();
    dealer.waitsToSee("your bank of 1,500");
}

// Runs each TEST_P above once for either game. The names must differ and consist of letters,
// digits and underscores, as GoogleTest demands of the suffix.
INSTANTIATE_TEST_SUITE_P(Each, BankerGames, testing::Values(GameType::ShanKoeMee, GameType::Blackjack),
                         [](auto& info) { return nameOf(info.param); });

// His cards are still on their way to his place.
TEST(Blackjack, WhoIsLostAtTheDealIsPaidForHisCards) {
    Banker table(GameType::Blackjack);
    const int leaver = (table.dealing(0) + 1) % 3;
    table.plays([&] { return table[leaver].does([] { return !PlayerKey::Cards(rooms().me()).empty(); }); }, 60);
    // Replaces the dealt cards so that the outcome is known: 20100 is his 20000 with a win of 100.
    table[leaver].does([] { rooms().write(rooms().me(), {PlayerKey::Cards = "Heart_Ace,Club_Ace"}); });
    // Goes past CardTable::waits() and so past looks(), whose check for doubles could find the
    // written cards in another hand as well.
    table.table.waits(0.1);
    table.leaves(leaver, [](Phone& phone) { phone.dies(); });
    const int rounds = table.rounds;
    table.plays([&] { return table.rounds > rounds; }, 120);
    table.waits(3);
    EXPECT_EQ(table.coins(leaver), 20100);
}

// The dealer calls the one who has drawn, and nobody else is left.
TEST(ShanKoeMee, AHandThatWasLeftIsPlayedToItsEnd) {
    Banker table(GameType::ShanKoeMee);
    const int dealer = table.dealing(0), leaver = (dealer + 1) % 3, player = (dealer + 2) % 3;
    const auto isAsked = [&] { return table[dealer].does([] { return the<Box_CardDecisionDealer>().bActive; }); };
    table.waitsUntil(
        [&] {
            // Both press at each slice until the dealer is asked, so no moment has to be hit at
            // which the box for the bet is open.
            for (int i : {leaver, player}) table[i].does([] { the<Box_CardBet>().onPlaceBet(); });
            return isAsked();
        },
        60);
    table.leaves(leaver, [](Phone& phone) { phone.dies(); });
    table[player].does([] { the<Box_CardDecision>().onDraw(); });
    table.waits(4);
    table[dealer].does([] { the<Box_CardDecisionDealer>().onCallTwoCards(); });
    const int rounds = table.rounds;
    table.waitsUntil([&] { return table.rounds > rounds; }, 60);
    table.waits(3);
    // The cast reaches the amounts of CardTable instead of the counter in Banker. An amount of
    // exactly 100 is taken for the bet handed back unplayed.
    for (auto amount : static_cast<CardTable&>(table).payments(leaver)) EXPECT_NE(amount, 100) << "his bet came back";
    EXPECT_EQ(table.coinsOfAll(), 60000);
}

// He had to draw a third card, and the hands are shown in the moment in which the dealer's phone draws it for him.
TEST(ShanKoeMee, WhoLeavesAsTheHandsAreShownHasAllHisCards) {
    Banker table(GameType::ShanKoeMee);
    const int dealer = table.dealing(0), leaver = (dealer + 1) % 3;
    table.waitsUntil(
        [&] {
            for (int i : {1, 2}) table[(dealer + i) % 3].does([] { the<Box_CardBet>().onPlaceBet(); });
            return table[dealer].does([] { return the<Box_CardDecisionDealer>().bActive; });
        },
        60);
    // King and queen count nothing, and the dealer's two and three make 5. With the deck full of
    // nines, whatever is drawn makes 9 and wins, whereas the two cards alone would lose.
    table[leaver].does([] { rooms().write(rooms().me(), {PlayerKey::Cards = "Club_King,Spade_Queen"}); });
    table[dealer].does([] {
        rooms().write(rooms().me(), {PlayerKey::Cards = "Club_Two,Diamond_Three"});
        the<PhotonCardgameManager>().cardsWthType.assign(52, CardInfoType::Heart_Nine);
    });
    table.table.waits(0.2);
    table.leaves(leaver, [](Phone& phone) { phone.dies(); });
    while (table[dealer].does([] { return rooms().players().size(); }) > 2) table.table.waits(Stage::slice);
    // Sent in the same slice in which the dealer's phone first sees only two players, so that the
    // showing of the hands coincides with the drawing for the one who has gone.
    table[dealer].does([] { the<PhotonNetworkManager>().SendGameRoundFinishedRPC(); });
    table.table.waits(3);
    EXPECT_EQ(table.coins(leaver), 20100);
}

// He tells the master himself: just then that one's phone sleeps, or he is on his own way out.
TEST(ShanKoeMee, AHandThatWasCalledIsPaidForItsCards) {
    for (const bool bQuits : {false, true}) {
        Banker table(GameType::ShanKoeMee);
        const int dealer = table.dealing(0), called = (dealer + 1) % 3, other = (dealer + 2) % 3;
        table.waitsUntil(
            [&] {
                for (int i : {called, other}) table[i].does([] { the<Box_CardBet>().onPlaceBet(); });
                return table[dealer].does([] { return the<Box_CardDecisionDealer>().bActive; });
            },
            60);
        // Cards and their number go out in one write, so that no phone sees the one without the
        // other.
        const auto holds = [&](int i, const char* cards, int count) {
            table[i].does([&] {
                rooms().write(rooms().me(), {PlayerKey::Cards = cards, PlayerKey::NumCards = count});
            });
        };
        // Nine, king and queen make 9 against the dealer's 5, so in both passes the called player
        // must end with his 20000 and 100 more.
        holds(called, "Heart_Nine,Club_King,Spade_Queen", 3);
        holds(dealer, "Club_Two,Diamond_Three", 2);
        table.table.waits(0.2);
        table[dealer].does([] { the<Box_CardDecisionDealer>().onCallTwoCards(); });
        // Both delays are counted from the call and choose the moment at which the quitting or the
        // sleep falls into the settling of the hand.
        table.table.waits(bQuits ? 1.8 : 2.5);
        if (bQuits) {
            table.leaves(called, [](Phone& phone) { phone.does([] { the<Box_Pause>().onQuitGame(); }); });
        } else {
            table[dealer].sleeps();
            table[dealer].freezes();
            table.table.waits(5);
            table[dealer].freezes(false);
            table[dealer].wakes();
        }
        const int rounds = table.rounds;
        table.plays([&] { return table.rounds > rounds; }, 100);
        table.waits(3);
        EXPECT_EQ(table.coins(called), 20100) << bQuits;
    }
}

// The text must suit the value of the hand: an ace beside a king counts 11 and makes 21, while 10,
// 9 and 4 make 23.
TEST(Blackjack, WhoIsAskedReadsWhatHisHandIs) {
    CardTable table(3, 20000, GameType::Blackjack);
    auto& player = table[2];
    const auto isAsked = [&] {
        for (int i : {1, 2}) table[i].does([] { the<Box_CardBet>().onPlaceBet(); });
        return player.does([] { return the<Box_CardDecision>().bActive; });
    };
    table.waitsUntil(isAsked, 60);
    const auto question = [&](const std::vector<std::string>& hand) {
        return player.does([&] {
            // Places are filled from 0 and none is cleared, so the only hand of three comes last;
            // a shorter one after it could keep its third card.
            for (int i = 0; i < std::ssize(hand); ++i) the<AvaterCardManager>().AssignCardEarly(i, hand[i]);
            the<Box_CardDecision>().CheckButtons();
            return the<Box_CardDecision>().txtQuestion->Text();
        });
    };
    EXPECT_EQ(question({"Club_Ten", "Heart_Four"}), "You have 14 and have to draw");
    EXPECT_EQ(question({"Club_Ten", "Heart_Seven"}), "You have 17. Another card, or stand?");
    EXPECT_EQ(question({"Club_King", "Heart_Ace"}), "Blackjack: there is nothing left to draw");
    EXPECT_EQ(question({"Club_King", "Heart_Nine", "Heart_Four"}), "Dead (over 21): there is nothing left to draw");
}

// The dealer and one of the others hold five cards, so they are out already.
TEST(Blackjack, EndsAtOnceWhenAllWhoStillPlayAreLost) {
    Banker table(GameType::Blackjack, 4);
    const int dealer = table.dealing(0);
    // Both must hold, so that the early end is started in hands already dealt and not in the
    // middle of the deal.
    const auto isDealt = [] { return Round::runs() && PlayerKey::NumCards(rooms().me()) == 2; };
    table.plays([&] { return table[dealer].does(isDealt); }, 120);
    // The dealer and the seat after him are sent to their early end by hand, and the two others
    // die, so nobody is left who could still draw.
    for (int i = 0; i < 4; ++i)
        if (i == dealer || i == (dealer + 1) % 4)
            table[i].does([] { the<PhotonNetworkManager>().run(the<PhotonNetworkManager>().RoundEndBehaviorEarly()); });
        else
            table.leaves(i, [](Phone& phone) { phone.dies(); });
    const auto isOver = [] { return the<PhotonNetworkManager>().bRoundEndBehaviourStarting; };
    // master() may be -1 while the lead passes on from somebody who has gone, and it must be
    // tested before it is used as a seat.
    table.waitsUntil([&] { return table.master() >= 0 && table[table.master()].does(isOver); }, 5);
}
