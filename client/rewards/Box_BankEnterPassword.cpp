#include "client/rewards/Box_BankEnterPassword.h"

#include "client/rewards/BankPIN.h"
#include "client/rewards/Box_BankOpened.h"
#include "client/ui/Notices.h"

SCRIPT(Box_BankEnterPassword, HUDBox, btnEnterBankPassword, inputEnterPassword, onEnterBankPassword)

void Box_BankEnterPassword::Show(SceneObject* screen) {
    HUDBox::Show();
    listener = screen;
}

void Box_BankEnterPassword::onEnterBankPassword() {
    if (!BankPIN::IsRight(inputEnterPassword->Text())) {
        Notices::Toast("ID_IncorrectPassword");
        return;
    }
    Hide();
    inputEnterPassword->Text("");
    the<Box_BankOpened>().Show();
}
