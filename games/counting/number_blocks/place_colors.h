/*
 * Gives the blocks, the bar and the frame the colours of each place, looked up by place from 0,
 * the ones; four rows allow numbers up to 9999.
 */
#pragma once

#include "engine/base/color.h"

namespace HalvoGameCommon::NumberBlocks
{

struct PlaceColors {
    engine::Color front, middle, body, brightFace, brightBody;
};

// From the ones to the thousands
inline constexpr PlaceColors kPlaceColors[] = {
    {{235, 101, 206}, {255, 255, 255}, {176, 88, 157}, {255, 182, 255}, {255, 146, 244}},
    {{249, 137, 25}, {222, 122, 22}, {170, 97, 31}, {255, 218, 60}, {255, 184, 41}},
    {{25, 174, 249}, {23, 157, 224}, {32, 122, 168}, {47, 226, 255}, {32, 202, 255}},
    {{130, 214, 21}, {115, 189, 19}, {86, 133, 25}, {146, 240, 23}, {106, 219, 11}}};

// kNoPlace colours the frame and the line while no place is marked.
inline constexpr engine::Color kNoPlace{209, 202, 174}, kInk{65, 64, 62};

} // namespace HalvoGameCommon::NumberBlocks
