/*
 * Draws the shared boxes and widgets onto one sheet of pictures and has the layout check look for
 * faults in each unless told not to. The single test goes through the boxes in two languages,
 * changing the language before it builds them. Each picture takes the whole tree under phone.root,
 * so whatever is still up is drawn along with the box under test, and the order of the steps
 * matters.
 */
#include "client/text/Localisation.h"
#include "client/ui/Box_BusyIndicator.h"
#include "client/ui/Box_Message.h"
#include "client/ui/Box_Toast.h"
#include "client/ui/UI_Dropdown.h"
#include "client/ui/UI_ToggleButton.h"
#include "engine/drawing/canvas.h"
#include "tests/support/LayoutCheck.h"
#include "tests/support/Sheet.h"
#include "tests/ui/Screen.h"

// Draws the boxes that every screen uses, to look at, and finds what a person would stumble over.
class Looks : public Screen {
protected:
    static constexpr int width = 432, height = 768;

    // Waits first, so that a box has time to come in before its picture is taken. The picture is
    // added before the check, so it is on the sheet even when the check fails.
    void draws(const std::string& title, bool checked = true) {
        waits(1);
        Canvas canvas(width, height);
        canvas.draw(phone.root);
        sheet.add(title, *canvas.surface());
        if (checked) {
            EXPECT_EQ(stumbles(phone.root), std::vector<std::string>()) << title;
        }
    }
    Sheet sheet{"boxes", width, height};
};

TEST_F(Looks, BoxesOfEveryScreen) {
    auto& texts = shows<Localisation>("<Localisation/>");
    shows("<Felt/>");
    for (auto language : {ELanguage::English, ELanguage::Myanmar}) {
        texts.ChangeLanguage(language);
        auto& bar = build(phone.root, "Box_BottomBar");
        auto& message = *build(phone.root, "Box_Message").get<Box_Message>();
        auto& toast = *build(phone.root, "Box_Toast").get<Box_Toast>();
        auto& busy = *build(phone.root, "Box_BusyIndicator").get<Box_BusyIndicator>();
        waits(1);
        toast.Show("ID_NoInternetConnection", true);
        draws("toast");
        waits(2);
        message.Show(nullptr, "ID_Warning", "ID_DisconnectConfirm", MessageBoxType::OK_CANCEL, 0, true);
        draws("question");
        message.Hide();
        waits(1);
        message.Show(nullptr, "ID_Successful", "ID_RestrictedForGuestUser", MessageBoxType::OK, 0, true);
        draws("notice");
        busy.Show();
        draws("busy");
        // The next language builds the same four boxes under the same root, so these must be gone
        // by then or both sets would be drawn together.
        for (SceneObject* o : {&bar, &message.object(), &toast.object(), &busy.object()}) o->destroy();
    }

    auto& list = shows(
        "<ScreenFrame title='ID_Refresh'><Choice name='bets'/><ValueSlider/>"
        "<Field hint='ID_OK'/><Tabs><Tab text='One'/><Tab text='Two'/></Tabs></ScreenFrame>");
    auto* bets = list.find("bets")->get<UI_Dropdown>();
    bets->SetNewValues({"100", "500", "1,000", "5,000"});
    waits(0.1);
    draws("widgets");
    taps(bets->object());
    draws("drop-down", false);  // it lies over everything on purpose
}
