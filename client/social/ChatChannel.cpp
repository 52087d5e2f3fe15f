/*
 * Makes the channels of the chat service and passes on what arrives on them. The basic channel
 * hands everything to PhotonChat_Events, while the social one reads the messages itself and turns
 * those of friends into a notice or into calls on MenuChatManager. A channel is a script on the
 * holder given to Create, and destroyed takes it off the service.
 */
#include "client/social/ChatChannel.h"

#include "client/account/OV_User.h"
#include "client/contests/PhotonChat_Events.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/social/Box_Chat.h"
#include "client/social/Box_ShowOnlineStatus.h"
#include "client/social/ChatMessage.h"
#include "client/social/MenuChatManager.h"

SCRIPT(ChatChannel, Script)
SCRIPT(ChatPublicChannel, ChatChannel)
SCRIPT(ChatPrivateChannel, ChatChannel)
SCRIPT(SocialChatChannel, ChatChannel)
SCRIPT(RoomInfoChatChannel, SocialChatChannel)

void ChatChannel::OnUpdateMessages(const std::vector<std::string>& senders, const std::vector<ChatTexts>& messages) {
    PhotonChat_Events::FireUpdateMessagesEvent(senders, messages);
}
void ChatChannel::OnSubscribed() { PhotonChat_Events::FireChannelSubscribed(this); }
void ChatChannel::OnUnsubscribed() { PhotonChat_Events::FireChannelUnsubscribed(this); }

void ChatChannel::destroyed() {
    // The manager may be gone before its channels; then there is nothing to unsubscribe from.
    if (auto* chat = ChatManager::Instance())
        chat->UnsubscribeChannel(this);
    else
        client().log("Can't destroy since chat manager doesn't exist anymore");
}

// ---- making them

ChatChannel* ChatPublicChannel::Create(const std::string& name, SceneObject& holder) {
    auto* chat = ChatManager::Instance();
    // Callers have to expect null for a name already in use. Without a manager the test is skipped
    // and the channel is made all the same.
    if (chat && chat->FindPublicChannel(name)) return nullptr;
    auto& channel = holder.add<ChatPublicChannel>();
    channel.name = holder.name = name;
    return &channel;
}

ChatChannel* ChatPrivateChannel::Create(const std::string& user, SceneObject& holder) {
    auto* chat = ChatManager::Instance();
    // Null also for the player's own id, so nobody gets a private channel with himself.
    if (chat && (chat->UserId() == user || chat->FindPrivateChannel(user))) return nullptr;
    auto& channel = holder.add<ChatPrivateChannel>();
    // This is what tells private channels apart, since ChannelName gives "private" for each of
    // them.
    channel.Username = holder.name = user;
    return &channel;
}

ChatChannel* SocialChatChannel::Create(const std::string& name, SceneObject& holder) {
    auto* chat = ChatManager::Instance();
    if (chat && chat->FindPublicChannel(name)) return nullptr;
    auto& channel = holder.add<SocialChatChannel>();
    channel.name = name;
    // The object is called "Social" whatever name was asked for; that name is kept only in the
    // field.
    holder.name = channel.DisplayName();
    return &channel;
}

// ---- among friends

void SocialChatChannel::OnUpdateMessages(const std::vector<std::string>&, const std::vector<ChatTexts>& messages) {
    auto& config = the<OV_Config>();
    for (auto& texts : messages) {
        const ChatMessage message(texts);
        // Games share this channel, so lines of another appSKU are dropped, and so are one's own.
        // Being a friend is not enough: a friend who is blocked is passed over too.
        if ((message.application != config.appSKU) || message.isMine() || !OV_User::IsFriend(message.sender_user_id) ||
            OV_User::IsBlocked(message.sender_user_id))
            continue;
        if (message.type == "checkin_online_status") {
            auto friendly = std::make_shared<OV_User>(Json(texts));
            // The id, like the name below, is taken from the sender and replaces what the text
            // brought along.
            friendly->my_id = message.sender_user_id;
            friendly->name = message.sender.Name();  // the account's, whatever the text says
            the<Box_ShowOnlineStatus>().Show(friendly);
        }
        auto& hub = the<MenuChatManager>();
        // Lines of other types pass through here without effect.
        if (message.type == "join_room") hub.PlayerJoinRoom(message.sender_user_id, message.myRoomInfo);
        if (message.type == "leave_room") hub.PlayerLeaveRoom(message.sender_user_id);
    }
}

void SocialChatChannel::OnSubscribed() {
    client().log("Subscribed to Social Chat Channel!");
    // Only the social channel wakes Box_Chat this way; RoomInfoChatChannel overrides this method
    // and just logs.
    run(the<Box_Chat>().MakeCustomChatActivate());
}
void SocialChatChannel::OnUnsubscribed() { client().log("Unsubscribed to Social Chat Channel!"); }
void RoomInfoChatChannel::OnSubscribed() { client().log("Subscribed to Social Chat Channel!"); }
