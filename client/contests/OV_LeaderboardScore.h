/*
 * Holds rows of a competition's standings and changes of score. A row is built from one JSON
 * record, and TournamentMenu::fill picks its class by the record's category: clan wars get
 * OV_ClanWarScore, tournaments and boss fights OV_TournamentScore.
 */
#pragma once
#include "client/core/OV_Resource.h"

// A row of a competition's standings.
class OV_LeaderboardScore : public OV_Resource {
public:
    OV_LeaderboardScore() = default;
    explicit OV_LeaderboardScore(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string Name() const;  // the player's nickname, or else his name

    // The nested record as it came; SetData takes player_id from it and Name() reads it at each
    // call.
    Json player = Json::object();
    std::string player_id, fb_id, category;
    double bundle_code = 0, score = 0;
};

// Inherited constructors keep the access they have in the base, so these are public although the
// using stands in the private part.
class OV_TournamentScore : public OV_LeaderboardScore {
    using OV_LeaderboardScore::OV_LeaderboardScore;
};
class OV_BossFightScore : public OV_TournamentScore {
    using OV_TournamentScore::OV_TournamentScore;
};

class OV_ClanWarScore : public OV_LeaderboardScore {
public:
    OV_ClanWarScore() = default;
    // Not inherited: the base constructor would run only the base's SetData and leave the clan
    // fields empty.
    explicit OV_ClanWarScore(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string clan_war_id, clan_id;
    Json clan = Json::object();
};

// A change of somebody's score.
class OV_TournamentTransaction : public OV_Resource {
public:
    OV_TournamentTransaction() = default;
    explicit OV_TournamentTransaction(const Json& table) { SetDataFromTable(table); }  // the common fields only

    std::string player_id, player_name, game_type;
    double score = 0;
};
class OV_ClanWarTransaction : public OV_TournamentTransaction {
    using OV_TournamentTransaction::OV_TournamentTransaction;
};
class OV_BossFightTransaction : public OV_TournamentTransaction {
    using OV_TournamentTransaction::OV_TournamentTransaction;
};
