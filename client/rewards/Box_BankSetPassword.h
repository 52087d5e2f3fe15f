#pragma once
#include "client/ui/HUDBox.h"
#include "client/ui/UI_InputField.h"

struct WebRequest;

// Lets a player choose the PIN of his bank.
class Box_BankSetPassword : public HUDBox {
public:
    static Box_BankSetPassword* instance() { return sceneSingleton<Box_BankSetPassword>(); }

    using HUDBox::Show;
    void Show(SceneObject* listener);
    void onSetBankPassword();
    void callbackSetPassword(const WebRequest& request);

    Ref<UI_InputField> inputSetPassword;
    Ref<UI_Button> btnSetBankPassword;
    Ref<SceneObject> listener;  // the screen that opened it
};
