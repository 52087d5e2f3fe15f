/*
 * Plays a round against a dealer, from the check of his bank through stakes, deal and decisions to
 * the payment and, if needed, the next dealer. The dealer's client collects the bets and deals,
 * while the master notices that everybody has decided, settles the hands one by one and then
 * judges the bank; these may be two different phones. Each client shows its own hand and result.
 * What they share lies in the room and player properties, and a stake above zero marks a hand that
 * is still to be settled. The routines sleep between their steps, so after a wait they check again
 * whether round, master and dealer are still the same.
 */
#include "client/variants/PhotonShanKoeMeeManager.h"

#include <algorithm>

#include "client/account/PlayerUtility.h"
#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/rooms/Box_WaitingNextRound.h"
#include "client/rooms/Stake.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_MyAvater.h"
#include "client/variants/Box_CardBet.h"
#include "client/variants/PhotonBlackjackManager.h"
#include "client/variants/Round.h"

SCRIPT(PhotonShanKoeMeeManager, PhotonCardgameManager, StartCardDecisionRPC)
SCRIPT(PhotonBlackjackManager, PhotonShanKoeMeeManager)

// ---- stakes first, then the deal

static bool coversStake(std::int64_t bank) { return bank >= GlobalVariables::MinBetAmount; }

// Nobody could bet against an empty bank, or none, whatever the room says of it.
void PhotonShanKoeMeeManager::StartRound() {
    const auto dealer = GetPhotonPlayerFromUserID(RoomKey::CurDealer());
    // The bank has to cover one minimum bet: with a MinBetAmount of 100 a pot of 90 already sends
    // the bank on to the next dealer.
    if (dealer && coversStake(Stake::pot())) return PhotonCardgameManager::StartRound();
    if (dealer) return ReplaceDealer(dealer, false);
    if (!RoomKey::CurDealer().empty()) return;      // has just gone: the next one is about to be named
    if (!FindDealer(nullptr)) CheckPlayersDelay();  // until somebody has the money
}

void PhotonShanKoeMeeManager::GameStartedRPC(Player) {
    ResetIdleTime();
    // Routines of the last round that are still asleep compare their copy with this number and
    // stop when they wake.
    ++roundCount;
    ResetRoundEndBehaviour();
    bLeaversSettled = bFolded = bPassedOn = bCalled = false;
    Stake::settled();
    the<AvaterManager>().HideBetMoney();
    if (rooms().isMaster() && GetNumPlayers() < 2) return CheckPlayersDelay();
    ResetPlaceholderCardsRPC();
    if (!CanPlayNextRound()) return;
    the<Box_WaitingNextRound>().Hide();
    const auto& me = rooms().me();
    // A negative slot means that he is getting up. He is not made active, so neither the bets nor
    // the decisions wait for him.
    const bool bLeaves = PlayerKey::SlotIndex(me) < 0, bPlays = bAvaterAssigned && !bLeaves;
    // The old cards and Finished are cleared along with setting Active. Otherwise LookForDecisions
    // could take the hands of the last round for decided ones.
    rooms().write(me, {PlayerKey::Active = bPlays, PlayerKey::NextRoundIn = bPlays,
                       PlayerKey::Money = PlayerUtility::GetPlayerCreditsLeft(), PlayerKey::Cards = "",
                       PlayerKey::NumCards = 0, PlayerKey::Finished = false, PlayerKey::Folded = false});
    OV_Events::FirePlayerRefreshEvent(true);
    // Sent by the dealer's client alone, so the table is asked for its bets once.
    if (IsDealer()) tellAll<&PhotonCardgameManager::ShowCardBetRPC>(me);
}

Routine PhotonShanKoeMeeManager::DistributeCards() {
    the<Box_CardBet>().Hide();
    ResetIdleTime();
    co_await seconds(1);
    // The dealer may have changed during the pause, and two clients must not both deal.
    if (!IsDealer() || !view) co_return;
    const auto order = GetNextPlayerIndexes();
    // Who has not bet sits this round out. The dealer has no stake either, and isLocal keeps him
    // in.
    for (auto& player : rooms().players())
        if (!isLocal(player) && PlayerKey::CurBetMoney(player) <= 0)
            rooms().write(player, {PlayerKey::Active = false, PlayerKey::NextRoundIn = false});
    // IsDistributingCards stays true until the hands are written below, so that whoever takes over
    // from a master who left can tell that a deal was under way.
    rooms().write({RoomKey::RoundCompleted = false, RoomKey::IsDistributingCards = true, RoomKey::BankerCardIndex = 0,
                   RoomKey::FirstCallPlayer = "", RoomKey::Indexes = order});
    cardsWthType = Shuffle();
    SyncCardsWithServer();
    curCardIndex = 0;
    storedCards = DealMissingCards(order, 2);
    // Drawing goes on from this CurCardIndex: DrawCardBehavior raises it by one for each card, so
    // it is written only after the deal.
    rooms().write({RoomKey::FirstTimeCards = storedCards.dump(), RoomKey::CurCardIndex = curCardIndex,
                   RoomKey::IsDistributingCards = false});
    co_await seconds(3);  // the cards fly
    tellAll<&PhotonShanKoeMeeManager::StartCardDecisionRPC>();
    UpdateBankMoney();
}

// Nobody bets on cards that he has seen.
void PhotonShanKoeMeeManager::CardReceivedRPC(std::string cardInfos, std::vector<std::int32_t> indexes) {
    the<Box_CardBet>().Hide();
    PhotonCardgameManager::CardReceivedRPC(cardInfos, indexes);
}

void PhotonShanKoeMeeManager::StartCardDecisionRPC() {
    ResetIdleTime();
    const auto& me = rooms().me();
    // Who sits out or was dealt nothing gets neither timer nor question.
    if (!PlayerKey::Active(me) || Photon_Extensions::GetNumCards(me) == 0) return;
    StartPlayerTimer();
    ShowCardDecisionRPC(me);
}

// Half a second after another, and the hands are shown.
void PhotonShanKoeMeeManager::Started() {
    PhotonCardgameManager::Started();
    callEvery(0.5, 0.5, [this] { LookForDecisions(); });
}
void PhotonShanKoeMeeManager::LookForDecisions() {
    bool bDealt = GetNumActivePlayers() == 0, bOpen = false;  // all others were called, and who still played is lost
    for (auto& player : rooms().players()) {
        if (!PlayerKey::Active(player) || Photon_Extensions::GetNumCards(player) == 0) continue;
        bDealt = true;
        bOpen |= !PlayerKey::Finished(player);
    }
    // Two looks in a row have to find every hand decided, and one open hand sets the count back to
    // 0. Since the message goes out at exactly 2, the looks that find 3, 4 and so on do not send
    // it again.
    decided = rooms().isMaster() && IsDrawing() && bDealt && !bOpen ? decided + 1 : 0;
    if (decided == 2) SendGameRoundFinishedRPC();
}

// ---- the dealer has called this player

void PhotonShanKoeMeeManager::Reveal() {
    auto& rows = the<AvaterCardManager>();
    if (bFolded) return;
    rows.ShowCardAnimations();
    rows.ShowAllCardPoints();
}

void PhotonShanKoeMeeManager::ShowResult() {
    if (Photon_Extensions::GetNumCards(rooms().me()) == 0) return;
    const auto label = the<AvaterCardManager>().GetFinalScoresString(GlobalVariables::gameType, true);
    the<AvaterManager>().ShowAvaterFinalScores(label);
}

void PhotonShanKoeMeeManager::ShowWinLost(const Player& dealer) {
    auto& seats = the<AvaterManager>();
    if (Photon_Extensions::GetNumCards(rooms().me()) == 0) return;
    if (isLocal(dealer))
        seats.ShowDealerStatus();
    else if (GlobalVariables::gameType == GameType::ShanKoeMee)
        seats.ShowWinLostShanKoeMee(dealer);
    else
        seats.CalculateWinLostBlackJack(dealer);
}

Routine PhotonShanKoeMeeManager::CallThreeCardsBehaviors(Player dealer) {
    ResetIdleTime();
    const auto& me = rooms().me();
    // Tells RoundEndBehavior that this hand has been shown already, so it is not revealed a second
    // time.
    bCalled = true;
    the<Box_MyAvater>().HideDecisions();
    Reveal();
    // Written before the waits, because the dealer's client counts the active players a few
    // seconds after its last call to learn whether anybody is left to play.
    rooms().write(me, {PlayerKey::Active = false, PlayerKey::NextRoundIn = false});
    co_await seconds(2);
    ShowResult();
    co_await seconds(1);
    ShowWinLost(dealer);
    // Only the master settles. If this message is lost, the stake stays above zero and SettleHands
    // finds it at the end; if both arrive, the second finds no stake and does nothing.
    if (view) send<&PhotonCardgameManager::CalculateWinningMoneyRPC>(*view, Targets::master, me, dealer);
    co_await seconds(1);
    rooms().write(me, {PlayerKey::Folded = true});
    the<AvaterManager>().HideBetMoney();
}

// ---- the end of a round

// The round is void then, and the next dealer takes over.
static bool hasLeft(const Player& dealer) { return dealer && !dealer->present; }

// A round that was called off gives the stakes back.
void PhotonShanKoeMeeManager::RestartGameRoundRPC() {
    auto people = rooms().players();
    // Those who left are no longer among the room's players, but their stakes are still open.
    // Every client empties its list, while only the master gives the money back.
    people.insert(people.end(), leavers.begin(), leavers.end());
    leavers.clear();
    for (auto& player : people)
        if (rooms().isMaster() && PlayerKey::CurBetMoney(player) > 0) SettleHand(player, 0);
    PhotonCardgameManager::RestartGameRoundRPC();
}

Routine PhotonShanKoeMeeManager::RoundEndBehavior() {
    ResetIdleTime();
    // The flag keeps a second message from ending the round twice, and it also makes IsDrawing
    // false, so a card still on its way is not dealt any more.
    if (std::exchange(bRoundEndBehaviourStarting, true)) co_return;
    // An old guard left running would clear the flag in the middle of this round's end.
    cancelCall(guardReset);
    guardReset = callLater(25, [this] { ResetRoundEndBehaviour(); });  // in case the routine fails
    earlyCardsAssigned = false;
    const auto dealerID = RoomKey::CurDealer();
    const auto dealer = GetPhotonPlayerFromUserID(dealerID);
    const int round = roundCount;  // a phone that has slept may wake up in the next one
    // Void once another round has begun or the named dealer has gone. A round that had no dealer
    // named is not void for that reason alone.
    const auto isVoid = [&] { return round != roundCount || (!dealerID.empty() && !(dealer && dealer->present)); };
    HideRoundBoxes();
    run(SettleLeavers());
    // Who does not play has nothing to show, but a master without a hand must go on, as he settles
    // the others.
    if (!PlayerKey::Active(rooms().me()) && !rooms().isMaster()) co_return ResetRoundEndBehaviour();
    // Kept in a local, since the start of the next round clears bCalled while this routine sleeps.
    const bool bShows = !bCalled;
    if (bShows) Reveal();
    co_await seconds(3);
    if (bShows) ShowResult();
    co_await seconds(3);
    if (bShows) ShowWinLost(dealer);
    if (rooms().isMaster() && !isVoid()) co_await SettleHands(dealer);
    client().log("Finished checking curent dealer status");
    co_await seconds(4);
    // SettleHands may have led to the next round by now. Its bets must not be hidden, nor its flag
    // cleared, by this late end.
    if (round != roundCount) co_return;
    the<AvaterManager>().HideBetMoney();
    ResetRoundEndBehaviour();
}

// The two multiples are filled in only for ShanKoeMee; in the other games they stay untouched. A
// tie there does not beat the dealer: 20 against 20 gives false.
bool PhotonShanKoeMeeManager::Beats(const Player& player, const Player& dealer, int& playerMultiple,
                                    int& dealerMultiple) {
    if (GlobalVariables::gameType == GameType::ShanKoeMee)
        return the<AvaterCardManager>().IsPlayerWonForShanKoeMee(dealer, player, "", "", playerMultiple,
                                                                 dealerMultiple);
    return PlayerKey::Scores(player) > PlayerKey::Scores(dealer);
}

// Those who beat the dealer first, each in the order of the scores. Whoever was called before the end is among them if
// the master has not heard of it: his phone slept, or he was another one by then.
Routine PhotonShanKoeMeeManager::SettleHands(Player dealer) {
    auto hands = rooms().players();
    // A hand that was called early and settled has no stake left and drops out here, so it is not
    // paid twice.
    std::erase_if(hands, [&](auto& player) { return player == dealer || PlayerKey::CurBetMoney(player) <= 0; });
    std::ranges::stable_sort(hands, SortByScoreHelper());
    offlineBankMoney = -1;  // the dealer's client has settled those who left
    const int round = roundCount;
    int multiple, dealerMultiple;
    // The stable partition keeps the order of the scores within both groups. In blackjack, with 18
    // for the dealer, hands sorted as 20, 19, 17 give 20 and 19 first, then 17. Without a dealer
    // only the sort counts.
    if (dealer)
        std::ranges::stable_partition(hands,
                                      [&](auto& player) { return Beats(player, dealer, multiple, dealerMultiple); });
    const auto goesOn = [&] { return !hasLeft(dealer) && round == roundCount && rooms().isMaster(); };
    for (auto& player : hands) {
        if (!goesOn()) co_return;        // whoever is master then shows and settles the others anew
        if (!player->present) continue;  // the dealer's client settles those who leave
        CalculateWinningMoneyRPC(player, dealer);
        co_await seconds(1);
    }
    co_await seconds(2);
    if (goesOn()) co_await CheckBank(dealer);
}

// A bank that has grown large is played for three more rounds, then its dealer leaves with it.
Routine PhotonShanKoeMeeManager::CheckBank(Player dealer) {
    const int round = roundCount;
    // The value -1 stands for no amount noted on this client; the bank is then read from the room.
    const auto bank = offlineBankMoney != -1 ? offlineBankMoney : RoomKey::BankMoney();
    const bool bWarned = RoomKey::WarningStarted();
    // With a MinBetAmount of 100, a bank of 3000 sets WarningStarted without counting that round.
    // The next three rounds write 1, 2 and 3, and at 3 the dealer is done, even if his bank has
    // shrunk in between.
    const int warnings = RoomKey::WarningCount() + 1;
    // A bank that no longer covers one minimum bet ends the dealer's turn without the win of the
    // bank.
    bool bFinished = !coversStake(bank) || !dealer, bWonBank = false;
    if (bWarned) rooms().write({RoomKey::WarningCount = warnings});
    if (bWarned && warnings >= 3) {
        bFinished = true;
        bWonBank = bank >= 1;
    } else if (bWarned || bank >= 30 * GlobalVariables::MinBetAmount) {
        rooms().write({RoomKey::WarningStarted = true});
        tellAll<&PhotonCardgameManager::WarningStartedRPC>(dealer);
        co_await seconds(5);
        // Five seconds are long enough for the dealer to leave or for another client to become
        // master, and then the steps below are no longer this one's to take.
        if (hasLeft(dealer) || !rooms().isMaster() || round != roundCount) co_return;
    }

    PhotonUtility::MarkGameRoundAsCompleted();
    PhotonUtility::SetRoomTable(RoomKey::BankerDebts, Json::object());  // are not the next dealer's
    curCardIndex = 0;
    if (!bFinished) {
        ResetRoundProperties();
        AwaitRound();
        co_await seconds(0.5);
        RestartGameRound();
        co_return;
    }
    client().log("Dealer done and bank money is : " + std::to_string(bank));
    client().log("Dealer finished and now changing to a new dealer");
    ReplaceDealer(dealer, bWonBank);
}

void PhotonShanKoeMeeManager::ReplaceDealer(const Player& dealer, bool bWonBank) {
    // With -1 every seat counts as coming after, so the search starts at the first one.
    const auto next = NextDealer(dealer ? PlayerKey::SlotIndex(dealer) : -1);
    if (!next || !view) return;
    // CurDealer is written before the message, because ChangeDealerBehaviour and TakeBank compare
    // it with the player they were told of. Without an old dealer the next one is named twice:
    // ChangeDealerRPC ignores an empty player, and nobody collects a bank when both are the same.
    rooms().write({RoomKey::CurDealer = next->userId});
    tellAll<&PhotonCardgameManager::ChangeDealerRPC>(dealer ? dealer : next, next, bWonBank);
}

// Ends the round for this player alone, after a fifth card in blackjack, while the others play on.
// Active goes first so that he is no longer waited for, and the stake is settled by the master
// after the result was shown.
Routine PhotonShanKoeMeeManager::RoundEndBehaviorEarly() {
    ResetIdleTime();
    client().log("Round end early behavior");
    const auto& me = rooms().me();
    auto& seats = the<AvaterManager>();
    bCalled = true;
    rooms().write(me, {PlayerKey::Active = false, PlayerKey::Finished = true});
    Reveal();
    co_await seconds(3);
    earlyCardsAssigned = false;
    ShowResult();
    co_await seconds(1);
    ShowWinLost(GetPhotonPlayerFromUserID(RoomKey::CurDealer()));
    co_await seconds(2);
    the<AvaterCardManager>().HideAllCards();
    // The dealer is looked up anew after the waits, since CalculateWinningMoneyRPC settles only
    // against the one who holds the bank at that moment.
    if (view)
        send<&PhotonCardgameManager::CalculateWinningMoneyRPC>(*view, Targets::master, me,
                                                               GetPhotonPlayerFromUserID(RoomKey::CurDealer()));
    co_await seconds(3);
    UpdateBankMoney();
    seats.HideBetMoney();
}
