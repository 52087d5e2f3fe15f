#include "client/variants/Box_NewDealer.h"

#include "client/text/FontSelector.h"

SCRIPT(Box_NewDealer, HUDBox, txtNewDealer)

void Box_NewDealer::Show(const Player& newDealer) {
    if (!newDealer) return;
    Show();
    if (txtNewDealer)
        txtNewDealer->SetText(newDealer == rooms().me() ? "You're now a new dealer"
                                                        : newDealer->nickName + " is the new dealer! GoodLuck!",
                              false);
    callLater(2, [this] { Hide(); });
}
