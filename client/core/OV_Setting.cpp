/*
 * Reads its own fields without the base, leaving my_id untouched.
 */
#include "client/core/OV_Setting.h"

#include "client/core/Fields.h"

void OV_Setting::SetDataFromTable(const Json& table) {
    readFields(table, "type", type, "slug", slug, "data", data, "updated_at", updated_at, "created_at", created_at);
}
