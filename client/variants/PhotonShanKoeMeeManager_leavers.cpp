// Whoever leaves the table, his hand is played to its end.
#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"
#include "client/variants/PhotonShanKoeMeeManager.h"
#include "client/variants/Round.h"

Routine PhotonShanKoeMeeManager::DisconnectedPlayerBehavior(Player disconnectedPlayer) {
    const auto dealer = RoomKey::CurDealer();
    // But not while he pays: the next master would show the hands once more.
    if (rooms().isMaster() && dealer == rooms().me()->userId && !bRoundEndBehaviourStarting) ChangeMasterClient(dealer);
    if (disconnectedPlayer->userId == dealer) {
        Notices::Toast("ID_BankerLeftMessage");
        Messenger<bool>::Invoke("OnDealerDisconnected", true);
        leavers.clear();
    } else {
        const bool bBets = PlayerKey::CurBetMoney(disconnectedPlayer) > 0;  // else his hand is settled, or he had none
        if (bBets) leavers.push_back(disconnectedPlayer);
        if (bBets && IsDealer()) {
            client().log("Added disconnected player : " + disconnectedPlayer->userId);
            co_await CompleteHand(disconnectedPlayer);
        }
        if (IsDealer() && GetNumPlayers() > 1) StopWaitingForBet();
        if (bLeaversSettled || GetNumPlayers() < 2) co_await SettleLeavers();
    }
    run(PhotonCardgameManager::DisconnectedPlayerBehavior(disconnectedPlayer));
}

// One more card for a hand of at most three points at Shan Koe Mee. The score comes from the cards: they may have been
// on their way still.
Routine PhotonShanKoeMeeManager::CompleteHand(Player player) {
    auto& rows = the<AvaterCardManager>();
    int multiple = 1, count = 0;
    if (GlobalVariables::gameType != GameType::ShanKoeMee) {
        rooms().write(player, {PlayerKey::Scores = rows.CalculateBlackjackScores(PlayerKey::Cards(player))});
        co_return;
    }
    const auto isComplete = [&] {
        return rows.CalculateShanKoeMeeScores(player, multiple, count) > 3 || count == 0 || count > 2;
    };
    if (isComplete()) co_return;
    answer<std::int64_t> taken([this](auto done) { ChangeRoomNumber(RoomKey::CurCardIndex, 1, done); });
    curCardIndex = static_cast<int>(co_await taken);
    if (isComplete()) co_return;  // it has been asked for twice
    const auto card = TakeCard();
    if (card.empty()) co_return;
    if (isLocal(player)) client().log("Dealer requirement not fulfill and preparing to draw!");
    const auto cards = PlayerKey::Cards(player) + "," + card;
    const int scores = rows.CalculateShanKoeMeeScores(cards, multiple, count, true);
    rooms().write(player, {PlayerKey::Cards = cards, PlayerKey::Scores = scores, PlayerKey::Multiple = multiple});
    if (isLocal(player)) {
        client().log("Dealer drawing card completed");
        co_return;
    }
    client().log("Drawing a new card for the player " + card + " and new multiple points " + std::to_string(multiple));
    client().log("Player new scores " + std::to_string(scores));
    client().log("Drawing card completed");
}

Routine PhotonShanKoeMeeManager::AutoPlayForDisconnectedBehaviour() { co_await SettleLeavers(); }

Routine PhotonShanKoeMeeManager::SettleLeavers() {
    bLeaversSettled = true;
    const auto left = std::exchange(leavers, {});
    if (!IsDealer()) co_return;
    const auto dealer = rooms().me();
    if (GetNumPlayers() < 2) {  // nobody is left to wait for his decision
        HideRoundBoxes();
        co_await CompleteHand(dealer);
    }
    for (auto& leaver : left) {
        co_await CompleteHand(leaver);  // he may have left just now
        SettleLeaver(leaver, dealer);
        co_await seconds(1);
    }
}

void PhotonShanKoeMeeManager::SettleLeaver(const Player& leaver, const Player& dealer) {
    const auto stake = PlayerKey::CurBetMoney(leaver);
    const bool bDraw =
        Photon_Extensions::GetNumCards(leaver) == 0 || Photon_Extensions::GetNumCards(dealer) == 0 ||
        (GlobalVariables::gameType == GameType::Blackjack && PlayerKey::Scores(leaver) == PlayerKey::Scores(dealer));
    int multiple = 1, dealerMultiple = 1;
    const bool bWon = !bDraw && Beats(leaver, dealer, multiple, dealerMultiple);
    const auto amount = stake * (bWon ? multiple : dealerMultiple);
    offlineBankMoney = RoomKey::BankMoney() + tempBankMoney;
    SettleHand(leaver, bDraw ? 0 : bWon ? amount : -amount);
    if (!bDraw) PhotonUtility::AddGameEvent(leaver, dealer, amount, bWon, "game_round");
}
