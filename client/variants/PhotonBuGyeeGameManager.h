#pragma once
#include "client/variants/PhotonCardgameManager.h"

// Bu Gyee: five of 40 cards for everybody; the best score wins the pot.
class PhotonBuGyeeGameManager : public PhotonCardgameManager {
public:
    static PhotonBuGyeeGameManager* instance() { return sceneSingleton<PhotonBuGyeeGameManager>(); }

    std::vector<CardInfoType> Shuffle() override;
    void StartRound() override;
    Routine DistributeCards() override;
    Routine ResumeDistributeCards() override;
    Routine RoundEndBehavior() override;
    Routine DisconnectedPlayerBehavior(Player leaver) override;
    void onMasterChanged(const Player& master) override;

    void GameStartedRPC(Player startingPlayer) override;

protected:
    int ContinueDeal();
    std::vector<std::int32_t> ActiveSeats();
    bool DealUpTo(int cardsEach);  // false: everybody has them
    std::vector<Player> PlayersOfThisRound();
    std::vector<Player> Best();
    virtual int ScoresOf(const Player& player) const;
    bool BeginRoundEnd();
    Routine ShowHand(float turning);  // the seconds until its cards lie open
    void PayPot(const std::vector<Player>& winners);

private:
    bool bScored = false;  // scoring puts three cards away, so it cannot be done twice
};
