/*
 * Keeps a chat in step with the back-end by asking again and again. ReadHistory starts the round,
 * and callbackLines books the next look and merges the answer into what is shown. Send posts a
 * line and at once adds a local copy with an empty my_id, which marks it as unconfirmed until
 * callbackLines pairs it with its record.
 */
#include "client/social/ChatBox.h"

#include <algorithm>

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/social/Box_Stickers.h"
#include "client/social/StickerItem.h"
#include "client/text/MMText.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"

SCRIPT(ChatBox, HUDBox, btnSubmit, btnSticker, inputField, txtTitle, adapterChat, fields, onSubmit, onSticker)

void ChatBox::Started() { inputField->AddEventListener(object(), "", "onSubmit"); }

void ChatBox::OnScriptEnable() {
    HUDBox::OnScriptEnable();
    Messenger<StickerItem*>::AddListener("StickerSelected", {this, &ChatBox::OnStickerSelected});
}

void ChatBox::Forget() {
    adapterChat->ResetItems({});
    inputField->set("");
}

void ChatBox::onSubmit() {
    const std::string text = inputField ? MMText::storedText(inputField->text) : "";
    OV_Config::Log("Editing ended : " + text);
    const auto& said = adapterChat->Data();
    if (!text.empty()) {
        if (MaySend(text)) Send(text, "", "");
    } else if (said.empty() || !said.back().my_id.empty()) {  // else his words are on their way: a nervous thumb
        Notices::Toast("ID_YouNeedToTypeSomething");
    }
}

void ChatBox::onSticker() { the<Box_Stickers>().Show(); }

void ChatBox::OnStickerSelected(StickerItem* item) {
    // More than one chat may listen for this event, so one that is not active has to ignore it, or
    // the sticker would go there too.
    if (!bActive || !item) return;
    the<Box_Stickers>().Hide();
    Send("sticker", item->sticker.my_id, item->stricker_url);
}

void ChatBox::Send(const std::string& message, const std::string& sticker_id, const std::string& sticker_url) {
    const auto told = [](const WebRequest& reply) {
        if (reply.responseCode == 0) Notices::Toast("ID_MessageSentFailed");  // what is refused says why
    };
    Post(message, sticker_id, sticker_url, answerTo(this, told));
    const auto& me = GlobalVariables::Player();
    OV_ChatMessage line;
    line.fb_id = me.fb_id;
    line.player_id = me.my_id;
    line.message = message;
    line.sticker_url = sticker_url;
    line.badge_url = me.BadgeUrl();
    line.created_at = client().utc();
    adapterChat->AddItem(line);
    adapterChat->ScrollToLast();
    // Sending a sticker leaves a half-written text in the field.
    if (sticker_url.empty()) inputField->set("");
}

// ---- what is said

void ChatBox::ReadHistory() {
    // Without this, reading again within three seconds would leave two rounds of polling side by
    // side.
    cancelCall(nextLook);
    bHistoryRead = false;
    linesBefore = adapterChat->Data().size();
    AskForLines(newest(this, &ChatBox::callbackLines).awaited());
}

void ChatBox::callbackLines(const WebRequest& request) {
    // Booked before the checks below, so a failed answer does not end the polling. A closed box
    // does: nothing is asked then, and no answer comes to book another look.
    nextLook = callLater(3, [this] {
        if (IsOpen()) AskForLines(newest(this, &ChatBox::callbackLines).quietly());
    });
    if (request.responseCode != 200 || !adapterChat) return;
    auto lines = OV_ChatMessage::Lines(request);
    std::erase_if(lines, [this](auto& line) { return !Hears(line); });
    // At first what is shown is older, but for what the player has said since he asked.
    const auto& shown = adapterChat->Data();
    // Reads the old flag and sets it in one go. Failed answers have returned above, so the first
    // good one still counts as the first.
    const bool bFirst = !std::exchange(bHistoryRead, true);
    // With 12 lines on show when the history was asked for and 13 now, the first answer keeps only
    // the 13th. The minimum covers a list that has become shorter since. Later answers keep all.
    std::vector<OV_ChatMessage> all(shown.begin() + (bFirst ? std::min(linesBefore, shown.size()) : 0), shown.end());
    std::erase_if(lines,
                  [&](auto& line) { return std::ranges::find(all, line.my_id, &OV_ChatMessage::my_id) != all.end(); });
    // An empty first answer goes on, so that the older lines still disappear.
    if (lines.empty() && !bFirst) return;
    // Everybody reads them in the order of the back-end. One's own stand last until they come from there, or have got
    // lost on the way.
    for (auto& line : lines) {
        // The record takes the place of the local copy, so one's words do not stand there twice.
        // Two equal texts pair off one by one, as a replaced copy no longer has an empty my_id.
        const auto own = std::ranges::find_if(all, [&](auto& said) {
            return line.isMine() && said.my_id.empty() && said.message == line.message &&
                   said.sticker_url == line.sticker_url;
        });
        if (own == all.end())
            all.push_back(line);
        else
            *own = line;
    }
    const auto isOnItsWay = [lost = client().utc() - std::chrono::seconds(30)](auto& line) {
        return line.my_id.empty() && line.created_at > lost;
    };
    // False sorts before true, so fresh unconfirmed lines come last. One sent 10 seconds ago
    // stands below a record made 2 seconds ago; once it is 30 seconds old, it drops back to its
    // place by time.
    std::ranges::stable_sort(all, {}, [&](auto& line) { return std::pair(isOnItsWay(line), line.created_at); });
    adapterChat->ResetItems(std::move(all));
    adapterChat->ScrollToLast();
}
