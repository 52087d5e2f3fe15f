#include "client/core/OV_Telecom.h"

void OV_Telecom::SetData(const Json&) { NOT_BUILT(); }
