/*
 * Runs SecondStart alone in a Driver and checks that it shows its message and ends after a tap on
 * OK.
 */
#include "app/second_start.h"

#include "tests/app/small_games.h"

TEST(SecondStart, SaysThatTheAppIsOpenAndEnds)
{
    Driver driver(std::make_unique<SecondStart>(), {.language = "en"});
    driver.see("DavaDade is already open in another window. Please go on there.");
    driver.tap("OK");
    driver.wait(0.1f);
    EXPECT_TRUE(driver.isEnded());
}
