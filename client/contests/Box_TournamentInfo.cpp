/*
 * Shows one competition to a player who might enter it. Show keeps a copy of the competition and
 * calls ApplyInfo, which turns that copy into texts: a name, a prize, the number of players, one
 * entry fee and either a state or the time left. The helpers players and hoursLeft are static and
 * need no open box.
 */
#include "client/contests/Box_TournamentInfo.h"

#include "client/core/OV_Utility.h"
#include "client/ui/UI_Image.h"

SCRIPT(Box_TournamentInfo, HUDBox, defaultImage, imgIcon, btnRefresh, txtTitle, txtTitlePlayers, txtTitleEntryFees,
       txtTitleDate, txtPrize, txtPlayers, txtEntryFees, txtDate)

std::string Box_TournamentInfo::players(const OV_Leaderboard& competition) {
    const auto required = competition.players_required;
    return std::to_string(competition.num_players) + "/" + (required ? std::to_string(required) : "~");
}

// Whole minutes are counted, with seconds cut off. Below 60 they stand alone; 135 minutes become
// 135 / 60 = 2 hours and 135 % 60 = 15 min.
std::string Box_TournamentInfo::hoursLeft(std::chrono::system_clock::duration left) {
    const auto minutes = std::chrono::duration_cast<std::chrono::minutes>(left).count();
    if (minutes < 60) return translated("{0} minutes", {std::to_string(minutes)});
    return translated("{0} hours {1} min", {std::to_string(minutes / 60), std::to_string(minutes % 60)});
}

void Box_TournamentInfo::Show(const OV_Leaderboard& shown) {
    HUDBox::Show();
    // ApplyInfo reads the member, so the copy must be made before it runs.
    tournament = shown;
    ApplyInfo();
}

static std::string entryFees(const OV_Leaderboard& competition) {
    // The first price above zero wins, tickets before coins before gems: 5 coins and 2 gems read
    // as 5 coins. Spelling out std::pair for the first entry gives the list its type, which the
    // two braced entries then follow.
    for (auto [required, money] : {std::pair(competition.tickets_required, " ticket(s)"),
                                   {competition.coins_required, " coins"},
                                   {competition.gems_required, " gems"}})
        if (required > 0) return std::to_string(required) + translated(money);
    return translated("ID_FreeEntry");
}

void Box_TournamentInfo::ApplyInfo() {
    imgIcon->Show(OV_Utility::ParseString(tournament.images, "banner_url_500"), defaultImage);
    txtTitle->Text(OV_Utility::ParseString(tournament.name, "mm"));
    txtPrize->Text(OV_Utility::ParseString(tournament.description, "mm"));
    txtTitleDate->Text(translated("ID_EndIn") + " :");
    txtTitlePlayers->Text(translated("ID_Players") + " :");
    txtTitleEntryFees->Text(translated("ID_EntryFees") + " :");
    txtEntryFees->Text(entryFees(tournament));
    txtPlayers->Text(players(tournament));

    const auto left = tournament.end_date - client().utc();
    // From 24 hours on, the time is given in days: 50 hours become 2 days 2 hours.
    const auto hours = std::chrono::duration_cast<std::chrono::hours>(left).count();
    const bool free = !tournament.tickets_required && !tournament.coins_required && !tournament.gems_required;
    // The completed case comes first because a paid competition that matches it would also match
    // the next one.
    if (!tournament.started && tournament.completed)
        txtDate->SetText("ID_TournamentCompleted");
    else if (!tournament.started && !free)
        txtDate->SetText("ID_NotStartedYet");
    else
        txtDate->Text(hours < 24
                          ? hoursLeft(left)
                          : translated("{0} days {1} hours", {std::to_string(hours / 24), std::to_string(hours % 24)}));
}
