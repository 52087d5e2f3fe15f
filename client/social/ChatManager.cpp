/*
 * Runs the chat connection and shares out what arrives over it. created makes the client, started
 * signs in two seconds later, and eachFrame keeps calling service, while the client reports back
 * through the listener callbacks. A channel enters the list when its subscription request goes
 * out; it leaves when the service refuses or ends it, or when Reset clears the list on connecting
 * and disconnecting. News reaches no channel: it sets a mark, and HearNews answers that mark with
 * one lookup at most every two seconds.
 */
#include "client/social/ChatManager.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/contests/PhotonChat_Events.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/lobby/Box_NotificationsCount.h"
#include "client/rooms/PhotonEnums.h"

SCRIPT(ChatManager, Script, AppId, AppVersion)

ChatTexts ChatManager::Compose(const std::string& type, const std::string& message) {
    const auto& player = GlobalVariables::Player();
    // Nested data travels as text: the constructor of ChatMessage parses avaters_data and sender
    // back into objects. A key renamed here must be renamed there too.
    return {{"application", the<OV_Config>().appSKU},
            {"type", type},
            {"locale", OV_Profile::Locale()},
            {"fb_id", player.fb_id},
            {"sender_player_id", player.my_id},
            {"avaters_data", GlobalVariables::avaters_data.dump()},
            {"sender", player.toJsonMinify()},
            {"message", message},
            {"created_at", OV_Utility::ConvertToISODate(client().utc())}};
}

// ---- the connection

void ChatManager::created() { chatClient = std::make_unique<ChatClient>(static_cast<ChatListener&>(*this)); }

void ChatManager::started() {
    callLater(2, [this] { ConnectToChatServer(); });
}

void ChatManager::ConnectToChatServer() {
    client().log("Connecting to Chat server : " + nameOf(State()));
    const std::string token = OV_Profile::AccessToken();
    // Without an access token, or in any state but these two, the call does nothing, so an attempt
    // under way is not disturbed.
    if (token.empty() || (State() != ChatState::Uninitialized && State() != ChatState::Disconnected)) return;
    Connect({token, rooms().inRoom() ? rooms().me()->nickName : OV_Config::GenerateUniqueID(5)});
}

bool ChatManager::Connect(const ChatIdentity& who) {
    if (AppId.empty()) {
        client().log(
            "Missing App Id! Please insert your App Id in Chat component "
            "to configure it properly.");
        return false;
    }
    // A new attempt drops the timer of the one before. Tried at 0 s and again at 8 s, the old
    // timer would fire at 10 s and cut off the second attempt after two seconds.
    cancelCall(patience);
    patience = callLater(10, [this] {  // an answer to the sign-in may be lost
        if (IsConnecting()) Disconnect();
    });
    return chatClient && chatClient->connect(AppId, AppVersion, who);
}

void ChatManager::Disconnect() {
    if (chatClient) chatClient->disconnect();
}

std::string ChatManager::FrontendAddress() { return the<OV_Config>().Host(); }

bool ChatManager::IsConnecting() const {
    const auto state = State();
    return state == ChatState::ConnectingToNameServer || state == ChatState::ConnectedToNameServer ||
           state == ChatState::Authenticating || state == ChatState::ConnectingToFrontEnd;
}

void ChatManager::UserStatus(int value, const std::string& message) {
    status = value;
    statusMessage = message;
    bStatusDirty = true;
}

void ChatManager::eachFrame() {
    chatClient->service();
    // The mark stays until setStatus returns true, so a refused status is tried again in the next
    // frame.
    if (bStatusDirty && CanChat()) bStatusDirty = !chatClient->setStatus(status, statusMessage);
    // After a lookup at 10 s, news marked at 10.5 s waits until 12 s, and whatever comes between
    // shares that one lookup. newsHeard starts at -2 so that the first news has no wait, even at
    // time 0.
    if (bNews && client().now() >= newsHeard + restOfNews) HearNews();
}

void ChatManager::onStatus(const std::string& user, int newStatus, const std::string& message) {
    for (auto& one : friends) {
        // Somebody who is not in friends is passed over, not added. An empty message leaves the
        // old one standing while the status still changes.
        if (one.Name != user) continue;
        one.Status = newStatus;
        if (!message.empty()) one.Message = message;
    }
}

void ChatManager::onDebug(ChatDebugLevel, const std::string& text) { client().log(text); }

// Whose balance a running round reckons.
static bool isPlaying() { return rooms().inRoom() && rooms().players().size() > 1 && PlayerKey::Active(rooms().me()); }

// Whoever leaves a table is looked up again.
void ChatManager::HearNews() {
    // Mark and time are settled before the checks below; otherwise news during a round would bring
    // eachFrame back here in every frame.
    bNews = false;
    newsHeard = client().now();
    if (!OV_User::LoggedIn() || isPlaying()) return;
    OV_Player::GetPlayerInfo(Reply().quietly()).letGo();
    OV_User::GetUserInfo(Reply().quietly()).letGo();  // with his friends
    if (auto* count = sceneSingleton<Box_NotificationsCount>("")) count->CheckNotifications();
}

// Kept outside the object, so that a ChatManager made after the loss still knows of it.
static thread_local bool bMissesNews = false;  // while the line is dead

void ChatManager::onConnected() {
    Reset();
    // After a break one lookup makes up for the news that may have been missed; the exchange
    // clears the flag so that it happens once.
    bNews |= std::exchange(bMissesNews, false);
    onPhotonChatConnected(true);
    PhotonChat_Events::FireConnectedEvent(true);
}

void ChatManager::onDisconnected() {
    Reset();
    bMissesNews = true;
    onPhotonChatDisconnected(true);
    PhotonChat_Events::FireDisconnectedEvent(true);
}

void ChatManager::onStateChanged(ChatState state) { PhotonChat_Events::FireChatStateChangeEvent(state); }

void ChatManager::Reset() {
    status = 0;
    statusMessage.clear();
    bStatusDirty = false;
    friends.clear();
    // The list is emptied before the objects go, so a search during their destruction finds none
    // of them.
    const auto all = std::exchange(channels, {});
    for (auto* channel : all) channel->object().destroy();
}

// ---- channels

ChatChannel* ChatManager::CreateOrJoinChannel(const std::string& name, ChatChannelType type, SceneObject* holder) {
    auto& place = holder ? *holder : object().addChild(name);
    const auto joined = [&](ChatChannel* known, ChatChannel* (*create)(const std::string&, SceneObject&)) {
        if (known) return known;
        // The caller gets the channel whatever SubscribeChannel answers, but it stands in the list
        // only after a yes.
        auto* channel = create(name, place);
        if (channel) SubscribeChannel(channel, type == ChatChannelType::Social ? 1 : 10);
        return channel;
    };
    auto* channel = type == ChatChannelType::Private  ? joined(FindPrivateChannel(name), ChatPrivateChannel::Create)
                    : type == ChatChannelType::Social ? joined(FindSocialChannel(name), SocialChatChannel::Create)
                                                      : joined(FindPublicChannel(name), ChatPublicChannel::Create);
    // The child made above goes again when no channel sits on it, because a known one was found or
    // create returned null. A holder belongs to the caller and is left alone.
    if (!holder && (!channel || &channel->object() != &place)) place.destroy();
    return channel;
}

ChatChannel* ChatManager::FindChannel(const std::function<bool(ChatChannel&)>& test) const {
    for (auto* channel : channels)
        if (test(*channel)) return channel;
    return nullptr;
}

template <class Channel>
static Channel* find(const ChatManager& chat, const std::string& name, std::string (ChatChannel::*nameOf)() const) {
    // The type counts as well as the name, so a public and a social channel of the same name are
    // told apart.
    return dynamic_cast<Channel*>(chat.FindChannel(
        [&](ChatChannel& channel) { return dynamic_cast<Channel*>(&channel) && (channel.*nameOf)() == name; }));
}
ChatPublicChannel* ChatManager::FindPublicChannel(const std::string& name) const {
    return find<ChatPublicChannel>(*this, name, &ChatChannel::ChannelName);
}
SocialChatChannel* ChatManager::FindSocialChannel(const std::string& name) const {
    return find<SocialChatChannel>(*this, name, &ChatChannel::ChannelName);
}
ChatPrivateChannel* ChatManager::FindPrivateChannel(const std::string& user) const {
    // Compared with DisplayName, not ChannelName, because what is given is a user.
    return find<ChatPrivateChannel>(*this, user, &ChatChannel::DisplayName);
}

bool ChatManager::SubscribeChannel(ChatChannel* channel, int history) {
    if (!channel || !CanChat() || IsChannelSubscribed(channel)) return false;
    if (!chatClient->subscribe({channel->ChannelName()}, history)) return false;
    // Listed once the request is out, before the service has answered: onSubscribed looks for the
    // channel in this list, and closes it there if it was refused.
    channels.add(channel);
    return true;
}

bool ChatManager::UnsubscribeChannel(ChatChannel* channel) {
    // This only asks. The channel stays in the list until onUnsubscribed closes it.
    return channel && CanChat() && chatClient->unsubscribe({channel->ChannelName()});
}

bool ChatManager::IsChannelSubscribed(ChatChannel* channel) const {
    if (!channel || !CanChat() || !FindChannel([&](auto& known) { return &known == channel; })) return false;
    // A yes has a side effect: the event fires at every such question, so also with each message
    // that PublishMessage lets through.
    PhotonChat_Events::FireChannelSubscribed(channel);
    return true;
}

void ChatManager::onSubscribed(const std::vector<std::string>& names, const std::vector<bool>& accepted) {
    for (std::size_t i = 0; i < names.size(); ++i) {
        // The two vectors run in step: accepted[i] is the answer for names[i].
        if (!accepted[i]) {
            Close(names[i]);
            continue;
        }
        // A copy, so that a handler may change the list without upsetting this loop.
        const auto all = channels;
        for (auto* channel : all) {
            if (channel->ChannelName() != names[i]) continue;
            channel->OnSubscribed();
            // A private channel is handed at once what the client already holds of private chat,
            // if there is anything.
            const auto& earlier = chatClient->privateChat();
            if (dynamic_cast<ChatPrivateChannel*>(channel) && !earlier.senders.empty())
                channel->OnUpdateMessages(earlier.senders, earlier.messages);
        }
    }
}

void ChatManager::onUnsubscribed(const std::vector<std::string>& names) {
    for (auto& name : names) Close(name);
}

void ChatManager::Close(const std::string& name) {
    // The loop runs over a copy because it removes from channels itself. OnUnsubscribed comes
    // while the channel is still listed and its object still stands.
    const auto all = channels;
    for (auto* channel : all) {
        if (channel->ChannelName() != name) continue;
        channel->OnUnsubscribed();
        channels.remove(channel);
        channel->object().destroy();
    }
}

void ChatManager::onMessages(const std::string& name, const std::vector<std::string>& senders,
                             const std::vector<ChatTexts>& messages) {
    // Several pieces of news in a row only set the same mark. Messages for a name that is not in
    // the list are dropped.
    if (name == chat::news)
        bNews = true;
    else if (auto* channel = FindChannel([&](auto& known) { return known.ChannelName() == name; }))
        channel->OnUpdateMessages(senders, messages);
}

void ChatManager::onPrivateMessage(const std::string& sender, const ChatTexts& message, const std::string& channel) {
    onMessages(channel, {sender}, {message});
}

// ---- speaking

bool ChatManager::PublishMessage(const ChatTexts& message) {
    if (chatChannel) return PublishMessage(chatChannel, message);
    client().log("Channel not connected!");
    OV_Events::FireChatChannelDisconnected(true);
    return false;
}

bool ChatManager::PublishMessage(ChatChannel* channel, const ChatTexts& message) {
    if (!channel) client().log("Channel not connected!");
    // This turns away a null channel too, so the lines below can rely on having one.
    if (!IsChannelSubscribed(channel)) return false;
    if (auto* other = dynamic_cast<ChatPrivateChannel*>(channel)) {
        // Remembered before sending, so it changes even if the message does not go out. The
        // message is addressed to the user, not to the channel's name.
        chatPrivateChannel = other;
        return chatClient->sendPrivate(other->Username, message);
    }
    return chatClient->publish(channel->ChannelName(), message);
}
