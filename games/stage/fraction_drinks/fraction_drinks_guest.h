#pragma once

#include "games/stage/common/stage_effects.h"
#include "games/stage/common/stage_spine.h"
#include "games/stage/fraction_drinks/fraction_drinks_problems.h"

namespace HalvoGameCommon::FractionDrinks
{

using namespace StageKit;

// A customer, whose balloon has the colour of its juice and tells how much of it is wanted.
class FractionDrinks_guest : public Node
{
public:
    bool init(const std::string& color, Fraction fraction, char character);
    void showBaloon();
    void react(bool pleased);

    Fraction fraction;
    bool served = false, busy = false; // busy: a cup is with it

private:
    StageSpine* character_ = nullptr;
    Node* balloon_ = nullptr;
};

} // namespace HalvoGameCommon::FractionDrinks
