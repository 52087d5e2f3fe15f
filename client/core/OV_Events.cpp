#include "client/core/OV_Events.h"

#include "engine/scene/not_built.h"

void OV_Events::FireAndroidPermissionCallback(const std::string&) { NOT_BUILT(); }
