/*
 * Handles the invitations box, whose two buttons both answer with the same toast that the feature
 * is not supported yet.
 */
#include "client/contests/Box_BossFightInvites.h"

#include "client/contests/Box_BossFight.h"
#include "client/core/GlobalVariables.h"
#include "client/core/MenuType.h"
#include "client/ui/Notices.h"

SCRIPT(Box_BossFightInvites, HUDBox, friendItems, btnInviteClanMembers, btnPlay, onInviteClanMembers, onPlay)

void Box_BossFightInvites::onBack() {
    Hide();
    // Box_BossFight sets this on its way here; from elsewhere the box just closes.
    if (GlobalVariables::lastMenu == MenuType::BossFightMenu) the<Box_BossFight>().Show();
}

static void notYet() { Notices::Toast("ID_FeatureNotSupportedYet"); }
void Box_BossFightInvites::onInviteClanMembers() { notYet(); }
void Box_BossFightInvites::onPlay() { notYet(); }
