#include "client/rewards/BonusChest.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Extensions.h"
#include "client/core/OV_Utility.h"
#include "client/rewards/Box_BonusClaimed.h"
#include "client/ui/Notices.h"
#include "client/ui/SoundManager.h"

SCRIPT(BonusChest, Script, defaultSprite, btnChest, txtTime, objReady, CheckBonus, onChest)

void BonusChest::enabled() {
    auto* image = Image();
    if (!image) return;
    image->Show(OV_Utility::ParseString(GlobalVariables::Player().custom_data, kind.pictureURL), defaultSprite);
}

void BonusChest::CheckBonus() {
    the<Box_BonusClaimed>().ShowOwed();
    if (bOpening) return;
    PayBegun();
    auto last = kind.time.Last();
    if (!last) {  // a new player's chest is ready
        last = client().utc() - std::chrono::hours(24);
        kind.time.Save(*last);
    }
    CheckRemainingTime(*last);
}

void BonusChest::CheckRemainingTime(DateTime lastDate) {
    const auto left = std::chrono::duration_cast<std::chrono::seconds>(lastDate + kind.pause - client().utc());
    remainingSecs = static_cast<std::int32_t>(left.count());
    cancelCalls();
    if (remainingSecs >= 1) callEvery(1, 1, [this] { ReduceTime(); });
    ShowTime();
}

void BonusChest::ReduceTime() {
    --remainingSecs;
    if (remainingSecs < 1) cancelCalls();
    ShowTime();
}

void BonusChest::ShowTime() {
    bCanClaim = remainingSecs < 1;
    objReady->setActive(bCanClaim && HasPoints());
    txtTime->SetText(!bCanClaim    ? OV_Extensions::toHumanReadableTimeLeft(remainingSecs)
                     : HasPoints() ? "ID_Ready"
                                   : kind.readyID);
}

void BonusChest::onChest() {
    if (bOpening) return;
    if (bCanClaim && !HasPoints()) return AskForPoints();
    if (bCanClaim) return Open().letGo();
    Notices::Toast("ID_BonusNotReadyYet");
    the<SoundManager>().PlaySFX(SFXType::SFX_Lost);
}

// The opening is written down first: a prize belongs to each.
Task<> BonusChest::Open() {
    const Waiting sign(Waiting::Veil);
    bOpening = true;
    auto looking = OV_Player::GetPlayerInfo(Reply().quietly());
    co_await std::move(looking);
    const auto last = kind.time.Last();
    const bool bReady = !last || client().utc() - *last >= kind.pause;
    if (const bool bPaid = PayBegun(); bPaid || !bReady) {  // the last opening, whose answer was lost until now
        bOpening = false;
        if (!bPaid) Notices::Toast("ID_BonusNotReadyYet");  // it was opened on another phone
        co_return CheckRemainingTime(*last);
    }
    const std::string time = OV_Utility::ConvertToISODate(client().utc());
    begun = time;
    auto writing = OV_Player::UpdateCustomData("me", kind.time.key, time, Reply().veiled());
    const WebRequest reply = co_await std::move(writing);
    if (reply.responseCode == 0 || reply.responseCode >= 500) {  // it may have been written all the same
        auto refreshing = OV_Player::GetPlayerInfo(Reply().quietly());
        co_await std::move(refreshing);
    }
    bOpening = false;
    if (PayBegun()) CheckRemainingTime(client().utc());
}

bool BonusChest::PayBegun() {
    const std::string time = begun();
    if (time.empty() || OV_Utility::ParseString(GlobalVariables::Player().custom_data, kind.time.key) != time)
        return false;
    remindLater(kind.pause, kind.reminderID);
    Opened();
    begun = "";
    return true;
}
