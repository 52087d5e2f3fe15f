#pragma once
#include "client/account/OV_GameEvent.h"
#include "client/account/OV_User.h"
#include "client/catalogue/OV_ChatMessage.h"
#include "client/catalogue/OV_Clan.h"
#include "client/catalogue/OV_Note.h"
#include "client/catalogue/OV_Notification.h"
#include "client/catalogue/OV_PlayerText.h"
#include "client/core/OV_Extensions.h"

// What a list holds for each row in view. The row's item takes its record through a method listed by this name.
template <class Record>
struct ViewHolder_BaseItem {
    SceneObject& root;
    const char* taker = "Initialise";
    void UpdateViews(const Record& record) const { root.callRequired(taker, record); }
};

struct ViewHolder_ClanItem : ViewHolder_BaseItem<OV_Clan> {};
struct ViewHolder_ClanRequestItem : ViewHolder_BaseItem<OV_ClanRequest> {};
struct ViewHolder_FriendRequestItem : ViewHolder_BaseItem<OV_FriendRequest> {};
struct ViewHolder_MyTextItem : ViewHolder_BaseItem<OV_PlayerText> {};
struct ViewHolder_MyTransferItem : ViewHolder_BaseItem<OV_Notification> {};
struct ViewHolder_NoteItem : ViewHolder_BaseItem<OV_Note> {};
struct ViewHolder_PlayerItem : ViewHolder_BaseItem<OV_Player> {};
struct ViewHolder_GameEvent : ViewHolder_BaseItem<OV_GameEvent> {
    explicit ViewHolder_GameEvent(SceneObject& row) : ViewHolder_BaseItem{row, "InitialiseTamrel"} {}
};

// An account is shown as its player.
struct ViewHolder_UserItem : ViewHolder_PlayerItem {
    void UpdateViews(const OV_User& user) const { ViewHolder_PlayerItem::UpdateViews(*OV_Extensions::toPlayer(user)); }
};

// A line of a chat, with the one before it.
struct ViewHolder_ChatBase {
    SceneObject& root;
    void UpdateViews(const OV_ChatMessage& record, const OV_ChatMessage& previous) const {
        const std::any messages[] = {record, previous};
        if (!root.dispatch("PreInitialise", messages)) client().log(root.name + " has no method PreInitialise");
    }
};
