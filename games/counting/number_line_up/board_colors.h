/*
 * Picks a set of four colours by how many digits the numbers have.
 */
#pragma once

#include "engine/base/color.h"

namespace HalvoGameCommon::NumberLineUp
{

struct BoardColors {
    engine::Color main, pale, box, record;
};

// Each number of digits has its own.
inline const BoardColors& getColors(int digits)
{
    static constexpr BoardColors kColors[] = {{{255, 133, 25}, {252, 198, 145}, {35, 148, 190}, {17, 124, 164}},
                                              {{255, 102, 131}, {252, 186, 187}, {33, 173, 148}, {24, 139, 118}},
                                              {{0, 162, 255}, {150, 210, 237}, {240, 160, 33}, {178, 117, 20}},
                                              {{177, 51, 255}, {221, 166, 237}, {231, 105, 137}, {199, 73, 105}}};
    // The first row is for two digits, so digits must be from 2 to 5; anything else reads outside
    // the table.
    return kColors[digits - 2];
}

inline constexpr engine::Color kDigitColor{255, 255, 237};

} // namespace HalvoGameCommon::NumberLineUp
