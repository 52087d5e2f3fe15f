#pragma once
#include "client/core/MyConfigurationsManager.h"
#include "online/backend/PrizeWitness.h"
#include "tests/support/Phone.h"

// Takes every video, share and invitation for granted.
struct Believer : PrizeWitness {
    bool hasSeen(const Deed&) override { return true; }
};

// From now on the house of this phone pays for them, and the phone knows it.
inline void believes(Phone& phone) {
    phone.stage().services.backEnd.witness = std::make_shared<Believer>();
    phone.does([] { MyConfigurationsManager::instance()->DownloadLatestConfigurations(true); });
    phone.waits(1);
}
