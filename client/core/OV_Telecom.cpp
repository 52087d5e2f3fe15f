/*
 * Fills a payment channel from a reply, with "en" for an empty lang. FromTable reads the shared
 * fields alone, so there lang stays empty.
 */
#include "client/core/OV_Telecom.h"

#include "client/core/Fields.h"

OV_Telecom OV_Telecom::FromTable(const Json& table) {
    OV_Telecom channel;
    channel.SetDataFromTable(table);
    return channel;
}

void OV_Telecom::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "type", type, "network_codes", network_codes, "excluded_network_codes", excluded_network_codes,
               "platforms", platforms, "lang", lang, "operator_code", operator_code, "icon_url", icon_url, "number",
               number, "published", published);
    if (lang.empty()) lang = "en";
}
