/*
 * Follows the app through its start: from the splash screen to the menu, once more after a
 * restart, without a connection, and with a wrong clock. The Phone runs the client, and the tests
 * wait for a scene, an object or a text to appear instead of counting frames. What is saved
 * outlives restarts(), which is how a first start is told from a later one.
 */
#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/core/OV_Profile.h"
#include "client/core/PlayerProfile.h"
#include "engine/interface/layouts.h"
#include "tests/support/Phone.h"

// Empty while there is no scene, so it can be asked at any moment of a change.
static std::string sceneName() { return client().scene() ? client().scene()->name : ""; }

TEST(Start, LeadsThroughTheSplashScreenAndWipesOnlyTheFirstTime) {
    Phone phone({.scene = "PreSplashMenu"});
    phone.does([] { OV_Profile::CurAds = 3; });  // left by somebody who never started the app
    phone.waitsUntil([] { return sceneName() == "SplashMenu"; });
    EXPECT_TRUE(phone.sees("Tamrel"));
    phone.waitsUntil([] { return sceneName() == "Menu"; });
    phone.does([] {
        for (auto& problem : layoutProblems()) EXPECT_FALSE(problem.starts_with("SplashMenu")) << problem;
        // The 3 is gone after the first start; the 4 set below must outlive the second one.
        EXPECT_EQ(OV_Profile::CurAds, 0);
        EXPECT_FALSE(PlayerProfile::LifeStartTime().empty());
        OV_Profile::CurAds = 4;
    });
    phone.restarts();
    phone.waitsUntil([] { return sceneName() == "Menu"; });
    phone.does([] { EXPECT_EQ(OV_Profile::CurAds, 4); });
}

TEST(Start, ManagedResourcesOutliveTheScene) {
    Phone phone;
    const auto resources = [] { return client().root.find("MyManagedResources(Clone)"); };
    phone.waits(0.2);
    // Kept as an address: after the menu is loaded again, the same object must be found, not a new
    // one of the same name.
    const auto* first = phone.does(resources);
    ASSERT_NE(first, nullptr);
    phone.does([] { loadScene("Menu"); });
    phone.waits(3);
    EXPECT_EQ(phone.does(resources), first);
}

TEST(Start, WithoutAConnectionIsMadeUpFor) {
    Phone phone;
    phone.does([] { OV_Profile::ConfigLastUpdateTime = ""; });
    // Cut before the restart, so that the start itself meets no connection.
    phone.losesConnection();
    phone.restarts();
    phone.waitsForObject("btnEnter");  // "Do you want to try again?"
    phone.losesConnection(false);
    phone.taps("btnEnter");
    phone.signsIn();
    phone.waitsForObject("btnTamrelAllIns");
}

// Whatever is signed is refused then, every ante included.
TEST(Start, AWrongDateIsTold) {
    Phone phone;
    phone.signsIn();
    phone.does([] {
        // Puts the client's clock 25 hours ahead.
        client().startedAt += std::chrono::hours(25);
        OV_Player::UpdateCustomData("me", "badge_url", "x").letGo();
    });
    phone.waitsToSee("The date of your phone is wrong", 5);
}
