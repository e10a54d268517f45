/*
 * Keeps the table of existing pictures and answers from it which sizes and fills a shape has, how
 * many variants there are and what their files are called. Both tables are indexed by enum value
 * and end with an empty entry for `none`, so a change to an enum needs the same change here.
 * ShapeLook::normalised() moves a look to one that the table covers.
 */
#include "games/shapes/falling_shapes/shape_look.h"

#include <algorithm>

#include "engine/engine.h"

namespace HalvoGameCommon::FallingShapes
{

using enum ShapeSize;

namespace
{

struct Kind {
    std::string word;
    int sides;
    int variants[4][3]; // pictures by size and fill; 0: it doesn't come like that
};

// Oval, rectangle and triangle come in all four sizes, which lets them replace other shapes in
// normalised().
const Kind kKinds[] = {
    {"circle", 0, {{1, 2, 1}, {}, {}, {1, 1, 0}}},
    {"equilateral_triangle", 3, {{1, 1, 0}, {}, {}, {1, 1, 0}}},
    {"hexagon", 6, {{3, 3, 1}, {}, {}, {1, 1, 1}}},
    {"octagon", 8, {{1, 2, 1}, {}, {}, {1, 1, 1}}},
    {"oval", 0, {{2, 4, 2}, {1, 1, 1}, {1, 1, 1}, {2, 1, 1}}},
    {"parallelogram", 4, {{1, 1, 0}, {}, {1, 1, 0}, {1, 1, 0}}},
    {"pentagon", 5, {{1, 1, 0}, {}, {}, {1, 1, 0}}},
    {"rectangle", 4, {{1, 1, 1}, {2, 3, 4}, {2, 3, 3}, {1, 1, 1}}},
    {"rhombus", 4, {{1, 2, 1}, {}, {1, 2, 0}, {1, 1, 1}}},
    {"square", 4, {{1, 2, 2}, {}, {}, {1, 1, 1}}},
    {"trapezoid", 4, {{2, 2, 0}, {}, {1, 1, 0}, {1, 1, 0}}},
    {"triangle", 3, {{1, 3, 0}, {4, 1, 0}, {3, 2, 0}, {2, 1, 0}}},
    {"", 0, {}},
};
const std::string kFillWords[] = {"whole", "half", "quarter", ""};

int countPictures(ShapeType type, ShapeSize size, FillType fill)
{
    // The table has no column for `none`, so that fill is answered before indexing.
    return fill == FillType::none ? 0 : kKinds[int(type)].variants[int(size)][int(fill)];
}

} // namespace

ShapeAttribute getAttribute(ShapeType type)
{
    ShapeAttribute attribute;
    attribute.sides = attribute.angles = kKinds[int(type)].sides;
    for (ShapeSize size : {size_1x1, size_1x2, size_2x1, size_2x2})
        if (countPictures(type, size, FillType::whole)) attribute.sizes.push_back(size);
    // Fills are judged by the 1x1 pictures. A circle therefore lists quarter, although its 2x2
    // size has none.
    for (FillType fill : {FillType::whole, FillType::half, FillType::quarter})
        if (countPictures(type, size_1x1, fill)) attribute.fills.push_back(fill);
    return attribute;
}

ShapeLook ShapeLook::normalised() const
{
    ShapeLook look = *this;
    // A circle of 1x2 becomes an oval and a pentagon of 2x1 a rectangle.
    if (type != ShapeType::none && !countPictures(type, size, FillType::whole))
        look.type = type == ShapeType::circle                 ? ShapeType::oval
                    : type == ShapeType::equilateral_triangle ? ShapeType::triangle
                                                              : ShapeType::rectangle;
    // Tested with the replaced type. Each whole picture in the table has a half one beside it, so
    // half is a sure fallback.
    if (fill == FillType::quarter && !countPictures(look.type, size, fill)) look.fill = FillType::half;
    if (color == ShapeColor::any) look.color = ShapeColor(randomInt(0, int(ShapeColor::yellow)));
    return look;
}

int ShapeLook::countVariants() const
{
    // At least 1, so a variant can be drawn from 1 up even without a picture.
    return std::max(1, countPictures(type, size, fill));
}

std::string ShapeLook::getPictureName(int variant) const
{
    // A half oval of 1x2 gives "fallingshapes_1_2_oval_half_1.png" for variant 1.
    return "fallingshapes_" + std::to_string(width()) + "_" + std::to_string(height()) + "_" + kKinds[int(type)].word +
           "_" + kFillWords[int(fill)] + "_" + std::to_string(variant) + ".png";
}

ShapeType getShapeType(const std::string& word)
{
    // The search stops before the last entry, so an unknown word gives that entry's index, which
    // is `none`.
    return ShapeType(std::ranges::find(kKinds, std::end(kKinds) - 1, word, &Kind::word) - kKinds);
}

FillType getFillType(const std::string& word)
{
    return FillType(std::find(kFillWords, std::end(kFillWords) - 1, word) - kFillWords);
}

} // namespace HalvoGameCommon::FallingShapes
