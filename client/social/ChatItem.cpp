/*
 * Fills one row of a chat from its message and the one before it. PreInitialise stores both, and
 * Initialise lays them out: one's own on the right, those of others on the left with name, date
 * and pictures. Say then shows either the text or the sticker, for both sides alike.
 */
#include "client/social/ChatItem.h"

#include <algorithm>

#include "client/core/GlobalVariables.h"
#include "client/core/MenuType.h"
#include "client/core/OV_Extensions.h"
#include "client/lobby/Box_OtherPlayerProfile.h"
#include "client/social/Box_Chat.h"
#include "engine/drawing/fonts.h"

SCRIPT(ChatItem, Script, objIcon, objLeft, objRight, backMessage, backMyMessage, btnProfile, imgIcon, imgBadge,
       imgSticker, imgMySticker, txtName, txtDate, txtMessage, txtMyMessage, defaultProfile, defaultSticker,
       defaultBadge, PreInitialise, onProfileClicked)
SCRIPT(ChatItem_Left, ChatItem)

void ChatItem::enabled() {
    // Until PreInitialise has run there is no message to lay out.
    if (bHolding) Initialise();
}

void ChatItem::PreInitialise(OV_ChatMessage message, OV_ChatMessage previous) {
    chatMessage = std::move(message);
    previousChatMessage = std::move(previous);
    bHolding = true;
    Initialise();
}

static void load(UI_Image* picture, const std::string& standard, const std::string& url, bool bSocial = false) {
    // Hidden only when there is neither a standard picture nor a url; either one is enough to show
    // it.
    picture->object().setActive(!standard.empty() || !url.empty());
    picture->AssignDefault(standard);
    picture->LoadImage(url, bSocial);
}

void ChatItem::Initialise() {
    const bool bMine = chatMessage.isMine();
    objLeft->setActive(!bMine);
    objRight->setActive(bMine);
    if (bMine) return Say(backMyMessage, txtMyMessage, imgMySticker);

    // Lines in a row by one player show their head once: for the speakers a, a, b the second row
    // goes without.
    const bool bGoesOn = chatMessage.player_id == previousChatMessage.player_id;
    objIcon->setActive(!bGoesOn);
    if (!bGoesOn) {
        txtName->Text(chatMessage.player_name);
        txtDate->Text(OV_Extensions::toPrettyDate(chatMessage.created_at, true));
        // An fb_id goes before picture_url, and the flag tells LoadImage which of the two it is
        // given.
        const bool bSocial = !chatMessage.fb_id.empty();
        load(imgIcon, defaultProfile, bSocial ? chatMessage.fb_id : chatMessage.picture_url, bSocial);
        load(imgBadge, defaultBadge, chatMessage.badge_url);
    }
    Say(backMessage, txtMessage, imgSticker);
}

void ChatItem::Say(SceneObject* back, FontSelector* label, UI_Image* sticker) {
    const bool bSticker = !chatMessage.sticker_url.empty();
    // Both are set each time, so a row that held a sticker before can show text again.
    back->setActive(!bSticker);
    sticker->object().setActive(bSticker);
    if (bSticker) return load(sticker, defaultSticker, chatMessage.sticker_url);
    label->Text(chatMessage.message);
    auto* text = label->txtFont ? label->txtFont.get() : label->object().get<Label>();
    if (!text) return;
    // The width is noted before the first shrinking and is the upper limit from then on. Taken
    // anew each time, it would keep a row narrow after one short line.
    if (widest == 0) widest = back->rect.size.x;
    const float padding = back->arrangement.left + back->arrangement.right;
    // A text 120.4 wide with 10 on either side gives 121 + 20 + 4 = 145. With a widest of 300, a
    // text of 400 stays at 300.
    back->rect.size.x = std::min(widest, std::ceil(textWidth(text->text, styleOf(*text))) + padding + 4);
}

void ChatItem::onProfileClicked() {
    // A row without a message, or with one's own, opens no profile.
    if (!bHolding || chatMessage.isMine()) return;
    OV_Player player;
    player.my_id = chatMessage.player_id;
    player.user_id = chatMessage.user_id;
    the<Box_OtherPlayerProfile>().Show(player, false);
    auto& everybody = the<Box_Chat>();
    if (!everybody.IsOpen()) return;  // the chat of this line stays behind the profile
    GlobalVariables::lastMenu = MenuType::ChatMenu;
    everybody.Hide();
}
