#include "client/rooms/Box_Password.h"

#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/RoomInfoManager.h"
#include "client/ui/Box_Message.h"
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
    const auto password = PhotonUtility::GetRoomProperties<std::string>(&roomInfo, PhotonEnums::Room::Password);
    if (!inputPassword || inputPassword->Text() != password) {
        if (auto* box = Box_Message::instance())
            box->Show(&object(), "ID_Warning", "ID_PasswordWrong", MessageBoxType::OK, 0, true);
        return;
    }
    if (auto* finder = RoomInfoManager::instance()) finder->JoinRoom(roomInfo.name);
    Hide();
}
