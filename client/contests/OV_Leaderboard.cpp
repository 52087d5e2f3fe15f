/*
 * Fills a competition from the back-end's JSON and builds the web requests about tournaments, clan
 * wars and boss fights. SetData turns a record into fields that the screens read; the request
 * methods are static, use none of those fields and take the competition's id from the caller. They
 * put that id into a path and hand the caller's Reply on, so the answer reaches the Reply and not
 * a competition object. Boss fights go to the same /clan_wars paths as clan wars and differ in the
 * name given to the request.
 */
#include "client/contests/OV_Leaderboard.h"

#include "client/core/Fields.h"
#include "client/text/MMText.h"

// The base call reads what every resource shares, my_id among it, which is why my_id is absent
// from the list below.
void OV_Leaderboard::SetData(const Json& data) {
    OV_Resource::SetData(data);
    // Keys and targets alternate, so a new field needs both, side by side; a key without its
    // target shifts the pairs after it.
    readFields(data, "slug", slug, "type", type, "category", category, "secondary_type", secondary_type, "platform",
               platform, "name", name, "players", players, "images", images, "tickets_required", tickets_required,
               "players_required", players_required, "credits_required", credits_required, "coins_required",
               coins_required, "gems_required", gems_required, "money_points_required", money_points_required,
               "num_players", num_players, "credits", credits, "coins", coins, "gems", gems, "money_points",
               money_points, "bundle_code", bundle_code, "days", days, "published", published, "started", started,
               "completed", completed, "end_date", end_date);
    // Has to follow readFields, since it picks the text out of the name just read. The result is
    // stored, so a later change of languageCode shows only after SetData runs again.
    localised_name = OV_Utility::ParseString(name, languageCode);
    if (languageCode == "mm") localised_name = MMText::processText(localised_name, 1, true, true);
}

// The end itself is compared, not the flags started, published or completed. At 12:00 an end at
// 12:02 still counts as active, one at 12:01:59 does not. Without an end date the 1970 default
// makes this false.
bool OV_Leaderboard::isActive() const { return end_date >= client().utc() + std::chrono::minutes(2); }

// Copies the identity and no more. Prices, names, flags and category keep their defaults, and with
// end_date at 1970 the clone is never active. Where the whole competition is needed use the copy
// constructor, as TournamentItem does.
OV_Leaderboard OV_Leaderboard::Clone() const {
    OV_Leaderboard copy;
    copy.my_id = my_id;
    copy.slug = slug;
    copy.type = type;
    copy.secondary_type = secondary_type;
    return copy;
}

// A selection, not a full image: category, prices, flags and end_date are left out, so feeding the
// text back to SetData doesn't restore them. localised_name is left out too, but SetData derives
// it again from name.
std::string OV_Leaderboard::ToJSON() const {
    return OV_Extensions::toJson({{"my_id", my_id},
                                  {"slug", slug},
                                  {"type", type},
                                  {"secondary_type", secondary_type},
                                  {"platform", platform},
                                  {"bundle_code", bundle_code},
                                  {"name", name},
                                  {"players", players},
                                  {"description", description}});
}

Json OV_Leaderboard::GetSortedPlayersCustomData(std::string custom_data_field, bool is_friends, int page_index,
                                                int count_per_page, Reply) {
    // is_friends travels as the text "true" or "false", not as a JSON boolean, while the two page
    // numbers stay numbers.
    return unsent({{"custom_data_field", custom_data_field},
                   {"page_index", page_index},
                   {"count_per_page", count_per_page},
                   {"is_friends", is_friends ? "true" : "false"}});
}

// The paging goes along as the query; TournamentMenu shows how one is filled: sort field,
// direction, page from 0, rows on a page and the wanted fields.
Task<WebRequest> OV_Tournament::GetTournaments(Paging page, Reply to) {
    return request("GetTournaments").get("/tournaments", page, to);
}

Task<WebRequest> OV_Tournament::GetTournamentInfo(std::string tournament_id, Reply to) {
    return request("GetTournamentsInfo").get(path("/tournaments/{}/info", tournament_id), {}, to);
}

Task<WebRequest> OV_Tournament::GetLeaderboardScores(std::string tournament_id, Paging page, Reply to) {
    return request("GetLeaderboardScores").get(path("/tournaments/{}/scores", tournament_id), page, to);
}

// The path names no player, only the tournament. TournamentMenu::callbackRank reads "total",
// "score" and "rank" from the answer.
Task<WebRequest> OV_Tournament::GetPlayerRanking(std::string tournament_id, Reply to) {
    return request("GetPlayerRanking").get(path("/tournaments/{}/player/rank", tournament_id), {}, to);
}

// The id in the path is the whole message; there is no body to carry a price or a player.
Task<WebRequest> OV_Tournament::Participate(std::string tournament_id, Reply to) {
    return request("Participate").postWithoutBody(path("/tournaments/{}/participate", tournament_id), to);
}

Task<WebRequest> OV_Tournament::LeaveTournament(std::string tournament_id, Reply to) {
    return request("LeaveTournament").postWithoutBody(path("/tournaments/{}/quit", tournament_id), to);
}

// Adds the key "once" only when the caller gave one, so a body without it has no such key rather
// than an empty text. With scores 5 and once "a1" the body gains "once": "a1"; with an empty once
// it stays as it was. Works on its own copy, which it returns.
static Json told(Json scores, const std::string& once) {
    if (!once.empty()) scores["once"] = once;
    return scores;
}

// The player comes first among the arguments but second in the path. Both are strings, so the
// compiler accepts them swapped. Scores may have fractions here, unlike those of clan wars.
Task<WebRequest> OV_Tournament::AddScoresForPlayer(std::string player_id, std::string tournament_id,
                                                   std::string game_type, double scores, bool check_participate,
                                                   Reply to, std::string once) {
    return request("AddScores")
        .post(path("/tournaments/{}/players/{}/scores", tournament_id, player_id),
              told({{"check_participate", check_participate}, {"game_type", game_type}, {"scores", scores}}, once), to);
}

Task<WebRequest> OV_ClanWar::GetClanWars(Paging page, Reply to) {
    return request("GetClanWars").get("/clan_wars", page, to);
}

Task<WebRequest> OV_ClanWar::GetClanWarInfo(std::string clan_war_id, Reply to) {
    return request("GetClanWarsInfo").get(path("/clan_wars/{}/info", clan_war_id), {}, to);
}

Task<WebRequest> OV_ClanWar::GetLeaderboardScores(std::string clan_war_id, Paging page, Reply to) {
    return request("GetLeaderboardScores").get(path("/clan_wars/{}/scores", clan_war_id), page, to);
}

// As with tournaments the asker isn't named in the path, and the answer goes through the same
// TournamentMenu::callbackRank.
Task<WebRequest> OV_ClanWar::GetClanRanking(std::string clan_war_id, Reply to) {
    return request("GetClanRanking").get(path("/clan_wars/{}/clan/rank", clan_war_id), {}, to);
}

Task<WebRequest> OV_ClanWar::Participate(std::string clan_war_id, Reply to) {
    return request("Participate").postWithoutBody(path("/clan_wars/{}/participate", clan_war_id), to);
}

Task<WebRequest> OV_ClanWar::LeaveClanWar(std::string clan_war_id, Reply to) {
    return request("LeaveClanWar").postWithoutBody(path("/clan_wars/{}/quit", clan_war_id), to);
}

// Names neither player nor clan in the path and takes no once, so two calls with the same
// arguments send the same body twice.
Task<WebRequest> OV_ClanWar::AddScores(std::string clan_war_id, std::string game_type, std::int32_t scores,
                                       bool check_participate, Reply to) {
    return request("AddScores")
        .post(path("/clan_wars/{}/scores", clan_war_id),
              {{"check_participate", check_participate}, {"game_type", game_type}, {"scores", scores}}, to);
}

// Takes 64-bit scores, where AddScores stops at 2147483647, and can carry a once.
Task<WebRequest> OV_ClanWar::AddScoresForOtherPlayer(std::string player_id, std::string clan_war_id,
                                                     std::string game_type, std::int64_t scores, bool check_participate,
                                                     Reply to, std::string once) {
    return request("AddScores")
        .post(path("/clan_wars/{}/clans/{}/scores", clan_war_id, player_id),
              told({{"check_participate", check_participate}, {"game_type", game_type}, {"scores", scores}}, once), to);
}

// The path is that of OV_ClanWar::GetClanWars, so a change to the clan war paths has to be made
// here as well.
Task<WebRequest> OV_BossFight::GetBossFights(Paging page, Reply to) {
    return request("GetBossFights").get("/clan_wars", page, to);
}

Task<WebRequest> OV_BossFight::GetBossFightInfo(std::string clan_war_id, Reply to) {
    return request("GetBossFightsInfo").get(path("/clan_wars/{}/info", clan_war_id), {}, to);
}

Task<WebRequest> OV_BossFight::GetLeaderboardScores(std::string clan_war_id, Paging page, Reply to) {
    return request("GetLeaderboardScores").get(path("/clan_wars/{}/scores", clan_war_id), page, to);
}

Task<WebRequest> OV_BossFight::GetBossFightRanking(std::string clan_war_id, Reply to) {
    return request("GetBossFightRanking").get(path("/clan_wars/{}/clan/rank", clan_war_id), {}, to);
}

Task<WebRequest> OV_BossFight::Participate(std::string clan_war_id, Reply to) {
    return request("Participate").postWithoutBody(path("/clan_wars/{}/participate", clan_war_id), to);
}

Task<WebRequest> OV_BossFight::LeaveBossFight(std::string clan_war_id, Reply to) {
    return request("LeaveBossFight").postWithoutBody(path("/clan_wars/{}/quit", clan_war_id), to);
}

Task<WebRequest> OV_BossFight::AddScores(std::string clan_war_id, std::string game_type, std::int32_t scores,
                                         bool check_participate, Reply to) {
    return request("AddScores")
        .post(path("/clan_wars/{}/scores", clan_war_id),
              {{"check_participate", check_participate}, {"game_type", game_type}, {"scores", scores}}, to);
}

// Keeps to 32-bit scores and has no once, unlike its counterpart in OV_ClanWar.
Task<WebRequest> OV_BossFight::AddScoresForOtherPlayer(std::string player_id, std::string clan_war_id,
                                                       std::string game_type, std::int32_t scores,
                                                       bool check_participate, Reply to) {
    return request("AddScores")
        .post(path("/clan_wars/{}/clans/{}/scores", clan_war_id, player_id),
              {{"check_participate", check_participate}, {"game_type", game_type}, {"scores", scores}}, to);
}
