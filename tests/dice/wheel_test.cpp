/*
 * Turns the prize wheel on a simulated phone and follows the free spins, the charge and the prize.
 * A spin is charged before the wheel moves; the prize is then kept in a stored list of what is
 * owed and paid when the wheel has come to rest, or by ResumePayments if the player has left it.
 * The fixture signs a guest in and opens the box, so its tests begin with one spin at hand. Time
 * is not waited for but skipped by moving the clocks.
 */
#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Auth.h"
#include "client/payments/OV_IAPManager.h"
#include "client/table/Box_Spin.h"
#include "client/table/ChooseControll.h"
#include "client/table/JackpotItem.h"
#include "client/ui/MainMenuManager.h"
#include "engine/storage/list.h"
#include "tests/support/Phone.h"

class Wheel : public testing::Test {
protected:
    Wheel() {
        phone.does([] { OV_Auth::LoginAsGuest().letGo(); });
        phone.waits(2);
        phone.settlesIn();
        opens();
    }
    // Moves the clock of the stage and the start of the client by the same time. It gets later,
    // yet the client has not been running any longer, as when a phone has slept.
    void opensAfter(std::chrono::minutes time) {
        phone.stage().skipped += time;
        phone.does([=] { client().startedAt += time; });
        opens();
    }
    void opens() {
        phone.does([] { Box_Spin::instance()->Show(); });
        phone.waits(2);
    }
    int spins() {
        return phone.does([] { return PlayerExtensions::SpinsLeft(GlobalVariables::Player()); });
    }
    // The list lies beside the data folder of the client, not in it. An empty array means that
    // nothing is owed.
    Json owed() {
        return phone.does([] { return readList(std::filesystem::path(client().dataFolder).parent_path() / "prizes"); });
    }
    int chances() {
        return phone.does([] { return PlayerExtensions::SpinChances(GlobalVariables::Player()); });
    }
    Phone phone;
};

TEST_F(Wheel, GrantsOneSpinAPeriod) {
    EXPECT_EQ(spins(), 1);
    opens();
    EXPECT_EQ(spins(), 1);
    // 18 hours and 50 minutes are not enough, and 10 more make the 19 hours after which the next
    // spin is due.
    opensAfter(std::chrono::minutes(18 * 60 + 50));
    EXPECT_EQ(spins(), 1);
    opensAfter(std::chrono::minutes(10));
    EXPECT_EQ(spins(), 2);

    phone.losesConnection();
    opensAfter(std::chrono::hours(19));
    // Without a line nothing is granted, though the time has come.
    EXPECT_EQ(spins(), 2);
    phone.losesConnection(false);
    phone.waits(10);
    EXPECT_EQ(spins(), 3);  // without opening it again
}

TEST_F(Wheel, ItsClockGoesOnWhileThePhoneSleeps) {
    // Unlike opensAfter(), this does not open the box again: the one that is open has to correct
    // its countdown itself.
    phone.stage().skipped += std::chrono::hours(17);
    phone.does([] { client().startedAt += std::chrono::hours(17); });
    phone.waits(2);
    EXPECT_LT(phone.does([] { return Box_Spin::instance()->remainingSecs; }), 3600);
}

TEST_F(Wheel, PaysThePrizeBelowThePointerOnce) {
    phone.does([] { Box_Spin::instance()->onSpin(); });
    phone.waits(5);
    // Taken while the wheel turns, with the spin paid and the prize still to come, so that later
    // differences are the prize alone.
    const auto before = phone.player();
    EXPECT_EQ(PlayerExtensions::SpinsLeft(before), 0);
    EXPECT_EQ(chances(), 1);
    phone.does([] { the<OV_IAPManager>().ResumePayments(); });  // a line that comes back has all paid that is owed
    phone.waits(2);
    EXPECT_EQ(phone.player().toJson(), before.toJson());
    EXPECT_EQ(spins(), 0);
    phone.waits(4.5);
    phone.picture("jackpot");
    phone.waits(3.5);
    phone.does([&] {
        const auto& now = GlobalVariables::Player();
        const auto* item = Box_Spin::instance()->Choose->ItemBelow();
        // Gives the amount for the type that lies below the pointer and 0 for others. With 5 gems
        // below it, gems must have grown by 5 while coins and spins stay as they were.
        const auto won = [&](JackpotItemType type) { return item->jackpotItemType == type ? item->amount : 0; };
        EXPECT_EQ(now.gems - before.gems, won(JackpotItemType::Gems));
        EXPECT_EQ(now.credits - before.credits, won(JackpotItemType::Coins));
        EXPECT_EQ(PlayerExtensions::SpinsLeft(now), won(JackpotItemType::Spin));
    });
}

TEST_F(Wheel, StandsStillWhenTheChargeIsRefused) {
    phone.stage().services.instead = [](int, const WebRequest&) -> std::optional<BackEnd::Answer> {
        return BackEnd::Answer{500, "{}"};
    };
    phone.does([] { Box_Spin::instance()->onSpin(); });
    phone.waits(5);
    phone.does([] {
        EXPECT_EQ(Box_Spin::instance()->BackSpin->rotation, 0);
        EXPECT_TRUE(Box_Spin::instance()->btnSpin->btnMain->interactable);
    });
}

TEST(TwoPhones, HaveOneFreeSpin) {
    Stage stage;
    Phone phone(stage, {.device = "his"}), tablet(stage, {.device = "his"});
    for (auto* one : {&phone, &tablet}) {
        one->signsIn();
        one->does([] { the<Box_Spin>().Show(); });
        one->waits(2);
    }
    // Both boxes were opened before either phone turned its wheel, so the second one may still
    // believe in a spin that is gone. It must end at 0 and not below.
    for (auto* one : {&phone, &tablet}) {
        one->does([] { the<Box_Spin>().onSpin(); });
        one->waits(2);
        EXPECT_EQ(PlayerExtensions::SpinsLeft(one->player()), 0);
    }
}

TEST_F(Wheel, DoesNotTurnForWhoHasClosedIt) {
    phone.losesConnection();
    phone.does([] { Box_Spin::instance()->onSpin(); });
    phone.waits(1);
    phone.does([] { Box_Spin::instance()->onBack(); });
    phone.waits(1);
    phone.losesConnection(false);
    phone.waits(20);
    // The charge could not go out before he closed the box, so when the line returns the wheel
    // must stay still and the spin must remain his.
    EXPECT_EQ(phone.does([] { return Box_Spin::instance()->BackSpin->rotation; }), 0);
    EXPECT_EQ(spins(), 1);
}

// Whatever takes him away from it.
TEST_F(Wheel, PaysWhoHasLeftItTurning) {
    const std::pair<const char*, void (*)()> ways[] = {
        {"closes it", [] { Box_Spin::instance()->onBack(); }},
        {"goes to another screen", [] { the<MainMenuManager>().CreateMenu(MenuType::TournamentMenu); }},
        {"signs out", [] { OV_Auth::Logout().letGo(); }},
    };
    for (auto& [what, leaves] : ways) {
        SCOPED_TRACE(what);
        phone.gets("gems", 10);
        phone.waits(1);
        phone.does([] { Box_Spin::instance()->onSpin(); });
        phone.waits(3);
        // The prize is on the list before he leaves, which is what lets it be paid later.
        EXPECT_NE(owed(), Json::array());
        phone.does([&] { leaves(); });
        phone.waits(12);
        // One of the ways signs him out, and what is owed can be settled only after he is back.
        if (!phone.does([] { return OV_User::LoggedIn(); })) phone.does([] { OV_Auth::LoginAsGuest().letGo(); });
        phone.waits(5);
        phone.does([] { the<OV_IAPManager>().ResumePayments(); });
        phone.waits(2);
        EXPECT_EQ(owed(), Json::array());
        phone.does([] { the<MainMenuManager>().CreateMenu(MenuType::MainMenu); });
        phone.waits(1);
        opens();
    }
}

TEST_F(Wheel, OnlyTheRareStopReachesThePhoneBill) {
    phone.does([] {
        auto& box = *Box_Spin::instance();
        // 1440 is four full turns, so the offset alone decides what lies below the pointer. Offset
        // 10 must show Bill1000 and offset 30 must not; 15 to 29 are passed over, and nothing is
        // demanded there.
        for (int offset = 5; offset < 345; ++offset) {
            if (offset == 15) offset = 30;
            box.BackSpin->rotation = static_cast<float>(1440 - offset);
            const auto* item = box.Choose->ItemBelow();
            ASSERT_TRUE(item);
            EXPECT_EQ(item->jackpotItemType == JackpotItemType::Bill1000, offset < 15) << offset;
        }
    });
}
