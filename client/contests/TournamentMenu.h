#pragma once
#include "client/contests/OV_Leaderboard.h"
#include "client/contests/RankingMenu.h"

// The standings of a running competition: of players in a tournament, of clans in a clan war.
class TournamentMenu : public RankingMenu {
public:
    void SetupMenu() override;
    virtual void LoadLeaderboard(int index);  // of GlobalVariables::tournamentsList
    virtual void callbackRank(const WebRequest&);
    void onLeaderboardInfo();
    void onPrevious();  // to another competition; after the last comes the first
    void onNext();

    Ref<UI_Button> btnLeaderboardInfo, btnPrevious, btnNext;
    Ref<FontSelector> txtTitle, txtYourRank;
    Ref<SceneObject> objEmpty;
    OV_Leaderboard curLeaderboard;
    int curLeaderboardPageIndex = -1;  // of the competition; -1: none yet
    int maxPage = 0;                   // the last page, counted from 0

protected:
    void LoadPage() override;
    int pages() const override { return maxPage + 1; }
    bool fill(LeaderboardItem& row, int rankIndex, const Json& record) override;

private:
    void ShowCompetition();
    void ForgetStandings();  // those of another competition
    void ShowEmpty(bool bEmpty, const char* text);
    void step(int by);
    Task<> lookAgain();
    bool bReturns = false;  // from the info box, to the same competition
};
