/*
 * Draws grid lines and works out places for cells, numbers and bars from two lists of edges. Both
 * ways of creating a grid end in the same one, which fills the lists the other methods read. Rows
 * are measured from the top while y grows upwards, so a row's place is taken off the full height.
 */
#include "gamekit/figures/grid_figure.h"

#include <algorithm>

#include "ui/place.h"

namespace HalvoGameCommon
{

static std::vector<float> getEdges(const std::vector<float>& lengths)
{
    std::vector<float> edges{0};
    for (float length : lengths) edges.push_back(edges.back() + length);
    // Without lengths there is still one cell of no size, as getMiddle() needs two edges.
    if (lengths.empty()) edges.push_back(0);
    return edges;
}

static float getMiddle(const std::vector<float>& edges, int cell)
{
    // With edges 0, 30 and 80, cell 2 lies beyond, so the last cell repeats and gives 30 + 50 *
    // 1.5 = 105; cell -1 gives -15.
    int nearest = std::clamp(cell, 0, int(edges.size()) - 2);
    float from = edges[size_t(nearest)], length = edges[size_t(nearest) + 1] - from;
    return from + length * (float(cell - nearest) + 0.5f);
}

GridFigure* GridFigure::create(Size size, int columns, int rows, float lineWidth, Color color)
{
    auto divide = [](float length, int parts) { return std::vector(size_t(parts), length / float(parts)); };
    return create(divide(size.width, std::max(columns, 1)), divide(size.height, std::max(rows, 1)), lineWidth, color);
}

GridFigure* GridFigure::create(const std::vector<float>& columnWidths, const std::vector<float>& rowHeights,
                               float lineWidth, Color color)
{
    auto* grid = make<GridFigure>();
    grid->columnEdges_ = getEdges(columnWidths);
    grid->rowEdges_ = getEdges(rowHeights);
    Size size(grid->columnEdges_.back(), grid->rowEdges_.back());
    grid->setContentSize(size);
    grid->setAnchorPoint({0.5f, 0.5f});
    grid->setCascadeOpacity(true);

    auto addLine = [&](Vec2 corner, Size extent) {
        auto* line = ColorLayer::create(color, extent);
        line->setPosition(corner);
        grid->addChild(line);
    };
    float half = lineWidth / 2;
    for (float x : grid->columnEdges_) addLine({x - half, 0}, {lineWidth, size.height});
    // Longer by one line width, to fill the corners.
    for (float y : grid->rowEdges_) addLine({-half, size.height - y - half}, {size.width + lineWidth, lineWidth});
    return grid;
}

Vec2 GridFigure::getCellPos(int column, int row) const
{
    return {getMiddle(columnEdges_, column), rowEdges_.back() - getMiddle(rowEdges_, row)};
}

void GridFigure::addAxisNumbers(const std::function<Node*(const std::string&)>& write, float distance)
{
    // The edges are read from the last one back: with 0, 20, 40 and 60, the number 1 gets 60 - 40
    // = 20.
    for (size_t number = 0; number < rowEdges_.size(); ++number) {
        place(this, write(std::to_string(number)),
              {-distance, rowEdges_.back() - rowEdges_[rowEdges_.size() - 1 - number]});
    }
}

Sprite* GridFigure::addBar(int column, int value, const std::string& picture, float foot)
{
    // This is an average, so bars match the lines when all rows are equally high: 10 rows in 200
    // and a value of 3 make 60.
    float rowHeight = rowEdges_.back() / float(rowEdges_.size() - 1);
    auto* bar = Sprite::create(picture);
    bar->setAnchorPoint({0.5f, 0});
    bar->setPosition(getMiddle(columnEdges_, column), foot);
    bar->setScaleY(rowHeight * float(value) / bar->getContentSize().height);
    addChild(bar);
    return bar;
}

} // namespace HalvoGameCommon
