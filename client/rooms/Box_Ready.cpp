#include "client/rooms/Box_Ready.h"

#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"

SCRIPT(Box_Ready, HUDBox, btnReady, onReady)

void Box_Ready::onReady() {
    Hide();
    PhotonUtility::SetPlayerPropertiesArray(rooms().me(), {{PhotonEnums::Player::JoinedGame, true},
                                                           {PhotonEnums::Player::Active, true},
                                                           {PhotonEnums::Player::Finished, false},
                                                           {PhotonEnums::Player::NextRoundIn, true}});
}
