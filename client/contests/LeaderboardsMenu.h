#pragma once
#include "client/contests/OV_Leaderboard.h"
#include "client/contests/RankingMenu.h"
#include "client/ui/UI_ToggleButton.h"

// Two boards of players: by the points they won at the tables, and by their rank.
class LeaderboardsMenu : public RankingMenu {
public:
    void SetupMenu() override;
    void LoadLeaderboard(int board);
    void onToggleRankPoints();
    void onToggleWinRates();
    void onLeaderboardInfo();

    Ref<UI_ToggleButton> toggleRankPoints, toggleWinRates;  // of the first and the second board
    OV_Leaderboard curLeaderboard;                          // an empty one
    int curLeaderboardPageIndex = 0;                        // the board
    int maxPage = 10;                                       // offered, however many players there are

protected:
    void LoadPage() override { LoadLeaderboard(curLeaderboardPageIndex); }
    int pages() const override { return maxPage; }
    bool fill(LeaderboardItem& row, int rankIndex, const Json& record) override;

private:
    void open(int board);
    void showOwn();
};
