#pragma once
#include "client/account/OV_GameEvent.h"
#include "client/account/OV_User.h"
#include "client/catalogue/OV_Clan.h"
#include "client/catalogue/OV_Note.h"
#include "client/catalogue/OV_Notification.h"
#include "client/catalogue/OV_PlayerText.h"
#include "client/ui/ListAdapter.h"

// The lists of single kinds of records.
class Adapter_ClanItems : public ListAdapter<OV_Clan> {};
class Adapter_ClanRequestItems : public ListAdapter<OV_ClanRequest> {};
class Adapter_FriendRequestItems : public ListAdapter<OV_FriendRequest> {};
class Adapter_MyTransferItems : public ListAdapter<OV_Notification> {};
class Adapter_MyTextItems : public ListAdapter<OV_PlayerText> {};
class Adapter_NoteItems : public ListAdapter<OV_Note> {};
class Adapter_PlayerItems : public ListAdapter<OV_Player> {};

class Adapter_GameEvents : public ListAdapter<OV_GameEvent> {
protected:
    void UpdateViews(SceneObject& row, std::size_t index) override;
};

// Shows each account as its player.
class Adapter_UserItems : public ListAdapter<OV_User> {
protected:
    void UpdateViews(SceneObject& row, std::size_t index) override;
};
