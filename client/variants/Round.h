#pragma once
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"

struct Round {
    // From the start to the end of one; a new table has not played any.
    static bool runs() { return valueAt(rooms().properties(), RoomKey::RoundCompleted) == Value(false); }
};
