#include "app/app_controller.h"

#include "engine/engine.h"
#include "foundation/app_kvs_manager.h"

AppController* AppController::getInstance()
{
    static AppController controller;
    return &controller;
}

bool AppController::showDebug() const
{
    return AppKVSManager::isDebugEnabled() || AppKVSManager::getEnviroment() == AppKVSManager::Env::development;
}

void AppController::finish()
{
    Director::getInstance()->end();
}
