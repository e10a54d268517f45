#include "app/davadade_application.h"

#include "app/app_controller.h"
#include "app/game_controller.h"
#include "app/halvo_game_controller.h"
#include "app/splash_scene.h"
#include "audio/audio_manager.h"
#include "engine/services/audio_engine.h"
#include "foundation/analytics.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/language_manager.h"
#include "foundation/record_file.h"
#include "foundation/share_db.h"
#include "foundation/time_manager_cc.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_device_data_cc.h"
#include "gamekit/halvo_game_info_manager.h"
#include "gamekit/param_manager.h"
#include "menus/free_choice/free_choice_scene.h"
#include "menus/mode_selection_scene3.h"
#include "menus/modes/mode_selection_scene2.h"
#include "menus/title_scene3.h"
#include "net/account_manager_cc.h"
#include "parents/lock_screen_timer.h"
#include "users/user_manager_cc.h"

static constexpr float kFrame = 1 / 60.f;

DavaDadeApplication::~DavaDadeApplication()
{
    AudioEngine::getInstance()->end();
}

static void startEventLog()
{
    const auto* device = VeskDeviceDataCC::getInstance();
    VeskAnalytics::initialize(
        device->getBundleIdentifier(), device->getVersion(), device->installId,
        [] {
            const auto* account = AccountManagerCC::getInstance()->currentAccountInfo;
            return account ? account->accountId : std::string();
        },
        [] { return UserManagerCC::getInstance()->currentUserId; });
}

// This process may have run the app before.
static void forgetFormerLaunch()
{
    TitleScene3::_isFirstDrawing = true;
    TitleScene3::_isLaunchAnimationCompleted = false;
    ModeSelectionScene3::tilesHaveDropped = ModeSelectionScene2::tilesHaveDropped = false;
    FreeChoiceScene::isFirstEntry = true;
}

bool DavaDadeApplication::applicationDidFinishLaunching()
{
    Director* director = Director::getInstance();
    if (!director->getView()) director->setView(createView("DavaDade"));
    if (!director->getView()) return false;
    director->getView()->setDesignResolution(kDesign);

    forgetFormerLaunch();
    VeskDeviceDataCC::getInstance();
    LanguageManager::getInstance()->init();
    auto* app = AppController::sharedAppController();
    app->init();
    app->loadResourcePath();
    app->loadDefaults();
    app->initializeView();
    checkRecordFiles();
    LockScreenTimer::getInstance()->start();
    director->setFrameInterval(kFrame);
    Analytics::StartSession();
    startEventLog();

    auto* kit = HalvoGameCommon::ParamManager::getInstance();
    kit->setupDavaDade();
    kit->debugEnabled = app->showDebug();
    director->runScene(SplashScene::createScene());
    HalvoGameController::getInstance()->startPictureReader();
    HalvoGameCommon::HalvoGameInfoManager::getInstance();
    ShareDB::getInstance()->timerStart();
    attendanceDate_ = TimeManagerCC::getAttendanceDate();
    return true;
}

void DavaDadeApplication::applicationDidEnterBackground()
{
    Director::getInstance()->stopLoop();
    ShareDB::getInstance()->timerPause();
    GameController::getInstance()->responder->onPause();
    Director::getInstance()->getEventDispatcher()->setEnabled(true);
    AudioEngine::getInstance()->pauseAll();
    AppKVSManager::setLastExitTimeS(std::to_string(int64_t(TimeManagerCC::getTimestamp())));
    attendanceDate_ = TimeManagerCC::getAttendanceDate();
}

// On a new day the app begins afresh.
static void startAgain()
{
    TitleScene3::_isFirstDrawing = true;
    AppController::getInstance()->handleGameQuitImmediately();
    AudioManager::getInstance()->stopBGM();
    AppController::getInstance()->popToRootScene();
    Director::getInstance()->replaceScene(SplashScene::createScene());
}

void DavaDadeApplication::applicationWillEnterForeground()
{
    Director* director = Director::getInstance();
    director->getView()->setDesignResolution(kDesign);
    director->startLoop();
    ShareDB::getInstance()->timerStart();
    AudioEngine::getInstance()->resumeAll();
    director->getEventDispatcher()->dispatchCustomEvent("event_come_to_foreground");
    GameController::getInstance()->responder->onResume();
    if (TimeManagerCC::getAttendanceDate() != attendanceDate_) startAgain();
}
