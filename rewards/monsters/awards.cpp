/*
 * Supplies the two kinds of award that the collection can show, each as a table of texts, picture
 * paths and functions. The page and the collection work through such a table and needn't know
 * which manager the awards come from. The lists are read from the managers on each call and
 * nothing is cached here.
 */
#include "rewards/monsters/awards.h"

#include <algorithm>

#include "aipractice/ai_practice_manager.h"
#include "engine/animation/skeleton.h"
#include "rewards/monsters/award_info_popup.h"
#include "rewards/monsters/collection.h"
#include "thinking/thinking_manager.h"

namespace Monster
{

using Award = AwardKind::Award;

bool AwardKind::hasNew() const
{
    // Builds the whole list anew, so the answer follows the managers' present state.
    return std::ranges::any_of(getAll(), &Award::isNew);
}

// --- Badges

static std::vector<Award> getBadges()
{
    using enum AIPracticeBadgeCategory;
    const auto* practice = AIPracticeManager::getInstance();
    std::vector<Award> all;
    // The order of the categories is the order of the cells on the page.
    for (auto category : {inFirstTry, basicFinish, basicMulFinish, basicDivFinish, timedSpecial, timedMulSpecial,
                          timedDivSpecial, timedFinish, timedMulFinish, timedDivFinish}) {
        for (const auto* badge : practice->getBadgeV(category)) {
            bool earned = practice->isBadgeActivated(badge->name);
            // An award is new from being earned until it is confirmed. One that isn't earned is
            // never new.
            all.push_back({badge->name, earned, earned && !practice->isBadgeConfirmed(badge->name)});
        }
    }
    return all;
}

static Skeleton* createBadgeFigure(const Award& award)
{
    // 358 is the side of a cell on the award page, so the factor is about 0.75.
    constexpr float kScale = 358.f / 480;
    Skeleton* figure = BadgeInfoPopup::createBadge(award.name);
    figure->setScale(kScale);
    figure->setAnimation(0, award.earned ? "idle" : "unable", true);
    // Runs on track 1, over the base animation on track 0. AwardPage::markSeen() later replaces
    // this track alone.
    if (award.isNew) figure->setAnimation(1, "new_on", true);
    return figure;
}

const AwardKind& AwardKind::badges()
{
    // Built on the first call and kept until the program ends, so pages and callbacks may hold its
    // address.
    static const AwardKind kind{
        .tab = Collection::kBadgeTab,
        .pictures = "Menu/aipractice/collection/ai_",
        .menuKey = "[collection]aipractice",
        .titleKey = "[ai]practice_badge",
        .subtitleKey = "AI DAILY PRACTICE",
        .getAll = getBadges,
        .createFigure = createBadgeFigure,
        .createPopup = BadgeInfoPopup::create,
    };
    return kind;
}

// --- Trophies

static std::vector<Award> getTrophies()
{
    const auto* thinking = ThinkingManager::getInstance();
    std::vector<Award> all;
    for (const auto* trophy : thinking->getTrophyAll()) {
        bool earned = thinking->isTrophyActivated(trophy->name);
        all.push_back({trophy->name, earned, earned && !thinking->isTrophyConfirmed(trophy->name)});
    }
    return all;
}

static Skeleton* createTrophyFigure(const Award& award)
{
    Skeleton* figure = ThinkingTrophyInfoPopup::createTrophy("trophy_view", award.name);
    // The trophies' skeletons have their own animation names, and their size is left as it comes.
    figure->setAnimation(0, award.earned ? "enable" : "disable", true);
    return figure;
}

const AwardKind& AwardKind::trophies()
{
    static const AwardKind kind{
        .tab = Collection::kTrophyTab,
        .pictures = "Menu/thinking/collection/thinking_",
        .menuKey = "[collection]brainpower",
        .titleKey = "[think]collection_trophy",
        .subtitleKey = "BRAIN POWER",
        .getAll = getTrophies,
        .createFigure = createTrophyFigure,
        .createPopup = ThinkingTrophyInfoPopup::create,
    };
    return kind;
}

} // namespace Monster
