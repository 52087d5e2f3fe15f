/*
 * Runs the public chat: it fetches earlier lines from the back-end, adds the live ones from the
 * channel and sends what the player types or picks. An answer with the history replaces the whole
 * list, while live messages are appended; both leave out blocked senders. After a reconnection the
 * history is asked for again, and bCatchesUp keeps the channel's repeats from showing twice.
 */
#include "client/social/Box_Chat.h"

#include "client/account/OV_User.h"
#include "client/contests/PhotonChat_Events.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Profile.h"
#include "client/social/Box_ChatList.h"
#include "client/social/Box_ChatMessages.h"
#include "client/social/Box_Stickers.h"
#include "client/social/ChatManager.h"
#include "client/social/ChatMessage.h"
#include "client/social/ChatPolicy.h"
#include "client/social/StickerItem.h"
#include "client/text/MMText.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"

SCRIPT(Box_Chat, BottomTabBox, btnSubmit, btnSticker, inputField, adapterChat, fields, onSubmit, onSticker,
       onMessageBoxOKClicked)

void Box_Chat::Started() { inputField->AddEventListener(object(), "", "onSubmit"); }

void Box_Chat::OnScriptEnable() {
    BottomTabBox::OnScriptEnable();
    PhotonChat_Events::onUpdateMessages += {this, &Box_Chat::onUpdateMessages};
    PhotonChat_Events::onPhotonChatConnected += {this, &Box_Chat::onPhotonChatConnected};
    PhotonChat_Events::onPhotonChatDisconnected += {this, &Box_Chat::onPhotonChatDisconnected};
    OV_Events::onServerChanged += {this, &Box_Chat::onServerChanged};
    Messenger<StickerItem*>::AddListener("StickerSelected", {this, &Box_Chat::OnStickerSelected});
}

void Box_Chat::Show() {
    BottomTabBox::Show();
    RetrieveHistory();
    CheckChatServer();
}

void Box_Chat::onBack() {
    BottomTabBox::onBack();
    the<Box_ChatList>().Show();
}

void Box_Chat::paused(bool away) {
    if (!away && OV_User::LoggedIn()) CheckChatServer();
}

// ---- the connection

void Box_Chat::CheckChatServer() {
    auto* chat = ChatManager::Instance();
    // While the channel is there and usable nothing happens, so the toast shows only when a
    // connection is really asked for.
    if (!chat || (chat->chatChannel && chat->CanChat())) return;
    chat->ConnectToChatServer();
    Notices::Toast("ID_ReconnectingChat");
}

// More may have been said meanwhile than the last lines that the channel repeats. Whoever sits at a table comes back to
// the hub first, which asks for it.
void Box_Chat::onPhotonChatConnected(bool) {
    bCatchesUp = true;
    ReadAgain();
}
void Box_Chat::ReadAgain() {
    // The flag is cleared even at a table, where nothing is asked; the next RetrieveHistory then
    // goes through. If no history had arrived yet, there is nothing to read again.
    if (std::exchange(bHistoryReceived, false) && !rooms().inRoom()) RetrieveHistory();
}

// What has not got out is his to send again. Who reads along does not ask for the connection himself.
void Box_Chat::onPhotonChatDisconnected(bool) {
    // Emptying unheard here keeps a second disconnection from reporting the same text. It returns
    // to the field only when that is empty, so a newer draft is not overwritten.
    if (const std::string text = std::exchange(unheard, {}); !text.empty()) {
        Notices::Toast("ID_MessageSentFailed");
        if (inputField && inputField->text.empty()) inputField->set(text);
    }
    // bActive is read after the three seconds, so a box closed in the meantime does not reconnect.
    callLater(3, [this] {
        if (bActive) CheckChatServer();
    });
}

// ---- what was said before

void Box_Chat::RetrieveHistory() {
    // The order counts: once the history is here, the test stops before bAsking is set. Set
    // without a request, it would have no answer to clear it and would block later ones.
    if (bHistoryReceived || std::exchange(bAsking, true)) return;
    linesBefore = adapterChat ? adapterChat->Data().size() : 0;
    const std::string room = rooms().inRoom() ? nameOf(GlobalVariables::gameType) : "public";
    OV_ChatMessage::GetMessages(OV_Profile::Locale, "public", room, {"updated_at", "desc", 0, 30, fields},
                                answerTo(this, &Box_Chat::callbackHistory))
        .letGo();
}

void Box_Chat::callbackHistory(const WebRequest& request) {
    bAsking = false;
    if (request.responseCode != 200) return;
    bHistoryReceived = bChatFirstTimeReceived = true;
    auto lines = OV_ChatMessage::Lines(request);
    std::erase_if(lines, [](auto& line) { return OV_User::IsBlocked(line.user_id); });
    const std::vector<OV_ChatMessage> shown(adapterChat ? adapterChat->Data() : std::vector<OV_ChatMessage>());
    // Lines past linesBefore came after the request. With 12 lines then and 15 now, the last three
    // are looked at, and those later than the history's last line are kept. The minimum covers a
    // list that has become shorter since.
    const auto known = std::min(linesBefore, shown.size());
    const DateTime last = lines.empty() ? DateTime() : lines.back().created_at;
    std::copy_if(shown.begin() + static_cast<std::ptrdiff_t>(known), shown.end(), std::back_inserter(lines),
                 [&](auto& line) { return line.created_at > last; });  // said while it was on its way
    the<Box_ChatMessages>().ResetMessages(lines);
    if (!adapterChat) return;
    adapterChat->ResetItems(std::move(lines));
    adapterChat->ScrollToLast();
}

// Opens the chat to live messages even if no history has come by then.
Routine Box_Chat::MakeCustomChatActivate() {
    co_await seconds(2);
    bChatFirstTimeReceived = true;
}

// ---- what is said

void Box_Chat::onUpdateMessages(const std::vector<std::string>&, const std::vector<ChatTexts>& messages) {
    const auto isMine = [](auto& texts) {
        return ChatMessage(texts).sender_user_id == GlobalVariables::Player().user_id;
    };
    // Stands before the early return, so that a text which has come back is not offered for
    // sending again at the next disconnection.
    if (std::ranges::any_of(messages, isMine)) unheard.clear();
    // A batch that arrives while the chat is not yet open is dropped whole, but it opens the chat
    // for the next one.
    const bool bOpen = std::exchange(bChatFirstTimeReceived, true);
    const bool bAgain = std::exchange(bCatchesUp, false);
    if (!bOpen || !adapterChat) return;
    // Taken once before the loop, so messages of one batch are not measured against each other.
    // After a reconnection, with the newest line at 12:05, one from 12:05 is skipped and one from
    // 12:06 is added.
    const DateTime newest = adapterChat->Data().empty() ? DateTime() : adapterChat->Data().back().created_at;
    for (auto& texts : messages) {
        const ChatMessage message(texts);
        if (message.locale != OV_Profile::Locale() || (bAgain && message.created_at <= newest) || isSign(message) ||
            OV_User::IsBlocked(message.sender_user_id))
            continue;
        adapterChat->AddItem(message.toOV_ChatMessage());
        the<Box_ChatMessages>().AddChatMessage(message);
    }
    adapterChat->ScrollToLast();
}

// ---- what the player says

void Box_Chat::onSubmit() {
    const std::string text = inputField->text;
    client().log("Editing ended : " + text);
    // The policy judges the stored form, which is what goes out live, while onSend receives the
    // text as typed.
    if (!text.empty() && ChatPolicy::Allows(MMText::storedText(text), *this)) onSend(text, "", "");
}

void Box_Chat::onMessageBoxOKClicked(int returnedCode) { ChatPolicy::onMessageBoxOKClicked(returnedCode); }

void Box_Chat::onSticker() { the<Box_Stickers>().Show(); }

void Box_Chat::OnStickerSelected(StickerItem* item) {
    // A sticker chosen while this box is not active is not sent to the public chat.
    if (!bActive || !item) return;
    the<Box_Stickers>().Hide();
    // The word gets past onSend's test for an empty message; the back-end's record of a sticker
    // has no text.
    onSend("sticker", item->sticker.my_id, item->stricker_url);
}

// The back-end keeps the text as it was typed; live it goes out in the encoding
// that every client reads.
void Box_Chat::onSend(const std::string& message, const std::string& sticker_id, const std::string& sticker_url) {
    if (message.empty()) return;
    auto* chat = ChatManager::Instance();
    if (!chat) return Notices::Toast("ID_ChatManagerDoesntExist");
    const auto& player = GlobalVariables::Player();
    auto texts = ChatManager::Compose("", MMText::storedText(message));
    texts.erase("type");
    texts.erase("avaters_data");
    texts.merge(ChatTexts{{"player_id", player.my_id},
                          {"sender_user_id", player.user_id},
                          {"receiver_player_id", ""},
                          {"sticker_id", sticker_id},
                          {"sticker_url", sticker_url},
                          {"badge_url", player.BadgeUrl()},
                          {"emoji", ""}});
    // Publishing comes first, so a message that the channel did not take is not recorded either.
    if (!chat->PublishMessage(texts)) return CheckChatServer();  // the text stays in its field

    const bool bSticker = !sticker_url.empty();
    OV_ChatMessage::CreateNewMessage(OV_Profile::Locale, "public",
                                     rooms().inRoom() ? nameOf(GlobalVariables::gameType) : "public",
                                     bSticker ? "" : message, sticker_id, sticker_url)
        .letGo();
    // A sticker leaves the field and unheard alone, so a half-written text survives it.
    if (bSticker) return;
    unheard = message;
    if (inputField) inputField->set("");
}
