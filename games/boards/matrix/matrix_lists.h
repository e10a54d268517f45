#pragma once

#include <string>
#include <vector>

#include "engine/base/geometry.h"

namespace HalvoGameCommon::Matrix
{

// The words that may head the columns and rows of a board.
struct Matrix_group {
    std::string name;
    bool isOrdered = false;      // a board takes neighbouring words
    bool isNumberMatrix = false; // its cells are worked out
    bool needGroupName = false;  // in the names of its header pictures
    std::vector<std::string> columnWords, rowWords;
};

// Where the pieces lie on the picture of a board.
struct Matrix_board {
    std::string name; // "3x2": rows and columns
    float leftGap = 0, topGap = 0;
    engine::Size innerGap, piece;
};

// The two lists in a folder. For a name that a list lacks its last entry stands.
class MatrixLists
{
public:
    void load(const std::string& folder);
    bool isEmpty() const { return groups_.empty() || boards_.empty(); } // then nothing can be looked up

    const Matrix_group& getGroup(const std::string& name) const; // in any letter case
    const Matrix_board& getBoard(const std::string& name) const;

private:
    std::vector<Matrix_group> groups_;
    std::vector<Matrix_board> boards_;
};

} // namespace HalvoGameCommon::Matrix
