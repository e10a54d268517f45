#pragma once

#include "games/columns/common/stacked_object.h"

namespace HalvoGameCommon::StackedOperation
{

enum class AnswerState { empty, filled, focused, dimmed, bare };

// A box that the child fills in; its number is the one expected.
class StackedAnswerObject : public StackedObject
{
public:
    static StackedAnswerObject* create(int expected, BoxColor color, bool single = false);
    void setState(AnswerState state);
    std::string showTyped(const std::string& typed); // gives back as much as fits
    void wrongAnswerAnimation(std::function<void()> done);
};

} // namespace HalvoGameCommon::StackedOperation
