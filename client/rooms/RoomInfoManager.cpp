/*
 * Brings the player to a table, whether a random one of a tier, a private one or one known by
 * name. Each way fills GlobalVariables, asks rooms() to join or create, and waits for the events
 * subscribed to in enabled. Failure leads to a new attempt or back to the menu; success reaches
 * onCreatedRoom, which takes over the room's own settings and runs LoadGame. The room data and
 * options stay in GlobalVariables, as later attempts reuse them, while bAnyTable remembers whether
 * another table would do.
 */
#include "client/rooms/RoomInfoManager.h"

#include "client/account/OV_Player.h"
#include "client/account/PlayerUtility.h"
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/rooms/AIGameController.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonRoomInfoManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/Photon_Events.h"
#include "client/social/ChatManager.h"
#include "client/table/Box_Pause.h"
#include "client/ui/HUDBox.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"

SCRIPT(RoomInfoManager, Script)

void RoomInfoManager::enabled() {
    Photon_Events::onCreatedRoom += {this, &RoomInfoManager::onCreatedRoom};
    // Creating and joining share one handler, so whoever creates a room runs it twice. The guards
    // in LoadGame and around tellFriends rely on this.
    Photon_Events::onJoinedRoom += {this, &RoomInfoManager::onCreatedRoom};
    Photon_Events::onFailedCreateRoom += {this, &RoomInfoManager::onFailedCreateRoom};
    Photon_Events::onFailedJoinRandomRoom += {this, &RoomInfoManager::onFailedJoinRandomRoom};
    Photon_Events::onFailedJoinRoom += {this, &RoomInfoManager::onFailedJoinRoom};
}

static void initialiseTable() { the<PhotonRoomInfoManager>().InitialiseCardGameScripts(); }
static void leaveScreen() { the<MainMenuManager>().DestroyBox(); }
int RoomInfoManager::NumSeats() { return game().seats; }
// Joins the game's name and a number, such as "Tamrel_4711". The number may be in use already;
// onFailedCreateRoom then draws another.
static std::string newRoomName() {
    return nameOf(GlobalVariables::gameType) + "_" + std::to_string(client().randomInt(100, 9999));
}
static double bundleVersion() { return the<OV_Config>().curBundleVersion; }

// Keeps name and password for later: a retry needs the password, and tellFriends sends the name of
// the latest attempt. GlobalVariables::roomOptions must be filled before this is called.
void RoomInfoManager::Create(const std::string& name, const std::string& password) {
    curRoomName = name;
    curPassword = password;
    rooms().create(name, GlobalVariables::roomOptions, password);
}

static void goHome(const std::string& why) {
    Notices::Toast(why);
    the<Box_Pause>().run(the<Box_Pause>().LoadMenu(0, false));
}

// Its name is somebody else's already, or there is no line.
void RoomInfoManager::onFailedCreateRoom(bool) {
    // While there is a connection this goes on with a fresh name each time, until a room is made.
    // The password stays the same.
    rooms().connected() ? Create(newRoomName(), curPassword) : goHome("ID_NoInternetConnection");
}

// ---- a table of a tier

void RoomInfoManager::JoinRandomRoom(EnvironmentType environmentType, bool bGem, std::int64_t credits) {
    Notices::Veil();
    // Kept for LoadGame, which may have to set this sum aside once the room is entered.
    requiredCredits = credits;
    bAnyTable = true;
    auto& options = GlobalVariables::roomOptions;
    auto& wanted = GlobalVariables::roomData;
    // Serves twice: as the filter of the random search, and inside the options as the properties
    // of the room created when the search finds none. That way a new table matches what was looked
    // for.
    wanted = {RoomKey::BetType = bGem ? "gems" : "credits",
              RoomKey::MinimumBet = std::int32_t(GlobalVariables::MinBetAmount),
              RoomKey::GameType = nameOf(GlobalVariables::gameType), RoomKey::VersionCode = bundleVersion(),
              RoomKey::Environment = nameOf(environmentType)};
    options = {true,
               true,
               NumSeats(),
               wanted,
               {RoomKey::Locale, RoomKey::VersionCode, RoomKey::GameType, RoomKey::Environment, RoomKey::Difficulty,
                RoomKey::Slots, RoomKey::GameStarted, RoomKey::BankMoney, RoomKey::MinimumBet, RoomKey::BetType,
                RoomKey::Password}};

    if (!GlobalVariables::bLobbyRoomOwner) return rooms().joinRandom(wanted, options.limit);
    Create(newRoomName());  // a group of friends gets a table of its own
}

void RoomInfoManager::onFailedJoinRandomRoom(bool) {
    client().log("Joining random failed! Possible of no room exist and now creating a new room");
    // Uses the options that JoinRandomRoom left behind, so the new room is of the wanted tier.
    Create(newRoomName());
}

// ---- a table of the player's own, and one that he knows

void RoomInfoManager::CreatePrivateRoom(GameType, const std::string& roomName, bool bGem, int minimumBet,
                                        const std::string& password) {
    Notices::Veil();
    // The game passed in is not used: a private table is a Tamrel table.
    GlobalVariables::gameType = GameType::Tamrel;
    GlobalVariables::MinBetAmount = minimumBet;
    GlobalVariables::bIsCoins = !bGem;
    const bool bBot = GlobalVariables::controllerType == ControllerType::Bot;
    auto& properties = GlobalVariables::roomData;
    // Under Password the room shows only whether there is one. The password itself goes to Create.
    properties = {RoomKey::FBID = GlobalVariables::Player().fb_id,
                  RoomKey::MinimumBet = minimumBet,
                  {RoomKey::GameType, int(GameType::Tamrel)},  // by its number, unlike the others
                  RoomKey::Password = password.empty() ? "" : RoomKey::HasPassword,
                  RoomKey::BetType = bGem ? "gems" : "credits",
                  RoomKey::Locale = OV_Config::ServerLocale(),
                  RoomKey::VersionCode = bBot ? the<AIGameController>().bundle_code : bundleVersion(),
                  RoomKey::Environment = nameOf(EnvironmentType::Private)};
    GlobalVariables::roomOptions = {
        true,
        true,
        NumSeats(),
        properties,
        {RoomKey::FBID, RoomKey::Locale, RoomKey::VersionCode, RoomKey::GameType, RoomKey::Environment, RoomKey::Slots,
         RoomKey::GameStarted, RoomKey::WinnerCount, RoomKey::MaxBankMoney, RoomKey::BankMoney, RoomKey::MinimumBet,
         RoomKey::BetType, RoomKey::Password}};
    // Someone who asked for this very table isn't sent to another when it has no seat;
    // LookElsewhere then goes home.
    bAnyTable = false;
    initialiseTable();
    Create(roomName, password);
}

void RoomInfoManager::JoinRoom(const std::string& roomName, const std::string& password) {
    Notices::Veil();
    GlobalVariables::gameType = GameType::Tamrel;  // until the room has told
    // Zero means that no sum was agreed beforehand, so LoadGame works it out from the room's
    // minimum bet.
    requiredCredits = 0;
    bAnyTable = false;
    // Closes the screen first, so onFailedJoinRoom usually finds none and has to build the menu
    // again.
    leaveScreen();
    initialiseTable();
    curRoomName = roomName;
    rooms().join(roomName, password);
}

// The room has gone, or filled up meanwhile. A screen that is still there tells it itself.
void RoomInfoManager::onFailedJoinRoom(bool) {
    auto& screens = the<MainMenuManager>();
    // An open screen reports the failure itself, and a second message on top of it is avoided.
    if (screens.activeObject) return;
    Notices::Free();
    screens.CreateMenu();
    Notices::Message(&object(), "ID_Warning", "ID_FailedJoinRoom", MessageBoxType::OK, 1);
}

// ---- a table without a seat. Its master says nothing.

void RoomInfoManager::LookElsewhere() {
    client().log("No seat in " + rooms().name());
    bAnyTable ? run(TryAnotherTable()) : goHome("ID_FailedJoinRoom");
}

Routine RoomInfoManager::TryAnotherTable() {
    // Copied before the old table is left and put back after the wait, so the next table is
    // entered for the same tournament, clan war and secondary type.
    const auto tournament = GlobalVariables::tournament_id, clanwar = GlobalVariables::clanwar_id,
               secondary = GlobalVariables::secondary_type;
    the<Box_Pause>().LeaveForAnother();
    Notices::Toast("ID_AnotherTable");
    co_await seconds(1);  // a stake comes back first
    GlobalVariables::tournament_id = tournament;
    GlobalVariables::clanwar_id = clanwar;
    GlobalVariables::secondary_type = secondary;
    initialiseTable();
    // Searches with the filter of the last JoinRandomRoom. If nothing fits, onFailedJoinRandomRoom
    // creates a table.
    rooms().joinRandom(GlobalVariables::roomData, GlobalVariables::roomOptions.limit);
}

void RoomInfoManager::GiveUp() {
    // Does nothing once the join has been settled either way.
    if (rooms().state() == RoomClient::State::Joining) the<Box_Pause>().LeaveRoom();
}

// ---- inside

void RoomInfoManager::onCreatedRoom(bool) {
    const auto game = PhotonUtility::GetGameType(rooms().properties());
    // The room decides which game is played. JoinRoom, for one, sets Tamrel only provisionally,
    // and a room of another game makes the table scripts be set up again.
    if (game != GlobalVariables::gameType) {
        GlobalVariables::gameType = game;
        initialiseTable();
    }
    if (auto* table = PhotonNetworkManager::instance())
        table->ClearPlayerProperties(rooms().me(), PlayerKey::SlotIndex);
    // Currency and bet are taken from the room, not from what was asked for. A room without a bet
    // type counts as a coin table.
    GlobalVariables::bIsCoins = RoomKey::BetType() != "gems";
    GlobalVariables::MinBetAmount = RoomKey::MinimumBet();
    run(LoadGame());
    // The exchange clears the flag on the first of the two calls, so friends get one message.
    if (std::exchange(GlobalVariables::bLobbyRoomOwner, false)) {
        GlobalVariables::bPlayingWithFriends = false;
        tellFriends();
    }
}

Routine RoomInfoManager::LoadGame() {
    if (bLoadingGame) co_return;  // who makes a room hears of it twice
    bLoadingGame = true;
    the<PhotonRoomInfoManager>().AssignBetText();

    if (GlobalVariables::gameType == GameType::Tamrel_AllIns) {
        // A sum agreed in JoinRandomRoom comes first. Otherwise 10 stakes at a minimum bet of 100
        // make 1000.
        const auto stake = requiredCredits ? requiredCredits : game().stakesToEnter * GlobalVariables::MinBetAmount;
        if (PlayerUtility::GetPlayerCreditsLeft() < stake) PlayerUtility::SetStakeAside(stake);
    }
    leaveScreen();
    co_await seconds(1);

    // Cleared before the room is checked. If the player left during the second's wait, returning
    // with the flag still set would keep each later table from loading.
    bLoadingGame = false;
    Notices::Free();
    if (!rooms().inRoom()) co_return;
    the<MainMenuManager>().CreateBox(MenuType::IngameHUDMenu);
    if (auto* table = PhotonNetworkManager::instance()) table->PrepareGame();
    // Looked up by name at run time; where the type or its object doesn't exist, the step is
    // skipped.
    if (auto* type = Type::find("Box_Cards"))
        if (auto* cards = client().find(*type)) static_cast<HUDBox*>(cards)->Show();
}

void RoomInfoManager::tellFriends() {
    auto* chat = ChatManager::Instance();
    // Without a chat there is nobody to tell, and the game goes on. A message that fails to send
    // only shows a toast.
    if (!chat) return;
    client().log("Sending room name : " + curRoomName);
    auto message = ChatManager::Compose("join_room", "Room is now ready and you can join now!");
    message["room_name"] = curRoomName;
    const bool bSent = chat->PublishMessage(message);
    if (!bSent) Notices::Toast("ID_CreatedRoomMessageFailedToSend");
}
