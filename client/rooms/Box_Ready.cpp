/*
 * Hides the box when its button is tapped and writes the local player's flags to the room in one
 * call.
 */
#include "client/rooms/Box_Ready.h"

#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"

SCRIPT(Box_Ready, HUDBox, btnReady, onReady)

void Box_Ready::onReady() {
    Hide();
    rooms().write(rooms().me(), {PlayerKey::JoinedGame = true, PlayerKey::Active = true, PlayerKey::Finished = false,
                                 PlayerKey::NextRoundIn = true});
}
