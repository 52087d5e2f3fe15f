#pragma once
#include "client/ui/HUDBox.h"

class PrizeMoney;
class TreasureChest;

// Pays and shows the prize of a chest. An amount appears when it is on the balance; what could not be paid is offered
// again, here and when the player next comes to the hub.
class Box_BonusClaimed : public HUDBox {
public:
    static Box_BonusClaimed* instance() { return sceneSingleton<Box_BonusClaimed>(); }

    using HUDBox::Show;
    // The listener hears "OnBonusTimeSynced" when the box closes. The player's house adds to a daily prize, his car to
    // an hourly one.
    void Show(SceneObject* listener, int coins, int gems, bool bDaily);
    void ShowOnly(int coins, int gems);  // pays nothing
    void ShowOwed();                     // of an earlier chest, once a run
    void onEnter() override;
    void onBack() override;

    Ref<SceneObject> objCoins, objGems;
    Ref<FontSelector> txtCoins, txtGems, txtStatus;
    Ref<TreasureChest> chest, chestHourly;
    Ref<SceneObject> listener;
    bool bDaily = false;

private:
    void Open();
    Task<> runAddCredits();
    void ShowUnpaid(bool val);
    void ShowAmount(bool bCoins, std::int64_t amount);

    std::int64_t coinsShown = 0, gemsShown = 0;
    bool bPaying = false, bOwedShown = false;
};
