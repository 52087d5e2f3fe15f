#pragma once
#include "client/social/ChatChannel.h"

// The one user of the chat service. It connects, keeps the list of channels,
// and hands each what is said there.
class ChatManager : public Script, protected ChatListener {
public:
    static ChatManager* Instance() { return sceneSingleton<ChatManager>(""); }

    // What every message says of its sender; its kind adds a text or two of its
    // own.
    static ChatTexts Compose(const std::string& type, const std::string& message);

    // ---- the connection
    void ConnectToChatServer();  // unless there is one
    bool Connect(const ChatIdentity&);
    void Disconnect();
    bool IsConnecting() const;
    bool CanChat() const { return chatClient && chatClient->canChat(); }
    ChatState State() const { return chatClient ? chatClient->state() : ChatState::Uninitialized; }
    std::string UserId() const { return chatClient ? chatClient->userId() : ""; }
    std::string DisconnectedCause() const { return chatClient ? chatClient->disconnectCause() : ""; }
    const std::string& UserStatusMessage() const { return statusMessage; }
    void UserStatus(int status,
                    const std::string& message);  // what others who share a
                                                  // channel learn of this player

    ChatDebugLevel DebugOut() const { return chatClient ? chatClient->debugLevel : ChatDebugLevel::Off; }
    static std::string FrontendAddress();  // the service has one address
    static std::string NameServerAddress() { return FrontendAddress(); }

    struct Friend {
        std::string Name;
        int Status = 0;
        std::string Message;
    };
    std::vector<Friend> friends;  // what they say of themselves

    // ---- channels. One that is in the list already is the answer as it is.
    ChatChannel* CreateOrJoinChannel(const std::string& name, ChatChannelType, SceneObject* holder = nullptr);
    ChatChannel* FindChannel(const std::function<bool(ChatChannel&)>& test) const;
    ChatPublicChannel* FindPublicChannel(const std::string& name) const;
    ChatPrivateChannel* FindPrivateChannel(const std::string& user) const;
    SocialChatChannel* FindSocialChannel(const std::string& name) const;
    bool ExistsPublicChannel(const std::string& name) const { return FindPublicChannel(name); }
    bool ExistsPrivateChannel(const std::string& user) const { return FindPrivateChannel(user); }
    bool SubscribeChannel(ChatChannel*, int history);
    bool UnsubscribeChannel(ChatChannel*);
    bool IsChannelSubscribed(ChatChannel*) const;

    // ---- speaking; false: it was not sent
    bool PublishMessage(const ChatTexts& message);  // on the current channel
    bool PublishMessage(ChatChannel*, const ChatTexts& message);

    void created() override;
    void started() override;
    void eachFrame() override;
    void destroyed() override { Disconnect(); }
    void quits() override { Disconnect(); }

    std::string AppId, AppVersion = "1.0";
    Ref<ChatChannel> chatChannel;                // the current one
    Ref<ChatPrivateChannel> chatPrivateChannel;  // the one last written to

protected:
    virtual void onPhotonChatConnected(bool) {}
    virtual void onPhotonChatDisconnected(bool) {}

private:
    void onDebug(ChatDebugLevel, const std::string& text) override;
    void onConnected() override;
    void onDisconnected() override;
    void onStateChanged(ChatState) override;
    void onMessages(const std::string& channel, const std::vector<std::string>& senders,
                    const std::vector<ChatTexts>& messages) override;
    void onPrivateMessage(const std::string& sender, const ChatTexts& message, const std::string& channel) override;
    void onSubscribed(const std::vector<std::string>& channels, const std::vector<bool>& accepted) override;
    void onUnsubscribed(const std::vector<std::string>& channels) override;
    void onStatus(const std::string& user, int status, const std::string& message) override;
    void Reset();
    void Close(const std::string& channel);
    void HearNews();

    std::unique_ptr<ChatClient> chatClient;
    Refs<ChatChannel> channels;  // in the order of their subscription
    int status = 0;
    std::string statusMessage;
    bool bStatusDirty = false;
    static constexpr double restOfNews = 2;  // seconds: anybody can send very many, and each look costs three requests
    double newsHeard = -restOfNews;
    bool bNews = false;           // since then
    Schedule::Call patience = 0;  // with a connection that does not come about
};
