/*
 * Offers coins or gems for videos, and lets the player share, invite and rate. Show hides what is
 * not paid for. A finished video draws its prize in OnRewardedVideoCompleted, and PayVideo asks
 * for the money, counts the video and shows the reward. Sharing and inviting need a Facebook login
 * first.
 */
#include "client/rewards/Box_EarnFreeCoins.h"

#include "client/account/OV_Player.h"
#include "client/account/PlayerUtility.h"
#include "client/core/Asking.h"
#include "client/core/Config_Links.h"
#include "client/core/GlobalVariables.h"
#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_Utility.h"
#include "client/platform/Box_ClaimVideoReward.h"
#include "client/platform/FacebookManager.h"
#include "client/platform/OV_AdsManager.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/platform/Orvanta.h"
#include "client/rewards/PrizeMoney.h"
#include "client/ui/Notices.h"
#include "engine/device/device.h"

SCRIPT(Box_EarnFreeCoins, Box_FacebookWrapper, btnRateGame, btnShareOnMessenger, btnShareOnFacebook, btnInviteFriends,
       btnWatchVideo, txtShareOnFacebook, txtInviteFriends, txtWatchAds, onRateGame, onShareOnMessenger, onWatchVideo,
       OnRewardedVideoCompleted)
SCRIPT(FreeCoinItem, PoolObject, btnBuy, type, onBuy)

static constexpr int videosADay = 11;

bool Box_EarnFreeCoins::PaysVideos() {
    return client().device->ads->supported() && the<MyConfigurationsManager>().BonusWatchVideo() > 0;
}
bool Box_EarnFreeCoins::PaysShares() {
    return FacebookManager::Available() && the<MyConfigurationsManager>().BonusFacebookShare() > 0;
}
bool Box_EarnFreeCoins::PaysInvitations() {
    return FacebookManager::Available() && the<MyConfigurationsManager>().BonusFacebookInvite() > 0;
}

void Box_EarnFreeCoins::Show() {
    HUDBox::Show();
    // The parent of each button is switched, so that whatever else it holds disappears too.
    for (auto& [button, bPaid] : {std::pair(btnWatchVideo.get(), PaysVideos()),
                                  {btnShareOnFacebook.get(), PaysShares()},
                                  {btnInviteFriends.get(), PaysInvitations()}})
        button->object().parent()->setActive(bPaid);
    btnRateGame->object().setActive(!Config_Links::GetStoreLink().empty());
    // These ranges must agree with the draw in OnRewardedVideoCompleted, which is written
    // separately.
    txtWatchAds->Text(translated("ID_Free_WatchVideo", {"5000-9000", "5-9"}));
    txtShareOnFacebook->Text(translated("ID_Free_FBShare", {"50000"}));
    txtInviteFriends->Text(translated("ID_Free_FBInvite", {"5000"}));
}

// ---- videos

void Box_EarnFreeCoins::onWatchVideo() {
    // The count rises only after a paid video, in PayVideo.
    if (PlayerUtility::AdsShownCount(GlobalVariables::Player()) >= videosADay)
        return Notices::Warn("ID_AdsLimitReached");
    if (the<OV_AdsManager>().ShowRewardedVideoAds(object())) return;
    Notices::Toast("ID_NoRewardVideosAvailable");
}

void Box_EarnFreeCoins::OnRewardedVideoCompleted(int result) {
    enum { Failed, Skipped, Finished };
    // Cleared first, so a failed or skipped video leaves no amounts of the one before.
    coins = gems = 0;
    if (result == Failed) Notices::Warn("ID_ErrorRewardedVideo");
    if (result == Skipped) Notices::Warn("ID_CantSkipRewardedVideo");
    if (result != Finished) return;
    // One video in five pays 5 to 9 gems, the others 5000 to 9000 coins, as the upper bounds are
    // exclusive. Just one of the two fields is set, and PayVideo relies on that.
    if (client().randomInt(0, 100) < 20)
        gems = client().randomInt(5, 10);
    else
        coins = 1000 * client().randomInt(5, 10);
    PayVideo().letGo();
}

Task<> Box_EarnFreeCoins::PayVideo() {
    // Copied before the first wait, since another video may overwrite the fields until the answer
    // comes.
    const int wonCoins = coins, wonGems = gems;
    // One amount is zero, so the sum is the prize: 7 gems and 0 coins ask for 7 "gems", 0 gems and
    // 6000 coins for 6000 "credits".
    auto paying =
        PrizeMoney::Pay(PrizeMoney::Won({"rewarded_video", wonGems ? "free_gems" : "free_coins", "no_commision"},
                                        wonGems ? "gems" : "credits", wonGems + wonCoins));
    const WebRequest paid = co_await std::move(paying);
    tellIfUnanswered(paid);  // he gets it later
    // An unpaid video is not counted towards the daily limit and shows no reward.
    if (paid.responseCode != 200) co_return;
    OV_Player::AddCustomData("me", {"rewards", "ads", ""}, PlayerCustomData::AdsShownCount, 1).letGo();
    the<Box_ClaimVideoReward>().Show(wonCoins, wonGems);
}

// ---- telling others

void Box_EarnFreeCoins::onShareOnFacebook() {
    // The flag is set only when the login has to come first; a player who is logged in shares at
    // once and clears it.
    bSharing = !FacebookManager::LoggedIn();
    if (bSharing) return Orvanta::LoginWithFacebook();
    the<FacebookManager>().ShareOnFacebook("ID_Tamrel", "ID_SharingMessage");
}

void Box_EarnFreeCoins::onInviteFriends() {
    bInviting = !FacebookManager::LoggedIn();
    if (bInviting) return Orvanta::LoginWithFacebook();
    the<FacebookManager>().InviteFriends("ID_Tamrel", "ID_SharingMessage");
}

void Box_EarnFreeCoins::onShareOnMessenger() {
    // The message is in Myanmar with Zawgyi letters, whatever language the game is set to. Without
    // a Localisation only the link is passed on with an empty text.
    auto* texts = Localisation::instance();
    OV_NativeWrapper::Share(Config_Links::GetStoreLink(),
                            texts ? texts->GetText("ID_SharingMessage", ELanguage::Myanmar_Zawgyi) : "");
}

void Box_EarnFreeCoins::onRateGame() { client().device->open(Config_Links::GetStoreLink()); }
