/*
 * Prepares a bot and steers it while it waits. botFor makes the folder, the account and the file
 * of orders, then returns the options for startGame. The other three functions work on the running
 * game: one tells whether the bot is free, one sends it to a table, one lets it go.
 */
#include "client/Bots.h"

#include <filesystem>
#include <fstream>

#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/AIGameController.h"
#include "client/table/Box_Pause.h"
#include "engine/storage/json.h"
#include "online/backend/Accounts.h"
#include "online/backend/Catalogue.h"

static const char* const names[] = {"Aung Aung", "Su Su", "Ko Htet", "Thiri", "Min Thu", "Hnin Hnin", "Zaw Zaw", "May"};

GameOptions botFor(BackEnd& backEnd, const std::string& folder, int number, const std::string& game,
                   const std::string& place) {
    // Makes the folder itself as well as files within it; the password and the orders are written
    // there next.
    std::filesystem::create_directories(folder + "/files");
    const std::string account = Accounts::nameOfBot(number), password = keptSecret(folder + "/password");
    Accounts::State state;
    // The eight names repeat: number 9 gets the one at index 1, as number 1 does. The account's
    // own name is made from the number.
    state.name = names[static_cast<std::size_t>(number) % std::size(names)];
    state.credits = 2'000'000;
    state.gems = 5000;
    state.isBot = true;
    Accounts(backEnd).ofName(account, password, state);

    // Four play at a table for five: one seat stays free.
    const Json orders{{"players_to_check_in", game.empty() ? 0 : 4},
                      {"players_to_check_out", game.empty() ? 99 : 4},
                      {"bundle_code", settings("application")["bundle_code_android"]},
                      {"username", account},
                      {"password", password},
                      {"use_multiple_account", false},
                      {"game_type", game},
                      {"environment_type", place}};
    // The stream is a temporary that closes at the end of this statement, before the options are
    // handed back.
    std::ofstream(folder + "/files/config.json") << orders;

    GameOptions options;
    options.folder = folder;
    options.deviceId = account;
    options.firstScene = "Menu";
    options.bot = true;
    options.durable = false;
    return options;
}

bool waitsInHub() {
    return OV_User::LoggedIn() && rooms().connected() && !rooms().inRoom() && !GlobalVariables::bInGame;
}
void joinTable(const std::string& room, const Properties& properties) {
    if (auto* bot = AIGameController::instance()) bot->Accompany(room, properties);
}
void leaveTable() {
    auto* pause = Box_Pause::instance();
    // Once bQuitOnNextRound is set, a further call does nothing.
    if (pause && !GlobalVariables::bQuitOnNextRound) pause->onQuitGame();
}
