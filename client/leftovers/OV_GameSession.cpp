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
void OV_ESport::Get(Reply) {}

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
    num_winners = static_cast<std::int32_t>(winner_player_ids.size());
}

OV_GameRoundData OV_GameSession::GetRoundData(const Json& roundData, const std::string& player_id) {
    const auto found = roundData.find(player_id);
    return found == roundData.end() ? OV_GameRoundData() : OV_GameRoundData(*found);
}
OV_GameRoundData OV_GameSession::GetOtherPlayerRoundData(const Json& roundData, const std::string& your_player_id) {
    for (auto& [player_id, data] : roundData.items())
        if (player_id != your_player_id) return OV_GameRoundData(data);
    return {};
}

void OV_GameSession::CreateOrJoinSession(std::string, std::string, std::string, std::string, int, int, int, int,
                                         Reply) {}
void OV_GameSession::CancelGameSession(std::string, Reply) {}
void OV_GameSession::CheckGameSessions(int, Reply) {}
void OV_GameSession::GetAggregatedLevelsInfo(int, Reply) {}
void OV_GameSession::GetGameSessions(bool, bool, std::string, int, int, Reply) {}
void OV_GameSession::GetSessionInfo(std::string, Reply) {}
void OV_GameSession::FindSessions(std::string, Reply) {}
void OV_GameSession::JoinSession(std::string, std::string, Reply) {}
void OV_GameSession::UpdateRound(std::string, int, Reply) {}
void OV_GameSession::CheckRounds(Reply) {}

void btnGameSession::Initialise(const OV_GameSession& session) {
    gameSession = session;
    const auto set = [](const Ref<FontSelector>& label, const std::string& text) {
        if (label) label->SetText(text, false);
    };
    set(txtFees, std::to_string(session.entry_fees));
    if (!session.completed) set(txtStatus, "Waiting");
    set(txtWinner, "pending");
    set(txtPeople, "(0/" + std::to_string(session.num_players) + ")");
}
