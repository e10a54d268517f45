#include "games/stage/fraction_drinks/fraction_drinks_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::FractionDrinks
{

struct FractionDrinksPlayer : PlayerOf<FractionDrinksScene> {
    using CupSet = FractionDrinks_stage::CupSet;

    bool isReady() const override { return Player::isReady() && findOpenSet(); }
    void move() override { serve(*findOpenSet(), findOpenSet()->guest->fraction.numerator); }
    bool moveWrong() override
    {
        const CupSet& set = *findOpenSet();
        serve(set, set.guest->fraction.numerator % set.cup->getParts() + 1);
        return true;
    }

    const CupSet* findOpenSet() const
    {
        for (const CupSet& set : scene->getStage()->getCupSets())
            if (!set.guest->busy && set.dispenser->isButtonEnabled() && set.cup->isIdle() &&
                set.cup->getParts() == set.guest->fraction.denominator)
                return &set;
        return nullptr;
    }

    void serve(const CupSet& set, int parts)
    {
        if (set.cup->getFilledCount() > parts) tap(set.reset);
        if (set.cup->getFilledCount() < parts) {
            press(set.dispenser);
            waitUntil([&] { return set.cup->getFilledCount() == parts; }, "enough is poured");
            release();
            waitUntil([&] { return set.cup->isIdle(); }, "the stream stops");
        }
        tap(set.check);
    }
};

static const Plays<FractionDrinksPlayer> fractionDrinks;

} // namespace HalvoGameCommon::FractionDrinks
