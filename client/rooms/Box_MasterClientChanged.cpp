#include "client/rooms/Box_MasterClientChanged.h"

#include "client/text/MMText.h"

SCRIPT(Box_MasterClientChanged, HUDBox, txtName)

void Box_MasterClientChanged::Show(const Player& newMasterClient) {
    std::string text = "You're now the master client!";
    if (rooms().isMaster())
        client().log(text);
    else if (newMasterClient)
        text = MMText::shownText(newMasterClient->nickName) + " is now a new master client";
    if (txtName) txtName->SetText(text, false);
    Show();
    callLater(3, [this] { Hide(); });
}
