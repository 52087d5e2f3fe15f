#include "client/catalogue/OV_ClaimableItem.h"

#include "client/core/Fields.h"

void OV_ClaimableItem::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "type", type, "index", index, "num_times", num_times, "gems", gems, "tickets",
               tickets, "points", points, "credits", credits, "images", images);
}

void OV_ClaimableItem::GetItems(std::string, int, int, int, Reply) {}
void OV_ClaimableItem::Claim(std::string, Reply) {}
