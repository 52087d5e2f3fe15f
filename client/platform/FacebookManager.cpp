#include "client/platform/FacebookManager.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/core/Config_Links.h"
#include "client/core/GlobalVariables.h"
#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/platform/AnalyticsManager.h"
#include "client/platform/OV_AdsEvents.h"
#include "client/platform/OV_AdsManager.h"
#include "client/platform/Orvanta.h"
#include "client/rewards/Box_EarnFreeCoins.h"
#include "client/rewards/PrizeMoney.h"
#include "client/text/Localisation.h"
#include "client/text/MyUtility.h"
#include "client/ui/Notices.h"
#include "engine/device/device.h"
#include "engine/drawing/myanmar.h"

SCRIPT(FacebookManager, Script)

static constexpr const char* shareNote = "rewarded_facebook_share";
static constexpr const char* inviteNote = "rewarded_facebook_invite";
static constexpr int rewardedInvitations = 2;
static constexpr int creditsOfVideo = 50000;

void FacebookManager::enabled() {
    OV_Events::onUserRegistered += {this, &FacebookManager::onUserRegistered};
    OV_AdsEvents::onCoinsRewarded += {this, &FacebookManager::onCoinsRewarded};
}

bool FacebookManager::Available() { return client().device->social->exists(); }
bool FacebookManager::LoggedIn() { return !client().device->social->userId().empty(); }

static int countOf(const char* key) { return OV_Utility::ParseInt(GlobalVariables::Player().custom_data, key); }

// ---- sharing

void FacebookManager::ShareOnFacebook(const std::string& titleID, const std::string& descriptionID) {
    if (!LoggedIn()) return Orvanta::LoginWithFacebook();
    const auto inZawgyi = [](const std::string& id) {
        auto* texts = Localisation::instance();
        return texts ? texts->GetText(id, ELanguage::Myanmar_Zawgyi) : id;
    };
    Notices::Veil();
    OV_Profile::ShareCount = OV_Profile::ShareCount + 1;
    client().device->social->share(
        {Config_Links::AppStoreLink_Playstore, inZawgyi(titleID), inZawgyi(descriptionID), Config_Links::Icon_Link},
        [self = Ref<FacebookManager>(this)](bool bShared) {
            if (self) self->shared(bShared);
        });
}

void FacebookManager::shared(bool bShared) {
    Notices::Free();
    if (!bShared) return;
    the<AnalyticsManager>().AddShareOnFacebook();
    if (!Box_EarnFreeCoins::PaysShares()) return;
    if (countOf(FacebookManager::ShareCount) >= 1)
        return Notices::Message(&object(), "ID_Warning", translated("ID_ShareLimitReached"), MessageBoxType::OK, 0);
    runAddCredits("reward", "facebook_share", shareNote, "credits", the<MyConfigurationsManager>().BonusFacebookShare())
        .letGo();
}

// ---- inviting

void FacebookManager::InviteFriends(const std::string& titleID, const std::string& descriptionID) {
    numFriends = 0;
    if (!LoggedIn()) {
        invitationTitle = titleID;
        invitationText = descriptionID;
        return Orvanta::LoginWithFacebook();
    }
    Notices::Veil();
    OV_Profile::InviteCount = OV_Profile::InviteCount + 1;
    client().device->social->invite(inWritingOrder(translated(descriptionID)),
                                    [self = Ref<FacebookManager>(this)](bool bSent, const auto& ids) {
                                        if (self) self->invited(bSent, ids);
                                    });
}

void FacebookManager::onUserRegistered(bool) {
    const auto title = std::exchange(invitationTitle, {}), text = std::exchange(invitationText, {});
    if (!text.empty() && LoggedIn()) InviteFriends(title, text);
}

void FacebookManager::invited(bool bSent, const std::vector<std::string>& ids) {
    Notices::Free();
    if (!bSent) return;
    the<AnalyticsManager>().AddFacebookFriendsInvited();
    if (!Box_EarnFreeCoins::PaysInvitations()) return;
    if (countOf(FacebookManager::InviteCount) >= rewardedInvitations) {
        Notices::Toast("ID_InviteLimitReached");
        return;
    }
    numFriends = static_cast<int>(ids.size());
    const int amount = std::clamp(the<MyConfigurationsManager>().BonusFacebookInvite() * numFriends, 5000, 100000);
    runAddCredits("reward", "facebook_share", inviteNote, "credits", amount).letGo();
}

// ---- the reward

Task<> FacebookManager::runAddCredits(std::string reason01, std::string reason02, std::string note, std::string type,
                                      int amount) {
    const Waiting sign(Waiting::Veil);
    auto paying = PrizeMoney::Pay(PrizeMoney::Won({reason01, reason02, note}, type, amount));
    const WebRequest paid = co_await std::move(paying);
    const bool bShare = note == shareNote, bHad = paid.responseCode == 409;  // though the answer was lost
    if ((paid.responseCode == 200 || bHad) && (bShare || note == inviteNote)) {
        auto counting =
            OV_Player::AddCustomData("me", {"reward", "facebook_share", note},
                                     bShare ? FacebookManager::ShareCount : FacebookManager::InviteCount, 1);
        co_await std::move(counting);
        if (bHad) co_return;
        const std::string paidOut = MyUtility::GetBankerCurrency(amount);
        Notices::Tell("ID_Congratulations",
                      bShare ? translated("ID_Reward_ShareFacebook", {paidOut})
                             : translated("ID_Reward_FriendsInvited", {std::to_string(numFriends), paidOut}));
    }
}

// ---- videos

void FacebookManager::WatchRewardedAds() {
    auto& ads = the<OV_AdsManager>();
    if (ads.IsRewardedVideoReady()) {
        client().log("Showing rewarded ads");
        ads.ShowRewardedVideoAds(object());
    } else {
        Notices::Message(&object(), "ID_Warning", translated("ID_RewardVideoNotReady"), MessageBoxType::OK, 1);
    }
}

void FacebookManager::onCoinsRewarded(bool) {
    if (!Box_EarnFreeCoins::PaysVideos()) return;
    Notices::Message(&object(), "ID_Successful",
                     translated("ID_Reward_Video", {MyUtility::GetBankerCurrency(creditsOfVideo)}), MessageBoxType::OK,
                     1);
    runAddCredits("reward", "video", "rewarded_video_ads", "credits", creditsOfVideo).letGo();
}
