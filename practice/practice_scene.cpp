/*
 * Sets up a practice screen and keeps the turns between problem and child in order. awaitAnswer()
 * opens a turn and unlocks the input; takeAnswer() closes it, locks the input and reports the
 * outcome to the responder. Finishing and quitting share isOver_, after which takesAnswers() stays
 * false.
 */
#include "practice/practice_scene.h"

#include "app/app_controller.h"
#include "foundation/analytics.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/input_lock.h"
#include "menus/titlebar.h"
#include "tables/practice_collection_cc.h"
#include "ui/place.h"
#include "users/user_manager_cc.h"

using HalvoGameCommon::setInputLocked;

bool PracticeScene::setUp(const std::string& screenName, const std::string& background)
{
    if (!Layer::init()) return false;
    setName(screenName);
    setContentSize(GameController::getInstance()->playAreaSize);
    place(this, VeskUtil::createSpriteFill(background, getContentSize()), getMiddle(this));
    Analytics::SetCurrentScreen(screenName, screenName);
    return true;
}

void PracticeScene::showTitle(const std::string& unitKey)
{
    int course = UserManagerCC::getInstance()->getDailyLevel();
    const auto* units = PracticeCollectionCC::collection();
    std::string topic = units->getCategoryId(course, unitKey);
    // This one topic has its title looked up under another key, "[category]measurement_short".
    if (topic == "measurement") topic += "_short";
    if (Titlebar* bar = AppController::getInstance()->titlebar)
        bar->setGameName(topic.empty() ? "" : getAppText("[category]" + topic), units->getOrder(course, unitKey),
                         false);
}

bool PracticeScene::takesAnswers() const
{
    return awaitsAnswer_ && !isOver_;
}

void PracticeScene::awaitAnswer()
{
    responder()->onReady();
    awaitsAnswer_ = true;
    setInputLocked(this, false);
}

bool PracticeScene::takeAnswer(bool correct)
{
    if (!takesAnswers()) return false;
    // Cleared before the responder is told, so a second call for the same problem returns false
    // and counts nothing.
    awaitsAnswer_ = false;
    setInputLocked(this, true);
    // The cast is needed because onMiss() returns nothing, and both branches must then be void.
    correct ? void(responder()->onSolve()) : responder()->onMiss();
    return true;
}

// A miss closes no problem, so the count alone doesn't show it.
void PracticeScene::tellLastAnswer()
{
    responder()->gameState->lastProblem = true;
}

void PracticeScene::finishChallenge()
{
    // Sets the flag and tests its old value in one step. As handleQuit() sets the same flag, a
    // quit also blocks a later finish.
    if (std::exchange(isOver_, true)) return;
    stopAllActions();
    setInputLocked(this, true);
    responder()->onGameComplete();
}

void PracticeScene::handleQuit()
{
    isOver_ = true;
    VeskGameScene::handleQuit();
}
