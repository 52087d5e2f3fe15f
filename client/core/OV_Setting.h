#pragma once
#include <string>

#include "client/core/OV_Resource.h"

// A named block of settings. Its request sends nothing; the callback never runs.
class OV_Setting : public OV_Resource {
public:
    OV_Setting() = default;
    explicit OV_Setting(const Json& table) { OV_Setting::SetDataFromTable(table); }
    void SetDataFromTable(const Json& table) override;

    std::string type, slug;
    Json data = Json::object();

    static Json GetSettings(std::string slug, Reply to = {}) { return OV_Setting().Get(slug, std::move(to)); }
    Json Get(std::string type, Reply) { return unsent({{"slug", type}}); }
};
