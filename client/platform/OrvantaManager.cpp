#include "client/platform/OrvantaManager.h"

#include <sstream>

#include "client/core/OV_Config.h"
#include "client/core/OV_Events.h"
#include "client/payments/OV_IAPManager.h"
#include "client/platform/ForwardedSMS.h"
#include "client/ui/Notices.h"

SCRIPT(OrvantaManager, Script, SMSReceived, SMSSent, CheckVerification, AndroidPermissionCallback, ResumedURLScheme,
       CODATransactionSucceed, CODATransactionFailed)

void OrvantaManager::SMSReceived(std::string message) {
    OV_Config::Log("SMS received : " + message);
    OV_Events::FireSMSReceivedEvent(message);
}

void OrvantaManager::SMSSent(std::string message) {
    OV_Config::Log("SMS Sent : " + message);
    OV_Events::FireSMSSentEvent(message);
}

// ---- codes

static constexpr std::size_t codeLength = 5;

static bool isVerification(const std::string& body) {
    const auto says = [&](const char* word) { return body.find(word) != std::string::npos; };
    return says("verification") || ((says("VenDrake") || says("Vendrake") || says("vendrake")) && says("verify"));
}

void OrvantaManager::CheckVerification(std::string message) {
    const auto sms = ForwardedSMS::read(message);
    if (!sms || !isVerification(sms->body)) return;
    std::string code;
    for (auto& text : {message, sms->body})  // a sender of five digits is no code when the body has one
        for (auto& number : ForwardedSMS::numbersIn(text, false))
            if (number.size() == codeLength) {
                code = number;
                break;
            }
    OV_Events::FireVerificationCodeReceivedEvent(code);
}

void OrvantaManager::AndroidPermissionCallback(std::string message) {
    OV_Events::FireAndroidPermissionCallback(message);
}

void OrvantaManager::ResumedURLScheme(std::string) {}

// ---- the carrier's payment

void OrvantaManager::CODATransactionSucceed(std::string text) {
    client().log("CODA Transaction Succeed : " + text);
    const auto last = text.rfind(',');
    const auto middle = last == text.npos || last == 0 ? text.npos : text.rfind(',', last - 1);
    if (middle == text.npos) return Notices::Toast("Error : " + text);
    const std::string price = text.substr(middle + 1, last - middle - 1), id = text.substr(last + 1);
    std::istringstream number(price);
    double paid = 0;
    if (!(number >> paid) || !(number >> std::ws).eof()) return Notices::Toast("No price : " + price);

    const Payment payment = the<OV_IAPManager>().PaymentFor("coda", "coda", id, paid);
    if (payment.state == Payment::Unknown) return;
    the<OV_IAPManager>().MakeIAPPaymentSucceed(payment);
    Notices::Toast("Success");
}

void OrvantaManager::CODATransactionFailed(std::string text) {
    client().log("CODA Transaction Failed : " + text);
    Notices::Toast(text);
}
