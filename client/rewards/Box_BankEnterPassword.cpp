#include "client/rewards/Box_BankEnterPassword.h"

#include "client/rewards/BankPIN.h"
#include "client/rewards/Box_BankOpened.h"
#include "client/ui/Box_Toast.h"

SCRIPT(Box_BankEnterPassword, HUDBox, btnEnterBankPassword, inputEnterPassword, onEnterBankPassword)

void Box_BankEnterPassword::Started() { btnEnterBankPassword->AddEventListener(object(), "onEnterBankPassword"); }

void Box_BankEnterPassword::Show(SceneObject* screen) {
    HUDBox::Show();
    listener = screen;
}

void Box_BankEnterPassword::onEnterBankPassword() {
    if (!BankPIN::IsRight(inputEnterPassword->Text())) {
        if (auto* toast = Box_Toast::instance()) toast->Show("ID_IncorrectPassword", true);
        return;
    }
    Hide();
    inputEnterPassword->Text("");
    if (auto* box = Box_BankOpened::instance()) box->Show();
}
