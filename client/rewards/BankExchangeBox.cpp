#include "client/rewards/BankExchangeBox.h"

#include <algorithm>
#include <cmath>

#include "client/core/GlobalVariables.h"
#include "client/text/MyUtility.h"
#include "client/ui/Notices.h"

SCRIPT(BankExchangeBox, HUDBox, txtBankMoney, txtAmountToExchange, slider, btnExchange, objCoins, objGems, onExchange,
       onSliderChanged)

void BankExchangeBox::Show(bool bCoin) {
    HUDBox::Show();
    isCoin = bCoin;
    objCoins->setActive(isCoin);
    objGems->setActive(!isCoin);
    maxAmount = GlobalVariables::Player().*(isCoin ? way().coins : way().gems);
    const std::int64_t steps = maxAmount / Step();
    slider->SetRange(1, static_cast<float>(std::max<std::int64_t>(steps, 1)));
    slider->Value(1);
    slider->SetInteractable(steps > 1);
    btnExchange->SetInteractable(steps > 0);
    onSliderChanged(1);
}

// What the labels show is what will be sent: whole steps, never more than there is.
void BankExchangeBox::onSliderChanged(float value) {
    amountToExchange = std::clamp<std::int64_t>(std::llround(value), 0, maxAmount / Step()) * Step();
    txtBankMoney->Text(MyUtility::GetBankerCurrency(maxAmount - amountToExchange));
    txtAmountToExchange->Text(MyUtility::GetBankerCurrency(amountToExchange));
}

void BankExchangeBox::onExchange() {
    if (amountToExchange <= 0) return;
    btnExchange->SetInteractable(false);
    Hide();
    Exchange().letGo();
}

Task<> BankExchangeBox::Exchange() {
    auto moving = OV_Player::AddBankValues(way().transaction_type, isCoin ? "credits" : "gems", amountToExchange,
                                           Reply().awaited());
    const WebRequest reply = co_await std::move(moving);
    if (reply.responseCode == 200) {
        Notices::Toast(way().successID);
    } else {  // an answer may have got lost: the balances tell whether the money has moved
        OV_Player::GetPlayerInfo(Reply().quietly()).letGo();
    }
}
