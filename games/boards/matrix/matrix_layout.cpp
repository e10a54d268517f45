#include "games/boards/matrix/matrix_layout.h"

namespace HalvoGameCommon::Matrix
{

using engine::Rect;
using engine::Size;
using engine::Vec2;

static constexpr Size kArea{2048, 1440};
static constexpr float kOptionGap = 50, kNarrowGap = 25;

static float getMargin(const std::string& board)
{
    return board == "3x2" ? 150 : board == "4x2" ? 300 : 50;
}

static int countOptionColumns(const std::string& board, int options)
{
    if (board == "1x2" || board == "2x1" || (board == "2x2" && options < 4)) return 1;
    return board == "5x5" && options != 10 ? 3 : 2;
}

static std::vector<Vec2> placeOptions(const Problem& problem, Size piece, Vec2 middle)
{
    std::string board = problem.getBoardName();
    int count = problem.countBlanks();
    int inColumns = board == "3x3" && count == 9 ? 8 : count; // the ninth lies in their midst
    int columns = countOptionColumns(board, count), rows = (inColumns + columns - 1) / columns;
    Vec2 step{piece.width + (board == "5x5" ? kNarrowGap : kOptionGap), -piece.height - kOptionGap};

    std::vector<Vec2> places(size_t(count), middle);
    for (int i = 0; i < inColumns; ++i)
        places[size_t(i)] = middle + Vec2(step.x * (float(i / rows) - float(columns - 1) / 2),
                                          step.y * (float(i % rows) - float(rows - 1) / 2));
    return places;
}

Layout layOut(const Problem& problem, const Matrix_board& sizes, Size boardPicture, bool leftHanded)
{
    float margin = getMargin(problem.getBoardName());
    Rect board{
        {leftHanded ? kArea.width - margin - boardPicture.width : margin, (kArea.height - boardPicture.height) / 2},
        boardPicture};

    std::vector<Vec2> cells;
    Vec2 first{board.minX() + sizes.leftGap + sizes.piece.width / 2,
               board.maxY() - sizes.topGap - sizes.piece.height / 2};
    for (int row = 0; row <= problem.rows; ++row)
        for (int column = 0; column <= problem.columns; ++column)
            cells.push_back(first + Vec2(float(column) * (sizes.piece.width + sizes.innerGap.width),
                                         -float(row) * (sizes.piece.height + sizes.innerGap.height)));

    Vec2 beside{leftHanded ? board.minX() / 2 : (board.maxX() + kArea.width) / 2, kArea.height / 2};
    return {board, cells, placeOptions(problem, sizes.piece, beside)};
}

} // namespace HalvoGameCommon::Matrix
