#include <gtest/gtest.h>

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/rooms/MenuPhotonNetworkManager.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_Pause.h"
#include "client/table/Box_RoundRestart.h"
#include "tests/support/Table.h"

// Every way off a table ends outside it, once, and the next table can be joined at once.
class Leaving : public testing::TestWithParam<const char*> {};

static bool hasLeft() { return !rooms().inRoom() && !GlobalVariables::bInGame && !PhotonNetworkManager::instance(); }

static void leave(Table& tables, const std::string& how) {
    auto& phone = tables[0];
    if (how == "alone") return phone.does([] { Box_Pause::instance()->onQuitGame(); });
    if (how == "twice at once")
        return phone.does([] {
            auto* pause = Box_Pause::instance();
            pause->run(pause->LoadMenu(1, false));
            pause->run(pause->LoadMenu(0, false));
        });
    if (how == "armed")
        return phone.does([] {
            GlobalVariables::bQuitOnNextRound = true;
            Box_RoundRestart::instance()->Show();
        });
    if (how == "closed")
        return phone.does([] {
            PhotonUtility::SetPlayerProperties(rooms().me(), PhotonEnums::Player::Role, "admin");
            PhotonNetworkManager::instance()->CloseRoomAndKickPlayers();
        });
    if (how == "connection lost") {
        phone.losesConnection();
        phone.waits(12);
        return phone.losesConnection(false);
    }
    if (how == "signed out") return phone.does([] { Box_Pause::instance()->LogoutAndGoToMenu(); });
}

TEST_P(Leaving, EndsOutsideAndLeadsToTheNextTable) {
    const std::string how = GetParam();
    Table tables(1);
    tables.sits(0, 0);
    leave(tables, how);
    tables[0].waitsUntil(hasLeft);
    tables.waits(3);
    tables[0].does([&] {
        EXPECT_TRUE(hasLeft());
        EXPECT_FALSE(GlobalVariables::bQuitOnNextRound);
        EXPECT_EQ(OV_Profile::AccessToken().empty(), how == "signed out");
    });
    if (how == "signed out") return;
    tables[0].does([] { MenuPhotonNetworkManager::instance()->Connect(); });
    tables[0].waitsUntil([] { return rooms().state() == RoomClient::State::InLobby; });
    tables.sits(0, 0);
    EXPECT_GE(tables.seat(0), 0);
}

INSTANTIATE_TEST_SUITE_P(, Leaving,
                         testing::Values("alone", "twice at once", "armed", "closed", "connection lost", "signed out"));
