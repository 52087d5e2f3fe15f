/*
 * Follows money between purses, the bank of a table and the winners, and compares exact sums at
 * the end. The tests write a room's properties directly to set up a round, start the payment on
 * one or more phones, and let simulated time pass before they read the result. Several cut or slow
 * down a line midway, since a payment must then arrive once, neither lost nor doubled. The later
 * tests wrap the link to a room to feign a long round trip.
 */
#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/cards/PokerHand.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/Stake.h"
#include "client/table/RouletteHUDMenu.h"
#include "client/text/MyUtility.h"
#include "tests/support/Table.h"

namespace {

std::int64_t coins(Phone& phone) { return phone.player().credits; }
// The bank as this phone knows it; what another phone has written needs a little time to get here.
std::int64_t bank(Phone& phone) {
    return phone.does([] { return RoomKey::BankMoney(); });
}
std::string userId(Phone& phone) {
    return phone.does([] { return rooms().me()->userId; });
}

}  // namespace

// Of what he wins a tenth is the house's commission; what nobody has matched was never at stake.
TEST(Showdown, SharesOutThePotAndNoMore) {
    Table tables(3);
    tables.sits(0, 2);
    tables[0].waitsUntil([] { return !RoomKey::GameRoundID().empty(); });  // else nobody may pay another
    tables.waits(1);
    struct Case {
        std::vector<std::int64_t> bets;
        std::vector<int> hands;
        std::vector<std::int64_t> get;
    };
    int round = 0;
    // The higher hand value wins. In the third case all three match 500, which makes 1500 and
    // gives the best hand 1350. The next two match another 500 each, so 1000 gives the second hand
    // 900. The last 4000 nobody has matched, and they go back whole. Equal hands, as in the second
    // case, share the 2700.
    for (auto& c :
         {Case{{1000, 1000, 1000}, {1, 2, 3}, {0, 0, 2700}}, Case{{1000, 1000, 1000}, {2, 1, 2}, {1350, 0, 1350}},
          Case{{500, 1000, 5000}, {3, 2, 1}, {1350, 900, 4000}}}) {
        SCOPED_TRACE(++round);
        std::vector<std::int64_t> before, got;
        std::vector<PokerHandComparer> ranked;
        tables[0].does([] { rooms().write({RoomKey::BankMoney = 0}); });  // without the antes
        tables.waits(0.5);
        for (int i = 0; i < 3; ++i) {
            const auto at = static_cast<std::size_t>(i);
            ranked.emplace_back().userID = userId(tables[i]);
            ranked.back().totalHandVal = c.hands[at];
            tables[i].does([&] { PhotonNetworkManager::instance()->PayIntoPot(c.bets[at], {"bet_tamrel", "accept"}); });
        }
        // Each client is given this same sorted list, whatever its seat.
        sortShowdown(ranked);
        tables[0].does([&] { rooms().write({RoomKey::GameRoomID = "round " + std::to_string(round)}); });
        tables.waits(1);
        for (int i = 0; i < 3; ++i) tables[i].does([] { OV_Player::GetPlayerInfo().letGo(); });
        tables.waits(0.2);
        // The bets are already paid here, so the difference is the payout alone: 2700 for the
        // first case's winner, not his net gain of 1700.
        for (int i = 0; i < 3; ++i) before.push_back(coins(tables[i]));
        for (int i = 0; i < 3; ++i)  // every client comes to the showdown; the master alone pays
            tables[i].does([&] { PhotonNetworkManager::instance()->AddWinningMoney(ranked); });
        tables.waits(2);
        for (int i = 0; i < 3; ++i) got.push_back(coins(tables[i]) - before[i]);
        EXPECT_EQ(got, c.get);
        EXPECT_EQ(bank(tables[0]), 0);
    }
}

TEST(Showdown, AWinnerGetsHisPotWhateverBecomesOfHisLine) {
    struct Case {
        const char* what;
        double silence;  // of his line
        int unanswered;  // of his requests
    };
    for (auto& c : {Case{"it comes back in time", 4, 0}, Case{"it comes back too late", 15, 0},
                    Case{"his request gets no answer", 0, 2}}) {
        SCOPED_TRACE(c.what);
        Table tables(3);
        tables.sits(0, 2);
        tables[0].waitsUntil([] {  // else nobody may pay another
            return !RoomKey::GameRoundID().empty();
        });
        tables.waits(1);
        int left = c.unanswered;
        // An empty result lets the request take its usual way. The counter falls just for requests
        // that name won_round, because the search is evaluated first; with 2 the first two such
        // requests fail and the third gets through.
        tables.stage.services.instead = [&](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
            if (request.body.find("won_round") == std::string::npos || left-- <= 0) return {};
            return BackEnd::Answer{0, ""};
        };
        std::vector<PokerHandComparer> winner(1);
        winner[0].userID = userId(tables[2]);
        for (int i : {0, 1, 2}) tables.lays(i, 1000);
        if (c.silence > 0) tables[2].losesConnection();
        tables[0].does([&] {
            // The prize is reckoned from this figure: 1000 less a tenth is the 900 expected below.
            rooms().write({RoomKey::BankMoney = 1000});
            PhotonNetworkManager::instance()->AddWinningMoney(winner);
        });
        tables.waits(c.silence);
        tables[2].losesConnection(false);
        // Time for another attempt after the line is back or the answers have failed.
        tables.waits(8);
        // The ledger shows what a balance would hide: a lost prize leaves this list empty, and one
        // paid twice gives two entries of 900.
        std::vector<std::int64_t> won;
        for (auto& payment : tables.stage.services.backEnd.ledger())
            if (payment.reason_secondary == "won_round") won.push_back(payment.amount);
        EXPECT_EQ(won, std::vector<std::int64_t>{900});
    }
}

TEST(Showdown, NobodyButTheMasterPaysOut) {
    Table tables(2);
    tables.sits(0, 1);
    const auto before = coins(tables[0]);
    // The call goes out from a phone that is not the master, to everybody, so the receiver has to
    // refuse it by its sender.
    tables[1].does([] {
        auto& view = *PhotonNetworkManager::instance()->view;
        send<&PhotonNetworkManager::RefreshCreditsRPC>(view, Targets::all, 1000000, true);
    });
    tables.waits(1);
    EXPECT_EQ(coins(tables[0]), before);
}

// A stake that comes back when the house begins anew, for example: nobody hears of it then.
TEST(Purse, IsReadAgainInTheHubWhenTheLineWasLost) {
    Table tables(1);
    auto& phone = tables[0];
    const auto before = coins(phone);
    phone.losesConnection();
    phone.waitsUntil([] { return !rooms().connected(); });
    // The account grows while the phone can't hear of it, so the new sum can come only from
    // reading it again.
    phone.gets("credits", 100);
    phone.losesConnection(false);
    phone.waitsUntil([&] { return GlobalVariables::Player().credits == before + 100; }, 20);

    // This time the program also starts anew without a line, and must replace the remembered sum.
    // The first 100 are still there, hence 200 in all.
    phone.losesConnection();
    phone.restarts();
    phone.waits(3);  // he sees what his phone remembers
    phone.gets("credits", 100);
    phone.losesConnection(false);
    phone.waitsUntil([&] { return GlobalVariables::Player().credits == before + 200; }, 20);
}

TEST(Blackjack, AHandIsSettledByItsScore) {
    Table tables(2);
    tables.sits(0, 1);
    const auto dealer = userId(tables[0]), player = userId(tables[1]);
    tables[0].waitsUntil([] { return !RoomKey::GameRoomID().empty(); });  // else nobody may pay another
    tables.waits(1);
    int hands = 0;
    struct Case {
        int playerScores, dealerScores;
        std::int64_t bank, gets, bankAfter, debt;
    };
    // Each bet is 1000. A draw gives it back and leaves the bank alone; a loss moves it into the
    // bank, 5000 to 6000. A win gets 2000, the bet and as much again, whatever the bank holds:
    // with 300 the bank falls to 0 and the dealer owes the other 700, with nothing in it he owes
    // 1000.
    for (auto& c :
         {Case{17, 17, 5000, 1000, 5000, 0}, Case{15, 17, 5000, 0, 6000, 0}, Case{20, 17, 5000, 2000, 4000, 0},
          Case{20, 17, 300, 2000, 0, 700}, Case{20, 17, 0, 2000, 0, 1000}}) {
        SCOPED_TRACE(testing::Message() << c.playerScores << " against " << c.dealerScores << ", bank " << c.bank);
        tables[0].does([&] {
            auto& table = *PhotonNetworkManager::instance();
            table.offlineBankMoney = -1;
            // Bank, debts and round are written anew for each case, so that no case builds on the
            // one before.
            rooms().write({RoomKey::BankMoney = c.bank, RoomKey::CurDealer = dealer, RoomKey::BankerDebts = "",
                           RoomKey::GameRoomID = "round " + std::to_string(++hands)});
            const auto one = rooms().playerOf(player), other = rooms().playerOf(dealer);
            rooms().write(one, {PlayerKey::Scores = c.playerScores, PlayerKey::CurBetMoney = 1000});
            rooms().write(other, {PlayerKey::Scores = c.dealerScores});
            table.AddWinningMoney(one, other);
        });
        tables.waits(2.5);
        EXPECT_EQ(tables[0].reads("txtTotalBet"),
                  tables[0].does([] { return MyUtility::toShortCurrency(Stake::pot()); }));
        // A lost hand needs its entry too, with 0 in it.
        const auto told = tables[1].does([&] { return rooms().properties().at(key::handOf(player)); });
        EXPECT_EQ(told, Value(c.gets));
        EXPECT_EQ(bank(tables[1]), c.bankAfter);
        const auto debts = tables[1].does([] { return PhotonUtility::GetRoomTable(RoomKey::BankerDebts); });
        // No entry for the player counts as no debt.
        EXPECT_EQ(debts.value(player, std::int64_t(0)), c.debt);
    }
}

TEST(Bank, AddsWhatComesInABurstInFewWritesAndLosesNothing) {
    Table tables(1);
    tables.sits(0, 0);
    auto& phone = tables[0];
    const auto adds = [&](std::int64_t amount) {
        phone.does([&] { PhotonNetworkManager::instance()->AddBankMoney(amount); });
    };
    tables.lays(0, 2000);
    phone.does([] { rooms().write({RoomKey::BankMoney = 1000}); });
    // The first amount is written at once, 1000 to 1100. The next two come too soon after it and
    // are held back, then go out as one sum of 500, which makes 1600.
    adds(100);
    adds(200);
    adds(300);
    EXPECT_EQ(bank(phone), 1100);
    phone.waits(0.6);
    EXPECT_EQ(bank(phone), 1600);
    // A deduction has to wait in the same way, since the last write was a moment ago.
    adds(-50);
    EXPECT_EQ(bank(phone), 1600);
    phone.waits(0.6);
    EXPECT_EQ(bank(phone), 1550);
    phone.does([] { PhotonNetworkManager::instance()->UpdateBankMoney(); });
    EXPECT_EQ(phone.reads("txtTotalBet"), phone.does([] { return MyUtility::toShortCurrency(1550); }));
}

namespace {

// Hands everything on to the real link, which it owns, and invents nothing but the round trip.
// Messages thus still arrive promptly while the game believes the line to be slow.
class SlowLine : public RoomLink {
public:
    explicit SlowLine(std::unique_ptr<RoomLink> line) : line_(std::move(line)) {}
    void send(std::string message) override { line_->send(std::move(message)); }
    bool receive(std::string& message) override { return line_->receive(message); }
    bool lost() const override { return line_->lost(); }
    int roundTrip() const override { return milliseconds; }
    // Static, because the test never holds the link that newLink makes, and a later link keeps the
    // value. Each thread has its own copy, so a test sets it inside does, where that phone's code
    // runs.
    inline static thread_local int milliseconds = 100;

private:
    std::unique_ptr<RoomLink> line_;
};

// The present link must go first, as a new factory affects just the links made after it. The old
// factory is captured by copy; calling rooms().newLink from inside would call this very lambda
// without end.
void getsSlowLine(Table& tables, int i) {
    tables[i].does([] {
        rooms().disconnect();
        rooms().newLink = [old = rooms().newLink] { return std::make_unique<SlowLine>(old()); };
    });
    tables.connects(i);
}

}  // namespace

TEST(Connection, WhoHasABadOneLeavesWithHisStake) {
    Table tables(3);
    getsSlowLine(tables, 1);
    tables.sits(0, 0);
    tables[0].does([] {  // a round that nobody ends
        // The bank holds both stakes laid below, 1000 and 500.
        rooms().write({RoomKey::GameStarted = true, RoomKey::BankMoney = 1500});
        PhotonNetworkManager::instance()->maxIdleTime = 1000;
    });
    tables.sits(1, 2);
    tables.lays(0, 1000);
    tables.lays(1, 500);
    tables[0].does([paid = "paid_" + userId(tables[1])] { rooms().write({{paid, std::int64_t(500)}}); });
    const auto before = coins(tables[1]);
    tables[1].does([] {
        Stake::pay(500);
        SlowLine::milliseconds = 1200;
    });
    tables.waits(14);
    // Fourteen seconds of a bad line don't yet cost him his place.
    EXPECT_EQ(tables.people(0), 3);
    tables[1].waitsUntil([&] { return GlobalVariables::Player().credits == before + 500; }, 10);
    tables.waits(0.3);
    // His 500 have left the bank, and the other player's 1000 stay.
    EXPECT_EQ(bank(tables[0]), 1000);
    tables.waits(5);
    EXPECT_EQ(tables.people(0), 2);
    tables.waits(20);
    // Looked at again much later, because a second refund might come after the first.
    EXPECT_EQ(coins(tables[1]) - before, 500);
}

TEST(Connection, WhoHasABadOneMayPlayAlone) {
    Table tables(1);
    getsSlowLine(tables, 0);
    tables[0].does([] {
        SlowLine::milliseconds = 1200;
        the<RouletteHUDMenu>().SetupMenu();
    });
    // Longer than the 24 seconds within which the player at a table, with the same round trip, had
    // to have his stake back.
    tables.waits(25);
    EXPECT_TRUE(tables[0].does([] { return the<RouletteHUDMenu>().bActive; }));
}
