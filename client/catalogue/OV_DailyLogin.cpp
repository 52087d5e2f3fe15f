/*
 * Reads one login day in a single step, as this type has no base record to fill.
 */
#include "client/catalogue/OV_DailyLogin.h"

#include "client/core/Fields.h"

void OV_DailyLogin::SetData(const Json& data) {
    readFields(data, "bonus_type", bonus_type, "image_url", image_url, "car_id", car_id, "house_id", house_id,
               "day_index", day_index, "bonus_credits", bonus_credits);
}
