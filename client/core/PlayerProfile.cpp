/*
 * Puts the saved settings back to those of a first start, carrying the guest device across the
 * deletion.
 */
#include "client/core/PlayerProfile.h"

#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/core/ServerType.h"
#include "engine/storage/settings.h"

void PlayerProfile::ClearSavedData() {
    const std::string guest = OV_Profile::GuestDevice;  // nobody else could open the account again
    client().settings->clear();
    if (!guest.empty()) OV_Profile::GuestDevice = guest;
    // SplashMenu clears the settings while this is empty, so writing it keeps later starts from
    // clearing them again.
    LifeStartTime = OV_Utility::ConvertToISODate(client().utc());
    VolumeSFX = 0.8f;
    VolumeMusic = 0.4f;
    Server = nameOf(ServerType::Myanmar);
}
