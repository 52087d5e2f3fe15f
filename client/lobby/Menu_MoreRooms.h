#pragma once
#include "client/ui/Menu.h"

class FontSelector;

// A second page of the lobby. The switcher does not know it yet.
class Menu_MoreRooms : public Menu {
public:
    void SetupMenu() override;
    void onBack() override;
    void onCoins();
    void onGems();
    void onPrivateRoom();
    void onBossFight();
    void onAwards();
    void onHelp();

    Ref<FontSelector> txtCoins, txtGems;
    Ref<UI_Button> btnCoins, btnGems, btnPrivateRoom, btnBossFight, btnAwards, btnHelp;

private:
    void leaveFor(MenuType screen);
};

// What the player's membership is. The switcher does not know it yet.
class Menu_VIP : public Menu {
public:
    void SetupMenu() override;
    void onBack() override;
    void onRenew();
    void onVIPBenefits();

    Ref<FontSelector> txtTitle, txtStatus;
    Ref<UI_Button> btnRenew, btnVIPBenefits;
};

class CreditsMenu : public Menu {
public:
    void Test() {}
};
