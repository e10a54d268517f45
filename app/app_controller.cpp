#include "app/app_controller.h"

#include <cmath>

#include "engine/engine.h"
#include "engine/scene/transition.h"
#include "foundation/app_kvs_manager.h"
#include "menus/title_scene3.h"
#include "parents/parents_scene4.h"

AppController* AppController::getInstance()
{
    static AppController controller;
    return &controller;
}

bool AppController::showDebug() const
{
    return AppKVSManager::isDebugEnabled() || AppKVSManager::getEnviroment() == AppKVSManager::Env::development;
}

bool AppController::isThisPhone() const
{
    constexpr double kWide = 1.9, kSmallInches = 6.5;
    Size visible = Director::getInstance()->getWinSize();
    if (visible.width / visible.height > kWide) return true;
    const View* view = Director::getInstance()->getView();
    if (!view) return false;
    Size frame = view->getFrameSize();
    return std::hypot(frame.width, frame.height) / float(view->getDpi()) <= kSmallInches;
}

void AppController::finish()
{
    Director::getInstance()->end();
}

// --- Pages

void AppController::handleTransitionToTitlePage()
{
    Director::getInstance()->popToRootScene();
    Director::getInstance()->replaceScene(transition::fade(0.5f, TitleScene3::createScene()));
    isInGame = false;
}

void AppController::handleTransitionToParentPage(int page)
{
    Director::getInstance()->popToRootScene();
    Director::getInstance()->replaceScene(ParentsScene4::createScene("", page));
}
