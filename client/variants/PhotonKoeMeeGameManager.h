#pragma once
#include "client/variants/PhotonBuGyeeGameManager.h"

// Koe Mee: three cards one at a time, and the round is over.
class PhotonKoeMeeGameManager : public PhotonBuGyeeGameManager {
public:
    static PhotonKoeMeeGameManager* instance() { return sceneSingleton<PhotonKoeMeeGameManager>(); }

    Routine ResumeDistributeCards() override;
    Routine RoundEndBehavior() override;

protected:
    int ScoresOf(const Player& player) const override;
};
