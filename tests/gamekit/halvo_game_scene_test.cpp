#include "gamekit/halvo_game_scene.h"

#include "app/halvo_game_controller.h"
#include "engine/drawing/image.h"
#include "engine/scene/transition.h"
#include "engine/services/audio_engine.h"
#include "engine/widgets/button.h"
#include "gamekit/halvo_game_info_manager.h"
#include "gamekit/progress_indicator.h"
#include "tests/engine/scene/stage.h"
#include "tests/gamekit/game_files.h"
#include "tests/gamekit/plates_game.h"

using namespace HalvoGameCommon;

// The small game on a stage, and an app that notes what the game tells it.
class KitGameTest : public GameFiles
{
protected:
    KitGameTest()
    {
        packSheet("1\t1\t2\n1\t2\t2\n1\t2\t3\n0\t1\t1\n");
        packSettings("soundPath\tplates/\n");
        pack("voice/en/number/c_002.mp3", makeWave(0.5));
        params->setupDavaDadeOptions({});
        app->onBeginHook = [](int total) { PlatesScene::told += " total" + std::to_string(total); };
        app->onReadyHook = [] { PlatesScene::told += " ready"; };
        app->onSolveHook = [] { PlatesScene::told += " solve"; };
        app->onMissHook = [] { PlatesScene::told += " miss"; };
        games.add<PlatesScene>("Plates");
        director->runScene(Scene::create());
        frame();
    }
    ~KitGameTest() override
    {
        director->reset();
        std::tie(app->onBeginHook, app->onReadyHook, app->onSolveHook, app->onMissHook) = hooksBefore;
    }

    void frame(float seconds = 1 / 60.f)
    {
        Clock::getInstance()->advance(seconds);
        AudioEngine::getInstance()->update();
        director->runFrame(seconds);
    }
    void wait(float seconds)
    {
        for (int frames = int(seconds * 60); frames > 0; --frames) frame();
    }
    PlatesScene* start(const std::string& level)
    {
        Scene* scene = games.findGameInfo("plates")->createScene(level);
        auto* game = dynamic_cast<PlatesScene*>(scene->getChildren()[0].get());
        director->pushScene(transition::crossFade(0.5f, scene));
        return game;
    }
    void drag(int card)
    {
        finger.press(0, PlatesScene::getCardPlace(card));
        finger.move(0, PlatesScene::kPlate);
        finger.release(0, PlatesScene::kPlate);
    }

    HalvoGameController* app = HalvoGameController::getInstance();
    std::tuple<std::function<void(int)>, std::function<void()>, std::function<void()>, std::function<void()>>
        hooksBefore{app->onBeginHook, app->onReadyHook, app->onSolveHook, app->onMissHook};
    Director* director = Director::getInstance();
    TouchScreen finger;
    HalvoGameInfoManager games;
};

TEST_F(KitGameTest, FromStartToEnd)
{
    auto* game = start("1");
    frame();
    EXPECT_EQ(PlatesScene::told, "init prepare total2");
    wait(0.6f);
    EXPECT_EQ(PlatesScene::told, "init prepare total2 start ready");
    EXPECT_EQ(game->answers, (std::vector<int>{2, 3})) << "no answer twice while there is another";

    PlatesScene::told = "";
    drag(1);
    wait(0.5f);
    drag(2);
    EXPECT_EQ(PlatesScene::told, " miss");
    wait(0.6f);
    EXPECT_EQ(PlatesScene::told, " miss solve ready") << "when the number has been said";
    drag(3);
    EXPECT_EQ(PlatesScene::told, " miss solve ready solve") << "a sound that is missing holds nothing up";
    EXPECT_TRUE(app->completed);
    director->popScene();
    frame();
    EXPECT_EQ(PlatesScene::told, " miss solve ready solve quit");
}

TEST_F(KitGameTest, LeavingEndsItsSounds)
{
    start("1");
    wait(0.6f);
    drag(2);
    PlatesScene::told = "";
    director->popScene();
    wait(1);
    EXPECT_EQ(PlatesScene::told, " quit");
}

TEST_F(KitGameTest, TheTutorialAllowsOneThing)
{
    start("0");
    wait(0.6f);
    PlatesScene::told = "";
    drag(2);
    EXPECT_EQ(PlatesScene::told, "");
    drag(1);
    EXPECT_EQ(PlatesScene::told, " solve");
}

TEST_F(KitGameTest, SkipButtonForDevelopers)
{
    int skipped = 0;
    auto* game = start("1");
    EXPECT_FALSE(game->addSkipButton({}));
    params->debugEnabled = true;
    game->addSkipButton([&] { ++skipped; });
    wait(0.6f);
    Vec2 place = game->getChildByName("nSkipBtn")->getBoundingBox().center();
    finger.press(0, place), finger.release(0, place);
    EXPECT_EQ(skipped, 1);
}

TEST_F(KitGameTest, ShowsItsProgressWhereTheAppDoesNot)
{
    for (std::string look : {"before", "doing", "complete"})
        TextureCache::getInstance()->add(Image::create(35, 34),
                                         "Menu/Titlebar/ingame_image_topbar_progress_" + look + ".png");
    app->onBeginHook = nullptr;
    app->onReadyHook = app->onSolveHook = nullptr;
    auto* game = start("1");
    wait(0.6f);
    auto* bar = game->getChildren().back().get();
    ASSERT_EQ(bar->getChildrenCount(), 2);
    EXPECT_EQ(bar->getChildByName("#back")->getPosition(), Vec2(12, 1524));
    auto* balls = dynamic_cast<ProgressIndicator*>(bar->getChildren()[1].get());
    ASSERT_TRUE(balls);
    EXPECT_FLOAT_EQ(balls->getContentSize().width, 2 * 35 + 8);
    auto getLook = [balls](size_t i) { return dynamic_cast<Sprite*>(balls->getChildren()[i].get())->getTexture(); };
    auto *current = getLook(0), *future = getLook(1);
    EXPECT_NE(current, future);
    drag(2);
    wait(2.2f);
    EXPECT_EQ(getLook(1), current);
    EXPECT_NE(getLook(0), current);
    EXPECT_NE(getLook(0), future);
}
