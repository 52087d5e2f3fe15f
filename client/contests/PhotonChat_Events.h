#pragma once
#include "engine/scene/event.h"
#include "online/chat/ChatClient.h"

class ChatChannel;

// What the chat tells its screens. They listen while they are enabled; what nobody hears is lost.
class PhotonChat_Events {
public:
    inline static thread_local Event<bool> onPhotonChatConnected;
    inline static thread_local Event<bool> onPhotonChatDisconnected;
    inline static thread_local Event<ChatState> onChatStateChanged;
    inline static thread_local Event<std::vector<std::string>, std::vector<ChatTexts>>
        onUpdateMessages;                                                // side by side
    inline static thread_local Event<ChatChannel*> onChannelSubscribed;  // again whenever somebody asks whether it is
    inline static thread_local Event<ChatChannel*> onChannelUnsubscribed;

    static void FireConnectedEvent(bool flag) { onPhotonChatConnected(flag); }
    static void FireDisconnectedEvent(bool flag) { onPhotonChatDisconnected(flag); }
    static void FireChatStateChangeEvent(ChatState state) { onChatStateChanged(state); }
    static void FireUpdateMessagesEvent(const std::vector<std::string>& senders,
                                        const std::vector<ChatTexts>& messages) {
        onUpdateMessages(senders, messages);
    }
    static void FireChannelSubscribed(ChatChannel* channel) { onChannelSubscribed(channel); }
    static void FireChannelUnsubscribed(ChatChannel* channel) { onChannelUnsubscribed(channel); }
};
