/*
 * Sets up a client from its options and keeps secrets that have to survive a restart. startGame
 * prepares the folder, log, settings and links first and loads the scene last, so that the scene
 * finds them in place.
 */
#include "client/Game.h"

#include <filesystem>
#include <stdexcept>

#include "client/core/OV_Config.h"
#include "client/rooms/AIGameController.h"
#include "engine/device/device.h"
#include "engine/engine.h"
#include "engine/storage/LogFile.h"
#include "engine/storage/cipher.h"
#include "engine/storage/files.h"
#include "engine/storage/settings.h"
#include "engine/web/web.h"
#include "online/chat/ChatClient.h"
#include "online/rooms/RoomClient.h"

std::string keptSecret(const std::string& file) {
    constexpr std::size_t bytes = 16;
    std::string secret = readFile(file);
    // Only a text of 32 characters counts as the secret; one of any other length is replaced by a
    // new one.
    if (secret.size() == 2 * bytes) return secret;
    secret = randomText(bytes);
    if (!writeFile(file, secret)) throw std::runtime_error(file + " cannot be written. Is the disk full?");
    return secret;
}

void startGame(GameOptions options) {
    auto& c = client();
    const std::filesystem::path folder = options.folder;
    c.dataFolder = folder / "files";
    std::filesystem::create_directories(c.dataFolder);
    // Replaces the folder's permissions, so that group and others have none.
    std::filesystem::permissions(folder, std::filesystem::perms::owner_all);
    // The lambda shares ownership of the log, which thus lives as long as onLine holds it.
    c.onLine = [log = std::make_shared<LogFile>(folder / "log")](const std::string& line) {
        log->write(client().utc(), line);
    };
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
