/*
 * Seats several simulated phones at one card table and drives them through rounds, watching the
 * table as simulated time goes by. waitsUntil(), plays() and nextAsked() go through waits(), which
 * moves time on in small slices and calls looks() after each. looks() reads the phones of those
 * present and refreshes asked_, pot and rounds, so these figures are as old as the last look, and
 * a test that has changed something lets time pass before reading them. leaves() and returns()
 * keep here[], which decides whose phones are read and answered. Money is counted from the
 * back-end's ledger, not from the phones.
 */
#include "tests/variants/CardTable.h"

#include <gtest/gtest.h>

#include <set>

#include "client/account/OV_Player.h"
#include "client/cards/CardBrief.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Auth.h"
#include "client/rooms/MenuPhotonNetworkManager.h"
#include "client/table/Box_DiceBet.h"
#include "client/variants/Box_CardBet.h"
#include "client/variants/Box_CardDecision.h"
#include "client/variants/Box_CardDecisionDealer.h"
#include "client/variants/Box_TamrelRaise.h"
#include "client/variants/PhotonCardgameManager.h"
#include "client/variants/Round.h"
#include "tests/support/Coins.h"

// Twelve seconds for each answer of six players in four rounds of betting would be more than anybody takes.
static constexpr double longestRound = 320;

CardTable::CardTable(int players, std::int64_t coins, GameType game)
    : table(players, game), people(players), here(static_cast<std::size_t>(players), true) {
    for (int i = 0; i < players; ++i) {
        auto& phone = table[i];
        phone.gets("credits", coins - phone.player().credits);
        phone.waitsUntil([coins] { return GlobalVariables::Player().credits == coins; });
        ids.push_back(phone.player().my_id);
    }
    // Taken after the credits were evened out and before anybody sits down, so payments() leaves
    // those gifts out, while coins() sums the whole ledger and includes them.
    firstPayment = backEnd().ledger().size();
    table.sits(0, players - 1);
}

BackEnd& CardTable::backEnd() { return table.stage.services.backEnd; }

void CardTable::leaves(int i, const std::function<void(Phone&)>& how) {
    // He counts as gone before how runs, so looks() and plays() pass over his phone even if how
    // lets time go by.
    here[i] = false;
    how((*this)[i]);
}

void CardTable::returns(int i) {
    auto& phone = table[i];
    phone.restarts();
    phone.does([] { OV_Auth::LoginAsGuest({}).letGo(); });
    phone.waits(1);
    phone.does([] { MenuPhotonNetworkManager::instance()->Connect(); });
    phone.waitsUntil([] { return rooms().state() == RoomClient::State::InLobby; });
    table.sits(i, i);
    // Set last, because the first person present gives looks() its pot and rounds, and a phone
    // outside a room reports a pot of 0.
    here[i] = true;
}

void CardTable::waits(double seconds) {
    // A remainder below a hundredth of a second counts as done, so that rounding in the sum of the
    // slices does not add another one.
    for (double end = now() + seconds; now() < end - 0.01;) {
        table.waits(Stage::slice);
        looks();
    }
}

void CardTable::waitsUntil(const std::function<bool()>& test, double atMost) {
    for (double end = now() + atMost; now() < end; waits(Stage::slice))
        if (test()) return;
    ADD_FAILURE() << "It did not come true within " << atMost << " s";
}

static bool stands() {
    bool bFinished = false;
    // A finished hand counts as standing too, so that answersAll() does not try to draw to it.
    return the<PhotonCardgameManager>().CanKeepCard(bFinished) || bFinished;
}
static void answersAll() {
    if (the<Box_TamrelRaise>().IsAsked()) the<Box_TamrelRaise>().onAccept();
    if (the<Box_CardBet>().bActive) the<Box_CardBet>().onPlaceBet();
    if (auto& box = the<Box_CardDecision>(); box.bActive) stands() ? box.onCheck() : box.onDraw();
    if (auto& box = the<Box_CardDecisionDealer>(); box.bActive) stands() ? box.onCallAll() : box.onDraw();
    if (the<Box_DiceBet>().bActive) the<Box_DiceBet>().onRoll();
}

void CardTable::plays(const std::function<bool()>& until, double atMost) {
    for (double end = now() + atMost; !until() && now() < end;) {
        waits(0.5);
        for (int i = 0; i < people; ++i)
            if (here[i]) (*this)[i].does(answersAll);
    }
    EXPECT_TRUE(until());
}

int CardTable::nextAsked(double atMost) {
    // If the last look already found somebody asked, this returns at once with that player; after
    // a timeout the test has failed and the result is -1.
    waitsUntil([this] { return asked_ >= 0; }, atMost);
    return asked_;
}

void CardTable::looks() {
    struct Sight {
        bool asked = false, running = false;
        std::int64_t pot = 0;
        std::vector<std::string> cards;
    };
    asked_ = -1;
    bool first = true;
    for (int i = 0; i < people; ++i) {
        if (!here[i]) continue;
        const auto sight = (*this)[i].does([] {
            auto* box = Box_TamrelRaise::instance();
            Sight s{box && box->IsAsked(), Round::runs(), rooms().inRoom() ? RoomKey::BankMoney() : 0, {}};
            for (auto& player : rooms().players())
                for (auto& card : cardNames(PlayerKey::Cards(player))) s.cards.push_back(card);
            return s;
        });
        if (sight.asked) {
            EXPECT_EQ(asked_, -1) << "Both are asked, and " << i;
            asked_ = i;
        }
        // Everybody is searched for an open question, but pot, cards and rounds come from the
        // first one present alone: counted on each phone, one round would count several times.
        if (!std::exchange(first, false)) continue;
        pot = sight.pot;
        // The set drops doubles: six cards of which one is held twice leave five, and the sizes
        // differ.
        EXPECT_EQ(std::set<std::string>(sight.cards.begin(), sight.cards.end()).size(), sight.cards.size());
        if (sight.running && !bRunning) roundBegan = now();
        if (!sight.running && bRunning) ++rounds;
        bRunning = sight.running;
        EXPECT_LT(bRunning ? now() - roundBegan : 0, longestRound);
    }
    // Called again at each look for as long as the question stays open, not just once for each
    // question.
    if (asked_ >= 0 && whenAsked) whenAsked(asked_);
}

int CardTable::master() {
    for (int i = 0; i < people; ++i)
        if (here[i] && (*this)[i].does([] { return rooms().isMaster(); })) return i;
    return -1;
}

std::int64_t CardTable::coins(int i) {
    std::int64_t sum = 0;
    for (auto& payment : backEnd().ledger())
        if (payment.player == ids[i] && payment.type == "credits") sum += payment.amount;
    return sum;
}

std::vector<std::int64_t> CardTable::payments(int i) {
    std::vector<std::int64_t> amounts;
    const auto ledger = backEnd().ledger();
    for (auto k = firstPayment; k < ledger.size(); ++k)
        if (ledger[k].player == ids[i] && ledger[k].type == "credits") amounts.push_back(ledger[k].amount);
    return amounts;
}

std::int64_t CardTable::coinsOfAll() {
    const Coins coins(backEnd());
    return coins.all(pot) + coins.given;
}
