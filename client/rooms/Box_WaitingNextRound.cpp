/*
 * Lets a player who waits for the next round leave the table or invite friends. Leaving goes
 * through a question that names the bank if there is one, and the answer comes back to
 * onMessageBoxOKClicked(). Inviting puts up a veil, takes it away with the result and may pay
 * coins for it, which the player is told of once the payment is confirmed.
 */
#include "client/rooms/Box_WaitingNextRound.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/platform/AnalyticsManager.h"
#include "client/platform/Orvanta.h"
#include "client/rewards/Box_EarnFreeCoins.h"
#include "client/rewards/PrizeMoney.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/Stake.h"
#include "client/table/Box_Pause.h"
#include "client/text/Localisation.h"
#include "client/text/MyUtility.h"
#include "client/ui/Notices.h"
#include "engine/device/device.h"
#include "engine/drawing/myanmar.h"

SCRIPT(Box_WaitingNextRound, HUDBox, btnInviteFriends, btnLeaveGame, onInviteFriends, onLeaveGame,
       onMessageBoxOKClicked)

static constexpr int leaveAnswer = 2;
static constexpr int coinsForEachFriend = 50;

void Box_WaitingNextRound::Show() {
    HUDBox::Show();
    // Signing in there would change the account in the middle of a game.
    btnInviteFriends->object().setActive(!client().device->social->userId().empty());
    client().log("Showing Waiting next round box");
}

// ---- leaving

void Box_WaitingNextRound::onLeaveGame() {
    const auto& role = GlobalVariables::Player().role;
    if (role == "moderator" || role == "admin") {
        the<Box_Pause>().Show();
        return;
    }
    AskToLeave();
}

void Box_WaitingNextRound::AskToLeave() {
    // Kept to compare with the bank when the answer comes: asked at 500, a bank of 800 brings the
    // question again, one of 300 does not.
    bankNamed = Stake::bank();
    if (bankNamed <= 0) return Notices::Ask(object(), "ID_DisconnectConfirm", leaveAnswer);
    Notices::AskCostly(object(), translated("ID_DealerLeaves", {MyUtility::GetBankerCurrency(bankNamed)}), leaveAnswer);
}

void Box_WaitingNextRound::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode != leaveAnswer) return;
    // A round may have begun since he was asked.
    if (Stake::bank() > bankNamed) return AskToLeave();
    if (Stake::lies() > 0) return the<Box_Pause>().Quit();
    if (auto* table = PhotonNetworkManager::instance()) table->LeaveByChoice();
}

// ---- inviting

void Box_WaitingNextRound::onInviteFriends() {
    auto& network = *client().device->social;
    Notices::Veil();
    network.invite(inWritingOrder(translated("ID_SharingMessage")),
                   [self = Ref<Box_WaitingNextRound>(this)](bool, const auto& invited) {
                       // The box may be gone when the result comes, so it is held by a Ref and
                       // checked first.
                       if (self) self->onInviteResult(invited);
                   });
}

void Box_WaitingNextRound::onInviteResult(const std::vector<std::string>& invited) {
    // Comes before the check for an empty list, or an invitation that reached nobody would leave
    // the veil up.
    Notices::Free();
    if (invited.empty()) return;
    the<AnalyticsManager>().AddFacebookFriendsInvited();
    // Three friends bring 3 * 50 = 150 coins.
    if (Box_EarnFreeCoins::PaysInvitations()) PayInvitations(coinsForEachFriend * int(invited.size())).letGo();
}

Task<> Box_WaitingNextRound::PayInvitations(int coins) {
    auto paying = PrizeMoney::Pay(PrizeMoney::Won({"facebook_invite", "facebook", "no_commision"}, "credits", coins));
    const WebRequest reply = co_await std::move(paying);
    // Set after the wait, right before it is read: set earlier, a second invitation could change
    // the amount told for the first.
    bonus = coins;
    callbackUpdateCreditsFBInvite(reply);
}

void Box_WaitingNextRound::callbackUpdateCreditsFBInvite(const WebRequest& request) {
    if (request.responseCode != 200) return;
    Notices::Tell("ID_Congratulations", translated("ID_Reward_ShareFacebook", {std::to_string(bonus)}));
}
