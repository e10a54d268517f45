#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon::woodenpuzzles
{

struct PieceData {
    std::string motif;                     // also names its slot
    Vec2 position;                         // on the board
    std::string face, depth, shadow, slot; // in the skin's folder; "-" for none
};

struct BoardData {
    std::string skin, picture;
    std::vector<PieceData> pieces;

    const PieceData* findPiece(const std::string& motif) const; // the last of that motif, or null
};

struct WorksheetData {
    enum class Type { none, ordered, randomOrdered, randomCount, problem, randomProblem };

    Type type = Type::none;
    BoardData board;
    std::string problem; // a count, or a list of motifs

    // The pieces to put in, in the order in which they come; only such as the board has.
    std::vector<std::string> drawMotifs() const;
};

// The sheet: a row that says "__GAME_ID__" begins a worksheet, and those below it are its pieces.
using LevelData = std::map<int, std::vector<WorksheetData>>;
LevelData loadPuzzleData(const std::string& sheet);
// Tells of the first cell with a stray blank at its start or end; "" when there is none.
std::string checkPuzzleData(const std::string& sheet);

} // namespace HalvoGameCommon::woodenpuzzles
