#pragma once

#include "engine/base/color.h"

// The colours that screens share.
namespace palette
{
inline constexpr engine::Color blue{23, 163, 232}, sky{40, 200, 247}, green{174, 255, 82}, yellow{254, 216, 69},
    orange{255, 100, 28}, paper{255, 253, 250};
inline constexpr engine::Color ink{65, 64, 62}, darkInk{41, 40, 39}, grey{119, 124, 128};
inline constexpr engine::Color hint{96, 146, 172}; // what an empty box asks for; to be read on white in sunlight, too
} // namespace palette
