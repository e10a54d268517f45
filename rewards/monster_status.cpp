/*
 * Joins the catalogue of monsters with the current child's entries into one list, and finds the
 * monster caught last in the same pass.
 */
#include "rewards/monster_status.h"

#include "daily/daily_v2_manager.h"
#include "tables/monster_collection_cc.h"
#include "users/records/progress_raw_info_cc.h"

namespace Monster
{

MonsterStatusList MonsterStatusList::build()
{
    const auto* plan = DailyV2Manager::getInstance();
    MonsterStatusList list;
    std::string newestDate;
    for (const MonsterInformationCC* monster : MonsterCollectionCC::sharedCollection()->getMonsterAll()) {
        MonsterStatus& status = list.monsters.emplace_back();
        status.group = plan->getMonsterLevel(*monster);
        status.monsterId = monster->monsterId;
        status.orderInGroup = monster->indexInLevel;
        status.nameKey = monster->nameKey;
        status.descKey = monster->descKey;
        status.pictureNumber = monster->pictureNumber;
        status.pictureVariant = monster->pictureVariant;

        const MonsterRawEntryCC* entry = plan->findMonsterEntry(monster->monsterId);
        // A monster without an entry stays in the list with all its flags false, so it is neither
        // captured nor notCaptured.
        if (!entry) continue;
        status.met = true;
        status.captured = entry->isCaptured;
        status.notCaptured = !entry->isCaptured;
        status.successCount = entry->totalSuccess();
        // Dates are compared as text, so their format has to sort by time. Of several with the
        // same date, the first in the catalogue is kept.
        if (entry->isCaptured && entry->dateCaptured > newestDate) {
            newestDate = entry->dateCaptured;
            list.newestGroup = status.group;
            list.newestId = status.monsterId;
        }
    }
    return list;
}

} // namespace Monster
