#include "client/social/ChatPolicy.h"

#include "client/contests/OV_ChatMessage.h"
#include "client/core/OV_Profile.h"
#include "client/text/WordUtility.h"
#include "client/ui/Box_Message.h"

static constexpr int warned = -1, banned = -9;  // codes of the message box

bool ChatPolicy::Allows(const std::string& text, SceneObject& box) {
    int found = 0;
    WordUtility::ReplaceBadWords(text, found);
    if (found == 0) return true;
    const bool ban = found > 2;
    if (ban) OV_Player::BanPlayer(true, 24, "ID_BannedReason_BadWords", {}, true).letGo();
    if (auto* message = Box_Message::instance())
        message->Show(&box, "ID_Warning", ban ? "ID_BadWordLevel02" : "ID_BadWordLevel01", MessageBoxType::OK,
                      ban ? banned : warned, true);
    return false;
}

void ChatPolicy::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode == banned) client().quit();
}

void ChatPolicy::Report(const std::string& text) {
    OV_ChatMessage::CreateNewMessage(OV_Profile::Locale, "banned", "private", text, "", "", {}, true).letGo();
}
