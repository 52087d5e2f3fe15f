/*
 * Shows the number that is to pay, with the picture of its operator, and leads on either to the
 * confirmation or to proving another number. The field is read-only: a different number comes in
 * through the boxes that onChangePhone opens. Show sets the operator that the later checks and
 * branches rely on.
 */
#include "client/payments/Box_PhoneNumber.h"

#include "client/core/GlobalVariables.h"
#include "client/payments/Box_ConfirmPayment.h"
#include "client/payments/Box_PhoneNumVerification.h"
#include "client/payments/Box_TelenorPayment.h"
#include "client/platform/ForwardedSMS.h"
#include "client/ui/Notices.h"

SCRIPT(Box_PhoneNumber, HUDBox, objOoredoo, objTelenor, objMPT, objMyTel, btnBuy, btnChangePhone, inputPhoneNum, onBuy,
       onChangePhone)

void Box_PhoneNumber::Show(TelecomType type, const std::string& phNo) {
    HUDBox::Show();
    client().log("Showing phone numbers!");
    telecomType = type;
    SceneObject* const pictures[] = {objOoredoo, objTelenor, objMPT, objMyTel};
    for (std::size_t i = 0; i < std::size(pictures); ++i) pictures[i]->setActive(i == static_cast<std::size_t>(type));
    inputPhoneNum->Text(phNo);
    inputPhoneNum->SetInteractable(false);
    // Without a number there is nothing to buy with, so the button goes and the other one offers
    // to add a number instead of changing it.
    btnBuy->object().setActive(!phNo.empty());
    btnChangePhone->SetText(phNo.empty() ? "ID_AddNumber" : "ID_ChangeNumber");
}

bool Box_PhoneNumber::IsPhoneValid() const {
    static constexpr const char* prefixes[] = {"099", "097", "09", "096"};
    const std::string number = ForwardedSMS::plainDigits(inputPhoneNum->Text());
    // At least nine digits are needed: "09712345" has eight and fails, "097123456" passes for
    // Telenor.
    return number.size() > 8 && number.find(prefixes[static_cast<int>(telecomType)]) != std::string::npos;
}

void Box_PhoneNumber::onBuy() {
    if (IsPhoneValid()) {
        Hide();
        // Kept globally before the confirmation opens, as that box is given no number.
        GlobalVariables::verifyingPhoneNum = ForwardedSMS::plainDigits(inputPhoneNum->Text());
        the<Box_ConfirmPayment>().Show(TelecomType::Telenor);
    } else {
        Notices::Message(&object(), "ID_Warning", "ID_ValidPhoneNeeded", MessageBoxType::OK, 0);
    }
}

// Each operator's customers prove their number, and go on to pay.
void Box_PhoneNumber::onChangePhone() {
    Hide();
    if (telecomType == TelecomType::Telenor) {
        the<Box_TelenorPayment>().Show();
    } else {
        the<Box_PhoneNumVerification>().Show(telecomType, true);
    }
}

// Only the first form that matches the start is applied: "959971234567" and "+959971234567" both
// become "09971234567". Each replacement is shorter than what it replaces, so the inner loop ends.
// A number with none of these beginnings comes back unchanged.
std::string Box_PhoneNumber::ValidatePhone(std::string phNo) const {
    for (auto [abroad, home] : {std::pair("959", "09"), {" 95", "09"}, {"+95", "0"}}) {
        if (!phNo.starts_with(abroad)) continue;
        for (std::size_t at; (at = phNo.find(abroad)) != phNo.npos;) phNo.replace(at, 3, home);
        break;
    }
    return phNo;
}
