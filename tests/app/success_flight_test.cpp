/*
 * Follows one flight by the clock, each wait adding to the last. The star arrives between 0.75 and
 * 0.85 seconds, and the indicator updates between 1.4 and 1.6. By then the flight has also removed
 * itself from the scene.
 */
#include "app/success_flight.h"

#include "tests/ui/screen.h"

using SuccessFlightTest = Screen;

TEST_F(SuccessFlightTest, TheBallChangesWhenTheStarHasGone)
{
    struct Progress : ProgressIndicatorCC {
        void update() override { ++updates; }
        void onSolveAnimationCallback() override { ++arrivals; }
        int updates = 0, arrivals = 0;
    };
    auto* progress = put(make<Progress>(), {});
    SuccessFlight::Look look;
    look.star = look.flash = picture(20, 20);
    put(SuccessFlight::create(look, 0, {500, 1400}, progress), {})->setName("flight");

    frames(0.75f);
    EXPECT_EQ(progress->arrivals, 0);
    frames(0.1f);
    EXPECT_EQ(progress->arrivals, 1);
    frames(0.55f);
    EXPECT_EQ(progress->updates, 0);
    frames(0.2f);
    EXPECT_EQ(progress->updates, 1);
    EXPECT_FALSE(scene->getChildByName("flight"));
}
