/*
 * Takes guests from a new phone to a seat in the room "table", one after the other. joins() goes
 * step by step: a job on the phone starts something, and waitsUntil() holds the test until it has
 * happened, because the next step builds on it. The login has to be through before its access
 * token opens the connection, and the room entered before its screen is set up.
 */
#include "tests/table/People.h"

#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonRoomInfoManager.h"
#include "client/table/InGameHUDMenu.h"

People::People(int count, GameType game) : game_(game) {
    for (int i = 0; i < count; ++i) joins();
}

void People::joins() {
    auto& phone = *phones_.emplace_back(std::make_unique<Phone>(stage_));
    phone.waits(0.5);
    phone.does([] { OV_Auth::LoginAsGuest({}, true).letGo(); });
    phone.waitsUntil([] { return OV_User::LoggedIn(); });
    phone.does([] { rooms().connect(OV_Profile::AccessToken(), "1"); });
    phone.waitsUntil([] { return rooms().connected(); });
    // The new phone is already in the list, so a size of 1 means the first one, who makes the
    // room; later ones join it by name.
    const bool first = phones_.size() == 1;
    phone.does([first, game = game_] {
        GlobalVariables::gameType = game;
        GlobalVariables::environment = EnvironmentType::Yangon;
        GlobalVariables::bIsCoins = true;
        GlobalVariables::MinBetAmount = 1000;
        PhotonRoomInfoManager::instance()->InitialiseCardGameScripts();
        if (!first) return rooms().join("table");
        using Room = PhotonEnums::Room;
        RoomOptions options;
        options.properties = {{Room::Slots, std::vector<bool>(6)}, {Room::BetType, std::string("credits")}};
        rooms().create("table", options);
    });
    phone.waitsUntil([] { return rooms().inRoom(); });
    phone.does([] {
        auto* screen = InGameHUDMenu::instance();
        screen->ActivateMenu();
        screen->SetupMenu();
        PhotonNetworkManager::instance()->PrepareGame();
    });
    phone.waitsUntil([] { return PhotonNetworkManager::instance()->bAvaterAssigned; });
}
