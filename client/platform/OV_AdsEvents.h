#pragma once
#include "engine/scene/event.h"

// What happens to advertisements. Nothing raises these yet.
class OV_AdsEvents {
public:
    inline static thread_local Event<bool> onVideoLoaded, onVideoFailed;
    inline static thread_local Event<bool> onRewardedVideoLoaded, onRewardedVideoFailed, onRewardedVideoCancelled,
        onRewardedVideoNotReady;
    inline static thread_local Event<bool> onCoinsRewarded;
    inline static thread_local Event<bool> onInterstitialLoaded, onInterstitialFailed, onInterstitialNotReady;
    static void FireVideoLoadedEvent(bool val) { onVideoLoaded(val); }
    static void FireVideoFailedEvent(bool val) { onVideoFailed(val); }
    static void FireRewardedVideoLoadedEvent(bool val) { onRewardedVideoLoaded(val); }
    static void FireRewardedVideoFailedEvent(bool val) { onRewardedVideoFailed(val); }
    static void FireRewardedVideoCancelledEvent(bool val) { onRewardedVideoCancelled(val); }
    static void FireRewardedVideoNotReadyEvent(bool val) { onRewardedVideoNotReady(val); }
    static void FireCoinsRewardedEvent(bool val) { onCoinsRewarded(val); }
    static void FireInterstitialLoadedEvent(bool val) { onInterstitialLoaded(val); }
    static void FireInterstitialFailedEvent(bool val) { onInterstitialFailed(val); }
    static void FireInterstitialNotReadyEvent(bool val) { onInterstitialNotReady(val); }
};
