#include "client/contests/Box_BossFightInvites.h"

#include "client/contests/Box_BossFight.h"
#include "client/core/GlobalVariables.h"
#include "client/ui/Box_Toast.h"
#include "client/ui/MenuType.h"

SCRIPT(Box_BossFightInvites, HUDBox, friendItems, btnInviteClanMembers, btnPlay, onInviteClanMembers, onPlay)

void Box_BossFightInvites::onBack() {
    Hide();
    if (GlobalVariables::lastMenu == MenuType::BossFightMenu) the<Box_BossFight>().Show();
}

static void notYet() { the<Box_Toast>().Show("ID_FeatureNotSupportedYet", true); }
void Box_BossFightInvites::onInviteClanMembers() { notYet(); }
void Box_BossFightInvites::onPlay() { notYet(); }
