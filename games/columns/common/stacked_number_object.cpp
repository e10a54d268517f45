/*
 * Maps the state of a given digit to its box, keeping the digit readable in each of them.
 */
#include "games/columns/common/stacked_number_object.h"

namespace HalvoGameCommon::StackedOperation
{

StackedNumberObject* StackedNumberObject::create(int digit, BoxColor color)
{
    auto* object = make<StackedNumberObject>(digit, color);
    object->setState(NumberState::plain);
    return object;
}

void StackedNumberObject::setState(NumberState state)
{
    // Indexed by NumberState, so the order must follow that enum.
    constexpr BoxState kBoxes[] = {BoxState::hidden, BoxState::filled, BoxState::glowing, BoxState::pale};
    getBox()->setBoxState(kBoxes[size_t(state)]);
    getBox()->setLabelVisible(true, state == NumberState::dimmed ? kDimmed : 255);
    // The bounce ends at scale 1, so focusing again does not make the box grow.
    if (state == NumberState::focused)
        getBox()->runAction(
            act::sequence({ease::sineOut(act::scaleTo(0.15f, 1.05f)), ease::sineOut(act::scaleTo(0.15f, 1))}));
}

} // namespace HalvoGameCommon::StackedOperation
