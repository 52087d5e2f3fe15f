#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/device/ads.h"
#include "engine/device/page.h"
#include "engine/device/push.h"
#include "engine/device/social.h"
#include "engine/device/store.h"

// The studio's component for phones: methods that are called by their names and answer at once. What it has to tell
// later it sends to an object of the scene, by name as well.
struct PlugIn {
    using Argument = std::variant<std::string, bool, std::int16_t, double, std::vector<std::string>>;
    using Arguments = std::vector<Argument>;
    using Answer = std::variant<std::monostate, std::string, bool, std::int32_t, double>;
    using Call = std::function<Answer(std::string_view method, const Arguments&)>;
};

// What a phone has beside the game. Everything here stands for the desktop until somebody puts his own in its place:
// a test, or the build for another platform.
class Device {
public:
    Device();

    std::string uniqueId;  // of this installation; a guest's only credential

    // The platform's identifier for advertisements, answered whenever it is known. A desktop never answers.
    std::function<void(std::function<void(std::string id)>)> advertisingId;

    PlugIn::Call plugIn;  // none on a desktop

    std::unique_ptr<SocialNetwork> social = std::make_unique<SocialNetwork>();
    std::unique_ptr<AdsService> ads = std::make_unique<AdsService>();
    std::unique_ptr<PushService> push = std::make_unique<PushService>();
    std::unique_ptr<Store> store = std::make_unique<NoStore>();
    std::function<std::unique_ptr<WebPage>()> newPage = [] { return std::make_unique<PageReader>(); };

    // Tells the studio's statistics what a player has done. A desktop keeps it to itself.
    using Facts = std::vector<std::pair<std::string, std::variant<std::string, int>>>;
    std::function<void(const std::string& event, const Facts&)> report = [](auto&, auto&) {};

    // Opens an address outside the game, in the browser or the telephone app.
    std::function<void(const std::string& address)> open;

    // Hands a text to an app that the player chooses. A desktop writes a mail.
    std::function<void(const std::string& subject, const std::string& text)> share;
};
