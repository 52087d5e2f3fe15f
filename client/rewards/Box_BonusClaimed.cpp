#include "client/rewards/Box_BonusClaimed.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/rewards/PrizeMoney.h"
#include "client/rewards/TreasureChest.h"
#include "client/text/MyUtility.h"
#include "client/ui/SoundManager.h"

SCRIPT(Box_BonusClaimed, HUDBox, objCoins, objGems, txtCoins, txtGems, txtStatus, chest, chestHourly)

static constexpr const char* chestPrize = "bonus";

void Box_BonusClaimed::Show(SceneObject* newListener, int coins, int gems, bool bDailyPrize) {
    listener = newListener;
    bDaily = bDailyPrize;
    const std::string what = bDaily ? "house" : "car", reason = bDaily ? "daily_bonus" : "hourly_bonus";
    const auto owe = [&](const char* type, int amount) {
        const auto extra =
            OV_Utility::ParseInt(GlobalVariables::Player().custom_data, "cur_" + what + "_bonus_" + type);
        if (amount > 0) PrizeMoney::Won({chestPrize, reason, "no_commision"}, type, amount + extra);
    };
    owe("credits", coins);
    owe("gems", gems);
    Open();
    runAddCredits().letGo();
}

void Box_BonusClaimed::ShowOnly(int coins, int gems) {
    Open();
    if (coins > 0) ShowAmount(true, coins);
    if (gems > 0) ShowAmount(false, gems);
}

void Box_BonusClaimed::ShowOwed() {
    if (bPaying || PrizeMoney::Owed(chestPrize).empty() || std::exchange(bOwedShown, true)) return;
    Open();
    runAddCredits().letGo();
}

void Box_BonusClaimed::Open() {
    HUDBox::Show();
    the<SoundManager>().PlaySFX(SFXType::SFX_Won);
    coinsShown = gemsShown = 0;
    for (auto* line : {objCoins.get(), objGems.get()})
        if (line) line->setActive(false);
    for (auto [shown, isDaily] : {std::pair(chest.get(), true), {chestHourly.get(), false}}) {
        if (!shown) continue;
        shown->object().setActive(isDaily == bDaily);
        if (isDaily == bDaily) shown->Open();
    }
}

// One after the other: each answer brings the whole player, and the last one has to be the newest.
Task<> Box_BonusClaimed::runAddCredits() {
    if (std::exchange(bPaying, true)) co_return;
    ShowUnpaid(false);
    if (btnEnter) btnEnter->SetInteractable(false);
    bool bPaid = true;
    for (auto owed = PrizeMoney::Owed(chestPrize); bPaid && !owed.empty(); owed = PrizeMoney::Owed(chestPrize)) {
        auto paying = PrizeMoney::Pay(owed.front());
        const WebRequest reply = co_await std::move(paying);
        bPaid = reply.responseCode == 200;
        if (bPaid) ShowAmount(owed.front().Type() == "credits", owed.front().Amount());
    }
    bPaying = false;
    if (btnEnter) btnEnter->SetInteractable(true);
    if (btnEnter) btnEnter->SetText(bPaid ? "ID_Collect" : "ID_TryAgain", true);
    ShowUnpaid(!bPaid);
}

// What is owed can also be paid later.
void Box_BonusClaimed::ShowUnpaid(bool val) {
    if (txtStatus) txtStatus->object().setActive(val);
    if (btnBack) btnBack->object().setActive(val);
}

void Box_BonusClaimed::ShowAmount(bool bCoins, std::int64_t amount) {
    auto& sum = bCoins ? coinsShown : gemsShown;
    sum += amount;
    if (auto* label = (bCoins ? txtCoins : txtGems).get()) label->SetText(MyUtility::GetBankerCurrency(sum), false);
    auto* line = (bCoins ? objCoins : objGems).get();
    if (!line) return;
    line->setActive(true);
    line->scale = {};
    line->tweenScale(1, 0.4f).ease(Ease::outBack);
}

void Box_BonusClaimed::onEnter() {
    if (PrizeMoney::Owed(chestPrize).empty())
        onBack();
    else
        runAddCredits().letGo();
}

void Box_BonusClaimed::onBack() {
    HUDBox::onBack();
    if (listener) listener->call("OnBonusTimeSynced");
}
