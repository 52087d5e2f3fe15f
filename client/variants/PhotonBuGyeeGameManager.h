#pragma once
#include "client/variants/PhotonCardgameManager.h"

// Bu Gyee: five of 40 cards for everybody; the best score wins the pot.
class PhotonBuGyeeGameManager : public PhotonCardgameManager {
public:
    static PhotonBuGyeeGameManager* instance() { return sceneSingleton<PhotonBuGyeeGameManager>(); }

    std::vector<CardInfoType> Shuffle() override;
    Routine DistributeCards() override;
    Routine RoundEndBehavior() override;
    Routine DisconnectedPlayerBehavior(Player leaver) override;

    void GameStartedRPC(Player startingPlayer) override;

protected:
    void PrepareDeck();
    std::vector<std::int32_t> ActiveSeats();
    void DealUpTo(int cardsEach);
    std::vector<Player> PlayersOfThisRound();
    bool BeginRoundEnd();
    void ShowHand();
    void PayPot(const std::vector<Player>& winners);

private:
    bool bScored = false;  // scoring puts three cards away, so it cannot be done twice
};
