/*
 * Reads a good in a profile slot and builds the requests that list, move and delete such goods.
 */
#include "client/catalogue/OV_MySellableItem.h"

#include "client/core/Fields.h"

void OV_MySellableItem::SetData(const Json& data) {
    OV_Resource::SetData(data);
    // "sellable_item" is read twice, as raw JSON and as a typed good.
    readFields(data, "player_id", player_id, "sellable_item_id", sellable_item_id, "index", index, "sellable_item",
               my_sellable_item, "sellable_item", sellable_item);
    // Copied from the typed good, so it must come after the read above.
    images = sellable_item.images;
}

Task<WebRequest> OV_MySellableItem::GetItems(Paging page, Reply to) {
    return request("GetItems").get("/my_sellable_items", page, to);
}

Task<WebRequest> OV_MySellableItem::UpdateItem(int index, std::string sellable_item_id, Reply to) {
    // The id goes into the path, and the body holds just the new slot.
    return request("UpdateItem").post(path("/my_sellable_items/{}/update", sellable_item_id), {{"index", index}}, to);
}

Task<WebRequest> OV_MySellableItem::DeleteItem(std::string sellable_item_id, Reply to) {
    return request("DeleteItem").post(path("/my_sellable_items/{}/delete", sellable_item_id), {}, to);
}
