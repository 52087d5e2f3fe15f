/*
 * Exercises client classes that the game's screens leave idle: requests, experience levels,
 * records read from JSON and a side menu. The request test puts its own function in place of the
 * back end and compares where each request goes. The level and record tests compare plain results,
 * while the menu test builds a bar, lets time pass and taps an entry.
 */
#include <gtest/gtest.h>

#include "client/core/GameRule.h"  // nothing in the game makes one
#include "client/core/OV_Configuration.h"
#include "client/core/OV_UnitTesting.h"
#include "client/leftovers/OV_Achievement.h"
#include "client/leftovers/OV_Character.h"
#include "client/leftovers/OV_DealerGameRound.h"
#include "client/leftovers/OV_GameSession.h"
#include "client/leftovers/OV_MediaContent.h"
#include "client/leftovers/OnlinePlayerProfile.h"
#include "client/leftovers/ProfileManager.h"
#include "client/leftovers/UI_SliderBar.h"
#include "tests/support/Phone.h"
#include "tests/ui/Diary.h"

// Requests that no screen sends: where each would go.
TEST(Leftovers, AskTheBackEndByTheirPaths) {
    Phone phone;
    std::string asked;
    phone.stage().services.instead = [&](int, const WebRequest& request) {
        // Keeps what lies between /v1 and the question mark, so an address ending in
        // /v1/video_groups/g?x=1 gives /video_groups/g. Without a question mark, find returns npos
        // and substr takes all the rest.
        const auto path = request.url.find("/v1") + 3;
        asked = request.method + " " + request.url.substr(path, request.url.find('?') - path);
        // Answering here keeps the request from going on to the usual back end.
        return BackEnd::Answer{200, "{}"};
    };
    const Paging list{"index", "asc", 0, 10, ""};
    // The expected method and path stand beside a function that makes the request. Nothing is sent
    // while the table is built; the functions are called one by one below.
    const std::pair<const char*, std::function<Task<WebRequest>()>> requests[] = {
        {"GET /configurations/game", [] { return OV_Configuration::GetConfiguration("game"); }},
        {"GET /unit_tests/public/ip", [] { return OV_UnitTesting::GetPublicIP(); }},
        {"GET /video_contents", [&] { return OV_VideoContent::GetVideoContents(list); }},
        {"GET /video_contents/video_groups/g", [&] { return OV_VideoContent::GetVideoContentsFromGroup("g", list); }},
        {"GET /video_groups/g", [] { return OV_VideoGroup::GetVideoGroupDetails("g"); }},
        {"GET /audio_contents/a", [] { return OV_AudioContent::GetAudioContentDetails("a"); }},
        {"GET /audio_groups", [&] { return OV_AudioGroup::GetAudioGroups(list); }},
        {"GET /secodnary_categories", [&] { return OV_Category::GetSecondaryCategories(list); }},
        {"POST /achievements/a/claim",
         [] {
             return OV_Achievement::ClaimAchievement("a", {"", "", ""});
         }},
        {"POST /achievements/reset", [] { return OV_Achievement::ResetAchievements(); }},
        {"POST /characters/c/buy",
         [] {
             return OV_Character::BuyCharacter("c", {"", "", ""}, "gems");
         }},
        {"POST /downloadable_contents/d/me", [] { return OV_DownloadableContent::AddDownloadableContent("d"); }},
        {"POST /dealer_game_rounds/refunds",
         [] {
             return OV_DealerGameRound::CheckRefundsForGameRound("r", {"", "", ""});
         }},
        {"POST /dealer_game_rounds/players/p/mark_as_refunded",
         [] { return OV_DealerGameRound::MarkAsRefundedForGameRound("r", "p"); }},
    };
    for (auto& [path, send] : requests) {
        // The task is let go and not awaited, so the wait after it gives the request time to
        // arrive. As asked keeps its last value and the paths all differ, a request that is never
        // sent shows up as the path before it.
        phone.does([&send = send] { send().letGo(); });
        phone.waits(0.2);
        EXPECT_EQ(asked, path);
    }
}

TEST(Leftovers, LevelsGrowWithExperience) {
    Phone phone;
    phone.does([] {
        // Level 1 spans 1100 points and each further level 200 more, up to level 99. A bound still
        // belongs to the lower level: 1100 is level 1 with 0 missing, while 1101 is level 2, whose
        // bound is 1100 + 1300 = 2400, so 1299 are missing. Experience below zero adds to what is
        // missing. Past the last bound of 1,079,100 the level stays 99 and the missing amount
        // turns negative: 1,079,100 - 2,000,000 = -920,900.
        const struct {
            double experience;
            int level;
            double missing, span;
        } cases[] = {{0, 1, 1100, 1100},
                     {-5, 1, 1105, 1100},
                     {1100, 1, 0, 1100},
                     {1101, 2, 1299, 1300},
                     {2'000'000, 99, -920'900, 20'700}};
        for (auto& c : cases) {
            // A new profile for each case, so no value is left over from the one before.
            SProfile profile;
            ProfileUtility::GetProfileDetails(c.experience, profile);
            EXPECT_EQ(profile.curlevel, c.level);
            EXPECT_EQ(profile.xpToNextLvl, c.missing);
            EXPECT_EQ(profile.totalXPToNextLvl, c.span);
        }
    });
}

TEST(Leftovers, RecordsAreRead) {
    Client client;
    const auto rounds = parseJson(R"({"me": {"score": 3}, "Aye": {"score": 7}, "Hla": {"score": 5}})");
    EXPECT_EQ(OV_GameSession::GetRoundData(rounds, "Hla").score, 5);
    // Two others have played, and the result is Aye's 7, not Hla's 5. Aye is both the first in the
    // text and the higher score, so this does not settle which of the two decides.
    EXPECT_EQ(OV_GameSession::GetOtherPlayerRoundData(rounds, "me").score, 7);
    // A player without a record gives a score of 0 and no error.
    EXPECT_EQ(OV_GameSession::GetRoundData(rounds, "nobody").score, 0);

    // Only three fields are given; reading must cope with the others being absent.
    const OnlinePlayerProfile profile(parseJson(
        R"({"tank_bodies": [true, false], "upgrade_special_weapon_rpm": [1, 2], "tank_body_type": "light"})"));
    EXPECT_EQ(profile.tank_bodies, (std::vector<bool>{true, false}));
    EXPECT_EQ(profile.upgrade_special_weapon_rpm, (std::vector<std::int32_t>{1, 2}));
    EXPECT_EQ(profile.tank_body_type, "light");
}

TEST(Leftovers, ASideMenuCallsWhatItsEntriesSay) {
    Phone phone;
    phone.does([] {
        auto& diary = buildText(client().root, "<Diary/>");
        auto& bar = build(*client().scene()->child(0), "UI_SliderBar").need<UI_SliderBar>();
        // The entry holds only the name of a method, onPressed, and the listener is the object on
        // which it is called. The Diary stays in the scene, so the pointer is still good when the
        // tap comes.
        bar.listener = &diary;
        bar.AddItem(0,
                    MoreItemInfo(parseJson(R"({"title": "Say it", "onClicked": "onPressed", "icon": "Microphone"})")));
    });
    phone.waits(0.2);
    // Looked up anew, because bar was local to the earlier call. The slider has to be shown, and
    // given time to move, before its entry can be tapped.
    phone.does([] { client().root.below<UI_SliderBar>()[0]->ShowSlider(0.1f); });
    phone.waits(1);
    // The icon's name is turned into a sprite name: Microphone becomes icon-microphone.
    EXPECT_EQ(phone.does([] { return client().root.below<MoreItem>()[0]->imgIcon->sprite; }), "icon-microphone");
    phone.taps("Say it");
    // The Diary's word proves that the tap went through the entry to the listener's method.
    EXPECT_EQ(phone.does([] { return client().root.below<Diary>()[0]->read(); }), "pressed");
}
