/*
 * Reads the puzzle sheet into worksheets by level, checks its cells, and draws the motifs that a
 * worksheet asks for. The reader goes from top to bottom and adds each row of a piece to the
 * worksheet begun last, so the order of the rows matters.
 */
#include "games/patterns/number_puzzle/level_data.h"

#include "gamekit/simple_util.h"

namespace HalvoGameCommon::woodenpuzzles
{

// Header rows and piece rows use the same columns from 6 on with different meanings; keyCell tells
// which kind a row is.
enum Cell { levelCell = 1, noteCell = 3, keyCell, kCells = 13 };
enum HeaderCell { typeCell = 6, skinCell, boardCell, problemCell };
enum PieceCell { motifCell = 6, xCell, yCell, faceCell, depthCell, shadowCell, slotCell };

using Row = std::vector<std::string>;
using Type = WorksheetData::Type;

const PieceData* BoardData::findPiece(const std::string& motif) const
{
    auto found = std::find_if(pieces.rbegin(), pieces.rend(), [&](auto& piece) { return piece.motif == motif; });
    return found == pieces.rend() ? nullptr : &*found;
}

std::vector<std::string> WorksheetData::drawMotifs() const
{
    std::vector<std::string> motifs;
    if (type == Type::problem || type == Type::randomProblem)
        motifs = SimpleUtil::splitCSV(problem);
    else if (type != Type::none)
        for (const PieceData& piece : board.pieces) motifs.push_back(piece.motif);
    // Done before the count is applied, so that the count is taken from pieces that exist.
    // DeckBase relies on it, too.
    std::erase_if(motifs, [this](const std::string& motif) { return !board.findPiece(motif); });

    // Each call shuffles anew, so callers that need the same motifs twice must keep the result.
    if (type != Type::ordered && type != Type::problem) shuffle(motifs);
    // The list is already shuffled, so cutting it leaves a random choice. A count of 5 with 3
    // motifs gives 3, and a negative one gives none.
    if (type == Type::randomCount) motifs.resize(size_t(std::clamp(SimpleUtil::stoi(problem), 0, int(motifs.size()))));
    return motifs;
}

// --- The sheet

static Type convertPuzzleType(const std::string& name)
{
    static const std::map<std::string, Type> types = {{"OrderedPuzzle", Type::ordered},
                                                      {"RandomOrderedPuzzle", Type::randomOrdered},
                                                      {"RandomCountPuzzle", Type::randomCount},
                                                      {"ProblemPuzzle", Type::problem},
                                                      {"RandomProblemPuzzle", Type::randomProblem}};
    // An unknown name becomes none, which draws no motifs, and the scene leaves such a worksheet
    // out.
    return types.contains(name) ? types.at(name) : Type::none;
}

static std::vector<Row> readRows(const std::string& sheet)
{
    auto rows = SimpleUtil::readTSV(Files::getInstance()->getString(sheet));
    // Short rows are filled up with empty cells, so each column index up to slotCell exists.
    for (Row& row : rows) row.resize(kCells);
    return rows;
}

static bool isSkipped(const Row& row)
{
    return SimpleUtil::trim(row[0]).empty();
}

LevelData loadPuzzleData(const std::string& sheet)
{
    LevelData levels;
    BoardData* board = nullptr;
    for (const Row& row : readRows(sheet)) {
        if (isSkipped(row)) continue;
        if (row[keyCell] == "__GAME_ID__") {
            auto& worksheets = levels[SimpleUtil::stoi(row[levelCell])];
            worksheets.push_back(
                {convertPuzzleType(row[typeCell]), {row[skinCell], row[boardCell], {}}, row[problemCell]});
            // push_back can move the worksheets and make the old pointer invalid, so it is set
            // again after each one.
            board = &worksheets.back().board;
        } else if (board) {
            // Rows of pieces above the first header belong to no worksheet and are ignored.
            Vec2 position{SimpleUtil::stof(row[xCell]), SimpleUtil::stof(row[yCell])};
            board->pieces.push_back(
                {row[motifCell], position, row[faceCell], row[depthCell], row[shadowCell], row[slotCell]});
        }
    }
    return levels;
}

std::string checkPuzzleData(const std::string& sheet)
{
    static const std::pair<size_t, const char*> labels[] = {
        {noteCell, "Problem"},   {keyCell, "Key"},         {motifCell, "Motif(0)"},    {xCell, "X_POS(1)"},
        {yCell, "Y_POS(2)"},     {faceCell, "FaceImg(3)"}, {depthCell, "DepthImg(4)"}, {shadowCell, "ShadowImg(5)"},
        {slotCell, "SlotImg(6)"}};
    int number = 0;
    for (const Row& row : readRows(sheet)) {
        // Skipped rows count as well, so the number in the message fits the rows as they were
        // read.
        ++number;
        if (isSkipped(row)) continue;
        for (auto [cell, label] : labels)
            if (SimpleUtil::isBlank(row[cell]))
                return std::string("#") + label + " row:" + std::to_string(number) + ", " + row[cell] + "\nBlank error";
    }
    return "";
}

} // namespace HalvoGameCommon::woodenpuzzles
