/*
 * Takes a Telenor number, has a one-time password sent to it, and opens the payment confirmation
 * once the password is accepted. take switches between the two steps by showing the controls of
 * one and hiding those of the other. A countdown meanwhile holds back the button for entering the
 * number again. It runs beside the requests, so the failure paths must stop it themselves.
 */
#include "client/payments/Box_TelenorPayment.h"

#include "client/core/OV_OTP.h"
#include "client/core/OV_Utility.h"
#include "client/payments/Box_ConfirmPayment.h"
#include "client/platform/ForwardedSMS.h"
#include "client/ui/Notices.h"

SCRIPT(Box_TelenorPayment, HUDBox, inputPhoneNum, inputOTP, btnSubmitPhoneNumber, btnSubmitOTP, bnReEnterPhoneNumber,
       onSubmitPhoneNumber, onSubmitOTP, onReEnterPhoneNumber)

static constexpr std::size_t shortestPhoneNumber = 9;
static constexpr int secondsToWait = 60;

void Box_TelenorPayment::Show() {
    HUDBox::Show();
    // A countdown left from an earlier opening would go on writing to the button.
    stopRoutines();
    onReEnterPhoneNumber();
}

void Box_TelenorPayment::onReEnterPhoneNumber() {
    inputPhoneNum->Text("");
    inputOTP->Text("");
    take(Number);
}

void Box_TelenorPayment::take(Step step) {
    inputPhoneNum->object().setActive(step == Number);
    btnSubmitPhoneNumber->object().setActive(step == Number);
    inputOTP->object().setActive(step == Code);
    btnSubmitOTP->object().setActive(step == Code);
    bnReEnterPhoneNumber->object().setActive(step == Code);
}

void Box_TelenorPayment::onSubmitPhoneNumber() {
    const std::string number = ForwardedSMS::plainDigits(inputPhoneNum->Text());
    // The length is tested first, so "0971" is told it is invalid rather than asked for another
    // beginning.
    if (number.size() < shortestPhoneNumber) return Notices::Toast("ID_InvalidPhoneNum");
    if (!number.starts_with("097")) return Notices::Toast("ID_PhoneNumNeedsToStartWith097");
    // Stopping before starting keeps a single countdown at work; two would overwrite each other's
    // seconds.
    stopRoutines();
    run(countDown());
    OV_OTP::GenerateOTP(number, answerTo(this, &Box_TelenorPayment::callbackCode).veiled()).letGo();
}

// Shows "60s" down to "1s", a second each, and then frees the button. It starts with the request,
// not with its answer.
Routine Box_TelenorPayment::countDown() {
    bnReEnterPhoneNumber->SetInteractable(false);
    for (int left = secondsToWait; left > 0; --left) {
        bnReEnterPhoneNumber->Text(std::to_string(left) + "s");
        co_await seconds(1);
    }
    allowReEntry();
}

void Box_TelenorPayment::allowReEntry() {
    bnReEnterPhoneNumber->SetInteractable(true);
    bnReEnterPhoneNumber->SetText("ID_ReEnterPhoneNumber");
}

void Box_TelenorPayment::callbackCode(const WebRequest& reply) {
    if (reply.responseCode == 200) {
        // The countdown is left running here, so the number cannot be changed until the minute is
        // over.
        take(Code);
        return Notices::Toast("ID_CodeSent");
    }
    take(Number);
    stopRoutines();
    allowReEntry();
}

void Box_TelenorPayment::onSubmitOTP() {
    verify(ForwardedSMS::plainDigits(inputPhoneNum->Text()), ForwardedSMS::plainDigits(inputOTP->Text())).letGo();
}

// Both strings are taken by value, because the caller's temporaries are gone by the time the
// coroutine resumes.
Task<> Box_TelenorPayment::verify(std::string number, std::string code) {
    auto asked = OV_OTP::VerifyOTP(number, code, Reply().veiled());
    const WebRequest reply = co_await std::move(asked);
    if (reply.responseCode == 200) {
        if (!IsOpen()) co_return;  // closed meanwhile: nothing is to be paid
        Hide();
        the<Box_ConfirmPayment>().Show(TelecomType::Telenor);
        co_return;
    }
    // The code step stays open after a refusal: the player can try another code or go back to the
    // number without waiting.
    stopRoutines();
    allowReEntry();
}
