/*
 * Shows a gift with its price and answers a tap on it. The balance is checked first, and a player
 * who falls short is sent to Box_GiftPointsNeeded. For a phone bill the verification box opens if
 * the user has no number for that operator.
 */
#include "client/rewards/GiftItem.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/payments/Box_PhoneNumVerification.h"
#include "client/rewards/Box_GiftPointsNeeded.h"

SCRIPT(GiftItem, PoolObject, imgIcon, txtPrice, btnItem, onItemClicked)
SCRIPT(OrvantaGiftButton, Script, txtTitle, txtPrice, btnDetails, onDetails)

void GiftItem::Initialise(const OV_Gift& shown) {
    gift = shown;
    txtPrice->Text(std::to_string(gift.required_credits));
}

// A phone bill needs a number that is known to be the player's.
void GiftItem::onItemClicked() {
    const OV_Player& player = GlobalVariables::Player();
    // Credits and gift points must each cover the price: at a price of 500, 800 credits with 300
    // points still open the box.
    if (player.credits < gift.required_credits ||
        OV_Utility::ParseInt(player.custom_data, PlayerCustomData::GIFTPOINTS) < gift.required_credits) {
        the<Box_GiftPointsNeeded>().Show(gift);
        return;
    }
    struct Operator {
        const char* type;
        std::string OV_User::*number;
        TelecomType telecom;
    };
    // The member pointer ties each bill type to the user field with its number. A gift of another
    // type matches no row and opens no verification.
    static constexpr Operator operators[] = {{"ph_bill_ooredoo", &OV_User::ph_ooredoo, TelecomType::Ooredoo},
                                             {"ph_bill_telenor", &OV_User::ph_telenor, TelecomType::Telenor},
                                             {"ph_bill_mpt", &OV_User::ph_mpt, TelecomType::MPT}};
    auto& verification = the<Box_PhoneNumVerification>();
    for (auto& one : operators)
        if (gift.type == one.type && (GlobalVariables::User().*one.number).empty())
            verification.Show(one.telecom, false);
}
