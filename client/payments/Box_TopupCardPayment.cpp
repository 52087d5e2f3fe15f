/*
 * Checks the length of a top-up card's code and counts the invalid tries. No code is sent for
 * payment from onSend: a complete one gets a notice and an incomplete one adds to the count. The
 * count lives in OV_Profile, outside this box, and past its limit a message appears whose OK ends
 * the client.
 */
#include "client/payments/Box_TopupCardPayment.h"

#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/payments/OV_IAPManager.h"
#include "client/platform/ForwardedSMS.h"
#include "client/ui/Notices.h"
#include "engine/storage/unicode.h"

SCRIPT(Box_TopupCardPayment, HUDBox, toggleTelenor, toggleOoredoo, toggleMPT, btnSend, inputTopupCode, onOoredoo,
       onTelenor, onMPT, onSend, onMessageBoxOKClicked)

static constexpr std::size_t requiredDigits = 18;
static constexpr int quit = 5;

void Box_TopupCardPayment::Show() {
    HUDBox::Show();
    // Any type other than Ooredoo and Telenor turns on the MPT toggle.
    auto& toggle = telecomType == TelecomType::Ooredoo   ? toggleOoredoo
                   : telecomType == TelecomType::Telenor ? toggleTelenor
                                                         : toggleMPT;
    toggle->ToggleOnOff(true);
    inputTopupCode->Text("");
}

bool Box_TopupCardPayment::IsCodeValid() const {
    // Counted in UTF-16 units rather than bytes, so a digit outside ASCII would still count as
    // one.
    return utf16(ForwardedSMS::plainDigits(inputTopupCode->Text())).size() == requiredDigits;
}

void Box_TopupCardPayment::onSend() {
    if (IsCodeValid()) return Notices::Warn("ID_CodesNotTaken");
    Notices::Warn("ID_InvalidTopupCodeBannedMessage");
    CheckInvalidTopup(1);
}

void Box_TopupCardPayment::CheckInvalidTopup(int invalidCount) {
    OV_Profile::InvalidTopupUsedCount = OV_Profile::InvalidTopupUsedCount + invalidCount;
    // The first incomplete code makes 1 and passes; the second makes 2 and brings the message. An
    // addition of 2 brings it at once, even from 0.
    if (OV_Profile::InvalidTopupUsedCount > 1)
        Notices::Message(&object(), "ID_Warning", "ID_TopupCardBannedMessage", MessageBoxType::OK, quit);
}

void Box_TopupCardPayment::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode == quit) client().quit();
}

int Box_TopupCardPayment::callbackPayment(const WebRequest& reply) {
    if (reply.responseCode != 200 && reply.responseCode != 201) {
        CheckInvalidTopup(2);
        return 0;
    }
    if (reply.responseCode == 201) {
        Notices::Warn("ID_TopupAmountMismatch");
    } else {
        OV_Profile::InvalidTopupUsedCount = 0;
        // The code is read from the field here, so this must come before anything that empties it.
        the<OV_IAPManager>().MakeIAPPaymentSucceed(the<OV_IAPManager>().PaymentFor(
            "telenor", "topup_card", ForwardedSMS::plainDigits(inputTopupCode->Text())));
    }
    Hide();
    return 0;
}
