#pragma once
#include "client/core/OV_Resource.h"

// Kinds of content. No screen asks for them.
class OV_Category : public OV_Resource {
public:
    OV_Category() = default;
    explicit OV_Category(const Json& data) { SetData(data); }

    static Task<WebRequest> GetCategories(Paging list);
    static Task<WebRequest> GetSecondaryCategories(Paging list);
};

// What a player has reached. No screen asks for it.
class OV_Achievement : public OV_Resource {
public:
    OV_Achievement() = default;
    explicit OV_Achievement(const Json& table) { SetDataFromTable(table); }
    void SetDataFromTable(const Json& table) override;

    std::string type;
    std::int32_t points = 0;

    static Task<WebRequest> GetAchievements(Paging list);
    static Task<WebRequest> ClaimAchievement(std::string achievement_id, Reasons why);
    static Task<WebRequest> IncreaseAchievement(std::string achievement_id, std::int32_t amount);
    static Task<WebRequest> ResetAchievements();
};
