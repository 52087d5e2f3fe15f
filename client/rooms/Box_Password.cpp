/*
 * Asks for the password of a room and joins through RoomInfoManager. roomInfo remembers which room
 * was asked about, which onWrongPassword relies on.
 */
#include "client/rooms/Box_Password.h"

#include "client/rooms/PhotonRoomInfoManager.h"
#include "client/rooms/RoomInfoManager.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"
#include "client/ui/UI_InputField.h"

SCRIPT(Box_Password, HUDBox, inputPassword, btnSubmit, onSubmit)

void Box_Password::Show(const RoomInfo& room) {
    roomInfo = room;
    Show();
}
void Box_Password::Hide() {
    HUDBox::Hide();
    inputPassword->Text("");
}

void Box_Password::onSubmit() {
    // Read before Hide, which empties the field.
    const auto typed = inputPassword->Text();
    Hide();
    the<RoomInfoManager>().JoinRoom(roomInfo.name, typed);
}

// Back to the list, and asked again. Who follows a friend has not been asked yet.
void Box_Password::onWrongPassword() {
    Notices::Free();
    the<PhotonRoomInfoManager>().RemoveCardGameScripts();
    the<MainMenuManager>().CreateBox(MenuType::PrivateRoomsMenu);
    const std::string tried = the<RoomInfoManager>().curRoomName;
    // Compared before the name is replaced: only if this box had already asked about the same room
    // is the password called wrong.
    const bool bTyped = tried == roomInfo.name;
    roomInfo.name = tried;
    Show();
    if (bTyped) Notices::Message(&object(), "ID_Warning", "ID_PasswordWrong", MessageBoxType::OK, 0);
}
