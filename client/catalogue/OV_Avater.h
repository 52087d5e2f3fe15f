#pragma once
#include "client/core/OV_Resource.h"

// A look for the player: a bundle of content to download, different for each platform.
class OV_Avater : public OV_Resource {
public:
    OV_Avater() = default;
    explicit OV_Avater(const Json& data) { SetData(data); }
    OV_Avater(std::string url, std::int32_t bundleVersion) : content_url(std::move(url)), version(bundleVersion) {}
    void SetData(const Json& data) override;

    std::string toJson() const;

    std::string slug, type, file_name;
    std::string content_url;  // of this platform
    Json images = Json::object(), content_urls = Json::object();
    std::int32_t index = 0, version = 0, gems = 0, credits = 0;

    static Task<WebRequest> GetAvaters(Paging page, Reply to = {});
    static Task<WebRequest> GetAllMyAvaters(Paging page, Reply to = {});
    // Leaves the signed-in player as he is.
    static Task<WebRequest> BuyAvater(std::string avater_id, Reasons why, std::string type, Reply to = {},
                                      std::int64_t shownPrice = 0);
    static Task<WebRequest> SendAvaterAsGift(std::string avater_id, std::string other_player_id, Reply to = {});
};
