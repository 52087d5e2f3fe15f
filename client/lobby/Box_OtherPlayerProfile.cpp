/*
 * Shows another player's profile and offers what can be done about him. Show keeps the player it
 * is given, puts dashes for his balances and asks for his full data, with which callbackInfo
 * replaces otherPlayer. CheckPlayer chooses the buttons and runs again when an answer may have
 * changed the choice. Friend, block and clan requests end in Finished, which reports a success and
 * sets the buttons anew. GlobalVariables::lastMenu carries the way back to a chat.
 */
#include "client/lobby/Box_OtherPlayerProfile.h"

#include "client/account/OV_User.h"
#include "client/catalogue/OV_Clan.h"
#include "client/core/GlobalVariables.h"
#include "client/core/MenuType.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/lobby/Box_CreditsTransfer.h"
#include "client/lobby/Box_Report.h"
#include "client/platform/OV_PushNotificationsManager.h"
#include "client/social/Box_Chat.h"
#include "client/social/Box_PrivateChat.h"
#include "client/text/MyUtility.h"
#include "client/text/balanceText.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"

SCRIPT(Box_OtherPlayerProfile, Box_MyProfile, btnAddFriend, btnRemoveFriend, btnSendGift, btnPrivateMessage, btnReport,
       btnBlock, btnRemoveBlock, btnKickFromClan, objStatus, onAddFriend, onRemoveFriend, onSendGift, onPrivateMessage,
       onReport, onBlock, onRemoveBlock, onKickFromClan, onMessageBoxOKClicked)

void Box_OtherPlayerProfile::Show(const OV_Player& player, bool bMember) {
    otherPlayer = player;
    bClanMember = bMember;
    // The way back to the chat belongs to one opening: a row of the chat says so after this.
    if (GlobalVariables::lastMenu == MenuType::ChatMenu) GlobalVariables::lastMenu = MenuType::None;
    Show();
    RefreshData();
    CheckPlayer();
}

// Puts back the menu that onPrivateMessage set aside, so that onBack still leads to the public
// chat if the profile was first opened from there.
void Box_OtherPlayerProfile::ShowAgain() {
    GlobalVariables::lastMenu = menuBefore;
    Show();
    CheckPlayer();
}

void Box_OtherPlayerProfile::onBack() {
    Hide();
    if (GlobalVariables::lastMenu != MenuType::ChatMenu) return;
    the<Box_Chat>().Show();
}

// ---- what is shown

void Box_OtherPlayerProfile::InitialiseData() {
    ApplyName(otherPlayer);
    objStatus->setActive(!otherPlayer.status_message.empty());
    txtStatus->Text(otherPlayer.status_message);
    ShowPicture(MyUtility::ProfileIconURL(&otherPlayer));
    ShowBadge(otherPlayer.BadgeUrl());
    CheckRankings(otherPlayer);
    ClearStatistics();
}

// Dashes stand in for the amounts until callbackInfo has the full record, so that a 0 from an
// incomplete one is not taken for his balance.
void Box_OtherPlayerProfile::ShowBalances(bool bKnown) {
    const std::pair<FontSelector*, std::string> balances[] = {
        {txtCoins, balanceText(otherPlayer.credits)},
        {txtGems, balanceText(otherPlayer.gems)},
        {txtMoneyPoints, MyUtility::GetBankerCurrency(otherPlayer.money_points)},
        {txtTickets, MyUtility::GetBankerCurrency(otherPlayer.tickets)},
    };
    for (auto& [label, amount] : balances) label->Text(bKnown ? amount : "----");
}

void Box_OtherPlayerProfile::RefreshData() {
    ShowBalances(false);
    const std::string& id = otherPlayer.my_id.empty() ? otherPlayer.user_id : otherPlayer.my_id;
    // Taken before the check for an id, so that even without one an answer still due about the
    // player shown before is outdated.
    auto answer = newest(this, &Box_OtherPlayerProfile::callbackInfo);
    if (id.empty()) return;
    OV_Player::GetOtherPlayerInfo(id, std::move(answer).awaited()).letGo();
    LookForFriendship().letGo();
}

// The buttons are set again once the account has been asked for, whatever came of it, because
// CheckPlayer takes friendship and blocks from OV_User.
Task<> Box_OtherPlayerProfile::LookForFriendship() {
    auto asked = OV_User::GetUserInfo(Reply().quietly());
    co_await std::move(asked);
    CheckPlayer();
}

void Box_OtherPlayerProfile::callbackInfo(const WebRequest& request) {
    if (request.responseCode != 200) return;
    const OV_Player player(OV_Resource::LoadJObject(request.text));
    // An answer without a player in it is dropped: what the row told stays on show and the
    // balances keep their dashes.
    if (player.my_id.empty()) return;
    otherPlayer = player;
    InitialiseData();
    ShowBalances(true);
    CheckPlayer();
}

void Box_OtherPlayerProfile::CheckPlayer() {
    const bool bFriend = OV_User::IsFriend(otherPlayer.user_id), bBlocked = OV_User::IsBlocked(otherPlayer.user_id);
    const bool bMyself = otherPlayer.my_id == GlobalVariables::Player().my_id;
    const bool bKnown = !otherPlayer.user_id.empty();  // a row may name the player only, until an answer has come
    // A stranger with both ids who is in the clan gets add, gift, message, report, block and kick.
    // If only his my_id is known, add, report and block wait for the answer. On the player's own
    // profile all of them are off.
    const std::pair<UI_Button*, bool> buttons[] = {
        {btnAddFriend, bKnown && !bFriend},
        {btnRemoveFriend, bFriend},
        {btnSendGift, !otherPlayer.my_id.empty()},  // money goes to players, not to accounts
        {btnPrivateMessage, true},
        {btnReport, bKnown},
        {btnBlock, bKnown && !bBlocked},
        {btnRemoveBlock, bBlocked},
        {btnKickFromClan, bClanMember},
    };
    for (auto& [button, offered] : buttons) button->object().setActive(offered && !bMyself);
}

// ---- what can be done

static bool refusedToGuests() {
    // True means that the guest has been told, and the caller has to stop there.
    if (!GlobalVariables::Player().is_guest) return false;
    Notices::Toast("ID_RestrictedForGuestUser");
    return true;
}

// Returns true only for a 200, so that a caller can add a step of its own. Whatever CheckPlayer
// reads must be changed before this is called; after a failure the buttons stay as they were.
bool Box_OtherPlayerProfile::Finished(const WebRequest& request, const char* message) {
    if (request.responseCode != 200) return false;
    Notices::Toast(message);
    CheckPlayer();
    return true;
}
// Only the pointer to the message is captured, so the text has to outlive the request, as the
// string literals passed here do.
Reply Box_OtherPlayerProfile::Telling(const char* message) {
    return answerTo(this, [this, message](const WebRequest& request) { Finished(request, message); });
}

void Box_OtherPlayerProfile::onAddFriend() {
    if (refusedToGuests()) return;
    OV_User::SendFriendRequest(otherPlayer.user_id, Telling("ID_FriendRequestSent").awaited()).letGo();
    const auto& me = GlobalVariables::Player();
    if (!me.name.empty())
        OV_PushNotification::SendPushToPlayer(otherPlayer.user_id,
                                              translated("ID_NewFriendRequestMessage", {me.Name()}), "", "");
}

void Box_OtherPlayerProfile::onRemoveFriend() {
    if (refusedToGuests()) return;
    // The id is copied, because otherPlayer may be somebody else by the time the answer comes.
    const auto removed = [this, id = otherPlayer.user_id](const WebRequest& request) {
        // The account in use hears of it only when it is next replaced.
        if (request.responseCode == 200) std::erase(GlobalVariables::User().friends_list, id);
        // Comes after the erase, since CheckPlayer would otherwise still find a friend and go on
        // offering to remove him.
        Finished(request, "ID_FriendRemoved");
    };
    OV_User::RemoveFriend(otherPlayer.user_id, answerTo(this, removed).awaited()).letGo();
}

// His lines in the chat of everybody go, or come back.
Reply Box_OtherPlayerProfile::Blocking(const char* message) {
    return answerTo(this, [this, message](const WebRequest& request) {
        if (Finished(request, message)) the<Box_Chat>().ReadAgain();
    });
}

void Box_OtherPlayerProfile::onBlock() {
    if (refusedToGuests()) return;
    OV_User::BlockUser(otherPlayer.user_id, Blocking("ID_UserBlocked").awaited()).letGo();
}

void Box_OtherPlayerProfile::onRemoveBlock() {
    if (refusedToGuests()) return;
    OV_User::RemoveBlockedUser(otherPlayer.user_id, Blocking("ID_BlockRemoved").awaited()).letGo();
}

void Box_OtherPlayerProfile::onSendGift() {
    if (refusedToGuests()) return;
    the<Box_CreditsTransfer>().Show(otherPlayer.my_id, false);
}

void Box_OtherPlayerProfile::onPrivateMessage() {
    if (refusedToGuests()) return;
    Hide();
    if (the<Box_PrivateChat>().IsOpen()) return;  // his face there has led here
    // The old menu is kept and this profile becomes the place to return to. Opened from the public
    // chat, menuBefore gets ChatMenu and lastMenu gets OtherProfileMenu, which ShowAgain later
    // turns back.
    menuBefore = std::exchange(GlobalVariables::lastMenu, MenuType::OtherProfileMenu);
    the<Box_PrivateChat>().Show(otherPlayer);
}

// One report in half an hour passes on this device.
void Box_OtherPlayerProfile::onReport() {
    using namespace std::chrono_literals;
    if (refusedToGuests()) return;
    const auto last = OV_Utility::ReadDate(OV_Profile::LastReportTime());
    // A report 20 minutes ago or exactly 30 refuses a new one; 31 minutes ago lets it pass, as
    // does having no date that can be read. Through abs, a date up to 30 minutes ahead of the
    // clock refuses as well.
    if (last && std::chrono::abs(client().utc() - *last) <= 30min) return Notices::Warn("ID_ReportExceed");
    the<Box_Report>().Show(otherPlayer);
}

enum { Kick = 1 };

void Box_OtherPlayerProfile::onKickFromClan() { Notices::AskCostly(object(), "ID_MessageRemovedClanMember", Kick); }

void Box_OtherPlayerProfile::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode != Kick) return;
    OV_Clan::KickoutFromClan(otherPlayer.my_id, answerTo(this, &Box_OtherPlayerProfile::callbackKickFromClan).awaited())
        .letGo();
}
void Box_OtherPlayerProfile::callbackKickFromClan(const WebRequest& request) {
    // Cleared before Finished, whose CheckPlayer then takes the kick button away. The listeners
    // hear of the change only after a success.
    if (request.responseCode == 200) bClanMember = false;
    if (Finished(request, "ID_ClanMemberRemoved")) Messenger<bool>::Invoke("OnClanMemberUpdated", true);
}
