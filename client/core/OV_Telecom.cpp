#include "client/core/OV_Telecom.h"

#include "client/core/Fields.h"

void OV_Telecom::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "type", type, "network_codes", network_codes, "excluded_network_codes", excluded_network_codes,
               "platforms", platforms, "lang", lang, "operator_code", operator_code, "icon_url", icon_url, "number",
               number, "published", published);
    if (lang.empty()) lang = "en";
}
