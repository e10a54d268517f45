/*
 * Plays whole games in the running app and compares what they were told, in order. The driver
 * taps, waits and sends the app to the background; told gathers a word for each call a game hears,
 * takeTold hands these out and starts afresh, and settle lets scene changes finish and returns the
 * name of the scene on top. FishTank stands for the app's own games and Counting for kit games,
 * which hear somewhat different words. EveryGame puts both through the same tests, and Leaving
 * goes through the modes and their ways out.
 */
#include "app/halvo_game_controller.h"
#include "engine/services/key_value_store.h"
#include "gamekit/input/halvo_number_pad_base_cc.h"
#include "menus/progress_indicator_cc.h"
#include "menus/title_scene3.h"
#include "menus/titlebar.h"
#include "practice/practice_manager.h"
#include "tests/app/small_games.h"
#include "ui/play_timer_cc.h"
#include "ui/tutorials/tutorial_video_scene.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

TEST_F(AppRun, AnAppGameFromStartToEnd)
{
    auto* child = UserManagerCC::getInstance()->getCurrentUserInfo();
    child->user.userOptions["isLeftHanded"] = true;
    OpenResponder open;
    driver->startGame("FishTank", 3);
    EXPECT_EQ(takeTold(), " init new prepare3 start total2 enter seen ready");
    EXPECT_TRUE(GameController::getInstance()->leftHanded);
    EXPECT_EQ(GameController::getInstance()->playAreaSize, Size(2048, 1440));

    // This miss belongs to the first problem, so missedCount is 1 once that is solved. The second
    // is solved without one.
    responder()->onMiss();
    responder()->onSolve();
    responder()->onReady();
    responder()->onSolve();
    EXPECT_EQ(responder()->gameState->missedCount, 1);
    responder()->onGameComplete();
    driver->see("#done");
    EXPECT_EQ(takeTold(), " miss solve ready solve complete") << "the game lies beneath the result";
    driver->wait(20);
    driver->tap("#done");
    EXPECT_EQ(settle(), "TitleScene3");
    EXPECT_EQ(told, " exit");
    // Joined by "or", so a single one left behind fails the test.
    EXPECT_FALSE(app->isInGame || app->currentGameInfo || app->gameScene || app->gameRootScene || app->titlebar);
    EXPECT_NEAR(child->user.playingTime, 20, 3) << "that of the result";
}

TEST_F(AppRun, AGameIsBuiltForTheWholeScreenUnderItsOwnBar)
{
    // The bar's 64 units are already taken off here. The new game must get the full 1440 again and
    // not inherit the 1376.
    GameController::getInstance()->playAreaSize = {2048, 1376}; // as the last game's bar has left it
    driver->startGame("FishTank", 1);
    auto* game = dynamic_cast<ApplesScene*>(&*app->gameScene);
    ASSERT_TRUE(game);
    EXPECT_EQ(game->room, Size(2048, 1440));
}

TEST_F(AppRun, AKitGameFromStartToEnd)
{
    OpenResponder open;
    driver->startGame("Counting", 3);
    EXPECT_EQ(takeTold(), " init3 new prepare total2 start ready");
    // A kit game is the first child of gameScene, whereas one of the app's own is gameScene
    // itself. The cast is unchecked and holds as long as Counting is made as a PearsScene.
    auto* game = static_cast<PearsScene*>(app->gameScene->getChildren()[0].get());
    game->controlSolve();
    game->controlReady();
    game->controlMiss();
    game->controlSolve();
    // Only the first problem counts as perfect, as the second had a miss.
    EXPECT_EQ(responder()->gameState->perfectCount, 1);
    EXPECT_TRUE(responder()->gameState->isLastProblem());
    game->controlGameComplete();
    driver->see("#done");
    EXPECT_EQ(takeTold(), " solve ready miss solve complete");
    settle();
    driver->tap("#done");
    EXPECT_EQ(settle(), "TitleScene3");
    EXPECT_EQ(told, " quit");
}

// --- What holds for the app's own games and for kit games alike

class EveryGame : public AppRun, public testing::WithParamInterface<const char*>
{
protected:
    // The app's own games hear more: where they leave the stage.
    static std::string withoutExit(std::string heard)
    {
        size_t exit = heard.find(" exit");
        // Five is the length of " exit"; only the first one is cut out.
        return exit == std::string::npos ? heard : heard.erase(exit, 5);
    }
    // Set after the AppRun base is built, when the games can be looked up.
    VeskGameInfoCC* game = games->getGameInfo(GetParam());
};
INSTANTIATE_TEST_SUITE_P(Families, EveryGame, testing::Values("FishTank", "Counting"));

TEST_P(EveryGame, StartsOnceAtADoubleTap)
{
    settle();
    // No frame passes between these calls, so the first must block the others at once, for the
    // same game and for the other one.
    app->startGame(game, 1);
    app->startGame(game, 1);
    app->startGame(game == apples ? pears : apples, 1);
    settle();
    // rfind finds the last " init"; at place 0 it is also the only one. The stack then holds the
    // title and one game.
    EXPECT_EQ(told.rfind(" init"), 0u) << told;
    EXPECT_EQ(director->getStackSize(), 2);
}

TEST_P(EveryGame, IsLeftByTheBackKeyOnceItIsSeen)
{
    settle();
    app->startGame(game, 1);
    // After 0.7 seconds the game is already running, but the back key must not reach it yet.
    driver->wait(0.7f);
    driver->pressBack();
    EXPECT_TRUE(app->isInGame) << "its title card is still over it";
    settle();
    takeTold();
    // Pressed twice, yet the game may hear only one quit.
    driver->pressBack();
    driver->pressBack();
    EXPECT_EQ(settle(), "TitleScene3");
    EXPECT_EQ(withoutExit(told), " quit");
    EXPECT_FALSE(app->isInGame || app->gameScene || app->gameRootScene);
}

TEST_P(EveryGame, DoesntEndOnceItIsLeft)
{
    driver->startGame(GetParam());
    responder()->onSolve();
    Node* scene = game == apples ? app->gameScene : app->gameScene->getChildren()[0].get();
    // Due 0.2 seconds after the back key, while the game is being left. Completing then must earn
    // no star, although a problem was solved.
    scene->runAction(act::sequence({act::delay(0.2f), act::call([] { responder()->onGameComplete(); })}));
    driver->pressBack();
    EXPECT_EQ(settle(), "TitleScene3");
    EXPECT_EQ(UserManagerCC::getInstance()->getCurrentUserInfo()->user.numStars, 0);
}

TEST_P(EveryGame, WaitsInTheBackgroundUntilANewDay)
{
    driver->startGame(GetParam());
    // The new day begins at four in the morning: at 03:59 the game just resumes, a minute later it
    // resumes and is then quit. Both rounds use the same game, so the order of the dates matters.
    for (auto [date, heard] :
         {std::pair("2026-03-03 03:59", " pause resume"), {"2026-03-03 04:00", " pause resume quit"}}) {
        takeTold();
        driver->background();
        driver->setDate(date);
        driver->foreground();
        driver->wait(0.1f);
        EXPECT_EQ(withoutExit(told), heard);
    }
    EXPECT_EQ(settle(), "TitleScene3");
    EXPECT_EQ(director->getStackSize(), 1);
}

TEST_P(EveryGame, GoesWithAllThatIsOpen)
{
    driver->startGame(GetParam());
    app->handleBackToTitle();
    EXPECT_EQ(settle(), "TitleScene3");
    // Drops what was heard while leaving, so that any pause or resume that still reached the old
    // game would show.
    takeTold();
    driver->background();
    driver->foreground();
    EXPECT_EQ(told, "");
    app->startGame(game, 1);
    EXPECT_TRUE(app->isInGame);
}

TEST_P(EveryGame, IsForgottenWhenAnotherFingerLeadsElsewhere)
{
    settle();
    // The title replaces the game before its start has settled. If isInGame stayed set, the next
    // start would be refused.
    app->startGame(game, 1);
    app->replaceScene(TitleScene3::createScene);
    EXPECT_EQ(settle(), "TitleScene3");
    app->startGame(game, 1);
    EXPECT_EQ(app->currentGameInfo, game);
}

TEST_F(AppRun, OneGameAtATime)
{
    driver->startGame("FishTank");
    takeTold();
    app->startGame(pears, 1);
    app->startThinkingGame(sudoku, 1);
    app->startPractice("A", "RegularPractice");
    app->startLevelTest(1);
    // Both parts must be empty: the name, as the game is still on top, and told, as no other game
    // was even created.
    EXPECT_EQ(settle() + told, "") << "the game's scene has no name";
    EXPECT_EQ(app->currentGameInfo, apples);
}

TEST_F(AppRun, AGameThatCannotBeMadeBlocksNoOther)
{
    struct BrokenInfo : HalvoGameCommon::HalvoGameInfo {
        std::string getGameName() const override { return "Broken"; }
        HalvoGameCommon::HalvoGameScene* createHalvoGame(const std::string&) override { return nullptr; }
    } broken;
    // A copy, so that the kit's own variant stays as it is. sudoku points at this local and
    // through it at broken, so both must live as long as sudoku may be started.
    HalvoGameCommon::HalvoGameVariantInfo variant = *sudoku->variantInfo;
    variant.gameInfo = &broken;
    sudoku->variantInfo = &variant;
    apples->sceneFactory = games->getGameInfo("LevelFinder")->sceneFactory = [] { return nullptr; };
    settle();
    app->startGame(apples, 1);
    app->startGame(sudoku, 1);
    app->startGame("no such game", 1);
    app->startThinkingGame(apples, 1);
    app->startLevelFinder();
    EXPECT_EQ(settle(), "TitleScene3");
    // The real check: had one of the failed starts left isInGame set, this one would be turned
    // away.
    app->startGame(pears, 1);
    EXPECT_TRUE(app->isInGame);
}

TEST_F(AppRun, OnlyGamesWithManyLevelsHaveALast)
{
    struct Case {
        int levels, asked;
        const char* prepared;
    };
    // With 12 levels, 20 is cut to 12 and 7 stays. With 5 levels, 9 goes through uncut.
    for (auto [levels, asked, prepared] : {Case{12, 20, " prepare12"}, {12, 7, " prepare7"}, {5, 9, " prepare9"}}) {
        apples->totalLevels = levels;
        app->startGame(apples, asked);
        // The message is built only on failure, so told grows from round to round. The three
        // numbers differ, which keeps an earlier round from satisfying a later one.
        EXPECT_NE(told.find(prepared), std::string::npos) << takeTold();
        app->handleGameQuit();
        settle();
    }
}

TEST_F(AppRun, AnswersFromThePadReachTheGame)
{
    // Must be set before the start, which is when the pad is added.
    apples->needsAnswerPad = apples->answerPadBeside = true;
    driver->startGame("FishTank");
    auto* pad = dynamic_cast<HalvoGameCommon::HalvoNumberPadBaseCC*>(app->gameScene->getChildren().back().get());
    ASSERT_TRUE(pad);
    // The pad's position is in the game's own units, the bounding box below in those of its
    // parent. That is why 2048 and 1024 can both be the game's right edge.
    EXPECT_EQ(pad->getPosition(), Vec2(2048, 0)) << "beside the game";
    EXPECT_FLOAT_EQ(app->gameScene->getBoundingBox().maxX(), 1024);
    takeTold();
    std::string answer = "7";
    HalvoGameController::getInstance()->handleAnswerEntered(answer);
    app->showHint();
    EXPECT_EQ(told, " answer7 hint");
    EXPECT_EQ(responder()->gameState->getProblemState(0)->hintCount, 1);
}

TEST_F(AppRun, AFilmShowsHowAGameIsPlayed)
{
    TutorialVideoScene::isOffered = true;
    std::string home = Files::getInstance()->getWritablePath(), film = "video/tutorial/tutorial_video_fishtank.mp4";
    Files::getInstance()->createDirectory(home + "video/tutorial");
    Files::getInstance()->addSearchPath(home, true); // before the bundle's own
    Files::getInstance()->writeString("no film, which ends at once", home + film);
    std::string key = "TUTORIAL_PLAY_LIST_" + UserManagerCC::getInstance()->currentUserId;
    settle();
    // Levels 1 and 0 show the film and add the game to the list, even if it is there already;
    // level 2 adds nothing.
    for (auto [level, list] : {std::pair(1, "FishTank"), {0, "FishTank,FishTank"}, {2, "FishTank,FishTank"}}) {
        app->startGame(apples, level);
        EXPECT_EQ(KeyValueStore::getInstance()->getString(key), list);
        // Drops the words of the start, so that only the game's appearance after the film is left
        // to compare.
        takeTold();
        driver->wait(5);
        EXPECT_EQ(takeTold(), " enter seen");
        app->handleGameQuit();
        EXPECT_EQ(settle(), "TitleScene3");
    }
}

// --- The ways out

struct WayOut {
    // The mode the game is started in; completed then chooses between handleGameComplete and
    // handleGameQuit, and next is the name of the scene on top afterwards.
    GameModeEnum mode;
    bool completed;
    const char* next;
    int stack; // scenes left of home, menu and game
};
class Leaving : public AppRun, public testing::WithParamInterface<WayOut>
{
};

TEST_P(Leaving, ShowsTheSceneThatBelongsToTheMode)
{
    settle();
    director->pushScene(createScene("menu"));
    settle();
    app->setCurrentGameMode(GetParam().mode);
    app->startGame(apples, 1);
    settle();
    if (GetParam().completed)
        app->handleGameComplete();
    else
        app->handleGameQuit();
    // Asked before settle: the flag must fall at once and not when the scene change is over.
    EXPECT_FALSE(app->isInGame);
    EXPECT_EQ(settle(), GetParam().next);
    EXPECT_EQ(director->getStackSize(), GetParam().stack);
}

// Home, menu and game make three scenes, and dropping the game leaves 2. A completed level test
// drops the menu as well, so 1 is left. AI practice keeps 2, but with its own scene in place of
// the menu.
INSTANTIATE_TEST_SUITE_P(Modes, Leaving,
                         testing::Values(WayOut{GameModeEnum::freeChoice, true, "menu", 2},
                                         WayOut{GameModeEnum::freeChoice, false, "menu", 2},
                                         WayOut{GameModeEnum::levelFinder, true, "menu", 2},
                                         WayOut{GameModeEnum::levelTest, true, "TitleScene3", 1},
                                         WayOut{GameModeEnum::levelTest, false, "menu", 2},
                                         WayOut{GameModeEnum::aiPractice, true, "AIPracticeSceneV2", 2},
                                         WayOut{GameModeEnum::aiPractice, false, "AIPracticeSceneV2", 2}));

TEST_F(AppRun, ALevelTestSlidesBackToTheSceneThatWaits)
{
    settle();
    director->pushScene(createScene("map"));
    settle();
    // Slid in over the map, which waits in slideScenes. With it there, a completed level test
    // returns to the map and not to the title as in the table above.
    app->handleSlideInScene(createScene("menu"));
    settle();
    app->setCurrentGameMode(GameModeEnum::levelTest);
    app->startGame(apples, 1);
    settle();
    app->handleGameComplete();
    EXPECT_EQ(settle(), "map");
    EXPECT_TRUE(app->slideScenes.empty());
}

TEST_F(AppRun, APracticeGoesOnAfterItsQuiz)
{
    driver->startGame("FishTank");
    // In this state the first completion only sets the state back to 0 and keeps the game; it
    // takes a second one to leave.
    PracticeManager::getInstance()->setState(5);
    app->handleGameComplete();
    EXPECT_EQ(settle(), "") << "the result still lies over it";
    EXPECT_EQ(PracticeManager::getInstance()->getState(), 0);
    EXPECT_TRUE(app->gameRootScene);
    app->handleGameComplete();
    EXPECT_EQ(settle(), "TitleScene3");
}

TEST_F(AppRun, BrainPowerGoesOnWithTheNextLevel)
{
    driver->startGame("Sudoku", 12);
    EXPECT_EQ(takeTold(), " init12 prepare start");
    app->handleGameReplayOrNext(sudoku, 13);
    driver->wait(3); // behind the loading cover
    settle();
    // The new game is created before the old one quits and prepared only after that, so for a
    // while both exist. The stack stays at 2, since one takes the place of the other.
    EXPECT_EQ(told, " init13 quit prepare start");
    EXPECT_EQ(director->getStackSize(), 2);
}

// --- Ways in with rules of their own

TEST_F(AppRun, ALevelTestAsksForTheFileOfItsLevel)
{
    VeskGameInfoCC* test = games->getGameInfo("leveltest");
    // Lends the test the scene and bank of FishTank, so that told hears it. Level 3 turns into the
    // letter C in the file's name, while prepare gets 0.
    test->sceneFactory = apples->sceneFactory;
    test->problemBankFactory = apples->problemBankFactory;
    settle();
    app->startLevelTest(3);
    settle();
    EXPECT_EQ(told, " init practice_leveltest_C prepare0 start enter seen");
    EXPECT_EQ(app->gameScene->getBoundingBox().size.height, 1440);
}

TEST_F(AppRun, AnUnknownPracticeStartsNothing)
{
    VeskGameInfoCC* quiz = games->getGameInfo("PracticeQuiz");
    // With a scene that can be made, only the unknown practice name can be what prevents the
    // start. The last check shows that the factory does work.
    quiz->sceneFactory = apples->sceneFactory;
    app->startPractice("A1", "Timed");
    EXPECT_FALSE(app->isInGame);
    EXPECT_TRUE(quiz->sceneFactory());
}

TEST_F(AppRun, GoLeadsToTheMenuOnceALevelIsChosen)
{
    auto& child = UserManagerCC::getInstance()->getCurrentUserInfo()->user;
    settle();
    // The level decides and not the name: at level 0 the questions come for "Ida" too, at level 3
    // they don't even for "Your Name".
    for (auto [name, level, isNew] : {std::tuple("Your Name", 0, true), {"Ida", 0, true}, {"Your Name", 3, false}}) {
        child.name = name;
        child.dailyInfo.dailyLevel = level;
        app->startPlay();
        EXPECT_EQ(app->isStartingPlay(), isNew) << "there are questions first";
    }
}

// --- Praise

TEST_F(AppRun, AStarFliesToTheBallOfTheProblem)
{
    driver->startGame("FishTank");
    Scene* game = app->gameRootScene;
    auto* balls = app->titlebar->getProgressIndicator();
    // Taken before the solve, as the current ball may change with it. Half the size leads from the
    // ball's corner to its centre.
    Vec2 ball = balls->convertToWorldSpace(balls->getCurrentBallPos() + balls->getCurrentBallSize() / 2);
    int nodes = game->getChildrenCount();
    responder()->onSolve();
    ASSERT_EQ(game->getChildrenCount(), nodes + 1);
    Node* flight = game->getChildren().back();
    EXPECT_EQ(flight->getChildrenCount(), 2 + 30) << "a star, its flash and sparks";
    // The star has to be within 5 units of the ball by now; 0.8 seconds later the whole flight
    // must have removed itself from the scene.
    driver->wait(0.78f);
    EXPECT_LT(flight->getChildren()[0]->getPosition().distance(ball), 5);
    driver->wait(0.8f);
    EXPECT_EQ(game->getChildrenCount(), nodes);
    responder()->onReady();
    responder()->onMiss();
    // A miss adds a single node as well, which is gone within a second.
    EXPECT_EQ(game->getChildrenCount(), nodes + 1);
    driver->wait(1);
    EXPECT_EQ(game->getChildrenCount(), nodes);
}
