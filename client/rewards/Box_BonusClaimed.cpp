#include "client/rewards/Box_BonusClaimed.h"

#include "client/account/OV_Player.h"
#include "client/core/Asking.h"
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
    const Json& data = GlobalVariables::Player().custom_data;
    const std::string opened = OV_Utility::ParseString(
        data, bDaily ? PlayerCustomData::LastDailyChestDate : PlayerCustomData::LastHourlyBonusTime);
    const auto owe = [&](const char* type, int amount) {
        const auto extra = OV_Utility::ParseInt(data, "cur_" + what + "_bonus_" + type);
        // Each opening has one, also when the app ends just before it is known to be owed.
        const std::string number = opened.empty() ? "" : reason + " " + type + " " + opened;
        if (amount > 0) PrizeMoney::Won({chestPrize, reason, "no_commision", number}, type, amount + extra);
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
    for (auto& prize : PrizeMoney::Owed(chestPrize)) {  // one that is refused holds up no other
        auto paying = PrizeMoney::Pay(prize);
        const WebRequest reply = co_await std::move(paying);
        if (reply.responseCode == 200) ShowAmount(prize.Type() == "credits", prize.Amount());
        if (!isAnswered(reply)) break;
    }
    bPaying = false;
    const bool bPaid = PrizeMoney::Owed(chestPrize).empty();
    if (btnEnter) btnEnter->SetInteractable(true);
    if (btnEnter) btnEnter->SetText(bPaid ? "ID_Collect" : "ID_TryAgain");
    ShowUnpaid(!bPaid);
}

// What is owed can also be paid later.
void Box_BonusClaimed::ShowUnpaid(bool val) {
    txtStatus->object().setActive(val);
    if (btnBack) btnBack->object().setActive(val);
}

void Box_BonusClaimed::ShowAmount(bool bCoins, std::int64_t amount) {
    auto& sum = bCoins ? coinsShown : gemsShown;
    sum += amount;
    if (auto* label = (bCoins ? txtCoins : txtGems).get()) label->Text(MyUtility::GetBankerCurrency(sum));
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
