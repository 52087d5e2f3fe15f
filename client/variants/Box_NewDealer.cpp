/*
 * Announces the new dealer for two seconds, in other words to the player who became it.
 */
#include "client/variants/Box_NewDealer.h"

#include "client/text/FontSelector.h"

SCRIPT(Box_NewDealer, HUDBox, txtNewDealer)

void Box_NewDealer::Show(const Player& newDealer) {
    // Without a player there is nobody to announce.
    if (!newDealer) return;
    Show();
    txtNewDealer->Text(newDealer == rooms().me()
                           ? translated("You're now a new dealer")
                           : translated("{0} is the new dealer! GoodLuck!", {newDealer->nickName}));
    callLater(2, [this] { Hide(); });
}
