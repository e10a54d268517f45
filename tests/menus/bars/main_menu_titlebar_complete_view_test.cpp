/*
 * Checks the trophy counter of the practice title bar by looking at the pictures its digits show.
 * A challenge is played through the practice manager before the bar is made, and later the bar is
 * told new numbers directly.
 */
#include "menus/bars/main_menu_titlebar_complete_view.h"

#include "engine/drawing/texture.h"
#include "menus/star_count.h"
#include "practice/practice_manager.h"
#include "tables/practice_collection_cc.h"
#include "tests/menus/running_app.h"

using CompleteViewBarTest = RunningApp;

// How many of the counter's digits show that one in the look of trophies.
static int countTrophyDigits(const MainMenuTitlebar* bar, int digit)
{
    // Pointers are compared, which relies on sprites of the same picture sharing one texture.
    Texture* picture =
        Sprite::create("StarNumbers/main_image_keycount_" + std::to_string(digit) + ".png")->getTexture();
    return int(std::ranges::count_if(bar->getStarCount()->getChildren(), [&](auto& node) {
        return node->isVisible() && static_cast<Sprite*>(node.get())->getTexture() == picture;
    }));
}

TEST_F(CompleteViewBarTest, CountsOnlyTheTrophiesThatAreNew)
{
    child().dailyInfo.dailyLevel = 5;
    auto* practice = PracticeManager::getInstance();
    practice->loadChallengeInfo();
    practice->setCurrentChallengeId(practice->getCurrentUnit()->id);
    for (int solved : {2, 15}) {
        practice->startChallenge();
        practice->gameCompleted(solved, 15);
    }
    auto* bar = MainMenuTitlebarCompleteView::create();
    bar->setMode(MenuModeEnum::practiceChoice);
    EXPECT_EQ(countTrophyDigits(bar, 1), 1);
    // In the last pass both numbers are 3, so a count of 1 also means that the total isn't drawn
    // in these digits.
    for (int collected = 1; collected <= 3; ++collected) {
        bar->updateTrophy(collected, 3);
        EXPECT_EQ(countTrophyDigits(bar, collected), 1);
    }
}
