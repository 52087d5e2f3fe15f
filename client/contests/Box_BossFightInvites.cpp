#include "client/contests/Box_BossFightInvites.h"

#include "client/contests/Box_BossFight.h"
#include "client/core/GlobalVariables.h"
#include "client/ui/Box_Toast.h"
#include "client/ui/MenuType.h"

SCRIPT(Box_BossFightInvites, HUDBox, friendItems, btnInviteClanMembers, btnPlay, onInviteClanMembers, onPlay)

void Box_BossFightInvites::Started() {
    btnInviteClanMembers->AddEventListener(object(), "onInviteClanMembers");
    btnPlay->AddEventListener(object(), "onPlay");
}

void Box_BossFightInvites::onBack() {
    Hide();
    auto* box = Box_BossFight::instance();
    if (box && GlobalVariables::lastMenu == MenuType::BossFightMenu) box->Show();
}

static void notYet() {
    if (auto* toast = Box_Toast::instance()) toast->Show("ID_FeatureNotSupportedYet", true);
}
void Box_BossFightInvites::onInviteClanMembers() { notYet(); }
void Box_BossFightInvites::onPlay() { notYet(); }
