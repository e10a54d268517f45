// The ways into play that have rules of their own.

#include <memory>

#include "aipractice/bars/ai_practice_titlebar.h"
#include "aipractice/bars/ai_timed_practice_titlebar.h"
#include "aipractice/quiz/ai_basic_practice_scene.h"
#include "aipractice/quiz/ai_timed_practice_scene.h"
#include "app/app_controller.h"
#include "app/game_manager_cc.h"
#include "app/vesk_game_scene.h"
#include "app/vesk_transition_in.h"
#include "audio/audio_manager.h"
#include "audio/music_manager_cc.h"
#include "engine/scene/transition.h"
#include "foundation/analytics.h"
#include "levelfinder/level_finder_manager.h"
#include "levelfinder/level_test_manager.h"
#include "levelfinder/leveltest/leveltest_titlebar.h"
#include "levelfinder/placement/level_finder_start_scene.h"
#include "levelfinder/placement/level_finder_title_bar.h"
#include "onboarding/get_profile_info_simple.h"
#include "onboarding/level_select_scene.h"
#include "practice/challenge_titlebar.h"
#include "practice/practice_manager.h"
#include "practice/problems/practice_problem_banks.h"
#include "practice/regular_practice_scene.h"
#include "practice/timed_practice_scene.h"
#include "practice/true_false_practice_scene.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

static constexpr float kTransitionSeconds = 0.5f;

static std::string getDailyLevel()
{
    return std::to_string(UserManagerCC::getInstance()->getDailyLevel());
}

void AppController::startPlay()
{
    startingPlay = true;
    if (!UserManagerCC::getInstance()->getCurrentUserInfo()) UserManagerCC::getInstance()->createDefaultUser();
    auto* child = UserManagerCC::getInstance()->getCurrentUserInfo();
    if (!child || child->isNew()) {
        replaceSceneSlideInR(GetProfileInfoSimple::createScene);
    } else if (child->user.dailyInfo.dailyLevel == 0) {
        Analytics::LogEvent("startPlayWithoutLevel");
        replaceSceneSlideInR([] { return Onboarding201910::LevelSelectScene::createScene(0); });
    } else {
        Analytics::LogEvent("startPlay", "level", getDailyLevel());
        UserManagerCC::getInstance()->recordLastPlay(child);
        openMainMenu();
        startingPlay = false;
    }
}

// --- Practice

namespace
{

struct PracticeKind {
    std::function<VeskGameScene*()> createScene;
    std::function<ProblemBank*()> createBank;
    BGMTypeEnum music;
};

template <class Scene, class Bank>
PracticeKind describe(BGMTypeEnum music)
{
    return {Scene::create, [] { return new Bank; }, music};
}

} // namespace

static const PracticeKind* findPracticeKind(const std::string& name)
{
    static const std::map<std::string, PracticeKind> kinds = {
        {"RegularPractice",
         describe<RegularPracticeScene, PracticeProblemView_ProblemBank>(BGMTypeEnum::regularPractice)},
        {"TimedPractice", describe<TimedPracticeScene, TimedPractice_ProblemBank>(BGMTypeEnum::timedPractice)},
        {"TrueFalsePractice",
         describe<TrueFalsePracticeScene, TrueFalsePractice_ProblemBank>(BGMTypeEnum::trueFalsePractice)},
    };
    auto found = kinds.find(name);
    return found == kinds.end() ? nullptr : &found->second;
}

void AppController::startPractice(const std::string& key, const std::string& kindName)
{
    if (isInGame) return;
    PracticeManager::getInstance()->startChallenge();
    const PracticeKind* kind = findPracticeKind(kindName);
    VeskGameInfoCC* info = GameManagerCC::shared()->getGameInfo("PracticeQuiz");
    if (!kind || !enterGame(info)) return;
    info->sceneFactory = kind->createScene;
    info->problemBankFactory = kind->createBank;
    if (!beginGame(GameManagerCC::shared()->createGameScene(info), info->needsPhysics)) return;
    playPrompt();
    noteStart(1);

    auto* bar = make<ChallengeTitlebar>();
    bar->setGameScene(gameScene);
    setTitlebar(bar);
    gameScene->setAnchorPoint({0, 0});
    gameRootScene->addChild(gameScene);
    gameRootScene->addChild(bar);
    std::unique_ptr<ProblemBank> bank(info->problemBankFactory());
    gameScene->prepareNewGameWithLevel(bank->generateParametersWithKey(key));
    gameScene->handleStart();

    Director::getInstance()->pushScene(VeskTransitionIn::create(kTransitionSeconds, gameRootScene, info));
    MusicManagerCC::getInstance()->fadeInBGM(kind->music);
    Analytics::LogEvent("Start Practice", {{"name", info->gameName}, {"level", getDailyLevel()}}, false);
    PracticeManager::getInstance()->currentKind = kindName;
    PracticeManager::getInstance()->currentKey = key;
}

void AppController::startAIPractice(AIPracticeType type, int operation)
{
    constexpr float kCrossFadeSeconds = 0.3f;
    bool isTimed = type == AIPracticeType::timed;
    VeskGameInfoCC* info =
        GameManagerCC::shared()->getGameInfo(isTimed ? "AIPracticeQuizTimed" : "AIPracticeQuizBasic");
    if (!enterGame(info)) return;
    info->sceneFactory = [isTimed, operation]() -> VeskGameScene* {
        if (isTimed) return AIPracticeQuiz::AITimedPracticeScene::create(AIOperationType(operation));
        return AIPracticeQuiz::AIBasicPracticeScene::create(AIOperationType(operation));
    };
    if (!beginGame(GameManagerCC::shared()->createGameScene(info), false)) return;
    AIPracticeManager::getInstance()->gameStart(type, AIOperationType(operation));
    noteStart(1);

    Titlebar* bar = isTimed ? static_cast<Titlebar*>(make<AITimedPracticeTitlebar>()) : make<AIPracticeTitlebar>();
    bar->setGameScene(gameScene);
    setTitlebar(bar);
    gameScene->setAnchorPoint({0, 0});
    gameRootScene->addChild(gameScene);
    gameRootScene->addChild(bar);
    gameScene->prepareNewGameWithLevel({});
    gameScene->handleStart();

    Director::getInstance()->pushScene(transition::crossFade(kCrossFadeSeconds, gameRootScene));
    Analytics::LogEvent("Start AIPractice", {{"name", info->gameName}}, false);
}

// --- The tests that find and close a level

bool AppController::enterTest(const std::string& gameName, bool physics)
{
    VeskGameInfoCC* info = GameManagerCC::shared()->getGameInfo(gameName);
    return enterGame(info) && beginGame(GameManagerCC::shared()->createGameScene(info), physics);
}

void AppController::placeTest(Titlebar* bar, int level)
{
    bar->setGameScene(gameScene);
    setTitlebar(bar);
    bar->setGameName(currentGameInfo->title, level, false);
    placeGame(GameController::getInstance()->playAreaSize.height / gameScene->getContentSize().height);
    gameRootScene->addChild(gameScene);
    gameRootScene->addChild(bar);
}

void AppController::startLevelFinder()
{
    if (!enterTest("LevelFinder", false)) return;
    placeTest(make<LevelFinder::LevelFinderTitleBar>(), 0);
    gameRootScene->addChild(make<LevelFinder::LevelFinderStartScene>());
    std::unique_ptr<ProblemBank> bank(currentGameInfo->problemBankFactory());
    gameScene->prepareNewGameWithLevel(bank->generateParameters(LevelFinderManager::getInstance()->getSavedLevel()));
    gameScene->handleStart();

    Director::getInstance()->pushScene(VeskTransitionIn::create(kTransitionSeconds, gameRootScene, currentGameInfo));
    AudioManager::getInstance()->playBGMFadeInOut("Sounds/Vesk_Math_Level1.mp3");
    Analytics::LogEvent("Start Level Finder", {{"name", currentGameInfo->gameName}}, false);
}

void AppController::startLevelTest(int level)
{
    VeskGameInfoCC* info = GameManagerCC::shared()->getGameInfo("leveltest");
    if (!enterTest("leveltest", info && info->needsPhysics)) return;
    placeTest(make<leveltest_titlebar>(), level);
    std::unique_ptr<ProblemBank> bank(info->problemBankFactory());
    std::string file = std::string("practice_leveltest_") + char('A' + level - 1);
    gameScene->prepareNewGameWithLevel(bank->generateParametersWithFileName(file));
    gameScene->handleStart();
    LevelTestManager::getInstance()->startTest(level);

    Director::getInstance()->pushScene(VeskTransitionIn::create(kTransitionSeconds, gameRootScene, info));
    playLevelMusic(level);
    Analytics::LogEvent("Start Level Test", {{"name", info->gameName}, {"level", getDailyLevel()}}, false);
}
