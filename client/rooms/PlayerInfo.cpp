/*
 * Fills a row of the participants' list from a player's name and properties, through the lenient
 * parsers of PhotonUtility.
 */
#include "client/rooms/PlayerInfo.h"

#include "client/rooms/PhotonUtility.h"
#include "client/text/FontSelector.h"
#include "client/text/Localisation.h"
#include "client/ui/UI_Image.h"

SCRIPT(PlayerInfo, PoolObject, imgProfile, txtName, txtCurrentCar, txtNoWon, txtNoLost, txtStatus)

static std::string upperCase(std::string text) {
    // Changes only a to z, so the bytes of other letters in a UTF-8 translation stay intact.
    for (char& c : text)
        if (c >= 'a' && c <= 'z') c -= 'a' - 'A';
    return text;
}

void PlayerInfo::Initialise(const Player& player) {
    const auto& table = player->properties;
    // Anything but exactly "ready", a missing status included, shows as pending in red.
    const bool bReady = PhotonUtility::ParseString(table, "status") == "ready";
    txtName->Text(player->nickName);
    txtCurrentCar->Text(PhotonUtility::ParseString(table, "current_car"));
    txtNoWon->Text(std::to_string(PhotonUtility::ParseInt(table, "no_of_won")));
    txtNoLost->Text(std::to_string(PhotonUtility::ParseInt(table, "no_of_lost")));
    txtStatus->Text(upperCase(translated(bReady ? "ID_Ready" : "ID_Pending")));
    txtStatus->SetColor(bReady ? Colour{0, 255, 0} : Colour{255, 0, 0});
}
