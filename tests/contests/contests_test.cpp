/*
 * Walks through the ranking and competition menus as a player would, then plays whole rounds to
 * see their points arrive in the standings. The Rankings tests use one phone and a back end filled
 * before it signs in. The Standings tests put several phones on one Stage, so that what one phone
 * scores can be read on another. The helpers read rows from whichever RankingMenu is active, which
 * lets the same checks serve players' boards, tournaments and clan wars.
 */
#include <gmock/gmock.h>

#include "client/account/OV_Player.h"
#include "client/catalogue/OV_Clan.h"
#include "client/contests/LeaderboardsMenu.h"
#include "client/contests/OV_LevelScore.h"
#include "client/contests/TournamentMenu.h"
#include "client/core/GlobalVariables.h"
#include "client/text/Localisation.h"
#include "client/ui/MainMenuManager.h"
#include "online/backend/Accounts.h"
#include "tests/support/Phone.h"

// Moves the list up until this can be tapped.
static void scrollsTo(Phone& phone, const std::string& what) {
    // Ten drags at most, so a button that never turns up cannot keep the loop going. The wait
    // after each drag lets the list move before couldTap is asked again.
    for (int i = 0; i < 10 && !phone.couldTap(what); ++i) {
        phone.drags({540, 600}, {540, 1200});
        phone.waits(1);
    }
    phone.taps(what);
    phone.waits(2);
}

// Reads one column of the active menu; the member pointer picks rank, name or score. The result is
// empty both when there are no rows and when the active object is no RankingMenu, so check the
// size before using front() or back().
static std::vector<std::string> shown(Phone& phone, Ref<Label> LeaderboardItem::*label) {
    return phone.does([&] {
        std::vector<std::string> texts;
        auto* menu = dynamic_cast<RankingMenu*>(MainMenuManager::instance()->activeObject.get());
        if (menu)
            for (auto* row : menu->itemsList) texts.push_back((row->*label)->text);
        return texts;
    });
}

static void speaksMyanmar(Phone& phone, bool yes = true) {
    phone.does([&] { Localisation::instance()->ChangeLanguage(yes ? ELanguage::Myanmar : ELanguage::English); });
    phone.waits(0.5);
}

TEST(OldScores, AreAskedForByTheirTables) {
    Phone phone;
    phone.does([] {
        // The global ranking puts "all" in place of the country it was given, and an empty list of
        // friends leaves fb_ids out altogether instead of sending an empty text.
        const Json world = OV_LevelScore::GetRanking(ScoreType::Global, "mm", "", 3);
        EXPECT_EQ(world["country_code"], "all");
        EXPECT_FALSE(world.contains("fb_ids"));
        const Json here = OV_LevelScore::GetRanking(ScoreType::Local, "mm", "1,2", 3);
        EXPECT_EQ(here["country_code"], "mm");
        EXPECT_EQ(here["fb_ids"], "1,2");
        // The flag travels as the text "true", not as a JSON boolean.
        EXPECT_EQ(OV_LevelScore::UpdateScores(5, 1, true)["overwrite"], "true");
    });
}

class Rankings : public testing::Test {
protected:
    Rankings() {
        // Comes before signing in, so that the boards have rows from the start; in the Standings
        // tests, which leave it out, the tournament begins empty. English is set last because the
        // tests compare English texts.
        Accounts(phone.stage().services.backEnd).moveIn();
        phone.signsIn();
        speaksMyanmar(phone, false);
    }
    Phone phone;
};

TEST_F(Rankings, BothBoardsTurnTheirPages) {
    scrollsTo(phone, "btnLeaderboards");
    const auto ranks = shown(phone, &LeaderboardItem::txtRank), scores = shown(phone, &LeaderboardItem::txtScore);
    ASSERT_EQ(ranks.size(), 10u);
    EXPECT_EQ(ranks.front(), "#1");
    EXPECT_GT(std::stoi(scores.front()), std::stoi(scores.back()));
    EXPECT_TRUE(phone.sees("Page 1/10") && phone.sees("Your Scores : 0"));
    phone.picture("rankings");

    phone.taps("btnNextPage");
    phone.waits(1);
    EXPECT_EQ(shown(phone, &LeaderboardItem::txtRank).front(), "#11");
    // Players on either side of the page break may have equal scores, so the first of page 2 may
    // match the last of page 1 but not exceed it.
    EXPECT_LE(std::stoi(shown(phone, &LeaderboardItem::txtScore).front()), std::stoi(scores.back()));
    // The pages go round: from page 2 two steps back lead over page 1 to page 10, and one step
    // forward from there is page 1 again.
    phone.taps("btnPreviousPage");
    phone.taps("btnPreviousPage");
    phone.waits(1);
    EXPECT_TRUE(phone.sees("Page 10/10"));
    phone.taps("btnNextPage");
    phone.waits(1);
    EXPECT_EQ(shown(phone, &LeaderboardItem::txtRank), ranks);

    // Switches to the other board. Its scores differ, while the rank texts follow from the
    // position on the page and so stay the same.
    phone.taps("toggleWinRates");
    phone.waits(1);
    EXPECT_NE(shown(phone, &LeaderboardItem::txtScore), scores);
    EXPECT_TRUE(phone.sees("Your Rank Points : 0"));
    phone.taps("btnRefresh");
    phone.waits(1);
    EXPECT_EQ(shown(phone, &LeaderboardItem::txtRank), ranks);
    speaksMyanmar(phone);
    phone.taps("btnRefresh");
    phone.waits(1);
    phone.picture("rankings-my");

    phone.taps("btnItem", 2);
    phone.waits(1);
    phone.picture("rankings-profile");
    // The first Back closes the profile and uncovers the same page; the second leaves the rankings
    // for the hub.
    phone.presses(Key::Back);
    phone.waits(1);
    EXPECT_EQ(shown(phone, &LeaderboardItem::txtRank), ranks);
    phone.presses(Key::Back);
    phone.waitsForObject("btnLeaderboards");
}

// Whatever order the answers come in, the rows are those of the page that was asked for last.
TEST_F(Rankings, AnOlderPageDoesNotComeBack) {
    scrollsTo(phone, "btnLeaderboards");
    const auto first = shown(phone, &LeaderboardItem::txtName);
    phone.does([] {
        // Both pages are asked for within one does, with no wait between, so the answer for page 2
        // may still be on its way when page 1 is wanted again.
        auto* menu = sceneSingleton<LeaderboardsMenu>();
        menu->onNextPage();
        menu->onPreviousPage();
    });
    phone.waits(1);
    EXPECT_EQ(shown(phone, &LeaderboardItem::txtName), first);
}

TEST_F(Rankings, CompetitionsOfPlayersAndOfClans) {
    scrollsTo(phone, "btnTournaments");
    EXPECT_TRUE(phone.sees("Grand Tournament"));
    ASSERT_EQ(shown(phone, &LeaderboardItem::txtRank).size(), 10u);
    EXPECT_EQ(shown(phone, &LeaderboardItem::txtRank).front(), "1");
    // The player has no place yet, hence 0. The 52 entries at ten a page make five full pages and
    // one of two, which is why the last page begins with 51.
    EXPECT_TRUE(phone.sees("Your place : 0/52")) << phone.reads("txtYourRank");
    EXPECT_TRUE(phone.sees("Page 1/6"));
    phone.picture("tournament");
    phone.taps("btnPreviousPage");
    phone.waits(1);
    EXPECT_EQ(shown(phone, &LeaderboardItem::txtRank).front(), "51");

    // btnNext moves on to the next competition, whereas btnNextPage turns the pages of the present
    // one.
    phone.taps("btnNext");
    phone.waits(1);
    EXPECT_TRUE(phone.sees("Clan War") && phone.sees("Page 1/2"));
    phone.picture("clan-war");
    phone.taps("btnItem", 1);  // a clan has no profile
    phone.taps("btnLeaderboardInfo");
    phone.waits(1);
    EXPECT_TRUE(phone.sees("The larger the pots you win, the more points for your clan."));
    phone.picture("clan-war-info");
    speaksMyanmar(phone);
    phone.taps("btnBack");
    phone.waits(1.5);
    // Neither the info box nor the change of language may throw the menu back to its first
    // competition.
    EXPECT_TRUE(phone.does([] { return sceneSingleton<TournamentMenu>()->curLeaderboard.category == "clan_war"; }));
    phone.picture("tournament-my");
    phone.taps("btnLeaderboardInfo");
    phone.waits(1);
    phone.picture("tournament-info-my");

    // One step closes the info, the other leaves the menu for the hub. The shop opened next must
    // lead back to the hub and not to the menu just left.
    for (int times = 0; times < 2; ++times) {
        phone.taps("btnBack");
        phone.waits(1.5);
    }
    phone.settlesIn();
    phone.taps("btnStore");
    phone.waits(1);
    phone.taps("btnBack");
    phone.waits(1);
    EXPECT_FALSE(phone.seesObject("btnLeaderboardInfo")) << "the shop was opened from the hub";
}

TEST_F(Rankings, AreLookedForAgainAfterALostAnswer) {
    // Empties the list that may already be loaded, so that the menu depends on the answer that is
    // about to be lost.
    phone.does([] { GlobalVariables::tournamentsList = Json::array(); });
    phone.losesConnection();
    scrollsTo(phone, "btnTournaments");
    EXPECT_TRUE(phone.sees("No tournament is on just now."));
    phone.losesConnection(false);
    phone.waits(10);
    phone.taps("btnRefresh");
    phone.waitsToSee("Grand Tournament");
    phone.waits(1);
    EXPECT_EQ(shown(phone, &LeaderboardItem::txtRank).size(), 10u);

    phone.losesConnection();
    phone.taps("btnNextPage");
    phone.waits(1);
    // The page number moves on with the tap, without waiting for an answer. The total is left out
    // of the check because no answer has given one.
    EXPECT_TRUE(phone.sees("Page 2/"));
    EXPECT_EQ(shown(phone, &LeaderboardItem::txtRank).size(), 0u);  // not the rows of the first page
}

// A person and a bot play a round at a contest's table; a third phone shows the new standings.
static void playsFor(Stage& stage, Phone& player, const std::string& tier) {
    player.taps("btnTamrel");
    player.waits(1);
    scrollsTo(player, tier);
    // Points other than 0 mark the end of the round, so the player must come here without points
    // from an earlier one.
    const auto scored = [&] { return player.does([] { return GlobalVariables::tournamentPointsWon != 0; }); };
    for (int second = 0; second < 120 && !scored(); ++second) {
        if (player.couldTap("btnAccept")) player.taps("btnAccept");
        stage.advance(1);
    }
    EXPECT_TRUE(scored());
    // Gives the score requests, repeated ones included, time to reach the back end before the
    // caller looks at the standings.
    stage.advance(6);
}

TEST(Standings, ARoundCountsForThePlayerOnceWhateverBecomesOfHisRequest) {
    Stage stage;
    int requests = 0;
    stage.services.instead = [&](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        // Counts requests with a body sent to /scores, from all phones on the stage together.
        // Numbers 1 and 2 are lost on the way, 3 and 4 are carried out but their answers are lost,
        // and from number 5 on the back end answers as usual.
        if (!request.url.ends_with("/scores") || request.body.empty() || ++requests > 4) return {};
        if (requests > 2) stage.services.backEnd.answer(request);  // else it does not arrive
        return BackEnd::Answer{0, ""};
    };
    Phone player(stage), onlooker(stage), bot(stage, {.bot = "Tamrel", .place = "Tournament"});
    for (auto* phone : {&player, &onlooker}) {
        phone->signsIn();
        speaksMyanmar(*phone, false);
    }
    scrollsTo(onlooker, "btnTournaments");
    EXPECT_TRUE(shown(onlooker, &LeaderboardItem::txtName).empty());
    onlooker.waitsToSee("There are no scores yet.");
    playsFor(stage, player, "Grand Tournament");
    onlooker.taps("btnRefresh");
    stage.advance(1);
    const auto name = [](Phone& phone) { return phone.player().Name(); };
    // Either may win the round, so the order of the two names is left open.
    EXPECT_THAT(shown(onlooker, &LeaderboardItem::txtName), testing::UnorderedElementsAre(name(player), name(bot)));
    const auto won = [](Phone& phone) { return phone.does([] { return GlobalVariables::tournamentPointsWon; }); };
    // A request carried out twice would show here as a top score above the points won in the
    // round.
    EXPECT_EQ(shown(onlooker, &LeaderboardItem::txtScore).front(), std::to_string(std::max(won(player), won(bot))));
    onlooker.picture("tournament-after-a-round");
}

TEST(Standings, ARoundCountsForTheClan) {
    Stage stage;
    Phone player(stage), onlooker(stage), bot(stage, {.bot = "Tamrel", .place = "ClanWar"});
    for (auto* phone : {&player, &onlooker}) {
        phone->signsIn();
        speaksMyanmar(*phone, false);
    }
    player.gets("gems", 10000);
    player.does([] { OV_Clan::CreateNewClan({"", "", ""}, "icon_clan_a", "Lions", "").letGo(); });
    stage.advance(1);
    playsFor(stage, player, "Clan War");
    scrollsTo(onlooker, "btnTournaments");
    onlooker.taps("btnNext");
    stage.advance(1);
    // The board lists clans, so the player appears as Lions, and the bot adds no row of its own.
    EXPECT_EQ(shown(onlooker, &LeaderboardItem::txtName), std::vector<std::string>{"Lions"});
}
