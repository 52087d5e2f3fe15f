#pragma once
#include "client/text/FontSelector.h"
#include "client/ui/UI_Button.h"

// A phrase of a pack. A tap announces it as "onChatItemClicked" when the player
// owns the pack.
class ChatPackItem : public Script {
public:
    void Initialise(const std::string& pack, const std::string& message);
    void onItemClicked();

    Ref<UI_Button> btnItem;
    Ref<FontSelector> txtMessage;
    std::string type, strMessage;  // its pack, the phrase
};
