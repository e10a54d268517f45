#pragma once

#include <array>

#include "engine/engine.h"

namespace HalvoGameCommon::ZoduzUdodu
{

// Each problem has the next one.
struct TallyColorSet {
    Color band, background, frame, line, paint, paintShade;
};

inline constexpr std::array<TallyColorSet, 5> kColorSets = {{
    {{5, 106, 176}, {13, 133, 217}, {51, 170, 255}, {4, 88, 147}, {148, 207, 68}, {89, 157, 39}},
    {{75, 176, 34}, {148, 207, 68}, {202, 255, 127}, {87, 158, 26}, {137, 37, 227}, {101, 42, 158}},
    {{102, 35, 161}, {137, 37, 227}, {172, 76, 255}, {84, 8, 156}, {245, 105, 107}, {197, 35, 42}},
    {{224, 72, 74}, {245, 105, 107}, {255, 153, 155}, {176, 14, 41}, {249, 199, 23}, {233, 150, 45}},
    {{235, 159, 43}, {249, 199, 23}, {255, 222, 102}, {222, 113, 9}, {15, 187, 255}, {13, 89, 145}},
}};

} // namespace HalvoGameCommon::ZoduzUdodu
