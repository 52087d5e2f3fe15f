/*
 * Declares the record lists as scripts based on ListView, with no fields or handlers of their own
 * to name.
 */
#include "client/ui/Adapter_Items.h"

SCRIPT(Adapter_ClanItems, ListView)
SCRIPT(Adapter_ClanRequestItems, ListView)
SCRIPT(Adapter_FriendRequestItems, ListView)
SCRIPT(Adapter_MyTransferItems, ListView)
SCRIPT(Adapter_MyTextItems, ListView)
SCRIPT(Adapter_NoteItems, ListView)
SCRIPT(Adapter_PlayerItems, ListView)
SCRIPT(Adapter_GameEvents, ListView)
SCRIPT(Adapter_UserItems, ListView)
