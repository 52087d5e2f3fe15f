#pragma once
#include "client/catalogue/OV_Sale.h"
#include "client/text/FontSelector.h"
#include "client/ui/PoolObject.h"

// A purchase of a referred player, and the commission on it.
class ReferralSaleItem : public PoolObject {
public:
    void FillData(const OV_Sale& sale);

    OV_Sale sale;
    Ref<SceneObject> objCoin, objGem, objAvailable, objClaimed;
    Ref<FontSelector> txtCommision;
};
