#include "client/rooms/Box_RequestJoin.h"

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/ui/MainMenuManager.h"

SCRIPT(Box_RequestJoin, HUDBox, btnAccept, txtDescription, onAccept)

void Box_RequestJoin::Show(const std::string& message, std::shared_ptr<OV_Player> from) {
    sender = std::move(from);
    Show(message);
}
void Box_RequestJoin::Show(const std::string& message) {
    if (txtDescription) txtDescription->SetText(message);
    Show();
}

void Box_RequestJoin::onAccept() {
    onBack();
    if (!sender) return;
    GlobalVariables::sender = sender;
    GlobalVariables::bPlayingWithFriends = true;
    OV_Events::FireInviteAccepted(true);
    the<MainMenuManager>().CreateBox(MenuType::MainMenu);
}
