#pragma once
#include "engine/engine.h"

class OV_PromotionManager : public Script {
public:
    static OV_PromotionManager* instance() { return sceneSingleton<OV_PromotionManager>(); }

    void ShowPromotions();  // at most one prompt for each visit of the lobby
};
