/*
 * Checks that the menu manager has one of two screens open at a time, by calling CreateBox() and
 * DestroyBox() and waiting for the changes to run. CreateBox() hands back the menu that is then
 * current, or null when the same type is asked for twice running, even a type that has no menu.
 */
#include "client/ui/MenuManager.h"
#include "tests/ui/Screen.h"

class TwoScreens : public MenuManager {
public:
    Menu* GetActiveObject(MenuType type) override {
        return type == MenuType::MainMenu ? hub.get() : type == MenuType::BankMenu ? bank.get() : nullptr;
    }
    Ref<Menu> hub, bank;
};
SCRIPT(TwoScreens, MenuManager, hub, bank)

class ScreenSwitcher : public Screen {
protected:
    // Members are set up before this body runs, so the screens are already shown when the wait
    // begins.
    ScreenSwitcher() { waits(0.3); }
    static bool isOpen(const Menu& menu) {
        // A menu that is still fading or can't be used yet does not count as open.
        return menu.bActive && menu.panel->alpha == 1 && menu.panel->interactable && menu.object().child(0)->active();
    }
    TwoScreens& screens = shows<TwoScreens>(
        "<TwoScreens rect='fill'><Menu name='hub' btnBack=''><Area/></Menu><Menu name='bank' "
        "btnBack=''><Area/></Menu></TwoScreens>");
};

TEST_F(ScreenSwitcher, OneIsOpenAtATime) {
    EXPECT_FALSE(screens.hub->object().child(0)->active());
    EXPECT_EQ(screens.CreateBox(MenuType::MainMenu), screens.hub);
    waits(1);
    EXPECT_TRUE(isOpen(*screens.hub));
    EXPECT_EQ(screens.CreateBox(MenuType::MainMenu), nullptr) << "it is there already";

    EXPECT_EQ(screens.CreateBox(MenuType::BankMenu), screens.bank);
    waits(1);
    EXPECT_TRUE(isOpen(*screens.bank));
    EXPECT_FALSE(screens.hub->object().child(0)->active());

    EXPECT_EQ(screens.CreateBox(MenuType::VIPMenu), screens.bank) << "there is none: the current one stays";
    EXPECT_EQ(screens.CreateBox(MenuType::VIPMenu), nullptr);
    EXPECT_TRUE(isOpen(*screens.bank));

    screens.DestroyBox();
    waits(0.3);
    screens.CreateBox(MenuType::BankMenu);
    waits(1);
    EXPECT_TRUE(isOpen(*screens.bank)) << "entered again while it was going";
}
