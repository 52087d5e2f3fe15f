#include "client/rooms/Box_PlayerConnected.h"

#include "client/ui/Box_Toast.h"
#include "online/rooms/RoomClient.h"

SCRIPT(Box_PlayerConnected, HUDBox, txtName)

void Box_PlayerConnected::Show(const std::string& name) {
    Stay(name);
    hiding = callLater(2, [this] { End(); });
}
void Box_PlayerConnected::Stay(const std::string& text) {
    cancelCall(hiding);
    txtName->Text(text);
    Show();
}

void Box_PlayerConnected::End() {
    if (!the<Box_Toast>().IsOpen()) return Hide();
    hiding = callLater(1, [this] { End(); });  // it lies over this one
}

// What happens at a table is no news after it.
void Box_PlayerConnected::eachFrame() {
    if (IsOpen() && !rooms().inRoom()) Hide();
}
