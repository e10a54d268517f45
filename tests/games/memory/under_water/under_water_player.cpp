#include "games/memory/under_water/sea.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::UnderWater
{

// Also plays the readiness twin.
struct UnderWaterPlayer : PlayerOf<Sea> {
    Film getFilm() const override { return {.moves = 2}; }
    bool mayFidget() const override { return false; }
    bool isWithinReach() const
    {
        return scene->getPhase() == Sea::Phase::swimming &&
               std::abs(getMiddle(scene->getAnimal()).x - getMiddle(scene).x) < 600;
    }

    void move() override
    {
        if (isWithinReach() && scene->getAnswer() == AnswerType::go) tap(getMiddle(scene->getAnimal()));
    }

    bool moveWrong() override
    {
        waitUntil([this] { return isWithinReach() && scene->getAnswer() == AnswerType::noGo; }, "the other kind comes");
        tap(getMiddle(scene->getAnimal()));
        return true;
    }
};

static const Plays<UnderWaterPlayer> underWater;

} // namespace HalvoGameCommon::UnderWater
