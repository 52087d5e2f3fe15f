/*
 * Checks animations, scrolling by finger, the announcing of touches and mouse, and sound, by
 * letting time pass and comparing what has happened by then. Small scripts and a sound output made
 * for the tests add to a text when they are called, so a comparison shows which calls came, in
 * what order and how often. Where a test goes on in steps, std::exchange empties that text as it
 * reads it, so the next expectation starts afresh.
 */
#include "client/core/PlayerProfile.h"
#include "client/ui/AnimatedObject.h"
#include "client/ui/GameResources.h"
#include "client/ui/InputManager.h"
#include "client/ui/InputManager3D.h"
#include "client/ui/ItemAnimator.h"
#include "client/ui/Messenger.h"
#include "client/ui/ScrollView_Place.h"
#include "client/ui/ScrollviewController.h"
#include "client/ui/SoundManager.h"
#include "engine/sound/sound.h"
#include "engine/storage/settings.h"
#include "tests/ui/Screen.h"

// What moves, what is heard, and what a finger does beside the widgets.

class Motion : public Screen {};

TEST_F(Motion, ElementsComeAndGoInTheirTimes) {
    auto& fading = shows<ItemAnimator>("<ItemAnimator animationType='Alpha' with='CanvasGroup'/>");
    auto& sliding = shows<ItemAnimator>("<ItemAnimator endPos='0 100'/>");
    auto& growing = shows<ItemAnimator>("<ItemAnimator animationType='ScaleAndFade' with='CanvasGroup'/>");
    const auto all = {&fading, &sliding, &growing};
    const auto alpha = [](auto& a) { return a.canvasGroup->alpha; };
    waits(0.05);
    // The second round starts from what the first one left, faded out and slid back, so it fails
    // if hiding leaves a state that showing can't undo.
    for (int round = 0; round < 2; ++round) {
        for (auto* a : all) a->ShowAnimations();
        waits(0.55);
        EXPECT_EQ(alpha(fading), 1);
        EXPECT_EQ(sliding.object().rect.position.y, 100);
        EXPECT_EQ(growing.object().scale, (Vec2{1, 1}));
        EXPECT_EQ(alpha(growing), 1) << "seen again after it has faded out";
        for (auto* a : all) a->HideAnimations();
        // Two looks bracket the times of hiding: after 0.35 the slide is home while the fade is
        // still to be seen, and after 0.35 + 0.25 = 0.6 both fades have ended.
        waits(0.35);
        EXPECT_EQ(sliding.object().rect.position.y, 0);
        EXPECT_GT(alpha(fading), 0);
        waits(0.25);
        EXPECT_EQ(alpha(fading), 0);
        EXPECT_EQ(alpha(growing), 0);
    }
}

TEST_F(Motion, ThingsPopInAndOutAgain) {
    auto& thing = shows<AnimatedObject>("<AnimatedObject/>");
    thing.HideInstant();
    // The 2 is how long it is there before it shrinks: the looks come at 0.55, at 0.55 + 1.4 =
    // 1.95, just before that time, and at 2.55, when it has gone.
    thing.ScaleAndHide(2);
    waits(0.55);
    EXPECT_EQ(thing.object().scale.x, 1);
    waits(1.4);
    EXPECT_EQ(thing.object().scale.x, 1);
    waits(0.6);
    EXPECT_EQ(thing.object().scale.x, 0);
}

class PulledPage : public Script {
public:
    void OnNextPageFromScrollbar() { told += 'n'; }
    void OnRefreshFromScrollbar() { told += 'r'; }
    std::string told;
};
// The controller is handed the page's object and knows nothing of its type, so the two methods are
// listed here to be found by name.
SCRIPT(PulledPage, Script, OnNextPageFromScrollbar, OnRefreshFromScrollbar)

TEST_F(Motion, APullBeyondTheEndAsksForMoreOnce) {
    auto& page = shows<PulledPage>("<PulledPage/>");
    auto& control = shows<ScrollviewController>(
        "<ScrollviewController><Area name='contents' rect='center 100x400'/></ScrollviewController>");
    control.CalculateHeight(&page.object());
    const struct {
        float y;
        const char* told;
    } pulls[] = {{1100, ""}, {1200, "n"}, {0, ""}, {-1001, "r"}, {0, ""}};
    // Moves the contents directly, without a finger. Each place is held for 1.5, so a controller
    // that asked again while the pull lasts would give "nn" instead of "n". The returns to 0 must
    // tell nothing themselves.
    for (auto& pull : pulls) {
        control.contents->rect.position.y = pull.y;
        waits(1.5);
        EXPECT_EQ(std::exchange(page.told, ""), pull.told) << pull.y;
    }
    control.bCompleted = true;
    control.contents->rect.position.y = 1200;
    waits(1);
    EXPECT_EQ(page.told, "");
}

TEST_F(Motion, AListTellsHowFarItIsPulled) {
    auto& page = shows<PulledPage>("<PulledPage/>");
    auto& control = shows<ScrollviewController>(
        "<ScrollviewController rect='center 400x800'>"
        "<ScrollArea name='contents' rect='fill' stack='down 0'><Area rect='top *x1600'/></ScrollArea>"
        "</ScrollviewController>");
    control.CalculateHeight(&page.object());
    waits(0.05);
    const Vec2 from = placeOf(control.object()).centre();
    // Drags from the middle in ten steps, so a pull of -400 is at -200 after the fifth, then holds
    // the finger there before lifting it. The last wait lets the list come to rest, as the next
    // pull starts from where this one leaves it.
    const auto pulls = [&](float distance) {
        phone.input->touch(Touch::Began, from);
        for (int i = 1; i <= 10; ++i) {
            phone.input->touch(Touch::Moved, from + Vec2(0, distance * i / 10));
            waits(0.05);
        }
        waits(1);
        phone.input->touch(Touch::Ended, from + Vec2(0, distance));
        waits(2);
        return std::exchange(page.told, "");
    };
    EXPECT_EQ(pulls(-400), "r") << "down, at the top";
    EXPECT_EQ(pulls(300), "") << "within the list";
    // The contents are 1600 high in a view of 800, which leaves 800 to scroll; 300 from the pull
    // before and 1000 now make 1300, well past the end.
    EXPECT_EQ(pulls(1000), "n") << "up, beyond the end";
}

TEST_F(Motion, VenuesTurnUnderAFinger) {
    auto& venues = shows<ScrollView_Place>("<ScrollView_Place rect='center 1000x400'/>");
    venues.UpdateData({{"One"}, {"Two"}, {"Three"}});
    waits(0.1);
    // Gives the index of the active cell within 1 of the middle, or -1 when there is none, as
    // during a drag. Inactive cells are passed over but still counted, so the index is that of the
    // child.
    const auto inTheMiddle = [&] {
        for (int i = 0; auto& cell : venues.object().children()) {
            if (cell->active() && std::abs(cell->rect.position.x) < 1) return i;
            ++i;
        }
        return -1;
    };
    EXPECT_EQ(inTheMiddle(), 0);
    const Vec2 from = placeOf(venues.object()).centre();
    phone.input->touch(Touch::Began, from);
    waits(0.05);
    phone.input->touch(Touch::Moved, from - Vec2(300, 0));  // a little more than from one to the next
    waits(0.05);
    EXPECT_EQ(inTheMiddle(), -1);
    phone.input->touch(Touch::Ended, from - Vec2(300, 0));
    waits(0.5);
    EXPECT_EQ(inTheMiddle(), 1);
}

class Touches : public Script {
public:
    void enabled() override {
        for (auto* key : {"ClickedOnScreen", "ClickOnEmptyArea", "CancelledOnScreen"})
            Messenger<TouchInfo>::AddListener(key, {this, &Touches::onTouch});
    }
    void disabled() override {
        for (auto* key : {"ClickedOnScreen", "ClickOnEmptyArea", "CancelledOnScreen"})
            Messenger<TouchInfo>::RemoveListener(key, {this, &Touches::onTouch});
    }
    void onTouch(const TouchInfo& touch) { fingers += std::to_string(touch.touchIndex); }
    std::string fingers;
};
SCRIPT(Touches, Script)

TEST_F(Motion, FingersAreAnnounced) {
    shows("<InputManager/>");
    auto& touches = shows<Touches>("<Touches/>");
    auto& button = shows("<Area tag='UI' with='Picture' rect='top 200x200'/>");
    waits(0.05);
    phone.input->touch(Touch::Began, {10, 10}, 3);
    waits(0.05);
    EXPECT_EQ(std::exchange(touches.fingers, ""), "33") << "on the screen, and beside everything";
    phone.input->touch(Touch::Began, placeOf(button).centre(), 4);
    phone.input->touch(Touch::Began, {20, 20}, 5);
    waits(0.05);
    EXPECT_EQ(std::exchange(touches.fingers, ""), "4") << "what begins on the interface ends the look at this frame";
    phone.input->touch(Touch::Ended, {10, 10}, 3);
    phone.input->touch(Touch::Cancelled, {20, 20}, 5);
    waits(0.05);
    // Two announcements and not a finger 30: one carries index 3, the other index 0 and not the 5
    // of the cancelled touch.
    EXPECT_EQ(touches.fingers, "30");
}

class Mouse : public Script {
public:
    void ClickedOnObject3D() { told += "clicked "; }
    void HoldOnObject3D() { told += "held "; }
    void ExitOnObject3D() { told += "left "; }
    void onRight(const TouchInfo3D& at) { told += "right " + std::to_string(static_cast<int>(at.touchPos.x)) + " "; }
    void onHold(Vec2) { told += "down "; }
    void enabled() override {
        Messenger<TouchInfo3D>::AddListener("RightClickedOnScreen3D", {this, &Mouse::onRight});
        Messenger<Vec2>::AddListener("HoldOnScreen3D", {this, &Mouse::onHold});
    }
    // The test switches the manager off, and this script drives its mouse part instead, once a
    // frame.
    void eachFrame() override { the<InputManager3D>().eachFrameOfMouse(); }
    std::string told;
};
SCRIPT(Mouse, Script, ClickedOnObject3D, HoldOnObject3D, ExitOnObject3D)

TEST_F(Motion, AMouseHoldsThingsAndHasAnotherButton) {
    shows<InputManager3D>("<InputManager3D/>").on = false;
    auto& thing = shows<Mouse>("<Mouse with='Picture Touchable' rect='center 100x100'/>");
    waits(0.05);
    phone.input->rightClick({7, 8});
    phone.input->touch(Touch::Began, placeOf(thing.object()).centre());
    waits(0.05);
    EXPECT_EQ(std::exchange(thing.told, ""), "right 7 clicked held down ");
    phone.input->touch(Touch::Moved, {1, 1});
    waits(0.05);
    EXPECT_EQ(std::exchange(thing.told, ""), "left down ");
    phone.input->touch(Touch::Ended, {1, 1});
    waits(0.05);
    EXPECT_EQ(thing.told, "");
}

class HeardSound : public Sound {
public:
    void play(const std::string& clip, float volume) override {
        // For 0.5 to_string() gives "0.500000", of which the first three characters are kept.
        heard += clip + " " + std::to_string(volume).substr(0, 3);
    }
    void pauseMusic(bool on) override { paused = on; }
    void setMusicVolume(float v) override { music = v; }
    std::string heard;
    bool paused = false;
    float music = -1;
};

TEST_F(Motion, EffectsAndMusicFollowTheSettings) {
    phone.settings = std::make_unique<Settings>("", false);
    PlayerProfile::VolumeSFX = 0.5f;
    PlayerProfile::VolumeMusic = 0.3f;
    auto sound = std::make_unique<HeardSound>();
    // The phone takes ownership below, but moving the pointer leaves the object where it is, so
    // this reference holds as long as phone.sound keeps it. The sound must be in place before
    // SoundManager is shown, which sets the music volume at once.
    auto& ears = *sound;
    phone.sound = std::move(sound);
    shows("<GameResources/>");
    auto& player = shows<SoundManager>("<SoundManager/>");
    EXPECT_EQ(ears.music, 0.3f);
    player.PlaySFX(SFXType::SFX_Shuffle);
    EXPECT_EQ(std::exchange(ears.heard, ""), "SFX_Shuffle 0.5");
    player.PlaySFX(SFXType::Max);
    EXPECT_FALSE(player.PlayAudioClip(""));
    PlayerProfile::MuteSFX = true;
    player.PlaySFX(SFXType::SFX_Won);
    // Read once for three silent calls: Max, which is no effect to play, the clip without a name,
    // and the effect while muted.
    EXPECT_EQ(ears.heard, "");
    Messenger<float>::Invoke("OnMusicVolumeChanged", 0);
    EXPECT_EQ(ears.music, 0);
    EXPECT_FALSE(ears.paused);
    PlayerProfile::MuteMusic = true;
    Messenger<bool>::Invoke("ChangeMusic", false);
    EXPECT_TRUE(ears.paused);
}
