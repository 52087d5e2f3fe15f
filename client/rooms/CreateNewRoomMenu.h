#pragma once
#include "client/ui/Menu.h"

class UI_InputField;
class UI_Slider;

// A form that only checks what is typed: rooms are made elsewhere. No MenuType leads here.
class CreateNewRoomMenu : public Menu {
public:
    void OnScriptEnable() override;
    void onBack() override;
    void onCreateNewRoom();
    void onCreatedRoom(bool);
    void onTrack() {}  // a race's: nothing is made of them
    void onLaps(float) {}

    Ref<UI_InputField> inputRoomName, inputPassword, inputPasswordConfirm;
    Ref<UI_Button> btnCreateNewRoom;
    Refs<UI_Button> btnTrack;
    Ref<UI_Slider> sliderLaps;
};
