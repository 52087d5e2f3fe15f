#pragma once
#include "client/variants/PhotonCardgameManager.h"

// Shan Koe Mee: everybody plays one hand against the dealer, who holds the bank.
class PhotonShanKoeMeeManager : public PhotonCardgameManager {
public:
    static PhotonShanKoeMeeManager* instance() { return sceneSingleton<PhotonShanKoeMeeManager>(); }

    void GoToNextPlayerTurn() override {}  // all decide at once
    Routine DistributeCards() override;
    Routine CallThreeCardsBehaviors(Player dealer) override;
    Routine RoundEndBehavior() override;
    Routine RoundEndBehaviorEarly() override;  // of the local player, whose hand is full
    Routine DisconnectedPlayerBehavior(Player disconnectedPlayer) override;
    Routine AutoPlayForDisconnectedBehaviour();

    void GameStartedRPC(Player dealer) override;
    void StartCardDecisionRPC();

private:
    void Reveal();
    void ShowResult();
    bool Beats(const Player& player, const Player& dealer);
    Routine SettleHands(Player dealer);
    Routine CheckBank(Player dealer);
    void CompleteHand(const Player& player);
    void SettleLeaver(const Player& leaver, const Player& dealer);

    std::vector<Player> leavers;  // whose stakes still lie on the table; known to the dealer's client
};
