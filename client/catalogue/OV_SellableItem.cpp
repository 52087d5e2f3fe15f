#include "client/catalogue/OV_SellableItem.h"

#include "client/catalogue/shopRow.h"
#include "client/core/Fields.h"
#include "client/core/Paging.h"
#include "client/core/Reasons.h"

OV_SellableItem::OV_SellableItem(std::string sellable_item_id, std::string itemType) : type(std::move(itemType)) {
    my_id = std::move(sellable_item_id);
}

void OV_SellableItem::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "type", type, "secondary_type", secondary_type, "gems", gems, "credits", credits,
               "tickets", tickets, "bonus_credits", bonus_credits, "bonus_gems", bonus_gems, "images", images);
}

OV_IAP OV_SellableItem::toIAPItem() const { return shopRow(*this, credits, gems, images); }

Task<WebRequest> OV_SellableItem::GetSellableItems(std::string type, std::string order_by, std::string order,
                                                   int page_index, int count_per_page, std::string fields,
                                                   RequestCallback callback, bool bShowErrorToast) {
    return request("GetSellableItems")
        .get("/sellable_items", Paging{order_by, order, page_index, count_per_page, fields}.with({{"type", type}}),
             callback, bShowErrorToast);
}

Task<WebRequest> OV_SellableItem::GetAllMySellableItems(std::string type, std::string order_by, std::string order,
                                                        int page_index, int count_per_page, std::string fields,
                                                        RequestCallback callback, bool bShowErrorToast) {
    return request("GetAllMySellableItems")
        .get("/sellable_items/me", Paging{order_by, order, page_index, count_per_page, fields}.with({{"type", type}}),
             callback, bShowErrorToast);
}

Task<WebRequest> OV_SellableItem::BuySellableItem(std::string sellable_item_id, std::string reason_primary,
                                                  std::string reason_secondary, std::string note, std::string type,
                                                  RequestCallback callback, bool bShowErrorToast) {
    return request("BuySellableItem")
        .refreshing(checkPlayer)
        .post(path("/sellable_items/{}/buy", sellable_item_id),
              withReasons(reason_primary, reason_secondary, note, {{"type", type}}), callback, bShowErrorToast);
}

Task<WebRequest> OV_SellableItem::SendSellableItemAsGift(std::string sellable_item_id, std::string other_player_id,
                                                         RequestCallback callback, bool bShowErrorToast) {
    return request("SendSellableItemAsGift")
        .refreshing(checkPlayer)
        .postWithoutBody(path("/sellable_items/{}/gift/{}", sellable_item_id, other_player_id), callback,
                         bShowErrorToast);
}
