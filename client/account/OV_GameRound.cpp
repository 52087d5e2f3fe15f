/*
 * Reads a round from the back-end's data and sends rounds and the players' results in them. A
 * result names its round in the path, so the caller needs the round's id before sending one.
 */
#include "client/account/OV_GameRound.h"

#include "client/core/Fields.h"

// Each quoted name stands directly before the field it fills; keep the pairs together when adding
// one.
void OV_GameRound::SetData(const Json& data) {
    readFields(data, "room_id", room_id, "room_name", room_name, "game_type", game_type, "environment_type",
               environment_type, "type", type, "completed", completed, "players", players);
    OV_Resource::SetData(data);
}

Task<WebRequest> OV_GameRound::CreateOrUpdateGameRound(std::string room_id, std::string room_name,
                                                       std::string game_type, std::string environment_type,
                                                       std::string type, double min_bet, Json players, bool completed,
                                                       Reply to) {
    // An empty id is only logged here; the request is still built and sent.
    if (room_id.empty()) client().log("room_id is requred!");
    // The opening and the closing of a round use this same route, and `completed` with `players`
    // tells them apart.
    return request("CreateOrUpdateGameRound")
        .timedInDetail()
        .post("/game_rounds",
              {{"room_id", room_id},
               {"room_name", room_name},
               {"game_type", game_type},
               {"environment_type", environment_type},
               {"type", type},
               {"min_bet", min_bet},
               {"players", players},
               {"completed", completed}},
              to);
}

Task<WebRequest> OV_GameRound::CreateOrUpdateGameEvent(std::string game_type, std::string game_round_id,
                                                       std::string player_id, std::string dealer_player_id,
                                                       Json player_info, Json dealer_info, std::string note,
                                                       std::string type, double amount, bool won, Reply to) {
    if (game_round_id.empty()) client().log("game_round_id is requred!");
    return request("CreateOrUpdateGameEvent")
        .timedInDetail()
        .post(path("/game_rounds/{}/players/{}/game_events", game_round_id, player_id),
              {{"game_type", game_type},
               {"dealer_player_id", dealer_player_id},
               {"player_info", player_info},
               {"dealer_info", dealer_info},
               {"note", note},
               {"type", type},
               {"amount", amount},
               {"won", won}},
              to);
}
