#pragma once
#include <optional>

#include "client/core/OV_Resource.h"
#include "client/ui/HUDBox.h"

class ChooseControll;

// The jackpot wheel: a free spin every 18 hours, further ones for gems, ten a period.
class Box_Spin : public HUDBox {
public:
    static Box_Spin* instance() { return sceneSingleton<Box_Spin>(); }

    using HUDBox::Show;
    void Show() override;
    void onSpin();
    void onBuyCoins();
    void onPlayerRefresh(bool);
    void CheckSpinButton();
    void CheckRemainingTime(DateTime lastDate);
    void ReduceTime();
    void RotationSpin();
    Routine AddBoxForChoose();

    void OnScriptEnable() override;

    Ref<UI_Button> btnSpin, btnBuyCoins;
    Ref<SceneObject> iconGemToSpin, BackSpin;
    Ref<ChooseControll> Choose;
    Ref<FontSelector> txtTime, txtSpinLeft, txtChance, txtAmount, txtGems, txtCoins;
    float rotation = 0;  // of the last stop, in degrees
    std::int32_t remainingSecs = 0;

private:
    Task<> Grant(bool newPeriod);
    Task<> Spin(bool free);
    void ShowMoney();

    DateTime nextSpin;
    bool granting = false;
    std::optional<bool> unanswered;   // a grant that is tried again with the next balance
    std::string charging;             // whose spin is being paid
    std::shared_ptr<void> untilStop;  // holds the prize of a wheel that turns
    Schedule::Call countdown{};
};
