#pragma once
#include "client/ui/Menu.h"

class UI_InputField;

// A form that only checks what is typed: rooms are made elsewhere. No MenuType leads here.
class CreateNewRoomMenu : public Menu {
public:
    void OnScriptEnable() override;
    void onBack() override;
    void onCreateNewRoom();
    void onCreatedRoom(bool);

    Ref<UI_InputField> inputRoomName, inputPassword, inputPasswordConfirm;
    Ref<UI_Button> btnCreateNewRoom;
};
