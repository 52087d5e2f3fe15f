/*
 * Runs what the card games have in common in a round: the deck, the start, the order of seats,
 * whose turn it is and the reset afterwards. The deck lies in the room as a list of card names;
 * one client writes it, the others parse it into cardsWthType, and curCardIndex marks how far the
 * deal has got. StartRound tells all clients, and each then clears its own state in
 * GameStartedRPC, pays its stake if it plays and goes on to the DistributeCards hook. The seat
 * lists come from seatsAfter, and GetNextActivePlayerIndex walks them and notes its position in
 * the room.
 */
#include "client/variants/PhotonCardgameManager.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/account/PlayerUtility.h"
#include "client/cards/AvaterCardManager.h"
#include "client/cards/CardsManager.h"
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Extensions.h"
#include "client/core/Request.h"
#include "client/rooms/Box_WaitingNextRound.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_MyAvater.h"
#include "client/table/Box_RoundRestart.h"
#include "client/table/Box_Winner.h"
#include "client/variants/Box_TamrelRaise.h"
#include "client/variants/Round.h"

SCRIPT(PhotonCardgameManager, PhotonNetworkManager, onMessageBoxOKClicked, GameStartedRPC, ResetPlaceholderCardsRPC,
       CardReceivedRPC, CardDrawRPC, SyncCardsFirstTimeRPC, CheckFirstCardsRPC, ShowPlayerCardPointsRPC,
       GoToNextPlayerTurnRPC, ShowCardDecisionRPC, CallEarlyRPC, ShowCardBetRPC, BetPlacedRPC, ChangeDealerRPC,
       WarningStartedRPC, CalculateWinningMoneyRPC, EarlyWinnersRPC)

// A deck of as many cards or fewer is missing or cut off.
static constexpr std::size_t shortDeck = 19;

void PhotonCardgameManager::onMessageBoxOKClicked(int returnedCode) {
    // Code 3 leaves the room; any other code still has to reach the base class.
    returnedCode == 3 ? LeaveRoom() : PhotonNetworkManager::onMessageBoxOKClicked(returnedCode);
}

// ---- the deck

std::vector<CardInfoType> PhotonCardgameManager::Shuffle() {
    std::vector<CardInfoType> deck;
    // The numbers 0 to 51 are cast straight to cards, so the first 52 values of CardInfoType must
    // be the cards, without gaps. A game with a smaller deck overrides this method.
    for (int card = 0; card < NUMBER_OF_CARDS; ++card) deck.push_back(static_cast<CardInfoType>(card));
    OV_Extensions::Shuffle(deck);
    return deck;
}

void PhotonCardgameManager::SyncCardsWithServer() {
    if (game().bBanker ? !IsDealer() : !rooms().isMaster()) return;
    // With 19 cards or fewer a new deck is shuffled; 20 or more are written as they stand.
    if (cardsWthType.size() <= shortDeck) cardsWthType = Shuffle();
    std::string cards;
    for (auto card : cardsWthType) cards.append(nameOf(card)).append(",");
    rooms().write({RoomKey::Cards = cards});
}

// Replaces the local deck with the room's and drops names that are no card. If 19 or fewer remain,
// the writing client makes and stores a new deck, while on another client SyncCardsWithServer
// returns at once and the deck stays empty.
void PhotonCardgameManager::SerialiseCards() {
    cardsWthType.clear();
    for (auto& name : GetCardsFromServer())
        if (CardInfoType card; parseAnyCase(name, card)) cardsWthType.push_back(card);
    if (cardsWthType.size() > shortDeck) return;
    cardsWthType.clear();
    SyncCardsWithServer();
}

std::vector<std::string> PhotonCardgameManager::GetCardsFromServer() { return cardNames(RoomKey::Cards()); }

void PhotonCardgameManager::CheckCards() {
    if (rooms().isMaster()) client().log("Cards : " + RoomKey::Cards());
}

bool PhotonCardgameManager::IsDealer() {
    if (game().bTamrel) return false;
    const auto dealer = RoomKey::CurDealer();
    // Until a dealer is recorded the master stands in for him. IsDealerTurn has no such substitute
    // and compares with the recorded id alone.
    return dealer.empty() ? rooms().isMaster() : dealer == rooms().me()->userId;
}
bool PhotonCardgameManager::IsDealerTurn(const Player& player) {
    return player && player->userId == RoomKey::CurDealer();
}

std::string PhotonCardgameManager::TakeCard() {
    const auto isHeld = [](const std::string& card) {
        return std::ranges::any_of(rooms().players(), [&](auto& player) {
            return std::ranges::count(cardNames(PlayerKey::Cards(player)), card) > 0;
        });
    };
    // The index also moves past cards that are skipped. With curCardIndex at 4 and the cards at 4
    // and 5 in somebody's hand, the card at 6 is returned and the index ends at 7. A card just
    // dealt is not yet in its player's properties, so until then only the advanced index keeps it
    // from going out again.
    while (curCardIndex >= 0 && curCardIndex < std::ssize(cardsWthType)) {
        const auto card = nameOf(cardsWthType[curCardIndex++]);
        if (!isHeld(card)) return card;
    }
    client().log("Argument out of range : " + std::to_string(curCardIndex));
    return {};
}

bool PhotonCardgameManager::StillDeals(int deal) const { return deal == deals && rooms().isMaster() && Round::runs(); }

// SerialiseCards and curCardIndex must have been brought up to date before this, since TakeCard
// reads both.
Json PhotonCardgameManager::DealMissingCards(const std::vector<std::int32_t>& order, int cardsEach) {
    Json dealt = Json::object();
    for (auto seat : order) {
        const auto player = GetPhotonPlayerFromSlot(seat);
        // A player whose seat stands twice in the order is served once.
        if (!player || dealt.contains(player->userId) || !PlayerKey::Active(player)) continue;
        std::string cards;
        // A player with 2 cards gets three when cardsEach is 5. An empty answer from TakeCard also
        // counts as a step, so the loop ends even when the deck has run out.
        for (int held = Photon_Extensions::GetNumCards(player); held < cardsEach; ++held) {
            const auto card = TakeCard();
            if (!card.empty()) cards += (cards.empty() ? "" : ",") + card;
        }
        if (cards.empty()) continue;
        dealt[player->userId] = cards;
        // Without it his client would not take them.
        if (!PlayerKey::NextRoundIn(player)) rooms().write(player, {PlayerKey::NextRoundIn = true});
    }
    // One call carries all the hands, and each client picks out its own by user id in
    // CardReceivedRPC. The order goes along because the cards fly to the seats in it.
    if (!dealt.empty()) tellAll<&PhotonCardgameManager::CardReceivedRPC>(dealt.dump(), order);
    return dealt;
}

// ---- a round starts

void PhotonCardgameManager::StartRound() {
    const auto dealer = GetPhotonPlayerFromUserID(RoomKey::CurDealer());
    rooms().write({RoomKey::CurPlayerIndex = 0});
    client().log("Sending RPC : GameStartedRPC");
    tellAll<&PhotonCardgameManager::GameStartedRPC>(dealer);
}

bool PhotonCardgameManager::CanPlayNextRound() {
    // In a banker game the dealer is let in without the base class's check.
    return (game().bBanker && IsDealer()) || PhotonNetworkManager::CanPlayNextRound();
}

void PhotonCardgameManager::GameStartedRPC(Player) {
    ResetIdleTime();
    ++roundCount;
    ResetRoundEndBehaviour();
    assignedCards.clear();
    leavers.clear();
    storedCards = Json::object();
    bPlacingBet = false;
    the<AvaterManager>().HideBetMoney();
    if (rooms().isMaster()) {
        // With fewer than two players the master stops here, before it pays a stake or deals.
        if (GetNumPlayers() < 2) return CheckPlayersDelay();
        rooms().write({RoomKey::CurCardIndex = 0});  // what nobody has taken from the pot stays there
        callLater(2, [this] { UpdateBankMoney(); });
    }

    const bool bPlays = CanPlayNextRound() && bAvaterAssigned && PlayerKey::Active(rooms().me());
    if (bPlays) {
        the<Box_Winner>().Hide();
        the<Box_TamrelRaise>().Hide();
        the<Box_WaitingNextRound>().Hide();
        const auto stake = GlobalVariables::MinBetAmount;
        // The old hand has to go before the deal: DealMissingCards counts NumCards, and TakeCard
        // passes over whatever is listed in Cards. Leftovers would shorten the new hand.
        rooms().write(rooms().me(),
                      {PlayerKey::Money = PlayerUtility::GetPlayerCreditsLeft() - stake, PlayerKey::TotalBetMoney = 0,
                       PlayerKey::Cards = "", PlayerKey::NumCards = 0, PlayerKey::EstimatedScores = 0,
                       PlayerKey::Folded = false, PlayerKey::NextRoundIn = true});
        PayIntoPot(stake, {nameOf(GlobalVariables::gameType), rooms().name()});
        AddChips(the<AvaterManager>().GetMyAvaterPosition(), stake, false);
    } else {
        // Being inactive makes DealMissingCards and GetNextActivePlayerIndex pass this player by,
        // and clearing Cards releases his old ones to TakeCard.
        rooms().write(rooms().me(), {PlayerKey::Active = false, PlayerKey::Cards = "", PlayerKey::NumCards = 0});
    }
    // The master deals also when it does not play.
    if (bPlays || rooms().isMaster()) run(DistributeCards());
}

Routine PhotonCardgameManager::DistributeCards() { co_await seconds(1); }

void PhotonCardgameManager::CalculateScores() {
    the<AvaterCardManager>().GetFinalScoresString(GlobalVariables::gameType, true);
}

bool PhotonCardgameManager::HasPlayersWithThreeCards() {
    return std::ranges::any_of(rooms().players(), [](auto& p) { return PlayerKey::NumCards(p) > 2; });
}

void PhotonCardgameManager::FoldHand() {
    // The score of -1 sorts him behind everybody with 0 or more. Cards is left alone, so TakeCard
    // does not deal his cards again in this round.
    rooms().write(rooms().me(), {PlayerKey::Active = false, PlayerKey::NextRoundIn = false, PlayerKey::Folded = true,
                                 PlayerKey::NumCards = 0, PlayerKey::Scores = -1});
    the<AvaterManager>().ShowAvaterFold();
}

// ---- seats in the order of play

static std::vector<std::int32_t> seatsAfter(const std::vector<Player>& players, const std::string& userID) {
    std::vector<std::int32_t> seats;
    for (auto& player : players) seats.push_back(PlayerKey::SlotIndex(player));
    const auto reference = std::ranges::find(
        players, userID, [](auto& p) -> auto& { return p->userId; });
    // With the seats 0, 2, 3, 5 and the player at seat 2 given, the result is 3, 5, 0, 2. For the
    // last player the rotation changes nothing, which is right, as he is last already. An id that
    // is not seated leaves the order as it was.
    if (reference != players.end()) std::ranges::rotate(seats, seats.begin() + (reference - players.begin()) + 1);
    return seats;
}

std::vector<std::int32_t> PhotonCardgameManager::GetnextDealerIndexes(const Player& player) {
    if (player) return seatsAfter(GetSeatedPlayers(), player->userId);
    client().log("Something wrong since the current dealer became null");
    return {};
}
std::vector<std::int32_t> PhotonCardgameManager::MoneyRaisedPlayerIndexes(const Player& player) {
    return seatsAfter(GetSeatedPlayers(), player ? player->userId : "");
}
std::vector<std::int32_t> PhotonCardgameManager::GetNextPlayerIndexes() {
    return seatsAfter(GetSeatedPlayers(), RoomKey::CurDealer());
}

int PhotonCardgameManager::GetNextActivePlayerIndex(int position, const std::vector<std::int32_t>& indexes,
                                                    Player& next) {
    // Callers should judge by next, not by the returned number: it is the position itself when
    // that is out of range, the last seat looked at when the list ends, and 0 after six seats
    // without an active player.
    next = nullptr;
    if (position < 0 || position >= std::ssize(indexes)) return position;
    int seat = 0;
    for (int tries = 0; tries < 6; ++tries, ++position) {
        if (position == std::ssize(indexes)) return seat;
        seat = indexes[position];
        const auto player = GetPhotonPlayerFromSlot(seat);
        if (!player || !PlayerKey::Active(player)) continue;
        next = player;
        // The position in the list is stored, not the seat. With the seats 3, 5, 0, 2, position 1
        // and nobody active at seat 5, this writes 2 and returns seat 0.
        rooms().write({RoomKey::CurPlayerIndex = position});
        return seat;
    }
    return 0;
}

// ---- whose turn it is

void PhotonCardgameManager::GoToNextPlayerTurnRPC(Player player) {
    ResetIdleTime();
    auto& seat = the<Box_MyAvater>();
    if (!isLocal(player)) return;
    // On his turn the dealer gets his own choices only once somebody holds a third card;
    // ShowCardDecisionRPC gives them to him regardless.
    IsDealer() && HasPlayersWithThreeCards() ? seat.ShowDealerDecisions() : seat.ShowDecisions();
}
void PhotonCardgameManager::ShowCardDecisionRPC(Player player) {
    ResetIdleTime();
    auto& seat = the<Box_MyAvater>();
    if (!isLocal(player)) return;
    IsDealer() ? seat.ShowDealerDecisions() : seat.ShowDecisions();
}
void PhotonCardgameManager::CheckRPC(Player) {
    ResetIdleTime();
    // The call reaches other clients too, and the turn must move on once, so the master alone does
    // it.
    if (rooms().isMaster()) GoToNextPlayerTurn();
}

// ---- a round ends

void PhotonCardgameManager::GameRoundFinishedRPC() {
    client().log("GameRoundFinishedRPC");
    PhotonNetworkManager::GameRoundFinishedRPC();
}

void PhotonCardgameManager::RestartGameRoundRPC() {
    ResetIdleTime();
    // Whoever has a seat is in again, even after folding, and the -1 that FoldHand left as his
    // score is wiped.
    rooms().write(rooms().me(),
                  {PlayerKey::CurBetMoney = 0, PlayerKey::TotalBetMoney = 0, PlayerKey::Active = bAvaterAssigned,
                   PlayerKey::NextRoundIn = bAvaterAssigned, PlayerKey::Finished = false, PlayerKey::Folded = false,
                   PlayerKey::Cards = "", PlayerKey::NumCards = 0, PlayerKey::Scores = 0});
    the<AvaterCardManager>().HideAllCards();
    ShowBankMoney();
    if (!CanPlayNextRound()) return;
    the<Box_RoundRestart>().Show();
}

void PhotonCardgameManager::ResetPlaceholderCardsRPC() {
    ResetIdleTime();
    // FlyCard refuses any card named in this list, so it must be emptied when the table is
    // cleared.
    assignedCards.clear();
    if (GlobalVariables::gameType == GameType::DiceTraditional) return;
    the<CardsManager>().ResetPlaceholderCards();
}

bool SortByScoreHelper::operator()(const Player& x, const Player& y) const {
    // Strictly greater, so that equal scores rank neither way, as the standard sorting functions
    // demand.
    return PlayerKey::Scores(x) > PlayerKey::Scores(y);
}
