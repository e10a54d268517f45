#include "tables/monster_collection_cc.h"

#include <algorithm>

#include "engine/engine.h"
#include "foundation/vesk_util.h"

static bool isTutorialMonster(const std::string& id)
{
    return id.find("T.M.") != std::string::npos;
}

static std::string getTextKey(const MonsterInformationCC& monster)
{
    if (monster.monsterId == "T.M.0") return "monster_A.M.0.A";
    std::string base = monster.monsterId;
    for (const auto& id : VeskUtil::splitWithTrim(monster.linkedIds, ','))
        if (id.find("M.") != std::string::npos) base = id;
    return "monster_" + base + (monster.category == MonsterCategoryEnum::daily ? ".A" : "");
}

MonsterCollectionCC* MonsterCollectionCC::sharedCollection()
{
    static auto* collection = new MonsterCollectionCC;
    return collection;
}

MonsterCollectionCC::MonsterCollectionCC()
{
    std::map<std::string, std::string> aliases; // of a quiz: the one that it takes its game from
    for (auto& cells : VeskUtil::readCSV(Files::getInstance()->getString("data/_monster.csv"))) {
        if (cells[0].empty() || cells[0] == "Category") continue;
        constexpr size_t kCells = 16;
        cells.resize(std::max(cells.size(), kCells));

        MonsterInformationCC monster;
        if (cells[0] == "Daily") monster.category = MonsterCategoryEnum::daily;
        if (cells[0] == "Mission") monster.category = MonsterCategoryEnum::mission;
        monster.levelIndex = VeskUtil::stoi(cells[1]) - 1;
        if (!quizzes_.empty() && quizzes_.back().levelIndex == monster.levelIndex)
            monster.indexInLevel = quizzes_.back().indexInLevel + 1;
        monster.monsterId = cells[2];
        monster.linkedIds = cells[3];
        monster.assessmentId = cells[4];
        monster.displayNumber = cells[7];
        monster.gameKey = cells[8];
        monster.quizKey = cells[9];
        monster.gameLevel = VeskUtil::stoi(cells[10]);
        monster.pictureCategory = cells[11];
        monster.pictureNumber = VeskUtil::stoi(cells[12]);
        monster.pictureVariant = VeskUtil::stoi(cells[13]);
        monster.nameKey = getTextKey(monster) + ".SHORT";
        monster.descKey = getTextKey(monster) + ".DESC";
        if (!cells[6].empty()) aliases[monster.assessmentId] = cells[6];

        quizzes_.push_back(monster);
        auto& quizzes = quizzesById_[monster.monsterId];
        if (quizzes.empty()) monsters_.push_back(&quizzes_.back());
        quizzes.push_back(&quizzes_.back());
    }
    resolveAliases(aliases);
}

void MonsterCollectionCC::resolveAliases(const std::map<std::string, std::string>& aliases)
{
    std::map<std::string, MonsterInformationCC*> byAssessment;
    for (auto& quiz : quizzes_) byAssessment[quiz.assessmentId] = &quiz;
    for (const auto& [id, sourceId] : aliases) {
        auto found = byAssessment.find(sourceId);
        if (found == byAssessment.end()) continue;
        const MonsterInformationCC& source = *found->second;
        MonsterInformationCC& quiz = *byAssessment[id];
        quiz.nameKey = source.nameKey;
        quiz.descKey = source.descKey;
        quiz.gameKey = source.gameKey;
        quiz.quizKey = source.quizKey;
        quiz.gameLevel = source.gameLevel;
        quiz.pictureCategory = source.pictureCategory;
    }
}

MonsterCollectionCC::Monsters MonsterCollectionCC::getAssessmentsForMonsterID(const std::string& monsterId) const
{
    auto found = quizzesById_.find(monsterId);
    return found == quizzesById_.end() ? Monsters() : found->second;
}

MonsterInformationCC* MonsterCollectionCC::getFirstMonsterInformationCC(const std::string& monsterId) const
{
    auto found = quizzesById_.find(monsterId);
    return found == quizzesById_.end() ? nullptr : found->second.front();
}

template <class Condition>
static MonsterCollectionCC::Monsters select(const MonsterCollectionCC::Monsters& monsters, Condition isWanted)
{
    MonsterCollectionCC::Monsters selected;
    std::copy_if(monsters.begin(), monsters.end(), std::back_inserter(selected), isWanted);
    return selected;
}

MonsterCollectionCC::Monsters MonsterCollectionCC::getMonsterV(MonsterCategoryEnum category) const
{
    return select(monsters_, [category](const MonsterInformationCC* monster) {
        return monster->category == category && !isTutorialMonster(monster->monsterId);
    });
}

MonsterCollectionCC::Monsters MonsterCollectionCC::getMonsters(MonsterCategoryEnum category, int level,
                                                               const HasMet& hasMet) const
{
    bool isMet = false; // this one or one before it
    return select(monsters_, [&, category, level](const MonsterInformationCC* monster) {
        if (monster->category != category) return false;
        if (category != MonsterCategoryEnum::daily || isTutorialMonster(monster->monsterId)) return true;
        if (!hasMet) return monster->levelIndex == level;
        isMet = isMet || hasMet(monster->monsterId);
        return isMet || monster->levelIndex >= level;
    });
}
