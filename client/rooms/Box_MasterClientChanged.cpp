/*
 * Announces a change of master client: the player himself is addressed directly, others read the
 * new one's nickname, and a timer closes the box.
 */
#include "client/rooms/Box_MasterClientChanged.h"

SCRIPT(Box_MasterClientChanged, HUDBox, txtName)

void Box_MasterClientChanged::Show(const Player& newMasterClient) {
    std::string text = "You're now the master client!";
    if (rooms().isMaster())
        client().log(text);
    else if (newMasterClient)
        text = translated("{0} is now a new master client", {newMasterClient->nickName});
    txtName->SetText(text);
    Show();
    callLater(3, [this] { Hide(); });
}
