/*
 * Turns JSON into contests, sessions and round records, and builds the bodies of the old session
 * requests. SetData fills a session, whose round_data stays raw JSON keyed by player id;
 * GetRoundData and GetOtherPlayerRoundData turn one entry of it into a typed record when asked.
 * The request methods gather their fields in a JSON object and hand it to unsent. btnGameSession
 * shows a session as a row in a list.
 */
#include "client/leftovers/OV_GameSession.h"

#include "client/account/OV_Player.h"
#include "client/core/Fields.h"
#include "client/core/GlobalVariables.h"
#include "client/ui/UI_Button.h"

SCRIPT(btnGameSession, PoolObject, txtFees, txtPeople, txtWinner, txtStatus, btnDetails)

OV_ESport::OV_ESport(std::string name, std::string session, std::string password, std::int32_t fees,
                     std::int32_t rounds, std::int32_t players)
    : title(std::move(name)),
      session_name(std::move(session)),
      session_password(std::move(password)),
      creator_player_id(GlobalVariables::Player().my_id),
      creator_player_name(GlobalVariables::Player().name),
      entry_fees(fees),
      num_rounds(rounds),
      num_players(players) {}

void OV_ESport::SetData(const Json& data) {
    readFields(data, "title", title, "session_name", session_name, "session_password", session_password,
               "creator_player_id", creator_player_id, "creator_player_name", creator_player_name, "entry_fees",
               entry_fees, "num_rounds", num_rounds, "num_players", num_players, "created_at", created_at, "updated_at",
               updated_at);
}
Json OV_ESport::Get(Reply) { return unsent(Json::object()); }

OV_GameRoundData::OV_GameRoundData(const Json& data) {
    readFields(data, "player_id", player_id, "player_name", player_name, "fb_id", fb_id, "score", score, "created_at",
               created_at, "updated_at", updated_at);
}

void OV_GameSession::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "user_id", user_id, "creator_player_id", creator_player_id, "type", type, "available", available,
               "completed", completed, "private", bPrivate, "level_index", level_index, "entry_fees", entry_fees,
               "num_players", num_players, "num_rounds", num_rounds, "random_seed", random_seed, "cur_round", cur_round,
               "cur_player_count", cur_player_count, "winner_player_ids", winner_player_ids, "checked_player_ids",
               checked_player_ids, "round_data", round_data, "expiry_at", expiry_at);
    // Derived from the list and not read from the data, so it has to follow readFields:
    // winner_player_ids of ["p1", "p2"] gives 2, an empty list gives 0.
    num_winners = static_cast<std::int32_t>(winner_player_ids.size());
}

OV_GameRoundData OV_GameSession::GetRoundData(const Json& roundData, const std::string& player_id) {
    // find returns end() for an unknown id and also when roundData is not an object, so neither
    // case throws and both end in the default record.
    const auto found = roundData.find(player_id);
    return found == roundData.end() ? OV_GameRoundData() : OV_GameRoundData(*found);
}
OV_GameRoundData OV_GameSession::GetOtherPlayerRoundData(const Json& roundData, const std::string& your_player_id) {
    // Takes the first key that differs from yours: with entries for "a" and "b" and your id "a",
    // the record of "b" comes back. If your own id is not among the keys, the first entry is
    // returned.
    for (auto& [player_id, data] : roundData.items())
        if (player_id != your_player_id) return OV_GameRoundData(data);
    // Reached when roundData has no entries or yours is the only one.
    return {};
}

Json OV_GameSession::CreateOrJoinSession(std::string session_name, std::string session_password, std::string type,
                                         std::string location, int entry_fees, int num_players, int num_rounds,
                                         int level_index, Reply) {
    // The seed is drawn anew on each call, so two calls with the same arguments can give different
    // bodies.
    Json own = {{"session_name", session_name},
                {"session_password", session_password},
                {"type", type},
                {"entry_fees", entry_fees},
                {"num_players", num_players},
                {"num_rounds", num_rounds},
                {"level_index", level_index},
                {"random_seed", client().randomInt(1000, 100000)}};
    // Without a location the key is left out altogether, not set to an empty string.
    if (!location.empty()) own["location"] = location;
    return unsent(own);
}
Json OV_GameSession::CancelGameSession(std::string session_id, Reply) { return unsent({{"session_id", session_id}}); }
Json OV_GameSession::CheckGameSessions(int level_index, Reply) { return unsent({{"level_index", level_index}}); }
Json OV_GameSession::GetAggregatedLevelsInfo(int level_index, Reply) { return unsent({{"level_index", level_index}}); }
Json OV_GameSession::GetGameSessions(bool completed, bool available, std::string player_ids, int count_per_page,
                                     int page_index, Reply) {
    // The flags go in as the strings "true" and "false", not as JSON booleans. For completed true,
    // available false, no player_ids, 10 per page and page 0, the body holds available "false",
    // completed "true", count_per_page 10 and page_index 0.
    Json own = {{"available", available ? "true" : "false"},
                {"completed", completed ? "true" : "false"},
                {"count_per_page", count_per_page},
                {"page_index", page_index}};
    // An empty player_ids adds no key, so the body then names no players at all.
    if (!player_ids.empty()) own["player_ids"] = player_ids;
    return unsent(own);
}
Json OV_GameSession::GetSessionInfo(std::string session_id, Reply) { return unsent({{"session_id", session_id}}); }
Json OV_GameSession::FindSessions(std::string session_name, Reply) { return unsent({{"session_name", session_name}}); }
Json OV_GameSession::JoinSession(std::string session_id, std::string session_password, Reply) {
    return unsent({{"session_id", session_id}, {"session_password", session_password}});
}
Json OV_GameSession::UpdateRound(std::string session_id, int score, Reply) {
    // fb_id is taken from the signed-in player and not from the caller, so GlobalVariables must
    // hold the right player before a score is put in.
    return unsent({{"session_id", session_id}, {"score", score}, {"fb_id", GlobalVariables::Player().fb_id}});
}
Json OV_GameSession::CheckRounds(Reply) { return unsent(Json::object()); }

void btnGameSession::Initialise(const OV_GameSession& session) {
    // A whole copy, so the row does not depend on the caller's session staying alive.
    gameSession = session;
    txtFees->Text(std::to_string(session.entry_fees));
    if (!session.completed) txtStatus->Text("Waiting");
    txtWinner->Text("pending");
    txtPeople->Text("(0/" + std::to_string(session.num_players) + ")");
}
