/*
 * Loads pictures from the cache or the network without blocking and puts them on a Picture.
 * LoadImage() chooses between showFromCache() and download(), which fetch and decode as coroutines
 * and end in show() or showDefault(). Both carry the value that requests had at their start and
 * leave the widget alone once it has moved on. A cached file that can't be decoded is dropped and
 * fetched again.
 */
#include "client/ui/UI_Image.h"

#include <functional>

#include "client/account/PlayerUtility.h"
#include "client/core/OV_CacheManager.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Resource.h"
#include "engine/drawing/image.h"
#include "engine/drawing/painting.h"
#include "engine/storage/files.h"
#include "engine/time/background.h"
#include "engine/web/web.h"

SCRIPT(UI_Image, Script, imgIcon, defaultSprite)
SCRIPT(UI_Renderer, UI_Image, myRenderer)

void UI_Image::created() {
    if (!imgIcon) imgIcon = object().get<Picture>();
}

void UI_Renderer::created() {
    if (!myRenderer) myRenderer = object().get<Painting>();
    if (!myRenderer) return;
    imgIcon = &myRenderer->object().need<Picture>();
    imgIcon->touchable = false;
}

// Only the escaped remainder goes, the ampersand before it stays: "a&#x0026;b" becomes "a&b".
static std::string cleaned(std::string url) {
    constexpr std::string_view escapedAmpersand = "#x0026;";
    for (auto at = url.find(escapedAmpersand); at != url.npos; at = url.find(escapedAmpersand, at))
        url.erase(at, escapedAmpersand.size());
    return url;
}

// A picture of the back-end comes with the address by which somebody else reaches it.
static std::string reachable(std::string url) {
    // Everything before this path is replaced by Host(). An address without the path, or a scene
    // without a config, leaves the text as it was.
    const auto path = url.find("/v1/pictures/");
    const auto* config = sceneSingleton<OV_Config>("");
    return path == url.npos || !config ? url : config->Host() + url.substr(path);
}

void UI_Image::LoadImage(const std::string& fb_id, bool bFacebookProfile, SceneObject* to) {
    if (fb_id.empty() || !activeAndOn()) return;
    listener = to;
    // The former address is kept for the comparison below: asking again for the same one must not
    // replace a picture that is already showing with the default.
    const std::string before = std::exchange(
        strURL, bFacebookProfile ? PlayerUtility::SocialPictureURL(fb_id, "large") : reachable(cleaned(fb_id)));
    // Counted before either coroutine starts, so that this request carries the newest number and
    // those under way become outdated.
    ++requests;
    if (OV_CacheManager::HasCachedImage(strURL)) {
        showFromCache(strURL, requests).letGo();
        return;
    }
    if (strURL != before) showDefault();
    if (OV_Config::Trusts(strURL)) download(strURL, requests).letGo();
}

// Apart from the coroutine: g++ 12 frees the text of a lambda made in there twice.
static Task<std::shared_ptr<const Image>> decoded(std::string file) {
    return inBackground([file = std::move(file)] { return Image::decode(file); });
}

Task<> UI_Image::download(std::string url, int number) {
    WebRequest request;
    request.url = url;
    auto coming = fetch(std::move(request));
    const WebRequest reply = co_await std::move(coming);
    std::shared_ptr<const Image> picture;
    if (reply.responseCode == 200) {
        auto decoding = decoded(reply.text);
        picture = co_await std::move(decoding);
    } else {
        client().log(reply.error.empty() ? "HTTP/1.1 " + std::to_string(reply.responseCode) : reply.error);
    }
    // Stored before the number is checked: a download that was overtaken still serves the next
    // request for its address.
    if (picture) OV_CacheManager::AddImageToCache(url, picture);
    if (number != requests) co_return;
    if (!picture) {
        showDefault();
        co_return;
    }
    if (listener) listener->call("OnImageDownloaded");
    // The widget may get another request within this half second, hence the second check of the
    // number. The listener is called above and once more by show().
    callLater(0.5, [this, number, picture] {
        if (number == requests) show(picture);
    });
}

Task<> UI_Image::showFromCache(std::string url, int number) {
    auto reading = inBackground([path = OV_CacheManager::GetLocalURL(url)] { return Image::decode(readFile(path)); });
    const auto picture = co_await std::move(reading);
    if (!picture) OV_CacheManager::DestroyCachedImage(url);  // damaged
    if (number != requests) co_return;
    if (picture) {
        show(picture);
    } else {
        showDefault();
        // The same number is passed on, so the download still counts as the current request.
        if (OV_Config::Trusts(url)) download(url, number).letGo();
    }
}

void UI_Image::show(std::shared_ptr<const Image> picture) {
    if (imgIcon && picture) imgIcon->image = picture;
    if (listener) listener->call("OnImageDownloaded");
}

void UI_Image::showDefault() {
    // Without a default sprite the picture that is there stays.
    if (!imgIcon || defaultSprite.empty()) return;
    imgIcon->image = nullptr;
    imgIcon->sprite = textureFromSprite(defaultSprite);
}

void UI_Image::AssignDefault(const std::string& sprite) {
    if (sprite.empty()) return;
    // May run before created() has looked up the picture.
    if (!imgIcon) imgIcon = object().get<Picture>();
    defaultSprite = sprite;
    // Forgetting the address and raising the number go together: a load under way can no longer
    // replace the default, and the next LoadImage() counts as a change of address.
    strURL.clear();
    ++requests;
    showDefault();
}

void UI_Image::Show(const std::string& url, const std::string& standard) {
    // Has to come first, since it raises requests and would otherwise outdate the load started
    // below.
    AssignDefault(standard);
    LoadImage(url);
}

void UI_Image::FadeInImage() {
    if (!imgIcon) return;
    object().tweenValue(0, 1, 0.5f, [this](float part) {
        client().log("Blending texture : " + std::to_string(part));
        if (imgIcon) setAlpha(imgIcon->object(), part);
    });
}

// Of each half of the text, in either half of the number.
std::int64_t UI_Image::GetHashCodeInt64(std::string_view text) {
    const auto hash = [](std::string_view part) {
        return static_cast<std::int32_t>(std::hash<std::string_view>()(part));
    };
    const auto half = text.size() / 2;
    return static_cast<std::int64_t>(hash(text.substr(0, half))) << 32 | hash(text.substr(half));
}
