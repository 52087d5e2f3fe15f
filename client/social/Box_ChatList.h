#pragma once
#include "client/catalogue/OV_ChatMessage.h"
#include "client/ui/BottomTabBox.h"

class btnPrivateChat;

// Whom the player wrote with lately, and the way to the other chats.
class Box_ChatList : public BottomTabBox {
public:
    static Box_ChatList* instance() { return sceneSingleton<Box_ChatList>(); }

    void onBack() override;
    using HUDBox::Show;
    void Show() override;
    void Forget() override;
    void onPublicChat();
    void onClanChat();
    void onRefresh();
    void onPrivateChatClicked(OV_PrivateMessageList conversation);

    Ref<SceneObject> parent, objEmpty;  // the second is shown while there is nobody to list
    Ref<UI_Button> btnPublicChat, btnClanChat, btnRefresh;
    std::string fields;                    // of the conversations
    Json lastChatPlayers = Json::array();  // the last good answer
    Refs<btnPrivateChat> rows;

private:
    void callbackPlayers(const WebRequest&);
    void ShowRows();
};
