#include "client/variants/Box_CardDecision.h"

#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/variants/PhotonCardgameManager.h"
#include "client/variants/Round.h"

SCRIPT(Box_CardDecision, HUDBox, txtQuestion, btnCheck, btnDraw, onCheck, onDraw)

bool Box_CardDecision::handIsFull() {
    const int cards = the<AvaterCardManager>().GetNumCards();
    return cards > (GlobalVariables::gameType == GameType::ShanKoeMee ? 2 : 4);
}

void Box_CardDecision::ask(FontSelector* question, const char* text) {
    const int counts = the<AvaterCardManager>().GetCurrentScores(GlobalVariables::gameType, true);
    question->SetText(translated(text, {std::to_string(counts)}), false);
}

void Box_CardDecision::Show() {
    HUDBox::Show();
    bAsked = true;
    Round::write({RoomKey::LastDecidingPlayer = rooms().me()->userId});
    client().log("Showing Card Decision");
    CheckButtons();
    if (auto* table = PhotonCardgameManager::instance()) run(table->SyncFirstTimeCards());
    if (handIsFull()) callLater(1, [this] { onCheck(); });
    callLater(2, [this] { CheckButtons(); });
    if (GlobalVariables::controllerType == ControllerType::Bot)
        callLater(client().randomInt(3, 7), [this] {
            bool bFinished = false;
            auto* table = PhotonCardgameManager::instance();
            table && !table->CanKeepCard(bFinished) && !bFinished ? onDraw() : onCheck();
        });
}

void Box_CardDecision::CheckButtons() {
    ask(txtQuestion, "ID_DrawOrStand");
    auto* table = PhotonCardgameManager::instance();
    if (!table || !btnCheck || !btnDraw) return;
    bool bFinished = false;
    const bool bMayStand = table->CanKeepCard(bFinished);
    btnCheck->SetInteractable(bMayStand || bFinished);
    btnDraw->SetInteractable(!bFinished);
}

void Box_CardDecision::onDraw() {
    auto* table = PhotonCardgameManager::instance();
    if (!table || !std::exchange(bAsked, false)) return;
    Hide();
    table->DrawCard(rooms().me());
    if (GlobalVariables::gameType == GameType::Blackjack) table->StartPlayerTimer();
}

void Box_CardDecision::onCheck() {
    auto* table = PhotonCardgameManager::instance();
    if (!table || !std::exchange(bAsked, false)) return;
    Hide();
    table->Check(rooms().me());
}

void Box_CardDecision::Hide() {
    bAsked = false;
    HUDBox::Hide();
    if (!GlobalVariables::bInGame) return;  // also while the scene is put together
    if (auto* table = PhotonNetworkManager::instance()) table->StopTimer();
}
