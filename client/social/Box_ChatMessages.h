#pragma once
#include <deque>
#include <vector>

#include "client/ui/HUDBox.h"

class ChatItem_Text;
class ChatMessage;
class OV_ChatMessage;

// The last lines of the public chat, for the hub. A tap opens it.
class Box_ChatMessages : public HUDBox {
public:
    static Box_ChatMessages* instance() { return sceneSingleton<Box_ChatMessages>(""); }

    using HUDBox::Show;
    void Show() override;
    void onChatClicked();
    void Invite();  // to say the first word, when nobody has
    void ResetMessages(const std::vector<OV_ChatMessage>&);
    void AddChatMessage(const OV_ChatMessage&);
    void AddChatMessage(const ChatMessage&);

    Ref<SceneObject> parentChat, objInvitation;
    Ref<UI_Button> btnChat;
    std::deque<Ref<ChatItem_Text>> chatItemList;  // oldest first

private:
    template <class Line>
    void add(const Line&);
};
