#pragma once
#include "client/account/OV_GameEvent.h"
#include "client/account/OV_User.h"
#include "client/catalogue/OV_ChatMessage.h"
#include "client/catalogue/OV_Clan.h"
#include "client/catalogue/OV_Note.h"
#include "client/catalogue/OV_Notification.h"
#include "client/catalogue/OV_PlayerText.h"
#include "client/core/OV_Extensions.h"

// The layout that a list takes for its rows, unless its own names another.
struct BaseItemParams {
    const char* baseItem;
};
struct GameEventItemParams {
    const char* gameEventItem;
};
struct MyChatItemParams {
    const char* chatItemNew;
};

// What a list holds for each row in view. The row's item takes its record through a method listed by this name.
template <class Record>
struct ViewHolder_BaseItem {
    SceneObject& root;
    const char* taker = "Initialise";
    void UpdateViews(const Record& record) const { root.callRequired(taker, record); }
    void UpdatePopupAnimation() const {}  // a new row is there at once
};

struct ViewHolder_ClanItem : ViewHolder_BaseItem<OV_Clan> {
    static constexpr BaseItemParams parameters{"ClanItem"};
};
struct ViewHolder_ClanRequestItem : ViewHolder_BaseItem<OV_ClanRequest> {
    static constexpr BaseItemParams parameters{"ClanRequestItem"};
};
struct ViewHolder_FriendRequestItem : ViewHolder_BaseItem<OV_FriendRequest> {
    static constexpr BaseItemParams parameters{"FriendRequestItem"};
};
struct ViewHolder_MyTextItem : ViewHolder_BaseItem<OV_PlayerText> {
    static constexpr BaseItemParams parameters{"MyTextItem"};
};
struct ViewHolder_MyTransferItem : ViewHolder_BaseItem<OV_Notification> {
    static constexpr BaseItemParams parameters{"MyTransferItem"};
};
struct ViewHolder_NoteItem : ViewHolder_BaseItem<OV_Note> {
    static constexpr BaseItemParams parameters{"NoteItem"};
};
struct ViewHolder_PlayerItem : ViewHolder_BaseItem<OV_Player> {
    static constexpr BaseItemParams parameters{"PlayerItem"};
};
struct ViewHolder_GameEvent : ViewHolder_BaseItem<OV_GameEvent> {
    static constexpr GameEventItemParams parameters{"GameEventItem"};
    explicit ViewHolder_GameEvent(SceneObject& row) : ViewHolder_BaseItem{row, "InitialiseTamrel"} {}
};

// An account is shown as its player.
struct ViewHolder_UserItem : ViewHolder_PlayerItem {
    void UpdateViews(const OV_User& user) const { ViewHolder_PlayerItem::UpdateViews(*OV_Extensions::toPlayer(user)); }
};

// A line of a chat, with the one before it.
struct ViewHolder_ChatBase {
    static constexpr MyChatItemParams parameters{"ChatItem"};
    SceneObject& root;
    void UpdateViews(const OV_ChatMessage& record, const OV_ChatMessage& previous) const {
        const std::any messages[] = {record, previous};
        if (!root.dispatch("PreInitialise", messages)) client().log(root.name + " has no method PreInitialise");
    }
    void UpdateFromModel(const OV_ChatMessage&, const MyChatItemParams&) const {}
    void UpdatePopupAnimation() const {}
};

// For lists with a row of its own for each kind of message.
template <class Message>
struct ViewHolder_ChatOf : ViewHolder_ChatBase {
    static bool takes(const OV_ChatMessage& record) { return record.CachedType == Message().CachedType; }
};
using ViewHolder_ChatLeft = ViewHolder_ChatOf<OV_ChatMessageLeft>;
using ViewHolder_ChatLeftSticker = ViewHolder_ChatOf<OV_ChatMessageLeftSticker>;
using ViewHolder_ChatRight = ViewHolder_ChatOf<OV_ChatMessageRight>;
using ViewHolder_ChatRightSticker = ViewHolder_ChatOf<OV_ChatMessageRightSticker>;
