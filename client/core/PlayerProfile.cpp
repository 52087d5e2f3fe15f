#include "client/core/PlayerProfile.h"

#include "client/core/OV_Utility.h"
#include "client/core/ServerType.h"
#include "engine/storage/settings.h"

void PlayerProfile::ClearSavedData() {
    client().settings->clear();
    LifeStartTime = OV_Utility::ConvertToISODate(client().utc());
    VolumeSFX = 0.8f;
    VolumeMusic = 0.4f;
    Server = std::string(nameOf(ServerType::Myanmar));
}
