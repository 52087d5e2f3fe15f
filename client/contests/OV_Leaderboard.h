/*
 * Holds a competition as a plain value and declares the requests for its three kinds. Screens copy
 * an OV_Leaderboard freely, and the derived classes add static requests but no fields, so
 * assigning a tournament to an OV_Leaderboard loses no data. After that the category text alone
 * tells the kind, and the caller picks the class whose requests fit it.
 */
#pragma once
#include "client/core/OV_Resource.h"

// A competition: a tournament, a clan war or a boss fight.
class OV_Leaderboard : public OV_Resource {
public:
    OV_Leaderboard() = default;
    // Inside a constructor the call reaches this class's own SetData, never an override further
    // down. The derived classes inherit this constructor; one that gets its own SetData also needs
    // its own constructor, as OV_ClanWarScore has.
    explicit OV_Leaderboard(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    bool isActive() const;  // for two more minutes at least
    OV_Leaderboard Clone() const;
    std::string ToJSON() const;

    std::string slug, type, secondary_type;
    // TournamentMenu::LoadLeaderboard chooses the requests by this text.
    std::string category;  // "tournament", "clan_war", "boss_fight"
    // localised_name is not a field of the JSON; SetData works it out from name.
    std::string platform, localised_name;
    // name holds the texts from which SetData picks one by language; images holds addresses by
    // key, such as "banner_url_500" for the item's picture.
    Json name = Json::object(), images = Json::object();
    std::vector<std::string> players;
    // Of these, tickets_required is the one that TournamentItem shows as a price.
    std::int64_t tickets_required = 0, players_required = 0, credits_required = 0;
    std::int64_t coins_required = 0, gems_required = 0, money_points_required = 0;
    // coins, gems and money_points are the other prices TournamentItem shows, after
    // tickets_required and in that order.
    std::int32_t days = 0, num_players = 0, credits = 0, coins = 0, gems = 0, money_points = 0, bundle_code = 0;
    // TournamentItem::showStatus reads completed only while started is false.
    bool published = false, started = false, completed = false;
    // Compared with client().utc(), so it has to be in UTC as well.
    std::chrono::system_clock::time_point end_date;  // 1970 when it has none

    // Sends nothing; the callback never runs.
    static Json GetSortedPlayersCustomData(std::string custom_data_field, bool is_friends, int page_index,
                                           int count_per_page, Reply to = {});
};

// Requests under /tournaments; an instance holds nothing beyond its base.
class OV_Tournament : public OV_Leaderboard {
public:
    using OV_Leaderboard::OV_Leaderboard;

    static Task<WebRequest> GetTournaments(Paging page, Reply to = {});
    static Task<WebRequest> GetTournamentInfo(std::string tournament_id, Reply to = {});
    static Task<WebRequest> GetLeaderboardScores(std::string tournament_id, Paging page, Reply to = {});
    static Task<WebRequest> GetPlayerRanking(std::string tournament_id, Reply to = {});
    static Task<WebRequest> Participate(std::string tournament_id, Reply to = {});
    static Task<WebRequest> LeaveTournament(std::string tournament_id, Reply to = {});
    static Task<WebRequest> AddScoresForPlayer(std::string player_id, std::string tournament_id, std::string game_type,
                                               double scores, bool check_participate, Reply to = {},
                                               std::string once = {});  // a number that counts once
};

// Requests under /clan_wars, where rank is asked for a clan instead of a player.
class OV_ClanWar : public OV_Leaderboard {
public:
    using OV_Leaderboard::OV_Leaderboard;

    static Task<WebRequest> GetClanWars(Paging page, Reply to = {});
    static Task<WebRequest> GetClanWarInfo(std::string clan_war_id, Reply to = {});
    static Task<WebRequest> GetLeaderboardScores(std::string clan_war_id, Paging page, Reply to = {});
    static Task<WebRequest> GetClanRanking(std::string clan_war_id, Reply to = {});
    static Task<WebRequest> Participate(std::string clan_war_id, Reply to = {});
    static Task<WebRequest> LeaveClanWar(std::string clan_war_id, Reply to = {});
    static Task<WebRequest> AddScores(std::string clan_war_id, std::string game_type, std::int32_t scores,
                                      bool check_participate, Reply to = {});
    static Task<WebRequest> AddScoresForOtherPlayer(std::string player_id, std::string clan_war_id,
                                                    std::string game_type, std::int64_t scores, bool check_participate,
                                                    Reply to = {}, std::string once = {});
};

// Boss fights live among the clan wars of the back-end.
class OV_BossFight : public OV_Leaderboard {
public:
    using OV_Leaderboard::OV_Leaderboard;

    static Task<WebRequest> GetBossFights(Paging page, Reply to = {});
    static Task<WebRequest> GetBossFightInfo(std::string clan_war_id, Reply to = {});
    static Task<WebRequest> GetLeaderboardScores(std::string clan_war_id, Paging page, Reply to = {});
    static Task<WebRequest> GetBossFightRanking(std::string clan_war_id, Reply to = {});
    static Task<WebRequest> Participate(std::string clan_war_id, Reply to = {});
    static Task<WebRequest> LeaveBossFight(std::string clan_war_id, Reply to = {});
    static Task<WebRequest> AddScores(std::string clan_war_id, std::string game_type, std::int32_t scores,
                                      bool check_participate, Reply to = {});
    static Task<WebRequest> AddScoresForOtherPlayer(std::string player_id, std::string clan_war_id,
                                                    std::string game_type, std::int32_t scores, bool check_participate,
                                                    Reply to = {});
};
