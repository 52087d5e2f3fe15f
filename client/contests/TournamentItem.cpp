/*
 * Shows one competition as a toggle with picture, status, price and number of players. Initialise
 * takes a tournament or a clan war and keeps a copy of it as a plain OV_Leaderboard, from which
 * AssignInfo paints everything. A click publishes the choice, and the message "TournamentEntered"
 * replaces the copy and paints again.
 */
#include "client/contests/TournamentItem.h"

#include "client/account/OV_Player.h"
#include "client/contests/Box_TournamentInfo.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/text/MyUtility.h"
#include "client/ui/Messenger.h"
#include "client/ui/UI_Image.h"

SCRIPT(TournamentItem, PoolObject, btnTournament, btnInfo, defaultImage, imgIcon, imgIconChecked, objTick, objTicket01,
       objCoin01, objGems01, objMoneyPoints01, txtStatus, txtTicket, txtPlayers, onTournamentClicked, onInfo)

void TournamentItem::enabled() {
    Messenger<OV_Tournament>::AddListener("TournamentEntered", {this, &TournamentItem::TournamentEntered});
}

void TournamentItem::Initialise(const OV_Tournament& tournament, ToggleGroup* group) { show(tournament, group); }
void TournamentItem::Initialise(const OV_ClanWar& clanWar, ToggleGroup* group) { show(clanWar, group); }
void TournamentItem::show(const OV_Leaderboard& competition, ToggleGroup* group) {
    leaderboard = competition;
    btnTournament->SetToggleGroup(group);
    btnTournament->ToggleOnOff(false);
    AssignInfo();
}

void TournamentItem::AssignInfo() {
    for (auto* picture : {imgIcon.get(), imgIconChecked.get()}) {
        picture->Show(OV_Utility::ParseString(leaderboard.images, "banner_url_500"), defaultImage);
    }
    showStatus();
    showPrice();
    txtPlayers->Text(Box_TournamentInfo::players(leaderboard));
    // Read at the moment of painting, so the player's tournament_id has to be up to date before
    // "TournamentEntered" goes out.
    objTick->setActive(leaderboard.my_id == GlobalVariables::Player().tournament_id);
}

void TournamentItem::showStatus() {
    const auto left = leaderboard.end_date - client().utc();
    // Whole days, cut off: 47 hours left give 1 day, 23 hours give 0 and the text then counts
    // hours instead.
    const auto days = std::abs(std::chrono::duration_cast<std::chrono::hours>(left).count() / 24);
    const bool priced =
        leaderboard.tickets_required || leaderboard.coins || leaderboard.gems || leaderboard.money_points;
    // Comes before the check for a price, so a completed competition with a price isn't announced
    // as yet to start.
    if (!leaderboard.started && leaderboard.completed) return txtStatus->SetText("ID_TournamentCompleted");
    if (!leaderboard.started && priced) return txtStatus->SetText("ID_NotStartedYet");
    txtStatus->Text(translated("ID_EndIn") + " : " +
                    (days > 0 ? translated("{0} days", {std::to_string(days)}) : Box_TournamentInfo::hoursLeft(left)));
}

void TournamentItem::showPrice() {
    const std::pair<std::int64_t, SceneObject*> prices[] = {{leaderboard.tickets_required, objTicket01},
                                                            {leaderboard.coins, objCoin01},
                                                            {leaderboard.gems, objGems01},
                                                            {leaderboard.money_points, objMoneyPoints01}};
    // Stands unless a price is found below.
    txtTicket->SetText("ID_FreeEntry");
    bool found = false;
    for (auto [price, marker] : prices) {
        // Only the first price above 0 is shown. With 0 tickets, 50 coins and 5 gems the coin
        // marker lights up, the text shows 50 and the gems stay hidden.
        const bool first = !found && price > 0;
        marker->setActive(first);
        if (first) txtTicket->Text(MyUtility::GetBankerCurrency(price));
        found |= first;
    }
}

void TournamentItem::onTournamentClicked() {
    // Set before the message, so a listener already finds the choice there. It's a separate copy,
    // which later changes to this item don't touch.
    GlobalVariables::tournament = std::make_shared<OV_Leaderboard>(leaderboard);
    Messenger<OV_Leaderboard>::Invoke("onTournamentSelected", leaderboard);
}
void TournamentItem::onInfo() { the<Box_TournamentInfo>().Show(leaderboard); }
void TournamentItem::TournamentEntered(const OV_Tournament& tournament) {
    // The message isn't addressed to one item, so each compares ids and ignores the others'
    // tournaments.
    if (tournament.my_id != leaderboard.my_id) return;
    leaderboard = tournament;
    AssignInfo();
}
