#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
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

// What the player hands to another app: a text, an address, files of this kind.
struct Sharing {
    std::string subject, text, url;
    std::vector<std::string> files;
    std::string kind;                    // as "image/png"
    std::optional<std::string> chooser;  // the title of the choice between the apps; none: the usual one opens at once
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

    // A desktop writes a mail, which can carry no files.
    std::function<void(const Sharing&)> share;
};
