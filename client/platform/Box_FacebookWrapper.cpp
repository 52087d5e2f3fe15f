/*
 * Shares the game or invites friends through the device's social service and pays coins for it.
 * Without a Facebook login, a tap only notes the wish and starts the login; onUserRegistered takes
 * the wish up again. What succeeds goes on to shared or invited, which report the event, ask
 * Box_EarnFreeCoins whether it is paid, and start Pay.
 */
#include "client/platform/Box_FacebookWrapper.h"

#include "client/core/Config_Links.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Utility.h"
#include "client/platform/AnalyticsManager.h"
#include "client/platform/FacebookManager.h"
#include "client/platform/Orvanta.h"
#include "client/rewards/Box_EarnFreeCoins.h"
#include "client/rewards/PrizeMoney.h"
#include "client/ui/Notices.h"
#include "engine/device/device.h"
#include "engine/drawing/myanmar.h"

SCRIPT(Box_FacebookWrapper, HUDBox, onShareOnFacebook, onInviteFriends)

static constexpr int coinsForSharing = 200, coinsForAFriend = 30;

void Box_FacebookWrapper::OnScriptEnable() {
    HUDBox::OnScriptEnable();
    OV_Events::onUserRegistered += {this, &Box_FacebookWrapper::onUserRegistered};
}

void Box_FacebookWrapper::onUserRegistered(bool) {
    // Both wishes are taken and cleared before the login is checked, so one that was given up does
    // not start at some later sign-in.
    const bool bShares = std::exchange(bSharing, false), bInvites = std::exchange(bInviting, false);
    if (!FacebookManager::LoggedIn()) return;  // he cancelled that, and signs in otherwise
    // Both can be set if the player tapped both before signing in. Sharing then wins and the
    // invitation is dropped.
    if (bShares)
        onShareOnFacebook();
    else if (bInvites)
        onInviteFriends();
}

void Box_FacebookWrapper::onShareOnFacebook() {
    // Assigned either way: a tap with a login also clears a wish left from before.
    bSharing = !FacebookManager::LoggedIn();
    if (bSharing) return Orvanta::LoginWithFacebook();
    Notices::Veil();
    client().device->social->share({Config_Links::AppStoreLink_Playstore, inWritingOrder(translated("ID_Tamrel")),
                                    inWritingOrder(translated("ID_SharingMessage")), Config_Links::Icon_Link},
                                   [self = Ref<Box_FacebookWrapper>(this)](bool bShared) {
                                       // Stands before the check of `self`, so that the veil lifts
                                       // even if the box has gone or nothing was shared.
                                       Notices::Free();
                                       if (self && bShared) self->shared();
                                   });
}

void Box_FacebookWrapper::onInviteFriends() {
    bInviting = !FacebookManager::LoggedIn();
    if (bInviting) return Orvanta::LoginWithFacebook();
    Notices::Veil();
    client().device->social->invite(inWritingOrder(translated("ID_SharingMessage")),
                                    [self = Ref<Box_FacebookWrapper>(this)](bool, const auto& ids) {
                                        // The number of ids decides, not the bool: an empty list
                                        // is neither reported nor paid.
                                        if (self && !ids.empty()) self->invited(static_cast<int>(ids.size()));
                                    });
}

void Box_FacebookWrapper::shared() {
    // Reported before the question of pay, so unpaid shares are counted too.
    the<AnalyticsManager>().AddShareOnFacebook();
    if (!Box_EarnFreeCoins::PaysShares()) return;
    Pay("share", coinsForSharing, translated("ID_Reward_ShareFacebook", {std::to_string(coinsForSharing)})).letGo();
}

void Box_FacebookWrapper::invited(int friends) {
    the<AnalyticsManager>().AddFacebookFriendsInvited();
    if (!Box_EarnFreeCoins::PaysInvitations()) return;
    friendsInvited = friends;
    // Three friends bring 30 * 3 = 90 coins.
    const int coins = coinsForAFriend * friends;
    Pay("invite", coins, translated("ID_Reward_FriendsInvited", {std::to_string(friends), std::to_string(coins)}))
        .letGo();
}

// The strings come by value: the callers do not wait, and their temporaries are gone before the
// answer comes.
Task<> Box_FacebookWrapper::Pay(std::string reason, int coins, std::string thanks) {
    // It needs its name: an unnamed one would end with this line, this one lasts until the routine
    // is over.
    const Waiting sign(Waiting::Veil);
    auto paying = PrizeMoney::Pay(PrizeMoney::Won({"facebook", reason, ""}, "credits", coins));
    const WebRequest reply = co_await std::move(paying);
    // Any other answer passes without a word to the player.
    if (reply.responseCode == 200) Notices::Tell("ID_Congratulations", thanks);
}
