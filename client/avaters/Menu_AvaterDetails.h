/*
 * Declares the screen of one avatar, which joins its status, its figure and the two buttons.
 */
#pragma once
#include "client/avaters/AvaterStatus.h"
#include "client/avaters/GenericAvater.h"
#include "client/catalogue/OV_Avater.h"
#include "client/ui/Menu.h"

// One avatar, to buy or to wear.
class Menu_AvaterDetails : public Menu {
public:
    void SetupMenu() override;
    void onBack() override;
    void CheckAvater();
    void onBuy();
    void onUse();
    void callbackBuyAvater(const WebRequest&);
    Task<> runBuy(OV_Avater chosen);

    Ref<AvaterStatus> status;
    Ref<UI_Button> btnBuy, btnUse;
    Ref<GenericAvater> genericAvater;
    // A copy of GlobalVariables::avater, taken in SetupMenu; it stays as it was if none is set.
    OV_Avater avater;
};
