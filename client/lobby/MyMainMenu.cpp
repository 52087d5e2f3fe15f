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
#include "client/rewards/DailyQuestManager.h"
#include "client/rooms/PhotonRoomInfoManager.h"
#include "client/rooms/Photon_Events.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/Box_Message.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Messenger.h"
#include "engine/device/device.h"

SCRIPT(MyMainMenu, Menu, btnCoins, btnGems, btnMoreGames, btnSettings, btnHelp, btnFreeCoins, btnSocialRooms,
       btnLeaderboards, btnTournaments, btnRewards, btnBank, btnMyProfile, btnTamrel, btnTamrelAllIns, btnJackpot,
       btnPrivateRooms, btnGames, groups, objAIIcon, txtNumPlayers, txtPlayers, txtRank, imgIconRank, ranks, objStars,
       onCoins, onGems, onMoreGames, onSettings, onHelp, onFreeCoins, onEarnFreeCoins, onSocialRooms, onLeaderboards,
       onTournaments, onTournament, onClanWars, onDailyRewards, onRewards, onBank, onPrivateRooms, onMyProfile,
       onJackpot, onChat, onShop, onFacebookLike, onTamrel, onTamrelAllIns, onPoker, onGame, onPlay, onLeaveRoom,
       onShareOnFacebook, onMessageBoxOKClicked, onMessageBoxCancelledClicked)

// ---- what the buttons lead to

// Boxes of other subjects are reached by name: the lobby stands without them.
void MyMainMenu::tell(std::string_view box, std::string_view what) {
    if (auto* found = client().find(box)) found->object().call(what);
}

static Menu* screen(MenuType type) {
    auto* menus = MainMenuManager::instance();
    return menus ? menus->GetActiveObject(type) : nullptr;
}

static void goTo(MenuType type) {
    if (screen(type)) MainMenuManager::instance()->CreateBox(type);
}

struct MyMainMenuEntry {
    Ref<UI_Button> MyMainMenu::*button;
    const char* handler;
    std::string_view box;
    MenuType screen = MenuType::None;
};
static constexpr MyMainMenuEntry entries[] = {
    {&MyMainMenu::btnCoins, "onCoins", "Box_Shop"},
    {&MyMainMenu::btnGems, "onGems", "Box_Shop"},
    {&MyMainMenu::btnMoreGames, "onMoreGames", "Box_MoreGames"},
    {&MyMainMenu::btnSettings, "onSettings", "SettingsBox"},
    {&MyMainMenu::btnHelp, "onHelp", "Box_CustomerService"},
    {&MyMainMenu::btnFreeCoins, "onFreeCoins", "Box_EarnFreeCoins"},
    {&MyMainMenu::btnRewards, "onRewards", "Box_ExploreChests"},
    {&MyMainMenu::btnMyProfile, "onMyProfile", "Box_MyProfileExtended"},
    {&MyMainMenu::btnJackpot, "onJackpot", "Box_Spin"},
    {&MyMainMenu::btnSocialRooms, "onSocialRooms", {}, MenuType::SocialRoomsMenu},
    {&MyMainMenu::btnLeaderboards, "onLeaderboards", {}, MenuType::LeaderboardMenu},
    {&MyMainMenu::btnTournaments, "onTournaments", {}, MenuType::TournamentMenu},
    {&MyMainMenu::btnBank, "onBank", {}, MenuType::BankMenu},
    {&MyMainMenu::btnPrivateRooms, "onPrivateRooms", {}, MenuType::PrivateRoomsMenu},
};

void MyMainMenu::OfferButtons() {
    for (auto& entry : entries)
        if (auto* button = (this->*entry.button).get())
            button->object().setActive(entry.box.empty() ? screen(entry.screen) != nullptr
                                                         : client().find(entry.box) != nullptr);
    for (auto* group : groups) {
        bool any = false;
        for (auto& button : group->children()) any = any || button->active();
        group->setActive(any);
    }
}

void MyMainMenu::Started() {
    Menu::Started();
    for (auto& entry : entries)
        if (auto* button = (this->*entry.button).get()) button->AddEventListener(object(), entry.handler);
    if (btnTamrel) btnTamrel->AddEventListener(object(), "onTamrel");
    if (btnTamrelAllIns) btnTamrelAllIns->AddEventListener(object(), "onTamrelAllIns");
    for (auto* button : btnGames) button->AddEventListener(object(), "onGame");
}

void MyMainMenu::OnScriptEnable() {
    Photon_Events::onPhotonNetworkConnected += {this, &MyMainMenu::onPhotonNetworkConnected};
    OV_Events::onUserRegistered += {this, &MyMainMenu::onUserRegistered};
    OV_Events::onUserAuthorised += {this, &MyMainMenu::onUserAuthorised};
    OV_Events::OnAndroidPermissionCallback += {this, &MyMainMenu::OnAndroidPermissionCallback};
    Messenger<bool>::AddListener("OnConfigurationsUpdated", {this, &MyMainMenu::OnConfigurationsUpdated});
}
void MyMainMenu::OnScriptDisable() {
    Photon_Events::onPhotonNetworkConnected -= {this, &MyMainMenu::onPhotonNetworkConnected};
    OV_Events::onUserRegistered -= {this, &MyMainMenu::onUserRegistered};
    OV_Events::onUserAuthorised -= {this, &MyMainMenu::onUserAuthorised};
    OV_Events::OnAndroidPermissionCallback -= {this, &MyMainMenu::OnAndroidPermissionCallback};
    Messenger<bool>::RemoveListener("OnConfigurationsUpdated", {this, &MyMainMenu::OnConfigurationsUpdated});
}

// ---- coming and going

// A login sets the hub up twice in a row.
void MyMainMenu::SetupMenu() {
    const bool bBot = GlobalVariables::controllerType == ControllerType::Bot;
    if (objAIIcon) objAIIcon->setActive(bBot);
    Menu::SetupMenu();
    OfferButtons();
    if (!OV_User::LoggedIn()) return;
    if (auto* bar = Box_BottomBar::instance()) bar->Offer(true);
    CheckGameButtons();
    tell("Box_HourlyChest", "CheckBonus");
    tell("Box_DailyChest", "CheckBonus");
    tell("Box_DailyChest", "UpdateProgress");
    tell("Box_MyAvater", "Hide");
    if (!std::exchange(bInitialised, true)) ResetDailyQuests();
    stopRoutines();
    run(UpdateFriendCount());
    CheckRankings();
    if (auto* header = PlayerInfoSetter::instance()) header->UpdateProfile();
    CheckRequests().letGo();
    if (!bBot) run(GreetPlayer());
    ConnectToRooms();
}

void MyMainMenu::DestroyMenu() {
    Menu::DestroyMenu();
    stopRoutines();
}

// Once a day, by the device's clock.
void MyMainMenu::ResetDailyQuests() {
    using namespace std::chrono_literals;
    const auto today = DailyQuestManager::Today();
    const auto end = OV_Utility::ReadDate(OV_Profile::LastDailyQuestEndTime());
    if (end && *end >= today) return;
    DailyQuestManager::ResetDailyQuests();
    OV_Profile::LastDailyQuestEndTime = OV_Utility::ConvertToISODate(today + 23h + 59min);
}

// ---- the games

void MyMainMenu::CheckGameButtons() {
    auto* configurations = MyConfigurationsManager::instance();
    if (!configurations) return;
    const bool bAllIns = configurations->bIsGameAvailable(GameType::Tamrel_AllIns);
    if (btnTamrelAllIns) btnTamrelAllIns->object().setActive(bAllIns);
    if (btnTamrel) btnTamrel->object().setActive(!bAllIns || configurations->bIsGameAvailable(GameType::Tamrel));
    for (auto* button : btnGames) {
        const auto game = static_cast<GameType>(button->btnIndex);
        button->object().setActive(PhotonRoomInfoManager::HasTable(game) && configurations->bIsGameAvailable(game));
    }
}

void MyMainMenu::ChooseGame(GameType game) {
    DestroyMenu();
    GlobalVariables::gameType = game;
    GlobalVariables::bAllIn = game == GameType::Tamrel_AllIns;
    if (game == GameType::Roulette) return tell("RouletteHUDMenu", "SetupMenu");  // played alone, at one table
    goTo(MenuType::GameSelectionMenu);
}

// ---- the other buttons

void MyMainMenu::Open(std::string_view box, bool bLeave) {
    if (!client().find(box)) return;
    if (bLeave) DestroyMenu();
    tell(box, "Show");
}

static void goToStore(ShopItemType type) {
    if (auto* bar = Box_BottomBar::instance()) bar->GoToStore(type);
}

void MyMainMenu::onCoins() { goToStore(ShopItemType::Coins); }
void MyMainMenu::onGems() { goToStore(ShopItemType::Gems); }
void MyMainMenu::onShop() {
    DestroyMenu();
    GlobalVariables::lastMenu = MenuType::MainMenu;
    goToStore(ShopItemType::None);
}

void MyMainMenu::onMoreGames() { Open("Box_MoreGames", true); }
void MyMainMenu::onSettings() { Open("SettingsBox", true); }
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

enum Question { Quit = 1, SocialLogin = 2, Permissions = 3 };

void MyMainMenu::onBack() {
    if (!bActive || bMessageBoxShowing || GlobalVariables::bShowingPopupBox || GlobalVariables::bInGame) return;
    auto* message = Box_Message::instance();
    if (!message) return;
    bMessageBoxShowing = true;
    message->Show(&object(), "ID_Warning", "ID_QuitMessage", MessageBoxType::OK_CANCEL, Quit, true);
}

void MyMainMenu::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode == Quit) client().quit();
    if (returnedCode == SocialLogin) Orvanta::LoginWithFacebook();
    if (returnedCode == Permissions) OV_NativeWrapper::GotoAppSettings();
    bMessageBoxShowing = false;
}
void MyMainMenu::onMessageBoxCancelledClicked(int) { bMessageBoxShowing = false; }

void MyMainMenu::OnAndroidPermissionCallback(const std::vector<AndroidPermissionRequestResult>& results) {
    std::string text = "Results for premission request:";
    bool bNeverAsked = false;
    for (auto& result : results) {
        text += "\nPermission: " + result.Permission +
                ", Result: " + (result.RawStatus == 0 ? "PERMISSION_GRANTED" : "PERMISSION_DENIED") + " (" +
                std::to_string(result.RawStatus) + "), CanNotAskAgain: " + (result.NeverAskAgain ? "True" : "False");
        bNeverAsked = bNeverAsked || result.NeverAskAgain;
    }
    client().log(text);
    auto* message = Box_Message::instance();
    if (bNeverAsked && message)
        message->Show(&object(), "ID_Warning", "ID_PermissionsNeeded", MessageBoxType::OK_CANCEL, Permissions, true);
}
