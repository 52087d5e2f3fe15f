#include "client/catalogue/OV_MySellableItem.h"

#include "client/core/Fields.h"
#include "client/core/Paging.h"

void OV_MySellableItem::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "player_id", player_id, "sellable_item_id", sellable_item_id, "index", index, "sellable_item",
               my_sellable_item, "sellable_item", sellable_item);
    images = sellable_item.images;
}

Task<WebRequest> OV_MySellableItem::GetItems(std::string order_by, std::string order, int page_index,
                                             int count_per_page, std::string fields, RequestCallback callback,
                                             bool bShowErrorToast) {
    return request("GetItems")
        .get("/my_sellable_items", Paging{order_by, order, page_index, count_per_page, fields}, callback,
             bShowErrorToast);
}

Task<WebRequest> OV_MySellableItem::UpdateItem(int index, std::string sellable_item_id, RequestCallback callback,
                                               bool bShowErrorToast) {
    return request("UpdateItem")
        .post(path("/my_sellable_items/{}/update", sellable_item_id), {{"index", index}}, callback, bShowErrorToast);
}

Task<WebRequest> OV_MySellableItem::DeleteItem(std::string sellable_item_id, RequestCallback callback,
                                               bool bShowErrorToast) {
    return request("DeleteItem")
        .post(path("/my_sellable_items/{}/delete", sellable_item_id), {}, callback, bShowErrorToast);
}
