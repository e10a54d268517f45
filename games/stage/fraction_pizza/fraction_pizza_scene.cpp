/*
 * Draws the problems of the current level and hands each stage one of them. loadProblems must fill
 * the list before createStage reads it, and the index must stay below the count that it returned.
 */
#include "games/stage/fraction_pizza/fraction_pizza_scene.h"

#include "gamekit/kit_game.h"

namespace HalvoGameCommon::FractionPizza
{

static const KitGame<FractionPizzaScene> fractionPizza("FractionPizza");

bool FractionPizzaScene::init()
{
    // The backdrop is added only once the frame is set up.
    if (!initFrame({.bank = "fractionpizza.bank",
                    .width = 3072,
                    .startDelay = 0,
                    .stagesOverlap = true,
                    .debug = StageFrame::Debug::arrows}))
        return false;
    addBackdrop("table.png");
    return true;
}

size_t FractionPizzaScene::loadProblems()
{
    problems_ = drawProblems(getLevel());
    return problems_.size();
}

ProblemStage* FractionPizzaScene::createStage(size_t index, Size size, bool continuing)
{
    return make<FractionPizza_stage>(problems_[index], continuing, size);
}

} // namespace HalvoGameCommon::FractionPizza
