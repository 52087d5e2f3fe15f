/*
 * Announces for two seconds who took the bank: the local player is addressed directly, anyone else
 * is named by his nickname.
 */
#include "client/table/Box_WonBank.h"

#include "client/text/FontSelector.h"

SCRIPT(Box_WonBank, HUDBox, txtNewDealer)

void Box_WonBank::Show(const Player& winner) {
    if (!winner) return;
    Show();
    txtNewDealer->Text(winner == rooms().me() ? translated("You just won the bank.")
                                              : translated("{0} just won the bank!", {winner->nickName}));
    callLater(2, [this] { Hide(); });
}
