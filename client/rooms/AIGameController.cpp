/*
 * Plays the part of a person at the tables. ParseConfig reads the settings, RoomInfoUpdated
 * decides at each update whether to reconnect or to join, and JoinRoomBehaviour tops up the
 * balance if needed and joins. The tier or room chosen reaches it through roomInfo and calledTo.
 * bJoiningRoom holds further joins back until ResetJoinRoom clears it. With the controller type
 * Player, RoomInfoUpdated does no more than reconnect.
 */
#include "client/rooms/AIGameController.h"

#include <algorithm>
#include <fstream>
#include <sstream>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/Game.h"
#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_Utility.h"
#include "client/rooms/MenuPhotonNetworkManager.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonRoomInfoManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/RoomInfoManager.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"
#include "engine/storage/unicode.h"

SCRIPT(AIGameController, Script, controllerType)

void AIGameController::created() {
    GlobalVariables::controllerType = controllerType;
    callLater(5, [this] { SetupRoomInfos(); });
    run(ParseConfig());
}
void AIGameController::enabled() {
    Messenger<bool>::AddListener("RoomInfoUpdated", {this, &AIGameController::RoomInfoUpdated});
}

// ---- what it is told to do

template <class E>
static void readName(const Json& config, const char* key, E& member) {
    // Takes the name of a value in any case, or its number. A text that matches neither leaves the
    // member as it was, so the defaults of the header stand.
    const auto text = OV_Utility::ParseString(config, key);
    for (auto& [name, value] : Names<E>::all)
        if (sameInAnyCase(text, name) || text == std::to_string(int(value))) member = value;
}

Routine AIGameController::ParseConfig() {
    if (controllerType != ControllerType::Bot) co_return;
    const auto path = client().dataFolder + "/config.json";
    // The path is copied into the lambda, so the background work does not touch the controller. An
    // empty optional means that the file could not be opened, which is not the same as a file
    // without text.
    auto reading = inBackground([path] {
        std::ifstream file(path);
        std::ostringstream text;
        if (file) text << file.rdbuf();
        return file ? std::optional(text.str()) : std::nullopt;
    });
    const auto text = co_await std::move(reading);
    if (!text) {
        Notices::Toast("Error while loading config file!");
        co_return;
    }
    // The members are set one after the other. If an entry throws, those before it keep their new
    // values and those after it their old ones.
    try {
        const Json config = Json::parse(*text);
        numPlayersToCheckIn = OV_Utility::ParseInt(config, "players_to_check_in");
        numPlayersToCheckOut = OV_Utility::ParseInt(config, "players_to_check_out");
        bundle_code = OV_Utility::ParseDouble(config, "bundle_code");
        use_multiple_account = OV_Utility::ParseBool(config, "use_multiple_account");
        strUsername = OV_Utility::ParseString(config, "username");
        strPassword = OV_Utility::ParseString(config, "password");
        const auto list = [&](const char* key) {
            std::vector<std::string> texts;
            for (auto& entry : OV_Utility::ParseArray(config, key)) texts.push_back(entry.get<std::string>());
            return texts;
        };
        device_ids = list("device_ids");
        usernames = list("usernames");
        passwords = list("passwords");
        readName(config, "game_type", gameType);
        readName(config, "environment_type", environmentType);
        Notices::Toast("Check in players count : " + std::to_string(numPlayersToCheckIn) +
                       "\nCheck out players count : " + std::to_string(numPlayersToCheckOut) +
                       "\nGame Type : " + nameOf(gameType) + "\nEnvironment Type : " + nameOf(environmentType) + "\n");
    } catch (const std::exception& error) {
        Notices::Tell("Warning", error.what());
    }
}

void AIGameController::GetNextCredentials(std::string& nextUsername, std::string& nextPassword,
                                          std::string& nextDeviceID) {
    // The three lists are read in step, so the shortest one sets the number of accounts. With five
    // names, five passwords and three device ids, the fourth call starts again with the first
    // account.
    const auto accounts = std::min({usernames.size(), passwords.size(), device_ids.size()});
    if (curUserIndex >= int(accounts)) curUserIndex = 0;
    nextUsername = nextPassword = nextDeviceID = "";
    // Without one complete account the caller gets three empty texts.
    if (accounts == 0) return;
    nextUsername = usernames[curUserIndex];
    nextPassword = passwords[curUserIndex];
    nextDeviceID = device_ids[curUserIndex++];
}

// With the default of 3 this turns true when a fourth player is in the room. It only answers;
// leaving is up to the caller.
bool AIGameController::AIShouldQuit() {
    return GlobalVariables::bInGame && rooms().inRoom() && GlobalVariables::controllerType == ControllerType::Bot &&
           int(rooms().players().size()) > numPlayersToCheckOut;
}

void AIGameController::SetupRoomInfos() {
    itemsList.clear();
    const auto game = lower(nameOf(GlobalVariables::gameType));
    auto& configurations = the<MyConfigurationsManager>();
    for (auto& entry : configurations.GetRoomInfos()) {
        OV_RoomInfo tier(entry);
        // A tier with a secondary type has to carry the name of the current game, published or
        // not; one without a secondary type only has to be published.
        if (tier.secondary_type.empty() ? tier.published : tier.secondary_type == game) itemsList.push_back(tier);
    }
}

// ---- every five seconds: is there something to do?

void AIGameController::RoomInfoUpdated(bool) {
    if (!OV_User::LoggedIn() || !GlobalVariables::bAuthorised) return;
    if (GlobalVariables::controllerType == ControllerType::Player) return PlayerReconnectToPhoton();

    // The first look that finds the service down only sets the flag; the following ones count.
    // Starting from a count of 0, the fourth such look in a row reconnects, which leaves a short
    // break time to mend by itself.
    if (rooms().connected() || !bHasDisconnected) {
        bHasDisconnected = !rooms().connected();
    } else if (++reconnectCount > 2) {
        reconnectCount = 0;
        run(ReconnectBehaviour());
    }
    if (GlobalVariables::bInGame || !rooms().connected() || bJoiningRoom) return;
    // With the default of 2 the bot joins at 0, 1, 5 or 6 players and stays away at 2, 3 or 4.
    if (the<PhotonRoomInfoManager>().GetPlayersCount(gameType, environmentType) % 5 >= numPlayersToCheckIn) return;

    GlobalVariables::gameType = gameType;
    GlobalVariables::environment = environmentType;
    // JoinRoomBehaviour sets bJoiningRoom, and this timer clears it whatever became of the join,
    // so that a later update can try again.
    callLater(10, [this] { ResetJoinRoom(); });
    if (itemsList.empty()) SetupRoomInfos();
    // The first tier of the wanted environment is taken; if there is none, nothing is joined.
    for (auto& tier : itemsList)
        if (tier.environmentType == environmentType) {
            roomInfo = tier;
            return run(JoinRoomBehaviour());
        }
}

void AIGameController::ResetJoinRoom() {
    bJoiningRoom = false;
    Notices::Toast("Resetting Join Room");
}

// Whoever awaits this waits for the pause and the sending of the request, not for its answer.
Routine AIGameController::topUp(const char* what, std::int64_t amount) {
    co_await seconds(5);
    const std::string currency(what);
    Notices::Toast("Adding " + currency);
    OV_Player::AddValues("me", {"ai_low_" + currency, nameOf(GlobalVariables::gameType), currency}, currency, amount)
        .letGo();
}

void AIGameController::Accompany(const std::string& room, const Properties& properties) {
    // Tests and sets in one step: a call during another join is dropped before it can change the
    // game type or the room.
    if (std::exchange(bJoiningRoom, true)) return;
    GlobalVariables::gameType = gameType = PhotonUtility::GetGameType(properties);
    parse(PhotonUtility::ParseString(properties, PhotonEnums::Room::Environment), environmentType);
    GlobalVariables::environment = environmentType;
    const bool bGems = PhotonUtility::ParseString(properties, PhotonEnums::Room::BetType) == "gems";
    // roomInfo was emptied above, so the other currency stays at its default. JoinRoomBehaviour
    // tells gems from coins by whether gems is above zero.
    roomInfo = {};
    (bGems ? roomInfo.gems : roomInfo.coins) = PhotonUtility::ParseInt(properties, PhotonEnums::Room::MinimumBet);
    calledTo = room;
    callLater(10, [this] { ResetJoinRoom(); });
    run(JoinRoomBehaviour());
}

Routine AIGameController::JoinRoomBehaviour() {
    Notices::Veil();
    bJoiningRoom = true;
    if (rooms().inRoom()) {
        co_await seconds(2);
        Notices::Toast("Leaving Room");
        rooms().leave();
    }
    if (!rooms().connected()) run(ReconnectBehaviour());

    const bool bGems = roomInfo.gems > 0;
    const std::int64_t price = bGems ? roomInfo.gems : roomInfo.coins;
    // At least 20 stakes must be on the balance: a stake of 5000 credits needs 100000 if
    // stakesToEnter is not above 20. Whoever has less is given 1500000, or the required sum where
    // that is more, such as 2000000 for a stake of 100000.
    const std::int64_t required = price * std::max(game().stakesToEnter, 20);
    GlobalVariables::MinBetAmount = price;
    GlobalVariables::bIsCoins = !bGems;
    const auto& player = GlobalVariables::Player();
    if ((bGems ? player.gems : player.credits) < required)
        co_await topUp(bGems ? "gems" : "credits", std::max<std::int64_t>(bGems ? 2000 : 1500000, required));

    // Without a configured tier the globals stay as they were. With one, a secondary type other
    // than "tamrel" means the all-ins game.
    const auto contest = [](const std::optional<OV_RoomInfo>& tier, std::string OV_RoomInfo::*id, std::string& chosen) {
        if (!tier) return;
        GlobalVariables::gameType = tier->secondary_type == "tamrel" ? GameType::Tamrel : GameType::Tamrel_AllIns;
        GlobalVariables::secondary_type = tier->secondary_type;
        chosen = (*tier).*id;
    };
    auto& configurations = the<MyConfigurationsManager>();
    if (GlobalVariables::environment == EnvironmentType::Tournament)
        contest(configurations.GetTournamentRoomInfo(), &OV_RoomInfo::tournament_id, GlobalVariables::tournament_id);
    if (GlobalVariables::environment == EnvironmentType::ClanWar)
        contest(configurations.GetClanWarRoomInfo(), &OV_RoomInfo::clanwar_id, GlobalVariables::clanwar_id);
    the<PhotonRoomInfoManager>().InitialiseCardGameScripts();
    Notices::Toast("Joining random Room");
    auto& finder = the<RoomInfoManager>();
    // Taken and emptied in one step, so that the next join looks for a random room unless
    // Accompany names one again.
    const auto room = std::exchange(calledTo, {});
    room.empty() ? finder.JoinRandomRoom(GlobalVariables::environment, bGems, required) : finder.JoinRoom(room);
}

// ---- the connection

void AIGameController::PlayerReconnectToPhoton() {
    // Nothing is counted here as it is for the bot: the first update that finds the service down
    // reconnects.
    if (!rooms().connected()) run(ReconnectBehaviour());
}

Routine AIGameController::ReconnectBehaviour() {
    Notices::Toast("ID_Reconnecting");
    Notices::Busy();
    co_await seconds(2);
    the<MenuPhotonNetworkManager>().Connect();
}
