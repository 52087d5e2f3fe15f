#include "client/catalogue/OV_SellableItem.h"

#include "client/catalogue/shopRow.h"
#include "client/core/Fields.h"

OV_SellableItem::OV_SellableItem(std::string sellable_item_id, std::string itemType) : type(std::move(itemType)) {
    my_id = std::move(sellable_item_id);
}

void OV_SellableItem::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "type", type, "secondary_type", secondary_type, "gems", gems, "credits", credits,
               "tickets", tickets, "bonus_credits", bonus_credits, "bonus_gems", bonus_gems, "images", images);
}

OV_IAP OV_SellableItem::toIAPItem() const { return shopRow(*this, credits, gems, images); }

Task<WebRequest> OV_SellableItem::GetSellableItems(std::string type, Paging page, Reply to) {
    return request("GetSellableItems").get("/sellable_items", page.with({{"type", type}}), to);
}

Task<WebRequest> OV_SellableItem::GetAllMySellableItems(std::string type, Paging page, Reply to) {
    return request("GetAllMySellableItems").get("/sellable_items/me", page.with({{"type", type}}), to);
}

Task<WebRequest> OV_SellableItem::BuySellableItem(std::string sellable_item_id, Reasons why, std::string type,
                                                  Reply to) {
    return request("BuySellableItem")
        .refreshing(checkPlayer)
        .post(path("/sellable_items/{}/buy", sellable_item_id), why.with({{"type", type}}), to);
}

Task<WebRequest> OV_SellableItem::SendSellableItemAsGift(std::string sellable_item_id, std::string other_player_id,
                                                         Reply to) {
    return request("SendSellableItemAsGift")
        .refreshing(checkPlayer)
        .postWithoutBody(path("/sellable_items/{}/gift/{}", sellable_item_id, other_player_id), to);
}
