#pragma once
#include "client/ui/HUDBox.h"
#include "client/ui/UI_InputField.h"

// Asks for the PIN at every entry to the bank.
class Box_BankEnterPassword : public HUDBox {
public:
    static Box_BankEnterPassword* instance() { return sceneSingleton<Box_BankEnterPassword>(); }

    using HUDBox::Show;
    void Show(SceneObject* listener);
    void onEnterBankPassword();

    Ref<UI_Button> btnEnterBankPassword;
    Ref<UI_InputField> inputEnterPassword;
    Ref<SceneObject> listener;  // the screen that opened it
};
