// What UserManagerCC tells the reports.

#include "foundation/vesk_time_converter.h"
#include "tables/monster_collection_cc.h"
#include "tables/practice_collection_cc.h"
#include "users/records/find_entry.h"
#include "users/user_manager_cc.h"

static constexpr const char* kTutorialMonster = "T.M.0";

// --- Monsters

static MonsterCollectionCC::Monsters getMonstersOfLevel(const UserInfoCC* child)
{
    return MonsterCollectionCC::sharedCollection()->getMonsters(MonsterCategoryEnum::daily,
                                                                child->user.dailyInfo.dailyLevel - 1);
}

ValueMap UserManagerCC::monsterProgressInfo(const UserInfoCC* child)
{
    int total = 0, captured = 0;
    for (const MonsterInformationCC* monster : getMonstersOfLevel(child)) {
        if (monster->monsterId == kTutorialMonster) continue;
        ++total;
        captured += findEntry(child->user.monsterInfo, monster->monsterId).isCaptured;
    }
    return {{"total", Value(total)}, {"captured", Value(captured)}};
}

std::vector<MonsterRawEntryCC> UserManagerCC::recentCapturedMonsters(const UserInfoCC* child)
{
    std::vector<MonsterRawEntryCC> captured;
    for (const MonsterInformationCC* monster : getMonstersOfLevel(child))
        if (auto entry = findEntry(child->user.monsterInfo, monster->monsterId); entry.isCaptured)
            captured.push_back(entry);
    std::ranges::stable_sort(captured, {}, &MonsterRawEntryCC::dateCaptured);
    return captured;
}

std::vector<std::pair<MonsterInformationCC*, ValueMap>> UserManagerCC::monsterHistory(const UserInfoCC* child)
{
    std::vector<std::pair<MonsterInformationCC*, ValueMap>> history;
    for (MonsterInformationCC* monster : getMonstersOfLevel(child)) {
        if (monster->monsterId == kTutorialMonster) continue;
        bool hasMet = child->user.monsterInfo.contains(monster->monsterId);
        MonsterRawEntryCC entry = findEntry(child->user.monsterInfo, monster->monsterId);
        history.emplace_back(monster, ValueMap{{"numTotal", Value(entry.totalSuccess() + entry.totalFail())},
                                               {"numSuccess", Value(entry.totalSuccess())},
                                               {"numFail", Value(entry.totalFail())},
                                               {"lastTry", Value(hasMet ? localizedTimeGap(entry.lastTimestamp) : "-")},
                                               {"isCaptured", Value(entry.isCaptured)},
                                               {"hasMet", Value(hasMet)}});
    }
    return history;
}

// --- Challenges and missions

static ValueMap describeShare(const char* name, int part, size_t total)
{
    return {{"total", Value(int(total))},
            {name, Value(part)},
            {"percentage", Value(total ? float(part) / float(total) : 0.f)}};
}

static PracticeCourse getCourse(const UserInfoCC* child)
{
    const PracticeCourse* course = PracticeCollectionCC::collection()->getCourse(child->user.dailyInfo.dailyLevel);
    return course ? *course : PracticeCourse();
}

ValueMap UserManagerCC::challengeLabProgressInfo(const UserInfoCC* child)
{
    PracticeCourse course = getCourse(child);
    std::set<std::string> tried;
    for (const PracticeUnit& unit : course.units)
        if (findEntry(child->user.practiceInfo.practiceUnitStatus, unit.id).totalTry() > 0) tried.insert(unit.id);
    return describeShare("completed", int(tried.size()), course.units.size());
}

ValueMap UserManagerCC::challengeLibraryProgressInfo(const UserInfoCC* child)
{
    PracticeCourse course = getCourse(child);
    std::set<std::string> ids;
    int trophies = 0;
    for (const PracticeCategory& category : course.categories)
        for (const PracticeUnit& unit : category.units)
            if (ids.insert(unit.id).second)
                trophies += findEntry(child->user.practiceInfo.practiceUnitStatus, unit.id).numTrophy;
    return describeShare("completed", trophies, ids.size());
}

ValueMap UserManagerCC::missionProgressInfo(const UserInfoCC* child, size_t total)
{
    return describeShare("in", int(child->user.missionInfo.missionStatus.size()), total);
}

std::vector<PracticeUnitRawDataCC> UserManagerCC::recentCompletedChallenges(const UserInfoCC* child)
{
    constexpr size_t kMost = 3;
    std::vector<PracticeUnitRawDataCC> units;
    for (auto& [id, unit] : child->user.practiceInfo.practiceUnitStatus) units.push_back(unit);
    std::ranges::stable_sort(units, {}, &PracticeUnitRawDataCC::lastTimestamp);
    units.resize(std::min(units.size(), kMost));
    return units;
}

// --- Units and steps of the first daily adventure

void UserManagerCC::addUnitFinishNum(const std::string& unit)
{
    if (current_) ++current_->user.dailyInfo.dailyUnitDataDict[unit].numFinish;
    saveCurrentUserInfo(true);
}

int UserManagerCC::getUnitFinishNum(const std::string& unit)
{
    return current_ ? current_->user.dailyInfo.dailyUnitDataDict[unit].numFinish : 0;
}

int UserManagerCC::getFinishedUnitNum() const
{
    return int(std::ranges::count_if(getRecord().dailyInfo.dailyUnitDataDict,
                                     [](auto& unit) { return unit.second.numFinish > 0; }));
}

void UserManagerCC::addDailyStepHistory(int courseLevel, int unitIndex, int stepIndex)
{
    if (current_) current_->user.dailyInfo.dailyStepHistory.push_back({"", courseLevel, unitIndex, stepIndex});
    saveCurrentUserInfo(true);
}

void UserManagerCC::addDailyUnitHistory(const std::string& unitId, bool isMonsterCaptured,
                                        const std::string& finishDate)
{
    if (current_) current_->user.dailyInfo.dailyUnitHistory.push_back({unitId, isMonsterCaptured, finishDate});
    saveCurrentUserInfo(true);
}

// --- The last week

static bool isWithinWeek(const std::string& timestamp)
{
    constexpr int kWeek = 7 * 86400;
    return VeskTimeConverter::convert_GMT_timestamp_to_time(timestamp) > UserManagerCC::serverTime() - kWeek;
}

static int getPace(int countInWeek)
{
    return std::min(countInWeek / 2, 3);
}

int UserManagerCC::getDailyFinishedWithinWeekNum() const
{
    return int(std::ranges::count_if(getRecord().dailyInfo.dailyStepHistory, isWithinWeek,
                                     &DailyStepHistoryRawEntryCC::finishDate));
}

int UserManagerCC::getChallengeFinishedWithinWeekNum() const
{
    return int(std::ranges::count_if(getRecord().practiceInfo.practiceUnitStatus,
                                     [](auto& unit) { return isWithinWeek(unit.second.lastTimestamp); }));
}

int UserManagerCC::getDailyPace() const
{
    return getPace(getDailyFinishedWithinWeekNum());
}

int UserManagerCC::getChallengePace() const
{
    return getPace(getChallengeFinishedWithinWeekNum());
}
