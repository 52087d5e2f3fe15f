#include "client/core/OV_Application.h"

#include "client/core/Fields.h"
#include "client/core/Paging.h"

void OV_Application::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "coda_api_key", coda_api_key, "app_id", app_id, "app_key", app_key, "app_secret", app_secret,
               "content_key", content_key, "orientation", orientation, "banker_player_id", banker_player_id,
               "bundle_code_android", bundle_code_android, "bundle_code_ios", bundle_code_ios, "store_links",
               store_links, "desc_short", desc_short, "desc_long", desc_long, "clan_creation_fees", clan_creation_fees,
               "released_date", released_date);
    bundle_code = bundle_code_android;
}

Task<WebRequest> OV_Application::GetApplications(std::string order_by, std::string order, int page_index,
                                                 int count_per_page, std::string fields, RequestCallback callback,
                                                 bool bShowErrorToast) {
    return request("GetApplications")
        .get("/applications", Paging{order_by, order, page_index, count_per_page, fields}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Application::GetMyApplications(std::string order_by, std::string order, int page_index,
                                                   int count_per_page, std::string fields, RequestCallback callback,
                                                   bool bShowErrorToast) {
    return request("GetMyApplications")
        .get("/applications/me", Paging{order_by, order, page_index, count_per_page, fields}, callback,
             bShowErrorToast);
}

Task<WebRequest> OV_Application::GetApplicationInfo(RequestCallback callback, bool bShowErrorToast) {
    return request("GetApplicationInfo").get("/applications/info", {}, callback, bShowErrorToast);
}
