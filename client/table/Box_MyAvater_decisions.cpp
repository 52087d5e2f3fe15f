// The local player's decisions in the banker games.
#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/table/Box_MyAvater.h"

void Box_MyAvater::ShowDecisions() { client().log("Showing Decisions"); }

void Box_MyAvater::ShowDealerDecisions() { client().log("Showing Dealer Decisions"); }

void Box_MyAvater::HideDecisions() {
    client().log("Hiding Decisions");
    if (auto* table = PhotonNetworkManager::instance()) table->StopTimer();
    StopTimer();
}

void Box_MyAvater::HideDealerDecisions() {
    client().log("Hiding Dealer Decisions");
    if (auto* table = PhotonNetworkManager::instance()) table->StopTimer();
    StopTimer();
}

void Box_MyAvater::InitialiseDecisions() { NOT_BUILT(); }
void Box_MyAvater::onCheck() { NOT_BUILT(); }
void Box_MyAvater::onDraw() { NOT_BUILT(); }
void Box_MyAvater::onCatch() { NOT_BUILT(); }
