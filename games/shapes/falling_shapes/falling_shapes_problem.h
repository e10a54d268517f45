/*
 * Defines what a stage asks for, its wording, and the test whether a block answers it.
 */
#pragma once

#include <algorithm>
#include <map>

#include "games/shapes/falling_shapes/shape_look.h"

namespace HalvoGameCommon::FallingShapes
{

template <class T>
bool has(const std::vector<T>& list, T item)
{
    return std::ranges::find(list, item) != list.end();
}

// What one stage asks for.
struct FallingShapesProblem {
    // Any colour and whole shapes are the defaults. Types and sizes start empty and have to be
    // filled in, or nothing matches.
    std::vector<ShapeColor> colors = {ShapeColor::any};
    std::vector<ShapeType> types;
    std::vector<FillType> fills = {FillType::whole};
    std::vector<ShapeSize> sizes;

    std::string questionText, highlightText;
    std::string speechText; // empty: as it is written
    std::string voiceName;
    std::map<std::string, float> voiceParams;

    // All four properties must fit, and only colour has a wildcard.
    bool isAnswer(const ShapeLook& look) const
    {
        return has(types, look.type) && (has(colors, ShapeColor::any) || has(colors, look.color)) &&
               has(sizes, look.size) && has(fills, look.fill);
    }
};

} // namespace HalvoGameCommon::FallingShapes
