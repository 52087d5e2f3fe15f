#include "client/rooms/Box_PlayerConnected.h"

SCRIPT(Box_PlayerConnected, HUDBox, txtName)

void Box_PlayerConnected::Show(const std::string& name) {
    Stay(name);
    hiding = callLater(2, [this] { Hide(); });
}
void Box_PlayerConnected::Stay(const std::string& text) {
    cancelCall(hiding);
    txtName->Text(text);
    Show();
}
