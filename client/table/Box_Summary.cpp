/*
 * Ranks the players of the room by score, with one pooled row each, and then resets the local
 * player's score for the next game. Going on merely hides the box; leaving asks first, and the
 * answer comes back through onMessageBoxOKClicked with the code that was passed to the question.
 */
#include "client/table/Box_Summary.h"

#include <algorithm>

#include "client/core/GlobalVariables.h"
#include "client/platform/AnalyticsManager.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/table/Box_Pause.h"
#include "client/table/DiceScoreItem.h"
#include "client/ui/Notices.h"
#include "client/ui/fillRows.h"

SCRIPT(Box_Summary, HUDBox, parentItem, btnRestart, btnLeaveGame, onRestart, onLeaveGame, onMessageBoxOKClicked)

static constexpr int leaveCode = 2;

void Box_Summary::Show() {
    HUDBox::Show();
    the<AnalyticsManager>().AddPlayGameSession();
    btnRestart->SetInteractable(rooms().isMaster());
    giveBack(scoresItemList);

    const auto scoresOf = [](const Player& player) {
        return player->properties.contains(PlayerKey::Scores)
                   ? PhotonUtility::ParseInt(player->properties, PlayerKey::Scores)
                   : -1;
    };
    auto players = rooms().players();
    // Highest first, with ties in room order. A player without a score counts as -1 and so stands
    // below one with 0.
    std::ranges::stable_sort(players, std::greater(), scoresOf);
    auto& pool = the<SpawnManager>();
    int place = 0;
    for (auto& player : players)
        if (auto* row = parentItem ? pool.SpawnDiceScoreItem(*parentItem) : nullptr) {
            row->Initialise(++place, player);
            scoresItemList.add(row);
        }
    // Comes after the ranking, which reads this same property; each client resets only its own.
    rooms().write(rooms().me(), {PlayerKey::Scores = 0});
}

void Box_Summary::onRestart() { Hide(); }

void Box_Summary::onLeaveGame() { Notices::Ask(object(), "ID_DisconnectConfirm", leaveCode); }

// The leave sequence also leaves the room.
void Box_Summary::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode != leaveCode) return;
    GlobalVariables::bShowAds = true;
    the<Box_Pause>().run(the<Box_Pause>().LoadMenu(1, false));
}
