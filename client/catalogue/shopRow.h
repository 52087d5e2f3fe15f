/*
 * Copies a good's texts, price and icon into an OV_IAP, so that goods of different classes can
 * share the shop's rows.
 */
#pragma once
#include "client/catalogue/OV_IAP.h"
#include "client/core/OV_Utility.h"

// A good as the shop's rows show it.
inline OV_IAP shopRow(const OV_Resource& good, std::int32_t credits, std::int32_t gems, const Json& images) {
    OV_IAP row;
    row.localised_title = good.localised_title;
    row.localised_description = good.localised_description;
    row.credits = credits;
    row.gems = gems;
    row.image_url = OV_Utility::ParseString(images, "icon_url_300");
    return row;
}
