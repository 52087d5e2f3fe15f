#include "client/variants/PhotonBuGyeeGameManager.h"

#include <algorithm>

#include "client/account/PlayerUtility.h"
#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Extensions.h"
#include "client/core/Request.h"
#include "client/rooms/Box_WaitingNextRound.h"
#include "client/rooms/Stake.h"
#include "client/table/AvaterManager.h"
#include "client/variants/PhotonKoeMeeGameManager.h"
#include "client/variants/Round.h"

SCRIPT(PhotonBuGyeeGameManager, PhotonCardgameManager)
SCRIPT(PhotonKoeMeeGameManager, PhotonBuGyeeGameManager)

// ---- the deal

void PhotonBuGyeeGameManager::GameStartedRPC(Player startingPlayer) {
    ResetPlaceholderCardsRPC();
    PhotonCardgameManager::GameStartedRPC(startingPlayer);
    bScored = false;
    if (startingPlayer && rooms().isMaster()) rooms().write({RoomKey::LastDecidingPlayer = startingPlayer->userId});
}

// Ace to Ten of each suit.
std::vector<CardInfoType> PhotonBuGyeeGameManager::Shuffle() {
    std::vector<CardInfoType> deck;
    for (int card = 0; card < NUMBER_OF_CARDS; ++card)
        if (card % 13 < 9 || card % 13 == 12) deck.push_back(static_cast<CardInfoType>(card));
    OV_Extensions::Shuffle(deck);
    return deck;
}

// Written before anybody pays, so that whoever takes over finds a round to finish.
void PhotonBuGyeeGameManager::StartRound() {
    rooms().write({RoomKey::RoundCompleted = false, RoomKey::CurCardIndex = 0, RoomKey::Cards = "",
                   RoomKey::FirstTimeCards = ""});
    PhotonCardgameManager::StartRound();
}

std::vector<std::int32_t> PhotonBuGyeeGameManager::ActiveSeats() {
    std::vector<std::int32_t> seats;
    for (auto& player : GetSeatedPlayers())
        if (PlayerKey::Active(player)) seats.push_back(PlayerKey::SlotIndex(player));
    return seats;
}

// A seat shows no more cards than two above the round's index.
bool PhotonBuGyeeGameManager::DealUpTo(int cardsEach) {
    rooms().write({RoomKey::CurRoundIndex = cardsEach - 2});
    const auto dealt = DealMissingCards(ActiveSeats(), cardsEach);
    if (dealt.empty()) return false;
    if (cardsEach == 2) rooms().write({RoomKey::FirstTimeCards = dealt.dump()});
    rooms().write({RoomKey::CurCardIndex = curCardIndex});
    return true;
}

int PhotonBuGyeeGameManager::ContinueDeal() {
    SerialiseCards();
    curCardIndex = RoomKey::CurCardIndex();
    return NewDeal();
}

Routine PhotonBuGyeeGameManager::DistributeCards() {
    co_await seconds(1);
    if (rooms().isMaster()) run(ResumeDistributeCards());
}

Routine PhotonBuGyeeGameManager::ResumeDistributeCards() {
    const int deal = ContinueDeal();
    for (int cards : {2, 4, 5}) {
        if (!StillDeals(deal)) co_return;
        if (DealUpTo(cards)) co_await seconds(1.5 + 0.2 * GetNumActivePlayers());  // until the last one has landed
    }
    if (StillDeals(deal)) SendGameRoundFinishedRPC();
}

Routine PhotonKoeMeeGameManager::ResumeDistributeCards() {
    const int deal = ContinueDeal();
    for (int cards : {1, 2, 3}) {
        if (!StillDeals(deal)) co_return;
        if (DealUpTo(cards)) co_await seconds(1.5);
    }
    co_await seconds(1);  // the last one lands
    if (StillDeals(deal)) SendGameRoundFinishedRPC();
}

// ---- the end of a round

bool PhotonBuGyeeGameManager::BeginRoundEnd() {
    if (!PlayerKey::Active(rooms().me()) && !rooms().isMaster()) {
        the<Box_WaitingNextRound>().Hide();
        return false;
    }
    return !std::exchange(bRoundEndBehaviourStarting, true);
}

// The score comes when the cards lie open. Bu Gyee takes three of them out of the row for it, so once is enough.
Routine PhotonBuGyeeGameManager::ShowHand(float turning) {
    auto& rows = the<AvaterCardManager>();
    const int round = roundCount;  // a phone that has slept may wake up in the next one
    rows.ShowCardPoints(1.5f, false);
    rows.ShowAllCardPoints();
    co_await seconds(turning);
    if (round != roundCount || std::exchange(bScored, true)) co_return;
    rows.GetCurrentScores(GlobalVariables::gameType, true);
    const int scores = ScoresOf(rooms().me());
    the<AvaterManager>().ShowAvaterFinalScores(scores < 0 ? "no ten" : scores > 9 ? "best 0" : std::to_string(scores));
}

// A score of none is as good as a score of 0 to look at.
std::vector<Player> PhotonBuGyeeGameManager::PlayersOfThisRound() {
    auto players = rooms().players();
    std::erase_if(players, [](auto& player) {
        return !PlayerKey::Active(player) || Photon_Extensions::GetNumCards(player) == 0;
    });
    return players;
}

// Nothing is better than 0.
int PhotonBuGyeeGameManager::ScoresOf(const Player& player) const {
    const int scores = AvaterCardManager::CalculateBuuGyeeScores(PlayerKey::Cards(player));
    return scores == 0 ? 10 : scores;
}
int PhotonKoeMeeGameManager::ScoresOf(const Player& player) const {
    return AvaterCardManager::CalculateKoeMeeScores(PlayerKey::Cards(player));
}

std::vector<Player> PhotonBuGyeeGameManager::Best() {
    auto players = PlayersOfThisRound();
    int highest = -1;
    for (auto& player : players) highest = std::max(highest, ScoresOf(player));
    std::erase_if(players, [&](auto& player) { return ScoresOf(player) != highest; });
    return players;
}

// Once more before the next round, should the master have been lost at the first time.
void PhotonBuGyeeGameManager::PayPot(const std::vector<Player>& winners) {
    if (Stake::pot() > 0) SharePot(winners);
}

Routine PhotonBuGyeeGameManager::RoundEndBehavior() {
    client().log("Default Bugyeee game round ended!");
    if (!BeginRoundEnd()) co_return;
    const int round = roundCount;
    co_await seconds(1);
    co_await ShowHand(3);
    the<AvaterCardManager>().ShowActiveCards();
    co_await seconds(4);
    if (round != roundCount) co_return;
    const auto winners = Best();
    client().log("Number of winners : " + std::to_string(winners.size()));
    PayPot(winners);
    co_await seconds(1);
    the<AvaterManager>().CalculateWinLost(winners);
    co_await seconds(1);
    if (round != roundCount) co_return;
    PayPot(winners);
    TakeUnclaimedPot();
    NextRound();
}

Routine PhotonKoeMeeGameManager::RoundEndBehavior() {
    if (!BeginRoundEnd()) co_return;
    const int round = roundCount;
    co_await seconds(1);
    co_await ShowHand(2.5f);
    co_await seconds(3.5);
    if (round != roundCount) co_return;
    const auto winners = Best();
    PayPot(winners);
    co_await seconds(0.5);
    the<AvaterManager>().CalculateWinLost(winners);
    co_await seconds(3);
    if (round != roundCount) co_return;
    PayPot(winners);
    TakeUnclaimedPot();
    NextRound();
}

// ---- somebody leaves

Routine PhotonBuGyeeGameManager::DisconnectedPlayerBehavior(Player leaver) {
    const int seat = VacateSeat(leaver);
    if (!rooms().isMaster() || !view) co_return;
    TellOfLeaver(leaver, seat);
    co_await seconds(1);
    rooms().write({RoomKey::MasterClientID = rooms().me()->userId});
    if (GetNumActivePlayers() > 1 || bRoundEndBehaviourStarting) co_return;
    const auto left = std::ranges::find_if(rooms().players(), [](auto& p) { return PlayerKey::Active(p); });
    if (left != rooms().players().end() && !isLocal(*left)) PayPot({*left});
    TakeUnclaimedPot();
    rooms().write({RoomKey::CurDealer = ""});
    CheckPlayersDelay();
}

void PhotonBuGyeeGameManager::onMasterChanged(const Player& master) {
    PhotonCardgameManager::onMasterChanged(master);
    callLater(1, [this] {
        if (!rooms().isMaster() || !Round::runs() || bRoundEndBehaviourStarting) return;
        if (!bScored && Stake::pot() > 0) return run(ResumeDistributeCards());
        // The hands have been shown, and the old master did not come to the next round, or not even to the payment.
        PayPot(Best());
        TakeUnclaimedPot();
        NextRound();
    });
}
