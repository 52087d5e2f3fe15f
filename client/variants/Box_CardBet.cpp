/*
 * Asks for a stake and takes one answer. Show opens a slider limited by the credits and the pot,
 * onSliderChanged keeps betMoney in step with it, and the first tap on bet or fold clears bAsked.
 * An accepted stake or a fold writes the player's keys at once and reaches the table through
 * PlcaeBetDelay half a second later.
 */
#include "client/variants/Box_CardBet.h"

#include <algorithm>

#include "client/account/PlayerUtility.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/Stake.h"
#include "client/table/AvaterManager.h"
#include "client/ui/Notices.h"
#include "client/ui/UI_Slider.h"
#include "client/variants/PhotonCardgameManager.h"
#include "client/variants/Round.h"

SCRIPT(Box_CardBet, TableQuestion, txtBetMoney, slider, btnPlaceBet, btnFold, onSliderChanged, onPlaceBet, onFold)

// A hand of Shan Koe Mee can cost three times its stake.
void Box_CardBet::Show() {
    TableQuestion::Show();
    auto most = PlayerUtility::GetPlayerCreditsLeft();
    if (GlobalVariables::gameType == GameType::ShanKoeMee) most /= 3;
    most = std::clamp<std::int64_t>(Stake::pot(), 0, std::max<std::int64_t>(most, 0));
    // With 9000 credits at Shan Koe Mee, a pot of 2000 and a minimum of 100, most goes from 3000
    // to 2000, which makes 20 steps.
    const auto steps = std::min<std::int64_t>(most / std::max<std::int64_t>(GlobalVariables::MinBetAmount, 1), 50);
    slider->SetRange(0, static_cast<float>(steps));
    slider->Value(steps > 0 ? 1 : 0);
    // Sets betMoney for this question even where the slider's value stays the same.
    onSliderChanged(slider->Value());
    rooms().write(rooms().me(), {PlayerKey::Active = true, PlayerKey::NextRoundIn = false});
    if (GlobalVariables::controllerType == ControllerType::Bot)
        callLater(client().randomInt(2, 6), [this] { onPlaceBet(); });
}

void Box_CardBet::onSliderChanged(float value) {
    betMoney = std::min(GlobalVariables::MinBetAmount * static_cast<std::int64_t>(value),
                        PlayerUtility::GetPlayerCreditsLeft());
    txtBetMoney->Text(std::to_string(betMoney));
}

void Box_CardBet::onPlaceBet() {
    // A second tap, or the bot's late call, ends here once the question is answered.
    if (!std::exchange(bAsked, false)) return;
    // Not onFold, which would return at once, as bAsked is already cleared.
    if (betMoney <= 0) return Fold();  // the bank covers no stake
    Hide();
    if (betMoney > PlayerUtility::GetPlayerCreditsLeft()) {
        Notices::Toast("ID_NotEnoughCredits");
        return;
    }
    const auto& me = rooms().me();
    rooms().write(me, {PlayerKey::Money = PlayerKey::Money(me) - betMoney, PlayerKey::Active = true,
                       PlayerKey::NextRoundIn = true});
    if (auto* table = PhotonCardgameManager::instance()) table->BetAgainstDealer(betMoney);
    callLater(0.5, [this] { PlcaeBetDelay(); });
}

void Box_CardBet::onFold() {
    if (std::exchange(bAsked, false)) Fold();
}
void Box_CardBet::Fold() {
    Hide();
    betMoney = -1;
    rooms().write(rooms().me(), {PlayerKey::Active = false, PlayerKey::NextRoundIn = false});
    the<AvaterManager>().ShowAvaterFold();
    callLater(0.5, [this] { PlcaeBetDelay(); });
}

// Reads betMoney only when it runs: the stake, or -1 after a fold.
void Box_CardBet::PlcaeBetDelay() {
    the<AvaterManager>().ShowBetMoney(betMoney);
    if (auto* table = PhotonCardgameManager::instance()) table->PlayerBetPlaced(rooms().me(), betMoney);
}

void Box_CardBet::Hide() {
    if (canvasGroup && canvasGroup->blocksInput) TableQuestion::Hide();  // else it is hidden already
}
