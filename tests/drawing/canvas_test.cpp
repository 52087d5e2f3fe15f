/*
 * Draws small trees of objects on canvases in memory and checks single pixels, and tests images,
 * sounds, touches and placement on the way. Trees are written as markup, built below client.root
 * and laid out on a screen of 1080 by 1920, which the canvases show at a quarter or a tenth of its
 * size. A canvas remembers what it has drawn and repaints what has changed, so several tests draw
 * the same tree repeatedly or compare with a fresh canvas.
 */
#include "engine/drawing/canvas.h"

#include <gtest/gtest.h>

#include <cstring>

#include "engine/drawing/image.h"
#include "engine/drawing/painting.h"
#include "engine/engine.h"
#include "engine/interface/input.h"
#include "engine/sound/sound.h"

// Drops the top byte, the alpha, so that only the colours are compared.
static std::uint32_t pixelAt(const Canvas& canvas, int x, int y) { return row(*canvas.surface(), y)[x] & 0xFFFFFF; }

// Runs over the size of the first canvas, so the second must be at least as large.
static int differentPixels(const Canvas& a, const Canvas& b) {
    int count = 0;
    for (int y = 0; y < a.surface()->h; ++y)
        for (int x = 0; x < a.surface()->w; ++x) count += pixelAt(a, x, y) != pixelAt(b, x, y);
    return count;
}

// Painting only what has changed must leave the same picture as painting everything.
TEST(Canvas, ChangesLeaveNothingBehind) {
    Client client;
    buildText(client.root, R"(<Area name="scene">
        <Felt/>
        <Panel name="panel" rect="center 600x500"><Area name="text" with="Label" text="Twelve" rect="top *x80"/></Panel>
        <Picture name="card" sprite="Heart_Ace" rect="center 200x280" rotation="20"/>
        <Picture name="veil" sprite="veil" rect="fill" active="false"/>
    </Area>)");
    Canvas canvas(270, 480);
    canvas.draw(client.root);
    // draw() tells which parts it has painted: the second time nothing has changed, and the answer
    // is empty.
    EXPECT_TRUE(canvas.draw(client.root).empty());

    auto& card = *client.root.find("card");
    const std::function<void()> changes[]{
        [&] { client.root.find("text")->get<Label>()->text = "Thirteen"; },
        [&] {
            card.rect.position = {180, -250};
        },
        [&] { card.rotation = -35; },
        [&] {
            card.scale = {1.4f, 1.4f};
        },
        [&] { client.root.find("veil")->setActive(true); },
        [&] { card.toFront(); },
        [&] { client.root.find("panel")->clips = true; },
        [&] { setAlpha(card, 0.5f); },
        [&] { card.setActive(false); },
    };
    // The changes add up, each on top of those before, so their order matters: the card comes to
    // the front only after the veil has covered it.
    for (auto& change : changes) {
        change();
        // Change 6 makes the panel clip. Its text lies within it, so this one may leave nothing to
        // paint.
        EXPECT_FALSE(canvas.draw(client.root).empty() && &change != &changes[6]);
        canvas.draw(client.root);  // what has just changed its size is drawn anew when it rests
        Canvas fresh(270, 480);
        fresh.draw(client.root);
        EXPECT_EQ(differentPixels(canvas, fresh), 0) << "after change " << &change - changes;
    }
}

TEST(Canvas, GroupsFadeAndClipsCut) {
    Client client;
    buildText(client.root, R"(<Area name="scene">
        <Area name="group" with="CanvasGroup" alpha="0.5" rect="left 540x1920" clips="true">
            <Picture sprite="track-full" colour="#ff0000" rect="fill -100 -400"/>
        </Area>
    </Area>)");
    Canvas canvas(270, 480);
    canvas.draw(client.root);
    // Half of full red is about 127; 100 to 130 is let through.
    EXPECT_NEAR(static_cast<int>(pixelAt(canvas, 60, 240) >> 16), 115, 15);
    // Without the clip the picture would reach 400 beyond the group's edge at 540, to 940 or pixel
    // 235. Pixel 200 is black only because it is cut off.
    EXPECT_EQ(pixelAt(canvas, 200, 240), 0u);
}

// However much people write.
TEST(Canvas, ATextKeepsToItsPlace) {
    // The syllables have no spaces between them, so a line cannot count on finding one to break
    // at.
    std::string words, syllables;
    for (int i = 0; i < 60; ++i) words += "word ", syllables += "မင်း";
    for (auto& text : {words, syllables})
        for (const bool wraps : {false, true}) {
            Client client;
            auto& label = *buildText(client.root, "<Text text='' rect='center 540x240'/>").get<Label>();
            label.text = text;
            label.wrap = wraps;
            Canvas canvas(270, 480);
            canvas.draw(client.root);
            // The label of 540 by 240 takes pixels 67 to 203 across and 210 to 270 down; the
            // limits below add a few for soft edges. Counting the inside too keeps an empty
            // picture from passing.
            int inside = 0, outside = 0;
            for (int y = 0; y < 480; ++y)
                for (int x = 0; x < 270; ++x)
                    if (pixelAt(canvas, x, y)) ++(x > 60 && x < 210 && y > 205 && y < 275 ? inside : outside);
            EXPECT_GT(inside, 200);
            EXPECT_EQ(outside, 0) << text.substr(0, 12) << (wraps ? " in lines" : "");
        }
}

TEST(Canvas, WhatIsOffIsDimmed) {
    Client client;
    buildText(client.root, "<PrimaryButton text='Buy' rect='fill'/>");
    Canvas on(270, 480), off(270, 480);
    on.draw(client.root);
    client.root.below<Button>()[0]->interactable = false;
    off.draw(client.root);
    EXPECT_LT(pixelAt(off, 20, 200) >> 16, (pixelAt(on, 20, 200) >> 16) * 2 / 3);
}

TEST(Canvas, APictureInAButtonIsTheButton) {
    Client client;
    auto& button = buildText(client.root, R"(<Area name="button" with="Button" rect="center 200x200">
        <Picture name="icon" sprite="coin" rect="fill 20"/>
    </Area>)");
    // The touch meets the icon, but the answer is the button around it. Once a group switches the
    // button off, nothing is touched at all.
    EXPECT_EQ(touchedAt(client.root, {540, 960}), &button);
    button.add<CanvasGroup>().interactable = false;
    EXPECT_EQ(touchedAt(client.root, {540, 960}), nullptr);
}

TEST(Image, TakesOnlySoundPicturesOfASensibleSize) {
    const Image small(3, 2, {0xFF102030, 0x80FFFFFF, 0, 1, 2, 0xFFFFFFFF});
    const auto file = small.png();
    const auto back = Image::decode(file);
    ASSERT_TRUE(back);
    EXPECT_EQ(back->width(), 3);
    EXPECT_EQ(back->pixels()[0], 0xFF102030u);
    EXPECT_EQ(Image::decode(file), back) << "seen twice, it is there once";

    // A PNG keeps its width in bytes 16 to 19, highest first, so 0x7F in byte 18 turns 3 into
    // 0x7F03.
    auto huge = file;
    huge[18] = '\x7F';  // claims to be 32,515 pixels wide
    EXPECT_FALSE(Image::decode(huge));
    EXPECT_FALSE(Image::decode(file.substr(0, 30)));
    EXPECT_FALSE(Image::decode("<html>No such picture, but a page that says so</html>"));
    EXPECT_FALSE(Image::decode(""));

    // A GIF file of one black pixel; its frame may not be larger than its screen.
    std::string gif("GIF89a\1\0\1\0\x80\0\0\0\0\0\xFF\xFF\xFF,\0\0\0\0\1\0\1\0\0\2\2\x44\1\0;", 35);
    ASSERT_TRUE(Image::decode(gif));
    // The high byte of the frame's width: 1 becomes 0x7F01, or 32513, on a screen that is 1 wide.
    gif[25] = '\x7F';
    EXPECT_FALSE(Image::decode(gif));
}

TEST(Sound, ClipsHaveTheirLength) {
    EXPECT_NEAR(Sound::length("SFX_CardDistribute"), 0.16, 0.01);
    EXPECT_EQ(Sound::length("no such clip"), 0);
}

TEST(Placement, ARowCanBeAsHighAsItsHighestPart) {
    Client client;
    buildText(client.root, R"(<Area name="row" rect="center 500xfit" stack="right 20" padding="10">
        <Area rect="left 100x100"/>
        <Area name="text" rect="top *xfit" stack="down 0"><Area rect="top *x70"/><Area rect="top *x80"/></Area>
    </Area>)");
    // The text is 70 + 80 = 150 high and outdoes the 100 of its neighbour; the padding adds 10
    // above and 10 below.
    EXPECT_EQ(placeOf(*client.root.find("row")).box.h, 70 + 80 + 20);
    // What is left of 500 after the padding on both sides, the neighbour of 100 and the gap of 20.
    EXPECT_EQ(placeOf(*client.root.find("text")).box.w, 500 - 20 - 100 - 20);
}

TEST(Placement, APlateCanBeAsHighAsItsContent) {
    Client client;
    buildText(client.root, R"(<Area name="plate" rect="center 400xfit" stack="down 0" padding="0 0 40 0">
        <Area name="head" rect="top *x100"/>
        <Area name="content" rect="fill 0 40" stack="down 20"><Area rect="top *x50"/><Area name="last" rect="top *x60"/></Area>
    </Area>)");
    // The head, then the content of 50 + 20 + 60, then the padding of 40 below: 270.
    EXPECT_EQ(placeOf(*client.root.find("plate")).box.h, 100 + 50 + 20 + 60 + 40);
    // The content is inset by 40 on the left and on the right.
    EXPECT_EQ(placeOf(*client.root.find("content")).box.w, 320);
    EXPECT_EQ(placeOf(*client.root.find("last")).box.y, 0);
}

// A body to wrap pictures around: grey and opaque in its upper half, while the lower half is left
// as makeSurface() gives it.
class Ball : public Painting {
public:
    Surface paint(int width, int height) override {
        auto ball = makeSurface(width, height);
        for (int y = 0; y < height / 2; ++y) std::fill_n(row(*ball, y), width, 0xFF808080);
        return ball;
    }
};
SCRIPT(Ball, Painting)

TEST(Canvas, APictureIsWrappedAroundABody) {
    Client client;
    buildText(client.root, "<Area><Ball with='Picture' rect='fill'/></Area>");
    Canvas canvas(108, 192);
    canvas.draw(client.root);
    EXPECT_EQ(pixelAt(canvas, 50, 50), 0x808080u);
    client.root.find("Ball")->get<Picture>()->image =
        std::make_shared<Image>(1, 1, std::vector<std::uint32_t>{0xFFFF0000});
    canvas.draw(client.root);
    // The picture is multiplied by the shade of the body: full red, 0xFF, under the grey 0x80
    // gives 0x80. Where the body has nothing, the picture does not show either.
    EXPECT_EQ(pixelAt(canvas, 50, 50), 0x800000u);
    EXPECT_EQ(pixelAt(canvas, 50, 150), 0u);
}

// Each in the place in memory that the one before has left.
TEST(Canvas, AFaceIsNotTakenForAnEarlierOne) {
    Client client;
    buildText(client.root, "<Area><Picture name='face' round='true' rect='fill'/></Area>");
    auto& face = *client.root.find("face")->get<Picture>();
    Canvas canvas(108, 192);
    for (const std::uint32_t colour : {0xFF0000u, 0x0000FFu}) {
        // Lets go of the old image before the new one is made, so that the new one can get the
        // same address. A drawing remembered by address alone would then show red where blue is
        // due.
        face.image.reset();
        face.image = std::make_shared<Image>(1, 1, std::vector<std::uint32_t>{0xFF000000 | colour});
        for (int frame = 0; frame < 1100; ++frame) canvas.draw(client.root);  // what is unused for long is let go
        EXPECT_EQ(pixelAt(canvas, 54, 96), colour);
    }
}
