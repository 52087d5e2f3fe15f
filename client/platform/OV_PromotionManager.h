#pragma once
#include "engine/engine.h"

// At most one prompt for each visit of the lobby, in seven turns: three without any, then the offer for a first
// purchase, sharing, rating, and an advertisement. A prompt that no longer applies gives way to the others.
class OV_PromotionManager : public Script {
public:
    static OV_PromotionManager* instance() { return sceneSingleton<OV_PromotionManager>(); }

    void ShowPromotions();
    bool bCanShowPromotion() const;  // who has used it twice has had it
    bool bCanShowShares() const;
    bool bCanShowRatings() const;
    bool bCanShowAds() const { return true; }
    void ShowAvailablePromotion();
    void ShowAvailableShares();
    void ShowAvailableRatings();
    void ShowAvailableAds();

private:
    bool offer();
    bool share();
    bool rate();
};
