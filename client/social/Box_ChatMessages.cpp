#include "client/social/Box_ChatMessages.h"

#include "client/core/GlobalVariables.h"
#include "client/social/Box_Chat.h"
#include "client/social/ChatItem_Text.h"
#include "client/social/ChatMessage.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/OV_SpawnManager.h"

SCRIPT(Box_ChatMessages, HUDBox, parentChat, btnChat, onChatClicked)

static constexpr std::size_t linesShown = 4;

void Box_ChatMessages::Started() {
    if (btnChat) btnChat->AddEventListener(object(), "onChatClicked");
}

void Box_ChatMessages::Show() {
    HUDBox::Show();
    if (auto* chat = Box_Chat::instance()) chat->RetrieveHistory();
    if (canvasGroup) canvasGroup->alpha = 1;
}

void Box_ChatMessages::onChatClicked() {
    if (auto* screens = MainMenuManager::instance()) screens->DestroyBox();
    GlobalVariables::lastMenu = MenuType::MainMenu;
    if (auto* chat = Box_Chat::instance()) chat->Show();
}

template <class Line>
void Box_ChatMessages::add(const Line& line) {
    auto* pool = OV_SpawnManager::instance();
    auto* item = pool && parentChat ? pool->SpawnChatItemText(*parentChat) : nullptr;
    if (!item) return;
    item->Initialise(line);
    item->Show();
    chatItemList.push_back(item);
    if (chatItemList.size() <= linesShown) return;
    if (auto* oldest = chatItemList.front().get()) oldest->DeSpawn();
    chatItemList.pop_front();
}
void Box_ChatMessages::AddChatMessage(const OV_ChatMessage& line) { add(line); }
void Box_ChatMessages::AddChatMessage(const ChatMessage& line) { add(line); }
