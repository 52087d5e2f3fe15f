#include <gtest/gtest.h>

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/cards/AvaterCard.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/rooms/Box_WaitingNextRound.h"
#include "client/rooms/MenuPhotonNetworkManager.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_DiceBet.h"
#include "client/table/Box_Emojis.h"
#include "client/table/Box_MyAvater.h"
#include "client/table/Box_Pause.h"
#include "client/table/Box_RoundRestart.h"
#include "client/table/Chip.h"
#include "client/table/ChipsManager.h"
#include "client/table/DiceManager.h"
#include "client/variants/Box_TamrelRaise.h"
#include "tests/support/Table.h"
#include "tests/variants/CardTable.h"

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
    if (how == "closed") return phone.does([] { PhotonNetworkManager::instance()->CloseRoomAndKickPlayers(); });
    if (how == "connection lost") {
        phone.losesConnection();
        phone.waits(12);
        return phone.losesConnection(false);
    }
    if (how == "too poor")
        return phone.does([] {
            GlobalVariables::MinBetAmount = 1'000'000;
            Box_RoundRestart::instance()->Show();
        });
    if (how == "session over") {
        auto& instead = tables.stage.services.instead;
        instead = [](int, const WebRequest&) { return BackEnd::Answer{401, "{}"}; };
        phone.does([] { OV_Player::GetPlayerInfo().letGo(); });
        phone.waits(0.2);
        instead = nullptr;
        return;
    }
    if (how == "signed out") return phone.does([] { Box_Pause::instance()->LogoutAndGoToMenu(); });
}

static int refunds(Table& tables) {
    const auto ledger = tables.stage.services.backEnd.ledger();
    return int(std::ranges::count_if(
        ledger, [](auto& p) { return p.type == "credits" && p.reason_primary == "refund_temporary_credits"; }));
}

TEST_P(Leaving, EndsOutsideAndLeadsToTheNextTable) {
    const std::string how = GetParam();
    const bool bSignedOut = how == "signed out" || how == "session over";
    Table tables(1, GameType::Tamrel_AllIns);  // which gives back a stake
    tables.stage.services.rooms.standingOf = [](auto&) { return RoomService::Standing{"", "admin"}; };
    tables[0].does([] { rooms().disconnect(); });
    tables.connects(0);
    tables.sits(0, 0);
    tables[0].taps("btnStore");  // of no use to who has to sign in
    leave(tables, how);
    tables[0].waitsUntil(hasLeft);
    tables.waits(3);
    tables[0].does([&] {
        EXPECT_TRUE(hasLeft());
        EXPECT_FALSE(GlobalVariables::bQuitOnNextRound);
        EXPECT_EQ(OV_Profile::AccessToken().empty(), bSignedOut);
    });
    EXPECT_TRUE(tables[0].seesObject(bSignedOut ? "btnLoginGuest" : "btnTamrel"));
    EXPECT_EQ(refunds(tables), 1);
    if (bSignedOut) {
        tables[0].signsIn();
        tables[0].taps("btnStore");
        return tables[0].waitsToSee("25 Gems");
    }
    tables[0].does([] { MenuPhotonNetworkManager::instance()->Connect(); });
    tables[0].waitsUntil([] { return rooms().state() == RoomClient::State::InLobby; });
    tables.sits(0, 0);
    EXPECT_GE(tables.seat(0), 0);
}

INSTANTIATE_TEST_SUITE_P(, Leaving,
                         testing::Values("alone", "twice at once", "armed", "closed", "connection lost", "too poor",
                                         "signed out", "session over"));

// In a round the wish waits for its end, and can be taken back.
TEST(LeavingATable, ARoundIsPlayedToItsEnd) {
    CardTable table(3, 10000);
    table.whenAsked = [&](int i) { table[i].does([] { Box_TamrelRaise::instance()->onAccept(); }); };
    const auto asksToLeave = [&] {
        return table[1].does([] {
            Box_Pause::instance()->onQuitGame();
            return GlobalVariables::bQuitOnNextRound;
        });
    };
    table.nextAsked();
    table[1].does([] { the<Box_WaitingNextRound>().onLeaveGame(); });  // while he waited
    table[1].taps("btnEnter");
    EXPECT_FALSE(asksToLeave());
    EXPECT_TRUE(asksToLeave());
    EXPECT_FALSE(asksToLeave());
    table.waitsUntil([&] { return table.rounds == 1; }, 200);
    table.nextAsked();
    EXPECT_EQ(table.table.people(0), 3);
    EXPECT_TRUE(asksToLeave());
    table.waitsUntil([&] { return table.rounds == 2; }, 200);
    EXPECT_EQ(table.table.people(0), 3);
    table.here[1] = false;
    table.nextAsked();
    EXPECT_EQ(table.table.people(0), 2);
    EXPECT_TRUE(table[1].does(hasLeft));
}

// Before the round that was counted down. Whoever comes then is not to wait until the table counts as idle.
TEST(LeavingATable, TheOneWhoStaysPlaysWithTheNext) {
    const auto countsDown = [] { return Box_RoundRestart::instance()->bActive; };
    // Who comes at once is there before the other has got up, and may be the master then.
    for (auto [game, later] : {std::pair{GameType::Tamrel, 2.},
                               {GameType::ShanKoeMee, 2.},
                               {GameType::ShanKoeMee, 0.},
                               {GameType::KoeMee, 2.}}) {
        SCOPED_TRACE(nameOf(game));
        Table tables(3, game);
        tables.sits(0, 1);
        tables[1].does([] { GlobalVariables::bQuitOnNextRound = true; });
        tables[0].waitsUntil(countsDown, 15);
        tables.waits(later);
        tables.sits(2, 2);
        tables[2].waitsUntil(countsDown, 10);
    }
}

// The table has not missed him yet. At the next one he would never count again, and as its master start no round.
TEST(LeavingATable, ALateCountdownDoesNotStay) {
    Phone phone;
    phone.does([] { Box_RoundRestart::instance()->Show(); });
    phone.waits(1);
    phone.does([] {
        Box_RoundRestart::instance()->Stop();
        Box_RoundRestart::instance()->Show();
    });
    phone.waits(1);
    EXPECT_FALSE(phone.does([] { return Box_RoundRestart::instance()->bActive; }));
}

TEST(LeavingATable, TwentyTablesLeaveNothingBehind) {
    Table tables(1);
    const auto things = [&] {
        return tables[0].does([] {
            int count = 0;
            std::vector<const SceneObject*> open{&client().root};
            while (!open.empty()) {
                auto* o = open.back();
                open.pop_back();
                count += 1 + int(o->components().size());
                for (auto& child : o->children()) open.push_back(child.get());
            }
            return count;
        });
    };
    int early = 0;
    for (int i = 0; i < 20; ++i) {
        tables.sits(0, 0);
        tables.waits(1);
        tables[0].does([] { PhotonNetworkManager::LeaveTable(); });
        tables[0].waitsUntil(hasLeft);
        tables.waits(2);
        tables.connects(0);
        if (i == 2) early = things();  // lists keep what they have once made
    }
    EXPECT_EQ(things(), early);
}

// His line is lost in somebody's throw, while he chooses a face and chips fly.
TEST(LeavingATable, NothingOfItLiesOnTheNextScreens) {
    Table tables(2, GameType::DiceTraditional);
    tables.sits(0, 1);
    tables[0].waitsUntil([] { return Box_DiceBet::instance()->bActive; }, 60);
    tables[1].does([] { Box_Emojis::instance()->Show(); });
    tables[0].taps("btnRoll");
    tables.waits(0.5);
    tables[1].does([] {
        auto& chips = the<ChipsManager>();
        chips.run(chips.CreateChips({}, 1, 3'850'000, false));
    });
    tables.waits(1.5);
    tables[1].does([] { the<ChipsManager>().RemoveChips({}, 2'000'000, false); });
    const auto isSeen = [] {
        for (auto* chip : client().root.below<Chip>(false))
            if (chip->object().active()) return true;
        return DiceManager::instance()->tray->active() || Box_Emojis::instance()->IsOpen();
    };
    EXPECT_TRUE(tables[1].does(isSeen));
    tables[1].losesConnection();
    tables[1].waitsUntil(hasLeft);
    tables.waits(3);
    EXPECT_FALSE(tables[1].does(isSeen));
}

// The other one has gone, and the table begins to wait for somebody else just while he gets up, too.
TEST(LeavingATable, NobodyIsAwaitedAtTheHub) {
    Table tables(2);
    tables.sits(0, 1);
    tables[1].does([] { PhotonNetworkManager::LeaveTable(); });
    tables[0].waitsUntil([] { return rooms().players().size() == 1; });
    tables.waits(1.9);
    tables[0].does([] { PhotonNetworkManager::LeaveTable(); });
    tables[0].waitsUntil(hasLeft);
    tables.waits(1);
    EXPECT_FALSE(tables[0].sees("Waiting for other players"));
}

// His line is lost while he holds cards. At the next table they would lie there as his own until a round ends.
TEST(LeavingATable, TheHandIsNotTakenAlong) {
    CardTable table(3, 10000);
    const auto cardsHeld = [] {
        int held = 0;
        for (auto* card : the<Box_MyAvater>().avaterCard->cards) held += card->present();
        return held;
    };
    table.nextAsked();
    EXPECT_EQ(table[1].does(cardsHeld), 2);
    table[1].losesConnection();
    table[1].waitsUntil(hasLeft);
    EXPECT_EQ(table[1].does(cardsHeld), 0);
}
