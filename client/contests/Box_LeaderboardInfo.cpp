/*
 * Shows the banner, description and time left of a tournament or clan war. Show draws what the
 * caller already has and then asks for fresh data, which replaces the copy and is drawn the same
 * way. If the request fails, the earlier content stays.
 */
#include "client/contests/Box_LeaderboardInfo.h"

#include <fmt/format.h>

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"
#include "client/ui/UI_Image.h"

SCRIPT(Box_LeaderboardInfo, HUDBox, btnRefresh, defaultBanner, imgBanner, txtDetails, txtTimeLeft, onRefresh)

void Box_LeaderboardInfo::Show(const OV_Leaderboard& shown) {
    HUDBox::Show();
    leaderboard = shown;
    ApplyInfo();
    onRefresh();
}

void Box_LeaderboardInfo::onRefresh() {
    // The category decides which back-end call is made; both take the id and a Reply and share one
    // callback.
    const auto ask =
        leaderboard.category == "clan_war" ? &OV_ClanWar::GetClanWarInfo : &OV_Tournament::GetTournamentInfo;
    ask(leaderboard.my_id, answerTo(this, &Box_LeaderboardInfo::callbackInfo).veiled()).letGo();
}

void Box_LeaderboardInfo::callbackInfo(const WebRequest& request) {
    if (request.responseCode != 200) return;
    // A clan war's answer is read through OV_Tournament, too.
    leaderboard = OV_Tournament(OV_Resource::LoadJObject(request.text));
    ApplyInfo();
}

void Box_LeaderboardInfo::ApplyInfo() {
    imgBanner->Show(OV_Utility::ParseString(leaderboard.images, "banner_url_300"), defaultBanner);
    txtDetails->SetText(leaderboard.localised_description);
    const auto left = std::chrono::duration_cast<std::chrono::minutes>(leaderboard.end_date - client().utc()).count();
    // Once the end has passed, the time stays at 0 and doesn't go negative.
    const auto minutes = std::max<std::int64_t>(left, 0);
    // For 1565 minutes: 1565 / 1440 = 1 day, 1565 / 60 = 26 and 26 % 24 = 2 hours, 1565 % 60 = 5
    // minutes. Seconds were already cut off above.
    txtTimeLeft->SetText(fmt::format("{} {}{} {}{} {}{} {}", translated("ID_ToFinish"), minutes / (24 * 60),
                                     translated("ID_Days"), minutes / 60 % 24, translated("ID_Hours"), minutes % 60,
                                     translated("ID_Minutes"), translated("ID_LeftTimeTournament")));
}

void Box_LeaderboardInfo::onBack() {
    Hide();
    if (GlobalVariables::lastMenu != MenuType::TournamentMenu) return;
    GlobalVariables::lastMenu = MenuType::None;  // else the shop would lead there, too
    the<MainMenuManager>().CreateMenu(MenuType::TournamentMenu);
}
