/*
 * Shows a request to play together once no table question is open. A tap on accept goes back, then
 * keeps the sender in GlobalVariables and opens the main menu.
 */
#include "client/rooms/Box_RequestJoin.h"

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/social/ChatMessage.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/lateTaps.h"
#include "client/variants/TableQuestion.h"

SCRIPT(Box_RequestJoin, HUDBox, btnAccept, txtDescription, onAccept)

void Box_RequestJoin::Show(const ChatMessage& request) {
    chatMessage = std::make_shared<const ChatMessage>(request);
    Show(request.message);
}
void Box_RequestJoin::Show(const std::string& message) {
    txtDescription->SetText(message);
    // Ends a wait that still runs for an earlier message, or both would open the box.
    stopRoutines();
    run(ShowAfterQuestion());
}

// Whoever decides about his cards does not see a box over them.
Routine Box_RequestJoin::ShowAfterQuestion() {
    while (TableQuestion::IsAnyAsked()) co_await seconds(0.5);
    Show();
    takesTapsLater(*this);
}

void Box_RequestJoin::onAccept() {
    onBack();
    // Empty if only a text was ever shown: then there is no sender to keep.
    if (!chatMessage) return;
    GlobalVariables::sender = std::make_shared<OV_Player>(chatMessage->sender);
    GlobalVariables::bPlayingWithFriends = true;
    OV_Events::FireInviteAccepted(true);
    the<MainMenuManager>().CreateBox(MenuType::MainMenu);
}
