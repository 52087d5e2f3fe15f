// Whoever leaves the table, his hand is played to its end.
#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/ui/Box_Toast.h"
#include "client/ui/Messenger.h"
#include "client/variants/PhotonShanKoeMeeManager.h"
#include "client/variants/Round.h"

void PhotonShanKoeMeeManager::onPlayerProperties(const Player& player, const Properties& changed) {
    PhotonCardgameManager::onPlayerProperties(player, changed);
    if (!PhotonUtility::GetPlayerID(player).empty()) records[player->userId] = player->properties;
}

Routine PhotonShanKoeMeeManager::DisconnectedPlayerBehavior(Player disconnectedPlayer) {
    const auto dealer = Round::text(RoomKey::CurDealer);
    if (const auto record = records.extract(disconnectedPlayer->userId))
        disconnectedPlayer->properties = record.mapped();
    if (rooms().isMaster() && dealer == rooms().me()->userId) ChangeMasterClient(dealer);
    if (disconnectedPlayer->userId == dealer) {
        the<Box_Toast>().Show("ID_BankerLeftMessage", true);
        Messenger<bool>::Invoke("OnDealerDisconnected", true);
        RefundLeavers("dealer_left");
    } else {
        if (Round::money(disconnectedPlayer, PlayerKey::CurBetMoney) > 0) leavers.push_back(disconnectedPlayer);
        if (IsDealer()) {
            client().log("Added disconnected player : " + disconnectedPlayer->userId);
            CompleteHand(disconnectedPlayer);
        }
        if (bLeaversSettled || GetNumPlayers() < 2) SettleLeavers();
    }
    run(PhotonCardgameManager::DisconnectedPlayerBehavior(disconnectedPlayer));
    co_return;
}

// One more card for a hand of at most three points.
void PhotonShanKoeMeeManager::CompleteHand(const Player& player) {
    auto& rows = the<AvaterCardManager>();
    int multiple = 1, count = 0;
    if (GlobalVariables::gameType != GameType::ShanKoeMee) return;
    if (rows.CalculateShanKoeMeeScores(player, multiple, count) > 3 || count == 0 || count > 2) return;
    curCardIndex = Round::number(RoomKey::CurCardIndex);
    const auto card = TakeCard();
    if (card.empty()) return;
    const auto cards = Round::text(player, PlayerKey::Cards) + "," + card;
    const int scores = rows.CalculateShanKoeMeeScores(cards, multiple, count, true);
    Round::write(player, {{PlayerKey::Cards, cards}, {PlayerKey::Scores, scores}, {PlayerKey::Multiple, multiple}});
    Round::write({{RoomKey::CurCardIndex, curCardIndex}});
    client().log("Drawing card completed");
}

Routine PhotonShanKoeMeeManager::AutoPlayForDisconnectedBehaviour() {
    SettleLeavers();
    co_return;
}

void PhotonShanKoeMeeManager::SettleLeavers() {
    bLeaversSettled = true;
    const auto left = std::exchange(leavers, {});
    if (!IsDealer()) return;
    const auto& dealer = rooms().me();
    if (GetNumPlayers() < 2) CompleteHand(dealer);  // nobody is left to wait for his decision
    for (auto& leaver : left) SettleLeaver(leaver, dealer);
}

void PhotonShanKoeMeeManager::SettleLeaver(const Player& leaver, const Player& dealer) {
    const auto stake = Round::money(leaver, PlayerKey::CurBetMoney);
    const auto game = std::string(nameOf(GlobalVariables::gameType));
    const bool bDraw = Photon_Extensions::GetNumCards(leaver) == 0 ||
                       (GlobalVariables::gameType == GameType::Blackjack &&
                        Round::number(leaver, PlayerKey::Scores) == Round::number(dealer, PlayerKey::Scores));
    const bool bWon = !bDraw && Beats(leaver, dealer);
    offlineBankMoney = Round::money(RoomKey::BankMoney) + tempBankMoney;
    if (bDraw) {
        PayForHand(leaver, stake, "disconnected_round_draw", game);
    } else if (bWon) {
        const auto won = stake * std::max(Round::number(leaver, PlayerKey::Multiple), 1);
        const auto paid = std::clamp<std::int64_t>(offlineBankMoney, 0, won);
        PayForHand(leaver, stake + paid, "disconnected_round_won", game);
        AddBankMoney(-paid);
    } else {
        TakeIntoBank(stake);
        ChargeMultiple(leaver, stake * (Round::number(dealer, PlayerKey::Multiple) - 1), "disconnected_round_lost");
    }
    PhotonUtility::AddGameEvent(leaver, dealer, stake, bWon, "game_round");
}

// By one for all, and everybody forgets them.
void PhotonShanKoeMeeManager::RefundLeavers(const std::string& reason) {
    for (auto& leaver : std::exchange(leavers, {}))
        if (rooms().isMaster())
            PayForHand(leaver, Round::money(leaver, PlayerKey::CurBetMoney), rooms().name(), reason);
}
