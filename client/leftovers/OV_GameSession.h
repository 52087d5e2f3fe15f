/*
 * Data types for contests and game sessions, with the list row that shows a session. A session
 * loaded by SetData holds its players' rounds as JSON, and the two static lookups make an
 * OV_GameRoundData from one entry of it. The session requests are static as well, so they need no
 * loaded session, and they return the Json that unsent gives back.
 */
#pragma once
#include "client/core/OV_Resource.h"
#include "client/ui/PoolObject.h"

// The names are enough here because the row holds both through Ref; the .cpp calls into them and
// needs the full types.
class FontSelector;
class UI_Button;

// Contests over several rounds between invited players, from the time before the tables. The requests send nothing;
// their callbacks never run.
class OV_ESport : public OV_Resource {
public:
    OV_ESport() = default;
    explicit OV_ESport(const Json& data) { SetData(data); }
    // Made by the signed-in player.
    OV_ESport(std::string name, std::string session_name, std::string session_password, std::int32_t entry_fees,
              std::int32_t num_rounds, std::int32_t num_players);
    void SetData(const Json& data) override;

    std::string title, session_name, session_password, creator_player_id, creator_player_name;
    std::int32_t entry_fees = 0, num_rounds = 0, num_players = 0;

    Json Get(Reply to = {});
};

// One player's rounds of a session.
struct OV_GameRoundData {
    // The default record is what the lookups return when nothing matches: empty ids and a score of
    // 0.
    OV_GameRoundData() = default;
    explicit OV_GameRoundData(const Json& data);

    std::string player_id, player_name, fb_id;
    std::int32_t score = 0;
    DateTime created_at, updated_at;
};

class OV_GameSession : public OV_Resource {
public:
    OV_GameSession() = default;
    explicit OV_GameSession(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string user_id, creator_player_id, type, room_name;
    // bPrivate holds the JSON field "private", which cannot be a member's name because it is a C++
    // keyword.
    bool available = false, completed = false, bPrivate = false, session_finished = false;
    // num_winners is counted from winner_player_ids in SetData, so changing that list afterwards
    // leaves the count behind.
    std::int32_t level_index = 0, entry_fees = 0, num_players = 0, num_rounds = 0, random_seed = 0, cur_round = 0,
                 cur_player_count = 0, num_winners = 0;
    Json winner_player_ids = Json::array(), checked_player_ids = Json::array();
    Json round_data = Json::object();  // by player id
    DateTime expiry_at;

    // An empty record when there is none.
    static OV_GameRoundData GetRoundData(const Json& roundData, const std::string& player_id);
    // With more than two players this gives just one of the others, so it suits sessions of two.
    // It returns the default record when there is no other player.
    static OV_GameRoundData GetOtherPlayerRoundData(const Json& roundData, const std::string& your_player_id);

    // random_seed is not a parameter because the method draws it itself.
    static Json CreateOrJoinSession(std::string session_name, std::string session_password, std::string type,
                                    std::string location, int entry_fees, int num_players, int num_rounds,
                                    int level_index, Reply to = {});
    static Json CancelGameSession(std::string session_id, Reply to = {});
    static Json CheckGameSessions(int level_index, Reply to = {});
    static Json GetAggregatedLevelsInfo(int level_index, Reply to = {});
    // Both flags are bool and completed comes first, so a call that swaps them still compiles.
    static Json GetGameSessions(bool completed, bool available, std::string player_ids, int count_per_page,
                                int page_index, Reply to = {});
    static Json GetSessionInfo(std::string session_id, Reply to = {});
    static Json FindSessions(std::string session_name, Reply to = {});
    static Json JoinSession(std::string session_id, std::string session_password, Reply to = {});
    static Json UpdateRound(std::string session_id, int score, Reply to = {});
    static Json CheckRounds(Reply to = {});
};

// A session in a list.
class btnGameSession : public PoolObject {
public:
    // The row works on a copy, so call this again after the session has changed.
    void Initialise(const OV_GameSession& session);

    OV_GameSession gameSession;
    Ref<FontSelector> txtFees, txtPeople, txtWinner, txtStatus;
    Ref<UI_Button> btnDetails;
};
