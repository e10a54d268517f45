// How AppController goes from one screen to another.

#include <algorithm>

#include "app/app_controller.h"
#include "app/game_manager_cc.h"
#include "audio/audio_manager.h"
#include "audio/game_sound_manager.h"
#include "daily/daily_collection.h"
#include "engine/drawing/unused_pictures.h"
#include "engine/scene/transition.h"
#include "foundation/language_manager.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_util.h"
#include "menus/mode_selection_scene3.h"
#include "menus/title_scene3.h"
#include "parents/parents_scene4.h"
#include "practice/vesk_practice_scene.h"

static constexpr float kSeconds = 0.5f;

static Director* director()
{
    return Director::getInstance();
}

// Silences the running scene and builds the next one. Null: the running one goes on.
static Scene* prepareScene(const AppController::SceneFactory& createNext)
{
    SpineUtil::prepareToRemoveCacheAll();
    Ref<Scene> running = director()->getRunningScene();
    if (running) VeskUtil::setTouchEnabledAll(running, false);
    Scene* next = createNext();
    if (!next && running) VeskUtil::setTouchEnabledAll(running, true);
    return next;
}

void AppController::replaceScene(const SceneFactory& createNext)
{
    if (Scene* next = prepareScene(createNext)) director()->replaceScene(transition::fade(kSeconds, next));
}

void AppController::replaceSceneSlideInR(const SceneFactory& createNext, bool fromLeft)
{
    Scene* next = prepareScene(createNext);
    if (!next) return;
    director()->replaceScene(fromLeft ? transition::slideInFromLeft(kSeconds, next)
                                      : transition::slideInFromRight(kSeconds, next));
}

bool AppController::isComingBack(const Scene* scene) const
{
    return director()->isOnStack(scene) || std::count(slideScenes.begin(), slideScenes.end(), scene) > 0;
}

void AppController::uncache(Node* node, bool leavingGame)
{
    if (isInGame) return;
    SpineUtil::removeCacheAll();
    if (leavingGame) SpineUtil::clearProtectedCache();
    if (!isComingBack(node->getScene())) {
        node->removeAllChildren();
        node->unscheduleAllCallbacks();
    }
    AudioManager::getInstance()->uncache();
    removeUnusedPictures();
}

// --- Scenes to come back to

void AppController::handleSlideInScene(Scene* scene)
{
    slideScenes.emplace_back(director()->getRunningScene());
    director()->replaceScene(transition::slideInFromRight(kSeconds, scene));
}

void AppController::handleSlideOutScene(bool withTransition)
{
    if (slideScenes.empty()) return director()->popScene();
    Ref<Scene> scene = slideScenes.back();
    slideScenes.pop_back();
    if (withTransition)
        director()->replaceScene(transition::slideInFromLeft(kSeconds, scene));
    else
        director()->replaceScene(scene);
}

// --- Pages

void AppController::popToRootScene()
{
    slideScenes.clear();
    director()->popToRootScene();
}

void AppController::handleTransitionToTitlePage()
{
    popToRootScene();
    replaceScene(TitleScene3::createScene);
    isInGame = false;
}

void AppController::handleBackToTitle()
{
    Scene* title = TitleScene3::createScene();
    popToRootScene();
    director()->replaceScene(title);
    isInGame = false;
}

void AppController::slideBackToTitle()
{
    replaceSceneSlideInR(TitleScene3::createScene, true);
}

void AppController::openMainMenu()
{
    replaceScene(ModeSelectionScene3::createScene);
}

void AppController::handleTransitionToParentPage(int page)
{
    popToRootScene();
    director()->replaceScene(ParentsScene4::createScene("", page));
}

void AppController::handleTransitionToVeskPracticePage()
{
    director()->pushScene(VeskPracticeScene::createScene());
}

void AppController::handleBackToMain()
{
    currentGameMode = GameModeEnum::none;
    director()->popScene();
    GameSoundManager::shared()->playMenuBackEffect();
}

void AppController::refreshParentsUserDetailScene()
{
    Scene* running = director()->getRunningScene();
    if (running && running->getName() == "ParentsUserDetailScene") running->onEnter();
}

void AppController::changeLanguage(int type)
{
    LanguageManager::getInstance()->changeLanguage(type);
    GameManagerCC::shared()->reset();
    loadResourcePath();
    DailyCollection::collection()->reload();
    handleBackToTitle();
}

void AppController::deepLinkOpenUrl(const std::string& url)
{
    log("url:%s", url.c_str());
    if (!url.empty()) pendingDeepLink = url;
    // The home scene asks again when it stands. No link leads anywhere so far.
    if (!TitleScene3::_isFirstDrawing && TitleScene3::_isLaunchAnimationCompleted) pendingDeepLink.clear();
}
