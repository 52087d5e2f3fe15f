/*
 * Prepares a transfer of coins or gems to one receiver and sends it. Show stores the receiver's id
 * and opens one of two inputs by role: the sliders, which write their amount into the text fields,
 * or the fields themselves for the staff. Both ways end in the field, where Send reads the amount
 * and checks it. Send then starts runTransfer, which locks the two buttons until the answer has
 * come, and callbackTransfer unlocks them.
 */
#include "client/lobby/Box_CreditsTransfer.h"

#include <algorithm>
#include <limits>

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/lobby/Box_OtherPlayerProfile.h"
#include "client/payments/OV_IAPManager.h"
#include "client/text/balanceText.h"
#include "client/ui/Notices.h"

SCRIPT(Box_CreditsTransfer, HUDBox, txtCoins, txtGems, inputFieldCredits, inputFieldGems, sliderCredits, sliderGems,
       btnTransferCredits, btnTransferGems, onSliderChangedCredits, onSliderChangedGems, onTransferCredits,
       onTransferGems)

static constexpr int coinStep = 10'000, gemStep = 50;
// Counted in steps, so a slider reaches at most 20 * 10'000 = 200'000 coins or 10 * 50 = 500 gems.
static constexpr int mostCoinSteps = 20, mostGemSteps = 10;

void Box_CreditsTransfer::OnScriptEnable() {
    HUDBox::OnScriptEnable();
    OV_Events::onPlayerRefresh += {this, &Box_CreditsTransfer::OnPlayerRefresh};
}

void Box_CreditsTransfer::OnPlayerRefresh(bool) {
    const OV_Player& player = GlobalVariables::Player();
    txtCoins->Text(balanceText(player.credits));
    txtGems->Text(balanceText(player.gems));
}

// At least one step is offered; whether the money suffices is the back-end's decision.
static float steps(std::int64_t balance, int step, int most) {
    // For coins, a balance of 37'500 gives 3 steps, 5'000 gives 0 and is raised to 1, and 900'000
    // gives 90 and is cut to 20.
    return static_cast<float>(std::clamp<std::int64_t>(balance / step, 1, most));
}

void Box_CreditsTransfer::Show(const std::string& receiver, bool) {
    Show();
    id_to_transfer = receiver;
    OnPlayerRefresh(true);
    const OV_Player& player = GlobalVariables::Player();
    sliderCredits->SetRange(1, steps(player.credits, coinStep, mostCoinSteps));
    sliderGems->SetRange(1, steps(player.gems, gemStep, mostGemSteps));
    sliderCredits->Value(1);
    sliderGems->Value(1);

    const bool bStaff = player.role == "admin" || player.role == "moderator" || player.role == "reseller";
    for (auto* slider : {sliderCredits.get(), sliderGems.get()}) slider->SetInteractable(!bStaff);
    for (auto* field : {inputFieldCredits.get(), inputFieldGems.get()}) {
        field->SetInteractable(bStaff);
        field->Text("");
    }
    // The loop above has emptied the fields, so the first step is written in by hand for players:
    // 10'000 coins and 50 gems. For the staff they stay empty.
    if (bStaff) return;
    onSliderChangedCredits(1);
    onSliderChangedGems(1);
}

void Box_CreditsTransfer::onSliderChangedCredits(float value) {
    inputFieldCredits->Text(std::to_string(static_cast<int>(value) * coinStep));
}
void Box_CreditsTransfer::onSliderChangedGems(float value) {
    inputFieldGems->Text(std::to_string(static_cast<int>(value) * gemStep));
}

void Box_CreditsTransfer::onTransferCredits() { Send(*inputFieldCredits, "credits"); }
void Box_CreditsTransfer::onTransferGems() { Send(*inputFieldGems, "gems"); }

void Box_CreditsTransfer::Send(const UI_InputField& field, const char* type) {
    std::int64_t amount = 0;
    // The amount is read with 64 bits so that it can be compared before the cast: 3'000'000'000 is
    // refused here and does not wrap to a negative number.
    if (!parse(field.Text(), amount) || amount <= 0 || amount > std::numeric_limits<std::int32_t>::max())
        return Notices::Warn("ID_SpecifyTransferAmount");
    runTransfer(id_to_transfer, type, static_cast<std::int32_t>(amount)).letGo();
}

// The strings are taken by value, as the coroutine goes on after Send has returned and
// id_to_transfer may by then name another receiver.
Task<> Box_CreditsTransfer::runTransfer(std::string receiver, std::string type, std::int32_t amount) {
    SetSendable(false);
    const Waiting sign(Waiting::Veil);
    auto sending = the<OV_IAPManager>().Order("transfer", receiver, type, amount);
    const WebRequest reply = co_await std::move(sending);
    callbackTransfer(reply);
}

void Box_CreditsTransfer::callbackTransfer(const WebRequest& request) {
    // Comes before the check of the code, so that a failed transfer can be tried again; its amount
    // is still in the field.
    SetSendable(true);
    if (request.responseCode != 200) return;
    inputFieldCredits->Text("");
    inputFieldGems->Text("");
    Notices::Toast("ID_TransferCompleted");
    Hide();
    the<Box_OtherPlayerProfile>().RefreshData();  // it lies below, with what he had before
}

// One transfer at a time: the sign that the game is busy may go before the answer comes.
void Box_CreditsTransfer::SetSendable(bool val) {
    btnTransferCredits->SetInteractable(val);
    btnTransferGems->SetInteractable(val);
}
