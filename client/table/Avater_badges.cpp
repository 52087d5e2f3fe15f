// What happens to a player in a round, shown on the seat.
#include <algorithm>

#include "client/account/OV_User.h"
#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/platform/OV_PushNotificationsManager.h"
#include "client/rewards/DailyQuestManager.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/table/Avater.h"
#include "client/table/Box_MyAvater.h"
#include "client/table/HandLabel.h"
#include "client/text/FontSelector.h"
#include "client/ui/AnimatedObject.h"

static int scoresOf(const Player& player) { return PlayerKey::Scores(player); }

// The message is a template argument, so each badge is bound to its RPC at compile time. The
// seat's picture is used for a received badge, the local player's box for an own one.
template <auto RPC>
void Avater::showBadge(AnimatedObject* onTheSeat, void (Box_MyAvater::*onTheBox)(), bool bRemote) {
    // Leaving here keeps a received badge from being sent on again. The badge hides itself, which
    // is why there is no matching call to hide it.
    if (bRemote) return onTheSeat->ScaleAndHide(3);
    (the<Box_MyAvater>().*onTheBox)();
    tellOthers<RPC>();
}

void Avater::ShowWon(bool bRemote) { showBadge<&Avater::ShowWonRPC>(objWon, &Box_MyAvater::ShowWon, bRemote); }
void Avater::ShowLost(bool bRemote) { showBadge<&Avater::ShowLostRPC>(objLost, &Box_MyAvater::ShowLost, bRemote); }
void Avater::ShowDraw(bool bRemote) { showBadge<&Avater::ShowDrawRPC>(objDraw, &Box_MyAvater::ShowDraw, bRemote); }
void Avater::Show2X(bool bRemote) { showBadge<&Avater::Show2XRPC>(obj2X, &Box_MyAvater::Show2X, bRemote); }
void Avater::Show3X(bool bRemote) { showBadge<&Avater::Show3XRPC>(obj3X, &Box_MyAvater::Show3X, bRemote); }
void Avater::Show5X(bool bRemote) { showBadge<&Avater::Show5XRPC>(obj5X, &Box_MyAvater::Show5X, bRemote); }
void Avater::ShowAuto(bool bRemote) { showBadge<&Avater::ShowAutoRPC>(objAuto, &Box_MyAvater::ShowAuto, bRemote); }

// ---- fold and scores

void Avater::ShowFold(bool bRemote) {
    if (bRemote) {
        objFolded->Appear(true);
        // Only the copies on other clients fold the card row here; the owner sees the fold on its
        // box.
        if (avaterCard) avaterCard->ShowFolded();
        return;
    }
    the<Box_MyAvater>().ShowFolded();
    tellOthers<&Avater::ShowFoldRPC>();
}

void Avater::HideFold(bool bRemote) {
    if (bRemote) {
        objFolded->Appear(false);
        return;
    }
    the<Box_MyAvater>().HideFolded();
    tellOthers<&Avater::HideFoldRPC>();
}

void Avater::ShowScores(int scores, bool bRemote) {
    // Tests this copy's own flag, so a client that does not yet know the seat as active drops the
    // message.
    if (!_bActive) return;
    txtScores->Text(std::to_string(scores));
    objScores->Appear(true);
    // Unlike a fold, the scores are written on the seat in both cases, on the owner's copy too;
    // only the box and the message are left to the owner.
    if (bRemote) return;
    the<Box_MyAvater>().ShowScores(scores);
    tellOthers<&Avater::ShowScoresRPC>(scores);
}

void Avater::HideScores(bool bRemote) {
    if (!_bActive) return;
    objScores->Appear(false);
    if (bRemote) return;
    the<Box_MyAvater>().HideScores();
    tellOthers<&Avater::HideScoresRPC>();
}

void Avater::ShowFinalScores(std::string strFinalScores, bool bRemote) {
    if (!_bActive) return;
    // Done before the paths part, so the box, the other clients and the ranking picture all work
    // with the same spelling.
    strFinalScores = inLowerCase(std::move(strFinalScores));
    if (!bRemote) {
        the<Box_MyAvater>().ShowFinalScores(strFinalScores);
        return tellOthers<&Avater::ShowFinalScoresRPC>(strFinalScores);
    }
    if (avaterCard->GetNumActiveCards() == 0) return;  // dealt before this player came
    txtFinalScores->SetText(handText(strFinalScores));
    showRanking(*imgCardRanking, strFinalScores);
    objFinalScores->ScaleAndHide(4);
}

// Writes the field directly, so neither the setter's hook nor a message to the others follows.
void Avater::ShowBetMoney(std::int64_t money, bool) { _betmoney = money; }

// ---- results

void Avater::ShowDealerStatus(bool bRemote) {
    if (!_bActive) return;
    const int multiple = PlayerKey::Multiple(_myPlayer);
    const int scores = scoresOf(_myPlayer);
    // Two cards worth 8 or 9 are a natural; a third card rules it out, even if the hand then makes
    // 9.
    const bool natural = Photon_Extensions::GetNumCards(_myPlayer) < 3 && (scores == 8 || scores == 9);
    // Quests advance only on the call with `bRemote` off. Otherwise each client would be credited
    // with the hands of the others.
    const auto count = [&](DailyQuestType quest) {
        if (!bRemote) DailyQuestManager::AddCompletionToDailyQuest(quest);
    };
    // The first match decides the badge: 5, then 3, then a natural, then 2. A natural with
    // multiple 2 therefore shows the natural's badge only, but is counted for both quests.
    if (multiple == 5) {
        Show5X(bRemote);
        count(DailyQuestType::shan_koe_mee_5x);
    } else if (multiple == 3) {
        Show3X(bRemote);
        count(DailyQuestType::shan_koe_mee_3x);
    } else if (natural) {
        ShowAuto(bRemote);
        count(DailyQuestType::shan_koe_mee_auto);
        if (multiple == 2) count(DailyQuestType::shan_koe_mee_2x);
    } else if (multiple == 2) {
        Show2X(bRemote);
        count(DailyQuestType::shan_koe_mee_2x);
    }
    if (!bRemote) tellOthers<&Avater::ShowDealerStatusRPC>();
}

void Avater::CalculateWinLost(const std::vector<Player>& winnerList) {
    if (!_myPlayer || !_bActive) return;
    // Not in the list means lost, alone in it means won, and sharing it means a draw: with two
    // winners, both of them see a draw.
    if (std::ranges::find(winnerList, _myPlayer) == winnerList.end())
        ShowLost(false);
    else if (winnerList.size() > 1)
        ShowDraw(false);
    else
        ShowWon(false);
}

void Avater::CalculateWinLostTamrel(const std::vector<PokerHandComparer>& winnersList) {
    // The empty list has to be ruled out before `front()` is used below.
    if (!_myPlayer || !_bActive || winnersList.empty()) return;
    // Measures each hand against the front one, which therefore has to be the strongest. A hand
    // that the front one does not beat counts as equally good.
    const auto isBest = [&](auto& hand) { return !winnersList.front().IsWon(hand); };
    const auto mine = std::ranges::find(winnersList, _myPlayer->userId, &PokerHandComparer::userID);
    // A player who is not in the list has lost, too. If the first two of three hands are level,
    // those two players get a draw and the third gets a loss.
    if (mine == winnersList.end() || !isBest(*mine))
        ShowLost(false);
    else
        std::ranges::count_if(winnersList, isBest) > 1 ? ShowDraw(false) : ShowWon(false);
}

void Avater::CalculateWinLostBlackJack(const Player& dealer) {
    // The dealer is what the others are measured against, so the dealer's own seat shows no result
    // here.
    if (!_myPlayer || !dealer || _myPlayer == dealer) return;
    const int mine = scoresOf(_myPlayer), his = scoresOf(dealer);
    if (mine > his)
        ShowWon(false);
    else if (mine < his)
        ShowLost(false);
    else
        ShowDraw(false);
}

void Avater::ShowWinLostShanKoeMee(const Player& dealer) {
    auto& rows = the<AvaterCardManager>();
    if (!_myPlayer || !dealer || _myPlayer == dealer) return;
    int multiple = 0, dealerMultiple = 0, numCards = 0;
    // There is no draw in this game: whatever is not a win shows as lost and ends here, without
    // quest or push. The call also fills in `multiple`, so the badges have to be chosen after it.
    if (!rows.IsPlayerWonForShanKoeMee(dealer, _myPlayer, "", "", multiple, dealerMultiple)) return ShowLost(false);
    ShowWon(false);
    const int scores = rows.CalculateShanKoeMeeScores(_myPlayer, multiple, numCards);
    // `numCards` is filled in by the call above. The same rule for a natural as in
    // `ShowDealerStatus`, but counted only for a hand that has won.
    if (numCards <= 2 && (scores == 8 || scores == 9))
        DailyQuestManager::AddCompletionToDailyQuest(DailyQuestType::shan_koe_mee_auto);
    // Friends hear of the two high multiples only; a win with multiple 2 gets its badge without a
    // push.
    if (multiple == 5 || multiple == 3)
        OV_PushNotification::SendPushToFriends(
            translated(multiple == 5 ? "ID_PushWon5x" : "ID_PushWon3x", {GlobalVariables::User().name}), "", "");
    if (multiple == 5)
        Show5X(false);
    else if (multiple == 3)
        Show3X(false);
    else if (multiple == 2)
        Show2X(false);
}

// ---- from the owner

void Avater::ShowFoldRPC() { ShowFold(true); }
// The handlers pass `bRemote` on, the path that never sends, so a message cannot travel back and
// forth.
void Avater::HideFoldRPC() { HideFold(true); }
void Avater::ShowScoresRPC(std::int32_t scores) { ShowScores(scores, true); }
void Avater::HideScoresRPC() { HideScores(true); }
void Avater::ShowFinalScoresRPC(std::string strFinalScores) { ShowFinalScores(std::move(strFinalScores), true); }
void Avater::ShowWonRPC() { ShowWon(true); }
void Avater::ShowLostRPC() { ShowLost(true); }
void Avater::ShowDrawRPC() { ShowDraw(true); }
void Avater::Show2XRPC() { Show2X(true); }
void Avater::Show3XRPC() { Show3X(true); }
void Avater::Show5XRPC() { Show5X(true); }
void Avater::ShowAutoRPC() { ShowAuto(true); }
void Avater::ShowDealerStatusRPC() { ShowDealerStatus(true); }
