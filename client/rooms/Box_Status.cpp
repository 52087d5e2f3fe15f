#include "client/rooms/Box_Status.h"

SCRIPT(Box_Status, HUDBox, txtStatus)

void Box_Status::Show(const std::string& strStatus) {
    if (txtStatus) txtStatus->SetText(strStatus, false);
    Show();
    callLater(2, [this] { Hide(); });
}
