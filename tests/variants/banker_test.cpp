#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/variants/Box_CardBet.h"
#include "client/variants/Box_CardDecision.h"
#include "client/variants/Box_CardDecisionDealer.h"
#include "client/variants/PhotonCardgameManager.h"
#include "client/variants/Round.h"
#include "tests/variants/CardTable.h"

namespace {

// Three people against one of them. Everybody bets the least and stands where he may, else draws.
struct Banker : CardTable {
    explicit Banker(GameType game) : CardTable(3, 20000, game) {}

    void plays(const std::function<bool()>& until, double atMost) {
        for (double end = now() + atMost; !until() && now() < end;) {
            waits(0.5);
            for (int i = 0; i < people; ++i)
                if (here[static_cast<std::size_t>(i)]) answers((*this)[i]);
        }
        EXPECT_TRUE(until());
    }
    static void answers(Phone& phone) {
        phone.does([] {
            bool bFinished = false;
            const bool bStands = PhotonCardgameManager::instance()->CanKeepCard(bFinished) || bFinished;
            if (auto* box = Box_CardBet::instance(); box->bActive) box->onPlaceBet();
            if (auto* box = Box_CardDecision::instance(); box->bActive) bStands ? box->onCheck() : box->onDraw();
            if (auto* box = Box_CardDecisionDealer::instance(); box->bActive)
                bStands ? box->onCallAll() : box->onDraw();
        });
    }
    std::string dealer(int seenBy) {
        return (*this)[seenBy].does([] { return Round::text(RoomKey::CurDealer); });
    }
    int dealing(int seenBy) {
        for (int i = 0; i < people; ++i)
            if (here[static_cast<std::size_t>(i)] &&
                (*this)[i].does([] { return rooms().me()->userId; }) == dealer(seenBy))
                return i;
        return -1;
    }
    int payments(int i, std::string_view reason) {
        const auto id = (*this)[i].does([] { return GlobalVariables::Player().my_id; });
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
    table[dealer].does([] { Round::write({{RoomKey::BankMoney, std::int64_t(5000)}}); });

    const int before = table.rounds;
    table.plays([&] { return table.dealing(dealer) != dealer; }, 600);
    table.waits(5);
    EXPECT_EQ(table.rounds - before, 4);
    const int next = table.dealing(dealer);
    EXPECT_EQ(next, (dealer + 1) % 3);
    EXPECT_EQ(table.payments(dealer, "won_bank"), 1);
    table.plays([&] { return table.rounds == before + 5; }, 120);
    EXPECT_EQ(table.payments(next, "banker"), 1);
}

// Who leaves in the middle of a round is settled once, and the others play on.
TEST_P(BankerGames, ALeaversStakeIsSettledOnce) {
    Banker table(GetParam());
    table.plays([&] { return table.rounds == 1; }, 120);
    const int dealer = table.dealing(0), leaver = (dealer + 1) % 3;
    table.plays([&] { return table[dealer].does([] { return Round::runs(); }); }, 120);
    table.leaves(leaver, [](Phone& phone) { phone.dies(); });
    table.plays([&] { return table.rounds == 2; }, 120);
    table.waits(3);
    EXPECT_EQ(table.coinsOfAll(), 60000);
    table.plays([&] { return table.rounds == 3; }, 120);
}

INSTANTIATE_TEST_SUITE_P(Each, BankerGames, testing::Values(GameType::ShanKoeMee, GameType::Blackjack),
                         [](auto& info) { return std::string(nameOf(info.param)); });
