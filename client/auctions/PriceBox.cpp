/*
 * Changes and shows an amount for the boxes built on it, which supply the step and may raise the
 * lowest amount. Sums are made in 64 bits and cut to range before they return to the 32-bit
 * curAmount.
 */
#include "client/auctions/PriceBox.h"

#include <algorithm>
#include <limits>

#include "client/text/MyUtility.h"

SCRIPT(PriceBox, HUDBox, objCoins, objGems, btnMinus, btnDoubleMinus, btnPlus, btnDoublePlus, txtTitle, txtAmount,
       onMinus, onDoubleMinus, onPlus, onDoublePlus)

static constexpr std::int64_t highest = 10'000'000;  // after a decrease

std::int32_t PriceBox::sum(std::int64_t a, std::int64_t b) {
    // 2,147,483,000 + 1000 gives 2,147,483,647 instead of wrapping to a negative price.
    return static_cast<std::int32_t>(std::min<std::int64_t>(a + b, std::numeric_limits<std::int32_t>::max()));
}

void PriceBox::increase(int steps) {
    curAmount = sum(curAmount, std::int64_t(steps) * step());
    showAmount();
}
void PriceBox::decrease(int steps) {
    const std::int64_t less = curAmount - std::int64_t(steps) * step();
    // The lower bound is applied last and so wins: 100 less five steps of 100 is -400, which
    // becomes 0, or 100 where lowest() is 100.
    curAmount = static_cast<std::int32_t>(std::max<std::int64_t>(std::min(less, highest), lowest()));
    showAmount();
}

void PriceBox::showAmount() { txtAmount->Text(MyUtility::GetBankerCurrency(curAmount)); }
void PriceBox::showCurrency(bool bCoins) {
    bIsCoin = bCoins;
    objCoins->setActive(bCoins);
    objGems->setActive(!bCoins);
}
