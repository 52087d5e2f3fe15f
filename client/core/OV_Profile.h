#pragma once
#include "client/core/BaseProfile.h"

// What the back-end client keeps between runs. See Saved for how to read and write.
class OV_Profile : public BaseProfile {
    using Text = Saved<std::string>;
    using Number = Saved<std::int32_t>;
    using Flag = Saved<bool>;
    using OwnText = SavedByPlayer<std::string>;

public:
    // ---- the session: all three are empty texts when signed out
    static constexpr SavedSecret AccessToken{"AccessToken"};
    static constexpr SavedSecret GuestDevice{"GuestDevice"};  // by which this device opened its guest account
    static constexpr Text User{"User"}, Player{"Player"};     // JSON
    static constexpr OwnText Clan{"Clan"};                    // JSON; empty without a clan
    static constexpr Text Friends{"Friends"}, FriendIDs{"FriendIDs"}, InvitableFriendIDs{"InvitableFriendIDs"};

    // "mm" or "global"; "mm" when it was never chosen.
    struct Region {
        std::string operator()() const;
        operator std::string() const { return (*this)(); }
        void operator=(const std::string& value) const { SetStringValue("Locale", value); }
    };
    static constexpr Region Locale{};

    // ---- counters and flags of screens and services
    static constexpr Number CurAds{"CurAds"}, ShareCount{"ShareCount"}, InviteCount{"InviteCount"},
        PromotionShowCount{"PromotionShowCount"}, InvalidTopupUsedCount{"InvalidTopupUsedCount"};
    static constexpr Flag CanShare{"CanShare"}, CanInvite{"CanInvite"}, Installed{"Installed"},
        AlreadyRated{"AlreadyRated"}, IsTermsAndConditionsShowed{"IsTermsAndConditionsShowed"},
        NeverAddReferee{"NeverAddReferee"};
    static constexpr Text InstallCaches{"InstallCaches"}, CachedAds{"CachedAds"}, CachedPromotions{"CachedPromotions"},
        AdsCountTable{"AdsCountTable"};
    static constexpr OwnText PromptDays{"PromptDays"};  // when each was last shown, as JSON
    static void AddAdsShowedCount(const std::string& advertisementID);
    static int GetAdsShowedCount(const std::string& advertisementID);

    // ---- what the player wears and owns
    static constexpr OwnText BadgeID{"BadgeID"}, HouseSellableItemID{"HouseSellableItemID"},
        CarSellableItemID{"CarSellableItemID"}, HouseURL{"HouseURL"}, CarURL{"CarURL"}, AvaterID{"AvaterID"},
        Avater{"Avater"}, AvaterURL{"AvaterURL"};

    // ---- daily quests and reports; times as OV_Utility::ConvertToISODate writes them
    static constexpr OwnText LastDailyQuestEndTime{"LastDailyQuestEndTime"}, DailyQuestClaims{"DailyQuestClaims"},
        DailyQuestCompletions{"DailyQuestCompletions"};
    static constexpr Text LastReportTime{"LastReportTime"};

    // ---- the server configuration
    static constexpr Text ConfigLastUpdateTime{"ConfigLastUpdateTime"}, ConfigGame{"ConfigGame"},
        ConfigIAP{"ConfigIAP"}, ConfigGlobalSettings{"ConfigGlobalSettings"};
    static constexpr SavedSecret ApplicationInfo{"ApplicationInfo"};  // holds what requests are signed with

    // ---- kept for what older versions have written; nothing here reads them
    static constexpr Text FriendRequests{"FriendRequests"}, Configuration{"Configuration"}, BlocksList{"BlocksList"},
        Session{"Session"}, ESports{"ESports"}, GameSessions{"GameSessions"}, Rankings{"Rankings"},
        Tournament{"prefTournament"}, TournamenRankingst{"prefTournamenRankings"}, AdvertisingId{"AdvertisingId"},
        BadgeURL{"BadgeURL"}, DealerRoundID{"DealerRoundID"}, BackgroundLastUpdateTime{"BackgroundLastUpdateTime"},
        TournamentLastUpdateTime{"TournamentLastUpdateTime"}, ConfigBackgrounds{"ConfigBackgrounds"},
        ConfigLocalisation{"ConfigLocalisation"}, ConfigOrvantaLocalisation{"ConfigOrvantaLocalisation"};
    static constexpr Number CurPromotion{"CurPromotion"}, RatingsShowCount{"RatingsShowCount"},
        FBShareShowCount{"FBShareShowCount"}, RatingBoxShowCount{"RatingBoxShowCount"},
        CreditsClaimed{"CreditsClaimed"};
    static constexpr Flag NeverRate{"NeverRate"};

    static void IncrementIntValue(const std::string& key, std::int32_t value) { AddIntValue(key, value); }
    static void IncrementFloatValue(const std::string& key, float value) { AddFloatValue(key, value); }
};
