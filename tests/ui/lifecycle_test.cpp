/*
 * Runs a table of short stories about objects, routines, boxes, pooled rows and buttons, and
 * compares the order of events with an expected string. The test scripts below write to one diary
 * through a static pointer, which the test sets before the first story. After each story the scene
 * is emptied, so the next one starts with nothing but the diary.
 */
#include "client/ui/HUDBox.h"
#include "client/ui/ObjectPool.h"
#include "client/ui/PoolObject.h"
#include "tests/ui/Diary.h"
#include "tests/ui/Screen.h"

// What happens to the things of a scene, and when. Each case writes a diary.

static thread_local Diary* diary;

// Writes each hook as the object's name, a dot and the event, so that "b.started" tells both who
// and when.
class Hooked : public Script {
public:
    void created() override { tell("created"); }
    void enabled() override { tell("enabled"); }
    void started() override { tell("started"); }
    void disabled() override { tell("disabled"); }
    void destroyed() override { tell("destroyed"); }
    Routine endsItself() {
        co_await seconds(0.1);
        diary->note("before");
        object().destroy();
        // destroy returns to the routine, which gets as far as this wait and is not resumed. An
        // "after" in the diary would mean it had outlived its owner.
        co_await nextFrame();
        diary->note("after");
    }

private:
    void tell(const char* what) { diary->note(object().name, ".", what); }
};
SCRIPT(Hooked, Script)

class TestBox : public HUDBox {
public:
    void onShowed() override { diary->note("shown"); }
    // The base class has to be called too, since this override replaces its end of the hiding.
    void onHided() override {
        diary->note("hidden");
        HUDBox::onHided();
    }
};
SCRIPT(TestBox, HUDBox)

class TestRow : public PoolObject {
public:
    void Started() override { diary->note("started"); }
};
SCRIPT(TestRow, PoolObject)

struct LifeCycleCase {
    const char* name;
    std::function<void(Screen&)> story;
    const char* expected;
};

static const LifeCycleCase cases[] = {
    {"all are created before the first starts",
     [](Screen& s) {
         // The inactive c gets no hook at first, not even created; its three hooks come together
         // once it is switched on.
         s.shows("<Area name='s'><Hooked name='a'><Hooked name='b'/></Hooked><Hooked name='c' active='false'/></Area>");
         s.waits(0.05);
         s.find("c").setActive(true);
         s.waits(0.05);
     },
     "a.created b.created a.enabled b.enabled a.started b.started c.created c.enabled c.started"},

    {"a component comes and goes",
     [](Screen& s) {
         auto& o = s.shows("<Area name='o'/>");
         const Ref<Hooked> added = &o.add<Hooked>();
         diary->note("added");
         added->destroy();
         // Reads in the same call that destroyed the component, without a frame between. The two
         // words belong to one note, hence "gonegone".
         diary->note(added ? "there" : "gone", o.get<Hooked>() ? "there" : "gone");
         s.waits(0.05);
     },
     "o.created o.enabled added o.disabled o.destroyed gonegone"},

    {"a reference to something destroyed reads as none at once",
     [](Screen& s) {
         auto& o = s.shows("<Area name='o'><Hooked name='inner'/></Area>");
         // Destroying the outer object must empty both references, the child's included. No frame
         // runs in this story, so the diary has no "started".
         const Ref<SceneObject> outer = &o, inner = o.find("inner");
         o.destroy();
         diary->note(outer ? "there" : "gone", inner ? "there" : "gone");
     },
     "inner.created inner.enabled inner.disabled inner.destroyed gonegone"},

    {"a routine that destroys its own owner goes no further",
     [](Screen& s) {
         auto& o = s.shows<Hooked>("<Hooked name='o'/>");
         o.run(o.endsItself());
         s.waits(0.5);
     },
     "o.created o.enabled o.started before o.disabled o.destroyed"},

    {"a box that is shown again while it fades out stays",
     [](Screen& s) {
         // The first "hidden" comes from the box closing itself at its start.
         auto& box = s.shows<TestBox>("<TestBox><Area name='inside'/></TestBox>");
         s.waits(0.6);
         box.Show();
         s.waits(0.6);
         box.Hide();
         s.waits(0.2);
         // Only 0.2 s into the fade. The hiding must be called off, or a second "hidden" would be
         // written and the content switched off.
         box.Show();
         s.waits(0.6);
         diary->note(s.find("inside").active() ? "on" : "off", " alpha", box.canvasGroup->alpha);
     },
     "hidden shown shown on alpha1"},

    {"a row that is given back and taken again in one frame is in use",
     [](Screen& s) {
         auto& pool = s.shows<ObjectPool>("<ObjectPool/>");
         auto& first = pool.Spawn("TestRow");
         s.waits(0.05);
         auto* row = first.get<TestRow>();
         // Asks for the row to be given back in one second, and the next line gives it back at
         // once. The late request must not reach the row's second use, which is why the story then
         // waits two seconds.
         row->run(row->DeSpawn(1));
         row->PoolObject::DeSpawn();
         auto& second = pool.Spawn("TestRow");
         diary->note(&first == &second ? "same" : "other");
         s.waits(2);
         diary->note(second.active() ? "on" : "off");
         pool.Despawn(second);
         // Given back twice, the row may be in the pool only once: the first Spawn below returns
         // it and the second has to return another.
         pool.Despawn(second);
         diary->note(&pool.Spawn("TestRow") == &second ? "same" : "other");
         diary->note(&pool.Spawn("TestRow") == &second ? "same" : "other");
     },
     "started same on same other"},

    {"nothing moves a row on that was given back while it flew",
     [](Screen& s) {
         auto& pool = s.shows<ObjectPool>("<ObjectPool/>");
         auto& row = pool.Spawn("TestRow");
         // Would take the row to 500 and give it back after 1 s. It is given back at 0.5 s and
         // taken again at 7, so a tween left running would move it, turn it or switch it off
         // within the next second.
         row.tweenPosition({500, 0}, 1).then([&] { pool.Despawn(row); });
         row.tweenRotation(90, 1);
         s.waits(0.5);
         pool.Despawn(row);
         pool.Spawn("TestRow", {7, 0});
         s.waits(1);
         diary->note(row.active() ? "on" : "off", " at", row.rect.position.x, " turned", row.rotation);
     },
     "started on at7 turned0"},

    {"of two buttons tapped 0.1 s apart the first is heard, 0.3 s apart both",
     [](Screen& s) {
         s.shows(
             "<Area><PlainButton name='a' text='' btnIndex='1' rect='top 300x116'/>"
             "<PlainButton name='b' text='' btnIndex='2' rect='bottom 300x116'/></Area>");
         for (auto* button : {s.find("a").get<UI_Button>(), s.find("b").get<UI_Button>()})
             button->AddEventListener(diary->object(), "onTap");
         s.waits(0.5);
         s.taps(s.find("a"));
         // taps has already waited 0.05 s, so the second tap comes 0.1 s after the first and is
         // swallowed. Further down 0.05 + 0.25 makes 0.3 s, and both are heard.
         s.waits(0.05);
         s.taps(s.find("b"));
         s.waits(0.5);
         s.taps(s.find("a"));
         s.waits(0.25);
         s.taps(s.find("b"));
     },
     "tap1 tap1 tap2"},
};

using LifeCycle = Screen;

TEST_F(LifeCycle, KeepsItsPromises) {
    diary = &shows<Diary>("<Diary/>");
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        c.story(*this);
        EXPECT_EQ(diary->read(), c.expected);
        for (auto& left : phone.root.childList())
            if (left && left != &diary->object()) left->destroy();
        // Clearing the scene writes entries of its own; the frame lets them finish and the read
        // after it throws them away.
        waits(0.05);
        diary->read();
    }
}
