/*
 * Draws the parts of a profile that its kinds share and opens the boxes its buttons lead to. Show,
 * the answer to a refresh and the events for player and user all end in the virtual
 * InitialiseData, which reads from GlobalVariables, so a derived box only has to extend that
 * method. The helpers for badge, rank and statistics are not called here but serve derived boxes.
 */
#include "client/lobby/Box_MyProfile.h"

#include "client/account/OV_User.h"
#include "client/account/PlayerUtility.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/lobby/Box_MoreProfile.h"
#include "client/lobby/Box_RefereeInfo.h"
#include "client/rewards/Box_ClaimGifts.h"
#include "client/rewards/Box_EnterReferralCode.h"
#include "client/rewards/Box_Gifts.h"
#include "client/text/MyUtility.h"
#include "client/ui/IconManager.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"
#include "engine/storage/dates.h"

SCRIPT(Box_MyProfile, BottomTabBox, defaultSprite, iconAvater, imgBadge, imgIcon, btnRefresh, btnMore, btnReferralCode,
       btnEnterReferralCode, btnGetGifts, btnViewGifts, txtTitle, txtName, txtStatus, txtCoins, txtGems, txtMoneyPoints,
       txtTickets, txtWin, txtLost, txtTotalRounds, txtWinRate, txtRank, imgIconRank, objStars, onRefresh, onMore,
       onReferralCodeInfo, onEnterReferralCode, onGetGifts, onViewGifts)

void Box_MyProfile::OnScriptEnable() {
    BottomTabBox::OnScriptEnable();
    OV_Events::onPlayerRefresh += {this, &Box_MyProfile::onPlayerRefresh};
    OV_Events::onUserRefresh += {this, &Box_MyProfile::onUserRefresh};
}

void Box_MyProfile::Show() {
    BottomTabBox::Show();
    // A profile that is opened again starts at its top, not where it was last scrolled to.
    for (auto* list : object().below<ScrollArea>()) list->toStart();
    InitialiseData();
}

void Box_MyProfile::onBack() {
    BottomTabBox::onBack();
    auto& lobby = the<MainMenuManager>();
    // The main menu is made only if the player is not at a table and the lobby shows no screen of
    // its own to return to.
    if (!GlobalVariables::bInGame && !lobby.ShowsScreen()) lobby.CreateMenu(MenuType::MainMenu);
}

// ---- what is shown

void Box_MyProfile::onRefresh() { Refresh().letGo(); }

// The request's own callback would still see the old account and player.
Task<> Box_MyProfile::Refresh() {
    auto asked = OV_User::GetUserWithPlayerInfo(Reply().veiled());
    const WebRequest reply = co_await std::move(asked);
    callbackPlayerInfo(reply);
}

// The answer is not looked at: after a failure the box is drawn again from the data at hand.
void Box_MyProfile::callbackPlayerInfo(const WebRequest&) { InitialiseData(); }

void Box_MyProfile::onPlayerRefresh(bool) {
    // The events also come while the box is closed. Nothing is lost by skipping them, since Show
    // draws everything anew.
    if (IsOpen()) InitialiseData();
}

void Box_MyProfile::InitialiseData() {
    ApplyName(GlobalVariables::Player());
    // %F gives year, month and day without the time. Box_MyProfileExtended puts the status message
    // in its place.
    txtStatus->Text(localText(GlobalVariables::User().updated_at, "%F"));
    ShowPicture(MyUtility::ProfileIconURL());
}

// The staff sees the account's name as well.
void Box_MyProfile::ApplyName(const OV_Player& player) {
    // The role is that of the signed-in player, while the argument may be somebody else.
    const std::string& role = GlobalVariables::Player().role;
    std::string name = player.Name();
    // With the name Anna and Name() giving Star, the staff reads Anna(Star).
    if (role == "admin" || role == "moderator") name = player.name + "(" + name + ")";
    txtName->Text(name);
    if (txtTitle) txtTitle->Text(name);
}

void Box_MyProfile::ShowPicture(const std::string& url) { imgIcon->Show(url, iconAvater); }

void Box_MyProfile::ShowBadge(const std::string& url) {
    imgBadge->object().setActive(!url.empty());
    imgBadge->Show(url, defaultSprite);
}

void Box_MyProfile::ClearStatistics() {
    // Pointers to the references, because a layout may lack some of these labels and they are
    // tested before use.
    for (auto* label : {&txtWin, &txtLost, &txtTotalRounds, &txtWinRate})
        if (*label) (*label)->Text("");
}

void Box_MyProfile::CheckRankings(const OV_Player& player) {
    std::string title;
    int picture = 0;
    int stars = PlayerUtility::GetRankInfo(player, title, picture);
    const auto& badges = the<BadgesIconManager>().Badges;
    // A negative number becomes a huge one in the cast and fails the test as well; the former
    // picture then stays.
    if (static_cast<std::size_t>(picture) < badges.size()) imgIconRank->sprite = badges[picture];
    txtRank->SetText(title);
    // The count falls by one per star: with 2 stars and 5 objects, the first two get full size and
    // the other three shrink to nothing.
    for (auto* star : objStars) star->scale = stars-- > 0 ? Vec2{1, 1} : Vec2{};
}

// ---- where the buttons lead

template <class Box>
static void show() {
    // Called through HUDBox, so that Show without arguments is found even in a box whose own
    // overloads hide it. Being virtual, it still runs the box's version.
    static_cast<HUDBox&>(the<Box>()).Show();
}

void Box_MyProfile::onMore() {
    if (GlobalVariables::Player().is_guest) return Notices::Toast("ID_RestrictedForGuestUser");
    show<Box_MoreProfile>();
}
void Box_MyProfile::onReferralCodeInfo() { show<Box_RefereeInfo>(); }
void Box_MyProfile::onEnterReferralCode() {
    // Whoever has already entered a code sees the information on it instead of the form.
    GlobalVariables::Player().referee_code.empty() ? show<Box_EnterReferralCode>() : show<Box_RefereeInfo>();
}
void Box_MyProfile::onGetGifts() { show<Box_ClaimGifts>(); }
void Box_MyProfile::onViewGifts() { show<Box_Gifts>(); }
