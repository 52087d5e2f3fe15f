/*
 * Drives the game's pop-up boxes with taps, keys and simulated time, and checks what is seen and
 * what is reported back. Each box is built into the fixture's scene and given time to settle
 * before it is shown. Answers go to a listener object that carries a Diary, so a test reads them
 * as short strings such as "ok1".
 */
#include "client/text/Localisation.h"
#include "client/ui/BottomTabBox.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/Box_BusyIndicator.h"
#include "client/ui/Box_Message.h"
#include "client/ui/Box_Toast.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"
#include "engine/interface/input.h"
#include "tests/ui/Diary.h"
#include "tests/ui/Screen.h"

class Boxes : public Screen {
protected:
    // The diary below is a member with an initialiser, so it is already in the scene when the
    // Localisation is added here.
    Boxes() {
        shows("<Localisation/>");
        waits(0.6);
    }
    template <class T>
    T& opens(const char* name) {
        // The wait lets the box finish its start; a Show that follows meets a box at rest.
        auto& box = *build(phone.root, name).get<T>();
        waits(0.6);
        return box;
    }
    // To be seen, and taking touches.
    static bool isOpen(const HUDBox& box) { return box.canvasGroup->alpha == 1 && box.canvasGroup->interactable; }

    Diary& diary = shows<Diary>("<Diary/>");
    // Must stay below diary, because members are initialised in the order they are declared.
    SceneObject& listener = diary.object();
};

TEST_F(Boxes, AToastShowsTheLastNoticeForTwoSeconds) {
    auto& toast = opens<Box_Toast>("Box_Toast");
    toast.Show("first", false);
    waits(1.5);
    toast.Show("second,\nof two lines", false);
    // Now 3 s after the first notice and 1.5 s after the second: the toast is still open only if
    // the second Show has started its two seconds afresh.
    waits(1.5);
    EXPECT_EQ(toast.txtToast->Text(), "second,\nof two lines");
    EXPECT_TRUE(isOpen(toast));
    phone.input->press(Key::Back);
    waits(0.1);
    EXPECT_TRUE(isOpen(toast)) << "a toast takes no key";
    waits(1.1);
    EXPECT_FALSE(isOpen(toast));
    EXPECT_EQ(toast.canvasGroup->alpha, 0);
}

TEST_F(Boxes, AMessageAsksAndHandsTheAnswerBack) {
    auto& box = opens<Box_Message>("Box_Message");
    const struct {
        MessageBoxType type;
        bool ok, cancel;
    } kinds[] = {{MessageBoxType::OK, true, false},
                 {MessageBoxType::ACCEPT, true, true},
                 {MessageBoxType::OK_CANCEL, true, true},
                 {MessageBoxType::ACCEPT_CANCEL, true, true},
                 {MessageBoxType::NO_BUTTONS, false, false}};
    // These Shows follow each other without a frame between them, and each one still takes effect.
    // Once a frame has passed, a message on show keeps its place and a later one is dropped, as
    // tested below.
    for (auto& kind : kinds) {
        box.Show(&listener, "title", "text", kind.type, 1, false);
        EXPECT_EQ(box.btnEnter->object().active(), kind.ok);
        EXPECT_EQ(box.btnBack->object().active(), kind.cancel);
    }
    box.Show(&listener, "title", "text", MessageBoxType::OK_CANCEL, 1, false);
    waits(1);
    box.Show(&listener, "title", "dropped: the first one is still there", MessageBoxType::OK, 2, false);
    EXPECT_EQ(box.txtDescription->Text(), "text");
    taps(box.btnEnter->object());
    EXPECT_EQ(diary.read(), "ok1");
    // Asked straight after the answer, while the box is still on its way out, this one is kept and
    // not dropped. Of a JSON text only its message is displayed.
    box.Show(&listener, "title", R"({"message": "of a reply"})", MessageBoxType::NO_BUTTONS, 3, false);
    waits(1.2);
    EXPECT_EQ(box.txtDescription->Text(), "of a reply") << "what the answer leads to follows it";
    // The back key cancels even a message that has no buttons.
    phone.input->press(Key::Back);
    waits(0.1);
    EXPECT_EQ(diary.read(), "cancelled3");
    waits(0.6);
    // Without a listener the box still opens, and JSON that has no message leaves the description
    // empty.
    box.Show(nullptr, "title", R"({"code": 4})", MessageBoxType::OK, 0, false);
    EXPECT_EQ(box.txtDescription->Text(), "");
}

// Once read, that is: not with the key that has sent a form or answered the question before.
TEST_F(Boxes, TheEnterKeySaysOKToAMessage) {
    auto& field = shows<TextField>("<Field hint='' rect='center 600x116'/>");
    auto& box = opens<Box_Message>("Box_Message");
    auto& busy = opens<Box_BusyIndicator>("Box_BusyIndicator");
    int sent = 0;
    field.onSubmit = [&](auto&) { ++sent; };
    const auto presses = [&](double later) {
        phone.input->press(Key::Enter);
        waits(later);
        return diary.read();
    };
    // The field keeps the focus under the message, so an Enter that went to the wrong place would
    // raise sent.
    phone.input->focusOn(&field);
    box.Show(&listener, "title", "text", MessageBoxType::OK_CANCEL, 1, false);
    // Pressed in the very frame of the Show, so nobody can have read the question yet.
    EXPECT_EQ(presses(0.6), "");
    busy.Show();
    EXPECT_EQ(presses(0.1), "") << "a veil lies over it";
    busy.Hide();
    EXPECT_EQ(presses(0.1), "ok1");
    // After an answer the next question takes longer to accept the key: Enter at 0 and at 0.6 s is
    // ignored, and at 1.2 s it counts.
    box.Show(&listener, "title", "the next question", MessageBoxType::OK_CANCEL, 2, false);
    EXPECT_EQ(presses(0.6), "");
    EXPECT_TRUE(box.IsOpen());
    EXPECT_EQ(presses(0.6), "") << "it has just come";
    EXPECT_EQ(presses(0.6), "ok2");
    box.Show(&listener, "title", "text", MessageBoxType::NO_BUTTONS, 3, false);
    waits(0.6);
    EXPECT_EQ(presses(0.1), "");
    EXPECT_EQ(sent, 0) << "the form below is not meant";
}

TEST_F(Boxes, ALongMessageKeepsItsTitleAndItsButtons) {
    auto& box = opens<Box_Message>("Box_Message");
    std::string text;
    // 300 times seven characters, 2100 in all, far more than the box can show at once.
    for (int i = 0; i < 300; ++i) text += "A word ";
    box.Show(&listener, "title", text, MessageBoxType::OK, 1, false);
    waits(0.6);
    // Heights count from the bottom, so the title's centre must lie at least 100 below the top
    // edge of the screen.
    EXPECT_LT(placeOf(box.txtTitle->object()).centre().y, referenceScreen.y - 100);
    taps(box.btnEnter->object());
    EXPECT_EQ(diary.read(), "ok1");
}

TEST_F(Boxes, TheBusyIndicatorLastsTenSecondsOrAsLongAsSomebodyWaits) {
    auto& busy = opens<Box_BusyIndicator>("Box_BusyIndicator");
    busy.ShowWithoutBackground();
    EXPECT_FALSE(busy.objBackground->active());
    const auto picture = busy.imageIcon->sprite;
    waits(1);
    EXPECT_NE(busy.imageIcon->sprite, picture);
    busy.Hide();
    waits(4);
    // Five seconds after the first show. The ten seconds still count from that one, so the box is
    // open 4.9 s from here and closed 0.2 s later, and the back key does not shorten it.
    busy.Show();
    EXPECT_TRUE(busy.objBackground->active());
    phone.input->press(Key::Back);
    waits(4.9);
    EXPECT_TRUE(isOpen(busy));
    waits(0.2);
    EXPECT_FALSE(isOpen(busy)) << "the timer of the first show";
    {
        // As long as this object lives the indicator stays, here for 12 s; the end of the block
        // lets it go.
        const Waiting somebody(Waiting::Veil);
        waits(12);
        EXPECT_TRUE(isOpen(busy));
    }
    waits(1);
    EXPECT_FALSE(isOpen(busy));
}

TEST_F(Boxes, AnotherTabClosesWhatWasOpenBefore) {
    auto &before = shows<BottomTabBox>("<BottomTabBox/>"), &now = shows<BottomTabBox>("<BottomTabBox/>");
    waits(0.6);
    before.Show();
    waits(0.6);
    // Sent before the Show, as it closes the box that is open. For a box shown again in the same
    // frame the Show must win over that closing.
    Messenger<bool>::Invoke("TabButtonChanged", true);
    now.Show();
    waits(0.6);
    EXPECT_FALSE(isOpen(before));
    EXPECT_TRUE(isOpen(now));
    Messenger<bool>::Invoke("TabButtonChanged", true);
    now.Show();
    waits(0.6);
    EXPECT_TRUE(isOpen(now)) << "by its own tab";
    before.Show();
    // The last child is drawn in front, so Show has to move the box to the end of its parent's
    // children.
    EXPECT_EQ(before.object().parent()->children().back().get(), &before.object()) << "in front of the other one";
}

TEST_F(Boxes, TheBottomBarOffersWhatIsThere) {
    auto& bar = opens<Box_BottomBar>("Box_BottomBar");
    EXPECT_TRUE(bar.btnGame->IsOn());
    EXPECT_FALSE(bar.btnStore->object().active()) << "there is no shop in this scene";
    EXPECT_FALSE(bar.object().active()) << "and with one tab there is nothing to choose";
}

TEST_F(Boxes, AHideEndsWhileTheGameStandsStill) {
    auto& box = shows<HUDBox>("<BottomTabBox/>");
    waits(0.6);
    box.Show();
    waits(0.6);
    // With time stopped a fade-out must still finish, while a fade-in stays near zero until time
    // runs again.
    phone.timeScale = 0;
    box.Hide();
    waits(0.6);
    EXPECT_EQ(box.canvasGroup->alpha, 0);
    box.Show();
    waits(0.6);
    EXPECT_LT(box.canvasGroup->alpha, 0.01) << "a show waits";
    phone.timeScale = 1;
    waits(0.6);
    EXPECT_TRUE(isOpen(box));
}
