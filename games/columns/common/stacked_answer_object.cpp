/*
 * Turns an answer's state into the look of its box and swaps the expected digits for typed ones.
 * The labels are built holding the expected number, so hiding them in the empty and focused states
 * is what keeps the answer from showing.
 */
#include "games/columns/common/stacked_answer_object.h"

#include "games/columns/common/column_effects.h"

namespace HalvoGameCommon::StackedOperation
{

StackedAnswerObject* StackedAnswerObject::create(int expected, BoxColor color, bool single)
{
    auto* object = make<StackedAnswerObject>(expected, color, single);
    object->setState(AnswerState::empty);
    return object;
}

void StackedAnswerObject::setState(AnswerState state)
{
    // Indexed by AnswerState, so the order must follow that enum.
    constexpr BoxState kBoxes[] = {BoxState::pale, BoxState::filled, BoxState::focused, BoxState::pale,
                                   BoxState::hidden};
    getBox()->setBoxState(kBoxes[size_t(state)]);
    getBox()->setDashLineVisible(state == AnswerState::focused);
    getBox()->setLabelVisible(state != AnswerState::empty && state != AnswerState::focused,
                              state == AnswerState::dimmed ? kDimmed : 255);
}

std::string StackedAnswerObject::showTyped(const std::string& typed)
{
    // Cut to the length of the expected number: with 12 expected, "123" is kept as "12".
    std::string kept = typed.substr(0, std::to_string(getNumber()).size());
    getBox()->setDigits(kept);
    return kept;
}

void StackedAnswerObject::wrongAnswerAnimation(std::function<void()> done)
{
    getBox()->setTextColor(Color::white);
    shake(this, [this, done = std::move(done)] {
        getBox()->setTextColor(StackedOperationBox::kInk);
        // Emptied before done runs, so the callback finds no digits shown.
        getBox()->setDigits("");
        done();
    });
}

} // namespace HalvoGameCommon::StackedOperation
