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

    void onPlayerProperties(const Player& player, const Properties& changed) override;

    void GameStartedRPC(Player dealer) override;
    void CardReceivedRPC(std::string cardInfos, std::vector<std::int32_t> indexes) override;
    void StartCardDecisionRPC();
    void RestartGameRoundRPC() override;

private:
    void Reveal();
    void ShowResult();
    void ShowWinLost(const Player& dealer);
    bool Beats(const Player& player, const Player& dealer);
    Routine SettleHands(Player dealer);
    Routine CheckBank(Player dealer);
    void CompleteHand(const Player& player);
    void SettleLeavers();  // by the dealer's client
    void SettleLeaver(const Player& leaver, const Player& dealer);
    void RefundLeavers(const std::string& reason);

    std::vector<Player> leavers;  // whose stakes still lie on the table
    bool bLeaversSettled = false;
    std::map<std::string, Properties> records;  // by user id: who leaves by choice clears his own before he goes
};
