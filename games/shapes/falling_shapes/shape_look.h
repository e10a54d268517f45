#pragma once

#include <string>
#include <vector>

namespace HalvoGameCommon::FallingShapes
{

enum class ShapeType {
    circle,
    equilateral_triangle,
    hexagon,
    octagon,
    oval,
    parallelogram,
    pentagon,
    rectangle,
    rhombus,
    square,
    trapezoid,
    triangle,
    none
};
enum class FillType { whole, half, quarter, none };
enum class ShapeColor { white, grey, green, blue, red, pink, orange, purple, yellow, any };
enum class ShapeSize { size_1x1, size_1x2, size_2x1, size_2x2 }; // columns x rows

struct ShapeAttribute {
    int sides = 0, angles = 0;
    std::vector<ShapeSize> sizes;
    std::vector<FillType> fills;
};
ShapeAttribute getAttribute(ShapeType type);

// What a block shows.
struct ShapeLook {
    ShapeType type = ShapeType::none;
    FillType fill = FillType::whole;
    ShapeColor color = ShapeColor::any;
    ShapeSize size = ShapeSize::size_1x1;

    int width() const { return size >= ShapeSize::size_2x1 ? 2 : 1; }
    int height() const { return size == ShapeSize::size_1x2 || size == ShapeSize::size_2x2 ? 2 : 1; }

    // The nearest look that there is a picture of, in a colour of its own.
    ShapeLook normalised() const;
    int countVariants() const;
    std::string getPictureName(int variant) const; // from 1
};

// The words of sheets and file names; `none` for any other.
ShapeType getShapeType(const std::string& word);
FillType getFillType(const std::string& word);

} // namespace HalvoGameCommon::FallingShapes
