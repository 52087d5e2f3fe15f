// The local player's decisions in the banker games.
#include "client/core/GlobalVariables.h"
#include "client/table/Box_MyAvater.h"
#include "client/variants/Box_CardDecision.h"
#include "client/variants/Box_CardDecisionDealer.h"
#include "client/variants/PhotonCardgameManager.h"

void Box_MyAvater::ShowDecisions() {
    client().log("Showing Decisions");
    if (auto* box = Box_CardDecision::instance()) box->Show();
}
void Box_MyAvater::ShowDealerDecisions() {
    client().log("Showing Dealer Decisions");
    if (auto* box = Box_CardDecisionDealer::instance()) box->Show();
}

void Box_MyAvater::HideDecisions() {
    client().log("Hiding Decisions");
    if (auto* box = Box_CardDecision::instance()) box->Hide();  // which stops the timer at the seat
    StopTimer();
}
void Box_MyAvater::HideDealerDecisions() {
    client().log("Hiding Dealer Decisions");
    if (auto* box = Box_CardDecisionDealer::instance()) box->Hide();
    StopTimer();
}

void Box_MyAvater::InitialiseDecisions() { ShowDecisions(); }

void Box_MyAvater::onCheck() {
    HideDecisions();
    HideDealerDecisions();
    if (auto* table = PhotonCardgameManager::instance()) table->Check(rooms().me());
}
void Box_MyAvater::onDraw() {
    HideDecisions();
    HideDealerDecisions();
    auto* table = PhotonCardgameManager::instance();
    if (!table) return;
    table->DrawCard(rooms().me());
    if (GlobalVariables::gameType == GameType::Blackjack) table->StartPlayerTimer();
}
void Box_MyAvater::onCatch() {
    if (auto* table = PhotonCardgameManager::instance()) run(table->CallThreeCards(rooms().me()));
}
