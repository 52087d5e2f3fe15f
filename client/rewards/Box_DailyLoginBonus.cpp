#include "client/rewards/Box_DailyLoginBonus.h"

#include "client/account/OV_Player.h"
#include "client/account/PlayerUtility.h"
#include "client/core/Asking.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/lobby/MyMainMenu.h"
#include "client/rewards/BonusTime.h"
#include "client/rewards/DailyLoginItem.h"
#include "client/rewards/DailyQuestManager.h"
#include "client/rewards/PrizeMoney.h"
#include "client/ui/Notices.h"
#include "client/ui/SoundManager.h"
#include "client/ui/fillRows.h"
#include "engine/storage/dates.h"
#include "engine/storage/files.h"
#include "engine/storage/folders.h"

SCRIPT(Box_DailyLoginBonus, Box_FacebookWrapper, parentItems, configDailyLoginBonus, btnClaimBonus, CheckDailyLogin,
       onClaimBonus)

static constexpr int lastDay = 29;
static constexpr BonusTime lastClaim{PlayerCustomData::LastBonusLoginDate};

static int today() {
    return OV_Utility::ParseInt(GlobalVariables::Player().custom_data, PlayerCustomData::BonusDayIndex);
}

// The day that was paid but not yet ticked off at the back-end, and when; empty: none.
static constexpr SavedByPlayer<std::string> paidDay{"PaidLoginDay"};
static std::string nameOfDay(int index) { return std::to_string(index) + " "; }

static bool isDue() {
    const auto last = lastClaim.Last();
    return !last || (today() <= lastDay && client().utc() - *last >= std::chrono::hours(24));
}

void Box_DailyLoginBonus::CheckDailyLogin() {
    ResetVideos();
    if (paidDay().starts_with(nameOfDay(today()))) return GoToNextDay(today()).letGo();
    if (IsOpen()) return;
    stopRoutines();
    run(ShowWhenFree());
}

// The rewarded videos of a new day, which begins with that of the quests.
void Box_DailyLoginBonus::ResetVideos() {
    static constexpr SavedByPlayer<std::int32_t> lastReset{"LastVideoReset"};
    if (!isOver(std::chrono::sys_days(std::chrono::days(lastReset)))) return;
    const auto day = static_cast<std::int32_t>(localDay(client().utc()).time_since_epoch().count());
    if (PlayerUtility::AdsShownCount(GlobalVariables::Player()) == 0) {
        lastReset = day;
        return;
    }
    const auto reset = [day, player = GlobalVariables::Player().my_id](const WebRequest& reply) {
        if (reply.responseCode == 200 && player == GlobalVariables::Player().my_id) lastReset = day;
    };
    OV_Player::UpdateCustomData("me", PlayerCustomData::AdsShownCount, 0, reset).letGo();
}

static bool onHub() { return the<MyMainMenu>().bActive; }

static bool greeted() { return HUDBox::Frontmost() || !OV_Profile::IsTermsAndConditionsShowed; }

// After the terms and whatever else greets the player on the hub. It goes with the hub.
Routine Box_DailyLoginBonus::ShowWhenFree() {
    while (greeted()) co_await seconds(0.5);
    if (!onHub() || !isDue()) co_return;
    Show();
    while (onHub()) co_await seconds(0.5);
    Hide();
}

void Box_DailyLoginBonus::Show() {
    HUDBox::Show();
    giveBack(itemsList);
    curBonusItem = {};
    dailyLogin = {};
    auto& pool = the<SpawnManager>();
    for (auto& data : OV_Resource::LoadJArray(readFile(assetPath(configDailyLoginBonus)))) {
        const OV_DailyLogin day(data);
        auto* row = pool.SpawnDailyLoginItem(*parentItems);
        if (!row) continue;
        row->Initialise(&object(), day);
        itemsList.add(row);
        if (day.day_index != today()) continue;
        curBonusItem = row;
        dailyLogin = std::make_shared<OV_DailyLogin>(day);
    }
    btnClaimBonus->SetInteractable(dailyLogin && !bClaiming);
}

void Box_DailyLoginBonus::onClaimBonus() {
    if (bClaiming || !dailyLogin) return;
    runClaimBonus().letGo();
}

// Owed since the first try: a second one of the same day asks for the same money.
static PrizeMoney prizeOf(const OV_DailyLogin& day) {
    const std::string reason = std::to_string(day.day_index);
    for (auto& prize : PrizeMoney::Owed("daily_login"))
        if (prize.Reason() == reason) return prize;
    return PrizeMoney::Won({"daily_login", reason, "no_commision"}, day.PaysCoins() ? "credits" : "gems",
                           day.bonus_credits);
}

Task<> Box_DailyLoginBonus::runClaimBonus() {
    const Waiting sign(Waiting::Veil);
    bClaiming = true;
    btnClaimBonus->SetInteractable(false);
    const OV_DailyLogin day = *dailyLogin;
    auto looking = OV_Player::GetPlayerInfo(Reply().quietly());
    co_await std::move(looking);
    if (today() != day.day_index) {  // he took it on another phone
        Notices::Toast("ID_AlreadyClaimed");
        bClaiming = false;
        co_return Hide();
    }
    bool bPaid = true;  // a day with a picture only has nothing to pay
    if (day.PaysCoins() || day.PaysGems()) {
        auto paying = PrizeMoney::Pay(prizeOf(day));
        const WebRequest reply = co_await std::move(paying);
        bPaid = PrizeMoney::IsPaid(reply);
        tellIfUnanswered(reply);
    }
    if (bPaid) {
        paidDay = nameOfDay(day.day_index) + OV_Utility::ConvertToISODate(client().utc());
        the<SoundManager>().PlaySFX(SFXType::SFX_Won);
        if (curBonusItem) curBonusItem->MarkAsClaimed();
        remindLater(std::chrono::hours(23), "ID_DailyBonusReady");
        auto ticking = GoToNextDay(day.day_index);
        co_await std::move(ticking);
        Notices::Toast("ID_DailyBonusClaimed");
        callLater(0.9, [this] { Hide(); });  // so that the day is seen to get its tick
    }
    bClaiming = false;
    btnClaimBonus->SetInteractable(!bPaid);
}

// The first answer brings the index as it is now: it rises once, also when an earlier answer got lost. By then the next
// day may have begun.
Task<> Box_DailyLoginBonus::GoToNextDay(int index) {
    if (std::exchange(bTicking, true)) co_return;  // the hub is set up twice in a row
    const std::shared_ptr<void> ticked(nullptr, [this](void*) { bTicking = false; });
    auto dating = OV_Player::UpdateCustomData("me", lastClaim.key, paidDay().substr(nameOfDay(index).size()));
    const WebRequest dated = co_await std::move(dating);
    if (dated.responseCode != 200) co_return;
    if (today() == index) {  // he may take it on another phone in the same moment
        const std::string number = "calendar " + std::to_string(index);
        auto counting =
            OV_Player::AddCustomData("me", {"daily", "bonus", "increase", number}, PlayerCustomData::BonusDayIndex, 1);
        const WebRequest counted = co_await std::move(counting);
        if (counted.responseCode != 200) co_return;
    }
    paidDay = "";
    CheckDailyLogin();
}
