/*
 * Carries the talk at the table. Typed text and quick phrases go through curChatMessage and
 * CheckAndSend, while stickers go straight to onSend. onSend calls SendMessageRPC on the players
 * of the room, stores the line at the back-end and shows it in the speaker's own bubbles;
 * SendMessageRPC is what adds a spoken line to the list. RetrieveHistory fills the list from the
 * back-end, and ClearHistory empties it when the room is left.
 */
#include "client/table/Box_IngameChat.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/catalogue/OV_ChatMessage.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Extensions.h"
#include "client/core/OV_Profile.h"
#include "client/core/Request.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/social/Box_Stickers.h"
#include "client/social/ChatPolicy.h"
#include "client/social/StickerItem.h"
#include "client/table/Avater.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_MyAvater.h"
#include "client/text/MMText.h"
#include "client/text/MyUtility.h"
#include "client/ui/Adapter_OSAChat.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"
#include "client/ui/UI_StockInputField.h"
#include "engine/storage/unicode.h"

SCRIPT(Box_IngameChat, BottomTabBox, btnSubmit, btnSticker, inputField, adapterChat, onSubmit, onInputSubmit,
       onInputSelected, onSticker, onMessageBoxOKClicked, SendMessageRPC)

// Also while it is hidden or off: stickers and phrases are chosen in other boxes.
void Box_IngameChat::Awaked() {
    Messenger<StickerItem*>::AddListener("StickerSelected", {this, &Box_IngameChat::OnStickerSelected});
    Messenger<std::string>::AddListener("QuickTextChosen", {this, &Box_IngameChat::OnQuickTextChosen});
}

// The field is given the two methods by name, so renaming one means changing it here and in SCRIPT
// too.
void Box_IngameChat::Started() { inputField->AddEventListener(object(), "onInputSelected", "onInputSubmit"); }

void Box_IngameChat::Show() {
    BottomTabBox::Show();
    ResetSendSticker();
}

// The channel of this table at the back-end.
static std::string tableName() { return lower(rooms().name()); }

// ---- what the player says

void Box_IngameChat::onSubmit() {
    curChatMessage = MMText::storedText(inputField->text);
    CheckAndSend();
}

void Box_IngameChat::OnQuickTextChosen(std::string text) {
    // The listener also hears phrases chosen away from a table; those are dropped.
    if (!GlobalVariables::bInGame) return;
    curChatMessage = std::move(text);
    CheckAndSend();
}

void Box_IngameChat::CheckAndSend() {
    if (curChatMessage.empty()) return;
    if (ChatPolicy::Allows(curChatMessage, *this)) return onSend(curChatMessage, "", "");
    ChatPolicy::Report(curChatMessage);
}

// The answer belongs to ChatPolicy, which was handed this box in CheckAndSend.
void Box_IngameChat::onMessageBoxOKClicked(int returnedCode) { ChatPolicy::onMessageBoxOKClicked(returnedCode); }

// message has to be a copy: CheckAndSend passes curChatMessage, which is cleared below before the
// bubbles read the text.
void Box_IngameChat::onSend(std::string message, const std::string& sticker_id, const std::string& sticker_url) {
    // Returns before anything is cleared, so text typed outside a room stays in the field.
    if (message.empty() || !photonView || !rooms().inRoom()) return;
    auto& me = GlobalVariables::Player();
    // The sticker's URL travels to the players, but not its id, which goes only to the back-end
    // and the bubbles.
    send<&Box_IngameChat::SendMessageRPC>(*photonView, Targets::all, rooms().me(), sticker_url, me.BadgeUrl(),
                                          MMText::storedText(message));
    // Locale, game and table name form the channel, and RetrieveHistory has to ask with the same
    // three. The name is in lower case on both sides, so "Gold7" is "gold7" for both.
    OV_ChatMessage::CreateNewMessage(OV_Profile::Locale, nameOf(GlobalVariables::gameType), tableName(), message,
                                     sticker_id, sticker_url)
        .letGo();
    curChatMessage.clear();
    inputField->set("");

    const auto& id = rooms().me()->userId;
    if (auto& seats = the<AvaterManager>(); seats.myAvater)
        seats.myAvater->ShowChatMessage(id, message, sticker_id, sticker_url, false);
    the<Box_MyAvater>().ShowChatMessage(id, message, sticker_id, sticker_url);
    the<Box_BottomBar>().GoBackToMain();
}

void Box_IngameChat::onSticker() { the<Box_Stickers>().Show(); }

void Box_IngameChat::OnStickerSelected(StickerItem* item) {
    if (!GlobalVariables::bInGame || !item) return;
    the<Box_Stickers>().Hide();
    // onSend refuses an empty message, so a sticker carries this word as its text.
    onSend("sticker", item->sticker.my_id, item->stricker_url);
    bCanSendSticker = false;
    callLater(10, [this] { ResetSendSticker(); });
}

// ---- what is said at the table

void Box_IngameChat::SendMessageRPC(Player player, std::string sticker_url, std::string, std::string message) {
    // Blocking works on who it says it is, so it has to be the sender.
    if (!player || GlobalVariables::User().IsBlocked(player->userId)) return;
    // The badge URL sent along is not used here, and the time is this client's clock, not the
    // sender's.
    OV_ChatMessage line;
    line.player_id = PlayerKey::PlayerID(player);
    line.player_name = player->nickName;
    line.picture_url = MyUtility::ProfileIconURL(player);
    line.message = std::move(message);
    line.sticker_url = std::move(sticker_url);
    line.created_at = line.updated_at = client().utc();
    adapterChat->AddItem(line);
    adapterChat->ScrollToLast();
}

void Box_IngameChat::ClearHistory() {
    adapterChat->ResetItems({});
    inputField->set("");  // it was meant for these people
}

void Box_IngameChat::RetrieveHistory() {
    if (bHistoryReceived) return;
    OV_ChatMessage::GetMessages(OV_Profile::Locale, nameOf(GlobalVariables::gameType), tableName(),
                                {"updated_at", "desc", 0, 20,
                                 "game, room_name, type, message, player_id, sticker_url, badge_url, updated_at, "
                                 "created_at"},
                                answerTo(this, &Box_IngameChat::callbackChatHistroy))
        .letGo();
}

void Box_IngameChat::callbackChatHistroy(const WebRequest& request) {
    if (request.responseCode != 200) return;
    // Set only after a good answer, so a failed request can be made again.
    bHistoryReceived = true;
    auto lines = OV_ChatMessage::Lines(request);
    std::erase_if(lines, [](auto& line) { return OV_User::IsBlocked(line.user_id); });
    adapterChat->CreateItems(lines);
    adapterChat->ScrollToLast();
}
