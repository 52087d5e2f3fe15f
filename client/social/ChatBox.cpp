#include "client/social/ChatBox.h"

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/social/Box_Stickers.h"
#include "client/social/StickerItem.h"
#include "client/text/MMText.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"

SCRIPT(ChatBox, HUDBox, btnSubmit, btnSticker, inputField, txtTitle, adapterChat, fields, onSubmit, onSticker)

void ChatBox::Started() {
    if (inputField) inputField->AddEventListener(object(), "", "onSubmit");
}

void ChatBox::OnScriptEnable() {
    HUDBox::OnScriptEnable();
    Messenger<StickerItem*>::AddListener("StickerSelected", {this, &ChatBox::OnStickerSelected});
}

void ChatBox::onSubmit() {
    const std::string text = inputField ? MMText::storedText(inputField->text) : "";
    OV_Config::Log("Editing ended : " + text);
    if (!text.empty()) {
        if (MaySend(text)) Send(text, "", "");
    } else {
        Notices::Toast("ID_YouNeedToTypeSomething");
    }
}

void ChatBox::onSticker() { the<Box_Stickers>().Show(); }

void ChatBox::OnStickerSelected(StickerItem* item) {
    if (!bActive || !item) return;
    the<Box_Stickers>().Hide();
    Send("sticker", item->sticker.my_id, item->stricker_url);
}

void ChatBox::Send(const std::string& message, const std::string& sticker_id, const std::string& sticker_url) {
    Post(message, sticker_id, sticker_url);
    const auto& me = GlobalVariables::Player();
    OV_ChatMessage line;
    line.fb_id = me.fb_id;
    line.player_id = me.my_id;
    line.message = message;
    line.sticker_url = sticker_url;
    line.badge_url = me.BadgeUrl();
    line.created_at = client().utc();
    if (adapterChat) {
        adapterChat->AddItem(line);
        adapterChat->ScrollToLast();
    }
    if (inputField && sticker_url.empty()) inputField->set("");
}

void ChatBox::ShowHistory(std::vector<OV_ChatMessage> lines) {
    if (!adapterChat) return;
    adapterChat->ResetItems(std::move(lines));
    adapterChat->ScrollToLast();
}
