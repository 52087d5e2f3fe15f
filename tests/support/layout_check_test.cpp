/*
 * Lays out one screen with six mistakes among parts that are in order, and expects stumbles() to
 * report these six and nothing else.
 */
#include <gmock/gmock.h>

#include "engine/drawing/canvas.h"
#include "engine/engine.h"
#include "tests/support/LayoutCheck.h"

using testing::HasSubstr;
using testing::UnorderedElementsAre;

TEST(LayoutCheck, FindsWhatOneStumblesOver) {
    Client client;
    // "small" is half as high as the other buttons. "other" begins 200 beside "one" although both
    // are 300 wide, so 100 overlap. "loose" is moved out by 80 over the left edge.
    buildText(client.root, R"(<Area name="screen">
        <Panel rect="top 1000x600">
            <Area name="good" with="Button" rect="left 300x120"/>
            <Area name="small" with="Button" rect="right 300x60"/>
            <Area name="one" with="Button" rect="bottom 300x120"/>
            <Area name="other" with="Button" rect="bottom 300x120 +200+0"/>
            <Picture name="loose" sprite="coin" rect="left 100x100 -80+200"/>
        </Panel>
        <Area name="long" with="Label" text="Nobody can read this to its end" rect="center 200x60"/>
        <Area name="faint" with="Label" text="Hardly seen" colour="#27352e" rect="bottom 300x60 +0+400"/>
        <Area name="clear" with="Label" text="Well seen" colour="text" rect="bottom 300x60 +0+300"/>
        <Picture name="lost" sprite="no-such-picture" rect="center 100x100 +0-300"/>
    </Area>)");
    Canvas canvas(360, 640);
    // The list has to match exactly, so a report about "good" or "clear" fails the test as well.
    EXPECT_THAT(
        stumbles(client.root, &canvas),
        UnorderedElementsAre(HasSubstr("small: is 300 x 60"), HasSubstr("other: lies over one"),
                             HasSubstr("loose: sticks out"), HasSubstr("long: "),
                             HasSubstr("faint: \"Hardly seen\" stands out"), HasSubstr("lost: there is no picture")));
}
