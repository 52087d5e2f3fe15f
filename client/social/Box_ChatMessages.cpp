/*
 * Keeps a short strip of public chat lines on the hub. Both kinds of message run through the
 * template add, which spawns a row, appends it to chatItemList and drops the oldest beyond
 * linesShown, while Invite shows or hides the invitation by whether that list is empty. A tap
 * gives way to the full Box_Chat.
 */
#include "client/social/Box_ChatMessages.h"

#include "client/core/GlobalVariables.h"
#include "client/social/Box_Chat.h"
#include "client/social/ChatItem_Text.h"
#include "client/social/ChatMessage.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/OV_SpawnManager.h"

SCRIPT(Box_ChatMessages, HUDBox, parentChat, objInvitation, btnChat, onChatClicked)

static constexpr std::size_t linesShown = 4;

void Box_ChatMessages::Show() {
    HUDBox::Show();
    GlobalVariables::bShowingPopupBox = Frontmost() != nullptr;  // it is a part of the hub
    the<Box_Chat>().RetrieveHistory();
    if (canvasGroup) canvasGroup->alpha = 1;
}

void Box_ChatMessages::onChatClicked() {
    if (the<Box_BottomBar>().refusedToGuests()) return;
    the<MainMenuManager>().DestroyBox();
    GlobalVariables::lastMenu = MenuType::MainMenu;
    the<Box_Chat>().Show();
}

void Box_ChatMessages::Invite() { objInvitation->setActive(chatItemList.empty()); }

template <class Line>
void Box_ChatMessages::add(const Line& line) {
    auto* item = parentChat ? the<OV_SpawnManager>().SpawnChatItemText(*parentChat) : nullptr;
    if (!item) return;
    item->Initialise(line);
    item->Show();
    chatItemList.push_back(item);
    Invite();
    // With four lines shown, a fifth makes the size 5, so the front row is despawned and popped
    // and four remain.
    if (chatItemList.size() <= linesShown) return;
    if (auto* oldest = chatItemList.front().get()) oldest->DeSpawn();
    chatItemList.pop_front();
}
void Box_ChatMessages::ResetMessages(const std::vector<OV_ChatMessage>& lines) {
    for (auto& item : std::exchange(chatItemList, {}))
        if (item) item->DeSpawn();
    for (auto& line : lines) add(line);
    // Needed for an empty history: add, which also calls Invite, does not run then.
    Invite();
}
void Box_ChatMessages::AddChatMessage(const OV_ChatMessage& line) { add(line); }
void Box_ChatMessages::AddChatMessage(const ChatMessage& line) { add(line); }
