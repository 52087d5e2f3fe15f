/*
 * Finds the lobby's screens and decides which one comes first. The table ties a menu type to a
 * class name, and GetActiveObject looks that class up in the scene when MenuManager's ActivateBox
 * asks for it. On start, a user who is already authorised is taken to the first screen by
 * CreateMenu, which also tidies up after a card table.
 */
#include "client/ui/MainMenuManager.h"

#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/rooms/PhotonRoomInfoManager.h"
#include "client/table/AvaterManager.h"
#include "client/table/ChipsManager.h"

SCRIPT(MainMenuManager, MenuManager)

// The screen of each type. The other types have none.
static constexpr std::pair<MenuType, std::string_view> screens[] = {
    {MenuType::MainMenu, "MyMainMenu"},
    {MenuType::GameSelectionMenu, "GameSelectionMenu"},
    {MenuType::BankMenu, "Menu_Bank"},
    {MenuType::PrivateRoomsMenu, "Menu_PrivateRooms"},
    {MenuType::PlayWithFriendsMenu, "Menu_PlayWithFriends"},
    {MenuType::LeaderboardMenu, "LeaderboardsMenu"},
    {MenuType::HelpMenu, "Menu_Help"},
    {MenuType::TournamentMenu, "TournamentMenu"},
    {MenuType::LoginMenu, "LoginMenu"},
    {MenuType::LoginWithOthersMenu, "Menu_LoginWithOthers"},
    {MenuType::RegisterMenu, "Menu_Register"},
    {MenuType::IngameHUDMenu, "InGameHUDMenu"},
    {MenuType::SocialRoomsMenu, "Menu_SocialRooms"},
    {MenuType::AuctionsMenu, "Menu_Auctions"},
    {MenuType::AuctionDetailsMenu, "Menu_AuctionDetails"},
};

// Goes through the table in order, so BankMenu leads to "Menu_Bank". The cast is unchecked: every
// class named in the table must derive from Menu. A type without an entry gives null, which
// ActivateBox logs and otherwise ignores.
Menu* MainMenuManager::GetActiveObject(MenuType type) {
    for (auto& [of, className] : screens)
        if (of == type) return static_cast<Menu*>(client().find(className));
    return nullptr;
}

void MainMenuManager::created() { OV_NativeWrapper::Initialise("palvorn2", "Palvorn 2"); }

void MainMenuManager::started() {
    DeactivateBoxes();
    Initialise();
    // The delay puts the first screen after the start of the scene's other scripts.
    if (GlobalVariables::bAuthorised) callLater(1, [this] { CreateMenu(); });
}

void MainMenuManager::OnScriptEnable() { OV_Events::onUserAuthorised += {this, &MainMenuManager::onUserAuthorised}; }

void MainMenuManager::CreateMenu() {
    // CreateBox does nothing when that type is already current, but the clearing below runs all
    // the same.
    CreateBox(OV_User::LoggedIn() ? MenuType::MainMenu : MenuType::LoginMenu);
    // These boxes are found and hidden by name, so this code needs none of their headers, and one
    // that is not in the scene is skipped.
    for (auto* box : {"Box_WaitingNextRound", "Box_WaitingPlayers", "Box_TamrelRaise"})
        if (auto* shown = client().find(box)) shown->object().call("Hide");
    the<PhotonRoomInfoManager>().RemoveCardGameScripts();
    the<ChipsManager>().RemoveChips(the<AvaterManager>().GetMyAvaterPosition(), -1, true);
    client().log("Calling Create Menu");
}

void MainMenuManager::CheckPermissions() { OV_NativeWrapper::AskForPermissions(); }
