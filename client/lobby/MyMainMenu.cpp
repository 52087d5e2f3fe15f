/*
 * Runs the lobby's hub: it shows the buttons whose targets are there, and sends each tap to a box,
 * a screen or a game. SetupMenu is the way in and may run again while the hub is up; it offers the
 * buttons first and goes on to the player's own matters only after a login. DestroyMenu is the way
 * out and stops the routines that OfferToday started. Boxes are told by name what to do and
 * screens are asked of MainMenuManager, so a missing target leaves a tap without effect. Questions
 * put to the player come back as a numbered answer.
 */
#include "client/lobby/MyMainMenu.h"

#include <ctime>

#include "client/account/OV_User.h"
#include "client/core/Config_Links.h"
#include "client/core/GlobalVariables.h"
#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/lobby/PlayerInfoSetter.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/platform/Orvanta.h"
#include "client/rewards/Box_EarnFreeCoins.h"
#include "client/rewards/DailyQuestManager.h"
#include "client/rooms/PhotonRoomInfoManager.h"
#include "client/rooms/Photon_Events.h"
#include "client/rooms/RoomInfoManager.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/Box_Message.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"
#include "engine/device/device.h"

SCRIPT(MyMainMenu, Menu, btnCoins, btnGems, btnMoreGames, btnSettings, btnHelp, btnFreeCoins, btnSocialRooms,
       btnLeaderboards, btnTournaments, btnRewards, btnBank, btnMyProfile, btnTamrel, btnTamrelAllIns, btnJackpot,
       btnPrivateRooms, btnMore, btnEWallet, imgMoreButton, moreTray, spriteMoreOut, spriteMoreIn, btnGames, groups,
       objAIIcon, txtNumPlayers, txtPlayers, txtRank, imgIconRank, objStars, onCoins, onGems, onMoreGames, onSettings,
       onHelp, onFreeCoins, onEarnFreeCoins, onSocialRooms, onLeaderboards, onTournaments, onTournament, onClanWars,
       onDailyRewards, onRewards, onBank, onPrivateRooms, onMyProfile, onJackpot, onChat, onShop, onFacebookLike,
       onMore, onEWallet, onTamrel, onTamrelAllIns, onPoker, onGame, onPlay, onLeaveRoom, onShareOnFacebook,
       onMessageBoxOKClicked, onMessageBoxCancelledClicked)
SCRIPT(GameChoice, Script, game)

// ---- what the buttons lead to

// Boxes of other subjects are reached by name: the lobby stands without them.
void MyMainMenu::tell(std::string_view box, std::string_view what) {
    // A box that is not in the scene is passed over silently, so callers need no check of their
    // own.
    if (auto* found = client().find(box)) found->object().call(what);
}

static Menu* screen(MenuType type) { return the<MainMenuManager>().GetActiveObject(type); }

static void goTo(MenuType type) {
    // Without this check a tap could ask for a screen that the scene does not have.
    if (screen(type)) the<MainMenuManager>().CreateBox(type);
}

// An entry names either a box or a screen. An empty box name is what makes OfferButtons look at
// the screen instead, so a new entry must fill just one of the two.
struct MyMainMenuEntry {
    Ref<UI_Button> MyMainMenu::*button;
    std::string_view box;
    MenuType screen = MenuType::None;
};
static constexpr MyMainMenuEntry entries[] = {
    {&MyMainMenu::btnCoins, "Box_Shop"},
    {&MyMainMenu::btnGems, "Box_Shop"},
    {&MyMainMenu::btnMoreGames, "Box_MoreGames"},
    {&MyMainMenu::btnSettings, "SettingsBox"},
    {&MyMainMenu::btnHelp, "Box_CustomerService"},
    {&MyMainMenu::btnFreeCoins, "Box_EarnFreeCoins"},
    {&MyMainMenu::btnRewards, "Box_ExploreChests"},
    {&MyMainMenu::btnMyProfile, "Box_MyProfileExtended"},
    {&MyMainMenu::btnJackpot, "Box_Spin"},
    {&MyMainMenu::btnSocialRooms, {}, MenuType::SocialRoomsMenu},
    {&MyMainMenu::btnLeaderboards, {}, MenuType::LeaderboardMenu},
    {&MyMainMenu::btnTournaments, {}, MenuType::TournamentMenu},
    {&MyMainMenu::btnBank, {}, MenuType::BankMenu},
    {&MyMainMenu::btnPrivateRooms, {}, MenuType::PrivateRoomsMenu},
};

// Decides on the buttons in three passes that build on each other: the table, then the exception
// for free coins, then the groups. A button that the scene leaves unset is skipped in the table
// pass.
void MyMainMenu::OfferButtons() {
    btnEWallet->object().setActive(false);
    for (auto& entry : entries)
        if (auto* button = (this->*entry.button).get())
            button->object().setActive(entry.box.empty() ? screen(entry.screen) != nullptr
                                                         : client().find(entry.box) != nullptr);
    // This has to follow the loop, which turns the button on as soon as its box exists. The box
    // alone is not enough: at least one of videos, shares and invitations must pay.
    if (!Box_EarnFreeCoins::PaysVideos() && !Box_EarnFreeCoins::PaysShares() && !Box_EarnFreeCoins::PaysInvitations())
        btnFreeCoins->object().setActive(false);
    // Groups come last because they depend on the final state of their buttons. A group with three
    // buttons stays on while one of them is active, and a group without children goes off.
    for (auto* group : groups) {
        bool any = false;
        for (auto& button : group->children()) any = any || button->active();
        group->setActive(any);
    }
}

void MyMainMenu::OnScriptEnable() {
    Photon_Events::onPhotonNetworkConnected += {this, &MyMainMenu::onPhotonNetworkConnected};
    OV_Events::onUserRegistered += {this, &MyMainMenu::onUserRegistered};
    OV_Events::onUserAuthorised += {this, &MyMainMenu::onUserAuthorised};
    OV_Events::onPlayerRefresh += {this, &MyMainMenu::onPlayerRefresh};
    OV_Events::OnAndroidPermissionCallback += {this, &MyMainMenu::OnAndroidPermissionCallback};
    Messenger<bool>::AddListener("OnConfigurationsUpdated", {this, &MyMainMenu::OnConfigurationsUpdated});
    Messenger<bool>::AddListener("OnLanguageChanged", {this, &MyMainMenu::OnLanguageChanged});
}

// ---- coming and going

// A login sets the hub up twice in a row.
void MyMainMenu::SetupMenu() {
    const bool bBot = GlobalVariables::controllerType == ControllerType::Bot;
    objAIIcon->setActive(bBot);
    Menu::SetupMenu();
    OfferButtons();
    // Without a login only the icon and the buttons are set up. Everything below reads the
    // player's data or connects in the player's name.
    if (!OV_User::LoggedIn()) return;
    the<RoomInfoManager>().GiveUp();
    the<Box_BottomBar>().Offer(true);
    CheckGameButtons();
    tell("Box_MyAvater", "Hide");
    tell("Box_ChatMessages", "Show");
    CheckRankings();
    the<PlayerInfoSetter>().UpdateProfile();
    OfferToday();
    ConnectToRooms();
}

// Hours may have passed since the last look: phones let an app sleep, and it goes on where it stood.
void MyMainMenu::OfferToday() {
    tell("Box_HourlyChest", "CheckBonus");
    tell("Box_DailyChest", "CheckBonus");
    tell("Box_DailyChest", "UpdateProgress");
    tell("Box_NotificationsCount", "CheckNotifications");
    ResetDailyQuests();
    // The routines of an earlier call must end before new ones start. Otherwise a hub that is set
    // up twice would have two friend counters asking the server side by side, and two rounds of
    // greeting boxes.
    stopRoutines();
    run(UpdateFriendCount());
    run(WaitForNewDay());
    CheckRequests().letGo();
    if (GlobalVariables::controllerType != ControllerType::Bot) run(CheckApplicationInfo());
}

void MyMainMenu::DestroyMenu() {
    Menu::DestroyMenu();
    stopRoutines();
    // A question still open when the hub goes must not block onBack the next time the hub is
    // shown.
    bMessageBoxShowing = false;
}

// Once a day, by the device's clock.
void MyMainMenu::ResetDailyQuests() { DailyQuestManager::BeginDay(); }

// ---- the games

void MyMainMenu::CheckGameButtons() {
    auto& configurations = the<MyConfigurationsManager>();
    const bool bAllIns = configurations.bIsGameAvailable(GameType::Tamrel_AllIns);
    btnTamrelAllIns->object().setActive(bAllIns);
    // The plain game is the fallback: it is hidden only when the all-in game is available and the
    // plain one is not. If the configuration offers neither, btnTamrel still shows, so this pair
    // is never empty.
    btnTamrel->object().setActive(!bAllIns || configurations.bIsGameAvailable(GameType::Tamrel));
    for (auto* button : btnGames) {
        const auto game = static_cast<GameType>(button->btnIndex);
        // Both conditions must hold: there is a table for the game, and the configuration allows
        // it. The index is cast unchecked, so each button in btnGames must carry a valid GameType.
        button->object().setActive(PhotonRoomInfoManager::HasTable(game) && configurations.bIsGameAvailable(game));
    }
}

// Leaves the hub and records the choice before the next screen opens. bAllIn is worked out anew on
// each choice, so it cannot linger from a previous game.
void MyMainMenu::ChooseGame(GameType game) {
    DestroyMenu();
    GlobalVariables::gameType = game;
    GlobalVariables::bAllIn = game == GameType::Tamrel_AllIns;
    if (game == GameType::Roulette) return tell("RouletteHUDMenu", "SetupMenu");  // played alone, at one table
    goTo(MenuType::GameSelectionMenu);
}

// ---- the other buttons

void MyMainMenu::onMore() {
    bMoreOpened = !bMoreOpened;
    imgMoreButton->sprite = bMoreOpened ? spriteMoreIn : spriteMoreOut;
    const auto list = [this] { return moreTray->object().parent()->get<ScrollArea>(); };
    if (bMoreOpened) {
        // The tray must be active before its animation starts and before the list scrolls to its
        // end.
        moreTray->object().setActive(true);
        moreTray->ShowAnimations();
        return list()->toEnd();  // it opens below the edge
    }
    moreTray->HideAnimations();
    // Switching off waits until the hiding animation has had its time. The flag is read when the
    // call runs, not when it is planned: if the player opens the tray again before showTime is
    // over, bMoreOpened is true by then and the tray stays on.
    callLater(moreTray->showTime, [this, list] {  // its place closes, too
        moreTray->object().setActive(bMoreOpened);
        list()->moveBy(0);
    });
}
void MyMainMenu::onEWallet() { Notices::Toast("Not available yet!"); }

void MyMainMenu::Open(std::string_view box, bool bLeave) {
    // Looked up before the hub is taken down; otherwise a missing box would leave the player with
    // neither the hub nor the box.
    if (!client().find(box)) return;
    if (bLeave) DestroyMenu();
    tell(box, "Show");
}

static void goToStore(ShopItemType type) { the<Box_BottomBar>().GoToStore(type); }

void MyMainMenu::onCoins() { goToStore(ShopItemType::Coins); }
void MyMainMenu::onGems() { goToStore(ShopItemType::Gems); }
void MyMainMenu::onShop() {
    DestroyMenu();
    // Notes the hub as the menu the player came from, as onRewards and onChat do before they open
    // their boxes.
    GlobalVariables::lastMenu = MenuType::MainMenu;
    goToStore(ShopItemType::None);
}

void MyMainMenu::onMoreGames() { Open("Box_MoreGames", true); }
void MyMainMenu::onSettings() { Open("SettingsBox"); }
void MyMainMenu::onMyProfile() { Open("Box_MyProfileExtended", true); }
void MyMainMenu::onHelp() { Open("Box_CustomerService"); }
void MyMainMenu::onFreeCoins() { Open("Box_EarnFreeCoins"); }
void MyMainMenu::onEarnFreeCoins() { Open("Box_EarnFreeCoins", true); }
void MyMainMenu::onJackpot() { Open("Box_Spin"); }
void MyMainMenu::onRewards() {
    GlobalVariables::lastMenu = MenuType::MainMenu;
    Open("Box_ExploreChests", true);
}
void MyMainMenu::onChat() {
    GlobalVariables::lastMenu = MenuType::MainMenu;
    Open("Box_Chat", true);
}

void MyMainMenu::onSocialRooms() { goTo(MenuType::SocialRoomsMenu); }
void MyMainMenu::onLeaderboards() { goTo(MenuType::LeaderboardMenu); }
void MyMainMenu::onTournaments() { goTo(MenuType::TournamentMenu); }
void MyMainMenu::onTournament() { goTo(MenuType::TournamentMenu); }
void MyMainMenu::onClanWars() { goTo(MenuType::ClanWarMenu); }
void MyMainMenu::onDailyRewards() { goTo(MenuType::DailyQuestsMenu); }
void MyMainMenu::onBank() { goTo(MenuType::BankMenu); }
void MyMainMenu::onPrivateRooms() { goTo(MenuType::PrivateRoomsMenu); }
void MyMainMenu::onFacebookLike() { client().device->open(Config_Links::fanPageURL); }

// ---- questions

enum { QuitGame = 1, SocialLogin = 2, Permissions = 3 };

void MyMainMenu::onBack() {
    // Back counts only while the hub itself is in front. bMessageBoxShowing keeps a second press
    // from stacking another question on the first; either answer clears it.
    if (!bActive || bMessageBoxShowing || GlobalVariables::bShowingPopupBox || GlobalVariables::bInGame) return;
    if (the<Box_Message>().bActive) return;  // the last one still fades
    bMessageBoxShowing = true;
    // The code given here is the one that onMessageBoxOKClicked compares, so each question needs a
    // number of its own.
    Notices::Ask(object(), "ID_QuitMessage", QuitGame);
}

void MyMainMenu::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode == QuitGame) client().quit();
    if (returnedCode == SocialLogin) Orvanta::LoginWithFacebook();
    if (returnedCode == Permissions) OV_NativeWrapper::GotoAppSettings();
    // Cleared for every code, so that Back works again even if the app goes on running after the
    // answer.
    bMessageBoxShowing = false;
}
void MyMainMenu::onMessageBoxCancelledClicked(int) { bMessageBoxShowing = false; }

// Logs one line for each permission and then asks at most one question, however many were refused.
// A raw status of 0 reads as granted and any other value as denied: -1 gives "PERMISSION_DENIED
// (-1)". An empty list logs just the heading.
void MyMainMenu::OnAndroidPermissionCallback(const std::vector<AndroidPermissionRequestResult>& results) {
    std::string text = "Results for premission request:";
    bool bNeverAsked = false;
    for (auto& result : results) {
        text += "\nPermission: " + result.Permission +
                ", Result: " + (result.RawStatus == 0 ? "PERMISSION_GRANTED" : "PERMISSION_DENIED") + " (" +
                std::to_string(result.RawStatus) + "), CanNotAskAgain: " + (result.NeverAskAgain ? "True" : "False");
        // One such permission is enough. Android no longer shows its own dialog for it, so the
        // question leads to the app's settings, where it can still be granted.
        bNeverAsked = bNeverAsked || result.NeverAskAgain;
    }
    client().log(text);
    if (bNeverAsked) Notices::Ask(object(), "ID_PermissionsNeeded", Permissions);
}
