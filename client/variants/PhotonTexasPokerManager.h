#pragma once
#include "client/variants/PhotonTamrelManager.h"

// Texas poker on the rounds of Tamrel: 52 cards, two for each player, and five on the table for all.
class PhotonTexasPokerManager : public PhotonTamrelManager {
public:
    static PhotonTexasPokerManager* instance() { return sceneSingleton<PhotonTexasPokerManager>(); }

    void Started() override;
    void GameStartedRPC(Player startingPlayer) override;
    void ResetRoomProperties(bool bResetSlots) override;
    std::vector<CardInfoType> Shuffle() override;
    Routine ResumeDistributeCardsForNextRound() override;

    void BankerCardReceivedRPC(std::string cardInfos);
    void AvaterAssignedRPC(std::string userID) override;

private:
    Player LeaderAfterDealer();
};
