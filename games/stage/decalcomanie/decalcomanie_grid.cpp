#include "games/stage/decalcomanie/decalcomanie_grid.h"

namespace HalvoGameCommon::Decalcomanie
{

using enum Grid::Shape;

static constexpr Grid kGrids[] = {
    {"cube_5x6", "cube_5", square, 5, 6, {162, 162}, {86, 921}, {167, -167}},
    {"cube_7x8", "cube_7", square, 7, 8, {115, 120}, {63, 941}, {119, -125}},
    {"circle_3x4", "circle_3", circle, 3, 4, {246.5f, 246.5f}, {165.5f, 880}, {253, -250}, "circle_03"},
    {"circle_4x5", "circle_4", circle, 4, 5, {196.5f, 196.5f}, {116.5f, 905.5f}, {200.5f, -200.5f}, "circle_02"},
    {"circle_5x6", "circle_5", circle, 5, 6, {163.5f, 163.5f}, {86, 921.5f}, {167, -167}, "circle_01"},
    {"hexagon_5x7", "hexagon", hexagon, 5, 7, {180, 205}, {97.5f, 978.5f}, {185, -158}},
};

const Grid* findGrid(const std::string& keyword)
{
    for (const Grid& grid : kGrids)
        if (keyword == grid.keyword) return &grid;
    return nullptr;
}

Vec2 Grid::getPosition(Cell cell, ePlace half) const
{
    constexpr float kHoneycombShift = 92;
    float x = first.x + step.x * float(cell.x - 1) - (shape == hexagon && cell.y % 2 == 0 ? kHoneycombShift : 0);
    return {half == ePlace::left ? x : kHalfSize.width - x, first.y + step.y * float(cell.y - 1)};
}

} // namespace HalvoGameCommon::Decalcomanie
