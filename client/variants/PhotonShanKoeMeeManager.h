#pragma once
#include "client/variants/PhotonCardgameManager.h"

// Shan Koe Mee: everybody plays one hand against the dealer, who holds the bank.
class PhotonShanKoeMeeManager : public PhotonCardgameManager {
public:
    static PhotonShanKoeMeeManager* instance() { return sceneSingleton<PhotonShanKoeMeeManager>(); }

    void Started() override;
    void GoToNextPlayerTurn() override {}  // all decide at once
    void StartRound() override;
    Routine DistributeCards() override;
    Routine CallThreeCardsBehaviors(Player dealer) override;
    Routine RoundEndBehavior() override;
    Routine RoundEndBehaviorEarly() override;  // of the local player, whose hand is full
    Routine DisconnectedPlayerBehavior(Player disconnectedPlayer) override;
    Routine AutoPlayForDisconnectedBehaviour();

    void GameStartedRPC(Player dealer) override;
    void CardReceivedRPC(std::string cardInfos, std::vector<std::int32_t> indexes) override;
    void StartCardDecisionRPC();
    void RestartGameRoundRPC() override;

private:
    void LookForDecisions();
    void Reveal();
    void ShowResult();
    void ShowWinLost(const Player& dealer);
    static bool Beats(const Player& player, const Player& dealer, int& playerMultiple, int& dealerMultiple);
    Routine SettleHands(Player dealer);
    Routine CheckBank(Player dealer);
    void ReplaceDealer(const Player& dealer, bool bWonBank);
    Routine CompleteHand(Player player);
    Routine SettleLeavers();  // by the dealer's client
    void SettleLeaver(const Player& leaver, const Player& dealer);

    bool bLeaversSettled = false;
    Schedule::Call guardReset = 0;
    int decided = 0;       // looks in which nobody had anything to decide
    bool bCalled = false;  // the local hand has been shown and settled before the others'
};
