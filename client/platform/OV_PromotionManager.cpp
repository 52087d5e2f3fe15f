#include "client/platform/OV_PromotionManager.h"

SCRIPT(OV_PromotionManager, Script)

void OV_PromotionManager::ShowPromotions() { NOT_BUILT(); }
