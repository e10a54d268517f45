// AIPracticeManager's badges.

#include "aipractice/ai_practice_manager.h"
#include "engine/services/files.h"
#include "foundation/local_date.h"
#include "foundation/time_manager_cc.h"
#include "foundation/vesk_util.h"
#include "users/records/ai_practice_raw_info_cc.h"
#include "users/records/find_entry.h"

using Badges = AIPracticeManager::Badges;
using Category = AIPracticeBadgeCategory;

// Categories come in threes, one for each operation.
static Category getCategory(Category ofAddSub, AIOperationType operation)
{
    // Relies on both enums keeping their order: timedFinish (3) + division (2) gives
    // timedDivFinish (5). Passing `all` would run into the next group of three.
    return Category(int(ofAddSub) + int(operation));
}

static AIOperationType getOperation(Category category)
{
    // The way back: timedMulSpecial is 7, and 7 % 3 = 1 is multiplication. For inFirstTry the
    // result means nothing, so that category has to be handled before.
    return AIOperationType(int(category) % int(AIOperationType::all));
}

static bool isSpecial(Category category)
{
    return category >= Category::timedSpecial && category <= Category::timedDivSpecial;
}

// --- The table

void AIPracticeManager::readBadges()
{
    // In the order of AIPracticeBadgeCategory
    const std::vector<std::string> keywords{"basic_finish",   "basic2_finish", "basic3_finish", "timed_finish",
                                            "timed2_finish",  "timed3_finish", "timed_special", "timed2_special",
                                            "timed3_special", "in_first_try"};
    // The keyword's index becomes the category, so the list above must match the enum. Rows with
    // fewer than six columns or an unknown keyword are skipped.
    for (auto& row : VeskUtil::readTSV(Files::getInstance()->getString("data/aipractice_badge.tsv"))) {
        auto keyword = row.size() < 6 ? keywords.end() : std::ranges::find(keywords, row[1]);
        if (keyword != keywords.end())
            badges_.push_back({Category(keyword - keywords.begin()), row[0], row[5], VeskUtil::stoi(row[3])});
    }
}

Badges AIPracticeManager::getBadgeAll() const
{
    // The pointers lead into badges_, which is filled once in the constructor. Adding to it later
    // could move the entries and leave lists such as playInfo.newBadges dangling.
    Badges all;
    for (const BadgeInfo& badge : badges_) all.push_back(&badge);
    return all;
}

Badges AIPracticeManager::getBadgeV(Category category) const
{
    Badges badges = getBadgeAll();
    std::erase_if(badges, [category](const BadgeInfo* badge) { return badge->category != category; });
    return badges;
}

const AIPracticeManager::BadgeInfo* AIPracticeManager::getBadge(const std::string& name) const
{
    auto found = std::ranges::find(badges_, name, &BadgeInfo::name);
    return found != badges_.end() ? &*found : nullptr;
}

// --- Earning them

int AIPracticeManager::getBadgeProgress(Category category) const
{
    // Has to come first, as inFirstTry belongs to no single operation and would pass for a timed
    // category below.
    if (category == Category::inFirstTry) return getNumSolvedFirstTry();
    if (isSpecial(category)) return getTimedBestRecordOfAllLevels(getOperation(category));
    return category < Category::timedFinish ? getBasicCompletedNum(getOperation(category))
                                            : getTimedCompletedNum(getOperation(category));
}

Badges AIPracticeManager::earnBadges(const std::vector<Category>& categories)
{
    Badges earned;
    for (const BadgeInfo& badge : badges_) {
        // A badge already in the record is passed over, so the result holds just those earned by
        // this call.
        if (!std::ranges::count(categories, badge.category) || isBadgeActivated(badge.name)) continue;
        // Special badges are held against the rings of this one game, the others against running
        // totals. Those totals must therefore include the finished game before this is called.
        // With 12 rings, a special badge of threshold 10 is earned and one of 15 is not.
        if ((isSpecial(badge.category) ? playInfo.ringCount : getBadgeProgress(badge.category)) < badge.threshold)
            continue;
        badgeActivated(badge.name);
        earned.push_back(&badge);
    }
    return earned;
}

Badges AIPracticeManager::getBasicNewBadges(AIOperationType operation)
{
    return earnBadges({getCategory(Category::basicFinish, operation), Category::inFirstTry});
}

Badges AIPracticeManager::getTimedNewBadges(AIOperationType operation)
{
    return earnBadges({getCategory(Category::timedFinish, operation), getCategory(Category::timedSpecial, operation),
                       Category::inFirstTry});
}

bool AIPracticeManager::isBadgeActivated(const std::string& name) const
{
    // Being in the map is what makes a badge earned; there is no separate flag.
    return getRecord().badgeStatus.contains(name);
}

void AIPracticeManager::badgeActivated(const std::string& name)
{
    // Keeps the date of the first time when a badge is activated again.
    if (isBadgeActivated(name)) return;
    auto& badge = getRecord().badgeStatus[name];
    badge.lastTimestamp = TimeManagerCC::getDateTime();
    save(badge.needToUpload);
}

// --- Looking at them

bool AIPracticeManager::isBadgeConfirmed(const std::string& name) const
{
    return findEntry(getRecord().badgeStatus, name).confirmed;
}

void AIPracticeManager::badgeConfirmed(const std::string& name)
{
    // Without the first check, the [] below would create an entry for an unearned badge and so
    // earn it.
    if (!isBadgeActivated(name) || isBadgeConfirmed(name)) return;
    auto& badge = getRecord().badgeStatus[name];
    badge.confirmed = true;
    save(badge.needToUpload);
}

bool AIPracticeManager::checkNewBadge() const
{
    // Goes through the record rather than the table, so an earned badge whose name the table lacks
    // counts here, but not in the check by category.
    return std::ranges::any_of(getRecord().badgeStatus, [](auto& earned) { return !earned.second.confirmed; });
}

bool AIPracticeManager::checkNewBadge(Category category) const
{
    return std::ranges::any_of(getBadgeV(category), [this](const BadgeInfo* badge) {
        return isBadgeActivated(badge->name) && !isBadgeConfirmed(badge->name);
    });
}

std::string AIPracticeManager::getBadgeTimestamp(const std::string& name) const
{
    return findEntry(getRecord().badgeStatus, name).lastTimestamp;
}

std::string AIPracticeManager::getDateBadgeActivatedLocal(const std::string& name) const
{
    return formatLocalDate(getBadgeTimestamp(name), '.');
}
