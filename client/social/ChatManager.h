#pragma once
#include "engine/engine.h"
#include "online/chat/ChatClient.h"

// The way to the channels of the chat.
class ChatManager : public Script {
public:
    static ChatManager* Instance() { return sceneSingleton<ChatManager>(""); }

    // What every message says of its sender; its kind adds a text or two of its own.
    static ChatTexts Compose(const std::string& type, const std::string& message);
    bool PublishMessage(const ChatTexts& message);  // on the current channel; false: it was not sent
};

class MenuChatManager : public ChatManager {
public:
    static MenuChatManager* instance() { return sceneSingleton<MenuChatManager>(""); }

    void InformJoinRoom();  // at which table the player sits now
};
