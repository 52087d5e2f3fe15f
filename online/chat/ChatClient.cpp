/*
 * Talks to the chat service over one RoomLink and hands what comes to a ChatListener. connect()
 * sends the sign-in; after that service() has to be called again and again, as it unpacks the
 * arrived events and visits them with Heard, which moves the state on and calls the listener.
 * Other requests go out only once Welcome has been heard. Every disconnection, asked for or not,
 * goes through end().
 */
#include "online/chat/ChatClient.h"

#include "online/wire.h"

using namespace chat;

// Private messages come on a channel of this name.
static const std::string privateChannel = "private";
static constexpr std::size_t privateKept = 100;

ChatClient::ChatClient(ChatListener& listener) : listener_(listener) {}
ChatClient::~ChatClient() = default;

// The state is set first, so a listener that asks during the call sees the new one.
void ChatClient::become(ChatState state) {
    state_ = state;
    listener_.onStateChanged(state);
}

bool ChatClient::send(const Request& request) {
    if (!canChat()) return false;
    link_->send(wire::pack(request));
    return true;
}

bool ChatClient::connect(const std::string& appId, const std::string& appVersion, const ChatIdentity& who) {
    if (state_ != ChatState::Uninitialized && state_ != ChatState::Disconnected) return false;
    link_ = newLink ? newLink() : nullptr;
    if (!link_) return false;
    userId_ = who.userId;
    cause_.clear();
    // Not through send(), which refuses until Welcome has come.
    link_->send(wire::pack(Request(SignIn{appId + " " + appVersion, who.token, who.userId})));
    become(ChatState::ConnectingToFrontEnd);
    return true;
}

// Without a link nothing happens, so a second call brings no second onDisconnected().
void ChatClient::disconnect() {
    if (link_) end("asked for");
}

void ChatClient::end(const std::string& cause) {
    link_.reset();
    cause_ = cause;
    become(ChatState::Disconnected);
    listener_.onDisconnected();
}

bool ChatClient::subscribe(const std::vector<std::string>& channels, int history) {
    return send(Subscribe{channels, history});
}
bool ChatClient::unsubscribe(const std::vector<std::string>& channels) { return send(Unsubscribe{channels}); }
bool ChatClient::publish(const std::string& channel, const ChatTexts& message) {
    return send(Publish{channel, message});
}
bool ChatClient::sendPrivate(const std::string& account, const ChatTexts& message) {
    return send(Whisper{account, message});
}
bool ChatClient::setStatus(int status, const std::string& message) { return send(SetStatus{status, message}); }

// std::visit needs an overload for each kind of Event; a new kind does not compile until one is
// added here.
struct ChatClient::Heard {
    ChatClient& my;
    ChatListener& listener = my.listener_;

    void operator()(Welcome&) {
        my.become(ChatState::ConnectedToFrontEnd);
        listener.onConnected();
    }
    void operator()(Refused& refused) {
        if (my.debugLevel >= ChatDebugLevel::Error)
            listener.onDebug(ChatDebugLevel::Error, "Chat service refuses: " + refused.why);
        my.end(refused.why);
    }
    void operator()(Subscribed& s) { listener.onSubscribed(s.channels, s.accepted); }
    void operator()(Unsubscribed& u) { listener.onUnsubscribed(u.channels); }
    void operator()(Said& said) { listener.onMessages(said.channel, said.senders, said.messages); }
    void operator()(Whispered& w) {
        auto& [senders, messages] = my.privateChat_;
        senders.push_back(w.sender);
        messages.push_back(w.message);
        // Both lists lose their first entry together, so equal indexes still belong to one
        // message. At 101 messages the oldest goes.
        if (senders.size() > privateKept) {
            senders.erase(senders.begin());
            messages.erase(messages.begin());
        }
        listener.onPrivateMessage(w.sender, w.message, privateChannel);
    }
    void operator()(Status& s) { listener.onStatus(s.user, s.status, s.message); }
};

void ChatClient::service() {
    try {
        // The link is tested each time, because an event or the listener may just have ended the
        // connection.
        for (std::string message; link_ && link_->receive(message);) {
            auto event = wire::unpack<Event>(message);
            std::visit(Heard{*this}, event);
        }
    } catch (const wire::BadMessage& bad) {
        return end(bad.what());
    }
    // Asked after the loop, so that messages which came before the loss are still heard.
    if (link_ && link_->lost()) end("connection lost");
}
