/*
 * Switches between three panels and remembers the chosen one, so that reopening the box brings it
 * back.
 */
#include "client/rewards/Box_Referrals.h"

#include "client/lobby/Box_MoreProfile.h"

SCRIPT(Box_Referrals, HUDBox, togglePlayers, toggleTransactions, toggleClaims, objPlayers, objTransactions, objClaims,
       onPlayers, onTransactions, onClaims)

// The base wakes every child; only one panel is to be seen.
void Box_Referrals::Show() {
    HUDBox::Show();
    // Nothing was chosen before the first opening, so the toggle is lit to match the players'
    // panel shown next.
    if (!lastActive && togglePlayers) togglePlayers->Look(true);
    ShowPanel(lastActive ? lastActive : objPlayers);
}

void Box_Referrals::ShowPanel(SceneObject* chosen) {
    for (auto* panel : {objPlayers.get(), objTransactions.get(), objClaims.get()})
        if (panel) panel->setActive(panel == chosen);
    lastActive = chosen;
}

void Box_Referrals::onBack() {
    HUDBox::onBack();
    the<Box_MoreProfile>().Show();
}
