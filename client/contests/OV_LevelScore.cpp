#include "client/contests/OV_LevelScore.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/Fields.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_OfflineCacheManager.h"
#include "client/core/PlayerProfile.h"

void OV_LevelScore::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "level_type", level_type, "fb_id", fb_id, "player_id", player_id, "player_name", player_name,
               "country_code", country_code, "profile_picture", profile_picture, "score", score, "level_index",
               level_index, "custom_data", custom_data);
}

std::string OV_LevelScore::toJSON() const {
    return OV_Extensions::toJson({{"score", score}, {"level_index", level_index}, {"custom_data", custom_data}});
}

void OV_LevelScore::GetScores(ScoreType, std::string, std::string, int, int, int, Reply) {}
void OV_LevelScore::GetRanking(ScoreType, std::string, std::string, int, Reply) {}
void OV_LevelScore::GetPlayerScores(Reply) {}
void OV_LevelScore::UpdateScoreWithCustomData(bool, Reply) {}

void OV_LevelScore::UpdateScores(int newScore, int levelIndex, bool, Reply) {
    GlobalVariables::type = "level_scores";
    GlobalVariables::custom_data = {{"score", newScore},
                                    {"fb_id", GlobalVariables::Player().fb_id},
                                    {"level_index", levelIndex},
                                    {"country_code", OV_User::Locale()}};
}

int OV_LevelScore::callbackUpdateScores(const WebRequest& request) {
    if (!request.error.empty() && OV_User::LoggedIn()) {
        PlayerProfile::NeedSync = true;
        OV_OfflineCacheManager::AddToOfflineCache(
            "level-caches.data",
            OV_Extensions::toJson({{"cache_type", GlobalVariables::type}, {"data", GlobalVariables::custom_data}}));
    }
    if (callbackMiddleware) callbackMiddleware(request);
    return 0;
}
