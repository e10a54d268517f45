#pragma once

#include <string>
#include <vector>

#include "users/records/daily_raw_info_cc.h"

class MonsterInformationCC;
class UserInfoCC;
struct MonsterRawEntryCC;

// A child's way through the daily plan: eight levels of units, each a path of games that ends
// at a monster.
class DailyV2Manager
{
public:
    enum class UnitStatus { Locked, Open, Captured, Missed };
    enum class ItemStatus { Active, Inactive, Cleared };
    using UnitRaw = DailyPlanUnitRaw;

    struct Unit {
        int level = 0, index = 0; // index 0 is the level's tutorial
        int itemIndex = 0;        // stops cleared in this pass
        int successCount = 0, failCount = 0;
        bool isFirstMissed = false; // to be played again, since no unit is open
        std::string unitId, monsterId;
        UnitStatus status = UnitStatus::Locked;
        std::string dateCaptured;

        // The first catch brings the monster, the next two a trophy each.
        bool bringsTrophy(bool captured) const { return captured && successCount > 0 && successCount < 3; }
        bool bringsGift(bool captured) const { return successCount > 0 && !bringsTrophy(captured); }
    };

    // A stop. The last one is the monster's: it has no game, and its numbers are -1.
    struct Item {
        int index = -1;
        std::string gameName;
        int level = -1;
        bool isCapturedOften = false, isMonsterUncaught = false, isMonsterCaught = false;
        bool isSpecial = false; // brings a costume or a vehicle
        ItemStatus status = ItemStatus::Inactive;
    };

    struct Progress {
        int captured = 0, total = 0, percent = 0;
    };

    static DailyV2Manager* getInstance(const std::string& userId = ""); // a child each; "": whoever is current
    void save(bool upload); // the plan; only the server's answer takes a mark away

    // --- Levels, from 1
    static int getMaxLevel() { return 8; }
    static std::vector<std::string> getAllLevelV(bool lowerCase = false);
    static std::string getLevelName(int level); // "A"; "@" for 0
    static int getLevel(const std::string& name);
    bool setLevel(int level);
    int levelUp(); // to the next one that isn't complete
    bool haveToLevelUp() const;
    Progress getProgressPerLevel(int level) const; // in monsters

    // --- Monsters and the tutorial
    MonsterRawEntryCC* findMonsterEntry(const std::string& monsterId) const; // null: not met
    int getMonsterLevel(const MonsterInformationCC& monster) const;          // 0: it belongs to a mission
    bool isTutorialCleared() const;
    static bool isTutorialUnit(const std::string& unitId);
    int dailyLevelForTutorial() const;                                  // where the tutorial's monster counts
    void setMonsterResult(const std::string& monsterId, bool captured); // not of a mission's monster

    // --- Units and their stops
    std::vector<Unit> getUnitV(int level = -1) const;   // negative: the child's own
    Unit getUnit(const std::string& unitId = "") const; // of the shown level; "": the current one, as it is now
    static std::string getUnitLabel(const Unit& unit);  // "A3"
    std::string getUnitLabel() const { return getUnitLabel(currentUnit); }
    static std::string getUnitDateCapturedLocal(const Unit& unit);
    std::vector<Item> getItemV(const std::string& unitId) const;
    void showLevel(int level); // the maps are about to
    void prepareToMoveUnitMap(int level, const Unit& unit);
    void itemCleared();
    void unitCleared(bool monsterCaptured);

    // --- Costumes and vehicles, from 1
    int getCurrentCostume() const { return getPlan().costumeRaw.currentCostume; } // 0: none
    int getCurrentVehicle() const { return getPlan().costumeRaw.currentVehicle; } // -1: none
    std::string getCostumeFlag() const { return getPlan().costumeRaw.costumeFlag; }
    std::string getVehicleFlag() const { return getPlan().costumeRaw.vehicleFlag; }
    int getNewCostume(); // draws one and puts it on
    int getNewVehicle();
    void promiseGift(); // kept for the child, whatever ends before its map shows it
    bool takeGift();    // false: none is due
    bool isCostumeCollectCompleted() const;
    bool isVehicleCollectCompleted() const;
    static std::vector<int> maskToVector(const std::string& mask);
    static std::string vectorToMask(const std::vector<int>& numbers, int length);

    // --- Notices a game that ends the app again and again
    static void saveCurrentDailyGame(const std::string& gameName, int level);
    static void resetCurrentDailyGame() { saveCurrentDailyGame("", 0); }
    static bool hasContinuousCrashInDailyStep(const std::string& gameName, int level);

    // --- What the maps show
    int shownLevel = 0;
    std::string progressText;
    Unit currentUnit;
    int monsterResult = 0;       // of the current child's last try, until it is shown: 1 caught, 2 missed
    std::string monsterResultId; // at that monster

private:
    explicit DailyV2Manager(std::string userId) : userId_(std::move(userId)) {}
    UserInfoCC* getChild() const; // null: unknown
    const DailyPlanRaw& getPlan() const;
    void setItemIndex(int itemIndex); // of the current unit
    int draw(int DailyCostumeRaw::*current, std::string DailyCostumeRaw::*owned, int count);
    bool isComplete(int level) const;

    const std::string userId_;
};
