#include "client/social/Box_PrivateChat.h"

#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/social/Box_Chat.h"
#include "client/social/Box_ChatList.h"
#include "client/social/ChatPolicy.h"
#include "client/ui/MainMenuManager.h"

SCRIPT(Box_PrivateChat, ChatBox, onMessageBoxOKClicked)

void Box_PrivateChat::Show(const OV_Player& other) {
    player = other;
    OV_PrivateMessageList conversation;
    conversation.player = other;
    if (other.my_id.empty()) conversation.player.my_id = other.user_id;
    conversation.my_id = conversation.player.my_id;
    Show(conversation);
}

const OV_Player& Box_PrivateChat::Other() const { return messageInfo.Other(); }

void Box_PrivateChat::Show(const OV_PrivateMessageList& conversation) {
    Show();
    const bool bSame = Other().my_id == conversation.Other().my_id;
    messageInfo = conversation;
    if (!bSame && adapterChat) adapterChat->ResetItems({});
    if (txtTitle) txtTitle->SetText(Other().Name(), false);
    OV_ChatMessage::GetPrivateMessages(Other().my_id, {"updated_at", "desc", 0, 30, fields},
                                       newest(this, &Box_PrivateChat::callbackHistory).awaited())
        .letGo();
}

void Box_PrivateChat::callbackHistory(const WebRequest& request) {
    if (request.responseCode != 200) return;
    auto lines = OV_ChatMessage::Lines(request);
    std::erase_if(lines, [](auto& line) { return OV_User::IsBlocked(line.user_id); });
    ShowHistory(std::move(lines));
}

bool Box_PrivateChat::MaySend(const std::string& text) {
    if (ChatPolicy::Allows(text, *this)) return true;
    ChatPolicy::Report(text);
    return false;
}

void Box_PrivateChat::Post(const std::string& message, const std::string& sticker_id, const std::string& sticker_url) {
    OV_ChatMessage::CreateNewPrivateMessage(Other().my_id, message, sticker_id, sticker_url).letGo();
}

void Box_PrivateChat::onMessageBoxOKClicked(int returnedCode) { ChatPolicy::onMessageBoxOKClicked(returnedCode); }

void Box_PrivateChat::onBack() {
    ChatBox::onBack();
    if (GlobalVariables::bInGame) return;
    if (GlobalVariables::lastMenu == MenuType::ChatListMenu) {
        the<Box_ChatList>().Show();
    } else if (GlobalVariables::lastMenu == MenuType::ChatMenu) {
        the<Box_Chat>().Show();
    } else {
        the<MainMenuManager>().CreateBox(GlobalVariables::lastMenu);
    }
}
