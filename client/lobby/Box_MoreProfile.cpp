/*
 * Leads from one menu to the player's other boxes, which it finds by name through the client. One
 * table joins each button to its box: Show uses it to hide buttons whose box does not exist, and
 * ShowTab uses it to open the chosen one. The mark for notifications is set from the stored count
 * on Show and afterwards by the event.
 */
#include "client/lobby/Box_MoreProfile.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/MenuType.h"
#include "client/core/OV_Events.h"
#include "client/lobby/Box_NotificationsCount.h"

SCRIPT(Box_MoreProfile, BottomTabBox, btnNotes, btnYourTexts, btnMyThings, btnMyGifts, btnMyRewards, btnMyTransfers,
       btnMyClan, btnClans, btnReferrals, btnFriends, btnSearchPlayers, btnBlockedPlayers, btnLastEvents, btnMyProfile,
       objNotification, txtNotificationCount, onNotes, onYourTexts, onMyThings, onMyGifts, onMyRewards, onMyTransfers,
       onMyClan, onClans, onReferrals, onFriends, onSearchPlayers, onBlockedPlayers, onLastEvents, onMyProfile)

// By MoreProfileType.
static constexpr struct {
    // A pointer to member, so that the constant table needs no instance; Show applies it to this.
    Ref<UI_Button> Box_MoreProfile::*button;
    const char* box;
} buttons[] = {
    {&Box_MoreProfile::btnNotes, "Box_Notes"},
    {&Box_MoreProfile::btnYourTexts, "Box_MyTexts"},
    {&Box_MoreProfile::btnMyThings, "Box_MyThings"},
    {&Box_MoreProfile::btnMyGifts, "Box_MyGifts"},
    {&Box_MoreProfile::btnMyRewards, "Box_MyRewards"},
    {&Box_MoreProfile::btnMyTransfers, "Box_Notifications"},
    {&Box_MoreProfile::btnMyClan, "Box_MyClan"},
    {&Box_MoreProfile::btnClans, "Box_ClanSearch"},
    {&Box_MoreProfile::btnReferrals, "Box_Referrals"},
    {&Box_MoreProfile::btnFriends, "Box_Social"},
    {&Box_MoreProfile::btnSearchPlayers, "Box_SearchPlayers"},
    {&Box_MoreProfile::btnBlockedPlayers, "Box_BlockedPlayers"},
    {&Box_MoreProfile::btnLastEvents, "Box_GameEvents"},
};

void Box_MoreProfile::OnScriptEnable() {
    BottomTabBox::OnScriptEnable();
    OV_Events::onNotificationsUpdated += {this, &Box_MoreProfile::onNotificationsUpdated};
}

void Box_MoreProfile::Show() {
    BottomTabBox::Show();
    onNotificationsUpdated(Box_NotificationsCount::notificationsCount);
    for (auto& entry : buttons) (this->*entry.button)->object().setActive(client().find(entry.box) != nullptr);
    // Must follow the loop, which would switch these two on again if their boxes exist.
    for (auto* unanswered : {btnMyGifts.get(), btnReferrals.get()}) unanswered->object().setActive(false);
}

void Box_MoreProfile::ShowTab(MoreProfileType tabType) {
    // The menu closes first, so it is gone even if the type is outside the table or the box is not
    // found.
    Hide();
    const auto index = static_cast<std::size_t>(tabType);
    if (index >= std::size(buttons)) return;
    GlobalVariables::lastMenu = MenuType::MoreProfileMenu;  // where the box leads back to
    // The profile opens the same box with this flag set, to fill a free place. From this menu the
    // flag must be cleared, or the earlier choice would still apply.
    if (tabType == MoreProfileType::MyThings) GlobalVariables::bChoosingBadges = false;
    // Without a clan the player is sent to Box_CreateClan, though Show has tested for Box_MyClan,
    // the name in the table.
    const bool bNoClan = tabType == MoreProfileType::MyClan && GlobalVariables::Player().clan_id.empty();
    if (auto* box = client().find(bNoClan ? "Box_CreateClan" : buttons[index].box)) static_cast<HUDBox*>(box)->Show();
}

// This menu stays behind the profile, which leads back to it.
void Box_MoreProfile::onMyProfile() {
    if (auto* box = client().find("Box_MyProfileExtended")) static_cast<HUDBox*>(box)->Show();
}

void Box_MoreProfile::onNotificationsUpdated(std::int32_t val) {
    objNotification->setActive(val > 0);
    txtNotificationCount->Text(std::to_string(val));
}
