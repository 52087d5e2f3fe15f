/*
 * Checks a typed phone number against a code sent to it and then, if asked to, starts the chosen
 * operator's payment. Show picks the operator, onSend asks for a code for the number, and onVerify
 * sends number and code together, also when an incoming code has filled the field by itself. The
 * answers reach callbackCode and callbackVerified later, when the box may already be closed.
 * telecomType links the steps: it decides which prefix the number needs and which way pay goes.
 */
#include "client/payments/Box_PhoneNumVerification.h"

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_OTP.h"
#include "client/core/OV_Telecom.h"
#include "client/core/OV_Utility.h"
#include "client/payments/Box_ConfirmPayment.h"
#include "client/payments/OV_IAPManager.h"
#include "client/platform/ForwardedSMS.h"
#include "client/ui/Notices.h"

SCRIPT(Box_PhoneNumVerification, HUDBox, toggleTelenor, toggleOoredoo, toggleMPT, toggleMyTel, btnSend,
       btnCodeNoteReceive, btnVerify, inputPhoneNum, inputVerificationCode, onOoredoo, onTelenor, onMPT, onMyTel,
       onSend, onCodeNoteReceive, onVerify, onSkip, onMessageBoxOKClicked)

static constexpr std::size_t shortestCode = 5;

void Box_PhoneNumVerification::OnScriptEnable() {
    HUDBox::OnScriptEnable();
    OV_Events::onVerificationCodeReceived += {this, &Box_PhoneNumVerification::onVerificationCodeReceived};
}

void Box_PhoneNumVerification::Show(TelecomType type, bool bPaysThen) {
    HUDBox::Show();
    bAutoPay = bPaysThen;
    // The order must follow the values of TelecomType, which are the index here and for the
    // prefixes in IsPhoneValid.
    UI_ToggleButton* const toggles[] = {toggleOoredoo, toggleTelenor, toggleMPT, toggleMyTel};
    toggles[static_cast<int>(type)]->ToggleOnOff(true);
    // Called directly as well, so that the operator and the emptied number do not depend on what
    // the toggle itself sets off.
    choose(type);
    inputVerificationCode->Text("");
    allowNumber(true);
}

// Changing the operator empties the number, since one typed for another operator would be held
// against the wrong prefix.
void Box_PhoneNumVerification::choose(TelecomType type) {
    telecomType = type;
    inputPhoneNum->Text("");
}
void Box_PhoneNumVerification::onOoredoo() { choose(TelecomType::Ooredoo); }
void Box_PhoneNumVerification::onTelenor() { choose(TelecomType::Telenor); }
void Box_PhoneNumVerification::onMPT() { choose(TelecomType::MPT); }
void Box_PhoneNumVerification::onMyTel() { choose(TelecomType::MyTel); }

void Box_PhoneNumVerification::allowNumber(bool val) {
    inputPhoneNum->SetInteractable(val);
    btnSend->SetInteractable(val);
}

bool Box_PhoneNumVerification::IsPhoneValid(TelecomType type) const {
    static constexpr const char* prefixes[] = {"099", "097", "", "096"};
    return ForwardedSMS::plainDigits(inputPhoneNum->Text()).find(prefixes[static_cast<int>(type)]) != std::string::npos;
}

void Box_PhoneNumVerification::warn(const char* title, const char* text) {
    Notices::Message(&object(), title, text, MessageBoxType::OK, 0);
}

// ---- the code

void Box_PhoneNumVerification::onSend() {
    if (!IsPhoneValid(telecomType)) return warn("ID_Warning", "ID_ValidPhoneNeeded");
    // Locked until the answer, so that the number on screen stays the one the code was asked for.
    // callbackCode unlocks it on success and failure alike.
    allowNumber(false);
    OV_OTP::GenerateOTP(ForwardedSMS::plainDigits(inputPhoneNum->Text()),
                        answerTo(this, &Box_PhoneNumVerification::callbackCode).veiled())
        .letGo();
}

void Box_PhoneNumVerification::callbackCode(const WebRequest& reply) {
    allowNumber(true);
    if (reply.responseCode == 200) warn("ID_CodeSent", "ID_ConfirmSMSCode");
}

void Box_PhoneNumVerification::onCodeNoteReceive() { allowNumber(true); }

void Box_PhoneNumVerification::VerifyCode(const std::string& code) { inputVerificationCode->Text(code); }
void Box_PhoneNumVerification::onVerificationCodeReceived(const std::string& code) {
    VerifyCode(code);
    // The code is filled in regardless, but sent by itself only while the box takes input.
    if (canvasGroup->interactable) onVerify();
}

void Box_PhoneNumVerification::onVerify() {
    if (!IsPhoneValid(telecomType)) return warn("ID_Warning", "ID_ValidPhoneNeeded");
    const std::string code = ForwardedSMS::plainDigits(inputVerificationCode->Text());
    // The digits are counted after plainDigits: "1234" is refused, "12345" goes on.
    if (code.size() < shortestCode) return warn("Warning!", "Verification code should not  be less than 5 digits!");
    // A second call while an answer is awaited ends here. The flag is set after the checks above,
    // so a refused input cannot leave it set.
    if (std::exchange(bVerifying, true)) return;
    OV_OTP::VerifyOTP(ForwardedSMS::plainDigits(inputPhoneNum->Text()), code,
                      answerTo(this, &Box_PhoneNumVerification::callbackVerified).veiled())
        .letGo();
}

void Box_PhoneNumVerification::callbackVerified(const WebRequest& reply) {
    // Cleared before the status is looked at, so a rejected code can be followed by another try.
    bVerifying = false;
    if (reply.responseCode != 200) return;
    inputPhoneNum->Text("");
    inputVerificationCode->Text("");
    if (!IsOpen()) return;  // closed meanwhile: nothing is to be paid
    Hide();
    if (bAutoPay) pay();
}

enum { PayNow = 9 };

void Box_PhoneNumVerification::onMessageBoxOKClicked(int returnedCode) {
    // The warnings of this box carry 0, so pressing OK on them pays nothing.
    if (returnedCode != PayNow) return;
    Notices::Veil();
    if (telecomType == TelecomType::MPT || telecomType == TelecomType::Ooredoo)
        pay();
    else
        OV_IAPManager::UseTelenorDirectCharging(ForwardedSMS::plainDigits(inputPhoneNum->Text()));
}

// For the other operators this does nothing, and the box stays as it is.
void Box_PhoneNumVerification::onSkip() {
    if (telecomType == TelecomType::MPT || telecomType == TelecomType::Ooredoo) pay();
}

// The receiver is the number of the current telecom record, not the one typed here, and is empty
// when there is no record. Telenor is not charged here but goes on to the confirmation box.
void Box_PhoneNumVerification::pay() {
    const std::string receiver = GlobalVariables::telecom ? GlobalVariables::telecom->number : "";
    const int amount = GlobalVariables::paymentAmount;
    switch (telecomType) {
        case TelecomType::Ooredoo:
            return OV_IAPManager::UseOoredooPhoneBill(receiver, amount);
        case TelecomType::MPT:
            return OV_IAPManager::UseMPTPhoneBill(receiver, amount);
        case TelecomType::MyTel:
            return OV_IAPManager::UseMyTelPhoneBill(receiver, amount);
        case TelecomType::Telenor:
            the<Box_ConfirmPayment>().Show(TelecomType::Telenor);
    }
}
