#include "client/rooms/PlayerInfo.h"

#include "client/rooms/PhotonUtility.h"
#include "client/text/FontSelector.h"
#include "client/text/Localisation.h"
#include "client/ui/UI_Image.h"

SCRIPT(PlayerInfo, PoolObject, imgProfile, txtName, txtCurrentCar, txtNoWon, txtNoLost, txtStatus)

static std::string upperCase(std::string text) {
    for (char& c : text)
        if (c >= 'a' && c <= 'z') c -= 'a' - 'A';
    return text;
}

void PlayerInfo::Initialise(const Player& player) {
    const auto& table = player->properties;
    const bool bReady = PhotonUtility::ParseString(table, "status") == "ready";
    if (txtName) txtName->SetText(player->nickName, false);
    if (txtCurrentCar) txtCurrentCar->SetText(PhotonUtility::ParseString(table, "current_car"), false);
    if (txtNoWon) txtNoWon->SetText(std::to_string(PhotonUtility::ParseInt(table, "no_of_won")), false);
    if (txtNoLost) txtNoLost->SetText(std::to_string(PhotonUtility::ParseInt(table, "no_of_lost")), false);
    if (!txtStatus) return;
    txtStatus->SetText(upperCase(translated(bReady ? "ID_Ready" : "ID_Pending")), false);
    txtStatus->SetColor(bReady ? Colour{0, 255, 0} : Colour{255, 0, 0});
}
