/*
 * Reads scores and challenges from Json tables and builds the parameters of their requests. The
 * request methods collect their values in a Json object and return what unsent makes of it; their
 * Reply parameters go unused. UpdateScore is the one that needs a signed-in player, since it adds
 * the player's id, name and picture to the score.
 */
#include "client/contests/OV_Challenge.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/Fields.h"
#include "client/core/OV_Profile.h"

void OV_Score::SetDataFromTable(const Json& table) {
    // Keys and members alternate, so a new field is added as a pair, with a member that can hold
    // the key's value.
    readFields(table, "fb_id", fb_id, "player_name", player_name, "player_id", player_id, "country_code", country_code,
               "profile_picture", profile_picture, "score", score, "level_index", level_index, "is_weekly_score",
               is_weekly_score);
}
Json OV_Score::UpdateScore(int newScore, int levelIndex, bool, Reply) {
    const OV_Player player = OV_Player::Player();
    // Without a player id there is nobody to book the score to: the method logs that and returns a
    // default-constructed Json before any field is gathered.
    if (player.my_id.empty()) {
        client().log("Need to login to post the scores.");
        return {};
    }
    const OV_User user = OV_User::User();
    return unsent({{"player_id", player.my_id},
                   {"fb_id", player.fb_id},
                   {"player_name", user.name},
                   {"profile_picture", OV_Utility::ParseString(user.images, "profile_url_100")},
                   {"score", newScore},
                   {"level_index", levelIndex},
                   {"country_code", OV_Profile::Locale()},
                   {"update_on_smaller_score", "false"},
                   {"is_weekly_score", "false"}});
}
Json OV_Score::LoadLeaderboard(ScoreType type, std::string strFBIDs, int, int, Reply) {
    // Friends' ids come before the type: when some are given, the country is all, whatever type
    // says. Otherwise Local asks for en and Global for all, and any other type gives an empty
    // object.
    if (!strFBIDs.empty()) return unsent({{"country_code", "all"}, {"fb_ids", strFBIDs}});
    if (type != ScoreType::Local && type != ScoreType::Global) return unsent(Json::object());
    return unsent({{"country_code", type == ScoreType::Local ? "en" : "all"}});
}

void OV_Challenge::SetDataFromTable(const Json& table) {
    readFields(table, "challenge_id", challenge_id, "title", title, "prizes", prizes, "icon", icon, "entry_fees",
               entry_fees, "start_date", start_date, "end_date", end_date);
}
// There is nothing to choose by, so the parameters are an empty object.
Json OV_Challenge::GetAvailableChallenges(Reply) { return unsent(Json::object()); }
Json OV_Challenge::EnterChallenge(std::string challenge_id, Reply) { return unsent({{"challenge_id", challenge_id}}); }
Json OV_Challenge::AddPoints(std::string challenge_id, int scores_to_add, Reply) {
    return unsent({{"challenge_id", challenge_id}, {"scores_to_add", scores_to_add}});
}
Json OV_Challenge::GetChallengeLeaderboard(std::string challenge_id, std::string, int count_per_page, int page_index,
                                           Reply) {
    return unsent({{"challenge_id", challenge_id},
                   {"country_code", OV_User::Locale()},
                   {"count_per_page", count_per_page},
                   {"page_index", page_index}});
}
Json OV_Challenge::GetChallengeRanking(std::string challenge_id, std::string country_code, Reply) {
    return unsent({{"challenge_id", challenge_id}, {"country_code", country_code}});
}

void OV_Challenger::SetDataFromTable(const Json& table) {
    readFields(table, "name", name, "fb_id", fb_id, "challenge_id", challenge_id);
}
// The challenge asked about is the argument, not this object's own challenge_id.
Json OV_Challenger::Get(std::string challenge, Reply) { return unsent({{"challenge_id", challenge}}); }
