/*
 * Declares the menu that leads to the player's boxes and the enum of its destinations. The
 * layout's buttons call the small handlers, which pass their enumerator to ShowTab, where it
 * becomes an index. onMyProfile goes its own way and has no enumerator.
 */
#pragma once
#include "client/ui/BottomTabBox.h"

// The values are indices into the table in Box_MoreProfile.cpp, so they must count from 0 without
// gaps and in the same order as its rows: MyGifts is 3 and finds Box_MyGifts in row 3. A new
// enumerator needs a row at the same place.
enum class MoreProfileType {
    Notes,
    MyTexts,
    MyThings,
    MyGifts,
    MyRewards,
    MyTransfers,
    MyClan,
    Clans,
    Referrals,
    Friends,
    SearchPlayers,
    BlockedPlayers,
    LastEvents,
};
NAMES(MoreProfileType, Notes, MyTexts, MyThings, MyGifts, MyRewards, MyTransfers, MyClan, Clans, Referrals, Friends,
      SearchPlayers, BlockedPlayers, LastEvents)

// The way to the player's own boxes. They come back here with Show().
class Box_MoreProfile : public BottomTabBox {
public:
    static Box_MoreProfile* instance() { return sceneSingleton<Box_MoreProfile>(); }

    using BottomTabBox::Show;
    void Show() override;
    void OnScriptEnable() override;
    void ShowTab(MoreProfileType tabType);
    void onNotificationsUpdated(std::int32_t val);

    void onNotes() { ShowTab(MoreProfileType::Notes); }
    void onYourTexts() { ShowTab(MoreProfileType::MyTexts); }
    void onMyThings() { ShowTab(MoreProfileType::MyThings); }
    void onMyGifts() { ShowTab(MoreProfileType::MyGifts); }
    void onMyRewards() { ShowTab(MoreProfileType::MyRewards); }
    // Opens Box_Notifications, as the table has it.
    void onMyTransfers() { ShowTab(MoreProfileType::MyTransfers); }
    void onMyClan() { ShowTab(MoreProfileType::MyClan); }
    void onClans() { ShowTab(MoreProfileType::Clans); }
    void onReferrals() { ShowTab(MoreProfileType::Referrals); }
    void onFriends() { ShowTab(MoreProfileType::Friends); }
    void onSearchPlayers() { ShowTab(MoreProfileType::SearchPlayers); }
    void onBlockedPlayers() { ShowTab(MoreProfileType::BlockedPlayers); }
    void onLastEvents() { ShowTab(MoreProfileType::LastEvents); }
    void onMyProfile();

    Ref<UI_Button> btnNotes, btnYourTexts, btnMyThings, btnMyGifts, btnMyRewards, btnMyTransfers, btnMyClan, btnClans,
        btnReferrals, btnFriends, btnSearchPlayers, btnBlockedPlayers, btnLastEvents, btnMyProfile;
    Ref<SceneObject> objNotification;
    Ref<FontSelector> txtNotificationCount;
};
