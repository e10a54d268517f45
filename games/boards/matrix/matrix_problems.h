#pragma once

#include <string>
#include <vector>

#include "games/boards/matrix/matrix_lists.h"

namespace HalvoGameCommon::Matrix
{

struct Problem {
    int rows = 0, columns = 0;
    int given = 0; // cells that are filled from the start
    std::string group;

    std::string getBoardName() const { return std::to_string(rows) + "x" + std::to_string(columns); }
    int countBlanks() const { return rows * columns - given; }
};

enum class MatrixPieceKind { Corner, PreAnswered, Header, Option, Blank };

struct Matrix_boardobj {
    std::string pictureName; // without ".png"; empty for none
    MatrixPieceKind kind = MatrixPieceKind::Corner;
};

// Each of another group. A board that its group has too few words for is left out.
std::vector<Problem> drawProblems(int level, const MatrixLists& lists);

// Row by row, with the headers above and on the left. The language is the app's code for it.
std::vector<Matrix_boardobj> drawBoard(const Problem& problem, const Matrix_group& group, const std::string& language);

// 3 and "Plus2" are 5; so are 3 and "2".
int workOut(const std::string& rowWord, const std::string& columnWord);

} // namespace HalvoGameCommon::Matrix
