#include "client/Game.h"

#include <filesystem>
#include <fstream>
#include <random>

#include "client/core/OV_Config.h"
#include "client/rooms/AIGameController.h"
#include "engine/device/device.h"
#include "engine/engine.h"
#include "engine/storage/settings.h"
#include "engine/web/web.h"
#include "online/chat/ChatClient.h"
#include "online/rooms/RoomClient.h"

std::string keptSecret(const std::string& file) {
    std::string secret;
    if (std::ifstream(file) >> secret) return secret;
    std::random_device chance;
    constexpr std::string_view digits = "0123456789abcdef";
    for (int i = 0; i < 32; ++i) secret += digits[chance() % digits.size()];
    std::ofstream(file) << secret;
    return secret;
}

void startGame(GameOptions options) {
    auto& c = client();
    const std::filesystem::path folder = options.folder;
    c.dataFolder = folder / "files";
    std::filesystem::create_directories(c.dataFolder);
    std::filesystem::permissions(folder, std::filesystem::perms::owner_all);
    c.settings = std::make_unique<Settings>(folder / "settings", options.durable);
    c.device->uniqueId = options.deviceId;
    c.web = std::move(options.web);
    rooms().newLink = std::move(options.roomLink);
    ChatClient::newLink = std::move(options.chatLink);
    c.incoming.push_back([] { client().web->poll(); });
    OV_Config::otherHost = options.host;
    AIGameController::startsAs = options.bot ? ControllerType::Bot : ControllerType::Player;
    loadScene(options.firstScene);
}
