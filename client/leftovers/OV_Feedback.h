#pragma once
#include "client/core/OV_Resource.h"

// What players told about the game, from the time before the tables. The requests send nothing; their callbacks never
// run.
class OV_Feedback : public OV_Resource {
public:
    OV_Feedback() = default;
    explicit OV_Feedback(const Json& table) { SetDataFromTable(table); }
    void SetDataFromTable(const Json& table) override;

    std::string message;

    Json GiveFeedback(std::string text, Reply to = {});
    Json Get(Reply to = {});
};

class OV_Survey : public OV_Resource {
public:
    OV_Survey() = default;
    explicit OV_Survey(const Json& table) { SetDataFromTable(table); }
    void SetDataFromTable(const Json& table) override;

    std::string message;

    Json PostSurvey(std::string text, Reply to = {});
};

class OV_Transaction : public OV_Resource {
public:
    OV_Transaction() = default;
    explicit OV_Transaction(const Json& table) { SetDataFromTable(table); }
    void SetData(const Json& data) override;

    std::string iap_id, game_type;
    std::int32_t amount = 0, balance = 0;

    Json GetTransactions(Reply to = {});
};

// How many players have reached a level.
struct AggregatedLevelInfo {
    explicit AggregatedLevelInfo(const Json& table) { SetData(table); }
    void SetData(const Json& table);

    std::int32_t count = 0, _id = 0;
};
