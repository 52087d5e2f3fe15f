/*
 * Switches between a global and a friends ranking of level scores. Requests go through ask, which
 * notes the type in GlobalVariables::lastLeaderboardType; the two toggles compare against that
 * note and ask again only on a change. The callbacks all end in ShowLeaderboardDatas, which
 * empties the list and shows or hides the text for missing data.
 */
#include "client/contests/LeaderboardMenu.h"

#include "client/contests/Box_BossFightDetails.h"
#include "client/contests/OV_LevelScore.h"
#include "client/core/OV_Profile.h"
#include "client/ui/Notices.h"
#include "client/ui/fillRows.h"

SCRIPT(LeaderboardMenu, Menu, parentItems, btnRefresh, btnGlobal, btnFacebook, txtDataNotAvailable, onGlobal,
       onFacebook, onRefresh)

void LeaderboardMenu::Started() {
    Menu::Started();
    // The text stands until an answer with at least one record hides it.
    txtDataNotAvailable->setActive(true);
}

void LeaderboardMenu::SetupMenu() {
    Menu::SetupMenu();
    leaderboardType = LeaderboardType::Global;
    LoadLeaderboardData(LeaderboardType::Global);
}

void LeaderboardMenu::ask(LeaderboardType type, const std::string& friends) {
    // Noted before the request is made, so a second tap on the same toggle asks for nothing, even
    // with no answer yet.
    GlobalVariables::lastLeaderboardType = type;
    const bool bGlobal = type == LeaderboardType::Global;
    OV_LevelScore::GetScores(
        bGlobal ? ScoreType::Global : ScoreType::Facebook, "all", friends, -1, 1, 20,
        answerTo(this, bGlobal ? &LeaderboardMenu::callbackGlobal : &LeaderboardMenu::callbackFriends));
}

void LeaderboardMenu::onGlobal() {
    leaderboardType = LeaderboardType::Global;
    if (GlobalVariables::lastLeaderboardType != LeaderboardType::Global) ask(LeaderboardType::Global, "");
}
void LeaderboardMenu::onFacebook() {
    leaderboardType = LeaderboardType::Friends;
    if (GlobalVariables::lastLeaderboardType != LeaderboardType::Friends)
        ask(LeaderboardType::Friends, OV_Profile::Friends);
}

void LeaderboardMenu::onRefresh() { LoadLeaderboardData(GlobalVariables::lastLeaderboardType); }
void LeaderboardMenu::LoadLeaderboardData(LeaderboardType type) {
    Notices::Veil();
    ask(type, "");
}

void LeaderboardMenu::callbackGlobal(const WebRequest& request) { ShowLeaderboardDatas(request.text); }
void LeaderboardMenu::callbackLocal(const WebRequest& request) { ShowLeaderboardDatas(request.text); }
void LeaderboardMenu::callbackFriends(const WebRequest& request) { ShowLeaderboardDatas(request.text); }

void LeaderboardMenu::ShowLeaderboardDatas(const std::string& text) {
    ClearItems();
    // An empty array in the answer brings the text back.
    txtDataNotAvailable->setActive(OV_Resource::LoadJArray(text).empty());
}
void LeaderboardMenu::CreateItems(const Json&) {
    ClearItems();
    txtDataNotAvailable->setActive(true);
}
void LeaderboardMenu::ClearItems() { giveBack(itemsList); }

void LeaderboardMenu::onBack() {
    DestroyMenu();
    // The boss fight's details are a box that has to be given its fight again, so that way back
    // does not go through CreateLastMenu.
    if (GlobalVariables::lastMenu != MenuType::BossFightMenu) return CreateLastMenu();
    the<Box_BossFightDetails>().Show(GlobalVariables::bossFight);
}
