#include "menus/earlier/title_bar_base.h"

#include "app/game_controller.h"
#include "app/vesk_game_scene.h"
#include "tests/ui/screen.h"

class TitleBarTest : public Screen
{
protected:
    struct Game : VeskGameScene {
        // Goes straight to the layer's init, so nothing of a real game is set up.
        bool init() override { return Layer::init(); }
        void prepareNewGameWithLevel(const Json::Value&) override {}
        void handleStart() override {}
        void handlePause() override {}
        void handleResume() override {}
        void handleQuit() override {}
        void onCorrect() override { ++solved; }
        int solved = 0;
    };
};

TEST_F(TitleBarTest, GoesBackAndOn)
{
    GameController::getInstance()->playAreaSize = {2048, 1440};
    auto* next = Scene::create();
    auto* bar = TitleBarBase::create();
    next->addChild(bar);
    director()->pushScene(next);
    frames(0.1f);
    // Both buttons lie 48 below the top of the 1440 high play area.
    Vec2 backAt(30, 1392), nextAt(180, 1392);
    tap(nextAt); // no game yet
    Ref<Game> game = make<Game>();
    bar->gameScene = game;
    tap(nextAt);
    EXPECT_EQ(game->solved, 1);
    tap(backAt);
    frames(0.1f);
    EXPECT_EQ(director()->getRunningScene(), scene);
}
