#include "foundation/app_link.h"

#include "app/app_controller.h"
#include "app/game_controller.h"
#include "app/game_manager_cc.h"
#include "daily/daily_v2_manager.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/language_manager.h"
#include "foundation/share_db.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "net/expansion_download_manager.h"
#include "net/network_manager_cc.h"
#include "rewards/mission_collection_cc.h"
#include "users/history_manager.h"
#include "users/sync_manager_cc.h"
#include "users/user_manager_cc.h"

bool AppLink::isSignedIn()
{
    return AccountManagerCC::getInstance()->isSignedIn();
}

bool AppLink::isAtSchool()
{
    return AccountManagerCC::getInstance()->isAtSchool();
}

std::string AppLink::getCurrentUserId()
{
    return UserManagerCC::getInstance()->currentUserId;
}

bool AppLink::showsDebug()
{
    return AppController::getInstance()->showDebug();
}

bool AppLink::isDownloadRequired()
{
    return ExpansionDownloadManager::getInstance()->checkDownloadRequired();
}

void AppLink::languageApplied()
{
    GameController::getInstance()->languageCode = LanguageManager::getInstance()->getAppLanguageCode();
    MissionCollectionCC::sharedCollection()->loadMissionCollectionFromCSV("");
}

std::string AppLink::getServerAddress()
{
    return NetworkManagerCC::getInstance()->getServerAddress();
}

void AppLink::askServerTime(std::function<void(bool, Json::Value&)> done)
{
    NetworkManagerCC::getInstance()->serviceTime(std::move(done));
}

void AppLink::sendEvent(const std::string& name, const Json::Value& parameters)
{
    NetworkManagerCC::getInstance()->logExtra(name, parameters);
}

// It lies beside the bundles.
void AppLink::findSpeechStore(std::function<void(const std::string&)> done)
{
    ExpansionDownloadManager::getInstance()->selectRegion([done = std::move(done)](bool found) {
        std::string address = found ? ExpansionDownloadManager::getInstance()->getRemoteResourcePath() : "";
        VeskUtil::replaceAll(address, "expansion", "tts");
        done(address);
    });
}

void AppLink::speakIntoStore(const std::string& text, const std::string& address, std::function<void(bool)> done)
{
    NetworkManagerCC::getInstance()->ttsSynthesize(
        text, address, [done = std::move(done)](bool spoken, Json::Value&) { done(spoken); });
}

void AppLink::goHome()
{
    AppController::getInstance()->handleTransitionToTitlePage();
}

bool AppLink::isInGame()
{
    return AppController::getInstance()->getIsInGame();
}

int AppLink::getLevelCount(const std::string& gameName)
{
    const VeskGameInfoCC* game = GameManagerCC::shared()->getGameInfo(gameName);
    return game ? game->totalLevels : 0;
}

// What was played without a connection would wait here until the account comes back to this device.
void AppLink::accountLeaves()
{
    if (AppKVSManager::getLastSignInEnviroment() != AppKVSManager::getEnviroment()) return; // its server is another one
    if (SyncManagerCC::isUploadDue()) SyncManagerCC::getInstance()->userUpload();
    HistoryManager::getInstance()->sendWaiting();
}

void AppLink::accountChanged()
{
    auto* children = UserManagerCC::getInstance();
    children->setHiddenLocalUser(false);
    children->removeAccountUsers();
}

// The sister apps show how far the child is.
void AppLink::childSaved()
{
    const UserRawInfoCC& user = UserManagerCC::getInstance()->getCurrentUserInfo()->user;
    auto* shared = ShareDB::getInstance();
    int level = user.dailyInfo.dailyLevel;
    shared->setMathLevel(DailyV2Manager::getLevelName(level));
    shared->setMathLevelProgress(DailyV2Manager::getInstance()->getProgressPerLevel(level).percent);
    shared->setMathStars(user.totalStars());
}
