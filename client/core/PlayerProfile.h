#pragma once
#include "client/core/BaseProfile.h"

// The game's own saved settings. See Saved for how to read and write.
class PlayerProfile : public BaseProfile {
public:
    static constexpr Saved<std::string> Language{"Language"};  // an ELanguage by name; empty until one is chosen
    static constexpr Saved<std::string> Server{"Server"};      // a ServerType by name
    static constexpr Saved<std::string> LifeStartTime{"LifeStartTime"};  // empty: the app has never started here
    static constexpr Saved<std::string> Nickname{"Nickname"};
    static constexpr Saved<bool> MuteMusic{"MuteMusic"}, MuteSFX{"MuteSFX"};
    static constexpr Saved<float> VolumeSFX{"VolumeSFX"}, VolumeMusic{"VolumeMusic"};
    static constexpr Saved<bool> NeedSync{"NeedSync"};  // reports wait in the offline queue
    static constexpr SavedByPlayer<std::int32_t> GoldChestPoint{"GoldChestPoint"};

    // Kept for what older versions have written. Locale is the same value as OV_Profile::Locale.
    static constexpr Saved<bool> HideAds{"HideAds"}, FBAutoPost{"FBAutoPost"}, FirstTimeBonus{"FirstTimeBonus"};
    static constexpr Saved<float> HighScores{"Highscores"};
    static constexpr Saved<std::int32_t> WeeklyDistance{"WeeklyDistance"}, DailyDistance{"DailyDistance"},
        AllTimeDistance{"AllTimeDistance"}, LastLevel{"LastLevel"};
    static constexpr Saved<std::string> Locale{"Locale"}, LastLoginTime{"LastLoginTime"};

    // Deletes every saved preference, the session too, and writes the defaults of a first start.
    static void ClearSavedData();
};
