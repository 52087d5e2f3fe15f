#include "client/social/ChatManager.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"

SCRIPT(ChatManager, Script)
SCRIPT(MenuChatManager, ChatManager)

ChatTexts ChatManager::Compose(const std::string& type, const std::string& message) {
    const auto& player = GlobalVariables::Player();
    auto* config = OV_Config::instance();
    return {{"application", config ? config->appSKU : ""},
            {"type", type},
            {"locale", OV_Profile::Locale()},
            {"fb_id", player.fb_id},
            {"sender_player_id", player.my_id},
            {"avaters_data", GlobalVariables::avaters_data.dump()},
            {"sender", player.toJsonMinify()},
            {"message", message},
            {"created_at", OV_Utility::ConvertToISODate(client().utc())}};
}

bool ChatManager::PublishMessage(const ChatTexts&) { NOT_BUILT(false); }
void MenuChatManager::InformJoinRoom() { NOT_BUILT(); }
