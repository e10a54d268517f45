#include "foundation/app_link.h"

#include "app/app_controller.h"
#include "app/game_controller.h"
#include "foundation/language_manager.h"
#include "net/account_manager_cc.h"
#include "net/expansion_download_manager.h"
#include "net/network_manager_cc.h"
#include "rewards/mission_collection_cc.h"
#include "users/user_manager_cc.h"

bool AppLink::isSignedIn()
{
    return AccountManagerCC::getInstance()->isSignedIn();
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
