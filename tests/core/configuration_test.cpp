/*
 * Checks when the client downloads its configuration, what it keeps over a restart and what it
 * answers from the contents. The fixture steps in for one address, counts the downloads and
 * replies with the status and body that the test has set. An advertising ID event prompts the
 * client to look whether a download is due, and OV_Profile::ConfigLastUpdateTime decides it.
 */
#include <gtest/gtest.h>

#include "client/core/GlobalVariables.h"
#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_Application.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "tests/support/Phone.h"

class Configuration : public testing::Test {
protected:
    Configuration() {
        // Reads status and body when a request comes, so a test can change them between two
        // starts. An empty result leaves other requests to the usual back end.
        phone.stage().services.instead = [this](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
            if (request.url.find("/combinations/home") == std::string::npos) return {};
            ++downloads;
            return BackEnd::Answer{status, body};
        };
        // The download made at start-up must be over before the time and the counter are reset, or
        // it would be counted as the test's own.
        phone.waits(3);
        phone.does([] { OV_Profile::ConfigLastUpdateTime = ""; });
        downloads = 0;
    }
    // The app keeps running; the event alone makes it check its configuration, and the short wait
    // lets the answer arrive.
    void startsAgain() {
        phone.does([] { OV_Events::FireAdvertisingIDRetrievedEvent("a phone"); });
        phone.waits(0.3);
    }

    Phone phone;
    int downloads = 0, status = 200;
    std::string body = R"({
        "game": {"game_types": {"Tamrel": {"published": true, "available_days": ["monday", "friday"]},
                                "Roulette": {"published": true, "available_days": "all"},
                                "Slot": {"published": false, "available_days": "all"}},
                 "configs": {"commision": 0.05, "bonus_credits": 700},
                 "room_infos": [{"name": "Golden", "environment_type": "Tournament", "coins": 3000000000, "published": true},
                                {"name": "Silver", "environment_type": "Tournament", "coins": 500, "published": true}],
                 "chat_packs": [{"type": "polite", "gems": 5, "messages": ["Thank you"]}]},
        "iap": {"gems": [1], "coins": [1, 2]},
        "global-settings": {"telecom_payments": [{"type": "coda", "published": true, "platforms": "android,ios", "network_codes": "mm"}]},
        "application": {"bundle_code_android": 1, "app_secret": "s", "content_key": "c"}})";
};

TEST_F(Configuration, IsDownloadedEveryFiveMinutesAndKept) {
    startsAgain();
    EXPECT_EQ(downloads, 1);
    phone.waits(4 * 60);
    startsAgain();
    EXPECT_EQ(downloads, 1);
    // With the 240 seconds before, at least 300 have now passed since the first download, so the
    // next one is due.
    phone.waits(60);
    startsAgain();
    EXPECT_EQ(downloads, 2);
    // A time that cannot be read counts as no time at all, and the configuration is fetched again.
    phone.does([] { OV_Profile::ConfigLastUpdateTime = "unreadable"; });
    startsAgain();
    EXPECT_EQ(downloads, 3);

    phone.restarts();
    phone.waits(1);
    phone.does([] {
        // Marked as fresh, so the event fetches nothing: the values below come from what was kept
        // over the restart, and the count stays at 3.
        OV_Profile::ConfigLastUpdateTime = OV_Utility::ConvertToISODate(client().utc());
        OV_Events::FireAdvertisingIDRetrievedEvent("a phone");
        auto& configuration = *MyConfigurationsManager::instance();
        int gems = 0;
        EXPECT_EQ(configuration.GetChatMessagesFromPack("polite", gems), Json({"Thank you"}));
        EXPECT_EQ(gems, 5);
        EXPECT_EQ(GlobalVariables::application->content_key, "c");
        EXPECT_FLOAT_EQ(GlobalVariables::commision, 0.05f);
        EXPECT_EQ(OV_Config::instance()->serverConfig.BonusCredits, 700);
        EXPECT_EQ(configuration.GetIAPList(ShopItemType::Gems).size(), 1u);
        EXPECT_EQ(configuration.GetIAPList(ShopItemType::Coins).size(), 2u);
        EXPECT_TRUE(configuration.IsCODAAvailable());
        EXPECT_FALSE(configuration.GetTournamentRoomInfo()->published);  // no table could hold its stake
    });
    EXPECT_EQ(downloads, 3);
}

TEST_F(Configuration, TellsTheGamesOfToday) {
    startsAgain();
    phone.does([] {
        auto& configuration = *MyConfigurationsManager::instance();
        std::string days;
        // Steps through seven days in a row, so the test gives 2, for Monday and Friday, whatever
        // weekday it is run on.
        for (int day = 0; day < 7; ++day) {
            days += configuration.bIsGameAvailable(GameType::Tamrel) ? '1' : '0';
            client().startedAt += std::chrono::hours(24);
        }
        EXPECT_EQ(std::count(days.begin(), days.end(), '1'), 2);
        EXPECT_TRUE(configuration.bIsGameAvailable(GameType::Roulette));
        EXPECT_FALSE(configuration.bIsGameAvailable(GameType::Slot));
        // Blackjack is not in the list at all, which counts the same as not published.
        EXPECT_FALSE(configuration.bIsGameAvailable(GameType::Blackjack));
    });
}

TEST_F(Configuration, IsAskedForAgainAfterAFailure) {
    // With no kept game configuration to go on with, the failed download has to be shown to the
    // player.
    phone.does([] { OV_Profile::ConfigGame = ""; });
    status = 500;
    startsAgain();
    EXPECT_TRUE(phone.sees("Server Error!"));
    EXPECT_EQ(downloads, 1);
    status = 200;
    // Leaving the error message asks again, and this time the status is 200.
    phone.taps("btnEnter");
    phone.waits(1);
    EXPECT_EQ(downloads, 2);
}
