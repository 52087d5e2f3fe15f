/*
 * Keeps the state of a car race and passes its events between the players by remote calls. A
 * finish goes to all of them, but it is the master who writes the finisher's rank, flag and time
 * into that player's room properties. ResetRace clears the local counters and flag together with
 * the local player's own properties.
 */
#include "client/table/PhotonRaceManager.h"

#include "client/rooms/PhotonUtility.h"
#include "client/ui/Messenger.h"

SCRIPT(PhotonRaceManager, Script, lapGUI, positionGUI, speedGUI, messagesGUI, noCar, carSprites, playerIcons,
       playerNames, offlineCar, spawnPoints, RaceCompletedRPC, VoteSubmittedRPC, RaceRestartedRPC)

static constexpr const char *rankIndex = "rank_index", *raceCompleted = "race_completed", *timeTaken = "time_taken";

void PhotonRaceManager::started() { client().log("Created car"); }
void PhotonRaceManager::eachFrame() { raceTime += client().delta(); }

// Outside a network room the car is built from its layout at the first spawn point; without that
// point or the layout no car appears.
void PhotonRaceManager::CreateCar() {
    if (rooms().connected()) return CreateNetworkCar();
    auto* place = spawnPoints[0];
    if (!place || !hasLayout(offlineCar)) return;
    car = &build(object(), offlineCar);
    car->rect.position = place->rect.position;
    car->rotation = place->rotation;
}

// The cars of a network race are not there yet.
void PhotonRaceManager::CreateNetworkCar() {
    client().log("Spawn : " + std::to_string(PhotonUtility::ParseInt(rooms().me()->properties, "spawn")));
}

void PhotonRaceManager::ResetRace() {
    curRankIndex = curVoteCount = 0;
    bRaceCompleted = false;
    // Ranks begin at 0, so -1 can stand for a player who has none yet.
    rooms().write(rooms().me(), {{rankIndex, -1}, {raceCompleted, false}});
}

void PhotonRaceManager::RaceCompleted(int time_taken) {
    bRaceCompleted = true;
    if (view) send<&PhotonRaceManager::RaceCompletedRPC>(*view, Targets::all, rooms().me(), time_taken);
}

void PhotonRaceManager::RaceCompletedRPC(Player player, int time_taken) {
    if (!player) return;
    if (player != rooms().me()) {
        client().log(player->nickName + " has completed the track");
        // bRaceCompleted is this client's own finish: somebody still driving is not told to
        // refresh the results.
        if (bRaceCompleted) Messenger<bool>::Invoke("RaceInfoUpdated", true);
    }
    if (!rooms().isMaster()) return;
    client().log("Race completed");
    // A repeated report ends here, so it can neither use up another rank nor overwrite the first
    // time.
    if (PhotonUtility::GetPlayerProperties<bool>(player, raceCompleted))
        return client().log(player->nickName + " has already completed the race");
    // After a reset the first finisher gets 0 and the second 1, which leaves curRankIndex at 2.
    rooms().write(player, {{rankIndex, curRankIndex++}, {raceCompleted, true}, {timeTaken, time_taken}});
}

void PhotonRaceManager::VoteRaceRestart() {
    if (view) send<&PhotonRaceManager::VoteSubmittedRPC>(*view, Targets::all, rooms().me());
}

void PhotonRaceManager::VoteSubmittedRPC(Player) {
    if (!rooms().isMaster() || !view) return;
    ++curVoteCount;
    send<&PhotonRaceManager::RaceRestartedRPC>(*view, Targets::all);
}
