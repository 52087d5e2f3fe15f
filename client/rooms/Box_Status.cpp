/*
 * Shows a given text and hides the box two seconds later.
 */
#include "client/rooms/Box_Status.h"

SCRIPT(Box_Status, HUDBox, txtStatus)

void Box_Status::Show(const std::string& strStatus) {
    txtStatus->Text(strStatus);
    Show();
    callLater(2, [this] { Hide(); });
}
