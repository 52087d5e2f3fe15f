/*
 * Runs the jackpot wheel and the free spins that feed it. Show works out whether a period has
 * ended, has Grant add a spin on the server and keeps a countdown to the next one. A press goes
 * through onSpin to Spin, which charges first, then lets RotationSpin pick the stop and records
 * the prize in place of the price. AddBoxForChoose releases and pays that prize when the wheel
 * stands. Spins and chances are read from the player's custom data, so the labels are refreshed
 * after the server's answers.
 */
#include "client/table/Box_Spin.h"

#include <array>
#include <cmath>

#include "client/account/OV_Player.h"
#include "client/core/Asking.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Extensions.h"
#include "client/core/OV_Utility.h"
#include "client/payments/Box_ClaimRewardPhoneBill.h"
#include "client/payments/OV_IAPManager.h"
#include "client/rewards/BonusTime.h"
#include "client/rewards/PrizeMoney.h"
#include "client/table/ChooseControll.h"
#include "client/table/JackpotItem.h"
#include "client/text/FontSelector.h"
#include "client/text/Localisation.h"
#include "client/text/MyUtility.h"
#include "client/ui/Notices.h"
#include "client/ui/SoundManager.h"

SCRIPT(Box_Spin, HUDBox, btnSpin, btnBuyCoins, iconGemToSpin, BackSpin, Choose, txtTime, txtSpinLeft, txtChance,
       txtAmount, txtGems, txtCoins, onSpin, onBuyCoins)

static constexpr int periodHours = 18, mostChances = 10, gemsForSpin = 10;

static int spinsLeft() { return PlayerExtensions::SpinsLeft(GlobalVariables::Player()); }
static int chancesTaken() { return PlayerExtensions::SpinChances(GlobalVariables::Player()); }
static std::string chancesText() { return translated("ID_SpinChances", {std::to_string(chancesTaken())}); }

void Box_Spin::OnScriptEnable() {
    HUDBox::OnScriptEnable();
    OV_Events::onPlayerRefresh += {this, &Box_Spin::onPlayerRefresh};
}

void Box_Spin::onPlayerRefresh(bool) {
    // The optional is tested for presence, not for its value: a stored false is a pending grant
    // too, that of a player without a date. Emptying it first means one refresh starts one retry.
    if (const auto period = std::exchange(unanswered, {}); period && IsOpen()) Grant(*period).letGo();
    CheckSpinButton();
    ShowMoney();
}

void Box_Spin::ShowMoney() {
    txtGems->Text(MyUtility::GetBankerCurrency(GlobalVariables::Player().gems));
    txtCoins->Text(MyUtility::GetBankerCurrency(GlobalVariables::Player().credits));
}

// ---- free spins

void Box_Spin::Show() {
    cancelCalls();
    HUDBox::Show();
    ShowMoney();
    // The button appears only where the scene has a shop, the same lookup that onBuyCoins makes.
    btnBuyCoins->object().setActive(client().find("Box_Shop"));

    const auto now = client().utc();
    const auto& data = GlobalVariables::Player().custom_data;
    const auto written = OV_Utility::ParseString(data, PlayerCustomData::LastSpinChanceDate);
    const auto last = BonusTime{PlayerCustomData::LastSpinChanceDate}.Last();
    // A date that nobody can read ends its period: the grant writes one that can be read.
    const bool over = last ? now - *last >= std::chrono::hours(periodHours + 1) : !written.empty();
    if (written.empty() || over) Grant(over).letGo();
    // Without a date the count starts from now, at the full 18 hours. For a period that is over,
    // Grant starts it once the new date is stored.
    if (!over) CheckRemainingTime(last.value_or(now));
    CheckSpinButton();
    Choose->Rest();
    the<Box_ClaimRewardPhoneBill>().ShowOpen();
}

// Up to three writes follow each other, each needing a 200 from the one before: the spin, the
// reset of the chances for a new period, the date. The date is last, so a break on the way leaves
// the old one and the grant still counts as due.
Task<> Box_Spin::Grant(bool newPeriod) {
    if (granting) co_return;
    granting = true;
    const Waiting sign(Waiting::Veil);
    // A period gives one, also when an answer got lost.
    const std::string period =
        OV_Utility::ParseString(GlobalVariables::Player().custom_data, PlayerCustomData::LastSpinChanceDate);
    // The key contains the stored date, so a retry made before that date is replaced sends the
    // same key again.
    auto granted = OV_Player::AddCustomData("me", {"daily", "spin", "received", "free spin after " + period},
                                            PlayerCustomData::SPINS, 1);
    auto answer = co_await std::move(granted);
    CheckSpinButton();
    if (answer.responseCode == 200 && newPeriod) {
        auto clearing = OV_Player::UpdateCustomData("me", PlayerCustomData::SPIN_CHANCES, 0);
        answer = co_await std::move(clearing);
    }
    if (answer.responseCode == 200) {
        const auto now = client().utc();
        auto dating =
            OV_Player::UpdateCustomData("me", PlayerCustomData::LastSpinChanceDate, OV_Utility::ConvertToISODate(now));
        answer = co_await std::move(dating);
        if (answer.responseCode == 200) CheckRemainingTime(now);
    }
    CheckSpinButton();
    tellIfUnanswered(answer);
    // Released before the event below: a refresh that it sets off would otherwise be turned away
    // at the top of Grant, and the retry would be lost.
    granting = false;
    if (isAnswered(answer)) co_return;
    unanswered = newPeriod;
    OV_Events::FireBalanceIsOld();
}

void Box_Spin::CheckRemainingTime(DateTime lastDate) {
    nextSpin = lastDate + std::chrono::hours(periodHours);
    // Without this a second call would leave two timers running.
    cancelCall(countdown);
    countdown = callEvery(1, 1, [this] { ReduceTime(); });
    ReduceTime();
}

// By the clock: the phone may have slept with the box open.
void Box_Spin::ReduceTime() {
    if (!txtTime->activeAndOn()) return;
    const auto left = std::chrono::duration_cast<std::chrono::seconds>(nextSpin - client().utc());
    remainingSecs = static_cast<std::int32_t>(left.count());
    // Fractions are cut off, so 90.6 seconds show as 90. Below one second the timer ends; no spin
    // is granted here.
    if (remainingSecs >= 1) return txtTime->Text(OV_Extensions::toHumanReadableTimeLeft(remainingSecs));
    cancelCall(countdown);
    txtTime->Text("----");
}

void Box_Spin::CheckSpinButton() {
    const int left = spinsLeft();
    iconGemToSpin->setActive(left < 1);
    txtSpinLeft->Text(left < 1 ? "" : translated("ID_SpinsLeft", {std::to_string(left)}));
    txtAmount->SetText(left < 1 ? std::to_string(gemsForSpin) : "ID_Spin", left >= 1);
    txtChance->Text(chancesText());
}

// ---- a spin

void Box_Spin::onSpin() {
    txtChance->Text(chancesText());
    const bool free = spinsLeft() >= 1;
    // A free spin passes without further checks. For a paid one the limit comes first: with 10
    // chances taken and 3 gems, the notice is about the limit.
    const char* refusal = free                                           ? nullptr
                          : chancesTaken() >= mostChances                ? "ID_DailyLimitReached"
                          : GlobalVariables::Player().gems < gemsForSpin ? "ID_NotEnoughGems"
                                                                         : nullptr;
    if (!refusal) return Spin(free).letGo();
    Notices::Toast(refusal);
}

// The prize is his as soon as the stop is known. He gets it when the wheel stands.
static void owe(const JackpotItem& item, const std::string& number) {
    switch (item.jackpotItemType) {
        case JackpotItemType::Gems:
            PrizeMoney::Won({"jackpot", "gems", "", number}, "gems", item.amount);
            break;
        case JackpotItemType::Coins:
            PrizeMoney::Won({"jackpot", "credits", "", number}, "credits", item.amount);
            break;
        case JackpotItemType::Spin:
            PrizeMoney::Won({"jackpot", "spin", "", number}, "", 1, PrizeMoney::Spin);
            break;
        case JackpotItemType::Bill1000:
            PrizeMoney::Won({"reward", "claim", "", number}, OV_Config::setting("PhoneBillRewardID"), 0,
                            PrizeMoney::PhoneBill);
            break;
        case JackpotItemType::Bill3000:
            break;
    }
}

// What a spin takes can be won, too: so it comes back when the wheel has not turned.
static PrizeMoney priceOf(bool free, const std::string& number) {
    return free ? PrizeMoney::Won({"jackpot", "spin", "", number}, "", 1, PrizeMoney::Spin)
                : PrizeMoney::Won({"jackpot", "gems", "", number}, "gems", gemsForSpin);
}

static void payOut() { the<OV_IAPManager>().PayPrizes().letGo(); }

// The spin is what is bought: once the wheel turns it counts as played.
Task<> Box_Spin::Spin(bool free) {
    const std::string player = GlobalVariables::Player().my_id;
    // The exchange stores the id and yields the former value: an empty one lets the spin go on,
    // while a second press finds the same id and returns.
    if (std::exchange(charging, player) == player) co_return;
    const std::string number = OV_Config::GenerateUniqueID(20);
    // The price is recorded and held before the charge goes out, so it can be returned if the
    // wheel does not turn. Charge and prize share one number, the latter with " won" added.
    const PrizeMoney price = priceOf(free, number + " won");
    auto held = price.Held();
    auto charge = untilAnswered([=] {
        return free ? OV_Player::AddCustomData("me", {"", "", "", number}, PlayerCustomData::SPINS, -1)
                    : OV_Player::AddValues("me", {"jackpot", "spin", "", number}, "gems", -gemsForSpin);
    });
    const auto paid = co_await std::move(charge);
    charging.clear();
    // He has closed the box meanwhile, or another one has signed in.
    if (paid.responseCode == 200 && (!IsOpen() || player != GlobalVariables::Player().my_id)) {
        // The hold has to go first, since payOut is meant to pay this very price back.
        held = nullptr;
        co_return payOut();
    }
    // The charge was refused, so the recorded price is forgotten; paying it out would give away a
    // spin or 10 gems.
    if (paid.responseCode != 200) {
        OV_Player::GetPlayerInfo(Reply().quietly()).letGo();  // he may have spun on another phone
        co_return price.Forget();
    }
    untilStop = std::move(held);
    // Must run before ItemAt, because it sets the rotation from which the prize is read.
    RotationSpin();
    if (auto* item = Choose->ItemAt(rotation)) owe(*item, number + " won");  // in place of the price
    the<SoundManager>().PlaySFX(SFXType::SFX_Spin);
    ShowMoney();
    // Free spins are counted as well, so they also use up the ten chances that limit paid ones.
    auto counting =
        OV_Player::AddCustomData("me", {"jackpot", "spin", "number of times"}, PlayerCustomData::SPIN_CHANCES, 1);
    co_await std::move(counting);
    CheckSpinButton();
}

void Box_Spin::RotationSpin() {
    // All stops are whole turns, from 4 to 12, so only the degrees taken off decide the prize:
    // 1440 less 100 is 1340, which rests at 260. The upper bound of randomInt is excluded, as the
    // index needs.
    static constexpr std::array stops{1440, 2160, 2880, 3600, 4320};
    const int stop = stops[client().randomInt(0, int(stops.size()))];
    // One spin in 1500 stops 5 to 14 degrees short of a full turn; the others stop 30 to 344 short
    // and cannot reach that strip.
    const bool bill = client().randomInt(0, 1500) == 0;
    if (bill) OV_Config::Log("Bill");
    rotation = static_cast<float>(stop - (bill ? client().randomInt(5, 15) : client().randomInt(30, 345)));
    btnSpin->SetInteractable(false);
    Choose->Rest();
    // Drops the whole turns of the last spin, 1340 becoming 260. Otherwise a wheel at 4290 would
    // turn backwards to reach 1340.
    BackSpin->rotation = std::fmod(BackSpin->rotation, 360.f);
    BackSpin->tweenRotation(rotation, 10).ease(Ease::inOutCubic);
    run(AddBoxForChoose());
}

Routine Box_Spin::AddBoxForChoose() {
    // Outlasts the ten-second turn by 0.6 s, so the button stays off and the prize held until the
    // wheel stands.
    co_await seconds(10.6);
    btnSpin->SetInteractable(true);
    Choose->collider = true;
    untilStop = nullptr;
    payOut();
}

void Box_Spin::onBuyCoins() {
    if (auto* shop = client().find("Box_Shop")) shop->object().call("Show");
}
