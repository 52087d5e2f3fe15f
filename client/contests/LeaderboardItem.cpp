/*
 * Fills the rows of rankings. Each LeaderboardItem::Initialise stores its record in one of three
 * optionals, empties the other two, has show write the parts common to these rows and puts in the
 * picture last. onItemClicked later reads the same optionals to decide whose profile to open. The
 * btnRank and btnLeaderboard rows just write texts and keep no record.
 */
#include "client/contests/LeaderboardItem.h"

#include <fmt/format.h>

#include "client/account/PlayerUtility.h"
#include "client/core/OV_Utility.h"
#include "client/lobby/Box_OtherPlayerProfile.h"
#include "client/text/FontSelector.h"
#include "client/text/MMText.h"
#include "client/text/MyUtility.h"
#include "client/ui/IconManager.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

SCRIPT(LeaderboardItem, PoolObject, btnItem, profilePicture, defaultSprite, txtRank, txtName, txtScore, imgMedal,
       onItemClicked)

SCRIPT(btnRank, PoolObject, txtRank, txtName, txtWin, txtLost, btnChallenge, onChallenge)
SCRIPT(btnLeaderboard, PoolObject, txtRank, txtName, txtScore)

void btnRank::Initialise(int index, const OV_Player& player) {
    txtRank->Text(std::to_string(index + 1));
    txtName->Text(player.name);
    txtWin->Text(std::to_string(player.win));
    txtLost->Text(std::to_string(player.lost));
}
void btnLeaderboard::Initialise(int index, const OV_LevelScore& score) {
    txtRank->Text(std::to_string(index + 1));
    txtName->Text(score.player_name);
    txtScore->Text(fmt::format("{}", score.score));
}

void LeaderboardItem::show(const std::string& rank, const std::string& name, const std::string& score) {
    // The default goes in first. The callers set the real picture after show returns, and would
    // lose it if they did so before.
    profilePicture->AssignDefault(defaultSprite);
    // Clan pictures are not round. This reads clanWarScore, so the optionals must be settled
    // before show is called.
    profilePicture->imgIcon->round = !clanWarScore;
    txtRank->text = rank;
    // starts_with gives 0 or 1, which is the number of characters to skip: #1 and 1 both become 1,
    // while #12 becomes 12 and earns no medal.
    const auto place = rank.substr(rank.starts_with('#'));
    const std::string medal = place == "1"   ? "badge-gold"
                              : place == "2" ? "badge-silver"
                              : place == "3" ? "badge-bronze"
                                             : "";
    imgMedal->sprite = medal;
    txtName->text = MMText::shownText(name);
    txtScore->text = score;
}

// What an earlier use of the row left would be opened by a tap.
void LeaderboardItem::Initialise(int rankIndex, const OV_Player& ranked, const std::string& key) {
    player = ranked;
    tournamentScore.reset();
    clanWarScore.reset();
    show(fmt::format("#{}", rankIndex + 1), ranked.name, std::to_string(OV_Utility::ParseInt(ranked.custom_data, key)));
    profilePicture->LoadImage(MyUtility::ProfileIconURL(&ranked));
}

void LeaderboardItem::Initialise(int rankIndex, const OV_TournamentScore& score) {
    player.reset();
    tournamentScore = score;
    clanWarScore.reset();
    show(std::to_string(rankIndex + 1), score.Name(), fmt::format("{}", score.score));
    profilePicture->LoadImage(PlayerUtility::GetPlayerProfileURL(score.player));
}

void LeaderboardItem::Initialise(int rankIndex, const OV_ClanWarScore& score) {
    player.reset();
    tournamentScore.reset();
    clanWarScore = score;
    show(std::to_string(rankIndex + 1), OV_Utility::ParseString(score.clan, "name"), fmt::format("{}", score.score));
    // A clan has a logo in place of a profile picture; it replaces the default that show has just
    // set.
    profilePicture->AssignDefault(
        the<IconManager>().GetClanLogoFromString(OV_Utility::ParseString(score.clan, "logo_type")));
}

void LeaderboardItem::onItemClicked() {
    if ((!player && !tournamentScore)) return;
    // A tournament row passes on just the player's id; the other fields of shown keep their
    // defaults.
    OV_Player shown;
    if (player)
        shown = *player;
    else
        shown.my_id = tournamentScore->player_id;
    the<Box_OtherPlayerProfile>().Show(shown, false);
}
