/*
 * Turns what CanKeepCard says of the hand into a prompt and the state of two buttons, then passes
 * the answer to the table. Both answers go through Answered, which gives no table once the
 * question is closed.
 */
#include "client/variants/Box_CardDecision.h"

#include "client/core/GlobalVariables.h"
#include "client/variants/PhotonCardgameManager.h"

SCRIPT(Box_CardDecision, CardQuestion, btnCheck, onCheck, onDraw)

void Box_CardDecision::Show() {
    client().log("Showing Card Decision");
    CardQuestion::Show();
}

void Box_CardDecision::CheckButtons() {
    auto* table = PhotonCardgameManager::instance();
    if (!table || !btnCheck || !btnDraw) return;
    bool bFinished = false;
    const bool bMayStand = table->CanKeepCard(bFinished);
    // A finished hand is looked at first: it can only stand, whatever CanKeepCard returned.
    Ask(bFinished ? "ID_OnlyStand" : bMayStand ? "ID_DrawOrStand" : "ID_MustDraw");
    btnCheck->SetInteractable(bMayStand || bFinished);
    btnDraw->SetInteractable(!bFinished);
}

void Box_CardDecision::onDraw() {
    auto* table = Answered();
    if (!table) return;
    table->DrawCard(rooms().me());
    if (GlobalVariables::gameType == GameType::Blackjack) table->StartPlayerTimer();
}

void Box_CardDecision::onCheck() {
    if (auto* table = Answered()) table->Check(rooms().me());
}
