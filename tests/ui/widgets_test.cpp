/*
 * Drives the widgets with taps, keys and typed text and checks what they tell. In many tests the
 * listener is a Diary: a widget gets its object and the name of a method, and read() gives what
 * was written since the last read, so an empty text means that nothing was told. Buttons and
 * toggles keep silent about a tap that follows too closely, hence the waits of 0.3 between taps.
 */
#include "client/ui/HUDBox.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Dropdown.h"
#include "client/ui/UI_InputField.h"
#include "client/ui/UI_Slider.h"
#include "client/ui/UI_StockInputField.h"
#include "client/ui/UI_Text.h"
#include "client/ui/UI_ToggleButton.h"
#include "engine/drawing/canvas.h"
#include "tests/ui/Diary.h"
#include "tests/ui/Screen.h"

class Widgets : public Screen {
protected:
    Widgets() { waits(0.05); }
    template <class T>
    T& widget(const char* xml) {
        auto& w = shows<T>(xml);
        waits(0.5);
        return w;
    }
    void types(const char* text) {
        phone.input->type(text);
        waits(0.05);
    }
    void presses(Key key) {
        phone.input->press(key);
        waits(0.05);
    }
    Diary& diary = shows<Diary>("<Diary/>");
    // Initialised from diary, so it has to be declared after it.
    SceneObject& listener = diary.object();
};

TEST_F(Widgets, ButtonsTellTheirIndex) {
    auto& button = widget<UI_Button>("<PlainButton text='' btnIndex='7'/>");
    button.AddEventListener(listener, "onTap");
    taps(button.object());
    EXPECT_EQ(diary.read(), "tap7");
    taps(button.object());
    EXPECT_EQ(diary.read(), "") << "within its delay";
    waits(0.3);
    button.AddEventListener(listener, "onPressed");
    button.onClicked();
    EXPECT_EQ(diary.read(), "pressed") << "a method without parameters";
    waits(0.3);
    button.SetInteractable(false);
    taps(button.object());
    EXPECT_EQ(diary.read(), "");
}

TEST_F(Widgets, TogglesTellTheirState) {
    auto& tabs = widget<ToggleGroup>("<Tabs><Tab name='one' text=''/><Tab name='two' text=''/></Tabs>").object();
    auto *one = tabs.find("one")->get<UI_ToggleButton>(), *two = tabs.find("two")->get<UI_ToggleButton>();
    for (auto* tab : {one, two}) tab->AddEventListener(listener, "onOn", "onOff");
    taps(one->object());
    EXPECT_EQ(diary.read(), "on1");
    waits(0.3);
    two->ToggleOnOff(true);
    EXPECT_EQ(diary.read(), "off0 on1") << "from code as by a tap; the other one goes off";
    taps(one->object());
    EXPECT_EQ(diary.read(), "") << "the gate is closed";
    EXPECT_TRUE(one->IsOn()) << "but it shows what was tapped";
    waits(0.3);
    // The tab is on already, but that change was not told, so this tap tells it late; the one
    // after it finds nothing left to tell.
    taps(one->object());
    EXPECT_EQ(diary.read(), "on1") << "and the next tap is heard";
    waits(0.3);
    taps(one->object());
    EXPECT_EQ(diary.read(), "");
}

TEST_F(Widgets, FurtherTapsAreNotForWhatHasComeInBetween) {
    // The second button covers the first, so taps aimed at behind land on front for as long as it
    // is active.
    auto &behind = widget<Button>("<PlainButton text=''/>"), &front = widget<Button>("<PlainButton text=''/>");
    int heard = 0;
    behind.onClick = [&] { ++heard; };
    auto& field = widget<TextField>("<Field hint='' rect='center 600x116 +0+300'/>");
    front.onClick = [&] {
        front.object().setActive(false);
        phone.input->focusOn(&field);
    };
    // The first tap puts front away and opens the field. The others follow at 0.1 and would hit
    // behind, now uncovered, but must be dropped. After the pause of 0.5 taps count again, however
    // quickly they come.
    for (double pause : {0.1, 0.1, 0.1, 0.5}) {
        taps(behind.object());
        waits(pause);
    }
    EXPECT_EQ(heard, 0);
    EXPECT_TRUE(field.focused()) << "what the first one has opened can be written in";
    for (int i = 0; i < 4; ++i) taps(behind.object());
    EXPECT_EQ(heard, 4);

    waits(0.5);
    front.object().setActive(true);
    // Front goes away again with this tap. The next, about 0.3 later, is still too early, while
    // the one at about 0.6 counts.
    taps(behind.object());
    waits(0.3);
    taps(behind.object());
    EXPECT_EQ(heard, 4) << "many tap twice as slowly as that";
    waits(0.3);
    taps(behind.object());
    EXPECT_EQ(heard, 5) << "by now he has seen what lies there";
}

TEST_F(Widgets, AFingerRollsAListAndStopsIt) {
    auto& list = widget<ScrollArea>("<List stack='down 0'><PlainButton text='' repeat='100'/></List>");
    int heard = 0;
    for (auto* row : list.object().below<Button>()) row->onClick = [&] { ++heard; };
    // Drags over three frames with the given number of movements in each and returns how far the
    // list has scrolled 0.3 after lifting. From 300 to 1500 with one movement a frame, the finger
    // is at 700, 1100 and 1500.
    const auto flicks = [&](float from, float to, int movementsEachFrame) {
        const float& place = list.object().arrangement.scrolled.y;
        const float before = place;
        phone.input->touch(Touch::Began, {540, from});
        for (int i = 1, all = 3 * movementsEachFrame; i <= all; ++i) {
            phone.input->touch(Touch::Moved,
                               {540, from + (to - from) * static_cast<float>(i) / static_cast<float>(all)});
            if (i % movementsEachFrame == 0) waits(0.05);
        }
        phone.input->touch(Touch::Ended, {540, to});
        waits(0.3);
        return place - before;
    };
    const auto tapsARow = [&] {
        phone.input->touch(Touch::Began, {540, 900});
        phone.input->touch(Touch::Ended, {540, 900});
        waits(0.4);
        return std::exchange(heard, 0);
    };
    const float far = flicks(300, 1500, 1);
    // The finger itself travels 1200, so more than 2000 shows that the list rolls on after it is
    // lifted.
    EXPECT_GT(far, 2000);
    EXPECT_EQ(tapsARow(), 0);
    EXPECT_EQ(tapsARow(), 1) << "now it rests";
    // Now 48 movements instead of 3 over the same three frames: the speed must not depend on how
    // many there are.
    EXPECT_NEAR(flicks(300, 1500, 16), far, 100) << "however often the mouse tells where it is";
    for (int i = 0; i < 4; ++i) flicks(1500, 300, 1);
    EXPECT_EQ(tapsARow(), 1) << "it rests as soon as it has reached its end";
}

TEST_F(Widgets, SlidersTellEveryValue) {
    auto& slider = widget<UI_Slider>("<ValueSlider maximum='8'/>");
    slider.AddEventListener(listener, "onValue");
    taps(slider.object(), {0.25f, 0.5f});
    EXPECT_EQ(diary.read(), "value2");
    slider.Value(5);
    // Setting the value it already has tells nothing, so 5 is read once.
    slider.Value(5);
    EXPECT_EQ(diary.read(), "value5");
}

TEST_F(Widgets, DropdownsTellTheChosenIndex) {
    auto& choice = widget<UI_Dropdown>("<Choice rect='top 600x116 +0+200'/>");
    choice.AddEventListener(listener, "onChosen");
    choice.SetNewValues({"100", "500", "1000"});
    EXPECT_EQ(choice.Text(), "100");
    taps(choice.object());
    // The Ref goes empty when its object is destroyed, which is how the test sees below that
    // choosing has closed the list.
    const Ref<SceneObject> list = phone.root.find("options");
    ASSERT_TRUE(list);
    taps(*list->child(2));
    EXPECT_EQ(diary.read(), "chosen2");
    EXPECT_EQ(choice.Text(), "1000");
    EXPECT_FALSE(list);
    choice.Value(1);
    EXPECT_EQ(diary.read(), "chosen1");
    choice.SetNewValues({});
    EXPECT_EQ(choice.Text(), "");
}

TEST_F(Widgets, FieldsTellWhatWasTyped) {
    auto& both = shows(
        "<Area><ChatField name='chat' hint='' rect='top *x116'/><ChatField name='next' hint='' "
        "rect='top *x116 +0+300'/><Field name='field' hint='' rect='bottom *x116'/></Area>");
    waits(0.1);
    auto* chat = both.find("chat")->get<UI_StockInputField>();
    int ends = 0;
    // Has to be set before the listener is added, as AddEventListener() calls it at once.
    chat->onEndEdit = [&](auto&) { ++ends; };
    chat->AddEventListener(listener, "onSelected", "onSubmitted");
    EXPECT_EQ(ends, 1) << "told at once, with what is there";
    taps(chat->object());
    types("min ga 🚀la ba");  // what can't be drawn is not taken
    presses(Key::Erase);
    presses(Key::Enter);
    // The rocket is left out and Erase takes the final a, so what arrives ends in "la b".
    EXPECT_EQ(diary.read(), "selected submittedmin ga la b");
    EXPECT_EQ(ends, 2);
    EXPECT_EQ(phone.input->focus(), both.find("next")->get<TextField>()) << "goes on to the field below";

    auto* field = both.find("field")->get<UI_InputField>();
    field->AddEventListener(listener, "onPressed");
    field->AddSubmitListener(listener, "onText");
    taps(field->object());
    field->OnSubmit("from the keyboard");
    EXPECT_EQ(diary.read(), "pressed textfrom the keyboard");
    EXPECT_EQ(field->Text(), "from the keyboard");
}

TEST_F(Widgets, AFormIsFilledFromTheKeyboard) {
    auto& box = widget<HUDBox>(
        "<HUDBox btnEnter='' mainParent='' ignoredObject=''><Dialog title=''><Field name='name' hint=''/><Field "
        "name='password' hint='' "
        "secret='true'/>"
        "<Buttons><PlainButton name='other' text=''/><PrimaryButton name='btnOK' "
        "text=''/></Buttons></Dialog></HUDBox>");
    find("btnOK").get<UI_Button>()->AddEventListener(listener, "onTap");
    box.Show();
    waits(1);
    types("Thida");
    presses(Key::Enter);  // leads to what is still empty
    types("secret");
    // From the last field this goes round to the first, where the text typed before is kept and "
    // Aung" is added at its end. With both fields filled, Enter now presses btnOK.
    presses(Key::Next);
    types(" Aung");
    presses(Key::Enter);
    EXPECT_EQ(diary.read(), "tap-1");
    EXPECT_EQ(find("name").get<TextField>()->text, "Thida Aung");
    EXPECT_EQ(find("password").get<TextField>()->text, "secret");
    waits(0.1);
    types("!");
    // With nothing in focus, Next goes to the first field again, so the second mark lands behind
    // the first.
    phone.input->focusOn(nullptr);
    presses(Key::Next);
    types("!");
    EXPECT_EQ(find("name").get<TextField>()->text, "Thida Aung!!") << "the box is still open: nothing was sent";
}

// One sees what one types, also at the end of a long line.
TEST_F(Widgets, ALongTextStaysInItsField) {
    auto& field = widget<TextField>("<Field hint='' rect='center 600x116'/>");
    // Counts light pixels in the field and beside it, at the same height. The canvas is a quarter
    // of the screen's size, so the field of 600 by 116 covers 150 by 29: x from 60 to 210 and y
    // from about 226 to 254.
    const auto inkBeside = [&] {
        waits(0.05);
        Canvas canvas(270, 480);
        canvas.draw(phone.root);
        int inside = 0, outside = 0;
        for (int y = 226; y < 254; ++y)
            for (int x = 0; x < 270; ++x)
                if ((row(*canvas.surface(), y)[x] & 0xFF) > 150) ++(x > 60 && x < 210 ? inside : outside);
        return std::pair(inside, outside);
    };
    field.set("Shall we play another round?");
    const auto few = inkBeside();
    for (int i = 0; i < 5; ++i) field.set(field.text + " Shall we play another round?");
    const auto many = inkBeside();
    // Six sentences are longer than the field, yet it must still show more than half the ink of
    // one, and nothing may be added outside.
    EXPECT_GT(many.first, few.first / 2);
    EXPECT_EQ(many.second, few.second);
}

TEST_F(Widgets, ALineShowsItsHintWhileItIsEmpty) {
    auto& line = widget<UI_Text>("<UI_Text with='Label'><Area name='txtPlaceHolder' with='Label'/></UI_Text>");
    line.Text("a");
    EXPECT_FALSE(line.txtPlaceHolder->object().active());
    line.Text("");
    EXPECT_TRUE(line.txtPlaceHolder->object().active());
    line.AddEventListener(listener, "onText");
    line.OnSubmit("b");
    EXPECT_EQ(diary.read(), "textb");
    line.AddEventListener(listener, "onNothing");
    line.OnSubmit("c");
    EXPECT_EQ(phone.lines.back(), "Diary has no method onNothing");
}
