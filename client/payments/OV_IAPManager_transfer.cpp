// A pack paid by a transfer of phone balance. The phone dials it; the operator's SMS says that it has arrived.
#include <fmt/format.h>

#include "client/account/OV_User.h"
#include "client/core/ConfigurationsManager.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Utility.h"
#include "client/payments/Box_PhoneNumVerification.h"
#include "client/payments/Box_WaitingSMS.h"
#include "client/payments/OV_IAPManager.h"
#include "client/payments/OV_Payment.h"
#include "client/platform/ForwardedSMS.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/platform/PermissionsManager.h"
#include "client/ui/Notices.h"

// startTransfer clamps to these bounds, so a request for 330 sends 500 and one for 11000 sends
// 10000.
static constexpr int leastTransfer = 500, mostTransfer = 10000;
static constexpr std::chrono::minutes echoLasts{10};  // a phone may hand on the same SMS twice

// What differs between the operators. The sender's number is a pointer to a member, so it is read
// from the user when the transfer starts.
struct OV_IAPManager::Transfer {
    const char *source_type, *telecom;
    std::string OV_User::*number;
    // The places are numbered because the operators want amount and receiver in different orders.
    // %23 is the escaped #, which in a dialled address would begin a fragment. With 1100 and
    // receiver R, the MPT code becomes *223*1100*R%23.
    const char* code;  // {0}: the amount, {1}: the receiver
};

void OV_IAPManager::UseOoredooPhoneBill(std::string strReceiverNo, int amount) {
    startTransfer({"ooredoo_bill", "ooredoo", &OV_User::ph_ooredoo, "*155*{0}*{1}%23"}, strReceiverNo, amount);
}
void OV_IAPManager::UseTelenorPhoneBill(std::string strReceiverNo, int amount) {
    startTransfer({"telenor_bill", "telenor", &OV_User::ph_telenor, "*979*4*1*{1}*{0}%23"}, strReceiverNo, amount);
}
void OV_IAPManager::UseMPTPhoneBill(std::string strReceiverNo, int amount) {
    startTransfer({"mpt_bill", "mpt", &OV_User::ph_mpt, "*223*{0}*{1}%23"}, strReceiverNo, amount);
}
void OV_IAPManager::UseMyTelPhoneBill(std::string strReceiverNo, int amount) {
    startTransfer({"mytel_bill", "mytel", &OV_User::ph_mytel, "*544*{0}*{1}%23"}, strReceiverNo, amount);
}

void OV_IAPManager::startTransfer(const Transfer& transfer, const std::string& receiver, int amount) {
    const auto& pack = GlobalVariables::iapItem;
    auto* manager = instance();
    if (!pack || !manager) return;
    // An empty receiver could not be confirmed later either: confirmedBy passes over payments
    // without a number.
    if (!OV_NativeWrapper::HasPhone() || receiver.empty()) {
        Notices::Toast("ID_NoPhoneHere");
        return;
    }
    // Asked before the payment is begun, so a refusal leaves no open entry in the book.
    if (!the<PermissionsManager>().CanCallPhone()) return Notices::Free();

    cur_telecom = transfer.source_type;
    // begin has already stored an entry under a new id. The number and the amount are set on the
    // returned copy, so the save below is needed to put them into that entry.
    Payment payment = manager->payments.begin("phone_bill", cur_telecom, *pack);
    payment.number = receiver;
    payment.transferred = std::clamp(amount, leastTransfer, mostTransfer);
    manager->payments.save(payment);
    the<Box_WaitingSMS>().Show();
    OV_PhoneBillPayment::StartPayment(static_cast<int>(pack->localised_price), transfer.telecom,
                                      GlobalVariables::User().*transfer.number, pack->gems, pack->credits,
                                      pack->money_points, pack->tickets);
    // Dialled last, when the payment is already in the book for the SMS to be matched against. The
    // code is chosen while running, hence fmt::runtime.
    OV_NativeWrapper::CallPhone(fmt::format(fmt::runtime(transfer.code), payment.transferred, receiver), true);
}

void OV_IAPManager::UseTelenorDirectCharging(std::string phoneNum) {
    const auto& pack = GlobalVariables::iapItem;
    if (!pack) return;
    // One zero goes at most: 0097 becomes 097.
    if (phoneNum.starts_with('0')) phoneNum.erase(0, 1);
    OV_Payment::MakeTelenorDirectBillingPayment(pack->telenor_product_code, phoneNum,
                                                fmt::format("{}", pack->localised_price), Reply().veiled());
}

// ---- the confirmation

static bool holds(const ForwardedSMS& sms, int amount) {
    // Whole numbers are compared, not parts of the text, so 5500 does not count as 500.
    const auto numbers = sms.numbers();
    return std::find(numbers.begin(), numbers.end(), std::to_string(amount)) != numbers.end();
}

// What a text says that was paid when it does not name the very amount that was sent: the operator keeps a part.
static int paidAmount(const ForwardedSMS& sms) {
    // Besides the plain amount, the tiers below 10000 also accept it with a tenth on top, and 500
    // accepts 600 too. The largest tier is tried first: a text with both 5500 and 1000 counts as
    // 5000.
    static constexpr struct {
        int amount;
        std::initializer_list<const char*> written;
    } tiers[] = {{10000, {"10000"}},          {5000, {"5000", "5500"}}, {3000, {"3000", "3300"}},
                 {2000, {"2000", "2200"}},    {1500, {"1500", "1650"}}, {1000, {"1000", "1100"}},
                 {500, {"500", "550", "600"}}};
    const auto numbers = sms.numbers();
    for (auto& tier : tiers)
        for (auto* text : tier.written)
            if (std::find(numbers.begin(), numbers.end(), text) != numbers.end()) return tier.amount;
    // Zero means that no tier was found, and onSMSReceived then stops.
    return 0;
}

// The transfer that a text speaks of: it names the receiver, and best the amount too.
static Payment confirmedBy(const ForwardedSMS& sms, const std::vector<Payment>& payments) {
    // Goes from the newest payment to the oldest. Say 1100 was sent first and 3300 later, both to
    // one receiver: a text with 1100 gives the older payment at once, while a text with 1000
    // matches neither amount and gives the newer one.
    Payment found;
    for (auto p = payments.rbegin(); p != payments.rend(); ++p) {
        // Searching for an empty number would succeed in any text, so such payments must be left
        // out first.
        if (p->state != Payment::Begun || p->number.empty() || sms.body.find(p->number) == std::string::npos) continue;
        if (holds(sms, p->transferred)) return *p;
        if (!found) found = *p;
    }
    return found;
}

void OV_IAPManager::onSMSReceived(const std::string& message) {
    const auto sms = ForwardedSMS::read(message);
    if (!sms) return;
    // Looked up before the check for a repeated receipt, because that check needs the open payment
    // to tell an echo from a second transfer.
    Payment payment = confirmedBy(*sms, payments.all());
    // The whole text serves as the receipt. If the open payment began 4 minutes after the known
    // one, the text is taken for an echo; at 25 minutes it is kept as unknown. Neither case
    // credits anything here.
    if (const Payment known = payments.withReceipt("phone_bill", sms->body)) {
        // Or the operator tells of another transfer in the same words.
        if (payment && payment.at - known.at > echoLasts) keepUnknown(payment, sms->body);
        return OV_Config::Log("This transfer is credited already.");
    }
    if (!payment) {
        // A text that fits no open transfer may still carry the code that verifies a phone number;
        // its first number is then handed to the box that waits for it.
        const bool verifies =
            sms->body.find("verification") != std::string::npos || sms->body.find("orvanta") != std::string::npos;
        const auto numbers = ForwardedSMS::numbersIn(sms->body, false);
        if (!verifies || numbers.empty()) return OV_Config::Log("It's sending to the wrong number so breaking out!");
        return the<Box_PhoneNumVerification>().VerifyCode(numbers.front());
    }

    OV_Config::Log("Verified it's sending to the correct phone num!");
    Notices::Free();
    if (auto& box = the<Box_WaitingSMS>(); box.canvasGroup->interactable) {
        OV_Config::Log("Hiding SMS Box");
        box.Hide();
    }
    const int price = static_cast<int>(payment.pack.localised_price);
    // The amount sent is looked for first, then the price, then the tiers. For a pack of 3000 with
    // 3300 sent, a text with 3000 gives 3000, and one with 2200 gives 2000, which is too little
    // below.
    const int amount = holds(*sms, payment.transferred) ? payment.transferred
                       : holds(*sms, price)             ? price
                                                        : paidAmount(*sms);
    // The sender must be one of the configured numbers, whatever amount the text names.
    const auto senders = the<ConfigurationsManager>().GetTelcomNumbers();
    if (amount == 0 || std::find(senders.begin(), senders.end(), sms->sender) == senders.end())
        return OV_Config::Log("Something wrong while processing!");
    // An amount equal to the price is enough. On a smaller one nothing is saved, so the payment
    // stays begun in the book.
    if (payment.pack.localised_price > static_cast<float>(amount)) {
        Notices::Message(&object(), "ID_Warning", "ID_WrongPaymentAmount", MessageBoxType::OK, 1);
        return;
    }
    // Set before the payment is passed on, since withReceipt can recognise the same text again
    // only by this field.
    payment.receipt = sms->body;
    MakeIAPPaymentSucceed(payment);
}
