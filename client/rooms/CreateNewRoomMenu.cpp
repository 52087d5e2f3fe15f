/*
 * Checks the form for a new room and switches menus: back to the list of rooms, or on to the dice
 * lobby when a room is reported as created. Input that passes only raises the veil; no room is
 * requested here.
 */
#include "client/rooms/CreateNewRoomMenu.h"

#include "client/rooms/Photon_Events.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"
#include "client/ui/UI_InputField.h"
#include "client/ui/UI_Slider.h"

SCRIPT(CreateNewRoomMenu, Menu, inputRoomName, inputPassword, inputPasswordConfirm, btnCreateNewRoom, btnTrack,
       sliderLaps, onCreateNewRoom, onTrack, onLaps)

static void open(MenuType type) { the<MainMenuManager>().CreateBox(type); }

void CreateNewRoomMenu::OnScriptEnable() { Photon_Events::onCreatedRoom += {this, &CreateNewRoomMenu::onCreatedRoom}; }

void CreateNewRoomMenu::onBack() { open(MenuType::JoinRoomsMenu); }
void CreateNewRoomMenu::onCreatedRoom(bool) { open(MenuType::DiceLobbyMenu); }

void CreateNewRoomMenu::onCreateNewRoom() {
    if (inputRoomName->Text().empty()) return Notices::Tell("Error!", "You must give a room name to continue");
    // Two empty passwords are equal too, so a name alone passes.
    if (inputPassword->Text() != inputPasswordConfirm->Text())
        return Notices::Tell("Warning!", "Passwords doesn't match");
    Notices::Veil();
}
