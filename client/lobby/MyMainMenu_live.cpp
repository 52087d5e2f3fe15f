// What the hub keeps up to date while it is shown.
#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/account/PlayerUtility.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Combinations.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/lobby/Box_Nickname.h"
#include "client/lobby/Box_TermsAndConditions.h"
#include "client/lobby/MyMainMenu.h"
#include "client/lobby/PlayerInfoSetter.h"
#include "client/platform/FacebookManager.h"
#include "client/platform/OV_PromotionManager.h"
#include "client/rooms/MenuPhotonNetworkManager.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonRoomInfoManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/social/Box_CheckClanRequests.h"
#include "client/social/Box_CheckFriendRequests.h"
#include "client/social/ChatManager.h"
#include "client/ui/IconManager.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"
#include "engine/storage/dates.h"

// ---- the player

void MyMainMenu::CheckRankings() {
    // GetRankInfo fills in the title and the picture's index and returns the number of stars.
    std::string title;
    int picture = 0;
    int stars = PlayerUtility::GetRankInfo(GlobalVariables::Player(), title, picture);
    const auto& badges = the<BadgesIconManager>().Badges;
    // A negative index turns into a huge number in the cast, so this one comparison catches both
    // ends. For -1 or an index past the last badge, the picture stays as it was.
    if (static_cast<std::size_t>(picture) < badges.size()) imgIconRank->sprite = badges[picture];
    txtRank->SetText(title);
    if (auto* star = objStars[0]) star->parent()->setActive(stars > 0);  // without stars the rank stands in the middle
    // Counts stars down while going through the pictures: with 2 stars and three pictures the
    // tests see 2, 1 and 0, so the scales are 1, 1 and 0. The count is used up afterwards, which
    // is why the parent is switched before.
    for (auto* star : objStars) star->scale = stars-- > 0 ? Vec2{1, 1} : Vec2{};
}

// One box after the other, each when the one before has been closed. It ends with the hub.
Routine MyMainMenu::CheckApplicationInfo() {
    const auto nothingIsOpen = [] { return !HUDBox::Frontmost(); };
    co_await until(nothingIsOpen);
    if (!OV_Profile::IsTermsAndConditionsShowed) the<Box_TermsAndConditions>().Show();
    co_await until(nothingIsOpen);
    if (auto* promotions = sceneSingleton<OV_PromotionManager>("")) promotions->ShowPromotions();
    co_await until(nothingIsOpen);
    tell("Box_DailyLoginBonus", "CheckDailyLogin");
    co_await until(nothingIsOpen);
    if (GlobalVariables::Player().nickname.empty()) the<Box_Nickname>().Show(0);
    // OfferToday starts this routine and the request at about the same time. Without the wait the
    // lists could still be empty here, and the requests would go unshown.
    co_await until([this] { return !bCheckingRequests; });
    co_await until(nothingIsOpen);
    auto* friends = sceneSingleton<Box_CheckFriendRequests>("");
    // The exchange empties the list as it is shown, so another run of this routine does not bring
    // up the same requests again.
    if (friends && !friendRequests.empty()) friends->Show(std::exchange(friendRequests, {}));
    co_await until(nothingIsOpen);
    auto* clans = sceneSingleton<Box_CheckClanRequests>("");
    if (clans && !clanRequests.empty()) clans->Show(std::exchange(clanRequests, {}));
}

Task<> MyMainMenu::CheckRequests() {
    // While a request is under way a second call returns at once, and the first one's answer
    // serves both.
    if (std::exchange(bCheckingRequests, true)) co_return;
    friendRequests.clear();  // they may be another player's
    clanRequests.clear();
    auto asked = OV_Combinations::GetCombinationRequests({"updated_at", "desc", 0, 20, ""});
    const WebRequest reply = co_await std::move(asked);
    // Cleared before the status is looked at, so a failed request also releases
    // CheckApplicationInfo. In that case both request lists stay empty, and the list of
    // tournaments keeps its old content.
    bCheckingRequests = false;
    if (reply.responseCode == 200) {
        const Json data = OV_Resource::LoadJObject(reply.text);
        friendRequests = OV_Utility::ParseArray(data, "friend_requests");
        clanRequests = OV_Utility::ParseArray(data, "clan_requests");
        GlobalVariables::tournamentsList = OV_Utility::ParseArray(data, "tournaments");
    }
}

void MyMainMenu::onUserAuthorised(bool) { the<PlayerInfoSetter>().UpdateProfile(); }

void MyMainMenu::onUserRegistered(bool) {
    // The wish is cleared before it is carried out, so it is fulfilled once and not at every later
    // sign-in.
    if (std::exchange(bSharing, false)) onShareOnFacebook();
    the<PlayerInfoSetter>().UpdateProfile();
    // The argument is not used. The call is made for its effect: it writes the name and badge of
    // the player now signed in to the rooms.
    onPhotonNetworkConnected(false);
}

// ---- the others

// Somebody may sit at the hub at midnight, and a laptop sleeps with its window open.
Routine MyMainMenu::WaitForNewDay() {
    // Looks at the clock every five seconds and ends on a new day or a gap of a minute or more.
    // Looks at 23:59:58 and 00:00:03 differ in their day; a laptop that slept ten minutes leaves a
    // gap of ten. paused(false) then fetches the player, and OfferToday starts the next watch.
    auto seen = client().utc();
    const auto goesOn = [&seen] {
        const auto before = std::exchange(seen, client().utc());
        return localDay(seen) == localDay(before) && seen - before < std::chrono::minutes(1);
    };
    while (goesOn()) co_await seconds(5);
    paused(false);
}

// One round takes five seconds. The friends are asked for one second before the next count, which
// gives the answer time to arrive; the first round shows whatever list is already there.
Routine MyMainMenu::UpdateFriendCount() {
    while (true) {
        const auto& friends = rooms().friendList();
        const auto online = std::count_if(friends.begin(), friends.end(), [](auto& f) { return f.online; });
        txtPlayers->Text(std::to_string(online));
        const int players = the<PhotonRoomInfoManager>().totalPlayers;
        txtNumPlayers->Text(players < 1 ? "----" : std::to_string(players));
        co_await seconds(4);
        rooms().askFriends(GlobalVariables::User().friends_list);
        co_await seconds(1);
    }
}

// ---- the connection to the rooms

static void connect() { the<MenuPhotonNetworkManager>().Connect(); }

void MyMainMenu::ConnectToRooms() {
    // With a connection in place only the friends are asked for. Otherwise a veil covers the
    // screen until onPhotonNetworkConnected frees it.
    if (rooms().connected()) return rooms().askFriends(GlobalVariables::User().friends_list);
    Notices::Veil();
    connect();
}

void MyMainMenu::onPhotonNetworkConnected(bool) {
    const OV_Player& player = GlobalVariables::Player();
    rooms().me()->nickName = player.Name();
    rooms().write(rooms().me(), {PlayerKey::BadgeURL = player.BadgeUrl()});
    Notices::Free();
}

void MyMainMenu::paused(bool away) {
    // Returning does two separate things: it refreshes the player, and it restores the connection
    // if that was lost.
    if (!away && bActive && OV_User::LoggedIn())  // who may have played on another device meanwhile
        OV_Player::GetPlayerInfo(answerTo(this,
                                          [this](const WebRequest&) {
                                              // Asked again because the player may have left the
                                              // hub while the answer was on its way; OfferToday
                                              // would start routines for a hub that is not shown.
                                              if (bActive) OfferToday();
                                          })
                                     .quietly())
            .letGo();
    if (away || rooms().connected() || !sceneSingleton<PhotonNetworkManager>("")) return;
    run(ReconnectBehaviour());
}

Routine MyMainMenu::ReconnectBehaviour() {
    Notices::Toast("ID_Reconnecting");
    Notices::Busy();
    co_await seconds(2);
    connect();
    // Success is reported only if the connection stands three seconds after the attempt. A slower
    // one gets no toast here.
    co_await seconds(3);
    if (rooms().connected()) Notices::Toast("ID_ConnectedToServer");
}

void MyMainMenu::onPlay() {
    // Without a connection this tap only starts one; the choice of game needs another tap.
    if (!rooms().connected()) return ConnectToRooms();
    if (rooms().inRoom()) rooms().leave();
    the<MainMenuManager>().CreateMenu(OV_User::LoggedIn() ? MenuType::GameSelectionMenu : MenuType::LoginMenu);
}

void MyMainMenu::onLeaveRoom() {
    const OV_Player& player = GlobalVariables::Player();
    GlobalVariables::avaters_data.erase(player.my_id);
    // The message carries the owner flag, so it must go out before the flags are reset below.
    SendChatMessage("leave_room", GlobalVariables::bLobbyRoomOwner ? "true" : "false",
                    player.Name() + " has left the room.");
    GlobalVariables::bLobbyRoomOwner = GlobalVariables::bPlayingWithFriends = false;
}

void MyMainMenu::SendChatMessage(const std::string& type, const std::string& is_owner, const std::string& message) {
    auto texts = ChatManager::Compose(type, message);
    texts["is_owner"] = is_owner;
    auto* chat = ChatManager::Instance();
    if (!(chat && chat->PublishMessage(texts))) Notices::Toast("ID_MessageSentFailed");
}

void MyMainMenu::onShareOnFacebook() {
    // Without a Facebook login the wish is remembered, and onUserRegistered takes it up once the
    // login is through.
    bSharing = !FacebookManager::LoggedIn();
    the<FacebookManager>().ShareOnFacebook("ID_Tamrel", "ID_SharingMessage");
}

void MyMainMenu::TrackElapsedTime() { ++GlobalVariables::timeElapsedInSeconds; }
