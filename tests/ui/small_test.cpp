/*
 * Tries small helpers one by one: the message bus, shapes of screens, line breaks, bodies that
 * ignore each other, resource names and the packing of a grid. The tests do not build on one
 * another. Those that need objects on a screen run on the Screen fixture, the Utility ones without
 * it.
 */
#include "client/ui/BaseGridParams.h"
#include "client/ui/MenuResources.h"
#include "client/ui/Messenger.h"
#include "client/ui/Utility.h"
#include "engine/physics/Space.h"
#include "tests/ui/Screen.h"

class BusListener : public Script {
public:
    void onA(bool) { heard += 'a'; }
    // Changes the list for "Key" in the middle of an Invoke() on it, to show that the call goes to
    // those who were listening when it began.
    void onB(bool) {
        heard += 'b';
        Messenger<bool>::RemoveListener("Key", {this, &BusListener::onC});
        Messenger<bool>::AddListener("Key", {this, &BusListener::onA});
    }
    void onC(bool) { heard += 'c'; }
    std::string heard;
};
SCRIPT(BusListener, Script)

using Bus = Screen;

TEST_F(Bus, CallsWhoListensNow) {
    auto& l = shows<BusListener>("<BusListener/>");
    Messenger<bool>::AddListener("Key", {&l, &BusListener::onA});
    Messenger<bool>::AddListener("Key", {&l, &BusListener::onA});
    Messenger<bool>::RemoveListener("Key", {&l, &BusListener::onA});
    Messenger<bool>::AddListener("Key", {&l, &BusListener::onB});
    Messenger<bool>::AddListener("Key", {&l, &BusListener::onC});
    // Neither the other spelling nor the other type of message reaches those who listen for a bool
    // under "Key".
    Messenger<bool>::Invoke("key", true);
    Messenger<int>::Invoke("Key", 1);
    EXPECT_EQ(l.heard, "");
    Messenger<bool>::Invoke("Key", true);
    EXPECT_EQ(l.heard, "abc") << "who leaves meanwhile is still called, who joins is not";
    // Twice, for the entry left from above and the one onB added; onC is gone already, so onB is
    // the last.
    for (int i = 0; i < 2; ++i) Messenger<bool>::RemoveListener("Key", {&l, &BusListener::onA});
    EXPECT_TRUE(Messenger<bool>::HasListener("Key"));
    Messenger<bool>::RemoveListener("Key", {&l, &BusListener::onB});
    EXPECT_FALSE(Messenger<bool>::HasListener("Key"));
}

TEST(Utility, KnowsTheShapesOfScreens) {
    const struct {
        int width, height, shape;
    } cases[] = {{1080, 1920, 1}, {1200, 1920, 0}, {1024, 768, 3}, {768, 1024, 1}, {1366, 768, 1}, {960, 640, 2}};
    for (auto& c : cases) EXPECT_EQ(Utility::AspectRatioOf(c.width, c.height), c.shape) << c.width;
}

TEST(Utility, WrapsLines) {
    EXPECT_EQ(Utility::lineWrap("abcdefgh", 3, true), "\nabcd\nefg\nh");
    EXPECT_EQ(Utility::lineWrap("abcdefgh", 3, false), "\nabcdefgh");
    EXPECT_EQ(Utility::lineWrap("ab", 3, true), "ab");
    // A cut after three code points would part the last sign from its syllable, so the first line
    // runs to four.
    EXPECT_EQ(Utility::lineWrap("ကစားပွဲ", 3, true), "\nကစား\nပွဲ\n");
}

TEST(Utility, MakesBodiesPassThroughOneAnother) {
    Space space(10);
    const int floor = space.addCube(1, 1), first = space.addCube(1, 1), second = space.addCube(1, 1);
    Utility::MakeCollisionIgnored(space, floor, {second});
    space.hold(floor, {0, 1, 0}, {});
    for (int cube : {first, second}) {
        space.hold(cube, {0, 4, 0}, {});
        space.toss(cube, {}, {});
        for (int i = 0; i < 120; ++i) space.run(1 / 60.f);
        EXPECT_NEAR(space.position(cube).y, cube == first ? 3 : 1, 0.2);
        // Out of the way, so that the next cube meets just the floor one. The first came to rest
        // on it at 1 + 2 = 3; the second falls through and ends level with it at 1.
        space.hold(cube, {8, 1, 8}, {});
    }
}

using Resources = Screen;

TEST_F(Resources, AreKnownByName) {
    shows("<MenuResources/>");
    EXPECT_EQ(MenuResources::Icons[static_cast<std::size_t>(IconType::phone_card)], "icon-phone-card");
    for (auto& icon : MenuResources::Icons) EXPECT_NE(icon, "");
    EXPECT_EQ(MenuResources::LoadObject("", "LoadingBox"), "LoadingBox");
    EXPECT_EQ(MenuResources::LoadObject("icon-", "nothing"), "");
    EXPECT_EQ(phone.lines.back(), "nothing : Not Loaded");
}

using Grid = Screen;

TEST_F(Grid, PacksItsCellsInTheHighestFreePlace) {
    auto& group = shows("<Area rect='center 300x600'><Area/><Area/><Area/><Area/></Area>");
    std::vector<BaseGridParams::BasicModel> cells(4);
    for (auto& cell : cells) cell.weight = 1;
    cells[2].weight = 2;
    cells[3].aspectRatio = 0.5f;
    BaseGridParams().Pack(group, cells);
    // The large one takes the corner, the high one stands beside it, and the others fill what is left.
    const Vec2 places[] = {{0, -200}, {100, -200}, {0, 0}, {200, 0}};
    // The large cell takes the width from 0 to 200 and the high one the remaining 100 from x =
    // 200. Both reach 200 down, so the next free row starts at y = -200, with the two small ones
    // at x = 0 and 100.
    for (std::size_t i = 0; i < cells.size(); ++i) EXPECT_EQ(group.child(i)->rect.position, places[i]) << i;
    EXPECT_EQ(group.child(3)->rect.size, (Vec2{100, 200}));
}
