#include "client/rooms/Box_PlayerConnected.h"

SCRIPT(Box_PlayerConnected, HUDBox, txtName)

void Box_PlayerConnected::Show(const std::string& name) {
    txtName->Text(name);
    Show();
    callLater(2, [this] { Hide(); });
}
