#include "client/social/ChatItem_Text.h"

#include "client/core/OV_Utility.h"
#include "client/social/ChatMessage.h"

SCRIPT(ChatItem_Text, PoolObject, imgIcon, txtName, txtMessage, defaultSprite)

void ChatItem_Text::Started() { animators = object().below<ItemAnimator>(); }

void ChatItem_Text::Initialise(const ChatMessage& line) { say(line.sender.name, line.message, line.fb_id); }
void ChatItem_Text::Initialise(const OV_ChatMessage& line) {
    const bool bSticker = line.message.empty() && !line.sticker_url.empty();
    say(line.player_name, bSticker ? "sticker" : line.message, line.fb_id);  // as it is said live
}

void ChatItem_Text::say(const std::string& name, const std::string& message, const std::string& fb_id) {
    if (txtName) txtName->SetText(OV_Utility::CutoutString(name, 15), false);
    if (txtMessage) txtMessage->SetText(message, false);
    if (!imgIcon) return;
    imgIcon->AssignDefault(defaultSprite);
    imgIcon->LoadImage(fb_id, true);
}

void ChatItem_Text::Show() {
    callLater(0.25, [this] {
        for (auto* animator : animators) animator->ShowAnimations();
    });
}
void ChatItem_Text::Hide() {
    for (auto* animator : animators) animator->HideAnimations();
}
