/*
 * Plays one free choice level from the main menu to the win and back, checking that the win is
 * marked, the next level is lit and the stars are counted.
 */
#include "menus/free_choice/free_choice_scene.h"

#include "menus/mode_selection_scene3.h"
#include "tests/menus/running_app.h"
#include "tools/play/solver.h"
#include "ui/text/digit_row.h"

using FreeChoiceTest = RunningApp;

TEST_F(FreeChoiceTest, AWinBringsItsMarkTheNextLevelAndStars)
{
    open(ModeSelectionScene3::createScene);
    EXPECT_EQ(tapForScene("#freeChoice"), "FreeChoiceScene");
    tapForScene("#Counting");
    tapForScene("#level2");
    driver->getSolver().solveAll();
    driver->see("#done");
    driver->wait(8);
    EXPECT_EQ(tapForScene("#done"), "FreeChoiceScene");
    EXPECT_TRUE(sees("#mark2"));
    Node* next = driver->see("#level3");
    // The light has no level of its own to ask for, so its place is compared with that of the
    // button.
    EXPECT_EQ(next->getParent()->getChildByName("currentLevel")->getPosition(), next->getPosition());

    driver->pressBack();
    driver->wait(2);
    EXPECT_NE(static_cast<DigitRow*>(driver->see("#stars"))->getString(), "0");
    EXPECT_EQ(tapForScene("#back"), "ModeSelectionScene3");
}
