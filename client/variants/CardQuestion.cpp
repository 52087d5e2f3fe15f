/*
 * Asks for a turn in a banker game: Show writes who decides, sets the buttons and arranges the
 * answers for a full hand and for a bot. Derived boxes supply CheckButtons, Draw and Stand, and
 * take the table from Answered, which hides the box and gives the table only while the question is
 * open.
 */
#include "client/variants/CardQuestion.h"

#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/table/HandLabel.h"
#include "client/variants/PhotonCardgameManager.h"
#include "client/variants/Round.h"

SCRIPT(CardQuestion, TableQuestion, txtQuestion, btnDraw)

static bool handIsFull() {
    const int cards = the<AvaterCardManager>().GetNumCards();
    // Full from 3 cards on at Shan Koe Mee, from 5 at the others.
    return cards > (GlobalVariables::gameType == GameType::ShanKoeMee ? 2 : 4);
}

void CardQuestion::Show() {
    TableQuestion::Show();
    rooms().write({RoomKey::LastDecidingPlayer = rooms().me()->userId});
    CheckButtons();
    if (auto* table = PhotonCardgameManager::instance()) run(table->SyncFirstTimeCards());
    if (handIsFull()) callLater(1, [this] { Stand(); });
    callLater(2, [this] { CheckButtons(); });
    if (GlobalVariables::controllerType != ControllerType::Bot) return;
    callLater(client().randomInt(3, 7), [this] {
        bool bFinished = false;
        auto* table = PhotonCardgameManager::instance();
        // Draws only if the hand can't be kept and isn't finished.
        table && !table->CanKeepCard(bFinished) && !bFinished ? Draw() : Stand();
    });
}

void CardQuestion::Ask(const char* text) {
    const auto hand = the<AvaterCardManager>().GetFinalScoresString(GlobalVariables::gameType, true);
    txtQuestion->Text(translated(text, {translated(handText(inLowerCase(hand)))}));
}

PhotonCardgameManager* CardQuestion::Answered() {
    auto* table = PhotonCardgameManager::instance();
    if (!table || !bAsked) return nullptr;
    Hide();
    return table;
}
