#pragma once
#include <cstdint>
#include <string>

#include "client/core/OV_Resource.h"

// This app as the back-end knows it.
class OV_Application : public OV_Resource {
public:
    OV_Application() = default;
    explicit OV_Application(const Json& data) { OV_Application::SetData(data); }
    void SetData(const Json& data) override;

    std::string app_id, app_key;
    std::string app_secret, content_key;  // requests are signed with these
    std::string coda_api_key, orientation;
    std::string banker_player_id;  // the house's own account
    std::int32_t bundle_code = 0;  // the newest build, that of Android
    std::int32_t bundle_code_android = 0, bundle_code_ios = 0;
    std::int32_t clan_creation_fees = 0;  // in gems
    Json store_links, desc_short, desc_long;
    DateTime released_date;

    static Task<WebRequest> GetApplications(Paging page, Reply to = {});
    static Task<WebRequest> GetMyApplications(Paging page, Reply to = {});
    static Task<WebRequest> GetApplicationInfo(Reply to = {});
};
