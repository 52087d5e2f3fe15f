#pragma once
#include "client/core/OV_Resource.h"

// A round played at a table, as the back-end remembers it.
class OV_GameRound : public OV_Resource {
public:
    OV_GameRound() = default;
    explicit OV_GameRound(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string room_id;  // the round's own id, chosen by the table
    std::string room_name, game_type, environment_type;
    std::string type;  // "credits" or "gems"
    std::int32_t min_bet = 0;
    bool completed = false;
    Json players;  // by player id: "name" and "cards"

    // Sent twice for each round: open, with no players, and completed.
    static Task<WebRequest> CreateOrUpdateGameRound(std::string room_id, std::string room_name, std::string game_type,
                                                    std::string environment_type, std::string type, double min_bet,
                                                    Json players, bool completed, Reply to = {});
    static Task<WebRequest> CreateOrUpdateGameEvent(std::string game_type, std::string game_round_id,
                                                    std::string player_id, std::string dealer_player_id,
                                                    Json player_info, Json dealer_info, std::string note,
                                                    std::string type, double amount, bool won, Reply to = {});
};
