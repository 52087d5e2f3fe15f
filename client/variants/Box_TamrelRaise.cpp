/*
 * Runs one decision of a betting round. Show either answers at once, when HasToDecide says no, or
 * opens the box with the slider set from the current bet. Accepting, raising and going all in each
 * clear bAsked and meet in Bet, which pays, writes the player's keys and passes the turn on;
 * folding goes its own way. They share moneyPaidForTheRound, the level the player counts as having
 * paid in this round. Prices are the difference to it, so they must be worked out before Bet sets
 * it to the new level.
 */
#include "client/variants/Box_TamrelRaise.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/account/PlayerUtility.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/Box_WaitingNextRound.h"
#include "client/table/AvaterManager.h"
#include "client/text/MMText.h"
#include "client/text/MyUtility.h"
#include "client/ui/SoundManager.h"
#include "client/ui/UI_Slider.h"
#include "client/variants/PhotonTamrelManager.h"
#include "client/variants/Round.h"

SCRIPT(Box_TamrelRaise, TableQuestion, txtMoney, txtRaiser, txtRaiseMoney, slider, btnAccept, btnRaiseDouble, btnAllIns,
       btnFold, maxSliderSteps, onSliderChanged, onAccept, onRaiseDouble, onAllIns, onFold)

static bool allIns() { return GlobalVariables::gameType == GameType::Tamrel_AllIns; }
static std::string shown(std::int64_t money) { return MyUtility::toShortCurrency(money, true, false); }
// What he has to pay for standing at this bet.
static std::int64_t priceOf(std::int64_t level) {
    // With 300 paid, a level of 1000 costs 700, or 500 if only 500 credits are left. A level below
    // what is paid costs 0.
    return std::clamp<std::int64_t>(level - GlobalVariables::moneyPaidForTheRound, 0,
                                    std::max<std::int64_t>(PlayerUtility::GetPlayerCreditsLeft(), 0));
}
static void say(SFXType voice) { the<SoundManager>().PlaySFX(voice); }

// ---- the question

void Box_TamrelRaise::Show(const Player&, bool bRaised) {
    the<Box_WaitingNextRound>().Hide();
    const auto bet = RoomKey::CurBetAmount();
    if (!PhotonTamrelManager::HasToDecide()) return AnswerWithoutMoney(bet);

    Show();
    // SetUpRaise then decides again about btnRaiseDouble, and alone about btnAllIns.
    for (auto& button : {btnAccept, btnFold, btnRaiseDouble}) button->SetInteractable(true);
    SetUpRaise(bet);
    // Comes after SetUpRaise, which settles whether btnRaiseDouble works; the hint to pull the
    // slider depends on that.
    ShowBet(bet, bRaised);
    if (auto* table = PhotonTamrelManager::instance()) run(table->SyncFirstTimeCards());
    if (GlobalVariables::controllerType == ControllerType::Bot) run(DoAIBehaviours());
}

// He plays on for what he has paid.
void Box_TamrelRaise::AnswerWithoutMoney(std::int64_t bet) {
    auto* table = PhotonTamrelManager::instance();
    if (!table) return;
    const auto& me = rooms().me();
    // The old amount is used while the new one is set: with 200 paid and a bet of 500, due is 300
    // and the player counts as paid up to 500.
    const auto due = bet - std::exchange(GlobalVariables::moneyPaidForTheRound, bet);
    rooms().write(me, {PlayerKey::Active = true, PlayerKey::NextRoundIn = true});
    const bool bOwes = due > 0 && PlayerUtility::GetPlayerCreditsLeft() <= 0;
    if (bOwes && table->GetNumberOfPlayersWhoStillHasMoney() > 0) table->AddRoundDebtForPlayer(me, due);
    table->run(table->GoToNextDecision(0, me, 1));
    table->StopTimer();
}

void Box_TamrelRaise::SetUpRaise(std::int64_t bet) {
    const auto stake = std::max<std::int64_t>(GlobalVariables::MinBetAmount, 1);
    const auto left = PlayerUtility::GetPlayerCreditsLeft();
    std::int64_t most = maxSliderSteps;
    // At this game the credits limit the slider: 120 credits give 24 steps, and 30000 coins give
    // 30.
    if (allIns()) most = std::clamp<std::int64_t>(left / (GlobalVariables::bIsCoins ? 1000 : 5), 1, 50);
    const auto least = std::clamp<std::int64_t>(bet / stake, 1, 50);  // nobody goes below the current bet
    // The upper end never falls below the lower: a bet of 40 stakes with 30 steps gives a range
    // from 40 to 40.
    slider->SetRange(static_cast<float>(least), static_cast<float>(std::max(least, most)));
    slider->Value(static_cast<float>(least));
    onSliderChanged(slider->Value());  // it may stand where it stood at a table of another stake
    // A raise needs credits for the whole bet and room above it: with 30 steps of 100, a bet of
    // 3000 leaves no room.
    btnRaiseDouble->SetInteractable(left >= bet && bet < most * stake);
    btnAllIns->object().setActive(allIns());
    btnAllIns->SetInteractable(bet < left);
}

void Box_TamrelRaise::ShowBet(std::int64_t bet, bool bRaised) {
    // With no bet yet the minimum counts, as it does in AcceptDelay.
    txtMoney->Text(shown(priceOf(std::max(bet, GlobalVariables::MinBetAmount))));
    const auto raiser = rooms().playerOf(RoomKey::MoneyRaisedPlayer());
    const auto name = raiser ? MMText::shownText(raiser->nickName) : translated("ID_Someone");
    auto line = bRaised ? translated("ID_PlayerRaised", {name, shown(bet)}) : "";
    // Until then the button stands at the current bet.
    if (btnRaiseDouble->btnMain->interactable) line += (line.empty() ? "" : " — ") + translated("ID_PullToRaise");
    txtRaiser->Text(line);
}

void Box_TamrelRaise::onSliderChanged(float value) {
    const auto level = GlobalVariables::MinBetAmount * static_cast<std::int64_t>(value);
    // With 200 paid and 500 credits left, a slider level of 1000 shows 700, the most the player
    // can reach.
    txtRaiseMoney->Text(shown(std::min(level, GlobalVariables::moneyPaidForTheRound + priceOf(level))));
}

// ---- the answers. `level` is what the player stands at in this betting round when he has paid.

void Box_TamrelRaise::Bet(std::int64_t payment, std::int64_t level, const char* reason, bool bRaises) {
    auto* table = PhotonTamrelManager::instance();
    auto& seats = the<AvaterManager>();
    if (!table) return;
    const auto& me = rooms().me();
    GlobalVariables::moneyPaidForTheRound = level;
    // Empty unless this answer raises, even if somebody raised before.
    rooms().write({RoomKey::MoneyRaisedPlayer = bRaises ? me->userId : ""});
    rooms().write(me, {PlayerKey::Active = true, PlayerKey::NextRoundIn = true});
    // A payment of 0 still goes through here; only the chips are left out for it.
    table->PayIntoPot(payment, {"bet_tamrel", reason});
    if (payment > 0) table->AddChips(seats.GetMyAvaterPosition(), payment, false);
    table->run(table->UpdateBankMoneyWithDelay(1));
    table->run(table->GoToNextDecision(level, me, 0.2f));
    seats.UpdateMoney();
}

void Box_TamrelRaise::onAccept() {
    // Cleared now, though the payment waits for 0.2 seconds, so that a second tap on accept ends
    // here.
    if (!std::exchange(bAsked, false)) return;
    Hide();
    callLater(0.2, [this] { AcceptDelay(); });
    say(SFXType::SFX_VoiceOver_Accept);
}

void Box_TamrelRaise::AcceptDelay() {
    if (!Round::runs()) return;  // the table was closed meanwhile
    auto bet = RoomKey::CurBetAmount();
    if (bet < 1) bet = GlobalVariables::MinBetAmount;
    // For a bet of 1000 with 300 paid and 500 credits left, payment is 500 and debt 200.
    const auto payment = priceOf(bet), debt = bet - GlobalVariables::moneyPaidForTheRound - payment;
    if (auto* table = PhotonNetworkManager::instance(); table && debt > 0)
        table->AddRoundDebtForPlayer(rooms().me(), debt);
    // The level is the whole bet even when part of it became a debt, so the player counts as paid
    // up.
    Bet(payment, bet, "accept", false);
}

void Box_TamrelRaise::onRaiseDouble() {
    if (!slider || !std::exchange(bAsked, false)) return;
    const auto paid = GlobalVariables::moneyPaidForTheRound;
    // The slider counts whole stakes and can stand below the bet: at a stake of 100 a bet of 750
    // starts it at 7, which is 700. The bet then counts instead.
    const auto level =
        std::max(GlobalVariables::MinBetAmount * static_cast<std::int64_t>(slider->Value()), RoomKey::CurBetAmount());
    const auto payment = priceOf(level);
    // The level is what the money reaches, not what the slider says: 300 paid and a payment of 500
    // make 800.
    Bet(payment, paid + payment, "raise", true);
    Hide();
    say(SFXType::SFX_VoiceOver_Raise);
}

void Box_TamrelRaise::onAllIns() {
    if (!std::exchange(bAsked, false)) return;
    const auto payment = PlayerUtility::GetPlayerCreditsLeft();
    Bet(payment, GlobalVariables::moneyPaidForTheRound + payment, "raise", true);
    Hide();
}

void Box_TamrelRaise::onFold() {
    auto* table = PhotonTamrelManager::instance();
    const auto& me = rooms().me();
    // Unlike the other answers, this one goes by the running round and the Active key, not by
    // bAsked.
    if (!table || !Round::runs() || !PlayerKey::Active(me)) return;
    table->FoldHand();
    Hide();
    // From 21 rank points on a fold takes one away here; with 20 or fewer it takes none.
    if (PlayerExtensions::RankPoints(GlobalVariables::Player()) > 20)
        OV_Player::AddCustomData("me", {"tamrel", "fold", ""}, PlayerCustomData::RANKPOINTS, -1).letGo();

    std::int64_t won = 0, lost = 0;
    PlayerUtility::CalculateGiftPoints(RoomKey::BankMoney(), GlobalVariables::playerBetMoney, won, lost);
    table->ReduceTournamentScores(lost, "");
    GlobalVariables::tournamentPointsWon = GlobalVariables::rankPointsWon = lost;
    PhotonUtility::AddFoldGameEvent(me, table->GetOtherPlayer(me), GlobalVariables::playerBetMoney, false, "fold");
    say(SFXType::SFX_VoiceOver_Fold);
}
