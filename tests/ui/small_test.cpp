#include "client/ui/Messenger.h"
#include "client/ui/Utility.h"
#include "tests/ui/Screen.h"

class BusListener : public Script {
public:
    void onA(bool) { heard += 'a'; }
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
    Messenger<bool>::Invoke("key", true);
    Messenger<int>::Invoke("Key", 1);
    EXPECT_EQ(l.heard, "");
    Messenger<bool>::Invoke("Key", true);
    EXPECT_EQ(l.heard, "abc") << "who leaves meanwhile is still called, who joins is not";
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
    EXPECT_EQ(Utility::lineWrap("ကစားပွဲ", 3, true), "\nကစား\nပွဲ\n");
}
