/*
 * Chooses a prompt from a counter kept in OV_Profile and limits each kind to one showing a day by
 * a table of dates kept there too. ShowPromotions finds the turn; the ShowAvailable methods try
 * their own prompt first and then the others, down to an advertisement.
 */
#include "client/platform/OV_PromotionManager.h"

#include "client/account/OV_Player.h"
#include "client/core/Config_Links.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/platform/Box_FirstTimePromotion.h"
#include "client/platform/Box_InterstitialAds.h"
#include "client/platform/Box_Ratings.h"
#include "client/platform/Box_ShareOnFacebook.h"
#include "client/platform/FacebookManager.h"
#include "client/platform/OV_AdsManager.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/rewards/Box_EarnFreeCoins.h"
#include "engine/storage/dates.h"

SCRIPT(OV_PromotionManager, Script)

enum Turn { Offer = 3, Share, Rate, Advertisement, Turns };

static int timesOf(const char* key) { return OV_Utility::ParseInt(GlobalVariables::Player().custom_data, key); }

// The count comes from the player's custom data, so it belongs to the account.
bool OV_PromotionManager::bCanShowPromotion() const { return timesOf(Box_FirstTimePromotion::BoughtCount) < 2; }
bool OV_PromotionManager::bCanShowShares() const {
    return Box_EarnFreeCoins::PaysShares() && timesOf(FacebookManager::ShareCount) < 1;
}
bool OV_PromotionManager::bCanShowRatings() const {
    return !OV_Profile::AlreadyRated && !Config_Links::GetStoreLink().empty();
}

void OV_PromotionManager::ShowPromotions() {
    if (GlobalVariables::controllerType == ControllerType::Bot) return;
    int turn = OV_Profile::PromotionShowCount;
    // One step forward is enough, because the method for the next turn tests its own prompt again
    // and falls back to the rest.
    if ((turn == Offer && !bCanShowPromotion()) || (turn == Share && !bCanShowShares()) ||
        (turn == Rate && !bCanShowRatings()))
        ++turn;
    if (turn == Offer) ShowAvailablePromotion();
    if (turn == Share) ShowAvailableShares();
    if (turn == Rate) ShowAvailableRatings();
    if (turn == Advertisement) ShowAvailableAds();
    // Stores the turn after the one played, so a skipped turn counts as taken: 3 passed on to 4
    // stores 5. After 6 it starts again at 0.
    OV_Profile::PromotionShowCount = turn + 1 < Turns ? turn + 1 : 0;
}

template <class Box>
static bool isFirstToday() {
    // The type's name is the key in the table, so a renamed box counts as not yet shown today.
    const std::string today = localText(client().utc(), "%F"), name(typeOf<Box>().name);
    Json days = OV_Resource::LoadJObject(OV_Profile::PromptDays());
    if (OV_Utility::ParseString(days, name) == today) return false;
    // Asking uses up the day: a second call on the same date gets false.
    days[name] = today;
    OV_Profile::PromptDays = days.dump();
    return true;
}

// Whether this prompt has its turn. One that was shown today, or that leads nowhere on this device, is passed over in
// silence: only phones can buy and rate.
template <class Box>
static bool show(bool bApplies, bool bLeadsSomewhere) {
    // isFirstToday must stay last, or a prompt that isn't shown would lose its day. The result
    // says only whether the prompt applies, so one already shown today still ends the search in
    // the callers.
    if (bApplies && bLeadsSomewhere && isFirstToday<Box>()) the<Box>().Show();
    return bApplies;
}
bool OV_PromotionManager::offer() {
    return show<Box_FirstTimePromotion>(bCanShowPromotion(), OV_NativeWrapper::HasPhone());
}
bool OV_PromotionManager::share() { return show<Box_ShareOnFacebook>(bCanShowShares(), true); }
bool OV_PromotionManager::rate() { return show<Box_Ratings>(bCanShowRatings(), OV_NativeWrapper::HasPhone()); }

void OV_PromotionManager::ShowAvailablePromotion() {
    if (!offer() && !share() && !rate()) ShowAvailableAds();
}
void OV_PromotionManager::ShowAvailableShares() {
    if (!share() && !offer() && !rate()) ShowAvailableAds();
}
void OV_PromotionManager::ShowAvailableRatings() {
    if (!rate() && !offer() && !share()) ShowAvailableAds();
}
void OV_PromotionManager::ShowAvailableAds() {
    if (isFirstToday<Box_InterstitialAds>()) the<OV_AdsManager>().ShowInterstitialAds();
}
