#include "client/catalogue/OV_Avater.h"

#include "client/core/Fields.h"
#include "client/core/OV_Config.h"
#include "client/core/Paging.h"
#include "client/core/Reasons.h"

void OV_Avater::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "type", type, "file_name", file_name, "images", images, "content_urls", content_urls,
               "index", index, "version", version, "credits", credits, "gems", gems);
    content_url = OV_Utility::ParseString(content_urls, OV_Config::Platform());
}

std::string OV_Avater::toJson() const {
    const Json all = {{"slug", slug},           {"type", type},
                      {"file_name", file_name}, {"content_url", content_url},
                      {"title", title},         {"description", description},
                      {"index", index},         {"version", version},
                      {"credits", credits},     {"gems", gems}};
    return all.dump(2);
}

Task<WebRequest> OV_Avater::GetAvaters(std::string order_by, std::string order, int page_index, int count_per_page,
                                       std::string fields, RequestCallback callback, bool bShowErrorToast) {
    return request("GetAvaters")
        .get("/avaters", Paging{order_by, order, page_index, count_per_page, fields}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Avater::GetAllMyAvaters(std::string order_by, std::string order, int page_index, int count_per_page,
                                            std::string fields, RequestCallback callback, bool bShowErrorToast) {
    return request("GetAllMyAvaters")
        .get("/avaters/me", Paging{order_by, order, page_index, count_per_page, fields}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Avater::BuyAvater(std::string avater_id, std::string reason_primary, std::string reason_secondary,
                                      std::string note, std::string type, RequestCallback callback,
                                      bool bShowErrorToast) {
    return request("BuyAvater")
        .post(path("/avaters/{}/buy", avater_id), withReasons(reason_primary, reason_secondary, note, {{"type", type}}),
              callback, bShowErrorToast);
}

Task<WebRequest> OV_Avater::SendAvaterAsGift(std::string avater_id, std::string other_player_id,
                                             RequestCallback callback, bool bShowErrorToast) {
    return request("SendAvaterAsGift")
        .postWithoutBody(path("/avaters/{}/gift/{}", avater_id, other_player_id), callback, bShowErrorToast);
}
