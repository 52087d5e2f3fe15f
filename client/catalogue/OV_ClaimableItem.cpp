/*
 * Fills an item from a JSON record and builds the parameters of its two requests as JSON.
 */
#include "client/catalogue/OV_ClaimableItem.h"

#include "client/core/Fields.h"

void OV_ClaimableItem::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "type", type, "index", index, "num_times", num_times, "gems", gems, "tickets",
               tickets, "points", points, "credits", credits, "images", images);
}

// The Reply has no name here because nothing calls it; the caller gets what unsent() returns.
Json OV_ClaimableItem::GetItems(std::string order_by, int order, int page_index, int count_per_page, Reply) {
    return unsent(
        {{"order_by", order_by}, {"order", order}, {"page_index", page_index}, {"count_per_page", count_per_page}});
}
Json OV_ClaimableItem::Claim(std::string claimable_item_id, Reply) {
    return unsent({{"claimable_item", claimable_item_id}});
}
