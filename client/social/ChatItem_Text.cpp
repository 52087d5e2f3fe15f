/*
 * Fills a pooled line from a chat message and plays its animations. Both Initialise forms end in
 * the OV_ChatMessage one; Show and Hide drive the animators that Started collected, so Started has
 * to run first.
 */
#include "client/social/ChatItem_Text.h"

#include "client/core/OV_Utility.h"
#include "client/social/ChatMessage.h"

SCRIPT(ChatItem_Text, PoolObject, imgIcon, txtName, txtMessage, defaultSprite)

void ChatItem_Text::Started() { animators = object().below<ItemAnimator>(); }

void ChatItem_Text::Initialise(const ChatMessage& line) { Initialise(line.toOV_ChatMessage()); }
void ChatItem_Text::Initialise(const OV_ChatMessage& line) {
    const bool bSticker = !line.sticker_url.empty(), bSocial = !line.fb_id.empty();
    txtName->Text(OV_Utility::CutoutString(line.player_name, 15));
    // For a sticker the word "sticker" replaces the message, whatever text came with it.
    txtMessage->SetText(bSticker ? "sticker" : line.message, bSticker);
    imgIcon->AssignDefault(defaultSprite);
    // With an fb_id the picture is loaded by that id, otherwise by picture_url; the flag says
    // which.
    imgIcon->LoadImage(bSocial ? line.fb_id : line.picture_url, bSocial);
}

void ChatItem_Text::Show() {
    callLater(0.25, [this] {
        for (auto* animator : animators) animator->ShowAnimations();
    });
}
void ChatItem_Text::Hide() {
    for (auto* animator : animators) animator->HideAnimations();
}
