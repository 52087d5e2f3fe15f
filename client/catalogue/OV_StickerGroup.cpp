#include "client/catalogue/OV_StickerGroup.h"

#include "client/catalogue/shopRow.h"
#include "client/core/Fields.h"
#include "client/core/Paging.h"
#include "client/core/Reasons.h"

void OV_StickerGroup::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "gems", gems, "credits", credits, "tickets", tickets, "images", images);
}

OV_IAP OV_StickerGroup::toIAPItem() const { return shopRow(*this, credits, gems, images); }

Task<WebRequest> OV_StickerGroup::GetStickerGroups(std::string order_by, std::string order, int page_index,
                                                   int count_per_page, std::string fields, RequestCallback callback,
                                                   bool bShowErrorToast) {
    return request("GetStickerGroups")
        .get("/sticker_groups", Paging{order_by, order, page_index, count_per_page, fields}, callback, bShowErrorToast);
}

Task<WebRequest> OV_StickerGroup::GetMyStickerGroups(std::string order_by, std::string order, int page_index,
                                                     int count_per_page, std::string fields, RequestCallback callback,
                                                     bool bShowErrorToast) {
    return request("GetMyStickerGroups")
        .get("/sticker_groups/me", Paging{order_by, order, page_index, count_per_page, fields}, callback,
             bShowErrorToast);
}

Task<WebRequest> OV_StickerGroup::BuyStickerGroup(std::string sticker_group_id, std::string reason_primary,
                                                  std::string reason_secondary, std::string note, std::string type,
                                                  RequestCallback callback, bool bShowErrorToast) {
    return request("BuyStickerGroup")
        .refreshing(checkPlayer)
        .post(path("/sticker_groups/{}/buy", sticker_group_id),
              withReasons(reason_primary, reason_secondary, note, {{"type", type}}), callback, bShowErrorToast);
}

Task<WebRequest> OV_StickerGroup::GetStickers(std::string sticker_group_id, std::string order_by, std::string order,
                                              int page_index, int count_per_page, std::string fields,
                                              RequestCallback callback, bool bShowErrorToast) {
    return request("GetStickers")
        .get(path("/sticker_groups/{}/stickers", sticker_group_id),
             Paging{order_by, order, page_index, count_per_page, fields}, callback, bShowErrorToast);
}

void OV_Sticker::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "gems", gems, "credits", credits, "tickets", tickets, "images", images);
}
