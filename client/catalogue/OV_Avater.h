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

    static Task<WebRequest> GetAvaters(std::string order_by, std::string order, int page_index, int count_per_page,
                                       std::string fields, RequestCallback callback = {}, bool bShowErrorToast = true);
    static Task<WebRequest> GetAllMyAvaters(std::string order_by, std::string order, int page_index, int count_per_page,
                                            std::string fields, RequestCallback callback = {},
                                            bool bShowErrorToast = true);
    // Leaves the signed-in player as he is.
    static Task<WebRequest> BuyAvater(std::string avater_id, std::string reason_primary, std::string reason_secondary,
                                      std::string note, std::string type, RequestCallback callback = {},
                                      bool bShowErrorToast = true);
    static Task<WebRequest> SendAvaterAsGift(std::string avater_id, std::string other_player_id,
                                             RequestCallback callback = {}, bool bShowErrorToast = true);
};
