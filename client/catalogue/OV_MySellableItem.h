#pragma once
#include "client/catalogue/OV_SellableItem.h"

// A good that the player has put into one of the six slots of his profile.
class OV_MySellableItem : public OV_Resource {
public:
    OV_MySellableItem() = default;
    explicit OV_MySellableItem(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string player_id, sellable_item_id;
    std::int32_t index = 0;  // the slot
    Json my_sellable_item = Json::object(), images = Json::object();
    OV_SellableItem sellable_item;

    static Task<WebRequest> GetItems(Paging page, Reply to = {});
    static Task<WebRequest> UpdateItem(int index, std::string sellable_item_id, Reply to = {});
    // By the record's own id, not the good's.
    static Task<WebRequest> DeleteItem(std::string sellable_item_id, Reply to = {});
};
