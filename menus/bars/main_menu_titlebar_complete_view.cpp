#include "menus/bars/main_menu_titlebar_complete_view.h"

#include <algorithm>

#include "app/app_controller.h"
#include "audio/halvo_game_sound_manager.h"
#include "engine/scene/transition.h"
#include "menus/practice/practice_choice_scene.h"
#include "menus/star_count.h"
#include "parents/lock_screen_timer.h"
#include "practice/practice_manager.h"
#include "users/user_manager_cc.h"

void MainMenuTitlebarCompleteView::setMode(MenuModeEnum mode)
{
    MainMenuTitlebar::setMode(mode);
    const auto* practice = PracticeManager::getInstance();
    newTrophyCount_ = std::max(0, practice->calculateTrophy() - practice->getOldTrophyCnt());
    baseTrophyCount_ = std::max(0, UserManagerCC::getInstance()->getNumTrophy() - newTrophyCount_);
    getStarCount()->trophyIcon->setPosition(getStarCount()->keyIcon->isVisible() ? getKeyIconPosition()
                                                                                 : getTrophyIconPosition());
    getStarCount()->setTrophyNumber(baseTrophyCount_);
}

void MainMenuTitlebarCompleteView::updateTrophy(int collected, int awarded)
{
    int arrived = newTrophyCount_ - (awarded - collected);
    if (arrived > 0) getStarCount()->setTrophyNumber(baseTrophyCount_ + arrived);
}

void MainMenuTitlebarCompleteView::backPressed()
{
    auto* app = AppController::getInstance();
    if (LockScreenTimer::checkBreakTime() || LockScreenTimer::getInstance()->checkHaveToTimerResetPopup())
        return app->handleBackToTitle();
    if (app->getCurrentGameMode() != GameModeEnum::practice) return Director::getInstance()->popScene();
    HalvoGameCommon::HalvoGameSoundManager::getInstance()->stopAllEffects();
    Director::getInstance()->popSceneWithNext(transition::fade(0.5f, PracticeChoiceScene::createScene()));
}
