/*
 * Keeps the app-wide state in one object that any screen can reach. Building it starts the play
 * timer and measures the screen, and init() does both again after dropping the running game.
 * Settings pass between the fields and the key-value store through loadDefaults() and
 * saveDefaults(), while most questions about the device, language or user are handed on to the
 * manager concerned.
 */
#include "app/app_controller.h"

#include "app/game_controller.h"
#include "audio/audio_manager.h"
#include "daily/daily_v2_manager.h"
#include "engine/services/key_value_store.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/language_manager.h"
#include "foundation/spine_util.h"
#include "net/account_manager_cc.h"
#include "rewards/davadade_game_responder.h"
#include "rewards/reaction_view_cc.h"
#include "ui/phone_scale.h"
#include "ui/play_timer_cc.h"
#include "users/user_manager_cc.h"

static constexpr float kTitleBarHeight = 96, kPhoneTitleBarHeight = 120;

AppController* AppController::getInstance()
{
    // Built at the first call and never deleted. Nothing that the constructor runs may call
    // getInstance(), because this static is not ready until the constructor has returned.
    static auto* controller = new AppController;
    return controller;
}

AppController::AppController() : playTimer(PlayTimerCC::create())
{
    GameController::getInstance()->responder = new DavaDadeGameResponder;
    playTimer->start();
    // Reads the window's size, so the window should stand before the first getInstance(). init()
    // measures again.
    measureScreen();
}

void AppController::init()
{
    forgetGame();
    gameJustCompleted = false;
    currentGameMode = GameModeEnum::none;
    // The list holds counted references, so clearing it lets go of the scenes that were waiting
    // for a return.
    slideScenes.clear();
    SpineUtil::clearProtectedCache();
    gameRootScene = nullptr;
    playTimer->start();
    measureScreen();
}

void AppController::measureScreen()
{
    // The bar's height must be known before the play area is worked out: a window of 1024 by 768
    // with a bar of 96 leaves 1024 by 672.
    titleBarHeight = isThisPhone() ? kPhoneTitleBarHeight : kTitleBarHeight;
    Size window = Director::getInstance()->getWinSize();
    GameController::getInstance()->playAreaSize = {window.width, window.height - titleBarHeight};
}

void AppController::finish()
{
    Director::getInstance()->end();
}

// --- Files and settings

void AppController::loadResourcePath()
{
    // The list is built afresh at each call, so after a change of language the folders of the
    // former one are no longer in it.
    std::vector<std::string> paths = {
        "",
        "Menu",
        "Game",
        "Sounds",
        "Sounds/UISounds",
        "Sounds/CommonSounds",
        "Sounds/game_prompt",
        "game_common",
        "common_ui/input_system",
        "game_common/objects",
    };
    auto* language = LanguageManager::getInstance();
    GameController::getInstance()->languageCode = language->getAppLanguageCode();
    // These recordings lie in a folder for each language, below the subject, so the path ends in
    // the language's bundle folder.
    for (const char* spoken : {"DaysOfMonth", "DaysOfWeek", "MonthsOfYear"})
        paths.push_back(std::string("Localization_Sounds/") + spoken + "/" + language->getBundleFolderName());
    paths.insert(paths.end(), {"Localization_Sounds/TellingTime/", "Localization_Sounds"});
    paths.push_back(Files::getInstance()->getWritablePath()); // downloads come after what is packaged
    Files::getInstance()->setSearchPaths(std::move(paths));
}

void AppController::loadDefaults()
{
    auto* store = KeyValueStore::getInstance();
    setBGMOn(store->getBool("bgm_play_on", true));
    // Outside a school the stored school settings are not even read: the three switches are off
    // and the timer length is 10. In a school, a setting that was never stored counts as on.
    bool isSchool = AccountManagerCC::getInstance()->isUsedInSchool();
    schoolUIOn = isSchool && store->getBool("school_ui_on", true);
    schoolTimerOn = isSchool && store->getBool("school_setting_timer_on", true);
    schoolTimerLength = isSchool ? store->getInt("school_setting_timer_length", 10) : 10;
    schoolAutoSyncOn = isSchool && store->getBool("school_setting_autosync_on", true);
}

void AppController::saveDefaults()
{
    auto* store = KeyValueStore::getInstance();
    // The music switch has no field here. AudioManager holds it, so it is asked for the current
    // state.
    store->setBool("bgm_play_on", getBGMOn());
    store->setBool("school_ui_on", schoolUIOn);
    store->setBool("school_setting_timer_on", schoolTimerOn);
    store->setInt("school_setting_timer_length", schoolTimerLength);
    store->setBool("school_setting_autosync_on", schoolAutoSyncOn);
    store->setBool("first_run", false);
}

bool AppController::getBGMOn() const
{
    return AudioManager::getInstance()->isMusicOn();
}

void AppController::setBGMOn(bool on)
{
    AudioManager::getInstance()->setMusicOn(on);
}

void AppController::initializeView()
{
    reactionView = make<ReactionViewCC>();
    reactionView->setParticleRate(5);
}

// --- Facts

bool AppController::showDebug() const
{
    return AppKVSManager::isDebugEnabled() || AppKVSManager::getEnviroment() == AppKVSManager::Env::development;
}

bool AppController::isThisPhone() const
{
    return isPhone();
}

float AppController::getDeviceScreenWidthInPoint() const
{
    return getScreenInches().width;
}

float AppController::getDeviceScreenHeightInPoint() const
{
    return getScreenInches().height;
}

bool AppController::isMainLanguage() const
{
    auto* language = LanguageManager::getInstance();
    return language->isKo() || language->isZh() || language->isJa() || language->isEn();
}

// With no currency stored the text is "none", which matches no code, so isKRW(), isJPY() and
// isCNY() are all false.
static bool isCurrency(const char* code)
{
    return KeyValueStore::getInstance()->getString("currency_code", "none") == code;
}

bool AppController::isKRW() const
{
    return isCurrency("KRW");
}

bool AppController::isJPY() const
{
    return isCurrency("JPY");
}

bool AppController::isCNY() const
{
    return isCurrency("CNY");
}

int AppController::getCurrentFreechoiceGameLevel(const std::string& gameName) const
{
    // A stored level below 1 counts as 1, so callers can use the result as a level directly.
    return std::max(1, UserManagerCC::getInstance()->getFreechoiceLastLevel(gameName));
}

int AppController::getUserMaxLevel() const
{
    return DailyV2Manager::getInstance()->getMaxLevel();
}

void AppController::cummulateNonPlayingSeconds()
{
    // Stopping gives the time to book, and the timer starts again at once so that the next stretch
    // is measured from here.
    UserManagerCC::getInstance()->accumulateNonplayingTime(float(playTimer->stop()));
    playTimer->start();
}
