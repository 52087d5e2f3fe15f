// Who holds the bank, and what happens when somebody leaves.
#include <algorithm>

#include "client/account/PlayerUtility.h"
#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/core/Request.h"
#include "client/rooms/Box_MasterClientChanged.h"
#include "client/rooms/Stake.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_MyAvater.h"
#include "client/table/Box_RoundRestart.h"
#include "client/table/Box_WarningCall.h"
#include "client/table/Box_WonBank.h"
#include "client/variants/Box_CardBet.h"
#include "client/variants/Box_NewDealer.h"
#include "client/variants/PhotonCardgameManager.h"
#include "client/variants/Round.h"

static std::int64_t newBank() { return 10 * GlobalVariables::MinBetAmount; }

// The room does not take a stake that its player does not have, and deals no hand to him.
void PhotonCardgameManager::BetAgainstDealer(std::int64_t stake) {
    if (!rooms().inRoom()) return;
    Stake::pay(stake);
    Pay(stake, {"place_bet", nameOf(GlobalVariables::gameType)});
}

// ---- the next dealer

void PhotonCardgameManager::ChangeDealerRPC(Player curDealer, Player nextDealer, bool bWonBank) {
    ResetIdleTime();
    if (curDealer && nextDealer) run(ChangeDealerBehaviour(curDealer, nextDealer, bWonBank));
}

Routine PhotonCardgameManager::ChangeDealerBehaviour(Player current, Player next, bool bWonBank) {
    client().log("Bank is empty now and chaning dealer!");
    the<Box_RoundRestart>().Stop();  // the round waits for the next dealer
    client().log("ChangeDealerBehaviour : " + next->nickName);
    const int round = roundCount;
    const auto bank = RoomKey::BankMoney();
    if (isLocal(current) && current != next && bank > 0) {  // the house has paid it to him, also what is left of it
        CollectChips(bank, true);
        ReadBalance();
    }
    // After a silent line the next dealer has filled it again.
    if (rooms().isMaster()) rooms().write({RoomKey::BankMoney = 0}, {RoomKey::BankMoney = bank}, {});
    if (bWonBank) the<Box_WonBank>().Show(current);
    the<Box_CardBet>().Hide();
    auto& seat = the<Box_MyAvater>();
    seat.HideDecisions();
    seat.HideDealerDecisions();
    co_await seconds(1);
    if (isLocal(next))
        TakeBank();
    else
        the<Box_NewDealer>().Show(next);
    co_await seconds(5);
    // Who could not pay has passed the bank on, and the next one's change goes on to the round.
    const auto isNext = [&] { return RoomKey::CurDealer() == next->userId; };
    for (int i = 0; i < 10 && isNext() && next->present && RoomKey::BankMoney() <= 0; ++i) {
        ResetIdleTime();
        co_await seconds(1);
    }
    // The next master goes on if the line of this one is dead.
    for (int i = 0; i < 9 && !rooms().isMaster() && !RoomKey::RoundAwaited(); ++i) co_await seconds(1);
    if (round != roundCount || !rooms().isMaster() || GetNumPlayers() < 2) co_return;
    if (!isNext() && !RoomKey::CurDealer().empty()) co_return;
    rooms().write({RoomKey::WarningStarted = false, RoomKey::WarningCount = 0});
    RestartGameRound();
}

void PhotonCardgameManager::TakeBank() {
    if (PlayerUtility::GetPlayerCreditsLeft() < newBank()) return PassBankOn();
    ResetRoomProperties(false);
    const auto paid = [this](bool bPaid) {
        if (!IsDealerTurn(rooms().me())) return;  // the table has not waited, and the house has returned it
        if (!bPaid) return PassBankOn();
        AddChips(the<AvaterManager>().GetMyAvaterPosition(), newBank(), false);
        Stake::bankIsPlayedFor(false);
        rooms().write({RoomKey::CurDealer = rooms().me()->userId, RoomKey::BankMoney = newBank()});
        callLater(2, [this] { DoubleCheckBankMoneySet(); });
        UpdateBankMoney();
        the<Box_NewDealer>().Show(rooms().me());
    };
    Pay(newBank(), {nameOf(GlobalVariables::gameType), "banker", rooms().name()}, paid);
}

// Whoever cleared up after the last dealer may have been late.
void PhotonCardgameManager::DoubleCheckBankMoneySet() {
    if (IsDealerTurn(rooms().me())) rooms().write({RoomKey::BankMoney = newBank()});
}

// To the next seat whose player can pay, once round the table; without one it has no dealer.
void PhotonCardgameManager::PassBankOn() {
    const auto& me = rooms().me();
    if (!std::exchange(bPassedOn, true) && FindDealer(me)) return;
    rooms().write({RoomKey::CurDealer = ""});
}

// The first after this seat who can pay the bank. When no other can, the next one passes it on.
Player PhotonCardgameManager::NextDealer(int seat) {
    auto order = GetSeatedPlayers();
    std::ranges::stable_partition(order, [&](auto& player) { return PlayerKey::SlotIndex(player) > seat; });
    const auto able = std::ranges::find_if(order, [&](auto& player) {
        return PlayerKey::SlotIndex(player) != seat && PlayerKey::Money(player) >= newBank();
    });
    if (able != order.end()) return *able;
    return order.empty() ? nullptr : order.front();
}

bool PhotonCardgameManager::FindDealer(const Player& after) {
    for (auto seat : after ? GetnextDealerIndexes(after) : GetNextPlayerIndexes()) {
        const auto candidate = GetPhotonPlayerFromSlot(seat);
        if (!candidate || candidate == after || PlayerKey::Money(candidate) < newBank()) continue;
        tellAll<&PhotonCardgameManager::ChangeDealerRPC>(after ? after : candidate, candidate, false);
        rooms().write({RoomKey::CurDealer = candidate->userId});  // until then they listen to this one
        return true;
    }
    return false;
}

Routine PhotonCardgameManager::CheckCurrentDealerStatus(Player) { co_return; }

void PhotonCardgameManager::WarningStartedRPC(Player) {
    ResetIdleTime();
    the<Box_WarningCall>().Show();
}

// ---- one player against the dealer

void PhotonCardgameManager::CalculateWinningMoneyRPC(Player player, Player dealer) {
    ResetIdleTime();
    if (!rooms().isMaster() || !player || !IsDealerTurn(dealer)) return;
    if (PlayerKey::CurBetMoney(player) <= 0) return;  // settled already, or without a stake
    if (PlayerKey::SlotIndex(player) < 0) return;     // is getting up: the dealer's client settles those who have left
    // His bet came after the deal, or the dealer is on his way out.
    if (Photon_Extensions::GetNumCards(player) == 0 || Photon_Extensions::GetNumCards(dealer) == 0)
        return SettleHand(player, 0);
    if (GlobalVariables::gameType == GameType::ShanKoeMee) return AddWinningMoneyShanKoeMee(player, dealer);
    for (auto& one : {player, dealer})  // a phone that sleeps has not counted its last card
        rooms().write(one,
                      {PlayerKey::Scores = the<AvaterCardManager>().CalculateBlackjackScores(PlayerKey::Cards(one))});
    AddWinningMoney(player, dealer);
}

void PhotonCardgameManager::EarlyWinnersRPC(Player dealer, std::vector<std::string> earlyWinnerIDs) {
    ResetIdleTime();
    run(EarlyWinnerBehavior(dealer, earlyWinnerIDs));
}

Routine PhotonCardgameManager::EarlyWinnerBehavior(Player, std::vector<std::string> earlyWinnerIDs) {
    const auto& me = rooms().me();
    auto& rows = the<AvaterCardManager>();
    auto& seats = the<AvaterManager>();
    if (!std::ranges::count(earlyWinnerIDs, me->userId)) co_return;
    const Properties out{PlayerKey::Active = false, PlayerKey::NextRoundIn = false};
    rows.ShowCardAnimations();
    rooms().write(me, out);
    seats.ShowAvaterFinalScores(rows.GetFinalScoresString(GlobalVariables::gameType, true));
    co_await seconds(2);
    rooms().write(me, out);
    seats.HideBetMoney();
}

// ---- somebody leaves

void PhotonCardgameManager::ShowChangedMasterClientRPC(Player newMasterClient) {
    if (rooms().isMaster()) {
        SerialiseCards();
        curCardIndex = RoomKey::CurCardIndex();
    }
    PhotonNetworkManager::ShowChangedMasterClientRPC(newMasterClient);
}

void PhotonCardgameManager::onPlayerProperties(const Player& player, const Properties& changed) {
    PhotonNetworkManager::onPlayerProperties(player, changed);
    if (!PlayerKey::PlayerID(player).empty()) records[player->userId] = player->properties;
}

// Since he told it, his hand may have been settled, or he has won.
void PhotonCardgameManager::onPlayerLeft(const Player& player) {
    Properties since;
    for (auto key : {PlayerKey::CurBetMoney.name, PlayerKey::WonMoney.name, PlayerKey::WonNumber.name})
        if (const auto& value = valueAt(player->properties, key); value != Value()) since[std::string(key)] = value;
    if (const auto record = records.extract(player->userId)) player->properties = record.mapped();
    for (auto& [key, value] : since) player->properties[key] = value;
    run(DisconnectedPlayerBehavior(player));
}

Player PhotonCardgameManager::GetNextFirstCallPlayer(const Player& leaver) {
    const auto order = RoomKey::Indexes();
    for (int i = std::max(PlayerKey::SlotIndex(leaver), 0); i < std::ssize(order); ++i) {
        const auto player = GetPhotonPlayerFromSlot(order[i]);
        if (player && PlayerKey::Active(player)) return player;
    }
    return nullptr;
}

Routine PhotonCardgameManager::ResumeDistributeCards() { co_return; }
Routine PhotonCardgameManager::ResumeDistributeCardsForNextRound() { co_return; }

Routine PhotonCardgameManager::DisconnectedPlayerBehavior(Player leaver) {
    const auto dealer = RoomKey::CurDealer();
    const bool bWasDealer = leaver->userId == dealer, bWasMaster = leaver->userId == RoomKey::MasterClientID();
    const bool bDealerIsHere = GetPhotonPlayerFromUserID(dealer) != nullptr;  // should he go, too, that names the next
    const int seat = VacateSeat(leaver);
    if (rooms().isMaster() && view) {
        client().log("You're master client and tracking disconnected player behaviours");
        TellOfLeaver(leaver, seat);
        if (bWasMaster && RoomKey::IsDistributingCards() && GetNumActivePlayers() > 1) {
            curDealer = rooms().me();
            run(RoomKey::CurRoundIndex() != 0 ? ResumeDistributeCardsForNextRound() : ResumeDistributeCards());
        }
        if (leaver->userId == RoomKey::FirstCallPlayer())
            if (const auto next = GetNextFirstCallPlayer(leaver))
                rooms().write({RoomKey::FirstCallPlayer = next->userId});
        if (GetNumPlayers() > 1 && leaver->userId == RoomKey::LastDecidingPlayer()) GoToNextPlayerTurn();
    }

    if (bWasDealer && Stake::takeBack()) ReadBalance();  // his bank is lost to him, and the round void
    if (!rooms().isMaster()) co_return;
    if (GetNumPlayers() < 2) {
        if (dealer == rooms().me()->userId) {
            TakeBackBank();
            ReadBalance();
        }
        rooms().write({RoomKey::CurDealer = ""});
        CheckPlayersDelay();
        co_return;
    }
    if (bWasDealer) {
        ResetRoomProperties(false);
        co_await seconds(0.5);
    } else {
        co_await seconds(2);
        if (dealer.empty() || bDealerIsHere || GetPhotonPlayerFromUserID(RoomKey::CurDealer())) co_return;
    }
    auto next = NextDealer(seat);
    if (!next) next = GetFirstPlayer();
    if (!next || !view) co_return;
    rooms().write({RoomKey::CurDealer = next->userId});
    tellAll<&PhotonCardgameManager::ChangeDealerRPC>(next, next, false);
}
