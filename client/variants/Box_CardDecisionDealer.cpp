/*
 * Asks the dealer whether to draw or to call the hands, with CanKeepCard deciding which buttons
 * work. The answers take the table from Answered, so a tap after the question is closed does
 * nothing.
 */
#include "client/variants/Box_CardDecisionDealer.h"

#include "client/variants/PhotonCardgameManager.h"

SCRIPT(Box_CardDecisionDealer, CardQuestion, btnCallAll, btnCallTwoCards, onCallAll, onCallTwoCards, onDraw)

void Box_CardDecisionDealer::Show() {
    client().log("Showing decision box for dealer!");
    CardQuestion::Show();
}

void Box_CardDecisionDealer::CheckButtons() {
    auto* table = PhotonCardgameManager::instance();
    if (!table || !btnCallAll || !btnCallTwoCards || !btnDraw) return;
    bool bFinished = false;
    // The call on the left fills in bFinished before || reads it, so a finished hand may call as
    // well.
    const bool bMayCall = table->CanKeepCard(bFinished) || bFinished;
    Ask("ID_YouDeal");
    btnCallAll->SetInteractable(bMayCall);
    btnCallTwoCards->SetInteractable(bMayCall);
    btnDraw->SetInteractable(!bFinished);
}

void Box_CardDecisionDealer::onDraw() {
    if (auto* table = Answered()) table->DrawCard(rooms().me());
}
void Box_CardDecisionDealer::onCallAll() {
    if (auto* table = Answered()) table->Check(rooms().me());
}
void Box_CardDecisionDealer::onCallTwoCards() {
    if (auto* table = Answered()) table->run(table->CallThreeCards(rooms().me()));
}
