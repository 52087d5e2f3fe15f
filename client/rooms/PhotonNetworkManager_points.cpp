/*
 * Books what a round was worth to a player: tournament scores, clan war scores, rank points and
 * gift points. UpdateScoresRPC sends a gain to AddTournamentScores and anything else to
 * ReduceTournamentScores; both go through scoreInTournament first and see to the clan war
 * afterwards. Every request passes through addOnce, which repeats it under one number. The amounts
 * are also noted in GlobalVariables as rankPointsWon or tournamentPointsWon.
 */
#include "client/account/OV_Player.h"
#include "client/contests/OV_Leaderboard.h"
#include "client/core/Asking.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Utility.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "engine/storage/unicode.h"

// Lower case, because contestCounts compares it with GlobalVariables::secondary_type.
static std::string gameName() { return lower(nameOf(GlobalVariables::gameType)); }
static std::string idOrMe(const std::string& player_id) { return player_id.empty() ? "me" : player_id; }

// Under a number that counts once. The house knows what the last two rounds were worth: later it counts no more.
static void addOnce(std::function<Task<WebRequest>(const std::string& number)> ask) {
    static constexpr double patience = 30;
    // The number is drawn once, when the lambda is made, so each repetition carries the same one.
    // Drawn inside the body, it would make a repeated request count again. Nobody waits for the
    // result.
    untilAnswered([ask = std::move(ask), number = OV_Config::GenerateUniqueID(20)] { return ask(number); }, patience)
        .letGo();
}

void PhotonNetworkManager::AddScoresOf(const Player& player, std::int64_t scores) {
    const auto id = PhotonUtility::GetPlayerID(player);
    // An empty id must stop here, because AddTournamentScores would take it for the local player
    // and give him somebody else's scores.
    if (!id.empty()) AddTournamentScores(scores, id);
}

static void addToClanWar(const std::string& id, std::int64_t scores) {
    // War and game are copied now, since a repetition may run after the global values have
    // changed.
    addOnce([=, war = GlobalVariables::clanwar_id, game = gameName()](const std::string& number) {
        return OV_ClanWar::AddScoresForOtherPlayer(id, war, game, scores, false, {}, number);
    });
}
static void addGiftPoints(const std::string& id, std::int64_t points, const Reply& to = {}) {
    addOnce([=](const std::string& number) {
        return OV_Player::AddCustomData(id, {"", "", "", number}, PlayerCustomData::GIFTPOINTS, points, to);
    });
}

// A contest counts at the tables of its own game only; without one the same points make the player's rank.
static bool contestCounts() { return GlobalVariables::secondary_type == gameName(); }

void PhotonNetworkManager::scoreInTournament(std::int64_t scores, std::int32_t rankPoints, const std::string& id) {
    // Three cases: without a tournament only points are booked, in one of this game the contest
    // score as well, and in one of another game nothing at all. The sign of rankPoints tells gain
    // from loss.
    if (GlobalVariables::tournament_id.empty()) {
        GlobalVariables::rankPointsWon = scores;
        AddPoints(scores, rankPoints, id);
    } else if (contestCounts()) {
        client().log((rankPoints > 0 ? "Adding tournament scores : " : "Reducing tournament scores ") +
                     std::to_string(scores));
        addOnce([=, contest = GlobalVariables::tournament_id, game = gameName()](const std::string& number) {
            return OV_Tournament::AddScoresForPlayer(id, contest, game, double(scores), false, {}, number);
        });
        AddPoints(scores, rankPoints, id);
        GlobalVariables::tournamentPointsWon = scores;
    }
}

void PhotonNetworkManager::AddTournamentScores(std::int64_t scoresToAdd, const std::string& player_id) {
    const auto id = idOrMe(player_id);
    scoreInTournament(scoresToAdd, 1, id);
    if (GlobalVariables::clanwar_id.empty()) {
        // Without a clan war nothing more is booked, as scoreInTournament has already done its
        // part; only the amount is noted.
        GlobalVariables::rankPointsWon = scoresToAdd;
    } else if (contestCounts()) {
        client().log("Adding clanwar scores : " + std::to_string(scoresToAdd));
        addToClanWar(id, scoresToAdd);
        AddPoints(scoresToAdd, 1, id);
        GlobalVariables::tournamentPointsWon = scoresToAdd;
    }
}

void PhotonNetworkManager::ReduceTournamentScores(std::int64_t scoresToReduce, const std::string& player_id) {
    const auto id = idOrMe(player_id);
    // The loss keeps its sign all the way: UpdateScoresRPC hands over 0 or less, and -40 is added
    // as -40. Nothing here negates it.
    scoreInTournament(scoresToReduce, -1, id);
    if (GlobalVariables::clanwar_id.empty()) {
        GlobalVariables::rankPointsWon = scoresToReduce;
        return;
    }
    client().log("Reducing clanwar scores " + std::to_string(scoresToReduce));
    // Only the clan war score depends on the game being played; the calls below are made either
    // way.
    if (contestCounts()) addToClanWar(id, scoresToReduce);
    addGiftPoints(id, scoresToReduce);
    AddPoints(scoresToReduce, -1, id);
    GlobalVariables::tournamentPointsWon = scoresToReduce;
}

// A table for two, and one behind a password, would be an easy way to points.
void PhotonNetworkManager::AddPoints(std::int64_t pointsToAdd, std::int32_t rankPointsToAdd,
                                     const std::string& player_id) {
    const auto id = idOrMe(player_id);
    client().log("Adding points : " + id);
    // This holds back rank and gift points only. Tournament and clan war scores are sent without
    // looking at the size of the table or its password.
    if (GetNumPlayers() < 3 || !RoomKey::Password().empty()) return;
    // The two lists pair up by position: for 50 points and 1 rank point, RANKPOINTS grows by 1 and
    // GIFTPOINTS by 50, both under the same number.
    addOnce([=](const std::string& number) {
        return OV_Player::AddCustomDatasInBatch(id, {"", "", "", number},
                                                {PlayerCustomData::RANKPOINTS, PlayerCustomData::GIFTPOINTS},
                                                {rankPointsToAdd, pointsToAdd});
    });
}

void PhotonNetworkManager::UpdateScoresRPC(std::int64_t value) {
    if (value > 0) return AddTournamentScores(value, "");
    const auto giftPoints = OV_Utility::ParseInt(GlobalVariables::Player().custom_data, PlayerCustomData::GIFTPOINTS);
    // Exactly 100 gift points are not enough for this deduction, and neither is a round without a
    // bet. ReduceTournamentScores follows in any case, also for a value of 0.
    if (giftPoints > 100 && GlobalVariables::playerBetMoney > 0)
        addGiftPoints("me", value, answerTo(this, &PhotonNetworkManager::callbackRefreshPlayerInfo));
    ReduceTournamentScores(value, "me");
}
