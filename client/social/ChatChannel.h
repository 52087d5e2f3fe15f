#pragma once
#include "engine/engine.h"
#include "online/chat/ChatClient.h"

enum class ChatChannelType { Public, Private, Group, Social, Rooms };

// A channel of the chat service. It lives on an object of its own and leaves
// the service with it.
class ChatChannel : public Script {
public:
    virtual std::string ChannelName() const { return {}; }  // at the service
    virtual std::string DisplayName() const { return ChannelName(); }
    // Two lists of equal length.
    virtual void OnUpdateMessages(const std::vector<std::string>& senders, const std::vector<ChatTexts>& messages);
    virtual void OnSubscribed();
    virtual void OnUnsubscribed();
    void destroyed() override;
};

class ChatPublicChannel : public ChatChannel {
public:
    // Each adds the channel to its object; none when there is one of this name.
    static ChatChannel* Create(const std::string& name, SceneObject& holder);
    std::string ChannelName() const override { return name; }

    std::string name;
};

class ChatPrivateChannel : public ChatChannel {
public:
    static ChatChannel* Create(const std::string& user, SceneObject& holder);
    std::string ChannelName() const override { return "private"; }
    std::string DisplayName() const override { return Username; }

    std::string Username;
};

// Where friends tell each other that they have come. One for all regions and
// games.
class SocialChatChannel : public ChatChannel {
public:
    static ChatChannel* Create(const std::string& name, SceneObject& holder);
    std::string ChannelName() const override { return "social_chat_channel"; }
    std::string DisplayName() const override { return "Social"; }
    void OnUpdateMessages(const std::vector<std::string>& senders, const std::vector<ChatTexts>& messages) override;
    void OnSubscribed() override;
    void OnUnsubscribed() override;

    std::string name;  // as it was asked for
};

class RoomInfoChatChannel : public SocialChatChannel {
public:
    std::string ChannelName() const override { return "room_info_chat_channel"; }
    std::string DisplayName() const override { return "RoomInfo"; }
    void OnSubscribed() override;
};
