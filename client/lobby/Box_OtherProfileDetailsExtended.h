#pragma once
#include "client/account/OV_Player.h"
#include "client/lobby/Box_ProfileDetails.h"

// The card with tickets and gift points.
class Box_OtherProfileDetailsExtended : public Box_ProfileDetails {
public:
    void InitialiseData(const OV_Player& player) override;

    Ref<FontSelector> txtTickets, txtGiftPoints;
    Refs<Picture> imgCars;  // hidden
    OV_Player otherPlayer;
};
