/*
 * Gathers the current child's name, level, progress texts and latest captures into one value that
 * the report can draw from. Without a current child it returns the defaults, with empty texts and
 * zeros, so callers need no check of their own.
 */
#include "parents/report/child_report_data.h"

#include "daily/course_text.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "parents/common/server_history.h"
#include "tables/monster_collection_cc.h"
#include "users/user_manager_cc.h"

ChildReportData ChildReportData::read()
{
    ChildReportData data;
    const UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo();
    if (!child) return data;
    data.screenName = child->getScreenName();
    data.level = child->user.dailyInfo.dailyLevel;

    std::string letter = DailyV2Manager::getLevelName(data.level);
    auto [captured, total, percent] = DailyV2Manager::getInstance()->getProgressPerLevel(data.level);
    data.levelPercent = percent;
    data.progressTitle =
        fillText(getAppText("[parents]user_info_progress_title"), {letter, formatText("%d%%", percent)});
    data.monsterTitle = fillText(getAppText("[parents]monster"), {letter});
    data.monsterProgress = getAppText("[parents]monster_progress");
    // The text holds numbered marks in place of the figures: 12 captured of 40 puts "12" for (1)
    // and "40" for (2).
    VeskUtil::replace(data.monsterProgress, "(1)", std::to_string(captured));
    VeskUtil::replace(data.monsterProgress, "(2)", std::to_string(total));
    // Below level 1 the course text stands in for the progress title, and the monster texts are
    // blanked; levelPercent keeps its value.
    if (data.level < 1) {
        data.progressTitle = getCourseText(0);
        data.monsterTitle = data.monsterProgress = "";
    }

    // An entry whose monster is not in the collection is skipped, so the list can be shorter than
    // the records.
    for (const MonsterRawEntryCC& entry : UserManagerCC::recentCapturedMonsters(child))
        if (auto* monster = MonsterCollectionCC::sharedCollection()->getFirstMonsterInformationCC(entry.monsterId))
            data.recentMonsters.push_back({getMonsterThumbnail(entry.monsterId), getAppText(monster->nameKey),
                                           UserManagerCC::localizedTimeGap(entry.dateCaptured)});
    std::ranges::reverse(data.recentMonsters);
    return data;
}
