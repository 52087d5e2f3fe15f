/*
 * Ranks players on two boards, page by page. LoadLeaderboard makes a board current in
 * curLeaderboardPageIndex, writes the player's own points and asks for one page; fill then turns a
 * record of the answer into a row. The current board's key serves the sort order, the own points
 * and the row's points, so the three agree.
 */
#include "client/contests/LeaderboardsMenu.h"

#include "client/contests/Box_LeaderboardInfo.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"

SCRIPT(LeaderboardsMenu, RankingMenu, toggleRankPoints, toggleWinRates, onToggleRankPoints, onToggleWinRates,
       onLeaderboardInfo)

struct Board {
    const char* key;  // of the players' custom data
    const char* own;
};
// The order is fixed by the callers: index 0 belongs to SetupMenu and onToggleRankPoints, 1 to
// onToggleWinRates.
static constexpr Board boards[] = {
    {PlayerCustomData::GIFTPOINTS, "Your Scores : "},
    {PlayerCustomData::RANKPOINTS, "Your Rank Points : "},
};

void LeaderboardsMenu::SetupMenu() {
    RankingMenu::SetupMenu();
    LoadLeaderboard(0);
    toggleRankPoints->ToggleOnOff(true);
}

void LeaderboardsMenu::LoadLeaderboard(int board) {
    curLeaderboardPageIndex = board;
    UpdatePageInfo();
    showOwn();
    // The answer goes to rows() and the task is let go, so nothing here waits for it.
    OV_Player::GetPlayers({std::string("custom_data.") + boards[board].key, "desc", curPageIndex, rowsOnPage,
                           "name,fb_id,images,custom_data"},
                          rows())
        .letGo();
}

void LeaderboardsMenu::showOwn() {
    const auto& [key, own] = boards[curLeaderboardPageIndex];
    const int points = OV_Utility::ParseInt(GlobalVariables::Player().custom_data, key);
    txtYourScore->Text(translated(own) + std::to_string(points));
}

bool LeaderboardsMenu::fill(LeaderboardItem& row, int rankIndex, const Json& record) {
    OV_Player player;
    player.SetDataMin(record);
    // Needed besides SetDataMin, because the row takes its points from custom_data.
    player.SetDataCustomData(record);
    row.Initialise(rankIndex, player, boards[curLeaderboardPageIndex].key);
    return true;
}

void LeaderboardsMenu::open(int board) {
    // LoadLeaderboard sends curPageIndex, so it must be back at 0 before the new board is asked
    // for.
    curPageIndex = 0;
    clear();
    LoadLeaderboard(board);
}
void LeaderboardsMenu::onToggleRankPoints() { open(0); }
void LeaderboardsMenu::onToggleWinRates() { open(1); }

void LeaderboardsMenu::onLeaderboardInfo() {
    DestroyMenu();
    the<Box_LeaderboardInfo>().Show(curLeaderboard);
}
