#include "client/payments/Box_TelenorPayment.h"

#include "client/core/OV_OTP.h"
#include "client/core/OV_Utility.h"
#include "client/payments/Box_ConfirmPayment.h"
#include "client/ui/Box_Toast.h"

SCRIPT(Box_TelenorPayment, HUDBox, inputPhoneNum, inputOTP, btnSubmitPhoneNumber, btnSubmitOTP, bnReEnterPhoneNumber,
       onSubmitPhoneNumber, onSubmitOTP, onReEnterPhoneNumber)

static constexpr std::size_t shortestNumber = 9;
static constexpr int secondsToWait = 60;

void Box_TelenorPayment::Started() {
    btnSubmitPhoneNumber->AddEventListener(object(), "onSubmitPhoneNumber");
    btnSubmitOTP->AddEventListener(object(), "onSubmitOTP");
    bnReEnterPhoneNumber->AddEventListener(object(), "onReEnterPhoneNumber");
}

void Box_TelenorPayment::Show() {
    HUDBox::Show();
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

static void tell(const char* text) {
    if (auto* toast = Box_Toast::instance()) toast->Show(text, true);
}

void Box_TelenorPayment::onSubmitPhoneNumber() {
    const std::string number = inputPhoneNum->Text();
    if (number.size() < shortestNumber) return tell("ID_InvalidPhoneNum");
    if (!number.starts_with("097")) return tell("ID_PhoneNumNeedsToStartWith097");
    OV_Utility::ShowBusyIndicator();
    stopRoutines();
    run(countDown());
    OV_OTP::GenerateOTP(number, answerTo(this, &Box_TelenorPayment::callbackCode), true).letGo();
}

Routine Box_TelenorPayment::countDown() {
    bnReEnterPhoneNumber->SetInteractable(false);
    for (int left = secondsToWait; left > 0; --left) {
        bnReEnterPhoneNumber->SetText(std::to_string(left) + "s", false);
        co_await seconds(1);
    }
    allowReEntry();
}

void Box_TelenorPayment::allowReEntry() {
    bnReEnterPhoneNumber->SetInteractable(true);
    bnReEnterPhoneNumber->SetText("ID_ReEnterPhoneNumber", true);
}

void Box_TelenorPayment::callbackCode(const WebRequest& reply) {
    OV_Utility::HideBusyIndicator();
    if (reply.responseCode == 200) {
        take(Code);
        return tell("ID_CodeSent");
    }
    take(Number);
    stopRoutines();
    allowReEntry();
}

void Box_TelenorPayment::onSubmitOTP() { verify(inputPhoneNum->Text(), inputOTP->Text()).letGo(); }

Task<> Box_TelenorPayment::verify(std::string number, std::string code) {
    OV_Utility::ShowBusyIndicator();
    auto asked = OV_OTP::VerifyOTP(number, code, {}, true);
    const WebRequest reply = co_await std::move(asked);
    OV_Utility::HideBusyIndicator();
    if (reply.responseCode == 200) {
        Hide();
        if (auto* box = Box_ConfirmPayment::instance()) box->Show(TelecomType::Telenor);
        co_return;
    }
    stopRoutines();
    allowReEntry();
}
