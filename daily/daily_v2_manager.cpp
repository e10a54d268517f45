#include "daily/daily_v2_manager.h"

#include "app/game_manager_cc.h"
#include "daily/daily_collection.h"
#include "engine/services/key_value_store.h"
#include "engine/services/random.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/format_text.h"
#include "foundation/local_date.h"
#include "rewards/mission_sheet.h"
#include "tables/monster_collection_cc.h"
#include "users/records/find_entry.h"
#include "users/records/level_flags.h"
#include "users/user_manager_cc.h"

using Unit = DailyV2Manager::Unit;
using Item = DailyV2Manager::Item;
using UnitStatus = DailyV2Manager::UnitStatus;
using ItemStatus = DailyV2Manager::ItemStatus;

static constexpr const char* kTutorialMonster = "T.M.0";
static constexpr const char* kTutorialMission = "1";

static bool contains(const std::string& text, const std::string& part)
{
    return text.find(part) != std::string::npos;
}

// --- The child

DailyV2Manager* DailyV2Manager::getInstance(const std::string& userId)
{
    static std::map<std::string, DailyV2Manager*> managers;
    DailyV2Manager*& manager = managers[userId];
    if (manager) return manager;
    manager = new DailyV2Manager(userId);
    UserManagerCC::getInstance()->onChildChanged([manager] {
        manager->monsterResult = 0;
        manager->monsterResultId.clear();
    });
    return manager;
}

UserInfoCC* DailyV2Manager::getChild() const
{
    auto* children = UserManagerCC::getInstance();
    bool isCurrent = userId_.empty() || userId_ == UserInfoCC::kNewUserId;
    return isCurrent ? children->getCurrentUserInfo() : children->findUserInfo(userId_);
}

const DailyPlanRaw& DailyV2Manager::getPlan() const
{
    static const DailyPlanRaw blank;
    const UserInfoCC* child = getChild();
    return child ? child->plan : blank;
}

void DailyV2Manager::save(bool upload)
{
    UserInfoCC* child = getChild();
    if (!child) return;
    if (upload) child->user.needToUpload = child->plan.needToUpload = true;
    child->savePlan();
}

// --- Levels

std::vector<std::string> DailyV2Manager::getAllLevelV(bool lowerCase)
{
    std::vector<std::string> names;
    for (int i = 0; i < getMaxLevel(); ++i) names.emplace_back(1, char((lowerCase ? 'a' : 'A') + i));
    return names;
}

std::string DailyV2Manager::getLevelName(int level)
{
    return std::string(1, level >= 1 && level <= getMaxLevel() ? char('A' + level - 1) : '@');
}

int DailyV2Manager::getLevel(const std::string& name)
{
    for (int level = 1; level <= getMaxLevel(); ++level)
        if (getLevelName(level) == name) return level;
    return 0;
}

bool DailyV2Manager::setLevel(int level)
{
    UserInfoCC* child = getChild();
    if (!child || level < 1 || level > getMaxLevel()) return false;
    AppKVSManager::setDailyLevelTemporary(-1);
    DailyRawInfoCC& daily = child->user.dailyInfo;
    if (level != daily.dailyLevel && isComplete(level)) daily.repeatedLevel = level;
    daily.dailyLevel = level;
    daily.currentUnitIndex = -1;
    daily.currentStepIndex = daily.currentItemIndex = 0;
    daily.lastTimestamp = UserManagerCC::timestampAfter(daily.lastTimestamp);
    child->user.needToUpload = daily.needToUpload = true;
    return child->save();
}

bool DailyV2Manager::isComplete(int level) const
{
    return std::ranges::all_of(getUnitV(level),
                               [](const Unit& unit) { return unit.index == 0 || unit.status == UnitStatus::Captured; });
}

bool DailyV2Manager::haveToLevelUp() const
{
    const UserInfoCC* child = getChild();
    if (!child) return false;
    const DailyRawInfoCC& daily = child->user.dailyInfo;
    return daily.dailyLevel < getMaxLevel() && daily.dailyLevel != daily.repeatedLevel && isComplete(daily.dailyLevel);
}

int DailyV2Manager::levelUp()
{
    int level = getChild()->user.dailyInfo.dailyLevel + 1;
    while (level < getMaxLevel() && isComplete(level)) ++level;
    setLevel(level);
    return level;
}

DailyV2Manager::Progress DailyV2Manager::getProgressPerLevel(int level) const
{
    Progress progress;
    if (!getChild()) return progress;
    for (const MonsterInformationCC* monster : MonsterCollectionCC::sharedCollection()->getMonsterAll()) {
        if (getMonsterLevel(*monster) != level || level == 0) continue;
        const MonsterRawEntryCC* entry = findMonsterEntry(monster->monsterId);
        ++progress.total;
        progress.captured += entry && entry->isCaptured;
    }
    if (progress.total > 0) progress.percent = progress.captured * 100 / progress.total;
    return progress;
}

// --- Monsters and the tutorial

MonsterRawEntryCC* DailyV2Manager::findMonsterEntry(const std::string& monsterId) const
{
    UserInfoCC* child = getChild();
    return child ? child->findMonsterEntry(monsterId) : nullptr;
}

int DailyV2Manager::getMonsterLevel(const MonsterInformationCC& monster) const
{
    if (contains(monster.monsterId, "M.M")) return 0;
    return contains(monster.monsterId, kTutorialMonster) ? dailyLevelForTutorial() : monster.levelIndex + 1;
}

bool DailyV2Manager::isTutorialCleared() const
{
    return findMonsterEntry(kTutorialMonster);
}

bool DailyV2Manager::isTutorialUnit(const std::string& unitId)
{
    return contains(unitId, "M.0");
}

int DailyV2Manager::dailyLevelForTutorial() const
{
    if (!getChild()) return 0;
    int played = 1;
    if (!isTutorialCleared()) return played;
    for (auto& [unitId, unit] : getPlan().unitRawM)
        for (int level = getMaxLevel(); level >= 1; --level)
            if (contains(unitId, getLevelName(level) + ".M.0")) played = level;
    return played;
}

void DailyV2Manager::setMonsterResult(const std::string& monsterId, bool captured)
{
    if (contains(monsterId, "M.M")) return;
    monsterResult = captured ? 1 : 2;
    monsterResultId = monsterId;
    if (currentUnit.monsterId == monsterId && currentUnit.bringsGift(captured)) promiseGift();
}

// --- Units

static bool isMet(const Unit& unit)
{
    return unit.status == UnitStatus::Captured || unit.status == UnitStatus::Missed;
}

// Opens the unit to play next; when all have been played, points to the first that was missed. Before `first` lies only
// the tutorial, where the level's map doesn't show it.
static void openNextUnit(std::vector<Unit>& units, size_t first)
{
    auto shown = units.begin() + std::ptrdiff_t(std::min(first, units.size()));
    for (size_t i = 1; i < units.size(); ++i)
        if (!isMet(units[i]) && isMet(units[i - 1])) units[i].status = UnitStatus::Open;
    if (first < units.size() && units[first].status == UnitStatus::Locked) {
        units[first].status = UnitStatus::Open;
    } else if (auto open = std::ranges::find(units, UnitStatus::Open, &Unit::status); open != units.end()) {
        for (auto later = open + 1; later != units.end(); ++later)
            if (later->status == UnitStatus::Open) later->status = UnitStatus::Locked;
    } else if (auto missed = std::ranges::find(shown, units.end(), UnitStatus::Missed, &Unit::status);
               missed != units.end()) {
        missed->isFirstMissed = true;
    }
}

std::vector<Unit> DailyV2Manager::getUnitV(int level) const
{
    if (level < 0) level = getChild() ? getChild()->user.dailyInfo.dailyLevel : 0;
    size_t first = level == dailyLevelForTutorial() ? 0 : 1;
    std::vector<Unit> units;
    for (const DailyUnit& planned : DailyCollection::collection()->getDailyCourse(level - 1).units) {
        Unit& unit = units.emplace_back();
        unit.level = level;
        unit.index = int(units.size()) - 1;
        unit.unitId = planned.unitName;
        unit.monsterId = planned.unitId;
        unit.itemIndex = findEntry(getPlan().unitRawM, unit.unitId).itemIndex;
        if (const MonsterRawEntryCC* monster = findMonsterEntry(unit.monsterId)) {
            unit.status = monster->isCaptured ? UnitStatus::Captured : UnitStatus::Missed;
            unit.successCount = monster->totalSuccess();
            unit.failCount = monster->totalFail();
            unit.dateCaptured = monster->dateCaptured;
        }
    }
    openNextUnit(units, first);
    return units;
}

Unit DailyV2Manager::getUnit(const std::string& unitId) const
{
    for (const Unit& unit : getUnitV(shownLevel))
        if (unit.unitId == (unitId.empty() ? currentUnit.unitId : unitId)) return unit;
    return {};
}

std::string DailyV2Manager::getUnitLabel(const Unit& unit)
{
    return unit.level == 0 ? "" : getLevelName(unit.level) + std::to_string(unit.index);
}

std::string DailyV2Manager::getUnitDateCapturedLocal(const Unit& unit)
{
    return formatLocalDate(unit.dateCaptured.empty() ? UserManagerCC::serverTimestamp() : unit.dateCaptured, '-');
}

void DailyV2Manager::showLevel(int level)
{
    Progress progress = getProgressPerLevel(level);
    shownLevel = level;
    progressText = formatText("{%d}/%d", progress.captured, progress.total);
}

void DailyV2Manager::prepareToMoveUnitMap(int level, const Unit& unit)
{
    showLevel(level);
    currentUnit = unit;
}

// --- Stops

static DailyUnit findPlannedUnit(const std::string& unitId)
{
    DailyUnit found;
    for (const DailyCourse& course : DailyCollection::collection()->getDailyCourseV())
        for (const DailyUnit& unit : course.units)
            if (unit.unitName == unitId) found = unit;
    return found;
}

static std::vector<Item> listGames(const std::string& unitId, const Unit& unit)
{
    std::vector<Item> stops;
    auto add = [&](const VeskGameInfoCC* game, int level) {
        if (game) stops.push_back({.index = int(stops.size()), .gameName = game->gameName, .level = level});
    };
    if (!isMet(unit) && DailyV2Manager::isTutorialUnit(unit.unitId)) {
        MissionSheet tutorial;
        tutorial.loadMissionInfoFromCSV(kTutorialMission);
        for (const VeskGameLevelInfoCC& stage : tutorial.stages) add(stage.gameInfo, stage.level);
    }
    for (const DailyStep& step : findPlannedUnit(unitId).steps)
        for (const DailyItem& item : step.items)
            if (!isMet(unit) || (unit.status == UnitStatus::Captured ? item.flagA : item.flagB))
                add(GameManagerCC::shared()->getGameInfo(item.game), item.level);
    return stops;
}

static bool isSpecialStop(int index, int games)
{
    if (games >= 10 && games <= 12) return index == 3 || index == 7;
    if (games == 13) return index == 3 || index == 8;
    return (games == 14 || games == 15) && (index == 4 || index == 9);
}

std::vector<Item> DailyV2Manager::getItemV(const std::string& unitId) const
{
    Unit unit = getUnit(unitId);
    std::vector<Item> stops = listGames(unitId, unit);
    int games = int(stops.size());
    for (Item& stop : stops) stop.isSpecial = isSpecialStop(stop.index, games);

    Item& monster = stops.emplace_back();
    monster.isCapturedOften = unit.successCount > 2;
    monster.isMonsterCaught = unit.status == UnitStatus::Captured;
    monster.isMonsterUncaught = !monster.isMonsterCaught;

    size_t active = size_t(std::clamp(findEntry(getPlan().unitRawM, unitId).itemIndex, 0, games));
    for (size_t i = 0; i < active; ++i) stops[i].status = ItemStatus::Cleared;
    stops[active].status = ItemStatus::Active;
    return stops;
}

void DailyV2Manager::setItemIndex(int itemIndex)
{
    UserInfoCC* child = getChild();
    if (!child) return;
    UnitRaw& unit = child->plan.unitRawM[currentUnit.unitId];
    if (unit.label.empty()) unit.label = getUnitLabel(currentUnit);
    unit.itemIndex = itemIndex;
    const MonsterRawEntryCC* monster = findMonsterEntry(currentUnit.monsterId);
    unit.path = !monster ? 0 : monster->isCaptured ? 2 : 1;
    unit.lastTimestamp = UserManagerCC::serverTimestamp();
    unit.needToUpload = true;
    save(true);
}

void DailyV2Manager::itemCleared()
{
    auto stops = getItemV(currentUnit.unitId);
    if (auto active = std::ranges::find(stops, ItemStatus::Active, &Item::status); active->isSpecial) promiseGift();
    ++currentUnit.itemIndex;
    setItemIndex(findEntry(getPlan().unitRawM, currentUnit.unitId).itemIndex + 1);
}

void DailyV2Manager::unitCleared(bool)
{
    setItemIndex(0);
}

// --- Costumes and vehicles

std::vector<int> DailyV2Manager::maskToVector(const std::string& mask)
{
    std::vector<int> numbers;
    for (int number = 1; number <= int(mask.size()); ++number)
        if (isFlagSet(mask, number)) numbers.push_back(number);
    return numbers;
}

std::string DailyV2Manager::vectorToMask(const std::vector<int>& numbers, int length)
{
    std::string mask = padFlags("", length);
    for (int number : numbers) setFlag(mask, number, length);
    return mask;
}

bool DailyV2Manager::isCostumeCollectCompleted() const
{
    return std::ranges::count(getCostumeFlag(), '1') >= DailyCostumeRaw::kCostumes;
}

bool DailyV2Manager::isVehicleCollectCompleted() const
{
    return std::ranges::count(getVehicleFlag(), '1') >= DailyCostumeRaw::kVehicles;
}

int DailyV2Manager::draw(int DailyCostumeRaw::*current, std::string DailyCostumeRaw::*owned, int count)
{
    UserInfoCC* child = getChild();
    if (child && std::ranges::count(child->plan.costumeRaw.*owned, '1') < count) {
        DailyCostumeRaw& wardrobe = child->plan.costumeRaw;
        wardrobe.*current = randomInt(1, count);
        setFlag(wardrobe.*owned, wardrobe.*current, count);
        save(true);
        child->save();
    }
    return getPlan().costumeRaw.*current;
}

int DailyV2Manager::getNewCostume()
{
    return draw(&DailyCostumeRaw::currentCostume, &DailyCostumeRaw::costumeFlag, DailyCostumeRaw::kCostumes);
}

int DailyV2Manager::getNewVehicle()
{
    return draw(&DailyCostumeRaw::currentVehicle, &DailyCostumeRaw::vehicleFlag, DailyCostumeRaw::kVehicles);
}

static std::string getGiftKey()
{
    return "daily_gift_" + UserManagerCC::getInstance()->currentUserId;
}

void DailyV2Manager::promiseGift()
{
    KeyValueStore::getInstance()->setBool(getGiftKey(), true);
    KeyValueStore::getInstance()->flush();
}

bool DailyV2Manager::takeGift()
{
    bool isDue = KeyValueStore::getInstance()->getBool(getGiftKey());
    if (isDue) KeyValueStore::getInstance()->remove(getGiftKey());
    return isDue;
}

// --- The crash guard

static constexpr const char *kGameNameKey = "current_daily_game_name", *kGameLevelKey = "current_daily_game_level",
                            *kRepeatsKey = "current_daily_game_duplicate_count";

static bool isUnfinished(const std::string& gameName, int level)
{
    auto* store = KeyValueStore::getInstance();
    return !gameName.empty() && store->getString(kGameNameKey) == gameName && store->getInt(kGameLevelKey) == level;
}

void DailyV2Manager::saveCurrentDailyGame(const std::string& gameName, int level)
{
    auto* store = KeyValueStore::getInstance();
    store->setInt(kRepeatsKey, isUnfinished(gameName, level) ? store->getInt(kRepeatsKey) + 1 : 0);
    store->setString(kGameNameKey, gameName);
    store->setInt(kGameLevelKey, level);
    store->flush();
}

bool DailyV2Manager::hasContinuousCrashInDailyStep(const std::string& gameName, int level)
{
    return isUnfinished(gameName, level) && KeyValueStore::getInstance()->getInt(kRepeatsKey) > 0;
}
