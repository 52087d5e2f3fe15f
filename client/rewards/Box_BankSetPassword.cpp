#include "client/rewards/Box_BankSetPassword.h"

#include "client/account/OV_Player.h"
#include "client/rewards/BankPIN.h"
#include "client/rewards/Box_BankEnterPassword.h"
#include "client/ui/Notices.h"
#include "engine/storage/unicode.h"

SCRIPT(Box_BankSetPassword, HUDBox, inputSetPassword, btnSetBankPassword, onSetBankPassword)

static constexpr std::size_t shortestPin = 6;

void Box_BankSetPassword::Show(SceneObject* screen) {
    HUDBox::Show();
    listener = screen;
    btnSetBankPassword->SetInteractable(true);
}

void Box_BankSetPassword::onSetBankPassword() {
    const std::string pin = inputSetPassword->Text();
    if (utf16(pin).size() < shortestPin) {
        Notices::Toast("ID_SixDigitNeeded");
        return;
    }
    btnSetBankPassword->SetInteractable(false);
    OV_Player::SetBankPIN(BankPIN::Encipher(pin), answerTo(this, &Box_BankSetPassword::callbackSetPassword).awaited())
        .letGo();
    inputSetPassword->Text("");
}

void Box_BankSetPassword::callbackSetPassword(const WebRequest& request) {
    btnSetBankPassword->SetInteractable(true);
    if (request.responseCode != 200 || !IsOpen()) return;
    Hide();
    the<Box_BankEnterPassword>().Show(listener);
}
