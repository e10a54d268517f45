#pragma once

#include "engine/engine.h"
#include "games/shapes/falling_shapes/shape_look.h"

namespace HalvoGameCommon::FallingShapes
{

// Shapes are drawn in grey. The greys 109, 147 and 177 become a colour's dark, main and light tone; black and white
// stay.
Color convertGrey(int grey, ShapeColor color);
Sprite* getConvertedSprite(const std::string& imagePath, ShapeColor color);

} // namespace HalvoGameCommon::FallingShapes
