#pragma once
// The client half of the chat service.
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/describe.h"
#include "online/chat/messages.h"
#include "online/rooms/RoomLink.h"

enum class ChatState {
    Uninitialized = 0,
    ConnectingToNameServer = 1,
    ConnectedToNameServer = 2,
    Authenticating = 3,
    Authenticated = 4,
    ConnectingToFrontEnd = 6,
    ConnectedToFrontEnd = 7,
    Disconnected = 11,
};
NAMES(ChatState, Uninitialized, ConnectingToNameServer, ConnectedToNameServer, Authenticating, Authenticated,
      ConnectingToFrontEnd, ConnectedToFrontEnd, Disconnected)

enum class ChatDebugLevel { Off, Error, Warning, Info, All };

// Everything comes within ChatClient::service.
class ChatListener {
public:
    virtual ~ChatListener() = default;
    virtual void onDebug(ChatDebugLevel, const std::string& /*text*/) {}
    virtual void onDisconnected() {}
    virtual void onConnected() {}
    virtual void onStateChanged(ChatState) {}
    // Two lists of equal length. A message's "sender_user_id" is proved, all else in it is what its sender wrote.
    virtual void onMessages(const std::string& /*channel*/, const std::vector<std::string>& /*senders*/,
                            const std::vector<ChatTexts>& /*messages*/) {}
    virtual void onPrivateMessage(const std::string& /*sender*/, const ChatTexts&, const std::string& /*channel*/) {}
    virtual void onSubscribed(const std::vector<std::string>& /*channels*/, const std::vector<bool>& /*accepted*/) {}
    virtual void onUnsubscribed(const std::vector<std::string>& /*channels*/) {}
    virtual void onStatus(const std::string& /*user*/, int /*status*/, const std::string& /*message*/) {}
};

// Who connects: the session's token, and the name that others see.
struct ChatIdentity {
    std::string token, userId;
};

// What has been said privately, oldest first: two lists of equal length.
struct PrivateChat {
    std::vector<std::string> senders;
    std::vector<ChatTexts> messages;
};

class ChatClient {
public:
    inline static thread_local std::function<std::unique_ptr<RoomLink>()> newLink;  // how to reach the service

    explicit ChatClient(ChatListener&);
    ~ChatClient();

    ChatState state() const { return state_; }
    bool canChat() const { return state_ == ChatState::ConnectedToFrontEnd; }
    const std::string& userId() const { return userId_; }
    const std::string& disconnectCause() const { return cause_; }
    ChatDebugLevel debugLevel = ChatDebugLevel::Warning;

    // These answer whether the request went out.
    bool connect(const std::string& appId, const std::string& appVersion, const ChatIdentity&);
    void disconnect();
    bool subscribe(const std::vector<std::string>& channels, int history);
    bool unsubscribe(const std::vector<std::string>& channels);
    bool publish(const std::string& channel, const ChatTexts& message);
    bool sendPrivate(const std::string& account, const ChatTexts& message);
    bool setStatus(int status, const std::string& message);
    const PrivateChat& privateChat() const { return privateChat_; }

    void service();  // once a frame

private:
    struct Heard;
    bool send(const chat::Request&);
    void become(ChatState);
    void end(const std::string& cause);

    ChatListener& listener_;
    std::unique_ptr<RoomLink> link_;
    ChatState state_ = ChatState::Uninitialized;
    std::string userId_, cause_;
    PrivateChat privateChat_;
};
