#pragma once
#include <memory>

#include "client/ui/HUDBox.h"

class ChatMessage;

// Somebody asks to play together.
class Box_RequestJoin : public HUDBox {
public:
    static Box_RequestJoin* instance() { return sceneSingleton<Box_RequestJoin>(); }

    using HUDBox::Show;
    void Show(const ChatMessage& request);
    void Show(const std::string& message);  // about an earlier request, or none
    void onAccept();
    void SendChatMessage(const std::string& /*type*/, bool /*status*/, const std::string& /*message*/) {}

    Ref<UI_Button> btnAccept;
    Ref<FontSelector> txtDescription;
    std::shared_ptr<const ChatMessage> chatMessage;  // the last request

private:
    Routine ShowAfterQuestion();
};
