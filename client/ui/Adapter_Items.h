/*
 * Pairs each kind of record with the view that shows one row of it. The classes are empty: what
 * they do comes from the ListAdapter template, so a change there reaches all of them.
 */
#pragma once
#include "client/ui/ListAdapter.h"

// The lists of single kinds of records.
class Adapter_ClanItems : public ListAdapter<OV_Clan, ViewHolder_ClanItem> {};
class Adapter_ClanRequestItems : public ListAdapter<OV_ClanRequest, ViewHolder_ClanRequestItem> {};
class Adapter_FriendRequestItems : public ListAdapter<OV_FriendRequest, ViewHolder_FriendRequestItem> {};
// Its records are plain notifications; there is no record type for transfers here.
class Adapter_MyTransferItems : public ListAdapter<OV_Notification, ViewHolder_MyTransferItem> {};
class Adapter_MyTextItems : public ListAdapter<OV_PlayerText, ViewHolder_MyTextItem> {};
class Adapter_NoteItems : public ListAdapter<OV_Note, ViewHolder_NoteItem> {};
class Adapter_PlayerItems : public ListAdapter<OV_Player, ViewHolder_PlayerItem> {};

class Adapter_GameEvents : public ListAdapter<OV_GameEvent, ViewHolder_GameEvent> {};
class Adapter_UserItems : public ListAdapter<OV_User, ViewHolder_UserItem> {};
