// What the areas know of a game that ends.

#include "aipractice/ai_practice_manager.h"
#include "app/app_controller.h"
#include "daily/daily_v2_manager.h"
#include "foundation/app_link.h"
#include "foundation/format_text.h"
#include "practice/practice_manager.h"
#include "tables/monster_information_cc.h"

static void describeAIPractice(ValueMap& event)
{
    const auto* practice = AIPracticeManager::getInstance();
    const auto& game = practice->playInfo;
    int completed = practice->getCompletedProblemNum();
    event["gameLevel"] = Value(AIPracticeManager::getPracticeTypeNum(game.practiceType, game.operationType));
    event["totalProblem"] = Value(game.practiceType == AIPracticeType::timed ? completed : practice->totalProblemNum);
    event["currentProblem"] = Value(completed);
    event["solved"] = Value(practice->solvedCount);
    event["missed"] = Value(practice->missedCount);
}

// "R-2-5-1": the monster was caught (R), got away (J) or is new (I); level, unit and stop.
static std::string describeDailyUnit()
{
    const auto& unit = DailyV2Manager::getInstance()->currentUnit;
    char letter = unit.successCount > 0 ? 'R' : unit.failCount > 0 ? 'J' : 'I';
    return formatText("%c-%d-%d-%d", letter, unit.level, unit.index, unit.itemIndex + 1);
}

void AppLink::describeGame(ValueMap& event)
{
    auto mode = GameModeEnum(event["mode"].asInt());
    if (event["gameName"].asString() == "MonsterQuiz") {
        const MonsterInformationCC* monster = AppController::getInstance()->currentMonster;
        event["monsterID"] = Value(monster ? monster->monsterId : "");
    }
    if (mode == GameModeEnum::aiPractice) describeAIPractice(event);
    if (mode == GameModeEnum::daily) event["dailyUnitmapState"] = Value(describeDailyUnit());
    if (mode == GameModeEnum::practice) {
        event["gameName"] = Value(PracticeManager::getInstance()->currentKind);
        event["gameID"] = Value(PracticeManager::getInstance()->currentKey);
    }
}
