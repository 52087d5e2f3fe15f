/*
 * Prepares level scores and boards as JSON that goes to unsent, and keeps a failed score for
 * later. UpdateScores leaves its kind and data in GlobalVariables, and callbackUpdateScores takes
 * them from there, so the two share one slot: a second UpdateScores before the callback replaces
 * the first score.
 */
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

// custom_data is nested here as an object, whereas UpdateScoreWithCustomData sends it as a text.
std::string OV_LevelScore::toJSON() const {
    return OV_Extensions::toJson({{"score", score}, {"level_index", level_index}, {"custom_data", custom_data}});
}

// Of the world and among friends everybody counts.
static Json boardOf(ScoreType type, const std::string& country_code, const std::string& strFBIDs, int level_index) {
    // Global and Facebook replace the country by "all"; Local and None keep the caller's.
    const bool bAll = type == ScoreType::Global || type == ScoreType::Facebook;
    Json table = {{"level_index", level_index}, {"country_code", bAll ? "all" : country_code}};
    // Without friends' ids the key is left out altogether.
    if (!strFBIDs.empty()) table["fb_ids"] = strFBIDs;
    return table;
}
Json OV_LevelScore::GetScores(ScoreType type, std::string country_code, std::string strFBIDs, int level_index,
                              int page_index, int count_per_page, Reply) {
    Json table = boardOf(type, country_code, strFBIDs, level_index);
    // Adds the page to the keys of the board; GetRanking uses the same board without it.
    table.update({{"page_index", page_index}, {"count_per_page", count_per_page}});
    return unsent(table);
}
Json OV_LevelScore::GetRanking(ScoreType type, std::string country_code, std::string strFBIDs, int level_index, Reply) {
    return unsent(boardOf(type, country_code, strFBIDs, level_index));
}
Json OV_LevelScore::GetPlayerScores(Reply) { return unsent(Json::object()); }
Json OV_LevelScore::UpdateScoreWithCustomData(bool bOverwrite, Reply) {
    return unsent({{"score", score},
                   {"fb_id", OV_Player::Player().fb_id},
                   {"level_index", level_index},
                   {"country_code", OV_User::Locale()},
                   {"custom_data", OV_Extensions::toJson(custom_data)},
                   {"overwrite", bOverwrite ? "true" : "false"}});
}

Json OV_LevelScore::UpdateScores(int newScore, int levelIndex, bool overwrite, Reply) {
    // Has to be set together with custom_data, since the callback writes both into one cache
    // entry.
    GlobalVariables::type = "level_scores";
    GlobalVariables::custom_data = {{"score", newScore},
                                    {"fb_id", GlobalVariables::Player().fb_id},
                                    {"level_index", levelIndex},
                                    {"country_code", OV_User::Locale()}};
    // A copy, so that "overwrite" goes into the request but not into what the callback may cache.
    Json table = GlobalVariables::custom_data;
    table["overwrite"] = overwrite ? "true" : "false";
    return unsent(table);
}

int OV_LevelScore::callbackUpdateScores(const WebRequest& request) {
    // Without a signed-in user a failed score is dropped.
    if (!request.error.empty() && OV_User::LoggedIn()) {
        PlayerProfile::NeedSync = true;
        OV_OfflineCacheManager::AddToOfflineCache(
            "level-caches.data",
            OV_Extensions::toJson({{"cache_type", GlobalVariables::type}, {"data", GlobalVariables::custom_data}}));
    }
    // Runs after success and failure alike, once the cache has been written.
    if (callbackMiddleware) callbackMiddleware(request);
    return 0;
}
