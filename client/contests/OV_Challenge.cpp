#include "client/contests/OV_Challenge.h"

#include "client/account/OV_Player.h"
#include "client/core/Fields.h"

void OV_Score::SetDataFromTable(const Json& table) {
    readFields(table, "fb_id", fb_id, "player_name", player_name, "player_id", player_id, "country_code", country_code,
               "profile_picture", profile_picture, "score", score, "level_index", level_index, "is_weekly_score",
               is_weekly_score);
}
void OV_Score::UpdateScore(int, int, bool, Reply) {
    if (OV_Player::ID().empty()) client().log("Need to login to post the scores.");
}
void OV_Score::LoadLeaderboard(ScoreType, std::string, int, int, Reply) {}

void OV_Challenge::SetDataFromTable(const Json& table) {
    readFields(table, "challenge_id", challenge_id, "title", title, "prizes", prizes, "icon", icon, "entry_fees",
               entry_fees, "start_date", start_date, "end_date", end_date);
}
void OV_Challenge::GetAvailableChallenges(Reply) {}
void OV_Challenge::EnterChallenge(std::string, Reply) {}
void OV_Challenge::AddPoints(std::string, int, Reply) {}
void OV_Challenge::GetChallengeLeaderboard(std::string, std::string, int, int, Reply) {}
void OV_Challenge::GetChallengeRanking(std::string, std::string, Reply) {}

void OV_Challenger::SetDataFromTable(const Json& table) {
    readFields(table, "name", name, "fb_id", fb_id, "challenge_id", challenge_id);
}
void OV_Challenger::Get(std::string, Reply) {}
