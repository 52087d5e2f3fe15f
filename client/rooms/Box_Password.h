/*
 * Remembers the room it asks about and, as a RoomListener, comes back when the password is
 * refused.
 */
#pragma once
#include "client/ui/HUDBox.h"
#include "online/rooms/RoomClient.h"

class UI_InputField;

// The way into a room with a password.
class Box_Password : public HUDBox, RoomListener {
public:
    static Box_Password* instance() { return sceneSingleton<Box_Password>(); }

    using HUDBox::Hide;
    using HUDBox::Show;
    void Show(const RoomInfo& room);
    // Empties the field too, so that no password is left over for the next room.
    void Hide() override;
    void onSubmit();
    void onWrongPassword() override;

    Ref<UI_InputField> inputPassword;
    Ref<UI_Button> btnSubmit;
    RoomInfo roomInfo;
};
