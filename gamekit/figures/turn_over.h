#pragma once

#include <functional>

#include "engine/engine.h"

namespace HalvoGameCommon
{

enum class Turn { left = -1, right = 1 };

// Turns a card about its vertical axis. Its faces are changed while only its edge shows.
inline Action* turnOver(float seconds, std::function<void()> changeFaces, Turn turn = Turn::left)
{
    float quarter = 90 * float(turn);
    return act::sequence({act::orbit(seconds / 2, 0, quarter), act::call(std::move(changeFaces)),
                          act::orbit(seconds / 2, 270, quarter)});
}

} // namespace HalvoGameCommon
