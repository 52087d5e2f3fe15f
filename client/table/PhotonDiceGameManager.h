#pragma once
#include "client/rooms/PhotonNetworkManager.h"

// Three dice, thrown once by everybody in the order of the seats; the highest total wins the stakes.
class PhotonDiceGameManager : public PhotonNetworkManager {
public:
    static PhotonDiceGameManager* instance() { return sceneSingleton<PhotonDiceGameManager>(""); }

    void RollDice();                 // the local player's throw
    void RollDiceEnded(int scores);  // the dice have been read
    Routine RollDiceEndBehaviors(Player curPlayer, int scores);
    Routine RoundEndBehavior() override;
    Routine DisconnectedPlayerBehavior(Player leaver);
    void onPlayerLeft(const Player& player) override;
    void onMasterChanged(const Player& master) override;
    void FoldHand() override;

    void GameStartedRPC(Player startingPlayer);
    void RollDiceRPC(Player player, std::vector<Vec3> rotations);
    void RollDiceEndedRPC(Player curPlayer, int scores, std::vector<Vec3> rotations);
    void GoToNextPlayerTurnRPC(Player player);

private:
    void OpenTurn();
    void PayStake();
    void FinishRound();

    std::vector<Vec3> unseenThrow;  // the last one, if the local player waited for the next round
};
