/*
 * Declares three records: a score, a challenge and a challenger. Each can be made empty or
 * straight from a Json table, and is filled by its SetDataFromTable. The challenge's requests are
 * static, so no OV_Challenge object is needed to call them, while those of the other two are
 * called on an object.
 */
#pragma once
#include "client/contests/OV_LevelScore.h"

// Scores and challenges from the time before the tables, read from plain tables. The requests send nothing; their
// callbacks never run.
class OV_Score : public OV_Resource {
public:
    // Has to be declared, as the constructor below would otherwise suppress the implicit one.
    OV_Score() = default;
    // Inside a constructor the virtual call reaches this class's own SetDataFromTable, not one of
    // a class derived from it.
    explicit OV_Score(const Json& table) { SetDataFromTable(table); }
    void SetDataFromTable(const Json& table) override;

    std::string fb_id, player_id, player_name, country_code, profile_picture;
    double score = 0;
    std::int32_t level_index = 0;
    bool is_weekly_score = false;

    Json UpdateScore(int newScore, int levelIndex, bool bDontUpdateForSmallerScore, Reply to = {});
    Json LoadLeaderboard(ScoreType type, std::string strFBIDs, int pageNo, int numPerPage, Reply to = {});
};

class OV_Challenge : public OV_Resource {
public:
    OV_Challenge() = default;
    explicit OV_Challenge(const Json& table) { SetDataFromTable(table); }
    void SetDataFromTable(const Json& table) override;

    std::string challenge_id, title, prizes;
    // Starts as an empty object rather than null, so code that expects a table finds one before
    // any data is read.
    Json icon = Json::object();
    std::int32_t entry_fees = 0;
    DateTime start_date, end_date;

    static Json GetAvailableChallenges(Reply to = {});
    static Json EnterChallenge(std::string challenge_id, Reply to = {});
    static Json AddPoints(std::string challenge_id, int scores_to_add, Reply to = {});
    static Json GetChallengeLeaderboard(std::string challenge_id, std::string country_code, int count_per_page,
                                        int page_index, Reply to = {});
    static Json GetChallengeRanking(std::string challenge_id, std::string country_code, Reply to = {});
};

class OV_Challenger : public OV_Resource {
public:
    OV_Challenger() = default;
    explicit OV_Challenger(const Json& table) { SetDataFromTable(table); }
    void SetDataFromTable(const Json& table) override;

    std::string name, fb_id, challenge_id;

    Json Get(std::string challenge, Reply to = {});
};
