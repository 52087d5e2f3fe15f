/*
 * Shows the busy indicator with or without a background and hides it at once, after a delay or on
 * the back button. The ways to show it meet in open, which also starts the time limit.
 */
#include "client/ui/Box_BusyIndicator.h"

#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"

SCRIPT(Box_BusyIndicator, UI_BusyIndicator, objBackground, txtStatus)

void Box_BusyIndicator::open(bool bBackground) {
    UI_BusyIndicator::Show();
    // The back button works only together with the background.
    bDisableBackButton = !bBackground;
    objBackground->setActive(bBackground);
    callLater(10, Notices::Free);  // unless somebody still waits
}

void Box_BusyIndicator::Show() { open(true); }
void Box_BusyIndicator::ShowWithoutBackground() { open(false); }

void Box_BusyIndicator::Show(const std::string& idStatus, bool bLocalise) {
    // Keeps the background as it is, so a new status text does not change whether back is allowed.
    open(objBackground->active());
    txtStatus->SetText(idStatus, bLocalise);
}

void Box_BusyIndicator::Hide(float delay) { run(hideAfter(delay)); }

Routine Box_BusyIndicator::hideAfter(float delay) {
    co_await seconds(delay);
    Hide();
}

void Box_BusyIndicator::onBack() {
    Hide();
    // Only leaving by the back button is announced; a plain Hide sends no such message.
    Messenger<bool>::Invoke("BusyindicatorHide", true);
}
