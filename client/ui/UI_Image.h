#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "engine/engine.h"

class Painting;

// Shows a picture of the network by way of the picture cache, and a default one until it has come.
class UI_Image : public Script {
public:
    // The address of a picture, or a user id of the social network. Ignored while the widget is off. The listener's
    // method OnImageDownloaded is called when the picture is there; after a first download also when it has come.
    void LoadImage(const std::string& fb_id, bool bFacebookProfile = false, SceneObject* listener = nullptr);
    void AssignDefault(const std::string& sprite);
    void Show(const std::string& url, const std::string& standard);  // which stands there until the other has come
    void Show(const std::string& url) { Show(url, defaultSprite); }
    void FadeInImage();
    static const std::string& textureFromSprite(const std::string& sprite) { return sprite; }  // each has its own
    static std::int64_t GetHashCodeInt64(std::string_view text);

    void created() override;

    Ref<Picture> imgIcon;
    std::string defaultSprite;
    Ref<SceneObject> listener;
    std::string strURL;

private:
    Task<> download(std::string url, int number);
    Task<> showFromCache(std::string url, int number);
    void show(std::shared_ptr<const Image> picture);
    void showDefault();
    int requests = 0;  // an answer to an older one changes nothing: rows are used again for others
};

// The same on a body in space.
class UI_Renderer : public UI_Image {
public:
    void LoadImage(const std::string& url, SceneObject* to = nullptr) { UI_Image::LoadImage(url, false, to); }
    void created() override;

    Ref<Painting> myRenderer;
};
