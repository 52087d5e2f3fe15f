/*
 * Sets what the player owns against the one amount a gift requires, once in credits and once in
 * gift points.
 */
#include "client/rewards/Box_GiftPointsNeeded.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"

SCRIPT(Box_GiftPointsNeeded, HUDBox, txtDesc, txtCoins, txtGifts)

void Box_GiftPointsNeeded::Show(const OV_Gift& gift) {
    HUDBox::Show();
    const OV_Player& player = GlobalVariables::Player();
    const std::string needed = std::to_string(gift.required_credits);
    txtDesc->Text(translated("ID_ClaimableMinimumAmount", {needed}));
    txtCoins->Text(std::to_string(player.credits) + " / " + needed);
    // Gift points sit in the player's custom data and are parsed from there; 300 points against
    // 500 required read "300 / 500".
    txtGifts->Text(std::to_string(OV_Utility::ParseInt(player.custom_data, PlayerCustomData::GIFTPOINTS)) + " / " +
                   needed);
}
