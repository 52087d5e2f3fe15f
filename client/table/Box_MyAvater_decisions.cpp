// The local player's decisions in the banker games.
#include "client/core/GlobalVariables.h"
#include "client/table/Box_MyAvater.h"
#include "client/variants/Box_CardDecision.h"
#include "client/variants/Box_CardDecisionDealer.h"
#include "client/variants/PhotonCardgameManager.h"

void Box_MyAvater::ShowDecisions() {
    client().log("Showing Decisions");
    the<Box_CardDecision>().Show();
}
void Box_MyAvater::ShowDealerDecisions() {
    client().log("Showing Dealer Decisions");
    the<Box_CardDecisionDealer>().Show();
}

void Box_MyAvater::HideDecisions() {
    client().log("Hiding Decisions");
    the<Box_CardDecision>().Hide();  // which stops the timer at the seat
    // The bar of this box is separate from the timer at the seat, so it is stopped here as well.
    StopTimer();
}
void Box_MyAvater::HideDealerDecisions() {
    client().log("Hiding Dealer Decisions");
    the<Box_CardDecisionDealer>().Hide();
    StopTimer();
}

void Box_MyAvater::InitialiseDecisions() { ShowDecisions(); }

void Box_MyAvater::onCheck() {
    // Both boxes are closed because the answer may have come from either, the player's or the
    // dealer's. This happens even without a table.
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
    // In Blackjack the player may draw again, so his time starts anew after a card.
    if (GlobalVariables::gameType == GameType::Blackjack) table->StartPlayerTimer();
}
void Box_MyAvater::onCatch() {
    // CallThreeCards is a routine, so it is run and not just called.
    if (auto* table = PhotonCardgameManager::instance()) run(table->CallThreeCards(rooms().me()));
}
