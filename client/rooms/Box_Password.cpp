#include "client/rooms/Box_Password.h"

#include "client/rooms/PhotonRoomInfoManager.h"
#include "client/rooms/RoomInfoManager.h"
#include "client/ui/Box_BusyIndicator.h"
#include "client/ui/Box_Message.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/UI_InputField.h"

SCRIPT(Box_Password, HUDBox, inputPassword, btnSubmit, onSubmit)

void Box_Password::Started() {
    if (btnSubmit) btnSubmit->AddEventListener(object(), "onSubmit");
}

void Box_Password::Show(const RoomInfo& room) {
    roomInfo = room;
    Show();
}
void Box_Password::Hide() {
    HUDBox::Hide();
    if (inputPassword) inputPassword->Text("");
}

void Box_Password::onSubmit() {
    const auto typed = inputPassword ? inputPassword->Text() : "";
    Hide();
    if (auto* finder = RoomInfoManager::instance()) finder->JoinRoom(roomInfo.name, typed);
}

// Back to the list, and asked again. Who follows a friend has not been asked yet.
void Box_Password::onWrongPassword() {
    if (auto* busy = Box_BusyIndicator::instance()) busy->Hide();
    if (auto* lobby = PhotonRoomInfoManager::instance()) lobby->RemoveCardGameScripts();
    if (auto* screens = MainMenuManager::instance()) screens->CreateBox(MenuType::PrivateRoomsMenu);
    const auto* finder = RoomInfoManager::instance();
    const bool bTyped = finder && finder->curRoomName == roomInfo.name;
    if (finder) roomInfo.name = finder->curRoomName;
    Show();
    if (auto* box = bTyped ? Box_Message::instance() : nullptr)
        box->Show(&object(), "ID_Warning", "ID_PasswordWrong", MessageBoxType::OK, 0, true);
}
