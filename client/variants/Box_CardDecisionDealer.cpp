#include "client/variants/Box_CardDecisionDealer.h"

#include "client/core/GlobalVariables.h"
#include "client/variants/Box_CardDecision.h"
#include "client/variants/PhotonCardgameManager.h"
#include "client/variants/Round.h"

SCRIPT(Box_CardDecisionDealer, HUDBox, txtQuestion, btnCallAll, btnCallTwoCards, btnDraw, onCallAll, onCallTwoCards,
       onDraw)

void Box_CardDecisionDealer::Show() {
    HUDBox::Show();
    bAsked = true;
    client().log("Showing decision box for dealer!");
    Round::write({RoomKey::LastDecidingPlayer = rooms().me()->userId});
    CheckButtons();
    if (auto* table = PhotonCardgameManager::instance()) run(table->SyncFirstTimeCards());
    if (Box_CardDecision::handIsFull()) callLater(1, [this] { onCallAll(); });
    callLater(2, [this] { CheckButtons(); });
    if (GlobalVariables::controllerType == ControllerType::Bot)
        callLater(client().randomInt(3, 7), [this] {
            bool bFinished = false;
            auto* table = PhotonCardgameManager::instance();
            table && !table->CanKeepCard(bFinished) && !bFinished ? onDraw() : onCallAll();
        });
}

void Box_CardDecisionDealer::CheckButtons() {
    Box_CardDecision::ask(txtQuestion, "ID_YouDeal");
    auto* table = PhotonCardgameManager::instance();
    if (!table || !btnCallAll || !btnCallTwoCards || !btnDraw) return;
    bool bFinished = false;
    const bool bMayCall = table->CanKeepCard(bFinished) || bFinished;
    btnCallAll->SetInteractable(bMayCall);
    btnCallTwoCards->SetInteractable(bMayCall);
    btnDraw->SetInteractable(!bFinished);
}

PhotonCardgameManager* Box_CardDecisionDealer::answered() {
    auto* table = PhotonCardgameManager::instance();
    if (!table || !bAsked) return nullptr;
    Hide();
    return table;
}
void Box_CardDecisionDealer::onDraw() {
    if (auto* table = answered()) table->DrawCard(rooms().me());
}
void Box_CardDecisionDealer::onCallAll() {
    if (auto* table = answered()) table->Check(rooms().me());
}
void Box_CardDecisionDealer::onCallTwoCards() {
    if (auto* table = answered()) table->run(table->CallThreeCards(rooms().me()));
}

void Box_CardDecisionDealer::Hide() {
    bAsked = false;
    HUDBox::Hide();
    if (!GlobalVariables::bInGame) return;  // also while the scene is put together
    if (auto* table = PhotonNetworkManager::instance()) table->StopTimer();
}
