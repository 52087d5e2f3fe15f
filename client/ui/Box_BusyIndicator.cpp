#include "client/ui/Box_BusyIndicator.h"

#include "client/ui/Messenger.h"

SCRIPT(Box_BusyIndicator, UI_BusyIndicator, objBackground, txtStatus)

void Box_BusyIndicator::open() {
    UI_BusyIndicator::Show();
    callLater(10, [this] { Hide(); });
}

void Box_BusyIndicator::Show() {
    open();
    if (objBackground) objBackground->setActive(true);
}

void Box_BusyIndicator::ShowWithoutBackground() {
    open();
    if (objBackground) objBackground->setActive(false);
}

void Box_BusyIndicator::Show(const std::string& idStatus, bool bLocalise) {
    open();
    if (txtStatus) txtStatus->SetText(idStatus, bLocalise);
}

void Box_BusyIndicator::Hide(float delay) { run(hideAfter(delay)); }

Routine Box_BusyIndicator::hideAfter(float delay) {
    co_await seconds(delay);
    Hide();
}

void Box_BusyIndicator::onBack() {
    Hide();
    Messenger<bool>::Invoke("BusyindicatorHide", true);
}
