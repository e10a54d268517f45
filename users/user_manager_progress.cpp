// UserManagerCC's books on free choice, challenges, missions and monsters.

#include "foundation/app_link.h"
#include "foundation/vesk_analytics.h"
#include "tables/practice_collection_cc.h"
#include "users/records/find_entry.h"
#include "users/records/level_flags.h"
#include "users/user_manager_cc.h"
#include "users/vesk_game_state_cc.h"

// --- Free choice

void UserManagerCC::setFreechoiceClear(const std::string& game, int level)
{
    if (!current_) return;
    FreeChoiceRawInfoCC& choice = current_->user.freechoiceInfo;
    FreeChoiceRawEntryCC& entry = choice.freechoiceStatus[game];
    setFlag(entry.clearFlag, level, AppLink::getLevelCount(game));
    entry.lastLevel = level;
    entry.maxLevel = std::max(entry.maxLevel, level);
    choice.lastFreechoiceGameName = game;
    entry.lastTimestamp = timestampAfter(entry.lastTimestamp);
    choice.lastTimestamp = timestampAfter(choice.lastTimestamp);
    choice.needToUpload = entry.needToUpload = true;
}

int UserManagerCC::getDailyLevel() const
{
    return getRecord().dailyInfo.dailyLevel;
}

int UserManagerCC::getFreechoiceLastLevel(const std::string& game) const
{
    return findEntry(getRecord().freechoiceInfo.freechoiceStatus, game).lastLevel;
}

int UserManagerCC::getFreechoiceMaxLevel(const std::string& game) const
{
    return findEntry(getRecord().freechoiceInfo.freechoiceStatus, game).maxLevel;
}

std::string UserManagerCC::getClearFlag(const std::string& game) const
{
    return findEntry(getRecord().freechoiceInfo.freechoiceStatus, game).clearFlag;
}

bool UserManagerCC::isFreechoiceCleared(const std::string& game, int level) const
{
    return isFlagSet(getClearFlag(game), level);
}

// --- Challenges

void UserManagerCC::challengeCompleted(const std::string& challengeId, int trophy, int total, int solved,
                                       bool isOfTheDay)
{
    if (!current_) return;
    UserRawInfoCC& user = current_->user;
    PracticeRawInfoCC& practice = user.practiceInfo;
    PracticeUnitRawDataCC& unit = practice.practiceUnitStatus[challengeId];
    unit.challengeId = challengeId;
    unit.numTotal = total;
    unit.numSolved = solved;
    unit.numTrophy = std::max(unit.numTrophy, trophy);
    ++unit.numTry;
    user.lastPlayTimestamp = unit.lastTimestamp = serverTimestamp();
    practice.needToUpload = unit.needToUpload = true;

    if (isOfTheDay) {
        const PracticeCourse* course = PracticeCollectionCC::collection()->getCourse(user.dailyInfo.dailyLevel);
        int& index = practice.challengeUnitIndex; // 0 stands for the first one too
        index = std::max(index, 1) + 1;
        if (index > (course ? int(course->units.size()) : 0)) index = 1;
        ++practice.challengeDay;
        practice.gameFlag.clear();
    }
    saveCurrentUserInfo(true);
}

void UserManagerCC::challengeProgressReset()
{
    if (!current_) return;
    current_->user.practiceInfo.challengeUnitIndex = 0;
    current_->user.practiceInfo.needToUpload = true;
    saveCurrentUserInfo(true);
}

int UserManagerCC::getChallengeDay() const
{
    return getRecord().practiceInfo.challengeDay;
}

PracticeUnitRawDataCC UserManagerCC::getPracticeUnitData(const std::string& challengeId) const
{
    PracticeUnitRawDataCC unit = findEntry(getRecord().practiceInfo.practiceUnitStatus, challengeId);
    unit.challengeId = challengeId;
    return unit;
}

int UserManagerCC::getNumTrophy() const
{
    int trophies = 0;
    for (auto& [id, unit] : getRecord().practiceInfo.practiceUnitStatus) trophies += unit.numTrophy;
    return trophies;
}

std::string UserManagerCC::getCurrentPracticeId() const
{
    if (!current_) return "";
    UserRawInfoCC& user = current_->user;
    int& index = user.practiceInfo.challengeUnitIndex;
    index = std::max(index, 1); // a reset leaves 0
    const PracticeUnit* unit = PracticeCollectionCC::collection()->getUnit(user.dailyInfo.dailyLevel, index);
    return unit ? unit->id : "";
}

// --- Missions

static MissionRawEntryCC& changeMission(MissionRawInfoCC& missions, const std::string& missionId)
{
    MissionRawEntryCC& mission = missions.missionStatus[missionId];
    missions.needToUpload = mission.needToUpload = true;
    return mission;
}

std::string UserManagerCC::currentMissionId() const
{
    return getRecord().missionInfo.currentMissionId;
}

void UserManagerCC::openNewMission(const std::string& missionId)
{
    if (!current_) return;
    current_->user.missionInfo.currentMissionId = missionId;
    current_->user.missionInfo.needToUpload = true;
    saveCurrentUserInfo(true);
}

int UserManagerCC::getMissionProgress(const std::string& missionId) const
{
    return findEntry(getRecord().missionInfo.missionStatus, missionId).progress;
}

void UserManagerCC::setMissionProgress(int progress, const std::string& missionId)
{
    if (!current_) return;
    changeMission(current_->user.missionInfo, missionId).progress = progress;
    saveCurrentUserInfo(true);
}

int UserManagerCC::missionProgressed(const std::string& missionId)
{
    std::string id = missionId.empty() ? currentMissionId() : missionId;
    setMissionProgress(getMissionProgress(id) + 1, id);
    return getMissionProgress(id);
}

void UserManagerCC::missionCompleted(const std::string& missionId, int)
{
    if (!current_) return;
    ++current_->user.numKeys;
    MissionRawEntryCC& mission = changeMission(current_->user.missionInfo, missionId);
    mission.progress = 0;
    ++mission.numClear;
    saveCurrentUserInfo(true);
    VeskAnalytics::trackEvent("vmMissionComplete",
                              ValueMap{{"missionId", Value(missionId)}, {"key", Value(current_->user.totalKeys())}});
}

int UserManagerCC::numClearedMission(const std::string& missionId) const
{
    return findEntry(getRecord().missionInfo.missionStatus, missionId).totalClear();
}

int UserManagerCC::getMissionMedalCount() const
{
    constexpr int kMedalsOfAMission = 4;
    int medals = 0;
    for (auto& [id, mission] : getRecord().missionInfo.missionStatus)
        medals += std::min(mission.totalClear(), kMedalsOfAMission);
    return medals;
}

// --- Monsters

void UserManagerCC::captureMonster(const std::string& monsterId, VeskGameStateCC* state, const std::string& variationId)
{
    if (!current_) return;
    MonsterRawEntryCC* known = current_->findMonsterEntry(monsterId);
    MonsterRawEntryCC& entry = known ? *known : current_->user.monsterInfo[monsterId];
    bool captured = state->isMonsterCaptured();
    if (!entry.isCaptured) {
        entry.isCaptured = captured;
        entry.dateCaptured = serverTimestamp();
    }
    ++(captured ? entry.numSuccess : entry.numFail);
    entry.maxScore = std::max(entry.maxScore, state->perfectCount);
    entry.lastScore = state->perfectCount;
    entry.lastAssessmentVariationId = variationId;
    entry.lastTimestamp = serverTimestamp();
    entry.monsterId = monsterId;
    entry.needToUpload = true;
    current_->user.monsterInfo[monsterId] = entry; // it may have been found under an old id
    saveCurrentUserInfo(true);

    if (captured && entry.totalSuccess() == 1)
        VeskAnalytics::trackEvent("vmCaptureMonster", ValueMap{{"monsterId", Value(monsterId)}});
}

MonsterRawEntryCC* UserManagerCC::getOldMonsterEntry(const std::string& monsterId) const
{
    return current_ ? current_->findOldMonsterEntry(monsterId) : nullptr;
}

bool UserManagerCC::isMonsterPresented(const std::string& monsterId) const
{
    return current_ && current_->findMonsterEntry(monsterId);
}

bool UserManagerCC::isMonsterCaptured(const std::string& monsterId) const
{
    return isMonsterPresented(monsterId) && current_->findMonsterEntry(monsterId)->isCaptured;
}

std::string UserManagerCC::getMonsterCaptureDate(const std::string& monsterId) const
{
    return isMonsterPresented(monsterId) ? current_->findMonsterEntry(monsterId)->dateCaptured : "";
}
