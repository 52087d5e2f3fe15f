#include "client/contests/OV_LevelScore.h"

#include "client/core/Fields.h"

void OV_LevelScore::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "level_type", level_type, "fb_id", fb_id, "player_id", player_id, "player_name", player_name,
               "country_code", country_code, "profile_picture", profile_picture, "score", score, "level_index",
               level_index, "custom_data", custom_data);
}

std::string OV_LevelScore::toJSON() const {
    return OV_Extensions::toJson({{"score", score}, {"level_index", level_index}, {"custom_data", custom_data}});
}

void OV_LevelScore::GetScores(ScoreType, std::string, std::string, int, int, int, RequestCallback, bool) {}
void OV_LevelScore::GetRanking(ScoreType, std::string, std::string, int, RequestCallback, bool) {}
void OV_LevelScore::GetPlayerScores(RequestCallback, bool) {}
void OV_LevelScore::UpdateScoreWithCustomData(bool, RequestCallback, bool) {}
