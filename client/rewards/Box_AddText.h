#pragma once
#include "client/catalogue/OV_PlayerText.h"
#include "client/ui/HUDBox.h"
#include "client/ui/UI_InputField.h"

// Writes one of the player's own phrases, or changes it. Each is stored in both encodings.
class Box_AddText : public HUDBox {
public:
    static Box_AddText* instance() { return sceneSingleton<Box_AddText>(); }

    using HUDBox::Show;
    void Show(const OV_PlayerText& playerText);  // without an id: a new one
    void onSubmit();
    void callbackTextUpdate(const WebRequest& request);

    Ref<UI_InputField> inputFieldText;
    Ref<UI_Button> btnSubmit;
    OV_PlayerText playerText;
};
