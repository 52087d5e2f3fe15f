/*
 * Holds the clock, counters and finish flag of a race on each client. RaceCompleted and
 * VoteRaceRestart send, and the methods ending in RPC receive; without a view nothing is sent.
 */
#pragma once
#include "client/text/FontSelector.h"
#include "engine/engine.h"
#include "online/rooms/RoomClient.h"

// A car race of several players. Its master ranks them as they arrive.
class PhotonRaceManager : public Script {
public:
    static PhotonRaceManager* instance() { return sceneSingleton<PhotonRaceManager>(""); }

    void started() override;
    void eachFrame() override;

    void CreateCar();
    void CreateNetworkCar();
    void ResetRace();
    void StartRace() {}
    void StartCountdown(double) {}
    void RaceCompleted(int time_taken);
    void VoteRaceRestart();

    void RaceCompletedRPC(Player player, int time_taken);
    void VoteSubmittedRPC(Player player);
    void RaceRestartedRPC() {}

    Own<NetObjectView> view{this};
    Ref<FontSelector> lapGUI, positionGUI, speedGUI, messagesGUI;
    Ref<Picture> noCar;
    Refs<Picture> carSprites, playerIcons;
    Refs<FontSelector> playerNames;
    std::string offlineCar;  // a layout
    Ref<SceneObject> car;
    float raceTime = 0;
    double startTimestamp = 0;
    // The first is the next rank to hand out. Both grow on the master alone, since the other
    // clients return before counting.
    std::int32_t curRankIndex = 0, curVoteCount = 0;
    // Set by the local player's finish, not by that of the others.
    bool bRaceCompleted = false;
    Refs<SceneObject> spawnPoints;
};
