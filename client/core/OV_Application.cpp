/*
 * Reads the app's record from a back-end reply and sends the requests that fetch such records. The
 * requests only pass the reply on; turning it into an object is left to SetData.
 */
#include "client/core/OV_Application.h"

#include "client/core/Fields.h"

void OV_Application::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "coda_api_key", coda_api_key, "app_id", app_id, "app_key", app_key, "app_secret", app_secret,
               "content_key", content_key, "orientation", orientation, "banker_player_id", banker_player_id,
               "bundle_code_android", bundle_code_android, "bundle_code_ios", bundle_code_ios, "store_links",
               store_links, "desc_short", desc_short, "desc_long", desc_long, "clan_creation_fees", clan_creation_fees,
               "released_date", released_date);
    // Has to follow readFields, which fills the Android number. On iOS, too, bundle_code is
    // Android's; use bundle_code_ios for that platform.
    bundle_code = bundle_code_android;
}

Task<WebRequest> OV_Application::GetApplications(Paging page, Reply to) {
    return request("GetApplications").get("/applications", page, to);
}

Task<WebRequest> OV_Application::GetMyApplications(Paging page, Reply to) {
    return request("GetMyApplications").get("/applications/me", page, to);
}

Task<WebRequest> OV_Application::GetApplicationInfo(Reply to) {
    return request("GetApplicationInfo").get("/applications/info", {}, to);
}
