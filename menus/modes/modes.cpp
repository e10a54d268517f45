#include "menus/modes/modes.h"

#include "aipractice/ai_practice_scene_v2.h"
#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "daily/level_map.h"
#include "engine/scene/transition.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_util.h"
#include "menus/free_choice/free_choice_scene.h"
#include "menus/modes/mission_challenge_choice_scene.h"
#include "menus/practice/practice_choice_scene.h"
#include "rewards/missions/mission_scene.h"
#include "rewards/monsters/collection.h"
#include "thinking/thinking_practice_scene.h"
#include "users/user_manager_cc.h"

namespace modes
{

static void choose(const char* event, GameModeEnum mode)
{
    VeskAnalytics::trackEvent(event);
    GameSoundManager::shared()->playGeneralSelectEffect();
    AppController::getInstance()->setCurrentGameMode(mode);
}

static void open(const char* event, GameModeEnum mode, const AppController::SceneFactory& createScene)
{
    choose(event, mode);
    AppController::getInstance()->replaceScene(createScene);
}

void openDaily()
{
    open("vmDaily", GameModeEnum::daily, [] { return Daily::LevelMap::createScene(0); });
}

void openFreeChoice()
{
    open("vmFreechoice", GameModeEnum::freeChoice, FreeChoiceScene::createScene);
}

void openCollection()
{
    open("vmMoster", GameModeEnum::monsterCollection, [] { return Monster::Collection::createScene(-1, 0); });
}

void openBrainPower()
{
    open("vmThinking", GameModeEnum::brainPower, ThinkingPracticeScene::createScene);
}

void openAIPractice()
{
    open("vmAIPractice", GameModeEnum::aiPractice, AIPracticeSceneV2::createScene);
}

void openMissions()
{
    open("vmMission", GameModeEnum::mission, MissionScene::createScene);
}

void openMissionsAndChallenges()
{
    open("vmMissionChallenge", GameModeEnum::none, MissionChallengeChoiceScene::createScene);
}

void openChallenges()
{
    open("vmChallenge", GameModeEnum::practice, PracticeChoiceScene::createScene);
}

void pushChallenges()
{
    choose("vmChallenge", GameModeEnum::practice);
    VeskUtil::setTouchEnabledAll(Director::getInstance()->getRunningScene(), false);
    Director::getInstance()->pushScene(transition::fade(0.5f, PracticeChoiceScene::createScene()));
}

void backToMainMenu()
{
    AppController::getInstance()->openMainMenu();
}

bool isAIPracticeUnlocked()
{
    return UserManagerCC::getInstance()->getDailyLevel() > 2;
}

bool isChallengeUnlocked()
{
    return UserManagerCC::getInstance()->getDailyLevel() > 4;
}

std::string getLockLanguage()
{
    const auto* language = LanguageManager::getInstance();
    return language->isZh() ? "zh" : language->getAppLanguageCode();
}

} // namespace modes
