#include "app/app_controller.h"
#include "practice/practice_manager.h"
#include "practice/problems/practice_files.h"
#include "practice/vesk_practice_scene.h"
#include "tables/practice_collection_cc.h"
#include "tools/play/entries.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

static GameEntry offer(const std::string& id, const std::string& kind, int course, bool meetsMishaps,
                       bool playsAll = false)
{
    auto start = [=](int) {
        auto* users = UserManagerCC::getInstance();
        if (!users->getCurrentUserInfo()) users->createDefaultUser();
        users->getCurrentUserInfo()->user.dailyInfo.dailyLevel = course;
        PracticeFiles::setPlaysAll(playsAll);
        PracticeManager::getInstance()->setCurrentChallengeId(id);
        AppController::getInstance()->setCurrentGameMode(GameModeEnum::practiceChoice);
        AppController::getInstance()->startPractice(id, kind);
    };
    return {id, {1}, start, meetsMishaps};
}

// Each unit by its id, for a child of its course; and the file with one problem of every format.
static const MoreGames practices([] {
    std::vector entries{offer("practiceProblem_Grade1_fullproblemFormat", "RegularPractice", 5, true, true)};
    std::set<std::string> kinds;
    for (int course = 1; course <= 8; ++course)
        for (const PracticeUnit& unit : PracticeCollectionCC::collection()->getCourse(course)->units)
            entries.push_back(offer(unit.id, unit.practiceName, course, kinds.insert(unit.practiceName).second));
    return entries;
});

static const MoreScenes developersMenu({{"VeskPracticeScene", VeskPracticeScene::createScene}});
