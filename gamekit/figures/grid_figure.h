#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// The lines of a table or a bar graph. Its position is its centre; columns count from the left
// and rows from the top. What stands in the cells is added to it at getCellPos().
class GridFigure : public Node
{
public:
    static GridFigure* create(Size size, int columns, int rows, float lineWidth, Color color);
    static GridFigure* create(const std::vector<float>& columnWidths, const std::vector<float>& rowHeights,
                              float lineWidth, Color color);

    // A cell's centre. Beyond the grid its outer cells repeat: there stand the names of the bars.
    Vec2 getCellPos(int column, int row) const;

    // 0 at the bottom and one more at each line, centred `distance` to the left.
    void addAxisNumbers(const std::function<Node*(const std::string& number)>& write, float distance = 50);
    // As wide as its picture and `value` rows high; it stands `foot` above the bottom line.
    Sprite* addBar(int column, int value, const std::string& picture, float foot = 0);

private:
    std::vector<float> columnEdges_, rowEdges_; // from the left and from the top
};

} // namespace HalvoGameCommon
