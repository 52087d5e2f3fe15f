/*
 * Opens several boxes over a menu and presses the back key, to see that each press reaches just
 * one of them, from the front to the back. Every press is followed by 0.6 s, so a closing box is
 * done before the next.
 */
#include "client/ui/Box_BusyIndicator.h"
#include "client/ui/Box_Toast.h"
#include "client/ui/Menu.h"
#include "tests/ui/Screen.h"

struct BackMenu : Menu {
    int times = 0;
    void onBack() override { ++times; }
};
SCRIPT(BackMenu, Menu)

// Who hears the device's back key.
class Back : public Screen {
protected:
    template <class T>
    T& made(const char* name) {
        auto& box = *build(phone.root, name).get<T>();
        waits(0.6);
        return box;
    }
    void presses() {
        phone.input->press(Key::Back);
        waits(0.6);
    }
};

TEST_F(Back, BelongsToTheFrontmostOpenBox) {
    auto& screen = shows<BackMenu>("<BackMenu btnBack=''/>");
    auto &behind = shows<HUDBox>("<BottomTabBox/>"), &front = shows<HUDBox>("<BottomTabBox/>");
    auto& toast = made<Box_Toast>("Box_Toast");
    auto& busy = made<Box_BusyIndicator>("Box_BusyIndicator");
    screen.bActive = true;
    // The front box was made last but is shown first and then again, so the last Show decides who
    // is in front.
    for (auto* box : {&front, &behind, &front}) {  // in whatever order they were made
        box->Show();
        waits(0.6);
    }
    busy.Show();
    presses();
    EXPECT_TRUE(front.IsOpen()) << "it waits for an answer";
    busy.Hide();
    // The toast is shown last, yet the next press must pass it by and close the front box.
    toast.Show("Done", false);
    waits(0.6);
    EXPECT_TRUE(GlobalVariables::bShowingPopupBox) << "two boxes are still open";

    presses();
    EXPECT_FALSE(front.IsOpen());
    EXPECT_TRUE(behind.IsOpen());
    EXPECT_EQ(screen.times, 0);
    presses();
    EXPECT_FALSE(behind.IsOpen());
    EXPECT_EQ(screen.times, 0);
    EXPECT_FALSE(GlobalVariables::bShowingPopupBox);
    presses();
    EXPECT_EQ(screen.times, 1);
}
