#pragma once
#include <string>

#include "client/core/OV_Utility.h"

// The rules of a game, by language.
class GameRule {
public:
    GameRule() = default;
    explicit GameRule(const Json& data) { SetData(data); }
    void SetData(const Json& data) {
        title = OV_Utility::ParseHashtable(data, "title");
        description = OV_Utility::ParseHashtable(data, "description");
    }

    Json title = Json::object(), description = Json::object();
    std::string TitleEN() const { return OV_Utility::ParseString(title, "en"); }
    std::string TitleMM() const { return OV_Utility::ParseString(title, "mm"); }
    std::string DescriptionEN() const { return OV_Utility::ParseString(description, "en"); }
    std::string DescriptionMM() const { return OV_Utility::ParseString(description, "mm"); }
};
