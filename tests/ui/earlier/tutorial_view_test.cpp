#include "ui/earlier/tutorial_view.h"

#include "tests/ui/app_screen.h"

using TutorialViewTest = AppScreen;

TEST_F(TutorialViewTest, PicturesTakeTurns)
{
    for (auto& [game, taps] : {std::pair("Counting", 2), {"Tallies", 1}, {"counting", 0}}) {
        Ref<TutorialView> view = TutorialView::create();
        EXPECT_EQ(view->setupTutorial(game), taps > 0);
        scene->addChild(view);
        for (int i = 0; i < taps; ++i) {
            frames(0.5f);
            EXPECT_TRUE(view->getParent()) << game;
            tap({1000, 500});
            tap({1000, 500}); // during the fade
        }
        frames(0.5f);
        EXPECT_FALSE(view->getParent()) << game;
    }
}
