#include <map>

#include "app/app_controller.h"
#include "tables/monster_collection_cc.h"
#include "tools/play/entries.h"

// A level is the quiz level of a monster.
static const MoreGames quizzes([] {
    std::map<int, MonsterInformationCC*> monsters;
    auto* collection = MonsterCollectionCC::sharedCollection();
    for (auto* first : collection->getMonsterAll())
        for (auto* monster : collection->getAssessmentsForMonsterID(first->monsterId))
            monsters.try_emplace(monster->gameLevel, monster);
    GameEntry entry{"MonsterQuiz", {}, [monsters](int level) {
                        if (!monsters.contains(level)) return;
                        AppController::getInstance()->setCurrentGameMode(GameModeEnum::monsterCollection);
                        AppController::getInstance()->startMonsterGame(monsters.at(level));
                    }};
    for (const auto& [level, monster] : monsters) entry.levels.push_back(level);
    return std::vector{entry};
});
