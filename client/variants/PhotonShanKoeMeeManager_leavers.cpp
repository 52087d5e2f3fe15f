// Whoever leaves the table, his hand is played to its end.
#include "client/account/PlayerUtility.h"
#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/ui/Box_Toast.h"
#include "client/ui/Messenger.h"
#include "client/variants/PhotonShanKoeMeeManager.h"
#include "client/variants/Round.h"

Routine PhotonShanKoeMeeManager::DisconnectedPlayerBehavior(Player disconnectedPlayer) {
    const int numPlayers = GetNumActivePlayers();
    const auto dealer = Round::text(RoomKey::CurDealer);
    if (rooms().isMaster() && dealer == rooms().me()->userId) ChangeMasterClient(dealer);
    if (disconnectedPlayer->userId == dealer) {
        if (auto* toast = Box_Toast::instance()) toast->Show("ID_BankerLeftMessage", true);
        Messenger<bool>::Invoke("OnDealerDisconnected", true);
    } else if (IsDealer()) {
        client().log("Added disconnected player : " + disconnectedPlayer->userId);
        if (Round::money(disconnectedPlayer, PlayerKey::CurBetMoney) > 0) leavers.push_back(disconnectedPlayer);
        CompleteHand(disconnectedPlayer);
        if (numPlayers <= 1) run(AutoPlayForDisconnectedBehaviour());
    }
    run(PhotonCardgameManager::DisconnectedPlayerBehavior(disconnectedPlayer));
    co_return;
}

// One more card for a hand of at most three points.
void PhotonShanKoeMeeManager::CompleteHand(const Player& player) {
    auto* rows = AvaterCardManager::instance();
    int multiple = 1, count = 0;
    if (!rows || rows->CalculateShanKoeMeeScores(player, multiple, count) > 3 || count == 0 || count > 2) return;
    curCardIndex = Round::number(RoomKey::CurCardIndex);
    const auto card = TakeCard();
    if (card.empty()) return;
    const auto cards = Round::text(player, PlayerKey::Cards) + "," + card;
    const int scores = rows->CalculateShanKoeMeeScores(cards, multiple, count, true);
    Round::write(player, {{PlayerKey::Cards, cards}, {PlayerKey::Scores, scores}, {PlayerKey::Multiple, multiple}});
    Round::write({{RoomKey::CurCardIndex, curCardIndex}});
    client().log("Drawing card completed");
}

Routine PhotonShanKoeMeeManager::AutoPlayForDisconnectedBehaviour() {
    if (!IsDealer()) co_return;
    const auto dealer = GetDealerPlayer();
    CompleteHand(dealer);
    co_await seconds(1.5);
    for (auto& leaver : std::exchange(leavers, {})) {
        SettleLeaver(leaver, dealer);
        co_await seconds(1);
    }
}

void PhotonShanKoeMeeManager::SettleLeaver(const Player& leaver, const Player& dealer) {
    const auto account = PhotonUtility::GetPlayerID(leaver);
    const auto stake = Round::money(leaver, PlayerKey::CurBetMoney);
    if (account.empty() || stake <= 0) return;
    const auto game = std::string(nameOf(GlobalVariables::gameType));
    const bool bWon = Beats(leaver, dealer);
    const auto bank = Round::money(RoomKey::BankMoney);
    if (bWon) {
        const auto paid =
            std::clamp<std::int64_t>(bank, 0, stake * std::max(Round::number(leaver, PlayerKey::Multiple), 1));
        PlayerUtility::AddCreditsForPlayer(account, stake + paid, "", "disconnected_round_won", game);
        AddBankMoney(-paid);
    } else {
        const auto more = stake * (std::max(Round::number(dealer, PlayerKey::Multiple), 1) - 1);
        if (more > 0) PlayerUtility::AddCreditsForPlayer(account, -more, "", "disconnected_round_lost", game);
        AddBankMoney(stake + more);
    }
    PhotonUtility::AddGameEvent(leaver, dealer, stake, bWon, "game_round");
    Round::write(leaver, {{PlayerKey::CurBetMoney, std::int64_t(0)}});
}
