#pragma once
#include <string>

#include "client/core/OV_Resource.h"

// A payment channel of the server configuration.
class OV_Telecom : public OV_Resource {
public:
    OV_Telecom() = default;
    explicit OV_Telecom(const Json& data) { OV_Telecom::SetData(data); }
    static OV_Telecom FromTable(const Json& table);  // only what every record has
    void SetData(const Json& data) override;

    std::string type, lang, operator_code, icon_url;
    std::string number;                                            // where the money goes
    std::string platforms, network_codes, excluded_network_codes;  // texts to be searched for one
    bool published = false;
    std::string title_en, title_mm, desc_en, desc_mm;  // not read: the record's own title is shown
    Json data = Json::object();
};
