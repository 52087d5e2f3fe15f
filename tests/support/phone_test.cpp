/*
 * Checks that a phone opens a scene and keeps within about two slices of the stage's clock.
 */
#include "tests/support/Phone.h"

#include <gtest/gtest.h>

#include "engine/engine.h"

TEST(Phone, OpensTheGameAndWaits) {
    Stage stage;
    Phone one(stage), two(stage);
    one.waits(2);
    EXPECT_NEAR(one.does([] { return client().realNow(); }), stage.now(), 0.11);
    EXPECT_TRUE(one.does([] { return client().scene() != nullptr; }));
}
