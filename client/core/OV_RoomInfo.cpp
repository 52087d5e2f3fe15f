#include "client/core/OV_RoomInfo.h"

void OV_RoomInfo::SetData(const Json&) { NOT_BUILT(); }
