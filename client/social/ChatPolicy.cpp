/*
 * Counts the bad words in a text and acts on the number: none lets it pass, one or two warn, three
 * or more ban. The ban ends the game in steps: its reply shows a message, and that message's code,
 * handed to onMessageBoxOKClicked, quits.
 */
#include "client/social/ChatPolicy.h"

#include "client/catalogue/OV_ChatMessage.h"
#include "client/core/OV_Profile.h"
#include "client/text/WordUtility.h"
#include "client/ui/HUDBox.h"
#include "client/ui/Notices.h"

static constexpr int warned = -1, banned = -9;  // codes of the message box

static void tell(HUDBox& box, const char* text, int code) {
    Notices::Message(&box.object(), "ID_Warning", text, MessageBoxType::OK, code);
}

bool ChatPolicy::Allows(const std::string& text, HUDBox& box) {
    int found = 0;
    // Only the count matters; the changed text is dropped, since a text goes out as written or not
    // at all.
    WordUtility::ReplaceBadWords(text, found);
    if (found == 0) return true;
    if (found < 3) {
        tell(box, "ID_BadWordLevel01", warned);
        return false;
    }
    // The reply brings a message of its own, which this one follows: its OK leads out.
    const auto told = [&box](const WebRequest&) {
        box.callLater(0.1, [&box] { tell(box, "ID_BadWordLevel02", banned); });
    };
    OV_Player::BanPlayer(true, 24, "ID_BannedReason_BadWords", answerTo(&box, told)).letGo();
    return false;
}

void ChatPolicy::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode == banned) client().quit();
}

void ChatPolicy::Report(const std::string& text) {
    OV_ChatMessage::CreateNewMessage(OV_Profile::Locale, "banned", "private", text, "", "").letGo();
}
