/*
 * Deals a round and passes the turn through it, with the room's properties as the shared state and
 * the master's client as the one that acts on decisions. Each deal leads to OpenBetting, which
 * asks the first player; his answer reaches GoToNextDecisionRPC, and the master's Decide leads on
 * to the next player or the next deal. After the fourth round of betting the showdown comes
 * instead of a deal. LastDecidingPlayer is written before a question goes out, since Decide passes
 * the turn on for nobody else. As the progress lies in the room, another master can resume it.
 */
#include "client/variants/PhotonTamrelManager.h"

#include <algorithm>

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Extensions.h"
#include "client/rooms/Box_PlayerConnected.h"
#include "client/text/Localisation.h"
#include "client/variants/Box_TamrelRaise.h"
#include "client/variants/Round.h"

SCRIPT(PhotonTamrelManager, PhotonCardgameManager, TamrelRaiseFoldRPC, GoToNextDecisionRPC, GameRoundFinishedEarlyRPC)

// ---- the deal

// Eight to Ace of each suit.
std::vector<CardInfoType> PhotonTamrelManager::Shuffle() {
    std::vector<CardInfoType> deck;
    // Each suit takes 13 numbers running, and remainders 6 to 12 stay: card 6 is kept, card 13 has
    // remainder 0 and is not. That makes seven cards a suit.
    for (int card = 0; card < NUMBER_OF_CARDS; ++card)
        if (card % 13 >= 6) deck.push_back(static_cast<CardInfoType>(card));
    OV_Extensions::Shuffle(deck);
    return deck;
}

// Written before anybody starts, so that whoever takes over finds a deal to finish.
void PhotonTamrelManager::StartRound() {
    // CurRoundIndex 0 together with IsDistributingCards marks the first deal: TellWhoBegins waits
    // on this pair, and TakeOver picks ResumeDistributeCards by it.
    rooms().write({RoomKey::RoundCompleted = false, RoomKey::CurRoundIndex = 0, RoomKey::IsDistributingCards = true,
                   RoomKey::BankerCardIndex = 0, RoomKey::FirstTimeCards = "", RoomKey::FirstCallPlayer = "",
                   RoomKey::LastDecidingPlayer = "", RoomKey::MoneyRaised = false, RoomKey::MoneyRaisedPlayer = ""});
    PhotonCardgameManager::StartRound();
}

Routine PhotonTamrelManager::DistributeCards() {
    client().log("Start Distributing cards");
    co_await seconds(1);
    if (rooms().isMaster() && Round::runs()) {
        client().log("Distributing cards for the first round!");
        cardsWthType = Shuffle();
        SyncCardsWithServer();
        rooms().write({RoomKey::CurBetAmount = GlobalVariables::MinBetAmount});
        ResetMoneyPaid();
        // Started beside this routine and not awaited, so the lines below go on after a second
        // while the cards are still being dealt. A new master enters the same method from
        // TakeOver.
        run(ResumeDistributeCards());
    }
    co_await seconds(1);
    // On a slow line his cards may come later, and he takes none without it.
    if (PlayerKey::NumCards(rooms().me()) > 0) rooms().write(rooms().me(), {PlayerKey::NextRoundIn = false});
    run(TellWhoBegins());
}

// The cards lie there for some seconds before the first one is asked. What they are worth is known as soon as everybody
// has told it.
Routine PhotonTamrelManager::TellWhoBegins() {
    co_await seconds(1);
    const auto isWaiting = [] {
        return Round::runs() && RoomKey::IsDistributingCards() && RoomKey::CurRoundIndex() == 0;
    };
    const auto hasNone = [](auto& player) { return PlayerKey::Active(player) && PlayerKey::NumCards(player) == 0; };
    // Ends as well when the round stops or betting opens, so a player who gets no cards cannot
    // hold it up for good; then no notice is shown.
    co_await until([&] { return !isWaiting() || std::ranges::none_of(rooms().players(), hasNone); });
    if (!isWaiting()) co_return;
    const auto leader = GetPlayerWithEstimatedHighScore();
    auto& notice = the<Box_PlayerConnected>();
    notice.Stay(isLocal(leader) ? translated("ID_YouBegin") : translated("ID_PlayerBegins", {leader->nickName}));
    co_await until([&] { return !isWaiting(); });
    notice.Hide();
}

Routine PhotonTamrelManager::ResumeDistributeCards() {
    const int deal = NewDeal();
    SerialiseCards();
    curCardIndex = RoomKey::CurCardIndex();
    // 2 is the size a hand should reach, not the number to deal: after a change of master only
    // what is lacking is dealt. Without a dealer the order starts from the master.
    const auto dealt = DealMissingCards(GetnextDealerIndexes(curDealer ? curDealer : rooms().master()), 2);
    storedCards.update(dealt);
    // Hands already in the room are kept and the new ones laid over them, since an earlier master
    // may have dealt some.
    auto hands = PhotonUtility::GetRoomTable(RoomKey::FirstTimeCards);
    hands.update(dealt);
    rooms().write({RoomKey::FirstTimeCards = hands.dump(), RoomKey::CurCardIndex = curCardIndex});
    // With four active players this takes seven seconds, and no time if nothing was lacking. The
    // room may have changed by then, so StillDeals is asked before betting opens.
    co_await seconds(dealt.empty() ? 0 : GetNumActivePlayers() + 3);  // the cards fly
    if (StillDeals(deal)) OpenBetting(GetPlayerWithEstimatedHighScore(), 1);
}

Routine PhotonTamrelManager::DistributeCardsForNextRound() {
    const int deal = NewDeal();
    // CurRoundIndex stays as it is here; OpenBetting raises it only once the cards are out. A
    // master lost in between thus leaves an index from which the same deal can be resumed.
    rooms().write({RoomKey::IsDistributingCards = true, RoomKey::FirstCallPlayer = "", RoomKey::CurPlayerIndex = 0,
                   RoomKey::CurBetAmount = GlobalVariables::MinBetAmount});
    UpdateBankMoney();
    ResetMoneyPaid();
    RecalculateRoundDebts();
    co_await seconds(0.5);
    if (StillDeals(deal)) run(ResumeDistributeCardsForNextRound());
}

Routine PhotonTamrelManager::ResumeDistributeCardsForNextRound() {
    const int deal = NewDeal();
    curRoundIndex = RoomKey::CurRoundIndex();
    // The index tells which round of betting was opened last. At 1 hands are filled to three cards
    // and round 2 opens, at 3 to five cards and round 4 opens; at 4 nothing is left to deal.
    if (curRoundIndex >= 4) {
        client().log("Sending GameRoundFinishedRPC : " + std::to_string(curRoundIndex));
        SendGameRoundFinishedRPC();
        co_return;
    }
    SerialiseCards();
    curCardIndex = RoomKey::CurCardIndex();
    DealMissingCards(GetnextDealerIndexes(GetPlayerWithEstimatedHighScore()), curRoundIndex + 2);
    rooms().write({RoomKey::CurCardIndex = curCardIndex});
    co_await seconds(2);
    if (StillDeals(deal)) OpenBetting(GetPlayerWithEstimatedHighScore(), curRoundIndex + 1);
}

Player PhotonTamrelManager::GetPlayerWithEstimatedHighScore() {
    Player best;
    for (auto& player : rooms().players()) {
        if (!PlayerKey::Active(player)) continue;
        const auto scores = PlayerKey::EstimatedScores(player);
        // Only a higher score replaces the best, so on equal scores the one earlier in the player
        // list leads. With nobody active the master is returned.
        if (!best || scores > PlayerKey::EstimatedScores(best)) best = player;
    }
    return best ? best : rooms().master();
}

void PhotonTamrelManager::OpenBetting(const Player& leader, int roundIndex) {
    curDealer = leader;
    // IsDistributingCards must be off before the leader is asked, since Decide ignores answers
    // during a deal. Position 0 makes whoever answers first the FirstCallPlayer.
    rooms().write({RoomKey::IsDistributingCards = false, RoomKey::Indexes = GetnextDealerIndexes(leader),
                   RoomKey::CurPlayerIndex = 0, RoomKey::CurRoundIndex = roundIndex});
    client().log("Showing the bet timer for slot : " + std::to_string(PlayerKey::SlotIndex(leader)));
    CheckTamrelRaiseFold(leader, false);
    UpdateBankMoney();
}

// ---- the turn

static bool isAway(const Player& player) {
    const auto table = PhotonUtility::GetRoomTable(RoomKey::Pausetable);
    const auto found = table.find(player->userId);
    return found != table.end() && found->is_boolean() && found->get<bool>();
}

void PhotonTamrelManager::CheckTamrelRaiseFold(const Player& nextPlayer, bool bRaised) {
    if (!nextPlayer || !view) return;
    // Written for an absent player too: the fold made for him passes Decide only if he is the one
    // asked.
    rooms().write({RoomKey::LastDecidingPlayer = nextPlayer->userId});
    if (isAway(nextPlayer)) return run(GoToNextDecision(Fold, nextPlayer, 0.2f));
    tellAll<&PhotonNetworkManager::StartTimerRPC>(nextPlayer);
    tellAll<&PhotonTamrelManager::TamrelRaiseFoldRPC>(nextPlayer, bRaised);
}

void PhotonTamrelManager::TamrelRaiseFoldRPC(Player player, bool bRaised) {
    ResetIdleTime();
    // A new question means that the master has acted on the last decision, so TakeOver must not
    // replay it.
    heardDecider = nullptr;
    // Who comes back from the background may have folded while the question was on its way.
    if (!isLocal(player) || PlayerKey::Folded(player)) return;
    the<Box_TamrelRaise>().Show(player, bRaised);
}

Routine PhotonTamrelManager::GoToNextDecision(std::int64_t amount, Player decider, float delay) {
    co_await seconds(delay);
    tellAll<&PhotonTamrelManager::GoToNextDecisionRPC>(amount, decider);
}

void PhotonTamrelManager::GoToNextDecisionRPC(std::int64_t amount, Player decider) {
    if (!decider) return;
    ResetIdleTime();
    if (rooms().isMaster()) return Decide(amount, decider);
    heardAmount = amount;
    heardDecider = decider;
}

void PhotonTamrelManager::Decide(std::int64_t amount, const Player& decider) {
    // FoldCheck comes before the turn is checked: a fold out of turn may leave a single player,
    // and that has to end the round.
    if (!Round::runs() || GetNumPlayers() < 2 || (amount == Fold && FoldCheck())) return;
    // Who folds out of turn, or answers twice, passes nobody's turn on.
    if (RoomKey::IsDistributingCards() || decider->userId != RoomKey::LastDecidingPlayer()) return;

    auto order = RoomKey::Indexes();
    int position = RoomKey::CurPlayerIndex();
    GlobalVariables::curBetAmount = RoomKey::CurBetAmount();
    // With a current bet of 100, an answer of 300 is a raise and 100 is a call; 0 and -2 are no
    // raise either.
    const bool bRaised = amount > GlobalVariables::curBetAmount;
    // The betting stops when the turn comes round to FirstCallPlayer. A raise moves that mark to
    // the raiser, so that the others still in have to answer the new amount.
    if (position == 0 || bRaised) rooms().write({RoomKey::FirstCallPlayer = decider->userId});
    if (bRaised) {
        order = MoneyRaisedPlayerIndexes(decider);
        position = 0;
        rooms().write({RoomKey::MoneyRaised = true, RoomKey::Indexes = order, RoomKey::CurBetAmount = amount});
    }
    std::string slots;
    for (auto slot : order) slots += (slots.empty() ? "" : ", ") + std::to_string(slot);
    client().log("Slot indexes : " + slots);
    if (amount != Fold) client().log("Skipping the current player!");
    GoForNextActivePlayer(order, position, bRaised);
}

// True means that all clients have already been told of the end, so the caller must pass no turn
// after it. With nobody active the winner sent is null.
bool PhotonTamrelManager::FoldCheck() {
    auto left = GetSeatedPlayers();
    std::erase_if(left, [](auto& player) { return !PlayerKey::Active(player); });
    if (left.size() > 1) return false;
    tellAll<&PhotonTamrelManager::GameRoundFinishedEarlyRPC>(left.empty() ? nullptr : left[0]);
    return true;
}

void PhotonTamrelManager::GoForNextActivePlayer(const std::vector<std::int32_t>& order, int position,
                                                bool moneyRaised) {
    auto next = GetNextActivePlayer(order, position);
    // Coming back to the first caller counts like running out of players: both end the betting and
    // start the next deal.
    if (next && next->userId == RoomKey::FirstCallPlayer()) {
        client().log("Now all bets seems to be done and reached to the first caller");
        rooms().write({RoomKey::MoneyRaised = false, RoomKey::MoneyRaisedPlayer = ""});
        next = nullptr;
    }
    if (next) return CheckTamrelRaiseFold(next, moneyRaised);
    client().log("All the bets accepted and now distributing for the next round");
    run(DistributeCardsForNextRound());
}

Player PhotonTamrelManager::GetNextActivePlayer(const std::vector<std::int32_t>& order, int& position) {
    const auto last = RoomKey::LastDecidingPlayer();
    for (; position >= 0 && position < std::ssize(order); ++position) {
        const auto player = GetPhotonPlayerFromSlot(order[position]);
        // Whoever was asked last is passed over, because the search may begin at his own place in
        // the order.
        if (!player || player->userId == last || !PlayerKey::Active(player) || PlayerKey::Folded(player)) continue;
        // The place behind him is stored for the next search. With slots 3, 5, 1 and slot 3 just
        // decided, slot 5 is taken at position 1 and 2 is written, so slot 1 comes next.
        rooms().write({RoomKey::CurPlayerIndex = position + 1});
        return player;
    }
    position = -1;
    return nullptr;
}

void PhotonTamrelManager::FoldHand() {
    PhotonCardgameManager::FoldHand();
    // Sent even out of turn: Decide then lets it end the round if one player is left, but moves no
    // turn.
    run(GoToNextDecision(Fold, rooms().me(), 0.5f));
}
