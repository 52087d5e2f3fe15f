/*
 * Shows the standings of one competition at a time out of GlobalVariables::tournamentsList and
 * steps through that list. LoadLeaderboard sends two requests, one for the rows, answered in
 * RankingMenu::callbackItems, and one for the player's or clan's rank, answered in callbackRank.
 * The rank's answer also tells how many pages there are. When the list is empty, lookAgain asks
 * the hub and shows the competition once there is one.
 */
#include "client/contests/TournamentMenu.h"

#include <algorithm>

#include "client/contests/Box_LeaderboardInfo.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/lobby/MyMainMenu.h"
#include "client/ui/Notices.h"

SCRIPT(TournamentMenu, RankingMenu, btnLeaderboardInfo, btnPrevious, btnNext, txtTitle, txtYourRank, objEmpty, maxPage,
       onLeaderboardInfo, onPrevious, onNext)

void TournamentMenu::SetupMenu() {
    RankingMenu::SetupMenu();
    client().log("Showing Leaderboards Menu");
    ShowCompetition();
    if (GlobalVariables::tournamentsList.empty()) lookAgain().letGo();
}

void TournamentMenu::ShowCompetition() {
    UpdatePageInfo();
    ForgetStandings();
    for (auto* button : {btnPrevious.get(), btnNext.get()})
        if (button) button->object().setActive(GlobalVariables::tournamentsList.size() > 1);
    btnLeaderboardInfo->object().setActive(!GlobalVariables::tournamentsList.empty());
    ShowEmpty(GlobalVariables::tournamentsList.empty(), "ID_NoCompetition");
    // onLeaderboardInfo sets bReturns so that the same competition comes back. The exchange uses
    // the flag up, and the next time the list starts at 0 again.
    LoadLeaderboard(std::exchange(bReturns, false) ? curLeaderboardPageIndex : 0);
}

void TournamentMenu::ForgetStandings() {
    txtYourRank->SetText("---");
    txtYourScore->SetText("---");
    clear();
}

void TournamentMenu::ShowEmpty(bool bEmpty, const char* text) {
    objEmpty->get<FontSelector>()->SetText(text);
    objEmpty->setActive(bEmpty);
}

void TournamentMenu::LoadPage() {
    if (GlobalVariables::tournamentsList.empty()) return lookAgain().letGo();
    LoadLeaderboard(std::max(curLeaderboardPageIndex, 0));
}

// What the hub has asked for, and perhaps got no answer.
Task<> TournamentMenu::lookAgain() {
    // Lives until the coroutine ends, so it spans the whole wait.
    const Waiting sign(Waiting::Sign);
    auto asking = the<MyMainMenu>().CheckRequests();
    co_await std::move(asking);
    // The menu may have been closed during the wait, hence bActive.
    if (bActive && !GlobalVariables::tournamentsList.empty()) ShowCompetition();
}

void TournamentMenu::LoadLeaderboard(int index) {
    const auto& list = GlobalVariables::tournamentsList;
    // Also covers the empty list, for which ShowCompetition passes 0.
    if (index < 0 || static_cast<std::size_t>(index) >= list.size()) return;
    curLeaderboardPageIndex = index;
    curLeaderboard = OV_Leaderboard(list[index]);
    curPageIndex = std::clamp(curPageIndex, 0, 10000);
    txtTitle->SetText(curLeaderboard.localised_name);

    // A reference to the current id, but the lambda below captures a copy. That lets it compare
    // the id asked for with the one shown when the answer arrives.
    const std::string& id = curLeaderboard.my_id;
    // One of another competition may still be on its way.
    const auto rank = answerTo(this, [this, id](const WebRequest& reply) {
        if (id == curLeaderboard.my_id) callbackRank(reply);
    });
    if (curLeaderboard.category == "tournament") {
        OV_Tournament::GetLeaderboardScores(
            id, {"score", "desc", curPageIndex, rowsOnPage, "player,score,images,category"}, rows())
            .letGo();
        OV_Tournament::GetPlayerRanking(id, rank).letGo();
    } else if (curLeaderboard.category == "clan_war") {
        OV_ClanWar::GetLeaderboardScores(id, {"score", "desc", curPageIndex, rowsOnPage, "clan,score,images,category"},
                                         rows())
            .letGo();
        OV_ClanWar::GetClanRanking(id, rank).letGo();
    }
}

// Goes by the category of the record, not of the competition on show. On false, callbackItems
// gives the row back.
bool TournamentMenu::fill(LeaderboardItem& row, int rankIndex, const Json& record) {
    const std::string category = OV_Utility::ParseString(record, "category");
    if (category == "clan_war")
        row.Initialise(rankIndex, OV_ClanWarScore(record));
    else if (category == "tournament" || category == "boss_fight")
        row.Initialise(rankIndex, OV_TournamentScore(record));
    else
        return false;
    return true;
}

void TournamentMenu::callbackRank(const WebRequest& request) {
    if (request.responseCode != 200) return;
    const Json own = OV_Resource::LoadJObject(request.text);
    const int total = OV_Utility::ParseInt(own, "total");
    txtYourScore->Text(translated("ID_YourScore") + " : " + std::to_string(OV_Utility::ParseInt(own, "score")));
    txtYourRank->Text(translated("ID_YourRank") + " : " + std::to_string(OV_Utility::ParseInt(own, "rank")) + "/" +
                      std::to_string(total));
    ShowEmpty(total == 0, "ID_NoScoresYet");
    // The index of the last page, not a count: 10 entries give 0, 11 give 1, and none give 0.
    maxPage = std::max(total - 1, 0) / rowsOnPage;
    // On page index 5 with 11 entries left, this goes to 1 and loads again. The new rank answer
    // finds the index within range, so the loading ends unless the total shrinks further.
    if (curPageIndex > maxPage) {  // a new season has begun
        curPageIndex = maxPage;
        LoadPage();
    }
    UpdatePageInfo();
}

void TournamentMenu::onLeaderboardInfo() {
    GlobalVariables::lastMenu = MenuType::TournamentMenu;
    bReturns = true;
    DestroyMenu();
    the<Box_LeaderboardInfo>().Show(curLeaderboard);
}

// Adding count keeps the index from going negative: with 3 competitions, one step back from 0
// gives (0 - 1 + 3) % 3 = 2.
void TournamentMenu::step(int by) {
    const int count = static_cast<int>(GlobalVariables::tournamentsList.size());
    if (count == 0) return;
    // Has to precede LoadLeaderboard, which asks for the rows of curPageIndex; otherwise the next
    // competition would open on the page of the last one.
    curPageIndex = 0;
    ForgetStandings();
    LoadLeaderboard((curLeaderboardPageIndex + by + count) % count);
}
void TournamentMenu::onPrevious() { step(-1); }
void TournamentMenu::onNext() { step(1); }
