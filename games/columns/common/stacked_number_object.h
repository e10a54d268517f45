/*
 * A given digit whose state changes the look of its box but never the number it holds.
 */
#pragma once

#include "games/columns/common/stacked_object.h"

namespace HalvoGameCommon::StackedOperation
{

enum class NumberState { plain, boxed, focused, dimmed };

// A digit that is given.
class StackedNumberObject : public StackedObject
{
public:
    static StackedNumberObject* create(int digit, BoxColor color);
    void setState(NumberState state);
};

} // namespace HalvoGameCommon::StackedOperation
