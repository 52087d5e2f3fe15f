#include "client/core/PlayerProfile.h"

#include "engine/scene/not_built.h"

void PlayerProfile::ClearSavedData() { NOT_BUILT(); }
