/*
 * Adds tickets and gift points to the card that the base class fills, keeps a copy of the player
 * and hides the car pictures.
 */
#include "client/lobby/Box_OtherProfileDetailsExtended.h"

#include <algorithm>

#include "client/core/OV_Utility.h"
#include "client/text/MyUtility.h"

SCRIPT(Box_OtherProfileDetailsExtended, Box_ProfileDetails, txtTickets, txtGiftPoints, imgCars)

void Box_OtherProfileDetailsExtended::InitialiseData(const OV_Player& player) {
    Box_ProfileDetails::InitialiseData(player);
    otherPlayer = player;
    for (auto* car : imgCars) car->object().setActive(false);
    txtTickets->Text(MyUtility::GetBankerCurrency(player.tickets));
    // Gift points below zero are shown as 0: -5 gives 0, 12 stays 12.
    txtGiftPoints->Text(
        std::to_string(std::max(0, OV_Utility::ParseInt(player.custom_data, PlayerCustomData::GIFTPOINTS))));
}
