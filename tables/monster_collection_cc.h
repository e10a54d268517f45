#pragma once

#include <functional>
#include <list>
#include <map>
#include <string>
#include <vector>

#include "tables/monster_information_cc.h"

// All monsters that a child can catch.
class MonsterCollectionCC
{
public:
    static MonsterCollectionCC* sharedCollection();

    using Monsters = std::vector<MonsterInformationCC*>;
    MonsterInformationCC* getFirstMonsterInformationCC(const std::string& monsterId) const; // null: there is none
    Monsters getAssessmentsForMonsterID(const std::string& monsterId) const;                // its quizzes

    // One entry a monster, its first.
    const Monsters& getMonsterAll() const { return monsters_; }
    Monsters getMonsterV(MonsterCategoryEnum category) const; // without that of the tutorial
    // Those of a daily course, from 0, and of the tutorial; also, when asked, all from the first that
    // the child has met. Of the other categories all.
    using HasMet = std::function<bool(const std::string& monsterId)>;
    Monsters getMonsters(MonsterCategoryEnum category, int level, const HasMet& hasMet = {}) const;

    MonsterCollectionCC();

private:
    void resolveAliases(const std::map<std::string, std::string>& aliases);

    std::list<MonsterInformationCC> quizzes_;
    std::map<std::string, Monsters> quizzesById_;
    Monsters monsters_;
};
