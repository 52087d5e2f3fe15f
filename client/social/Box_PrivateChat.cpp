/*
 * Runs a conversation between two players on top of ChatBox, which reads, sends and polls, and
 * turns to this class for what differs: where to post and ask, what may be sent and whose lines
 * are dropped. Both ways of opening end in the Show that takes a conversation. It sets messageInfo
 * before the history is asked for, since the requests take their addressee from Other(). On the
 * way back GlobalVariables::lastMenu decides which screen follows.
 */
#include "client/social/Box_PrivateChat.h"

#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/lobby/Box_NotificationsCount.h"
#include "client/lobby/Box_OtherPlayerProfile.h"
#include "client/social/Box_Chat.h"
#include "client/social/Box_ChatList.h"
#include "client/social/ChatPolicy.h"
#include "client/ui/MainMenuManager.h"

SCRIPT(Box_PrivateChat, ChatBox, onMessageBoxOKClicked)

void Box_PrivateChat::Show(const OV_Player& other) {
    player = other;
    OV_PrivateMessageList conversation;
    conversation.player = other;
    // A record without my_id is addressed by its user_id: an empty my_id and a user_id of "u7"
    // give "u7".
    if (other.my_id.empty()) conversation.player.my_id = other.user_id;
    conversation.my_id = conversation.player.my_id;
    Show(conversation);
}

const OV_Player& Box_PrivateChat::Other() const { return messageInfo.Other(); }

void Box_PrivateChat::Show(const OV_PrivateMessageList& conversation) {
    Show();
    // Compared before messageInfo is overwritten; afterwards both sides would be equal and the
    // lines of the previous player would stay.
    const bool bSame = Other().my_id == conversation.Other().my_id;
    messageInfo = conversation;
    // Has to come before ReadHistory, which counts the lines on show. Reopening the same
    // conversation keeps them, and the half-written text too.
    if (!bSame) Forget();
    txtTitle->Text(Other().Name());
    ReadHistory();
}

void Box_PrivateChat::AskForLines(Reply to) {
    // Newest first, so that the limit of 30 cuts off the oldest; ChatBox sorts them by time
    // afterwards.
    OV_ChatMessage::GetPrivateMessages(Other().my_id, {"updated_at", "desc", 0, 30, fields}, std::move(to)).letGo();
}

bool Box_PrivateChat::Hears(const OV_ChatMessage& line) const { return !OV_User::IsBlocked(line.user_id); }

bool Box_PrivateChat::MaySend(const std::string& text) {
    if (ChatPolicy::Allows(text, *this)) return true;
    ChatPolicy::Report(text);
    return false;
}

void Box_PrivateChat::Post(const std::string& message, const std::string& sticker_id, const std::string& sticker_url,
                           Reply to) {
    OV_ChatMessage::CreateNewPrivateMessage(Other().my_id, message, sticker_id, sticker_url, std::move(to)).letGo();
}

void Box_PrivateChat::onMessageBoxOKClicked(int returnedCode) { ChatPolicy::onMessageBoxOKClicked(returnedCode); }

void Box_PrivateChat::onBack() {
    ChatBox::onBack();
    the<Box_NotificationsCount>().CheckNotifications();  // what was read is no news any more
    // Tested before bInGame, so the profile comes back even during a game, while other menus are
    // not reopened then.
    if (GlobalVariables::lastMenu == MenuType::OtherProfileMenu) return the<Box_OtherPlayerProfile>().ShowAgain();
    if (GlobalVariables::bInGame) return;
    if (GlobalVariables::lastMenu == MenuType::ChatListMenu) {
        the<Box_ChatList>().Show();
    } else if (GlobalVariables::lastMenu == MenuType::ChatMenu) {
        the<Box_Chat>().Show();
    } else {
        the<MainMenuManager>().CreateBox(GlobalVariables::lastMenu);
    }
}
