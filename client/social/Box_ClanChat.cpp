/*
 * Binds the shared ChatBox to the clan: AskForLines and Post supply the clan requests, while Show
 * sets the title and reads the history. Without a clan it stops at a notice.
 */
#include "client/social/Box_ClanChat.h"

#include "client/catalogue/OV_Clan.h"
#include "client/core/GlobalVariables.h"
#include "client/core/MenuType.h"
#include "client/lobby/Box_Notifications.h"
#include "client/social/Box_ChatList.h"
#include "client/social/Box_MyClan.h"
#include "client/ui/Notices.h"

SCRIPT(Box_ClanChat, ChatBox)

void Box_ClanChat::Show() {
    ChatBox::Show();
    const auto& me = GlobalVariables::Player();
    if (me.clan_id.empty()) {
        Notices::Toast("ID_PlayerDontHaveClanYet");
        return;
    }
    // exchange stores the new id and returns the old one. Going from clan a to clan b forgets a's
    // lines before the history is read; opening the same clan again keeps them.
    if (std::exchange(clan, me.clan_id) != me.clan_id) Forget();
    txtTitle->Text(OV_Clan(me.clan).name);
    bInitialised = true;
    ReadHistory();
}

void Box_ClanChat::AskForLines(Reply to) {
    OV_Clan::GetClanChatMessages({"updated_at", "desc", 0, 20, fields}, std::move(to)).letGo();
}

void Box_ClanChat::Post(const std::string& message, const std::string& sticker_id, const std::string& sticker_url,
                        Reply to) {
    OV_Clan::CreateNewClanMessage(message, sticker_id, sticker_url, std::move(to)).letGo();
}

void Box_ClanChat::onBack() {
    ChatBox::onBack();
    if (GlobalVariables::lastMenu == MenuType::ChatListMenu) {
        // Reset, so that the next way back does not lead to the chat list again.
        GlobalVariables::lastMenu = MenuType::None;
        the<Box_ChatList>().Show();
    } else if (!the<Box_Notifications>().IsOpen()) {  // a notice leads here, too, and stays behind it
        the<Box_MyClan>().Show();
    }
}
