#include <ranges>

#include "games/everyday/days_and_weeks/days_and_weeks_scene.h"
#include "tools/play/player.h"

namespace DaysAndWeeks
{

struct DaysAndWeeksPlayer : PlayerOf<DaysAndWeeksScene> {
    void move() override
    {
        for (DaysAndWeeksCard* card : findAll<DaysAndWeeksCard>(scene) | std::views::reverse) {
            if (card->isMatched()) continue;
            if (card->getNumberOfRunningActions() > 0) return;
            Vec2 seen{std::min(card->getPositionX(), 1990.f), std::max(card->getPositionY(), 60.f)};
            return drag(scene->convertToWorldSpace(seen), scene->convertToWorldSpace(card->getDestPoint()));
        }
    }
};

static const Plays<DaysAndWeeksPlayer> daysAndWeeks;

} // namespace DaysAndWeeks
