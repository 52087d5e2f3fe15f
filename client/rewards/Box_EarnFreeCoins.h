#pragma once
#include "client/platform/Box_FacebookWrapper.h"
#include "client/ui/PoolObject.h"

// Ways to earn money without paying: watch a video, tell others of the game, rate it.
class Box_EarnFreeCoins : public Box_FacebookWrapper {
public:
    static Box_EarnFreeCoins* instance() { return sceneSingleton<Box_EarnFreeCoins>(); }

    // What this phone can do, and the house pays for.
    static bool PaysVideos();
    static bool PaysShares();
    static bool PaysInvitations();

    using HUDBox::Show;
    void Show() override;
    void onRateGame();
    void onShareOnMessenger();
    void onShareOnFacebook() override;
    void onInviteFriends() override;
    void onWatchVideo();
    void OnRewardedVideoCompleted(int result);  // 0 failed, 1 skipped, 2 finished

    Ref<UI_Button> btnRateGame, btnShareOnMessenger, btnShareOnFacebook, btnInviteFriends, btnWatchVideo;
    Ref<FontSelector> txtShareOnFacebook, txtInviteFriends, txtWatchAds;
    std::int32_t coins = 0, gems = 0;  // of the last video

private:
    Task<> PayVideo();
};

enum class EarnFreeCoinType { ShareOnFacebook, InviteFriends, FillSurvey, WatchVideo };
NAMES(EarnFreeCoinType, ShareOnFacebook, InviteFriends, FillSurvey, WatchVideo)

// One way as a row of a list. No list shows it.
class FreeCoinItem : public PoolObject {
public:
    void onBuy() {}

    Ref<UI_Button> btnBuy;
    EarnFreeCoinType type{};
};
