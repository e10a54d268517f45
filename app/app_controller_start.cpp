// How AppController starts the games that menus offer.

#include <algorithm>
#include <memory>

#include "app/app_controller.h"
#include "app/game_manager_cc.h"
#include "app/halvo_game_controller.h"
#include "app/input_manager.h"
#include "app/vesk_game_scene.h"
#include "app/vesk_game_scene_bridge.h"
#include "app/vesk_transition_in.h"
#include "audio/game_sound_manager.h"
#include "audio/music_manager_cc.h"
#include "audio/play_sound.h"
#include "daily/daily_v2_manager.h"
#include "engine/services/key_value_store.h"
#include "foundation/analytics.h"
#include "foundation/language_manager.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_util.h"
#include "gamekit/halvo_game_info_manager.h"
#include "gamekit/param_manager.h"
#include "menus/titlebar.h"
#include "rewards/reaction_view_cc.h"
#include "tables/monster_information_cc.h"
#include "thinking/thinking_manager.h"
#include "thinking/thinking_titlebar.h"
#include "thinking/thinking_transition_fade.h"
#include "ui/tutorials/tutorial_video_scene.h"
#include "users/user_manager_cc.h"

using HalvoGameCommon::ParamManager;

static constexpr float kTransitionSeconds = 0.5f;

static Size getWindow()
{
    return Director::getInstance()->getWinSize();
}

// --- What all ways into a game share

bool AppController::enterGame(VeskGameInfoCC* info)
{
    if (isInGame || !info) return false;
    isInGame = true;
    currentGameInfo = info;
    if (reactionView) reactionView->removeFromParent();
    measureScreen(); // the last game's bar may have had another height
    copyChildOptions();
    return true;
}

void AppController::copyChildOptions()
{
    const auto* child = UserManagerCC::getInstance();
    const auto* language = LanguageManager::getInstance();
    auto* game = GameController::getInstance();
    game->leftHanded = child->isLeftHanded();
    game->useDyslexicFont = child->isUsingDyslexicFont();
    game->useNumberPad = child->isUsingNumpad();
    game->metricOnly = !language->isEnglish() || child->isUsingMetricOnly();
    game->languageCode = language->getAppLanguageCode();
}

// Goes with the game's holder scene, and takes along what points there.
struct GameFarewell : Object {
    bool init(const Scene* scene)
    {
        root = scene;
        return true;
    }
    ~GameFarewell() override
    {
        auto* app = AppController::getInstance();
        if (app->gameRootScene != root) return;
        app->gameRootScene = nullptr;
        app->gameScene = nullptr;
        app->currentGameInfo = nullptr;
        app->titlebar = nullptr;
        app->isInGame = false; // another finger may lead elsewhere before the game is seen
    }
    const Scene* root = nullptr;
};

// False when there is no scene: then no game runs.
bool AppController::beginGame(VeskGameScene* scene, bool physics)
{
    if (!scene) {
        forgetGame();
        return false;
    }
    GameSoundManager::shared()->preloadGameEffect();
    GameController::getInstance()->responder->onStartNewGame();
    gameScene = scene;
    gameRootScene = physics ? Scene::createWithPhysics() : Scene::create();
    gameRootScene->setContentSize(getWindow());
    gameRootScene->setUserObject(make<GameFarewell>(gameRootScene));
    return true;
}

void AppController::playPrompt() const
{
    if (LanguageManager::getInstance()->isEnglish() && !currentGameInfo->promptSound.empty())
        playSound(currentGameInfo->promptSound);
}

void AppController::noteStart(int level)
{
    const std::string& game = currentGameInfo->gameName;
    UserManagerCC::getInstance()->gameStarted(game, level, currentGameMode);
    if (currentGameMode == GameModeEnum::brainPower) ThinkingManager::getInstance()->gameStart(game, level);
    if (currentGameMode == GameModeEnum::daily) DailyV2Manager::saveCurrentDailyGame(game, level);
    cummulateNonPlayingSeconds();
}

// At the top; what is left below it is the game's.
void AppController::setTitlebar(Titlebar* bar)
{
    Size window = getWindow();
    float height = bar->getContentSize().height;
    titlebar = bar;
    bar->setAnchorPoint({0, 0});
    bar->setPosition(0, window.height - height);
    GameController::getInstance()->playAreaSize = {window.width, window.height - height};
}

// In the middle, or with room for the answer pad beside it. Returns the left edge.
float AppController::placeGame(float scale)
{
    float width = gameScene->getContentSize().width * scale;
    float x = (getWindow().width - width * (currentGameInfo->answerPadBeside ? 2 : 1)) / 2;
    gameScene->setAnchorPoint({0, 0});
    gameScene->setScale(scale);
    gameScene->setPosition(x, 0);
    return x;
}

void AppController::playLevelMusic(int level)
{
    MusicManagerCC::getInstance()->fadeInBGM(level % 2 ? BGMTypeEnum::game2 : BGMTypeEnum::game1);
}

// --- A game from a menu

static void setKitOptions()
{
    const auto* game = GameController::getInstance();
    HalvoGameCommon::DavaDadeOptions options;
    options.language = game->languageCode;
    options.leftHanded = game->leftHanded;
    options.dyslexicFont = game->useDyslexicFont;
    options.numberPadInput = game->useNumberPad;
    options.helpOption = UserManagerCC::getInstance()->isHelpOptionEnabled();
    options.metricOnly = game->metricOnly;
    ParamManager::getInstance()->setupDavaDadeOptions(options);
}

static VeskGameScene* createKitGame(HalvoGameCommon::HalvoGameVariantInfo* variant, int level)
{
    if (!variant || !variant->gameInfo) return nullptr;
    HalvoGameController::getInstance()->setGameParams(variant);
    auto* game = variant->gameInfo->createHalvoGame(std::to_string(level));
    if (!game) return nullptr;
    Analytics::SetCurrentScreen(variant->gameInfo->getSceneName(), "VeskGameScene");
    return VeskGameSceneBridge::createScene(game);
}

// Games that lay themselves out for the whole play area
static bool fillsPlayArea(const VeskGameInfoCC* info)
{
    return VeskUtil::vectorIn({"DizaviDez", "DezoRurozir", "LearningReadinessFlowers", "LearningReadinessIceCream",
                               "LearningReadinessUnderWater"},
                              info->gameName);
}

static void addAnswerPad(VeskGameScene* scene, bool beside)
{
    constexpr int kOverTheGame = 1024;
    auto* input = InputManager::getInstance();
    const auto* game = GameController::getInstance();
    input->setAnswerPad(game->useNumberPad);
    if (!input->answerPad) return;
    scene->usesAnswerPad = true;
    float width = scene->getContentSize().width;
    float x = game->leftHanded ? (beside ? -width : 0) : (beside ? width : width / 2);
    scene->addChild(input->answerPad, kOverTheGame);
    input->answerPad->setPosition(x, 0);
}

// What a 4:3 game leaves free on a wider screen
static void addSideFrames(Scene* root, const VeskGameScene* game, float gap)
{
    Size play = GameController::getInstance()->playAreaSize;
    for (bool left : {true, false}) {
        auto* frame = Sprite::create(game->sides + (left ? "left.png" : "right.png"));
        Size size = frame->getContentSize();
        frame->setAnchorPoint({left ? 1.f : 0.f, 1});
        frame->setScale(std::max(gap / size.width, play.height / size.height));
        frame->setPosition(left ? gap : play.width - gap, play.height);
        root->addChild(frame, game->coversSides ? -1 : 0);
    }
}

void AppController::addAppGame(int level)
{
    constexpr double kWideGame = 1.4333333333333333;
    Size size = gameScene->getContentSize();
    float play = GameController::getInstance()->playAreaSize.height;
    float x = placeGame(fillsPlayArea(currentGameInfo) ? 1 : play / size.height);
    if (currentGameInfo->answerPadBeside && GameController::getInstance()->leftHanded)
        gameScene->setPosition(getWindow().width / 2, 0);
    gameRootScene->addChild(gameScene);
    if (currentGameInfo->needsAnswerPad) addAnswerPad(gameScene, currentGameInfo->answerPadBeside);

    std::unique_ptr<ProblemBank> bank(currentGameInfo->problemBankFactory());
    try {
        gameScene->prepareNewGameWithLevel(bank->generateParameters(level));
    } catch (const Json::Exception& error) { // a value of the wrong type; a game without problems ends at once
        reportMissing("level", currentGameInfo->gameName + " " + std::to_string(level) + ": " + error.what());
    }
    if (x >= 1 && size.width / size.height < kWideGame) addSideFrames(gameRootScene, gameScene, x);
    gameRootScene->addChild(titlebar);
    gameScene->handleStart();
}

// The game, or the film that shows how it is played and then the game.
static Scene* addTutorial(const std::string& gameName, int level, Scene* game)
{
    bool isFirst = level <= 1;
    if (!isFirst || !TutorialVideoScene::isOffered || !TutorialVideoScene::tutorialExists(gameName)) return game;
    auto* store = KeyValueStore::getInstance();
    std::string key = "TUTORIAL_PLAY_LIST_" + UserManagerCC::getInstance()->currentUserId;
    std::string played = store->getString(key);
    bool seen = VeskUtil::vectorIn(VeskUtil::splitWithTrim(played, ','), gameName);
    store->setString(key, played.empty() ? gameName : played + "," + gameName);
    store->flush();
    return TutorialVideoScene::createScene(gameName, game, seen);
}

void AppController::playGameMusic(int level)
{
    if (currentGameInfo->isMonsterGame) {
        playSound("UISounds/TouchMonster3.mp3");
        MusicManagerCC::getInstance()->fadeInBGM(BGMTypeEnum::monsterLevel);
    } else if (currentGameInfo->gameName == "LittleFarm") {
        MusicManagerCC::getInstance()->fadeInBGM(BGMTypeEnum::farm);
    } else if (currentGameInfo->gameName == "TrainTime") {
        MusicManagerCC::getInstance()->fadeInBGM("Vesk_Math_Level1.mp3");
    } else {
        playLevelMusic(level);
    }
}

void AppController::startGame(VeskGameInfoCC* info, int level)
{
    constexpr int kFewLevels = 5;
    if (!enterGame(info)) return;
    SpineUtil::prepareToProtectedCacheAll();
    setKitOptions();
    bool isKitGame = info->variantInfo != nullptr;
    if (!beginGame(isKitGame ? createKitGame(info->variantInfo, level) : GameManagerCC::shared()->createGameScene(info),
                   info->needsPhysics))
        return;
    playPrompt();
    if (info->totalLevels > kFewLevels) level = std::min(level, info->totalLevels);
    noteStart(level);

    auto* bar = make<Titlebar>();
    bar->setGameScene(gameScene);
    setTitlebar(bar);
    bool isHelpOffered = !info->isMonsterGame && !info->isLearningReadiness;
    bar->setGameName(info->title, level, isHelpOffered && UserManagerCC::getInstance()->isHelpOptionEnabled());
    if (isKitGame) {
        gameRootScene->addChild(gameScene);
        gameRootScene->addChild(bar);
    } else {
        addAppGame(level);
    }

    Scene* first = addTutorial(info->gameName, level, gameRootScene);
    Director::getInstance()->pushScene(VeskTransitionIn::create(kTransitionSeconds, first, info));
    playGameMusic(level);
    Analytics::LogEvent("Start Game", {{"name", info->gameName}, {"level", std::to_string(level)}}, false);
}

void AppController::startGame(const std::string& name, int level)
{
    startGame(GameManagerCC::shared()->getGameInfo(name), level);
}

void AppController::startMonsterGame(MonsterInformationCC* monster)
{
    if (isInGame) return;
    currentMonster = monster;
    startGame(monster->gameKey, monster->gameLevel);
}

// --- Brain power

void AppController::startThinkingGame(VeskGameInfoCC* info, int level)
{
    constexpr float kFadeSeconds = 0.3f;
    if (!enterGame(info)) return;
    SpineUtil::prepareToProtectedCacheAll();
    setKitOptions();
    if (!beginGame(createKitGame(info->variantInfo, level), info->needsPhysics)) return;
    level = std::min(level, info->totalLevels);
    noteStart(level);
    setTitlebar(ThinkingTitlebar::create(level));
    gameRootScene->addChild(gameScene);
    gameRootScene->addChild(titlebar);

    auto* fade = ThinkingTransitionFade::create(kFadeSeconds, gameRootScene);
    fade->onExitCallback = [] { MusicManagerCC::getInstance()->fadeInBGM(BGMTypeEnum::thinkingGame); };
    Director::getInstance()->pushScene(fade);
    MusicManagerCC::getInstance()->fadeOutBGM();
    Analytics::LogEvent("Start ThinkingGame", {{"name", info->gameName}, {"level", std::to_string(level)}}, false);
}
