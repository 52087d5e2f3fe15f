#pragma once
#include "client/core/OV_Resource.h"

enum class ScoreType { None, Global, Local, Facebook };
NAMES(ScoreType, None, Global, Local, Facebook)

// A score in one level, from the time before the tables. The requests send nothing; their callbacks never run.
class OV_LevelScore : public OV_Resource {
public:
    OV_LevelScore() = default;
    explicit OV_LevelScore(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string toJSON() const;

    std::string level_type, fb_id, player_id, player_name, country_code, profile_picture;
    double score = 0;
    std::int32_t level_index = 0;
    Json custom_data = Json::object();

    static Json GetScores(ScoreType type, std::string country_code, std::string strFBIDs, int level_index,
                          int page_index, int count_per_page, Reply to = {});
    static Json GetRanking(ScoreType type, std::string country_code, std::string strFBIDs, int level_index,
                           Reply to = {});
    static Json GetPlayerScores(Reply to = {});
    Json UpdateScoreWithCustomData(bool bOverwrite, Reply to = {});
    static Json UpdateScores(int newScore, int levelIndex, bool overwrite, Reply to = {});
    // Queues the score for later when its post failed and somebody is signed in.
    int callbackUpdateScores(const WebRequest& request);
    std::function<int(const WebRequest&)> callbackMiddleware;
};
