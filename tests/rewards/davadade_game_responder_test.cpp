#include "rewards/davadade_game_responder.h"

#include <set>

#include "app/vesk_game_info_cc.h"
#include "app/vesk_game_scene.h"
#include "engine/widgets/widget.h"
#include "gamekit/right_answer.h"
#include "menus/progress_indicator_cc.h"
#include "menus/titlebar.h"
#include "net/network_manager_cc.h"
#include "practice/practice_manager.h"
#include "rewards/monster_quiz_complete_scene.h"
#include "tests/rewards/running_game.h"
#include "tools/localserver/stand_in_server.h"
#include "tools/play/finger.h"
#include "tools/play/solver.h"
#include "ui/popups/vesk_alert_view_cc.h"

TEST_F(RunningGame, OffersHelpAfterAWrongAnswer)
{
    start();
    auto* hint = app()->titlebar->getChildByName<Widget>("hint");
    ASSERT_TRUE(hint);
    responder()->onReady();
    EXPECT_FALSE(hint->isTouchEnabled());
    responder()->onMiss();
    EXPECT_TRUE(hint->isTouchEnabled());

    driver->press(driver->getPointOf("#hint"));
    EXPECT_EQ(responder()->gameState->problemStates[0]->hintCount, 1);
    driver->release();
    EXPECT_EQ(responder()->onSolve(), 1);
    EXPECT_FALSE(hint->isTouchEnabled());
    EXPECT_EQ(responder()->onSolve(), -1) << "solved already";
    responder()->onMiss();
    EXPECT_FALSE(hint->isTouchEnabled());
}

TEST_F(RunningGame, ATapOnHelpShowsItLongEnoughToBeSeen)
{
    driver->startGame("DizedaVezod");
    driver->getSolver().solveWrong();
    driver->wait(1);
    auto isShown = [] { return !Finger::findNamed(app()->gameScene, "bubble0"); }; // a sign stands for the bubbles
    driver->tap("#hint");
    driver->wait(1);
    EXPECT_TRUE(isShown());
    driver->wait(1.5f);
    EXPECT_FALSE(isShown());

    Vec2 answer = driver->getPointOf("#bubble0");
    driver->tap("#hint");
    EXPECT_TRUE(isShown());
    driver->tap(answer); // ends the help, which hid the bubbles
    EXPECT_FALSE(isShown());
    driver->tap(answer);
    driver->wait(1);
    const auto& problem = *responder()->gameState->problemStates[0];
    EXPECT_TRUE(problem.solved || problem.missCount == 2);
}

TEST_F(RunningGame, ATapOnHelpIsHeardWhileTheGameIsBusyWithAMiss)
{
    driver->startGame("Counting");
    driver->getSolver().solveWrong();
    driver->tap("#hint");
    const int& hints = responder()->gameState->problemStates[0]->hintCount;
    EXPECT_EQ(hints, 0);
    driver->wait(2);
    EXPECT_EQ(hints, 1);
}

TEST_F(RunningGame, AThumbOnTheWayBackLeavesNoGameThatTheOtherHandPlays)
{
    StandInServer server;
    server.serve();
    NetworkManagerCC::getInstance()->setServerAddress(server.getAddress());
    auto isLeaving = [] { // a practice asks first
        return !app()->getIsInGame() || !Finger::findAll<VeskAlertViewCC>(app()->gameRootScene).empty();
    };
    for (const char* game : {"Counting", "FishTank", "practice_count_to_10", "AIBasicAddSub", "AITimedAddSub",
                             "CubeCount", "leveltest", "LevelFinder"}) {
        SCOPED_TRACE(game);
        driver->startGame(game);
        driver->getSolver().step(); // what covers the bar at first has gone by then
        Vec2 back = driver->getPointOf("#back");
        driver->press(back, 1);
        driver->wait(0.5f);
        driver->tap(back - Vec2(0, 700));
        driver->release(1);
        driver->wait(0.1f);
        EXPECT_FALSE(isLeaving());

        driver->press({100, 100}, 2); // a palm that rests
        driver->wait(0.2f);
        driver->press(back, 1);
        driver->wait(0.2f);
        driver->press(back + Vec2(60, -100), 3);
        driver->release(3);
        driver->release(1);
        driver->wait(0.1f);
        EXPECT_TRUE(isLeaving()) << "a small child's two fingers tap as one";
        driver->release(2);
        driver->goHome();
    }
}

TEST_F(RunningGame, EachWayOfPlayingHasItsResult)
{
    struct Case {
        GameModeEnum mode;
        bool isMonsterGame;
        int stars; // that the game itself brings
    };
    for (auto [mode, isMonsterGame, stars] : {Case{GameModeEnum::freeChoice, false, 2},
                                              {GameModeEnum::daily, false, 2},
                                              {GameModeEnum::practice, false, 2},
                                              {GameModeEnum::parents, false, 2},
                                              {GameModeEnum::mission, true, 0},
                                              {GameModeEnum::levelFinder, false, 0}}) {
        SCOPED_TRACE("mode " + std::to_string(int(mode)));
        start(4);
        VeskGameInfoCC* game = app()->currentGameInfo;
        app()->setCurrentGameMode(mode);
        game->isMonsterGame = isMonsterGame;
        const float& played = UserManagerCC::getInstance()->getCurrentUserInfo()->user.playingTime;
        float playedBefore = played;
        int before = getStars();
        driver->wait(5);
        solve();
        solve(1);
        solve(0, 1);
        solve();
        responder()->onGameComplete();
        EXPECT_EQ(getStars() - before, stars);
        EXPECT_GE(played - playedBefore, 5);
        driver->wait(3);
        driver->tap("#done");
        EXPECT_FALSE(app()->isInGame);
        game->isMonsterGame = false;
        driver->wait(2);
    }
}

TEST_F(RunningGame, IsWonThoughItsLastPraiseIsCutShort)
{
    start(2);
    responder()->onReady();
    HalvoGameCommon::keepRightAnswer();
    responder()->onPause();
    EXPECT_EQ(getStars(), 0) << "one more to solve";
    responder()->onSolve();
    responder()->onReady();
    HalvoGameCommon::keepRightAnswer();
    responder()->onPause();
    EXPECT_EQ(getStars(), 2);
    std::set<Texture*> looks;
    for (auto* ball : Finger::findAll<ImageView>(app()->titlebar->getProgressIndicator()))
        looks.insert(dynamic_cast<NineSlice*>(ball->getRenderer())->getSpriteFrame()->getTexture());
    EXPECT_EQ(looks.size(), 1u) << "both are solved";

    responder()->onResume();
    responder()->onSolve();
    responder()->onGameComplete();
    EXPECT_EQ(getStars(), 2);
    driver->see("#done");
}

TEST_F(RunningGame, AnotherGameDoesntEndAQuizThatWasLeft)
{
    start(1);
    PracticeManager::getInstance()->setCurrentChallengeId("practice_count_to_10");
    PracticeManager::getInstance()->startChallenge();
    app()->setCurrentGameMode(GameModeEnum::parents);
    solve();
    responder()->onGameComplete();
    EXPECT_EQ(UserManagerCC::getInstance()->getNumTrophy(), 0);
}

TEST_F(RunningGame, AnAdaptivePracticePaysNoStarsForItsProblems)
{
    start(1);
    app()->setCurrentGameMode(GameModeEnum::aiPractice);
    int before = getStars();
    solve();
    responder()->onGameComplete();
    EXPECT_EQ(getStars(), before);
    driver->see("#confirm");
}

TEST_F(RunningGame, NothingComesAfterAGameThatWasLeft)
{
    start();
    driver->tap("#back");
    responder()->onGameComplete();
    EXPECT_EQ(getStars(), 0);
    driver->see("#TitleScene3");
}
