#pragma once
#include "client/variants/PhotonShanKoeMeeManager.h"

// Blackjack differs in what a hand is worth and how it is settled: by the table's game type.
class PhotonBlackjackManager : public PhotonShanKoeMeeManager {
public:
    static PhotonBlackjackManager* instance() { return sceneSingleton<PhotonBlackjackManager>(); }
};
