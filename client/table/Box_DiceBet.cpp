/*
 * Opens the question for the dice after a delay and throws them on a tap, or by itself for a bot.
 * One handle, opening, holds whichever delayed call is pending, so Hide can cancel either.
 */
#include "client/table/Box_DiceBet.h"

#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/table/PhotonDiceGameManager.h"

SCRIPT(Box_DiceBet, TableQuestion, btnRoll, onRoll)

void Box_DiceBet::Show(float delay) {
    rooms().write({RoomKey::LastDecidingPlayer = rooms().me()->userId});
    BringTable();
    cancelCall(opening);
    opening = callLater(delay, [this] {
        Show();
        if (GlobalVariables::controllerType == ControllerType::Bot)
            opening = callLater(client().randomInt(1, 3), [this] { onRoll(); });
    });
}

void Box_DiceBet::Hide() {
    cancelCall(opening);
    TableQuestion::Hide();
}

void Box_DiceBet::onRoll() {
    // Hiding first cancels a bot's throw that is still waiting.
    Hide();
    if (auto* table = PhotonDiceGameManager::instance()) table->RollDice();
}
