#include "client/social/ChatManager.h"

SCRIPT(ChatManager, Script)
SCRIPT(MenuChatManager, ChatManager)

bool ChatManager::PublishMessage(const ChatTexts&) { NOT_BUILT(false); }
void MenuChatManager::InformJoinRoom() { NOT_BUILT(); }
